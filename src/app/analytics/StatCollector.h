#pragma once
#include <cstdint>
#include <map>
#include <string>
#include <vector>

#include "game/interfaces/commander/CommanderDbModel.h"
#include "game/interfaces/equipment/EquipItemData.h"
#include "game/interfaces/heroes/HeroDbModel.h"
#include "game/interfaces/heroes/runes/RuneDbModel.h"

namespace Kestrel::App::Stats {

/// The properties of the player for reports. Every function returns the current value.
struct StatCollector {
  // The account.
  static int32_t LoginDayCount();
  static std::string SdkTarnAppId();
  static std::string SdkPollexTarnAppId();
  static std::string UserId();
  static std::string PlayerCreateTime();
  static int64_t PlayerCreateUnixTime();
  static std::string IsRollServer();  // "yes" when the account plays in several worlds
  static std::string IsGuest();       // "yes" or "no"
  static std::string LastLoginTime();
  static std::string PlayerId();
  static std::string PlayerName();

  // The world.
  static std::string ServerId();
  static bool IsProdServer();
  static std::string ServerStartTime();
  static int64_t ServerStartUnixTime();

  // Real money.
  static int32_t TotalRecharge();
  static std::string FirstRechargeTime();
  static std::string LastRechargeTime();
  static int64_t VipExp();
  static int32_t VipLevel();

  // What the player has.
  static int64_t Diamond();
  static int64_t Gold();
  static int64_t RemainEnergy();
  static int32_t MaxEnergy();
  static int64_t RefineStone();
  static int64_t BattlePower();
  static int32_t MainLineChapterId();
  static std::vector<::App::Runtime::Modules::HeroDbModel> Heros();            // those owned
  static std::map<std::string, int32_t> HeroBonds();                           // awakenings by bond
  static int32_t HeroLevel();                                                  // total of all heroes
  static std::vector<::App::Runtime::Modules::CommanderDbModel> Commanders();  // those owned
  static std::vector<::App::Runtime::Modules::CommanderSkinData> CommanderSkins();
  static std::vector<::App::Runtime::Modules::RuneDbModel> Runes();           // those worn
  static ::App::Runtime::Modules::EquipSuit Equips();                         // those worn, by their part
  static std::vector<::App::Runtime::Modules::EquipJewelData> EquipJewels();  // those in the parts
  static std::vector<std::pair<std::string, int32_t>> Lotteries();            // names and levels of the boxes
  struct WallSkin {
    int32_t Id, Star;
    bool IsWorn;
  };
  static std::vector<WallSkin> WallSkins();
  static int32_t MainLineTask();  // the current guide task; 0 for none

  // Values that are constant or not counted in this build.
  struct AdInfo {
    int32_t AdId, WatchCount;
  };
  static std::vector<AdInfo> Ads() { return {}; }
  static std::string SdkTarnAreaId() { return "1"; }
  static std::string Channel() { return "Pollex"; }
  static std::string Platform() { return "Linux"; }
  static std::string OpenId() { return ""; }
  static int32_t PlayerLevel() { return 0; }
  static int32_t PlayerExp() { return 0; }
  static std::string CurrencyType() { return "CNY"; }
  static int32_t TodayRecharge() { return 0; }
  static int32_t GmRechargeTotal() { return 0; }
  static int64_t TotalPlayTime() { return 0; }
  static int32_t TodayPlayTime() { return 0; }
  static int32_t TodayUpgradeExp() { return 0; }
  static int32_t TodayConsumeEnergy() { return 0; }
  static std::string BanUntil() { return "0"; }
  static std::string CanChatUntil() { return "0"; }
  static std::string IsShiMing() { return "no"; }
  static std::string RegisterArea() { return ""; }
  static std::string Ip() { return ""; }
  static std::string UpdateTime();  // the earliest possible date
};

}  // namespace Kestrel::App::Stats
