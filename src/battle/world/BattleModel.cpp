/*
 * Keeps the battle speed and the seen dialogs in memory, reading each from storage on first use
 * and writing every change through at once. The free functions below split the text lists from
 * which a commander's line is drawn.
 */
#include "battle/world/BattleModel.h"

#include "config/ClientConstants.h"
#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "engine/base/Json.h"
#include "engine/base/Random.h"
#include "game/core/text/Text.h"
#include "net/login/StorageUtility.h"

namespace Game::Runtime::System::Battle {

using App::Runtime::Rows;
using Kestrel::App::IStorageUtility;

static constexpr std::string_view SpeedScaleKey = "BattleSpeedScale", DialogKey = "DialogKey";

float BattleModel::SpeedScale() {
  if (!speedScale_) speedScale_ = GetUtility<IStorageUtility>()->GetFloat(SpeedScaleKey, 1);
  return *speedScale_;
}

void BattleModel::SetSpeedScale(float scale) {
  speedScale_ = scale;
  GetUtility<IStorageUtility>()->SetFloat(SpeedScaleKey, scale);
}

const std::vector<int32_t>& BattleModel::HasShowDialog() {
  if (hasShowDialog_) return *hasShowDialog_;
  // Unreadable stored text costs the player just this list: it becomes empty, and isn't parsed
  // again in this session.
  try {
    hasShowDialog_ =
        Engine::Json::Read<std::vector<int32_t>>(GetUtility<IStorageUtility>()->GetString(DialogKey, "[]"));
  } catch (const Engine::Json::FormatError& error) {
    Engine::Log::Warning("The dialogs seen so far are forgotten: {}", error.what());
    hasShowDialog_.emplace();
  }
  return *hasShowDialog_;
}

void BattleModel::SetHasShowDialog(std::vector<int32_t> ids) {
  hasShowDialog_ = std::move(ids);
  GetUtility<IStorageUtility>()->SetString(DialogKey, Engine::Json::Text(*hasShowDialog_));
}

std::string BattleModel::GetDialogContent() {
  const auto& dialog = Rows().TbDialogConstant;
  return OneOf(App::Runtime::Text(dialog->ContentList));
}

std::vector<std::string> TextsOf(std::string_view list) {
  std::vector<std::string> texts;
  // Takes the odd places: "a|b|c|d" gives "b" and "d". Because of <=, a list that ends in a
  // separator still yields its last, empty text: "a|" gives one. An empty list gives none.
  for (size_t start = 0, place = 0; start <= list.size(); ++place) {
    size_t end = std::min(list.find('|', start), list.size());
    if (place % 2 == 1) texts.emplace_back(list.substr(start, end - start));
    start = end + 1;
  }
  return texts;
}

std::string OneOf(std::string_view list) {
  auto texts = TextsOf(list);
  // Without texts there would be no valid index to draw.
  if (texts.empty()) return {};
  return texts[Engine::Random::Shared().Range(0, static_cast<int>(texts.size()))];
}

}  // namespace Game::Runtime::System::Battle
