#include "game/core/reddots/RedDotRules.h"

#include "config/economy/Tasks.h"
#include "game/core/features/IFeatureModel.h"
#include "game/core/features/IFeatureSystem.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/core/tasks/ITaskSystem.h"

namespace App::Runtime::Modules {
namespace {

using namespace RedDotPaths;
using Cfg::TaskType;
using Game = RedDotRule::Game;
using Show = RedDotRule::Show;

struct Leaf {
  std::string_view path;
  std::function<bool(const Game&)> isShown;
};

/// Sets these leaves anew on each event: `On<MailEvent>({{MAIL, If<IMailSystem>(&IMailSystem::IsHasRedDot)}})`.
template <class Event>
RedDotRule On(std::vector<Leaf> leaves) {
  return {.listen = [](const Game& game, auto refresh) { return game.RegisterEvent<Event>(std::move(refresh)); },
          .refresh =
              [leaves = std::move(leaves)](const Game& game, const Show& show) {
                for (const Leaf& leaf : leaves) show(leaf.path, leaf.isShown(game));
              }};
}

/// The dots of a feature that is still to be built: none. Its row becomes an `On` then; leaves that stand below a path
/// by id or name need a `refresh` of their own.
RedDotRule NotThereYet(std::vector<std::string_view> leaves) {
  return {.refresh = [leaves = std::move(leaves)](const Game&, const Show& show) {
    for (std::string_view leaf : leaves) show(leaf, false);
  }};
}

/// What a model or system answers; no while the game has no such.
template <class Source, class Ask>
auto If(Ask ask) {
  return [ask](const Game& game) {
    Source* source = game.GetModel<Source>();
    return source && std::invoke(ask, *source);
  };
}

template <TaskType type>
bool HasTaskReward(const ITaskSystem& tasks) {
  return tasks.HaveCanReceiveRewardTask(true, type);
}

}  // namespace

const std::vector<RedDotRule>& RedDotRules() {
  static const std::vector<RedDotRule> rules = {
      // shop
      NotThereYet({CARD_MONTHCARD_RECEIVE, CARD_PERMANENTCARD_RECEIVE}),
      NotThereYet({CARDFEATURE}),
      NotThereYet({}),  // SHOP_LOTTERY, by pool and draw

      // equipment
      NotThereYet({EQUIP_ONEKEY_EQUIP}),
      NotThereYet({EQUIP_RESONANCE}),
      NotThereYet({}),  // EQUIP_ENHANCE_STRENGTH, by part
      NotThereYet({EQUIP_ENHANCE_JEWEL_SYNTHESIS}),
      NotThereYet({}),  // EQUIP_ENHANCE_JEWEL, by part and slot
      NotThereYet({}),  // EQUIP_ENHANCE_STAR, by part
      NotThereYet({TANLENT}),

      // tasks
      On<DailyTaskRewardReceiveStatusChangeEvent>({{TASK_DAILY, If<ITaskSystem>(HasTaskReward<TaskType::Daily>)}}),
      On<MainLineTaskRewardReceiveStatusChangeEvent>({{TASK_MAIN, If<ITaskSystem>(HasTaskReward<TaskType::MainLine>)}}),

      // activities
      NotThereYet({}),  // OPERATION_ACTIVITY_VITALITY, by slot; all of them off while there is no activity
      NotThereYet({OPERATION_ACTIVITY_CURIOSA_REWARD}),
      NotThereYet({}),  // OPERATION_ACTIVITY_RECHARGE_DAY, by row
      NotThereYet({}),  // OPERATION_ACTIVITY_ACCRUED_RECHARGE, by row
      NotThereYet({OPERATION_ACTIVITY_WISHBOX_FREELOTTERY}),
      NotThereYet({}),  // SEVEN_DAY_CELEBRATION, tasks by day
      NotThereYet({}),  // SEVEN_DAY_CELEBRATION, rewards by node
      NotThereYet({}),  // FIRST_CHARGE, by gift

      // the chapters' screen
      On<FeatureDataUpdateEvent>({{FEATURE_UNLOCK_RECEIVE, If<IFeatureSystem>(&IFeatureSystem::HasUnreceivedReward)}}),
      NotThereYet({SEVEN_DAY_LOGIN_RECEIVE}),
      // growth funds, and the sign-in of a running festival
      NotThereYet({GROWTH_FUND_BRAVE_ROAD_RECEIVE, GROWTH_FUND_HERO_ROAD_RECEIVE, GROWTH_FUND_KING_ROAD_RECEIVE,
                   RUNE_TOKEN_TRAINEE_RECEIVE, RUNE_TOKEN_MASTER_RECEIVE, RUNE_TOKEN_LEGEND_RECEIVE,
                   DRAGON_TOKEN_RECEIVE, ABYSS_TOKEN_BOTTOM_RECEIVE, ABYSS_TOKEN_MIDDLE_RECEIVE,
                   ABYSS_TOKEN_UPPER_RECEIVE, ARTIFACTDUNGEON_SPADE_TOKEN_RECEIVE, ARTIFACTDUNGEON_HEARTS_TOKEN_RECEIVE,
                   ARTIFACTDUNGEON_CLUBS_TOKEN_RECEIVE, ARTIFACTDUNGEON_DIAMONDS_TOKEN_RECEIVE,
                   SECRET_DUNGEON_TOKEN_RECEIVE, ENDLESSTRIALS_PASS_1, ENDLESSTRIALS_PASS_2, ENDLESSTRIALS_PASS_3,
                   ENDLESSTRIALS_PASS_4}),

      // challenges
      NotThereYet({ABYSS_BATTLE}),
      NotThereYet({ABYSS_FLUSH_BATTLE}),
      NotThereYet({DRAGON_BATTLE, DRAGON_REWARD}),
      NotThereYet({ENDLESSTRIALS_POINT_REWARD, ENDLESSTRIALS_REWARD}),
      NotThereYet({PEAKHUNT_BATTLE, PEAKHUNT_REWARD_PRE_SELECTION, PEAKHUNT_REWARD_ROUND_OF_16,
                   PEAKHUNT_REWARD_ROUND_OF_8, PEAKHUNT_REWARD_SEMI_FINALS, PEAKHUNT_REWARD_FINALS}),
      NotThereYet({PVPARENA_CHALLENGE, PVPARENA_REWARD}),
      NotThereYet({POKERDUNGEON_BLACKJ_TEXSA, POKERDUNGEON_REWARD, POKERDUNGEON_CHALLENGE, POKERDUNGEON_TNREWARD}),
      NotThereYet({ARTIFACTDUNGEON_SPADE_BATTLE, ARTIFACTDUNGEON_HEARTS_BATTLE, ARTIFACTDUNGEON_CLUBS_BATTLE,
                   ARTIFACTDUNGEON_DIAMONDS_BATTLE}),
      NotThereYet({RUSHINGLEADERBOARDER_REWARD}),
      NotThereYet({CHAPTER_PASS_BOX_LEFT, CHAPTER_PASS_BOX_RIGHT}),

      // units
      NotThereYet({}),  // HERO_BOND, by bond
      NotThereYet({}),  // HERO_BONDAWAKEN, by bond
      NotThereYet({WALL_UPGRADE}),
      NotThereYet({}),  // WALL_SKIN, by skin
      NotThereYet({}),  // COMMANDER_LEVEL, by commander: LevelUp
      NotThereYet({}),  // COMMANDER_STAR, by commander
      NotThereYet({}),  // COMMANDER_LEVEL, by commander: Skin
      NotThereYet({RUNE_DIVINER_UPGRADE, RUNE_DIVINER_UPGRADE_SPEEDUP, RUNE_DIVINATION}),
      NotThereYet({}),  // HERO, by hero: HERO_UPGRADE
      NotThereYet({}),  // HERO, by hero: HERO_UPGRADE_SKIN
      NotThereYet({}),  // ARTIFACT, by artifact: level and star
      NotThereYet({CRAFT}),
      NotThereYet({INSTITUTE}),
      NotThereYet({TREASURE}),
      NotThereYet({}),  // DEfENSERISE, by tower: TOWERUPDATELV
      NotThereYet({}),  // DEfENSERISE, by tower: TOWERUPDATESTAR
      NotThereYet({}),  // COMMANDER_PET, by pet

      // offers
      NotThereYet({}),  // RUNE_GIFT_PACK, LUCKY_DRAW_GIFT_PACK and GIFT_PACK, by pack
      NotThereYet({LUCKY_DRAW_TASK}),
      NotThereYet({LUCKY_DRAW_RECEIVE}),
      NotThereYet({LUCKY_DRAW_FREE}),
      NotThereYet({LUCKY_CAT_RECEIVE}),
      NotThereYet({QUESTIONNAIRE_RECEIVE}),

      // people
      NotThereYet({MAIL}),
      NotThereYet({GUILD_GREATHALL_DONATION, GUILD_SecretRealm_CHALLENGE}),
      NotThereYet({GUILD_SecretRealm_EVERYWEEKREWARDS, GUILD_SecretRealm_STAGEREWARDS}),
      NotThereYet({GUILD_XINGSHANG_HAGGLE}),
      NotThereYet({GUILD_SHOP_FREEITEMS}),
      NotThereYet({GUILD_GREATHALL_APPLY}),
      NotThereYet({FESTIVAL_ACTIVITY_SIGN, FESTIVAL_ACTIVITY_TASK, FESTIVAL_ACTIVITY_BOADGAME}),
  };
  return rules;
}

}  // namespace App::Runtime::Modules
