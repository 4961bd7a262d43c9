/*
 * Plays the part of the host: Call receives a method by name, and the result goes back through
 * Answer to PollexManager as a callback name with a text. A payment passes from AskForPayment to
 * Pay, which informs the backend before it answers the game. The account is kept in the
 * preferences, so it survives a restart until deleteAccount removes it.
 */
#include "app/platform/LocalChannel.h"

#include <random>

#include "battle/core/Battle.h"
#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/economy/Shops.h"
#include "engine/base/Json.h"
#include "engine/storage/Storage.h"
#include "framework/base/utils/SecurityUtil.h"
#include "framework/services/ui/UIManager.h"
#include "game/core/popups/UIManagerExtension.h"
#include "game/core/text/Text.h"
#include "net/transport/ApiManager.h"
#include "net/transport/INetHost.h"
#include "platform/payments.pb.h"
#include "ui/main/popups/ConfirmPopupView.h"

namespace Kestrel::App::Channel {

namespace Json = Engine::Json;
using ::App::Runtime::Text;
using ::App::Runtime::View::ConfirmPopupView;
using ::App::Runtime::View::UIManagerExtension;
using Engine::Preferences;
using ::Game::Runtime::System::Battle::Battle;

// Methods without a branch here are ignored and get no answer.
void LocalChannel::Call(std::string_view method, const std::vector<std::string>& arguments) {
  if (method == "init") {
    Answer("OnInitSuc", "").Forget();
  } else if (method == "login") {
    Answer("LoginCallback", LoginText()).Forget();
  } else if (method == "showAd") {
    Answer("ShowAdBack", "").Forget();
  } else if (method == "pay") {
    // The order is the second argument, as JSON; at() throws if there are fewer than two.
    AskForPayment(arguments.at(1)).Forget();
  } else if (method == "deleteAccount") {
    for (const char* key : {"LocalChannel.User", "LocalChannel.Token"}) Preferences::Current().Delete(key);
    // Saved before the answer. The next login finds no user and creates a new account.
    Preferences::Current().Save();
    Answer("UserDelBack", Json::Text(Login::PollexUserDelete{true})).Forget();
  } else if (method == "exit") {
    AskForExit().Forget();
  }
}

Engine::Task<> LocalChannel::Answer(std::string callback, std::string text) {
  // Lets the call that asked return before its callback arrives. The texts are taken by value
  // because they have to outlive that call.
  co_await Engine::NextFrame();
  PollexManager::Instance().Receive(callback, text);
}

std::string LocalChannel::LoginText() {
  auto& stored = Preferences::Current();
  // Without the token, others could play as this player on the same backend.
  if (stored.GetString("LocalChannel.User").empty() || stored.GetString("LocalChannel.Token").empty()) {
    std::random_device random;
    // Padded to eight hexadecimal digits: 48879 gives local-0000beef. The token joins four such
    // numbers into 32 digits.
    stored.SetString("LocalChannel.User", fmt::format("local-{:08x}", random()));
    stored.SetString("LocalChannel.Token",
                     fmt::format("{:08x}{:08x}{:08x}{:08x}", random(), random(), random(), random()));
    stored.Save();
  }
  Login::PollexLoginResult result{true, "", "local"};
  std::string user = stored.GetString("LocalChannel.User");
  // Doubled braces print single ones. The same text serves as user id and user name.
  result.userInfo = fmt::format("LoginBean{{userId='{}', userName='{}', userToken='{}'}}", user, user,
                                stored.GetString("LocalChannel.Token"));
  return Json::Text(result);
}

Engine::Task<> LocalChannel::AskForPayment(std::string text) {
  // Unreadable text gives an empty order instead of an error, so the question still appears and
  // the caller still gets an answer.
  auto order = Json::TryRead<OrderInfo>(text).value_or(OrderInfo{});
  // An unknown product has no row, so its own id is used to look up the price.
  const auto* product = ::App::Runtime::Rows().Product.GetOrDefault(order.productID);
  std::string price(::App::Runtime::LocalModel::LocalMoney(product ? product->ThirdPartyId : order.productID));
  // Shared with the popup's callback. It stays false unless the player confirms, so cancelling and
  // closing both count as not paid.
  auto paid = std::make_shared<bool>(false);
  UIManagerExtension::CloseWaiting();  // it would cover the question
  co_await UIManagerExtension::OpenConfirmPopup({.Title = order.productName,
                                                 .Content = Text("标价{0}，在这里免费。", price),
                                                 .BtnConfirmText = "领取",
                                                 .BtnCancelText = "取消",
                                                 .BtnConfirmCallback = [paid] { *paid = true; }});
  // A battle that begins closes the question, too: without an answer, no other purchase could begin.
  co_await Core::UI::UIManager::Instance().UntilClosed("ConfirmPopupView");
  co_await Pay(std::move(order), *paid);
}

Engine::Task<> LocalChannel::Pay(OrderInfo order, bool paid) {
  if (paid) {
    Protobuf::VerifyTransactionReq note;
    note.set_transaction_id(order.cPOrderID);
    // The digest covers the word paid, the order id and the key, in this order; another order of
    // the parts would give another digest.
    note.set_verify_data(
        Core::Utils::SecurityUtil::MD5("paid" + order.cPOrderID + Api::INetHost::Current().GetGiftCodeKey()));
    // If the backend can't be told, the payment counts as failed, so the game never hears of a
    // payment that the backend didn't accept.
    paid = (co_await Api::ApiManager::SendImmediate("channel/paid", note)).Succeeded();
  }
  // Sent for unpaid orders as well: PaymentSystem refuses further purchases until its provider
  // reports a result.
  co_await Answer("PayCallback", Json::Text(PollexPayResult{paid, order.productID}));
}

Engine::Task<> LocalChannel::AskForExit() {
  auto& views = Core::UI::UIManager::Instance();
  auto& clock = Battle::Current().Clock;
  if (clock.IsPaused("exit") || !views.GetViews(typeid(ConfirmPopupView)).empty()) co_return;  // ask only once
  // Has to come before the first wait, so that a second request to exit sees the pause and
  // returns.
  clock.Pause("exit");
  co_await UIManagerExtension::OpenConfirmPopup({.Content = "确定要退出游戏吗？",
                                                 .BtnConfirmText = "取消",  // the highlighted button
                                                 .BtnCancelText = "退出游戏",
                                                 .BtnCancelCallback = [] { Engine::Loop::Current().Quit(); }});
  // Waits for the popup to close by whatever means; the battle then resumes under the same key
  // with which it was paused.
  co_await views.UntilClosed("ConfirmPopupView");
  clock.Resume("exit");
}

}  // namespace Kestrel::App::Channel
