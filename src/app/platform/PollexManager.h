#pragma once
#include <vector>

#include "net/login/IPollexManager.h"

namespace Kestrel::App::Channel {

/// The data about the player that the channel expects.
struct GameRoleInfo {
  int32_t type = 0;  // a `GameRoleInfoType`
  std::string serverID, serverName, gameRoleName, gameRoleID, chapter;
  int64_t nGameRolePower = 0;
  int32_t gameRoleLevel = 0, vipLevel = 0;
  std::string balance, partyName;
  int64_t gameRoleCTime = 0;
  std::string totalPayAmount;
  int32_t totalPayTimes = 0;
  int64_t lastLoginTime = 0, serverStartTime = 0, firstPayTime = 0, lastPayTime = 0;
  std::string userId, channelName;
};
BOOST_DESCRIBE_STRUCT(GameRoleInfo, (),
                      (type, serverID, serverName, gameRoleName, gameRoleID, chapter, nGameRolePower, gameRoleLevel,
                       vipLevel, balance, partyName, gameRoleCTime, totalPayAmount, totalPayTimes, lastLoginTime,
                       serverStartTime, firstPayTime, lastPayTime, userId, channelName))
enum class GameRoleInfoType : int32_t { CREATE = 1, UPGRADE, ENTER_GAME, EXIT_GAME };

/// An order for the channel's payment.
struct OrderInfo {
  std::string cPOrderID, productID, productName, productDesc;
  double price = 0;    // in yuan
  int32_t count = 0;   // number of items
  int32_t amount = 0;  // price in fen
  int32_t exchangeRate = 1;
  std::string currencyCode = "CNY", currencyName, extrasParams, sPOrderID, rawData;
};
BOOST_DESCRIBE_STRUCT(OrderInfo, (),
                      (cPOrderID, productID, productName, productDesc, price, count, amount, exchangeRate, currencyCode,
                       currencyName, extrasParams, sPOrderID, rawData))

/// A shorter order, for channels that set the price themselves.
struct IPayInfo {
  std::string productId, cpOrderId, productName, extension;
};
BOOST_DESCRIBE_STRUCT(IPayInfo, (), (productId, cpOrderId, productName, extension))

struct PollexPayResult {
  bool isSuc = false;
  std::string productID;
};
BOOST_DESCRIBE_STRUCT(PollexPayResult, (), (isSuc, productID))

/// The only access to the host, the program that contains the channel's SDK: both requests and answers are texts, and
/// the answers come later, on the main loop.
class PollexManager : public Login::IPollexManager {
 public:
  /// Also makes the back key ask the host to quit the game.
  PollexManager();
  static PollexManager& Instance();

  void Init() { Call("init", {Name}); }
  bool IsInit() const override { return isInit_; }
  void PollexLogin() override { Call("login", {Name}); }
  void Logout() { Call("logout", {Name}); }
  void PollexPay(const GameRoleInfo& role, const OrderInfo& order);
  void PollexReport(const GameRoleInfo& role);
  /// Deletes the account that the roles belong to.
  void PollexUserDelete(const std::vector<GameRoleInfo>& roles);
  void VoShowAd() override { Call("showAd", {Name}); }
  void ExitGame() { Call("exit", {}); }

  /// Called with 0 after a successful payment, otherwise with 1.
  std::function<void(int32_t)> pollexPayCallback;

  /// Takes an answer from the host. Texts about logins must never be logged.
  void Receive(std::string_view callback, const std::string& text);

 private:
  static constexpr const char* Name = "PollexManager";  // the name that the host sends answers to
  static void Call(std::string_view method, const std::vector<std::string>& arguments);

  bool isInit_ = false;
};

}  // namespace Kestrel::App::Channel
