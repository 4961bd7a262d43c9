#pragma once
#include <boost/describe.hpp>
#include <cstdint>

/// Enumerations of the messages, sent as numbers. Unknown numbers are kept as they are.
namespace Kestrel::Protobuf {

enum class ErrorCode : int32_t {
  Success = 0,
  Fail = -1,
  Exception = -2,     // the transport shows that the server is under maintenance
  InvalidToken = -3,  // the transport shows that the session has expired
  LackItems = 1,
  LevelLow = 2,
  TimesLimit = 3,
  ReachedLimit = 4,
  PaymentAlreadyHandleInOtherTrans = 5,
  InvalidUser = 6
};
BOOST_DESCRIBE_ENUM(ErrorCode, Success, Fail, Exception, InvalidToken, LackItems, LevelLow, TimesLimit, ReachedLimit,
                    PaymentAlreadyHandleInOtherTrans, InvalidUser)

enum class GamePlatform : int32_t { Unknown, Android, Ios, Windows, Mac };
BOOST_DESCRIBE_ENUM(GamePlatform, Unknown, Android, Ios, Windows, Mac)

enum class GameChannel : int32_t {
  None,
  Default,
  Editor,
  WeChatMinigame,
  ByteMinigame,
  AppStore,
  GooglePlay,
  C4399,
  TapTap,
  KuaiShou,
  DouYin,
  MoMoYu,
  C3839,
  QqMinigame
};
BOOST_DESCRIBE_ENUM(GameChannel, None, Default, Editor, WeChatMinigame, ByteMinigame, AppStore, GooglePlay, C4399,
                    TapTap, KuaiShou, DouYin, MoMoYu, C3839, QqMinigame)

/// Where an account comes from.
enum class AuthSource : int32_t {
  Visitor,
  WeChat,
  Qq,
  WeChatMinigame,
  ByteMinigame,
  QqMinigame,
  TapTap,
  U8,
  U8Android,
  Yin,
  QuickAndroid,
  WelfareH5,
  SDKTarn,
  Pollex,
  Google,
  Apple
};
BOOST_DESCRIBE_ENUM(AuthSource, Visitor, WeChat, Qq, WeChatMinigame, ByteMinigame, QqMinigame, TapTap, U8, U8Android,
                    Yin, QuickAndroid, WelfareH5, SDKTarn, Pollex, Google, Apple)

/// Functions that the backend can switch on and off.
enum class GameFunction : int32_t {
  None,
  RedeemCode,
  Pay,
  IosPay,
  AndroidPay,
  MonthCard,
  Ads,
  ThirdPartyLogin,
  Auditing,
  TransitionGame,
  RechargeRebates,
  IosScoreReward
};
BOOST_DESCRIBE_ENUM(GameFunction, None, RedeemCode, Pay, IosPay, AndroidPay, MonthCard, Ads, ThirdPartyLogin, Auditing,
                    TransitionGame, RechargeRebates, IosScoreReward)

enum class AgreementType : int32_t { None, AgeTips, User, Privacy };
BOOST_DESCRIBE_ENUM(AgreementType, None, AgeTips, User, Privacy)

enum class PayChannel : int32_t {
  None,
  WeChatPay,
  Alipay,
  AppleIAP,
  GoogleIAP,
  ByteMinigamePay,
  WeChatMinigamePay,
  QqMinigamePay,
  U8ServerPay,
  U8AndroidPay,
  YinPay,
  QuickAndroidPay,
  WelfareH5Pay,
  SDKTarnPay,
  PollexPay
};
BOOST_DESCRIBE_ENUM(PayChannel, None, WeChatPay, Alipay, AppleIAP, GoogleIAP, ByteMinigamePay, WeChatMinigamePay,
                    QqMinigamePay, U8ServerPay, U8AndroidPay, YinPay, QuickAndroidPay, WelfareH5Pay, SDKTarnPay,
                    PollexPay)

/// How far a payment order has come.
enum class TransactionStatus : int32_t { Create, Pay, SendReward, Complete, Cancel };
BOOST_DESCRIBE_ENUM(TransactionStatus, Create, Pay, SendReward, Complete, Cancel)

enum class ADChannel : int32_t { Default, Uc, Ying, XiaoMi, Vivo, Oppo, C4399 };
BOOST_DESCRIBE_ENUM(ADChannel, Default, Uc, Ying, XiaoMi, Vivo, Oppo, C4399)

enum class TapADEventType : int32_t { Activate = 1, Recharge = 3 };
BOOST_DESCRIBE_ENUM(TapADEventType, Activate, Recharge)

}  // namespace Kestrel::Protobuf

namespace App::Protobuf {

enum class EPeakHuntStage : int32_t { PRE_SELECTION, ROUND_OF_16, ROUND_OF_8, SEMI_FINALS, FINALS };
BOOST_DESCRIBE_ENUM(EPeakHuntStage, PRE_SELECTION, ROUND_OF_16, ROUND_OF_8, SEMI_FINALS, FINALS)

enum class EPeakHuntStageState : int32_t {
  CountdownToEventStart,
  RemainingChallengeTime,
  RemainingSettlementTime,
  EventEnded
};
BOOST_DESCRIBE_ENUM(EPeakHuntStageState, CountdownToEventStart, RemainingChallengeTime, RemainingSettlementTime,
                    EventEnded)

}  // namespace App::Protobuf
