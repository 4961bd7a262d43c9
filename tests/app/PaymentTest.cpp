/*
 * Buys gems in the running game and answers the question that each purchase raises, then compares
 * the gem count with the one before. One test checks that a second order can't slip in while the
 * first is open, the other that a paid order still arrives after the check of the payment failed
 * and the game was restarted. The fixture holds server and device; Start has to come before Buy,
 * Answer and Gems, which all work on the running game.
 */
#include <gtest/gtest.h>

#include "Backend.h"
#include "Device.h"
#include "app/entry/EntryViews.h"
#include "app/payment/IPaymentSystem.h"
#include "engine/ui/Events.h"
#include "game/core/GameArchitecture.h"
#include "game/core/items/IItemSystem.h"
#include "ui/main/popups/ConfirmPopupView.h"

using namespace Kestrel::App;
using App::Runtime::GameArchitecture;
using App::Runtime::Modules::IItemSystem;
using App::Runtime::View::ConfirmPopupView;

namespace {

struct PaymentTest : DeviceTest {
  void Start() {
    device.emplace(GameOptions{.content = "build/content", .server = server.Address()});
    device->Until([] {
      auto* entry = Device::Find<Views::EntryView>();  // from the second start on
      if (entry && entry->Ui().btnStart) Engine::PointerEvents::Click(entry->Ui().btnStart->Object());
      return Device::IsInLobby();
    });
  }
  void Buy(const std::string& product, int32_t price) {
    GameArchitecture::Interface().GetSystem<IAP::IPaymentSystem>()->PurchaseOffer(1, product, product, "", price);
  }
  // Waits until the question is gone again, so that a later call can't find the popup that this
  // one has answered.
  void Answer(bool pays) {
    device->Until([] { return Device::Find<ConfirmPopupView>(); });
    device->Wait(30);
    auto& question = Device::Find<ConfirmPopupView>()->Ui();
    Engine::PointerEvents::Click((pays ? question.btnConfirm : question.btnCancel)->Object());
    device->Until([] { return !Device::Find<ConfirmPopupView>(); });
  }
  static int64_t Gems() { return GameArchitecture::Interface().GetSystem<IItemSystem>()->GetItemCount(100002); }

  // Declared before the device, so it is destroyed after it, and it keeps its orders when a test
  // resets the device alone.
  Backend::Server server{{.content = "build/content", .sign = "kestrelLocalGiftCodeKey1"}};
  std::optional<Device> device;
};

TEST_F(PaymentTest, EachOrderGetsWhatWasPaidForIt) {
  Start();
  int64_t gems = Gems();
  Buy("gems_small", 600);
  Buy("gems_large", 6800);  // not before the first has been answered
  Answer(true);
  device->Until([&] { return Gems() > gems; });
  // 60 is the small pack alone; gems from the second order would push the count higher.
  EXPECT_EQ(Gems(), gems + 60);
  device->Wait(30);
  EXPECT_FALSE(Device::Find<ConfirmPopupView>());
  Buy("gems_small", 600);
  Answer(false);
  device->Wait(30);
  EXPECT_EQ(Gems(), gems + 60);
}

TEST_F(PaymentTest, WhatWasPaidArrivesAfterTheGameBrokeOff) {
  Start();
  int64_t gems = Gems();
  bool hasAsked = false;
  device->http->answer = [&](const std::string& url) -> std::optional<Engine::HttpReply> {
    // An empty result lets the request through, so ordering works as usual and just the check of
    // the payment fails.
    if (url.find("VerifyTransaction") == std::string::npos) return {};
    hasAsked = true;
    return Engine::HttpReply{.failed = true, .error = "the line is dead"};
  };
  Buy("gems_small", 600);
  Answer(true);
  device->Until([&] { return hasAsked; });
  // The failing answer goes away with this device, so the next start reaches the server again.
  device.reset();
  Start();
  device->Until([&] { return Gems() == gems + 60; });
}

}  // namespace
