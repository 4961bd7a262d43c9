#pragma once
#include <cstdint>
#include <string>
#include <vector>

/// What the client reports, one plain record for each kind of event.
namespace Kestrel::App::Stats {

// Start-up, in order.
struct DeviceStartEventData {};
struct GameInitStartEventData {};
struct ClickForceUpdateEventData {};  // the player agrees to update
struct GameInitFinishEventData {};
struct LoadLoginBgEventData {};
struct GameLoadStartEventData {};
struct LoginViewEventData {};
struct GameLoadFinishEventData {};
struct GameLoadFailEventData {};

struct AppForegroundEventData {};
struct AppBackgroundEventData {};

// The player.
struct CreateRoleEventData {
  std::string IsRollServer;  // "yes" when the account plays in several worlds
  std::string VisitorId;
  std::vector<int64_t> PlayerIds;
  std::string RegisterTime;
  int32_t TotalRoleCount = 0, ServerRoleCount = 0;
};
struct LoginEventData {};
struct LogoutEventData {};
struct UpgradingEventData {};    // a commander was upgraded
struct EquipChangeEventData {};  // what the player wears has changed or grown

struct PaySuccessEventData {
  int32_t AcnumTotalcharge = 0, DiamondAfter = 0, DiamondBefore = 0, DiamondNum = 0, ExtraDiamond = 0;
  std::string MoneyType = "CNY";
  int32_t PayNum = 0;
  int32_t PayTs = 0;  // whole days between the first and the last payment
  std::string PaymentCpId, PaymentId, PaymentItem;
  int32_t PaymentMoney = 0;  // in cents
};
struct CurrencyChangeEventData {
  int64_t ChangeNum = 0;   // never below 0
  std::string ChangeType;  // "0" for more, "1" for less
  std::string ItemId, ItemName, ItemUuid;
  int64_t LeftNum = 0;
  std::string Reason;
};
struct AllSkinItemChangeEventData {
  std::string ItemId, Reason;
};

// The game.
struct ActivityRewardEventData {
  std::string ActivityName, ActivityId;
};
struct OpenChapterBoxEventData {
  std::vector<std::string> boxTypes;
  std::vector<int32_t> boxStatus;  // 1 for each that was opened
  std::string ChapterId;
};
struct FinishGuideEventData {
  int32_t GuideId = 0;
  std::string GuideStep;
};

struct BattleStateHeroInfo {
  int32_t Pos = 0;
  std::string HeroName;
  int32_t Star = 0;
};
struct BattleStateCommanderInfo {
  int32_t CfgId = 0, Level = 0, Star = 0;
};
struct BattleStateSkinInfo {
  int32_t CfgId = 0, Star = 0;
};
struct BattleStartEventData {
  int32_t ChapterId = 0, LevelType = 0;
};
struct BattleEndEventData {
  float Speed = 1;
  std::string ChapterId, PlayType;
  std::vector<BattleStateHeroInfo> SkillIds;
  int32_t CurrentWave = 0, TotalWaves = 0, Star = 0;
  int64_t TotalTime = 0;
  int32_t ChallengeCount = 0;
  std::string Result;  // "1" won, "2" not
  std::vector<BattleStateSkinInfo> pifu_id;
  std::vector<BattleStateCommanderInfo> commander_id;
  std::vector<BattleStateSkinInfo> cqpifu_id;
};

struct AdShowEventData {
  std::string adType = "reward", adUnitId, name, adSourceId, adnType;
  float ecpm = 0;
  bool isCompletePlay = false;
};

}  // namespace Kestrel::App::Stats
