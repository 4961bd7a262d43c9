/*
 * Turns typed game events into named analytics events with JSON properties. Track looks first in a
 * table of events without properties, then goes through a chain of casts that use the Describe
 * overloads; a type found in neither is dropped. Values of the player are read from StatCollector
 * at the moment of sending. Startup has to run first, since it creates the sdk_ that the sending
 * methods use. A login event turns on the sending of the player's properties when the app goes to
 * the background, and TrackLogout turns it off again.
 */
#include "app/analytics/AnalyticsSdkStats.h"

#include <fmt/ranges.h>

#include <algorithm>

#include "app/analytics/StatCollector.h"
#include "app/settings/AppPreferences.h"
#include "config/ConfigManager.h"
#include "config/Enumerations.h"
#include "config/Tables.h"
#include "config/economy/Equipment.h"
#include "config/units/Commanders.h"
#include "framework/base/extensions/StringExtension.h"
#include "framework/base/utils/TimeUtil.h"
#include "game/core/analytics/TrackEvent.h"
#include "game/core/schedule/TaskScheduler.h"

namespace Kestrel::App::Stats {

namespace json = Engine::Json::json;
using Collector = StatCollector;

namespace {

constexpr std::string_view AppStart = "app_start", AppEnd = "app_end";

// UTC, while the "#time" written by AnalyticsSdk::Add is local time, so the two differ by the
// offset of the time zone.
std::string Now() { return DateText(Core::Utils::TimeUtil::UtcNow()); }

template <class List>
std::string Joined(const List& list) {
  // Gives one text instead of a JSON array: 1, 2 and 3 become "1,2,3", and an empty list becomes
  // an empty text.
  return fmt::format("{}", fmt::join(list, ","));
}

// Keeps the order of the list. The result of the callback is turned into a json::object
// explicitly, so a callback may return anything from which one can be built. An empty list gives
// an empty array, so the property is still present in the report.
template <class List, class ToObject>
json::array Each(const List& list, ToObject to) {
  json::array result;
  for (const auto& entry : list) result.push_back(json::object(to(entry)));
  return result;
}

/// Events without properties.
const std::map<std::type_index, std::string_view> PlainEvents = {
    {typeid(GameInitFinishEventData), "cshjs"},    {typeid(GameInitStartEventData), "cshkj"},
    {typeid(ClickForceUpdateEventData), "djqgtc"}, {typeid(LoadLoginBgEventData), "dl"},
    {typeid(LoginViewEventData), "dljm"},          {typeid(GameLoadFinishEventData), "jzjs"},
    {typeid(GameLoadStartEventData), "jzks"},      {typeid(GameLoadFailEventData), "jzsb"},
};

json::object Describe(const OpenChapterBoxEventData& e) {
  // Only entries equal to 1 count as opened: a status of 1, 0, 1 gives get_num 2 and total_num 3.
  auto opened = std::ranges::count(e.boxStatus, 1);
  return {{"box_type", Joined(e.boxTypes)},
          {"chapter_id", e.ChapterId},
          {"box_true", Joined(e.boxStatus)},
          {"getgem_num", json::object{{"get_num", opened}, {"total_num", e.boxStatus.size()}}}};
}
json::object Describe(const CurrencyChangeEventData& e) {
  return {{"change_num", e.ChangeNum}, {"change_type", e.ChangeType}, {"item_id", e.ItemId}, {"item_name", e.ItemName},
          {"item_uuid", e.ItemUuid},   {"left_num", e.LeftNum},       {"reason", e.Reason}};
}
// The player ids go out as one comma-separated text, not as an array.
json::object Describe(const CreateRoleEventData& e) {
  return {{"is_roll", e.IsRollServer},     {"old_acnum", e.VisitorId},      {"role_list", Joined(e.PlayerIds)},
          {"create_time", e.RegisterTime}, {"roles_num", e.TotalRoleCount}, {"server_roles_num", e.ServerRoleCount}};
}
json::object Describe(const PaySuccessEventData& e) {
  return {{"acnum_totalcharge", e.AcnumTotalcharge},
          {"diamond_after", e.DiamondAfter},
          {"diamond_before", e.DiamondBefore},
          {"diamond_num", e.DiamondNum},
          {"extra_diamond", e.ExtraDiamond},
          {"money_type", e.MoneyType},
          {"pay_num", e.PayNum},
          {"pay_ts", e.PayTs},
          {"pay_type", "sdk-cp-Quoin"},
          {"payment_cp_id", e.PaymentCpId},
          {"payment_id", e.PaymentId},
          {"payment_item", e.PaymentItem},
          {"payment_money", e.PaymentMoney}};
}
// Describes what the player wears now. The login event, the end of a battle and the player's own
// properties share this function, so a change to its keys changes the three of them together.
json::array Weapons() {
  json::array weapons;
  for (const auto& [part, equip] : Collector::Equips()) {
    // A part can be present without an item. It is skipped, so the array may be shorter than the
    // list of parts, and a reader has to go by "part", not by position.
    if (!equip) continue;
    weapons.push_back(json::object{{"id", equip->Id},
                                   {"cid", equip->Cid},
                                   {"quality", Engine::EnumName(equip->GetCfg().Quality)},
                                   {"part", Engine::EnumName(part)},
                                   {"level", equip->Level},
                                   {"star_level", equip->StarLevel()}});
  }
  return weapons;
}
// Mixes two sources: most values come from the event, but the weapons and the attack are read from
// the player's current state. If equipment changed between the battle and this call, the report
// would show the new equipment.
json::object Describe(const BattleEndEventData& e) {
  // Serves both pifu_id and cqpifu_id, whose entries have the same type.
  auto skin = [](const BattleStateSkinInfo& s) { return json::object{{"cid", s.CfgId}, {"star", s.Star}}; };
  return {{"accelerate", fmt::format("{}", e.Speed)},
          {"chapter_id", e.ChapterId},
          {"play_type", e.PlayType},
          {"overallattribute_new", Each(e.SkillIds,
                                        [](const BattleStateHeroInfo& h) {
                                          return json::object{{"pos", h.Pos}, {"name", h.HeroName}, {"star", h.Star}};
                                        })},
          {"weapon", Weapons()},
          {"attack", Collector::BattlePower()},
          {"chapter_progress", json::object{{"CurrWave", e.CurrentWave}, {"TotalWave", e.TotalWaves}}},
          {"chapter_star", e.Star},
          {"use_time", e.TotalTime},
          {"challenge_num", e.ChallengeCount},
          {"zdjg", e.Result},
          {"pifu_id", Each(e.pifu_id, skin)},
          {"commander_id", Each(e.commander_id,
                                [](const BattleStateCommanderInfo& c) {
                                  return json::object{{"cid", c.CfgId}, {"level", c.Level}, {"star", c.Star}};
                                })},
          {"cqpifu_id", Each(e.cqpifu_id, skin)}};
}
json::object Describe(const AdShowEventData& e) {
  return {{"ad_placement_name", e.name}, {"ad_placement_id", e.adUnitId}, {"is_complete_play", e.isCompletePlay}};
}

// The configuration id fills both "id" and "cid", since a hero is reported without a separate id
// of its own.
json::array Heroes() {
  json::array heroes;
  for (const auto& hero : Collector::Heros())
    heroes.push_back(json::object{{"id", hero.CfgId}, {"cid", hero.CfgId}, {"level", hero.Level}});
  return heroes;
}

// As with heroes, "id" and "cid" are the same number. The flag for going into battle is sent as 1
// or 0 rather than as a JSON boolean.
json::array Commanders() {
  json::array commanders;
  for (const auto& c : Collector::Commanders())
    commanders.push_back(json::object{
        {"id", c.CfgId}, {"cid", c.CfgId}, {"star", c.Star}, {"level", c.Level}, {"state", c.IsGoIntoBattle ? 1 : 0}});
  return commanders;
}
json::array CommanderSkins() {
  json::array skins;
  for (const auto& s : Collector::CommanderSkins())
    skins.push_back(
        json::object{{"id", s.Cfg->Id}, {"cid", s.Cfg->Id}, {"star", s.Star}, {"state", s.IsWearSkin ? 1 : 0}});
  return skins;
}

// Here "id" and "cid" come from different fields, so two runes of the same configuration can be
// told apart by "id".
json::array Runes() {
  json::array runes;
  for (const auto& rune : Collector::Runes())
    runes.push_back(json::object{{"id", static_cast<int32_t>(rune.Id)}, {"cid", rune.CfgId}, {"level", rune.Level}});
  return runes;
}

json::array Jewels() {
  json::array jewels;
  for (const auto& jewel : Collector::EquipJewels()) {
    // The level is not in the player's data but in the configuration row. A jewel whose Cid has no
    // row is still reported, with level 0.
    const auto* cfg = ::App::Runtime::Rows().EquipJewel.GetOrDefault(jewel.Cid);
    jewels.push_back(
        json::object{{"cid", jewel.Cid}, {"level", cfg ? cfg->Level : 0}, {"part", Engine::EnumName(jewel.PartType)}});
  }
  return jewels;
}
json::array BoxLevels() {
  json::array boxes;
  // The key itself holds the name of the box, so each box needs an object of its own: a box named
  // "Basic" at level 3 becomes {"Basic_level": 3}.
  for (const auto& [name, level] : Collector::Lotteries()) boxes.push_back(json::object{{name + "_level", level}});
  return boxes;
}
// Same keys as CommanderSkins, with "state" 1 for the skin being worn and 0 for the others.
json::array WallSkins() {
  json::array skins;
  for (const auto& s : Collector::WallSkins())
    skins.push_back(json::object{{"id", s.Id}, {"cid", s.Id}, {"star", s.Star}, {"state", s.IsWorn ? 1 : 0}});
  return skins;
}

// A smaller snapshot than UserSetAll, attached to the login event itself. last_out_time is sent as
// an empty text to keep the key present.
json::object DescribeLogin() {
  return {{"add_day", Collector::LoginDayCount()},
          {"chapter", Collector::MainLineChapterId()},
          {"diamond", Collector::Diamond()},
          {"exp", Collector::PlayerExp()},
          {"gold", Collector::Gold()},
          {"last_out_time", ""},
          {"poker", Heroes()},
          {"gem", Jewels()},
          {"rune", Runes()},
          {"weapon", Weapons()},
          {"mainquest", Collector::MainLineTask()}};
}

}  // namespace

/// Updates the player's properties at midnight and at noon.
class USerSetCron : public ::App::Runtime::Modules::IRepeatScheduledTask {
 public:
  // Keeps only a reference. The AnalyticsSdkStats object owns this task through cron_, so the
  // reference stays valid for as long as the task exists.
  explicit USerSetCron(AnalyticsSdkStats& stats) : stats_(stats) {}
  // Six fields, with the seconds first: second 0, minute 0, hours 0 and 12, on every day. Dropping
  // the first field would shift the meaning of the others.
  std::vector<std::string> CronExpressions() const override { return {"0 0 0,12 * * *"}; }
  void Execute() override { stats_.UserSetAll(); }

 private:
  AnalyticsSdkStats& stats_;
};

// The constructor and destructor are defined here because the header only declares USerSetCron,
// and the unique_ptr needs the complete type to delete it.
AnalyticsSdkStats::AnalyticsSdkStats() = default;
AnalyticsSdkStats::~AnalyticsSdkStats() = default;

Engine::Task<> AnalyticsSdkStats::Startup() {
  const auto* settings = Settings::AppPreferences::Instance().Stats();
  // AnalyticsSdk takes its second argument as a file name in the persistent folder, so that is how
  // tdServerUrl is used. Without settings the name is empty: sdk_ still exists and accepts calls,
  // but writes nothing.
  sdk_ = settings ? std::make_unique<AnalyticsSdk>(settings->tdAppIdForAndroid, settings->tdServerUrl)
                  : std::make_unique<AnalyticsSdk>("", "");
  // Has to follow the creation of sdk_, which Track uses. No shared properties or account id have
  // been set at this point, so this first app_start goes out without them.
  Track(AppForegroundEventData{});
  co_await Engine::NextFrame();
}

void AnalyticsSdkStats::Track(const StatEventData& data) {
  // Compares the exact type of the event, so a type derived from one in the table would not match.
  if (auto plain = PlainEvents.find(data.type); plain != PlainEvents.end()) {
    sdk_->Track(plain->second);
  } else if (data.As<DeviceStartEventData>()) {
    // Goes through TrackFirst, so repeated start events on one device leave a single "device"
    // line.
    sdk_->TrackFirst("device");
  } else if (auto* reward = data.As<ActivityRewardEventData>()) {
    sdk_->Track("activity_attend", {{"activity_id", reward->ActivityId}, {"activity_name", reward->ActivityName}});
  } else if (auto* box = data.As<OpenChapterBoxEventData>()) {
    sdk_->Track("boxLog", Describe(*box));
  } else if (auto* change = data.As<CurrencyChangeEventData>()) {
    sdk_->Track("cashchange", Describe(*change));
  } else if (auto* role = data.As<CreateRoleEventData>()) {
    sdk_->Track("createRole", Describe(*role));
  } else if (data.As<LoginEventData>()) {
    sdk_->Track("login", DescribeLogin());
    UserSetAll();
    // Set last: if UserSetAll throws, the flag keeps its value and a first login does not yet
    // count as done for the background branch.
    isLoginToWorld_ = true;
  } else if (auto* payment = data.As<PaySuccessEventData>()) {
    sdk_->Track("recharge", Describe(*payment));
  } else if (auto* guide = data.As<FinishGuideEventData>()) {
    sdk_->Track("guide_completed", {{"guide_id", guide->GuideId}, {"guide_step", guide->GuideStep}});
  } else if (auto* battle = data.As<BattleEndEventData>()) {
    sdk_->Track("chapterAfterBattle", Describe(*battle));
  } else if (auto* skin = data.As<AllSkinItemChangeEventData>()) {
    sdk_->Track("pifu", {{"pifu_id", skin->ItemId}, {"reason", skin->Reason}});
  } else if (data.As<AppForegroundEventData>()) {
    sdk_->Track(AppStart);
    // Starts the clock for app_end: to the foreground at 100 s and to the background at 160 s
    // gives app_end a "#duration" of 60. Each return to the foreground starts it anew.
    sdk_->TimeEvent(AppEnd);
  } else if (data.As<AppBackgroundEventData>()) {
    try {
      // Before a login there is no player to describe, so only app_end is sent.
      if (isLoginToWorld_) UserSetAll();
    } catch (const std::exception& error) {
      // The error is logged and goes no further, so that app_end is still sent and its timer used
      // up when reading the player's data fails.
      Engine::Log::Exception(error, "analytics");
    }
    sdk_->Track(AppEnd);
  }
}

void AnalyticsSdkStats::TrackAdRequest(const AdShowEventData& data) {
  sdk_->Track(TrackEvent::AdRequest, Describe(data));
}
void AnalyticsSdkStats::TrackAdShow(const AdShowEventData& data) { sdk_->Track(TrackEvent::AdShow, Describe(data)); }
void AnalyticsSdkStats::TrackAdClose(const AdShowEventData& data) { sdk_->Track(TrackEvent::AdClose, Describe(data)); }

// The account id is renewed at each call, so lines written later carry the current player. The
// scheduled task is added only at the first call; otherwise each login would add one more update
// at midnight and at noon.
void AnalyticsSdkStats::LoginToSDK() {
  sdk_->Login(Collector::PlayerId());
  if (cron_) return;
  // cron_ keeps ownership, and the scheduler is handed only the object it points to.
  cron_ = std::make_unique<USerSetCron>(*this);
  ::App::Runtime::Modules::TaskScheduler::Instance().Add(*cron_);
}

void AnalyticsSdkStats::SetSuperProperties() {
  // These values are read once and stay as they are until the next call, so call this again after
  // a change of player or world. What changes during play belongs in the dynamic set below.
  sdk_->SetSuperProperties({{"app_id", Collector::SdkTarnAppId()},
                            {"area_id", Collector::SdkTarnAreaId()},
                            {"country", "中国"},
                            {"cp_gamemark", "AAA"},
                            {"create_time", Collector::PlayerCreateTime()},
                            {"gm_sumcash", Collector::GmRechargeTotal()},
                            {"openid", Collector::OpenId()},
                            {"platform", Collector::Platform()},
                            {"role_id", Collector::PlayerId()},
                            {"role_level", Collector::PlayerLevel()},
                            {"server_id", Collector::ServerId()},
                            {"server_time", Collector::ServerStartTime()},
                            {"sum_cashlx", Collector::CurrencyType()},
                            {"channel_new", Collector::Channel()}});
  // Runs at each tracked event, so the models behind StatCollector must be available from now on.
  // It captures nothing and does not depend on the lifetime of this object. "sum_cashlx" is in
  // both sets, and the dynamic value wins.
  sdk_->SetDynamicSuperProperties([] {
    return json::object{{"sum_cash", Collector::TotalRecharge()},
                        {"sum_cashlx", Collector::CurrencyType()},
                        {"time", Now()},
                        {"vip_level", Collector::VipLevel()},
                        {"chapter", Collector::MainLineChapterId()}};
  });
}

void AnalyticsSdkStats::Track(std::string_view eventName, AnalyticsSdk::Properties properties) {
  // A name made only of blanks is dropped too, like an empty one.
  if (!Brook::IsNullOrEmptyOrWhiteSpace(eventName)) sdk_->Track(eventName, std::move(properties));
}
void AnalyticsSdkStats::UserSet(AnalyticsSdk::Properties properties) { sdk_->UserSet(std::move(properties)); }

// UserSetEquip and UserSetRecharge send parts of what UserSetAll sends, under the same keys.
// Rename a key in both places, or the partial update would set a different property.
void AnalyticsSdkStats::UserSetEquip() { UserSet({{"weapon", Weapons()}, {"attack", Collector::BattlePower()}}); }
void AnalyticsSdkStats::UserSetRecharge() {
  UserSet({{"sum_cash", Collector::TotalRecharge()},
           {"last_recharge", Collector::LastRechargeTime()},
           {"first_cash", Collector::FirstRechargeTime()},
           {"diamond", Collector::Diamond()},
           {"vip_exp", Collector::VipExp()},
           {"vip_level", Collector::VipLevel()}});
}

// The full snapshot, sent at login, on going to the background and by USerSetCron. UserSet adds no
// shared properties, so app_id, server_id and the like are repeated here. The whole object is
// built before anything is written: if one of the reads throws, no line appears at all, rather
// than one with gaps.
void AnalyticsSdkStats::UserSetAll() {
  UserSet({{"add_day", Collector::LoginDayCount()},
           {"add_time", 0},
           {"app_id", Collector::SdkTarnAppId()},
           {"area_id", Collector::SdkTarnAreaId()},
           {"create_time", Collector::PlayerCreateTime()},
           {"diamond", Collector::Diamond()},
           {"dq", "中国大陆"},
           {"exp", Collector::PlayerExp()},
           {"gm_cash", Collector::GmRechargeTotal()},
           {"gold", Collector::Gold()},
           {"is_roll", Collector::IsRollServer()},
           {"last_login", Collector::LastLoginTime()},
           {"last_recharge", Collector::LastRechargeTime()},
           {"main_card", Collector::MainLineChapterId()},
           {"openid", Collector::OpenId()},
           {"platform", Collector::Platform()},
           {"role_id", Collector::PlayerId()},
           {"role_level", Collector::PlayerLevel()},
           {"role_name", Collector::PlayerName()},
           {"server_id", Collector::ServerId()},
           {"sum_cash", Collector::TotalRecharge()},
           {"sum_cashlx", Collector::CurrencyType()},
           {"today_pay", Collector::TodayRecharge()},
           {"update_time", Now()},
           {"vip_exp", Collector::VipExp()},
           {"vip_level", Collector::VipLevel()},
           {"visitor", Collector::IsGuest()},
           {"xdl", json::object{{"remain_energy", Collector::RemainEnergy()}, {"max_energy", Collector::MaxEnergy()}}},
           {"weapon", Weapons()},
           {"gem", Jewels()},
           {"box_level", BoxLevels()},
           {"rune", Runes()},
           {"clear", Collector::RefineStone()},
           {"commander_id", Commanders()},
           {"pifu_id", CommanderSkins()},
           {"attack", Collector::BattlePower()},
           {"poker", Heroes()},
           {"mainquest", Collector::MainLineTask()},
           {"first_cash", Collector::FirstRechargeTime()},
           {"cqpifu_id", WallSkins()},
           {"hero_level", json::object{{"total_level", Collector::HeroLevel()}}},
           {"jiban_level", json::value_from(Collector::HeroBonds())}});
}

}  // namespace Kestrel::App::Stats
