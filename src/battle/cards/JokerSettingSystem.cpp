/*
 * Answers questions about joker presets and passes the player's changes on. The bans live in the
 * setting model, while unlocking and order come from the joker system, so nothing is stored here.
 * A change goes to the model first, then to the API, and may end with an event for the screens.
 * The counts at the end combine unlocked jokers, bans and the limits in the settings row.
 */
#include "battle/cards/JokerSettingSystem.h"

#include "battle/cards/IJokerSettingModel.h"
#include "battle/cards/IJokerSystem.h"
#include "config/ConfigManager.h"
#include "config/Enumerations.h"
#include "config/Tables.h"
#include "config/battle/Jokers.h"
#include "engine/base/Lists.h"
#include "net/feature_api/ApiEndPoint.h"
#include "net/feature_api/UnitApis.h"

namespace Game::Runtime::System::Battle {

using App::Runtime::Rows;
// The model changes before the event goes out, so that listeners who read the bans back find the
// new state.
void JokerSettingSystem::Change(int jokerId, int preset, bool banned) {
  GetModel<IJokerSettingModel>()->ChangeJokerStatus(jokerId, preset, banned);
  GetUtility<App::Runtime::ApiEndPoint>()->JokerSettingApi->SetJokerStatus(jokerId, preset, banned, {});
  SendEvent<JokerSetTxtRefreshEvent>();
}

void JokerSettingSystem::UseJokerCardPre(int preset) {
  GetModel<IJokerSettingModel>()->SetTempPreNum(preset);
  GetUtility<App::Runtime::ApiEndPoint>()->JokerSettingApi->SetPreset(preset, {});
}

// A ban is checked before the unlock, so a banned joker that is still locked is reported as `Ban`,
// not `Lock`.
JokerStatus JokerSettingSystem::GetJokerStatus(const Cfg::JokerCfg& joker, int preset) const {
  const auto& banned = GetModel<IJokerSettingModel>()->GetBanJokerData(preset);
  if (Engine::Contains(banned, joker.ID)) return JokerStatus::Ban;
  return GetSystem<IJokerSystem>()->GetIsUnlocked(joker) ? JokerStatus::Use : JokerStatus::Lock;
}

std::vector<JokerData> JokerSettingSystem::GetJokerCardData(int preset) const {
  std::vector<JokerData> all;
  for (const auto* joker : GetSystem<IJokerSystem>()->GetOrderJokerCfgList())
    all.push_back({joker, GetJokerStatus(*joker, preset)});
  return all;
}

// Locked jokers stay in the result, since only bans are removed. The list is a copy in the order
// of the joker system, so erasing from it affects nobody else.
std::vector<const Cfg::JokerCfg*> JokerSettingSystem::GetTempUseJokerData() const {
  auto model = GetModel<IJokerSettingModel>();
  const auto& banned = model->GetBanJokerData(model->TempPreNum());
  auto jokers = GetSystem<IJokerSystem>()->GetOrderJokerCfgList();
  std::erase_if(jokers, [&](auto* joker) { return Engine::Contains(banned, joker->ID); });
  return jokers;
}

// --- Counts

int JokerSettingSystem::GetJokerCount() const {
  auto jokers = GetSystem<IJokerSystem>();
  return static_cast<int>(
      std::ranges::count_if(Rows().Joker.DataList(), [&](auto& joker) { return jokers->GetIsUnlocked(joker); }));
}

int JokerSettingSystem::UnlockedCount(Quality quality) const {
  auto jokers = GetSystem<IJokerSystem>();
  return static_cast<int>(std::ranges::count_if(
      Rows().Joker.DataList(), [&](auto& joker) { return joker.Quality == quality && jokers->GetIsUnlocked(joker); }));
}

/// Duplicate entries count twice.
int JokerSettingSystem::JokerCanUseCount(int preset, Quality quality) const {
  auto jokers = GetSystem<IJokerSystem>();
  auto banned = std::ranges::count_if(GetModel<IJokerSettingModel>()->GetBanJokerData(preset), [&](int id) {
    const auto* joker = jokers->GetCfg(id);
    // Banned ids that have no row, another quality or are still locked must not count, as
    // `UnlockedCount` doesn't contain them either. With 10 unlocked and 3 banned, one of them
    // locked, the result is 10 - 2 = 8.
    return joker && joker->Quality == quality && jokers->GetIsUnlocked(*joker);
  });
  return UnlockedCount(quality) - static_cast<int>(banned);
}

// The limits are the same for all presets. Qualities without a case get 0.
int JokerSettingSystem::JokerMaxCanUseCount(int, Quality quality) const {
  const auto& setting = Rows().JokerSetting;
  switch (quality) {
    case Quality::R:
      return setting->SLimitNum;
    case Quality::SR:
      return setting->SrLimitNum;
    case Quality::SSR:
      return setting->SsrLimitNum;
    default:
      return 0;
  }
}

// With 8 usable jokers and a limit of 6 this gives 2. It isn't clamped, so fewer usable jokers
// than the limit give a negative number.
int JokerSettingSystem::JokerCanInUseCount(int preset, Quality quality) const {
  return JokerCanUseCount(preset, quality) - JokerMaxCanUseCount(preset, quality);
}

// Ignores the current bans: 10 unlocked jokers and a limit of 6 give 4, however many are banned
// already.
int JokerSettingSystem::JokerMaxCanInUseCount(int preset, Quality quality) const {
  return UnlockedCount(quality) - JokerMaxCanUseCount(preset, quality);
}

}  // namespace Game::Runtime::System::Battle
