/*
 * Opens two payment views over the lobby and clicks through them, checking that each calls the
 * callback from its parameter once. The view with the channels takes the first click and ignores
 * the rest. The view with the code asks a question when it is closed, and a confirmed answer both
 * calls back and closes it. Opened without a parameter, the first view has to fail.
 */
#include "app/payment/PayOptionsView.h"
#include "app/payment/PayQRCodeView.h"

#include <gtest/gtest.h>

#include "Backend.h"
#include "Device.h"
#include "engine/ui/Events.h"
#include "ui/main/popups/ConfirmPopupView.h"

using namespace Kestrel::App::IAP;
using App::Runtime::View::ConfirmPopupView;
using App::Runtime::View::ParamOf;
using Engine::PointerEvents;
using Kestrel::Protobuf::PayChannel;

namespace {

using PayViewsTest = DeviceTest;

TEST_F(PayViewsTest, EachTakesOneAnswer) {
  Backend::Server server({.content = "build/content", .clock = SinceNoon});
  Device device({.content = "build/content", .server = server.Address()});
  device.Until(Device::IsInLobby);
  // Param is deduced from the argument but View can't be, so the calls have to spell out
  // operator() to name it.
  auto open = [&]<class View, class Param>(Param param) -> View& {
    Kestrel::Core::UI::UIManager::Instance().OpenView<View>(ParamOf<Param>(std::move(param))).Forget();
    device.Wait(30);
    return *Device::Find<View>();
  };

  std::vector<PayChannel> chosen;
  auto& options =
      open.operator()<PayOptionsView>(PayOptionsViewParam{[&](PayChannel channel) { chosen.push_back(channel); }});
  auto& buttons = options.Ui();
  PointerEvents::Click(buttons.btnAlipay->Object());
  // No wait lies between the clicks, so the view itself has to refuse the second and third.
  PointerEvents::Click(buttons.btnAlipay->Object());
  PointerEvents::Click(buttons.btnWeChatPay->Object());
  EXPECT_EQ(chosen, std::vector{PayChannel::Alipay});

  int paid = 0;
  auto& code = open.operator()<PayQRCodeView>(PayQRCodeViewParam{"https://pay.test/1", [&] { ++paid; }});
  ASSERT_TRUE(code.Ui().imgQRCode->texture);
  // Cancelling comes first because it leaves the code open for the second pass. paid is compared
  // with the flag as a number: 0 after cancelling, 1 after confirming.
  for (bool hasPaid : {false, true}) {
    EXPECT_TRUE(code.IsOpen());
    PointerEvents::Click(code.Ui().btnClose->Object());
    device.Wait(30);
    auto& question = Device::Find<ConfirmPopupView>()->Ui();
    PointerEvents::Click((hasPaid ? question.btnConfirm : question.btnCancel)->Object());
    EXPECT_EQ(paid, hasPaid);
    device.Wait(30);
  }
  EXPECT_FALSE(Device::Find<PayQRCodeView>());

  auto bare = Kestrel::Core::UI::UIManager::Instance().OpenView<PayOptionsView>();
  device.Wait(30);
  EXPECT_THROW(bare.Result(), Engine::InvalidOperationError) << "nobody would learn what was chosen";
  EXPECT_FALSE(Device::Find<PayOptionsView>());
}

}  // namespace
