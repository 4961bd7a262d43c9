/*
 * Works the developer's panel as a person would, by typing into its fields and clicking its
 * buttons. One test follows the commands to the server and back into the models, the other opens
 * the sample screens one after another and reads the log. Each test starts in the lobby with a
 * device in developer mode, connected to a server that accepts such commands.
 */
#include <gtest/gtest.h>

#include "Backend.h"
#include "Device.h"
#include "app/developer/GMView.h"
#include "app/developer/SampleScreens.h"
#include "engine/ui/Events.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/tasks/ITaskData.h"
#include "game/interfaces/chapters/IChapterModel.h"
#include "game/interfaces/tutorial/IGuideTaskSystem.h"

using namespace App::Runtime;
using Engine::PointerEvents;

namespace {

struct DeveloperTest : DeviceTest {
  DeveloperTest() {
    device.emplace(
        Kestrel::App::GameOptions{.content = "build/content", .server = server.Address(), .developer = true});
    device->Until(Device::IsInLobby);
    device->Wait(30);
  }
  // The panel is looked up at each use, so no test holds on to a view that may have been replaced.
  static View::GMViewController& Panel() { return Device::Find<View::GMView>()->Ui(); }
  static int64_t Gems() {
    return GameArchitecture::Interface().GetSystem<Modules::IItemSystem>()->GetItemCount(
        Modules::ItemIDFlag::GemEssence);
  }

  // The server stands before the device, so it is there when the device asks for its address and
  // is still running while the game shuts down.
  Backend::Server server{{.content = "build/content", .developer = true, .clock = SinceNoon}};
  std::optional<Device> device;
};

TEST_F(DeveloperTest, CommandsTheServer) {
  int64_t gems = Gems();
  // Two orders without a proper count come first and must change nothing. The wait stops at the
  // first change: if 12a were taken for 12, the gems would rise by 12 and the check for 500 would
  // fail.
  PointerEvents::Click(Panel().buttonOpen->Object());
  Panel().input1->SetText("100002");
  PointerEvents::Click(Panel().btn1->Object());  // how many?
  Panel().input11->SetText("12a");
  PointerEvents::Click(Panel().btn1->Object());
  Panel().input11->SetText("500");
  PointerEvents::Click(Panel().btn1->Object());
  device->Until([&] { return Gems() != gems; });
  EXPECT_EQ(Gems(), gems + 500);

  auto passed = [] {
    return GameArchitecture::Interface()
        .GetModel<Modules::IChapterModel>()
        ->NormalChapterData()
        .HighestPassedChapterCfgId;
  };
  EXPECT_EQ(passed(), 0);
  Panel().input2->SetText("2");
  PointerEvents::Click(Panel().btn2->Object());
  device->Until([&] { return passed() == 2; });

  auto& order = *Panel().Object().GetBelow<Helper::NewGM>();
  order.input1->SetText("currency");
  order.input2->SetText("1");
  PointerEvents::Click(order.btn->Object());
  // The amount of this order isn't fixed here, just that it adds something. The gems are therefore
  // counted again before the next order, which must add exactly 7.
  device->Until([&] { return Gems() > gems + 500; });
  gems = Gems();
  order.itemIdInput->SetText("100002");
  order.itemCountInput->SetText("7");
  PointerEvents::Click(order.itemAddBtn->Object());
  device->Until([&] { return Gems() == gems + 7; });

  auto task = [] { return GameArchitecture::Interface().GetModel<Modules::IGuideTaskModel>()->CurrActiveTask()->Id(); };
  int32_t first = task();
  PointerEvents::Click(Panel().SkipCurrGuideTaskBtn->Object());
  device->Until([&] { return task() != first; });

  PointerEvents::Click(Panel().transPanel->Object());
  // Joined together, the two texts are empty only if both fields have been cleared.
  EXPECT_EQ(Panel().input1->GetText() + Panel().input2->GetText(), "");
}

TEST_F(DeveloperTest, OpensEverySharedPopup) {
  using Kestrel::Core::UI::UIManager;
  PointerEvents::Click(Panel().buttonOpen->Object());
  auto buttons = Panel().screens->Children();
  // The loop uses one index for the buttons and for the list of samples, so their numbers must
  // agree. ASSERT ends the test here, before a longer row of buttons could lead past the end of
  // the list.
  ASSERT_EQ(buttons.size(), View::sampleScreens.size());
  for (size_t i = 0; i < buttons.size(); ++i) {
    SCOPED_TRACE(View::sampleScreens[i].name);
    // A new capture for each screen ties a message in the log to the sample named in the trace.
    Engine::Log::Capture log;
    PointerEvents::Click(*buttons[i]);
    device->Wait(30);
    EXPECT_FALSE(log.Has("")) << "without a word of complaint";
    const auto* view = Kestrel::Core::UI::ViewRegistry::Shared().Find(View::sampleScreens[i].name);
    if (!view) continue;  // a toast disappears by itself
    EXPECT_FALSE(UIManager::Instance().GetViews(view->type).empty());
    // Each popup is closed before the next button is clicked, so that the check for an open view
    // can't be met by one left over from an earlier sample.
    UIManager::Instance().CloseView(view->type, true);
    device->Wait(30);
  }
}

}  // namespace
