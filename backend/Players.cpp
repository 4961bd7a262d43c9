#include "Backend.h"
#include "Call.h"
#include "config/Features.h"
#include "config/Privileges.h"
#include "config/UnlockConditions.h"
#include "config/Vertical.h"
#include "config/economy/Guilds.h"
#include "config/economy/Shops.h"
#include "config/economy/Tasks.h"
#include "config/modes/Chapters.h"
#include "config/units/Commanders.h"
#include "config/units/Heroes.h"
#include "engine/base/Json.h"
#include "engine/base/Utf8.h"

/// A player's state, and what the lobby changes of it.
namespace Backend {

namespace P = Kestrel::Protobuf;
namespace G = App::Protobuf;
using P::ErrorCode;

void TellChapters(const Call& call, const Chapters& line, Cfg::ChapterType type, G::ChapterDbModelPb& chapter,
                  google::protobuf::RepeatedPtrField<G::ChapterStatusDbModelPb>& statuses) {
  chapter.set_current_chapter_cfg_id(line.current);
  chapter.set_highest_passed_chapter_cfg_id(line.passed);
  chapter.set_sweep_count(line.sweeps);
  chapter.set_idle_start_timestamp(line.idleSince);
  for (const auto& row : call.tables.TbChapter.DataList()) {
    if (row.Type != type) continue;
    auto& status = *statuses.Add();
    bool passed = row.Id <= line.passed;
    status.set_chapter_cfg_id(row.Id);
    status.set_reward_progress(passed ? 1.0f : 0.0f);
    status.set_highest_wave(passed ? row.WaveUplimit : 0);
    for (size_t box = 0; box < call.tables.TbChapterReward.Get(row.Id).ProgressRewards.size(); ++box)
      status.add_progress_box_reward_status_list(passed ? 2 : 1);
  }
}

namespace {

// --- The state that a player enters the world with

Player NewPlayer(Call& call, int32_t world) {
  const auto& tables = call.tables;
  Player player{.id = call.account->id * 100 + world, .createdAt = call.now, .world = world};
  player.name = fmt::format("守夜人{}", player.id % 10000);
  player.staminaSince = call.now;
  for (const auto& row : tables.HeadPortrait.DataList())
    if (row.ItemId == tables.Vertical->PlayerDefaultHeadPortrait) player.portrait = row.Id;
  for (const auto& row : tables.HeadFrame.DataList())
    if (row.ItemId == tables.Vertical->PlayerDefaultHeadFrame) player.frame = row.Id;

  bool grown = call.options.grown;
  player.items = {
      {100001, grown ? 25600 : 1000}, {100002, grown ? 1280 : 200}, {100005, 60}, {100007, grown ? 320 : 0}};
  for (const auto& hero : tables.TbHero.DataList())
    if (hero.DefaultUnlock || (grown && hero.Quality <= Cfg::QualityType::SSR)) player.heroes[hero.Id] = grown ? 12 : 1;
  for (const auto& commander : tables.TbCommander.DataList())
    if (commander.DefaultUnlocked) player.commanders[commander.Id] = {grown ? 12 : 1, 0, commander.DefaultGoIntoBattle};
  player.normal = {grown ? 3 : 1, grown ? 2 : 0, 0, call.now - (grown ? 4 * 3600 : 0)};
  player.elite = {1001, 0, 0, call.now};
  if (grown) player.wallLevel = 4;
  return player;
}

void TellPlayerInfo(const Player& player, G::PlayerInfoDataResponse& info) {
  info.set_watch_ad_count(player.advertsWatched);
  info.set_login_count(player.loginDays);
  info.set_day_first_login_time(player.dayStart);
  info.set_privilege_gift_state(player.privilegeGifts);
  info.set_create_player_time(player.createdAt);
  info.set_accumulated_day_count(player.paidDays);
  info.set_accumulated_amount(player.paidCents / 100);
  info.set_accumulated_count(player.payments);
  info.set_first_recharge_time(player.firstPaid);
  info.set_last_recharge_time(player.lastPaid);
  info.set_last_login_time(player.lastLogin);
  info.set_last_privilege_daily_free_reward_time(player.privilegeDaily);
}

void TellTasks(const Call& call, google::protobuf::RepeatedPtrField<G::TaskInfoData>& list) {
  for (const auto& row : call.tables.Tasks.DataList()) {
    const Task& state = call.player->tasks[row.Id];
    auto& task = *list.Add();
    task.set_id(row.Id);
    task.set_progress(state.progress);
    task.set_receive_reward_num(state.taken);
  }
}

void TellLooks(const Call& call, G::IndividuationDataInfo& looks) {
  const Player& player = *call.player;
  looks.set_name(player.name);
  looks.set_curr_head_portrait(player.portrait);
  looks.set_curr_head_frame(player.frame);
  looks.set_today_can_rename_num(player.renamesLeft);
  looks.set_is_changed_name(player.renamed);
  looks.set_last_login_time(player.lastLogin);
  looks.add_already_have_head_portrait(player.portrait);
  for (auto [id, level] : player.heroes)
    if (id != player.portrait) looks.add_already_have_head_portrait(id);
  auto& frame = *looks.add_already_have_head_frame();
  frame.set_id(player.frame);
  frame.set_is_forever(true);
}

void TellFeature(Call& call, Cfg::FeatureType type) {
  const Feature& state = call.player->features[static_cast<int32_t>(type)];
  auto& feature = *call.reply.mutable_feature_data_response()->add_list();
  feature.set_feature_type(static_cast<int32_t>(type));
  feature.set_is_received_unlock_reward(state.rewarded);
  feature.set_is_appeared_unlock_popup(state.shown);
}

/// Everything that the client never asks for.
void TellState(Call& call) {
  Player& player = *call.player;
  auto& reply = call.reply;
  TellPlayerInfo(player, *reply.mutable_player_info_data_response());
  for (auto [id, level] : player.heroes) {
    auto& hero = *reply.mutable_hero_data_response()->add_heroes();
    hero.set_cfg_id(id);
    hero.set_level(level);
  }
  // By the table: the player may still have items that it has lost. Those that are watched have to be there, also at 0.
  for (const auto& row : call.tables.Item.DataList()) {
    if (!row.MonitorChange && !player.items.contains(row.ID)) continue;
    auto& item = *reply.mutable_get_item_info_data_list_response()->add_item_info_data_list();
    item.set_item_sid(row.ID);
    item.set_id(row.ID);
    item.set_num(call.Count(row.ID));
    item.set_monitor_change(row.MonitorChange);
  }
  for (const auto& [id, state] : player.commanders) {
    auto& commander = *reply.mutable_commander_data_response()->add_list();
    commander.set_cfg_id(id);
    commander.set_level(state.level);
    commander.set_star(state.star);
    commander.set_is_go_into_battle(state.inBattle);
  }
  auto& normal = *reply.mutable_normal_chapter_data_response();
  TellChapters(call, player.normal, Cfg::ChapterType::Normal, *normal.mutable_chapter(),
               *normal.mutable_chapter_status_list());
  auto& elite = *reply.mutable_elite_chapter_data_response();
  TellChapters(call, player.elite, Cfg::ChapterType::Elite, *elite.mutable_chapter(),
               *elite.mutable_chapter_status_list());
  TellTasks(call, *reply.mutable_get_all_task_data_response()->mutable_task_info_data());
  reply.mutable_get_all_task_data_response()->set_last_login_time(static_cast<double>(player.lastLogin));
  for (const auto& row : call.tables.TbFeature.DataList()) TellFeature(call, row.Type);
  auto& wall = *reply.mutable_defensive_wall_data_response()->mutable_model();
  wall.set_current_level(player.wallLevel);
  wall.set_current_skin_level(player.wallLevel);
  TellLooks(call, *reply.mutable_get_individuation_data_response()->mutable_individuation_data());
  reply.mutable_get_guide_data_response()->set_completed_group_ids(player.guide);
  reply.mutable_get_all_guide_task_data_response();
  reply.mutable_seven_day_celebration_data_response()->set_celebration_id(-1);
  auto& shop = *reply.mutable_get_shop_data_response()->mutable_shop_data();
  shop.set_last_login_time(static_cast<double>(call.now));
  shop.mutable_shop_lottery_info();
  shop.mutable_shop_xing_shang_info()->set_xing_shang_last_refresh_time(static_cast<double>(call.now));
  shop.mutable_shop_res_info();
  auto& runes = *reply.mutable_rune_data_response()->mutable_rune_system_data();
  runes.set_last_login_time(call.now);
  runes.set_diviner_level(1);
  runes.set_rune_level(1);
  reply.mutable_get_player_equip_data_response();
  reply.mutable_get_artifact_data_response();
  reply.mutable_get_card_data_response();
  reply.mutable_defensive_tower_data_response();
  reply.mutable_get_talent_level_info_response();
  reply.mutable_pet_data_response();
}

// --- What the lobby asks for

void SyncEnergy(Call& call) {
  call.RefreshStamina();
  auto& reply = *call.reply.mutable_sync_player_energy_response();
  reply.set_sync_time(call.player->staminaSince + std::max(call.tables.TbStrengthConstant->RecoverySpanPerPoint, 1));
  reply.set_is_active(true);
}

void BuyEnergy(Call& call) {
  const auto& prices = call.Privileges().BuyStrengthCost;
  int32_t times = call.player->staminaBought;
  if (times >= call.Privilege<Cfg::Privilege::BuyStrengthTimes>() || prices.empty())
    throw Refusal("今日购买次数已用完", ErrorCode::TimesLimit);
  call.Pay({prices[std::min(static_cast<size_t>(times), prices.size() - 1)]});
  call.Give({call.tables.TbStrengthConstant->GetByItem});
  call.Progress<Cfg::Task::BuyEnergy>();
  call.reply.mutable_buy_energy_response()->set_today_already_buy_energy_times(++call.player->staminaBought);
}

void BuyPrivilegeGift(Call& call) {
  int32_t level = call.Get<G::PrivilegBuyGirtRequest>().privilege_level();
  const auto* row = call.tables.TbPrivilege.GetOrDefault(level);
  if (!row || level < 0 || level > 63 || level > call.Privileges().Level)
    throw Refusal("特权等级不足", ErrorCode::LevelLow);
  int64_t bit = static_cast<int64_t>(uint64_t{1} << level);
  if (call.player->privilegeGifts & bit) throw Refusal("礼包已购买", ErrorCode::ReachedLimit);
  call.Pay({row->GiftPackPrice});
  call.Give(row->GiftPackRewards);
  call.player->privilegeGifts |= bit;
  call.reply.mutable_privileg_buy_girt_response()->set_privilege_gift_state(call.player->privilegeGifts);
}

void PrivilegeDaily(Call& call) {
  if (call.player->privilegeDaily / 86400 == call.now / 86400) throw Refusal("今日奖励已领取", ErrorCode::TimesLimit);
  call.Give(call.Privileges().DailyFreeReward);
  call.player->privilegeDaily = call.now;
  call.reply.mutable_privilege_daily_free_reward_response()->set_last_privilege_daily_free_reward_time(call.now);
}

/// The chapters are the only conditions that this server can check so far.
bool IsOpen(const Call& call, const Cfg::FeatureCfg& feature) {
  return std::ranges::all_of(feature.UnlockConditions, [&](const auto& condition) {
    return condition->GetTypeId() == Cfg::TypeId<Cfg::ChapterUnlock> &&
           call.player->normal.passed >= static_cast<const Cfg::ChapterUnlock&>(*condition).Chapter;
  });
}

void ShowFeature(Call& call) {
  auto type = call.Get<G::FeatureAppearUnlockPopupRequest>().feature_type();
  call.player->features[type].shown = true;
  TellFeature(call, static_cast<Cfg::FeatureType>(type));
}

void TakeUnlockReward(Call& call) {
  auto type = static_cast<Cfg::FeatureType>(call.Get<G::FeatureReceiveUnlockRewardRequest>().feature_type());
  const auto* row = call.tables.TbFeature.GetOrDefault(type);
  Feature& state = call.player->features[static_cast<int32_t>(type)];
  if (!row || !IsOpen(call, *row)) throw Refusal("功能未解锁", ErrorCode::LevelLow);
  if (state.rewarded) throw Refusal("奖励已领取", ErrorCode::ReachedLimit);
  state.rewarded = true;
  call.Give(row->UnlockRewards);
  TellFeature(call, type);
}

/// The stages of a task that are reached and not taken yet.
bool TakeTask(Call& call, int32_t id) {
  const auto* row = call.tables.Tasks.GetOrDefault(id);
  if (!row) throw Refusal("There is no such task.");
  Task& state = call.player->tasks[id];
  bool taken = false;
  while (state.taken < static_cast<int32_t>(row->ConditionAndReward.size())) {
    const auto& stage = row->ConditionAndReward[static_cast<size_t>(state.taken)];
    if (state.progress < static_cast<const Cfg::Task::TaskConTypeNum&>(*stage.Condition).Num) break;
    call.Give({stage.Reward});
    ++state.taken;
    taken = true;
    if (row->Type == Cfg::TaskType::MainLine) break;  // one step at a time
  }
  return taken;
}

void TakeTaskReward(Call& call) {
  int32_t id = call.Get<G::ReceiveTaskRewardRequest>().id();
  if (!TakeTask(call, id)) throw Refusal("任务未完成");
  auto& info = *call.reply.mutable_receive_task_reward_response()->mutable_task_info_data();
  info.set_id(id);
  info.set_progress(call.player->tasks[id].progress);
  info.set_receive_reward_num(call.player->tasks[id].taken);
}

void TakeAllTaskRewards(Call& call) {
  for (const auto& row : call.tables.Tasks.DataList())
    while (TakeTask(call, row.Id)) continue;
  TellTasks(call, *call.reply.mutable_task_progress_update_response()->mutable_tasks());
}

void Rename(Call& call) {
  Player& player = *call.player;
  std::string name = call.Get<G::RenameRequest>().name();
  int32_t width = 0;
  for (char32_t code : Engine::Utf8::Decode(name)) {
    if (code < 32 || code == '<' || code == '>' || code == Engine::Utf8::Replacement) throw Refusal("名称包含非法字符");
    bool chinese = code >= 0x4E00 && code <= 0x9FA5;
    width += code < 0x80 ? 1 : code < 0x800 || chinese ? 2 : code < 0x10000 ? 3 : 4;
  }
  if (width == 0 || width > call.tables.Vertical->PlayerNameLength) throw Refusal("名称长度不符");
  if (player.renamesLeft <= 0) throw Refusal("今日改名次数已用完", ErrorCode::TimesLimit);
  if (player.renamed) call.Pay({call.tables.Vertical->PlayerNameChangeCost});
  player.name = name;
  player.renamed = true;
  --player.renamesLeft;
  auto& reply = *call.reply.mutable_rename_response();
  reply.set_name(name);
  reply.set_today_can_rename_num(player.renamesLeft);
  reply.set_is_changed_name(true);
}

void StoreGuide(Call& call) {
  const std::string& groups = call.Get<G::UpdateGuideDataRequest>().completed_group_ids();
  if (groups.size() > 10000 || !Engine::Json::TryRead<std::vector<int32_t>>(groups))
    throw Refusal("This is no list of groups.");
  call.player->guide = groups;
  call.reply.mutable_update_guide_data_response();
}

void NewDay(Call& call) {
  call.StartDay();
  const Player& player = *call.player;
  auto& info = *call.reply.mutable_update_player_info_data_response();
  info.set_login_count(player.loginDays);
  info.set_day_first_login_time(player.dayStart);
  info.set_accumulated_day_count(player.paidDays);
  info.set_accumulated_amount(player.paidCents / 100);
  info.set_accumulated_count(player.payments);
  info.set_first_recharge_time(player.firstPaid);
  info.set_last_recharge_time(player.lastPaid);
}

}  // namespace

void EnterWorld(Call& call, int32_t world) {
  auto& players = call.account->players;
  auto player = std::ranges::find(players, world, &Player::world);
  bool isNew = player == players.end();
  if (isNew) {
    players.push_back(NewPlayer(call, world));
    player = players.end() - 1;
  }
  call.player = &*player;
  call.account->lastWorld = world;
  call.StartDay();
  call.RefreshStamina();
  int32_t heroLevels = 0;
  for (auto [id, level] : player->heroes) heroLevels += level;
  call.Reached<Cfg::Task::PassChapter>(player->normal.passed);
  call.Reached<Cfg::Task::HeroTotalLevel>(heroLevels);
  call.Reached<Cfg::Task::WallLevel>(player->wallLevel);
  for (const auto& [id, commander] : player->commanders)
    call.Reached<Cfg::Task::SingleCommanderMaxLevel>(commander.level);
  call.reply.clear_update_item_data();  // the whole state says it all
  call.reply.clear_task_progress_update_response();
  TellState(call);
  player->lastLogin = call.now;

  auto& reply = *call.reply.mutable_login_data_reply();
  reply.set_world_id(world);
  reply.set_player_id(player->id);
  reply.set_create_at(player->createdAt);
  reply.set_is_new_player(isNew);
  reply.set_realm_id(1);
  reply.set_cross_id(1);
  reply.set_server_env(0);
}

void AddPlayerHandlers(Handlers& all) {
  auto add = [&](const char* path, std::function<void(Call&)> run) { all[path] = {Access::Player, std::move(run)}; };
  add("api/v1/Player/SyncPlayerEnergy", SyncEnergy);
  add("api/v1/Player/UpdatePlayerData", NewDay);
  add("api/v1/Player/RecordPlayerWatchAdCount", [](Call& call) {
    call.reply.mutable_record_watch_ad_response()->set_watch_ad_count(++call.player->advertsWatched);
  });
  add("api/v1/Player/WatchAdCostItem", [](Call& call) {
    for (const auto& item : call.tables.Item.DataList())
      if (item.Type == Cfg::ItemType::CharteredBook) return call.Pay({Cfg::item::MakeSimple(item.ID, 1)});
  });
  add("api/v1/shop/BuyEnergy", BuyEnergy);
  add("api/v1/shop/EnterBuyEnergy", [](Call& call) {
    call.player->sawStaminaShop = true;
    call.reply.mutable_enter_buy_energy_response()->set_today_is_enter_buy_energy(true);
  });
  add("api/v1/privilege/BuyPrivilegeGift", BuyPrivilegeGift);
  add("api/v1/privilege/GetPrivilegeDailyFreeReward", PrivilegeDaily);
  add("api/v1/Feature/ReceiveUnlockReward", TakeUnlockReward);
  add("api/v1/Feature/AppearUnlockPopup", ShowFeature);
  add("api/v1/task/GetAllTaskData",
      [](Call& call) { TellTasks(call, *call.reply.mutable_get_all_task_data_response()->mutable_task_info_data()); });
  add("api/v1/task/WatchAd", [](Call& call) { call.Progress<Cfg::Task::WatchAd>(); });
  add("api/v1/task/ReceiveReward", TakeTaskReward);
  add("api/v1/task/OneKeyReceiveReward", TakeAllTaskRewards);
  add("api/v1/task/TaskTimeChange", [](Call& call) {
    call.StartDay();
    call.reply.mutable_task_time_change_response()->set_last_login_time(static_cast<double>(call.now));
    TellTasks(call, *call.reply.mutable_get_all_task_data_response()->mutable_task_info_data());
  });
  add("api/v1/Individuation/Rename", Rename);
  add("api/v1/Guide/GetGuideData",
      [](Call& call) { call.reply.mutable_get_guide_data_response()->set_completed_group_ids(call.player->guide); });
  add("api/v1/Guide/UpdateGuideData", StoreGuide);
  // Asked for right after the start; there is nothing to tell until the secret dungeon is open.
  add("api/v1/SecretDungeon/RefreshDungeon", [](Call&) {});
  add("api/v1/SecretDungeon/GetDungeonShop", [](Call&) {});
}

}  // namespace Backend
