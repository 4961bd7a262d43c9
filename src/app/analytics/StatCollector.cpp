/*
 * Reads the player's values for reports from the game's models and systems and brings them into
 * the form the reports use, such as texts for ids and dates and "yes" or "no" for flags. Nothing
 * is kept between calls, so two calls in one report can differ if the game changes in between. The
 * models and systems must be registered in GameArchitecture before the functions that use them are
 * called.
 */
#include "app/analytics/StatCollector.h"

#include "app/analytics/AnalyticsSdk.h"
#include "app/settings/AppPreferences.h"
#include "config/Enumerations.h"
#include "config/ItemType.h"
#include "engine/base/Describe.h"
#include "engine/base/Lists.h"
#include "features/heroes/runes/IRuneModel.h"
#include "features/shop/boxes/IShopLotteryModel.h"
#include "game/core/GameArchitecture.h"
#include "game/core/attributes/IAttrSystem.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/player/IPlayerModel.h"
#include "game/core/privileges/IPrivilegeModel.h"
#include "game/core/privileges/IPrivilegeSystem.h"
#include "game/core/tasks/ITaskData.h"
#include "game/core/worlds/IWorldSystem.h"
#include "game/interfaces/chapters/IChapterModel.h"
#include "game/interfaces/commander/ICommanderModel.h"
#include "game/interfaces/commander/ICommanderSystem.h"
#include "game/interfaces/defenses/wall/IDefensiveWallModel.h"
#include "game/interfaces/equipment/IEquipModel.h"
#include "game/interfaces/heroes/IHeroModel.h"
#include "game/interfaces/looks/IIndividuationModel.h"
#include "game/interfaces/tutorial/IGuideTaskSystem.h"
#include "net/login/IAccountSystem.h"
#include "net/login/ILoginSystem.h"

namespace Kestrel::App::Stats {

using namespace ::App::Runtime::Modules;

namespace {

::App::Runtime::GameArchitecture& Game() { return ::App::Runtime::GameArchitecture::Interface(); }
// Returns a reference to the registered model, so the model has to exist before the first call.
const IPlayerModel& Player() { return *Game().GetModel<IPlayerModel>(); }
const IWorldSystem& Worlds() { return *Game().GetSystem<IWorldSystem>(); }

// An item the player has no entry for counts as 0, so callers need not tell "none" from "never
// had".
int64_t Quantity(Cfg::ItemType type) {
  const Item* item = Game().GetSystem<IItemSystem>()->GetItem(type);
  return item ? item->Quantity() : 0;
}

}  // namespace

int32_t StatCollector::LoginDayCount() { return Player().LoginCount(); }
std::string StatCollector::SdkTarnAppId() { return Settings::AppPreferences::Instance().sdkTarn.AppId; }
std::string StatCollector::SdkPollexTarnAppId() { return Settings::AppPreferences::Instance().pollexSdkTarn.AppId; }
std::string StatCollector::UserId() { return std::to_string(Game().GetSystem<Login::IAccountSystem>()->GetUserId()); }
std::string StatCollector::PlayerCreateTime() { return DateText(Player().CreatePlayerTime()); }
// The same moment as PlayerCreateTime, as a whole number for reports that want no text.
int64_t StatCollector::PlayerCreateUnixTime() { return static_cast<int64_t>(Player().CreatePlayerTime().ToUnixTime()); }
// One player id on the account gives "no", two or more give "yes".
std::string StatCollector::IsRollServer() { return Worlds().GetPlayerIds().size() > 1 ? "yes" : "no"; }
std::string StatCollector::IsGuest() {
  return Game().GetSystem<Login::ILoginSystem>()->AuthSource() == Protobuf::AuthSource::Visitor ? "yes" : "no";
}
std::string StatCollector::LastLoginTime() { return DateText(Player().LastLoginTime()); }
std::string StatCollector::PlayerId() { return std::to_string(Player().PlayerId()); }
std::string StatCollector::PlayerName() { return Game().GetModel<IIndividuationModel>()->PlayerName(); }

std::string StatCollector::ServerId() { return std::to_string(Player().WorldId()); }
bool StatCollector::IsProdServer() { return Player().ServerEnvironment() == ServerEnvironment::Production; }
// Built from ServerStartUnixTime, so the text and the number always describe the same moment.
std::string StatCollector::ServerStartTime() {
  return DateText(Core::Utils::DateTime::FromUnixTime(static_cast<double>(ServerStartUnixTime())));
}
// Despite the name of the call, ServerStartTime treats the value as a Unix time, not as a length
// of time.
int64_t StatCollector::ServerStartUnixTime() { return Worlds().GetCurrentServerUptime(); }

int32_t StatCollector::TotalRecharge() { return Player().AccumulatedAmount(); }
std::string StatCollector::FirstRechargeTime() { return DateText(Player().FirstRechargeTime()); }
std::string StatCollector::LastRechargeTime() { return DateText(Player().LastRechargeTime()); }
int64_t StatCollector::VipExp() { return Game().GetModel<IPrivilegeModel>()->PrivilegeValue(); }
int32_t StatCollector::VipLevel() { return Game().GetModel<IPrivilegeModel>()->PrivilegeLevel(); }

int64_t StatCollector::Diamond() { return Quantity(Cfg::ItemType::Gem); }
int64_t StatCollector::Gold() { return Quantity(Cfg::ItemType::Gold); }
int64_t StatCollector::RemainEnergy() { return Quantity(Cfg::ItemType::Strength); }
int32_t StatCollector::MaxEnergy() {
  // The limit depends on the player's privileges, so it can change during play.
  return Game().GetSystem<IPrivilegeSystem>()->GetPrivilegeNum<Cfg::Privilege::StrengthLimit>();
}
// The item type behind this value is ForgedStone; the names differ.
int64_t StatCollector::RefineStone() { return Quantity(Cfg::ItemType::ForgedStone); }
int64_t StatCollector::BattlePower() { return Game().GetSystem<IAttrSystem>()->GetBattlePower(); }
int32_t StatCollector::MainLineChapterId() {
  return Game().GetModel<IChapterModel>()->NormalChapterData().CurrentChapterCfgId;
}

std::vector<HeroDbModel> StatCollector::Heros() { return Game().GetModel<IHeroModel>()->GetOwnedHeroes(); }
std::map<std::string, int32_t> StatCollector::HeroBonds() {
  std::map<std::string, int32_t> levels;
  for (const HeroBondDbModel& bond : Game().GetModel<IHeroModel>()->GetHeroBonds())
    levels[std::string(Engine::EnumName(bond.BondType))] = bond.BondLevel;
  return levels;
}
int32_t StatCollector::HeroLevel() { return Game().GetModel<IHeroModel>()->GetTotalLevel(); }

std::vector<CommanderDbModel> StatCollector::Commanders() {
  return Game().GetModel<ICommanderModel>()->GetOwnedCommanders();
}
// Asks for the skin of each owned commander. Those for which GetSkinData gives nothing are left
// out, so the list can be shorter than Commanders and the positions in the two do not correspond.
std::vector<CommanderSkinData> StatCollector::CommanderSkins() {
  std::vector<CommanderSkinData> skins;
  for (const CommanderDbModel& commander : Commanders())
    if (auto skin = Game().GetSystem<ICommanderSystem>()->GetSkinData(commander)) skins.push_back(*skin);
  return skins;
}
std::vector<RuneDbModel> StatCollector::Runes() { return Game().GetModel<IRuneModel>()->GetDressedRunes(); }

EquipSuit StatCollector::Equips() { return Game().GetModel<IEquipModel>()->GetSelectEquipSuit(); }
// Flattens the jewels of the parts into one list: parts with 2, 0 and 3 jewels give 5 entries. The
// grouping is lost, but each jewel carries its PartType, which the reports use.
std::vector<EquipJewelData> StatCollector::EquipJewels() {
  std::vector<EquipJewelData> jewels;
  for (const EquipPartData* part : Game().GetModel<IEquipModel>()->GetEquipPartDatas())
    Engine::Append(jewels, part->EquipJewelDatas);
  return jewels;
}

// Goes through the values of the enumeration rather than a list of the player's boxes, so a new
// pool type appears in the reports without a change here.
std::vector<std::pair<std::string, int32_t>> StatCollector::Lotteries() {
  std::vector<std::pair<std::string, int32_t>> levels;
  for (auto pool : Engine::EnumValues<Cfg::LotteryPoolType>())
    levels.emplace_back(Engine::EnumName(pool), Game().GetModel<IShopLotteryModel>()->GetLotteryPoolLevel(pool));
  return levels;
}

// The model stores which skin is worn as a single id, so IsWorn is found by comparing each skin
// with it. If no id matches, no entry is marked as worn.
std::vector<StatCollector::WallSkin> StatCollector::WallSkins() {
  auto wall = Game().GetModel<IDefensiveWallModel>();
  std::vector<WallSkin> skins;
  for (const DefensiveWallSkinDbModel& skin : wall->GetSkinList())
    skins.push_back({skin.Id, skin.Star, skin.Id == wall->CurrentWearRealSkinId()});
  return skins;
}

// The empty braces make a default DateTime, not the current time.
std::string StatCollector::UpdateTime() { return DateText({}); }

int32_t StatCollector::MainLineTask() {
  auto task = Game().GetModel<IGuideTaskModel>()->CurrActiveTask();
  // There may be no active task, for which 0 is reported.
  return task ? task->Id() : 0;
}

}  // namespace Kestrel::App::Stats
