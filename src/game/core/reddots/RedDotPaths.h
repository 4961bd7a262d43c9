/*
 * Gives each red-dot path one compile-time name, so that the code that sets a dot and the badge
 * that shows it meet at the same string. A slash separates the levels, and the text before the
 * last slash is the parent. Nesting therefore follows from the strings alone, not from the
 * constants' names or their order here. GrowthFundPaths takes its leaves from this list, and a
 * path is what IRedDotSystem::RefreshRedDot expects. The views point at string literals, which
 * live as long as the program, so they can be kept without a copy.
 */
#pragma once
#include <string_view>

/// The paths of the red-dot tree, some of them not used by any code yet. Rules set the leaves; badges on screens can
/// show any path. Some paths have further leaves by id or name, such as "英雄/7/升级".
namespace App::Runtime::Modules::RedDotPaths {

// Heroes
inline constexpr std::string_view HERO = "英雄";
// Parent of the bond dots, one for each card rank, for the straight, and for each suit of flush
// and straight flush. The last part is the rank as printed on a card, so 10 is two characters and
// the ace is A, not 1 or 14.
inline constexpr std::string_view HERO_BOND = "英雄/牌型羁绊";
inline constexpr std::string_view HERO_BOND_2 = "英雄/牌型羁绊/2";
inline constexpr std::string_view HERO_BOND_3 = "英雄/牌型羁绊/3";
inline constexpr std::string_view HERO_BOND_4 = "英雄/牌型羁绊/4";
inline constexpr std::string_view HERO_BOND_5 = "英雄/牌型羁绊/5";
inline constexpr std::string_view HERO_BOND_6 = "英雄/牌型羁绊/6";
inline constexpr std::string_view HERO_BOND_7 = "英雄/牌型羁绊/7";
inline constexpr std::string_view HERO_BOND_8 = "英雄/牌型羁绊/8";
inline constexpr std::string_view HERO_BOND_9 = "英雄/牌型羁绊/9";
inline constexpr std::string_view HERO_BOND_10 = "英雄/牌型羁绊/10";
inline constexpr std::string_view HERO_BOND_J = "英雄/牌型羁绊/J";
inline constexpr std::string_view HERO_BOND_Q = "英雄/牌型羁绊/Q";
inline constexpr std::string_view HERO_BOND_K = "英雄/牌型羁绊/K";
inline constexpr std::string_view HERO_BOND_A = "英雄/牌型羁绊/A";
// The straight has no suit and so needs a single path, unlike the flushes below.
inline constexpr std::string_view HERO_BOND_STRAIGHT = "英雄/牌型羁绊/顺子";
// The hyphen belongs to the node's name and adds no level: the four flushes sit directly below
// HERO_BOND, with no shared flush node that could light up for all of them.
inline constexpr std::string_view HERO_BOND_FLUSH_SPADES = "英雄/牌型羁绊/同花-黑桃";
// Hearts are written 红心 here, but 红桃 in the artifact trials below. A path built from one suit name
// for both places would miss one of them.
inline constexpr std::string_view HERO_BOND_FLUSH_HEARTS = "英雄/牌型羁绊/同花-红心";
inline constexpr std::string_view HERO_BOND_FLUSH_CLUBS = "英雄/牌型羁绊/同花-梅花";
inline constexpr std::string_view HERO_BOND_FLUSH_DIAMONDS = "英雄/牌型羁绊/同花-方块";
inline constexpr std::string_view HERO_BOND_STRAIGHT_FLUSH_SPADES = "英雄/牌型羁绊/同花顺-黑桃";
inline constexpr std::string_view HERO_BOND_STRAIGHT_FLUSH_HEARTS = "英雄/牌型羁绊/同花顺-红心";
inline constexpr std::string_view HERO_BOND_STRAIGHT_FLUSH_CLUBS = "英雄/牌型羁绊/同花顺-梅花";
inline constexpr std::string_view HERO_BOND_STRAIGHT_FLUSH_DIAMONDS = "英雄/牌型羁绊/同花顺-方块";
// A second branch beside HERO_BOND, with the same last parts for ranks and suits. It has no entry
// for the plain straight, so swapping the parent in a bond path does not work for 顺子.
inline constexpr std::string_view HERO_BONDAWAKEN = "英雄/羁绊觉醒";
inline constexpr std::string_view HERO_BONDAWAKEN_2 = "英雄/羁绊觉醒/2";
inline constexpr std::string_view HERO_BONDAWAKEN_3 = "英雄/羁绊觉醒/3";
inline constexpr std::string_view HERO_BONDAWAKEN_4 = "英雄/羁绊觉醒/4";
inline constexpr std::string_view HERO_BONDAWAKEN_5 = "英雄/羁绊觉醒/5";
inline constexpr std::string_view HERO_BONDAWAKEN_6 = "英雄/羁绊觉醒/6";
inline constexpr std::string_view HERO_BONDAWAKEN_7 = "英雄/羁绊觉醒/7";
inline constexpr std::string_view HERO_BONDAWAKEN_8 = "英雄/羁绊觉醒/8";
inline constexpr std::string_view HERO_BONDAWAKEN_9 = "英雄/羁绊觉醒/9";
inline constexpr std::string_view HERO_BONDAWAKEN_10 = "英雄/羁绊觉醒/10";
inline constexpr std::string_view HERO_BONDAWAKEN_J = "英雄/羁绊觉醒/J";
inline constexpr std::string_view HERO_BONDAWAKEN_Q = "英雄/羁绊觉醒/Q";
inline constexpr std::string_view HERO_BONDAWAKEN_K = "英雄/羁绊觉醒/K";
inline constexpr std::string_view HERO_BONDAWAKEN_A = "英雄/羁绊觉醒/A";
inline constexpr std::string_view HERO_BONDAWAKEN_FLUSH_SPADES = "英雄/羁绊觉醒/同花-黑桃";
inline constexpr std::string_view HERO_BONDAWAKEN_FLUSH_HEARTS = "英雄/羁绊觉醒/同花-红心";
inline constexpr std::string_view HERO_BONDAWAKEN_FLUSH_CLUBS = "英雄/羁绊觉醒/同花-梅花";
inline constexpr std::string_view HERO_BONDAWAKEN_FLUSH_DIAMONDS = "英雄/羁绊觉醒/同花-方块";
inline constexpr std::string_view HERO_BONDAWAKEN_STRAIGHT_FLUSH_SPADES = "英雄/羁绊觉醒/同花顺-黑桃";
inline constexpr std::string_view HERO_BONDAWAKEN_STRAIGHT_FLUSH_HEARTS = "英雄/羁绊觉醒/同花顺-红心";
inline constexpr std::string_view HERO_BONDAWAKEN_STRAIGHT_FLUSH_CLUBS = "英雄/羁绊觉醒/同花顺-梅花";
inline constexpr std::string_view HERO_BONDAWAKEN_STRAIGHT_FLUSH_DIAMONDS = "英雄/羁绊觉醒/同花顺-方块";

// Equipment, commander, runes, wall, artifacts, towers, talents
inline constexpr std::string_view EQUIP = "装备";
// Commander, joker cards, runes, wall, artifacts, towers and talents all start with 装备 too, so
// they share the root EQUIP with the equipment itself.
inline constexpr std::string_view EQUIP_RESONANCE = "装备/装备共鸣";
inline constexpr std::string_view EQUIP_ONEKEY_EQUIP = "装备/一键装备";
// The parent is 锻造 (forging), while EQUIP_ENHANCE_ENHANCE below is 晋级 (promotion) and
// EQUIP_ENHANCE_STRENGTH is 强化 (strengthening). Go by the strings, since the names are close.
inline constexpr std::string_view EQUIP_ENHANCE = "装备/装备锻造";
inline constexpr std::string_view EQUIP_ENHANCE_STRENGTH = "装备/装备锻造/强化";
inline constexpr std::string_view EQUIP_ENHANCE_WASH = "装备/装备锻造/洗练";
inline constexpr std::string_view EQUIP_ENHANCE_ENHANCE = "装备/装备锻造/晋级";
inline constexpr std::string_view EQUIP_ENHANCE_JEWEL = "装备/装备锻造/宝石";
// One level deeper than its neighbours: synthesis sits below the jewel node, not beside it.
inline constexpr std::string_view EQUIP_ENHANCE_JEWEL_SYNTHESIS = "装备/装备锻造/宝石/合成";
inline constexpr std::string_view EQUIP_ENHANCE_STAR = "装备/装备锻造/升星";
inline constexpr std::string_view COMMANDER = "装备/指挥官";
// The bracketed 页签 (tab) is part of the key, with plain ASCII brackets. A path without it is a
// different node.
inline constexpr std::string_view COMMANDER_LEVEL = "装备/指挥官/升级(页签)";
inline constexpr std::string_view COMMANDER_STAR = "装备/指挥官/升星(页签)";
inline constexpr std::string_view COMMANDER_PET = "装备/指挥官/宠物";
inline constexpr std::string_view JOKERCARD = "装备/小丑牌";
inline constexpr std::string_view RUNE = "装备/符文";
// 占卜师, 占卜令 and 占卜 are siblings below RUNE, though the last is a textual prefix of the other two.
// Code that tests for descendants has to compare with the slash included: "装备/符文/占卜" begins
// "装备/符文/占卜师", yet is not its parent.
inline constexpr std::string_view RUNE_DIVINER = "装备/符文/占卜师";
inline constexpr std::string_view RUNE_DIVINER_UPGRADE = "装备/符文/占卜师/升级";
inline constexpr std::string_view RUNE_DIVINER_UPGRADE_SPEEDUP = "装备/符文/占卜师/快速升级";
// The three rune tokens are growth funds by type, but their dots belong to this branch and not to
// GROWTH_FUND.
inline constexpr std::string_view RUNE_TOKEN = "装备/符文/占卜令";
inline constexpr std::string_view RUNE_TOKEN_TRAINEE = "装备/符文/占卜令/学徒";
// GrowthFundPaths points at this claim leaf, not at the token node above it; the master and legend
// tokens follow the same pattern.
inline constexpr std::string_view RUNE_TOKEN_TRAINEE_RECEIVE = "装备/符文/占卜令/学徒/一键领取";
inline constexpr std::string_view RUNE_TOKEN_MASTER = "装备/符文/占卜令/大师";
inline constexpr std::string_view RUNE_TOKEN_MASTER_RECEIVE = "装备/符文/占卜令/大师/一键领取";
inline constexpr std::string_view RUNE_TOKEN_LEGEND = "装备/符文/占卜令/传奇";
inline constexpr std::string_view RUNE_TOKEN_LEGEND_RECEIVE = "装备/符文/占卜令/传奇/一键领取";
// The daily gift pack has its own leaf directly below RUNE, apart from the claims of the tokens.
inline constexpr std::string_view RUNE_GIFT_PACK = "装备/符文/每日礼包";
inline constexpr std::string_view RUNE_DIVINATION = "装备/符文/占卜";
inline constexpr std::string_view WALL = "装备/城墙";
inline constexpr std::string_view WALL_UPGRADE = "装备/城墙/城墙建设";
inline constexpr std::string_view WALL_SKIN = "装备/城墙/城墙皮肤";
inline constexpr std::string_view ARTIFACT = "装备/神器";
inline constexpr std::string_view DEFENSETOWER = "装备/防御塔";
// The towers' leaves are named by what can be done: 可强化 for strengthening, 可研究 for INSTITUTE and
// 可抽奖 for CRAFT, so the constant's name alone does not tell the action.
inline constexpr std::string_view DEfENSERISE = "装备/防御塔/可强化";
inline constexpr std::string_view ACTIVIETOWER = "装备/防御塔激活防御塔";
inline constexpr std::string_view INSTITUTE = "装备/防御塔/可研究";
inline constexpr std::string_view CRAFT = "装备/防御塔/可抽奖";
inline constexpr std::string_view TREASURE = "装备/防御塔/宝库";
inline constexpr std::string_view TANLENT = "装备/天赋";

// The chapters' screen
inline constexpr std::string_view MAIN = "闯关";
inline constexpr std::string_view LUCKY_DRAW = "闯关/幸运宝藏";
// The four leaves of the lucky draw keep the free draw, the reward for the number of draws, the
// tasks and the packs apart, so each can be set without touching the others.
inline constexpr std::string_view LUCKY_DRAW_FREE = "闯关/幸运宝藏/免费";
inline constexpr std::string_view LUCKY_DRAW_RECEIVE = "闯关/幸运宝藏/抽奖次数奖励领取";
inline constexpr std::string_view LUCKY_DRAW_TASK = "闯关/幸运宝藏/任务";
inline constexpr std::string_view LUCKY_DRAW_GIFT_PACK = "闯关/幸运宝藏/礼包";
inline constexpr std::string_view LUCKY_CAT = "闯关/招财猫";
// The last part is 抽奖次数, the number of draws, although the name speaks of receiving.
inline constexpr std::string_view LUCKY_CAT_RECEIVE = "闯关/招财猫/抽奖次数";
// A root of its own: the text begins with the same characters as MAIN, but no slash follows them,
// so nothing in this branch lies below MAIN.
inline constexpr std::string_view RUSHING = "闯关主界面的冲榜";
inline constexpr std::string_view RUSHINGLEADERBOARDER = "闯关主界面的冲榜/冲榜入口";
// Each constant of this branch adds one level to the one before, so the reward leaf is the fourth
// level.
inline constexpr std::string_view RUSHINGLEADERBOARDER_REWARDENTRY = "闯关主界面的冲榜/冲榜入口/奖励入口";
inline constexpr std::string_view RUSHINGLEADERBOARDER_REWARD = "闯关主界面的冲榜/冲榜入口/奖励入口/奖励";
inline constexpr std::string_view QUESTIONNAIRE = "闯关/问卷";
inline constexpr std::string_view QUESTIONNAIRE_RECEIVE = "闯关/问卷/领取";
inline constexpr std::string_view GIFT_PACK = "闯关/特惠礼包";
inline constexpr std::string_view SEVEN_DAY_LOGIN = "闯关/七日登录";
inline constexpr std::string_view SEVEN_DAY_LOGIN_RECEIVE = "闯关/七日登录/领取";
// Sits directly below MAIN with no node between, as do the two chest paths that follow.
inline constexpr std::string_view FEATURE_UNLOCK_RECEIVE = "闯关/新功能解锁奖励";
// Left and right are separate leaves, told apart by a hyphenated ending, so claiming one chest
// need not clear the other's dot.
inline constexpr std::string_view CHAPTER_PASS_BOX_LEFT = "闯关/章节通关宝箱-左";
inline constexpr std::string_view CHAPTER_PASS_BOX_RIGHT = "闯关/章节通关宝箱-右";
// Holds only the three roads. Other growth fund types have their leaves with the feature they
// belong to, such as the abyss or the dragon.
inline constexpr std::string_view GROWTH_FUND = "闯关/成长基金";
inline constexpr std::string_view GROWTH_FUND_BRAVE_ROAD = "闯关/成长基金/勇者之路";
inline constexpr std::string_view GROWTH_FUND_BRAVE_ROAD_RECEIVE = "闯关/成长基金/勇者之路/一键领取";
inline constexpr std::string_view GROWTH_FUND_HERO_ROAD = "闯关/成长基金/英雄之路";
inline constexpr std::string_view GROWTH_FUND_HERO_ROAD_RECEIVE = "闯关/成长基金/英雄之路/一键领取";
inline constexpr std::string_view GROWTH_FUND_KING_ROAD = "闯关/成长基金/王者之路";
inline constexpr std::string_view GROWTH_FUND_KING_ROAD_RECEIVE = "闯关/成长基金/王者之路/一键领取";

// Challenges
inline constexpr std::string_view CHALLENGE = "挑战";
inline constexpr std::string_view SECRET_DUNGEON = "挑战/天空秘境";
inline constexpr std::string_view SECRET_DUNGEON_TOKEN = "挑战/天空秘境/天空令";
// The target of SecretDungeonToken in GrowthFundPaths. The token has a single tier, so no tier
// level stands between it and the claim.
inline constexpr std::string_view SECRET_DUNGEON_TOKEN_RECEIVE = "挑战/天空秘境/天空令/一键领取";
inline constexpr std::string_view ENDLESSTRIALS = "挑战/无尽试炼";
// Two separate leaves: 奖励 for rewards and 积分奖励 for point rewards. Neither is the parent of the
// other.
inline constexpr std::string_view ENDLESSTRIALS_REWARD = "挑战/无尽试炼/奖励";
inline constexpr std::string_view ENDLESSTRIALS_POINT_REWARD = "挑战/无尽试炼/积分奖励";
inline constexpr std::string_view ENDLESSTRIALS_PASS = "挑战/无尽试炼/无尽令";
// GrowthFundPaths uses these four directly as the dots of EndlessToken1 to EndlessToken4, so
// unlike the other tokens they have no claim leaf below them.
inline constexpr std::string_view ENDLESSTRIALS_PASS_1 = "挑战/无尽试炼/无尽令/无尽1";
inline constexpr std::string_view ENDLESSTRIALS_PASS_2 = "挑战/无尽试炼/无尽令/无尽2";
inline constexpr std::string_view ENDLESSTRIALS_PASS_3 = "挑战/无尽试炼/无尽令/无尽3";
inline constexpr std::string_view ENDLESSTRIALS_PASS_4 = "挑战/无尽试炼/无尽令/无尽4";
inline constexpr std::string_view PEAKHUNT = "挑战/巅峰狩猎";
inline constexpr std::string_view PEAKHUNT_BATTLE = "挑战/巅峰狩猎/挑战";
inline constexpr std::string_view PEAKHUNT_REWARD = "挑战/巅峰狩猎/奖励";
// The stages end in the English, upper-case text that also ends the constant's name, so they do
// not follow the Chinese naming around them.
inline constexpr std::string_view PEAKHUNT_REWARD_PRE_SELECTION = "挑战/巅峰狩猎/奖励/PRE_SELECTION";
inline constexpr std::string_view PEAKHUNT_REWARD_ROUND_OF_16 = "挑战/巅峰狩猎/奖励/ROUND_OF_16";
inline constexpr std::string_view PEAKHUNT_REWARD_ROUND_OF_8 = "挑战/巅峰狩猎/奖励/ROUND_OF_8";
inline constexpr std::string_view PEAKHUNT_REWARD_SEMI_FINALS = "挑战/巅峰狩猎/奖励/SEMI_FINALS";
inline constexpr std::string_view PEAKHUNT_REWARD_FINALS = "挑战/巅峰狩猎/奖励/FINALS";
inline constexpr std::string_view ABYSS = "挑战/地心深渊";
inline constexpr std::string_view ABYSS_TOKEN = "挑战/地心深渊/深渊令";
// Bottom, middle and upper match AbyssToken, AbyssMidLvlToken and AbyssUpperLvlToken in
// GrowthFundPaths; the type without a level in its name is the bottom tier.
inline constexpr std::string_view ABYSS_TOKEN_BOTTOM = "挑战/地心深渊/深渊令/下层";
inline constexpr std::string_view ABYSS_TOKEN_BOTTOM_RECEIVE = "挑战/地心深渊/深渊令/下层/一键领取";
inline constexpr std::string_view ABYSS_TOKEN_MIDDLE = "挑战/地心深渊/深渊令/中层";
inline constexpr std::string_view ABYSS_TOKEN_MIDDLE_RECEIVE = "挑战/地心深渊/深渊令/中层/一键领取";
inline constexpr std::string_view ABYSS_TOKEN_UPPER = "挑战/地心深渊/深渊令/上层";
inline constexpr std::string_view ABYSS_TOKEN_UPPER_RECEIVE = "挑战/地心深渊/深渊令/上层/一键领取";
inline constexpr std::string_view ABYSS_BATTLE = "挑战/地心深渊/挑战";
inline constexpr std::string_view ABYSS_FLUSH = "挑战/地心深渊/花色深渊";
// The last part repeats its parent's text, so the path contains 花色深渊 twice in a row. The
// repetition is a real level, and ABYSS_FLUSH_BATTLE hangs below it.
inline constexpr std::string_view ABYSS_FLUSH_EDIT = "挑战/地心深渊/花色深渊/花色深渊";
inline constexpr std::string_view ABYSS_FLUSH_BATTLE = "挑战/地心深渊/花色深渊/花色深渊/花色深渊挑战";
inline constexpr std::string_view DRAGON = "挑战/征讨恶龙";
inline constexpr std::string_view DRAGON_TOKEN = "挑战/征讨恶龙/屠龙令";
// The claim leaf of DragonKillToken. The battle and reward leaves of the dragon are outside the
// token's branch.
inline constexpr std::string_view DRAGON_TOKEN_RECEIVE = "挑战/征讨恶龙/屠龙令/一键领取";
inline constexpr std::string_view DRAGON_BATTLE = "挑战/征讨恶龙/挑战";
inline constexpr std::string_view DRAGON_REWARD = "挑战/征讨恶龙/奖励";
inline constexpr std::string_view PVPARENA = "挑战/Tessel争霸";
inline constexpr std::string_view PVPARENA_CHALLENGE = "挑战/Tessel争霸/挑战次数";
inline constexpr std::string_view PVPARENA_REWARD = "挑战/Tessel争霸/奖励";
inline constexpr std::string_view POKERDUNGEON = "挑战/扑克大厅";
inline constexpr std::string_view POKERDUNGEON_BLACKJ_TEXSA = "挑战/扑克大厅/21点或者德州扑克";
inline constexpr std::string_view POKERDUNGEON_CHALLENGE = "挑战/扑克大厅/挑战次数";
inline constexpr std::string_view POKERDUNGEON_REWARD = "挑战/扑克大厅/奖励";
// The championship is a level of its own. Its reward, POKERDUNGEON_TNREWARD, lies below it, while
// POKERDUNGEON_REWARD belongs to the hall itself.
inline constexpr std::string_view POKERDUNGEON_POKERHALLCHAMP = "挑战/扑克大厅/扑克大厅锦标赛";
inline constexpr std::string_view POKERDUNGEON_TNREWARD = "挑战/扑克大厅/扑克大厅锦标赛/锦标赛奖励";
inline constexpr std::string_view ARTIFACTDUNGEON = "挑战/神器试炼";
// Each suit's trial repeats one pattern: a token node with a claim leaf, and a battle leaf beside
// the token. A new suit would need the same four paths and an entry in GrowthFundPaths.
inline constexpr std::string_view ARTIFACTDUNGEON_SPADE = "挑战/神器试炼/黑桃试炼";
inline constexpr std::string_view ARTIFACTDUNGEON_SPADE_TOKEN = "挑战/神器试炼/黑桃试炼/黑桃令";
inline constexpr std::string_view ARTIFACTDUNGEON_SPADE_TOKEN_RECEIVE = "挑战/神器试炼/黑桃试炼/黑桃令/一键领取";
inline constexpr std::string_view ARTIFACTDUNGEON_SPADE_BATTLE = "挑战/神器试炼/黑桃试炼/挑战";
inline constexpr std::string_view ARTIFACTDUNGEON_HEARTS = "挑战/神器试炼/红桃试炼";
inline constexpr std::string_view ARTIFACTDUNGEON_HEARTS_TOKEN = "挑战/神器试炼/红桃试炼/红桃令";
inline constexpr std::string_view ARTIFACTDUNGEON_HEARTS_TOKEN_RECEIVE = "挑战/神器试炼/红桃试炼/红桃令/一键领取";
inline constexpr std::string_view ARTIFACTDUNGEON_HEARTS_BATTLE = "挑战/神器试炼/红桃试炼/挑战";
inline constexpr std::string_view ARTIFACTDUNGEON_CLUBS = "挑战/神器试炼/梅花试炼";
inline constexpr std::string_view ARTIFACTDUNGEON_CLUBS_TOKEN = "挑战/神器试炼/梅花试炼/梅花令";
inline constexpr std::string_view ARTIFACTDUNGEON_CLUBS_TOKEN_RECEIVE = "挑战/神器试炼/梅花试炼/梅花令/一键领取";
inline constexpr std::string_view ARTIFACTDUNGEON_CLUBS_BATTLE = "挑战/神器试炼/梅花试炼/挑战";
inline constexpr std::string_view ARTIFACTDUNGEON_DIAMONDS = "挑战/神器试炼/方块试炼";
inline constexpr std::string_view ARTIFACTDUNGEON_DIAMONDS_TOKEN = "挑战/神器试炼/方块试炼/方块令";
inline constexpr std::string_view ARTIFACTDUNGEON_DIAMONDS_TOKEN_RECEIVE = "挑战/神器试炼/方块试炼/方块令/一键领取";
inline constexpr std::string_view ARTIFACTDUNGEON_DIAMONDS_BATTLE = "挑战/神器试炼/方块试炼/挑战";

// Guild
inline constexpr std::string_view GUILD = "公会";
inline constexpr std::string_view GUILD_GREATHALL = "公会/大厅";
inline constexpr std::string_view GUILD_SHOP = "公会/商店";
// The guild's merchant shares the last part 行商 with XINGSHANG in the shop, but the first part
// differs, so the two dots are independent.
inline constexpr std::string_view GUILD_XINGSHANG = "公会/行商";
inline constexpr std::string_view GUILD_SecretRealm = "公会/秘境";
// Declared after the other halls' nodes but nested below GUILD_GREATHALL by its string, as is the
// application leaf further down.
inline constexpr std::string_view GUILD_GREATHALL_DONATION = "公会/大厅/捐献";
inline constexpr std::string_view GUILD_SHOP_FREEITEMS = "公会/商店/免费商店道具";
inline constexpr std::string_view GUILD_XINGSHANG_HAGGLE = "公会/行商/砍价";
inline constexpr std::string_view GUILD_GREATHALL_APPLY = "公会/大厅/申请";
// The boss level rewards and the weekly rewards are separate leaves, so a claim of one leaves the
// other's dot alone.
inline constexpr std::string_view GUILD_SecretRealm_STAGEREWARDS = "公会/秘境/秘境Boss等级奖励";
inline constexpr std::string_view GUILD_SecretRealm_EVERYWEEKREWARDS = "公会/秘境/秘境每周奖励";
inline constexpr std::string_view GUILD_SecretRealm_CHALLENGE = "公会/秘境/秘境挑战";

// Shop
inline constexpr std::string_view SHOP = "商城";
inline constexpr std::string_view SHOP_LOTTERY = "商城/宝箱";
// Passes through a HeroPool level that has no constant here, with both last parts in English.
inline constexpr std::string_view SHOP_LOTTERY_HERO_TEN = "商城/宝箱/HeroPool/TenLottery";
inline constexpr std::string_view XINGSHANG = "商城/行商";
inline constexpr std::string_view CARD = "商城/月卡";
// The month card and the permanent card are claimed through separate leaves; the daily claim,
// CARDFEATURE, is a third one beside them.
inline constexpr std::string_view CARD_MONTHCARD_RECEIVE = "商城/月卡/月卡领取";
inline constexpr std::string_view CARD_PERMANENTCARD_RECEIVE = "商城/月卡/永久卡领取";
inline constexpr std::string_view CARDFEATURE = "商城/月卡/月卡每日领取";

// Privileges
inline constexpr std::string_view PrivilegeVIPReward = "VIP/VIP特权礼包";
inline constexpr std::string_view PrivilegeVIPLevel = "VIP/VIP等级";
inline constexpr std::string_view VIP = "VIP";

// Tasks
inline constexpr std::string_view TASK = "任务";
inline constexpr std::string_view ONEKEY_RECEIVE = "任务/一键领取";
// Daily and main tasks lie below the one-key claim, not beside it, so its node is the parent of
// both.
inline constexpr std::string_view TASK_DAILY = "任务/一键领取/日常";
inline constexpr std::string_view TASK_MAIN = "任务/一键领取/主线";

// Seven-day celebration
inline constexpr std::string_view SEVEN_DAY_CELEBRATION = "七天乐";

// Activities
inline constexpr std::string_view OPERATION_ACTIVITY = "精彩活动";
// The string says 西部餐厅, a western restaurant, where the name says vitality; search by the constant
// when you look for its uses.
inline constexpr std::string_view OPERATION_ACTIVITY_VITALITY = "精彩活动/西部餐厅";
inline constexpr std::string_view OPERATION_ACTIVITY_WISHBOX = "精彩活动/许愿SSR";
// The free draw is a leaf below the wish box node, so the box itself can be shown as the parent.
inline constexpr std::string_view OPERATION_ACTIVITY_WISHBOX_FREELOTTERY = "精彩活动/许愿SSR/免费抽奖";
inline constexpr std::string_view OPERATION_ACTIVITY_CURIOSA = "精彩活动/珍品兑换";
inline constexpr std::string_view OPERATION_ACTIVITY_CURIOSA_REWARD = "精彩活动/珍品兑换/领取";
inline constexpr std::string_view OPERATION_ACTIVITY_ACCRUED_RECHARGE = "精彩活动/累计充值";
inline constexpr std::string_view OPERATION_ACTIVITY_RECHARGE_DAY = "精彩活动/连续充值";
// An alias, not a node of its own: setting or showing it acts on the dot of the recharge-day
// activity, 连续充值.
inline constexpr std::string_view OPERATION_ACTIVITY_LuckyCat = OPERATION_ACTIVITY_RECHARGE_DAY;

// Mail
inline constexpr std::string_view MAIL = "邮件";

// First charge
inline constexpr std::string_view FIRST_CHARGE = "首充";

// Festivals
inline constexpr std::string_view FESTIVAL_ACTIVITY = "节日活动";
// Sign-in, tasks and the board game are siblings below the festival root, each with a leaf of its
// own.
inline constexpr std::string_view FESTIVAL_ACTIVITY_SIGN = "节日活动/签到";
inline constexpr std::string_view FESTIVAL_ACTIVITY_TASK = "节日活动/任务";
inline constexpr std::string_view FESTIVAL_ACTIVITY_BOADGAME = "节日活动/游园";

// The last part of the path of a leaf of one hero, or of one tower
inline constexpr std::string_view HERO_UPGRADE = "升级";
inline constexpr std::string_view HERO_UPGRADE_SKIN = "皮肤升星";
// The tower endings bring their own slash and are appended directly to a path that ends in the
// tower's part. Adding another slash would leave an empty level between.
inline constexpr std::string_view TOWERUPDATELV = "/升级";
inline constexpr std::string_view TOWERUPDATESTAR = "/升星";

}  // namespace App::Runtime::Modules::RedDotPaths
