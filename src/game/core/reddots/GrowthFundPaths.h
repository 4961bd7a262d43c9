#pragma once
#include "config/Enumerations.h"
#include "game/core/reddots/RedDotPaths.h"

namespace App::Runtime::Modules {

/// The red dot of each growth fund, which shows while something can be claimed.
inline constexpr std::pair<Cfg::GrowthFundType, std::string_view> GrowthFundPaths[]{
    {Cfg::GrowthFundType::BraveRoad, RedDotPaths::GROWTH_FUND_BRAVE_ROAD_RECEIVE},
    {Cfg::GrowthFundType::HeroRoad, RedDotPaths::GROWTH_FUND_HERO_ROAD_RECEIVE},
    {Cfg::GrowthFundType::KingRoad, RedDotPaths::GROWTH_FUND_KING_ROAD_RECEIVE},
    {Cfg::GrowthFundType::RuneToken, RedDotPaths::RUNE_TOKEN_TRAINEE_RECEIVE},
    {Cfg::GrowthFundType::RuneMasterToken, RedDotPaths::RUNE_TOKEN_MASTER_RECEIVE},
    {Cfg::GrowthFundType::RuneLegondToken, RedDotPaths::RUNE_TOKEN_LEGEND_RECEIVE},
    {Cfg::GrowthFundType::DragonKillToken, RedDotPaths::DRAGON_TOKEN_RECEIVE},
    {Cfg::GrowthFundType::AbyssToken, RedDotPaths::ABYSS_TOKEN_BOTTOM_RECEIVE},
    {Cfg::GrowthFundType::AbyssMidLvlToken, RedDotPaths::ABYSS_TOKEN_MIDDLE_RECEIVE},
    {Cfg::GrowthFundType::AbyssUpperLvlToken, RedDotPaths::ABYSS_TOKEN_UPPER_RECEIVE},
    {Cfg::GrowthFundType::SpadeToken, RedDotPaths::ARTIFACTDUNGEON_SPADE_TOKEN_RECEIVE},
    {Cfg::GrowthFundType::HeartsToken, RedDotPaths::ARTIFACTDUNGEON_HEARTS_TOKEN_RECEIVE},
    {Cfg::GrowthFundType::ClubsToken, RedDotPaths::ARTIFACTDUNGEON_CLUBS_TOKEN_RECEIVE},
    {Cfg::GrowthFundType::DiamondsToken, RedDotPaths::ARTIFACTDUNGEON_DIAMONDS_TOKEN_RECEIVE},
    {Cfg::GrowthFundType::SecretDungeonToken, RedDotPaths::SECRET_DUNGEON_TOKEN_RECEIVE},
    {Cfg::GrowthFundType::EndlessToken1, RedDotPaths::ENDLESSTRIALS_PASS_1},
    {Cfg::GrowthFundType::EndlessToken2, RedDotPaths::ENDLESSTRIALS_PASS_2},
    {Cfg::GrowthFundType::EndlessToken3, RedDotPaths::ENDLESSTRIALS_PASS_3},
    {Cfg::GrowthFundType::EndlessToken4, RedDotPaths::ENDLESSTRIALS_PASS_4},
};

}  // namespace App::Runtime::Modules
