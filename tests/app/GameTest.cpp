/*
 * Runs the game against a local server and checks its start, its error popups, payments, changes
 * of account and some screens. A test builds a Device, waits with Until() for what should appear,
 * and reads the result from the views or from the game's models. To make requests fail it sets the
 * device's answer function, which returns a reply of its own or nothing to let the request
 * through. Where a test has two devices, the first ends with its block, so the second acts as a
 * restart that finds what was saved.
 */
#include "app/Game.h"

#include <gmock/gmock.h>

#include <fstream>

#include "Backend.h"
#include "Device.h"
#include "app/autotest/AutoTest.h"
#include "app/boot/Loader.h"
#include "app/entry/AgreementView.h"
#include "app/entry/EntryView.h"
#include "app/entry/UIManagerExtension.h"
#include "app/promotion/GamePushView.h"
#include "config/modes/Chapters.h"
#include "engine/assets/Assets.h"
#include "engine/base/Json.h"
#include "engine/core/Template.h"
#include "engine/storage/Digest.h"
#include "engine/ui/Events.h"
#include "features/activities/days/screens/SevenDayLoginView.h"
#include "features/shop/mall/IMallSystem.h"
#include "features/shop/mall/MallModel.h"
#include "features/shop/mall/screens/ChargeView.h"
#include "game/core/StaticHelper.h"
#include "game/core/account/SwitchAccountManager.h"
#include "game/core/features/IFeatureModel.h"
#include "game/core/features/IFeatureSystem.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/player/IPlayerModel.h"
#include "game/core/player/IPlayerSystem.h"
#include "game/core/privileges/IPrivilegeSystem.h"
#include "game/core/tasks/ITaskSystem.h"
#include "game/core/text/ProfanityFilter.h"
#include "game/interfaces/chapters/IChapterSystem.h"
#include "game/server_message.pb.h"
#include "net/feature_api/ApiEndPoint.h"
#include "net/feature_api/DeveloperApi.h"
#include "net/platform/IPaymentSystem.h"
#include "net/transport/ApiManager.h"
#include "protocol/Wire.h"
#include "ui/kit/HyperlinkHandler.h"
#include "ui/main/lobby/MenuView.h"
#include "ui/main/popups/ConfirmPopupView.h"
#include "ui/main/popups/DrawerPopupView.h"

using namespace App::Runtime;
using Engine::HttpResponse;
using Engine::PointerEvents;
using Kestrel::App::Loader;
using Kestrel::App::Views::EntryView;
using Kestrel::Core::UI::UIManager;
using testing::HasSubstr;
using View::ConfirmPopupView;

namespace {

// A relative path, so the tests have to be run from the folder that holds the build.
const std::string content = "build/content";

bool Has(const std::string& text, std::string_view part) { return text.find(part) != std::string::npos; }

// The request itself fails here, whereas Refused() is a proper reply with status 200 that carries
// the error inside its message. The two take different paths through the game.
HttpResponse Broken() { return {.failed = true, .status = 500, .error = "out of order"}; }
HttpResponse Refused() {
  App::Protobuf::ServerMessage message;
  message.mutable_result()->set_err_code(1);
  message.mutable_result()->set_err_msg("Not today.");
  return {.status = 200, .body = Kestrel::Protobuf::Wire::Encode(message)};
}

/// A copy of the content with one text changed.
std::string ContentWith(const std::string& key, const std::function<std::string(std::string)>& change) {
  // The name depends only on the device's folder, so a second call in the same test would replace
  // the first copy.
  std::string folder = Device::Folder() + "-content";
  // Copying stops with an error at files that already exist, so what an earlier run left has to go
  // first.
  std::filesystem::remove_all(folder);
  std::filesystem::copy(content, folder, std::filesystem::copy_options::recursive);
  auto read = [&](const std::string& file) {
    auto bytes = Engine::ReadFile(folder + "/" + file);
    return std::string(bytes->begin(), bytes->end());
  };
  auto catalog = Engine::Json::Read<Engine::Catalog>(read("catalog.json"));
  // Set even if no entry has the key, so the copy never passes for the original catalog.
  catalog.version = "another";
  for (auto& entry : catalog.entries) {
    if (entry.key != key) continue;
    std::string text = change(read(entry.file));
    Engine::WriteFile(folder + "/" + entry.file, text);
    // Hash and size must describe the changed bytes, or the catalog would contradict its own file.
    // For "rooster" the size becomes 7.
    entry.hash = Engine::Sha256(text);
    entry.size = static_cast<int64_t>(text.size());
  }
  Engine::WriteFile(folder + "/catalog.json", Engine::Json::Text(catalog));
  return folder;
}

int64_t Gems() {
  return GameArchitecture::Interface().GetSystem<Modules::IItemSystem>()->GetItemCount(Modules::ItemIDFlag::GemEssence);
}

/// Whether a toast with this text is shown.
bool Toasts(std::string_view text) {
  // There may be no toast root yet, which counts as no toast. The text has to match in full, not
  // just in part.
  auto* root = UIManager::Instance().SafeArea().Find("UIToast");
  return root && std::ranges::any_of(root->Children(), [text](auto* toast) {
           return toast->IsActive() && toast->template GetBelow<Engine::Text>(true)->text == text;
         });
}

struct GameTest : DeviceTest {
  Kestrel::App::GameOptions Options() const { return {.content = content, .server = server.Address()}; }
  /// Orders gems, and waits until the player is asked to pay.
  static void Order(Device& device) {
    // Needs a player who is logged in, as the order carries his id. It returns with the popup
    // still open, and the caller decides whether to confirm it, close it or leave it.
    auto& game = GameArchitecture::Interface();
    game.GetSystem<Kestrel::App::IAP::IPaymentSystem>()->PurchaseOffer(
        game.GetModel<Modules::IPlayerModel>()->PlayerId(), "gems_small", "gems_small", "", 600);
    device.Until([] { return Device::Find<ConfirmPopupView>() != nullptr; });
    device.Wait(30);
  }

  // Belongs to the test and not to a device, so an account made by the first device is still known
  // when a second one starts.
  Backend::Server server{{.content = content, .clock = SinceNoon}};
};

// Without a saved player the game goes straight to the lobby; with one it stops at the entry
// screen, where the start button has to be pressed. The same id after the restart shows that the
// player was kept.
TEST_F(GameTest, ANewPlayerComesToTheLobbyAtOnceAndLaterChoosesTheWorld) {
  int64_t player = 0;
  auto game = []() -> auto& { return GameArchitecture::Interface(); };
  {
    Device device(Options());
    EXPECT_FALSE(Engine::Drawing::Current().Order().empty()) << "the title is there from the first frame on";
    // Nobody taps anything here, so getting to the lobby proves that the entry screen was passed
    // over.
    device.Until(Device::IsInLobby);
    EXPECT_FALSE(Device::Find<EntryView>());
    EXPECT_TRUE(Device::Find<View::MenuView>());
    EXPECT_EQ(Engine::Preferences::Current().GetInt("Kestrel.Agreement"), 1);
    player = game().GetModel<Modules::IPlayerModel>()->PlayerId();
    EXPECT_GT(player, 0);
    EXPECT_GT(game().GetSystem<Modules::IItemSystem>()->GetItemCount(Modules::ItemIDFlag::Gold), 0);
  }

  Device device(Options());
  Game::Runtime::AutoTest::AutoTestUtil::Run();  // it presses the start button
  device.Until(Device::IsInLobby);
  EXPECT_EQ(game().GetModel<Modules::IPlayerModel>()->PlayerId(), player);
}

// The first device downloads a changed word list, with one failure on the way; the second has to
// find the stored list by itself.
TEST_F(GameTest, TakesNewContentFromTheServer) {
  Backend::Server newer(
      {.content = ContentWith("profanity", [](std::string) { return "rooster"; }), .clock = SinceNoon});
  Kestrel::App::GameOptions options = Options();
  // Only the content comes from the newer server. Accounts and game requests still go to the one
  // in Options().
  options.remoteContent = newer.Address() + "/content/catalog.json";
  // Test() returns false for a text with a forbidden word, hence the negation.
  auto knowsTheNewWord = [] { return !ProfanityFilter::Test("a rooster"); };
  {
    Device device(options);
    // Fails just the one file and lets the catalog through, so the loader already knows that there
    // is something new when it has to ask the player.
    device.http->answer = [](const std::string& url) {
      return Has(url, "/profanity") ? std::optional(Broken()) : std::nullopt;
    };
    // There is no loader before and after the loading, so the pointer is checked on every poll.
    auto box = [] { return Loader::Current() ? Loader::Current()->confirmView.Get() : nullptr; };
    device.Until([&] { return box() && box()->IsActive(); });
    EXPECT_THAT(Loader::Current()->txtConfirmContent->text, HasSubstr("资源加载失败"));
    // The fault has to be lifted before the click, or the new try would run into it again.
    device.http->answer = {};
    PointerEvents::Click(Loader::Current()->btnConfirmOk->Object());
    device.Until(Device::IsInLobby);
    EXPECT_TRUE(knowsTheNewWord());
  }

  // What has been downloaded also works without that server.
  Device device(options);
  // This also blocks the catalog, so the new word can only come from what the first device stored.
  device.http->answer = [](const std::string& url) {
    return Has(url, "/content/") ? std::optional(Broken()) : std::nullopt;
  };
  Game::Runtime::AutoTest::AutoTestUtil::Run();
  device.Until(Device::IsInLobby);
  EXPECT_TRUE(knowsTheNewWord());
}

// Each of these leaves the player with one popup, and one choice: to quit.
TEST_F(GameTest, SaysWhyItCannotGoOn) {
  // A part of the address at which the start breaks, the reply given there, and a text that the
  // popup must contain.
  struct Case {
    const char* request;
    HttpResponse reply;
    const char* says;
  };
  // The slash is in every address, so the first case fails from the first request on. The others
  // let the game get as far as the named step.
  const Case cases[] = {
      {"/", Broken(), "500"},
      {"user/LoginV2", Refused(), "Not today."},
      {"user/EnumerateServerList", Refused(), "Not today."},
      {"user/GetLoginDataV2", Refused(), "Not today."},
  };
  for (const Case& one : cases) {
    SCOPED_TRACE(one.request);
    Device::Reset();
    Device device(Options());
    device.http->answer = [&](const std::string& url) {
      return Has(url, one.request) ? std::optional(one.reply) : std::nullopt;
    };
    device.Until([] { return Device::Find<ConfirmPopupView>() != nullptr; });
    Kestrel::App::Api::ApiManager::SendImmediate("api/v1/notice/get").Forget();  // the game may send further requests
    device.Wait(60);
    // A further failing request must not put a second popup over the first. The assertion stops
    // the test here because the next line uses the popup without a check.
    ASSERT_EQ(Device::All<ConfirmPopupView>().size(), 1U);
    auto& popup = Device::Find<ConfirmPopupView>()->Ui();
    EXPECT_THAT(popup.txtContent->text, HasSubstr(one.says));
    EXPECT_FALSE(popup.btnCancel->Object().IsActive());
    PointerEvents::Click(popup.btnConfirm->Object());
    // Read without a wait, so the click itself has to make the game quit.
    EXPECT_TRUE(device.loop->IsQuitting());
  }
}

// The first device only creates a player, so that the second one stops at the entry screen. There
// the broken tables bring up the popup, which must leave that screen in place behind it.
TEST_F(GameTest, OffersAnotherTryOverWhateverIsOnTheScreen) {
  {
    Device device(Options());
    device.Until(Device::IsInLobby);
  }
  auto options = Options();
  options.content = ContentWith("AllConfigData", [](const std::string&) { return "no tables"; });
  Device device(options);
  Game::Runtime::AutoTest::AutoTestUtil::Run();
  // In the first round confirming tries again and fails again, as the content is still broken; in
  // the second round cancelling quits.
  for (int i = 0; i < 2; ++i) {
    device.Until([] { return Device::Find<ConfirmPopupView>() != nullptr; });
    device.Wait(45);
    EXPECT_TRUE(Device::Find<EntryView>());
    auto& popup = Device::Find<ConfirmPopupView>()->Ui();
    PointerEvents::Click((i == 0 ? popup.btnConfirm : popup.btnCancel)->Object());
  }
  EXPECT_TRUE(device.loop->IsQuitting());
}

TEST_F(GameTest, GoesOnOnceItHasTheProducts) {
  Device device(Options());
  int asked = 0;
  device.http->answer = [&](const std::string& url) {
    // Only requests for the products are counted, because the address is tested first. The first
    // and second are refused (1 < 3, 2 < 3) and the third goes through.
    return Has(url, "GetAllProducts") && ++asked < 3 ? std::optional(Refused()) : std::nullopt;
  };
  // After each refusal the count has to stand still during the wait, which shows that the game
  // doesn't ask again on its own. Two confirmations then lead to the third request.
  for (int refusals : {1, 2}) {
    device.Until([&] { return asked == refusals; });
    device.Wait(30);
    EXPECT_EQ(asked, refusals) << "the player decides when to try again";
    ASSERT_EQ(Device::All<ConfirmPopupView>().size(), 1U);
    PointerEvents::Click(Device::Find<ConfirmPopupView>()->Ui().btnConfirm->Object());
  }
  device.Until(Device::IsInLobby);
}

// With the list switched on, the game first starts as usual. Then the list reports maintenance,
// and its message has to reach the player word for word.
TEST_F(GameTest, AsksTheListOfServers) {
  std::string folder = ContentWith("AppPreferences", [&](std::string text) {
    // If the text to replace isn't there, find() gives npos and replace() throws, so a change in
    // the preferences can't make the test pass unnoticed.
    auto set = [&](const std::string& from, const std::string& to) { text.replace(text.find(from), from.size(), to); };
    set("\"enableDynamicServer\": false", "\"enableDynamicServer\": true");
    set("http://127.0.0.1:8710/", server.Address());
    return text;
  });
  {
    // No server is named in the options, so the address has to come from the changed preferences.
    Device device({.content = folder});
    device.Until(Device::IsInLobby);
  }
  Device device({.content = folder});
  device.http->answer = [](const std::string& url) -> std::optional<HttpResponse> {
    if (!url.ends_with("/1.0.0.json")) return {};
    std::string list =
        R"({"default": {"api": {"url": ""}, "maintenance": {"state": true, "message": "Back at noon."}}})";
    return HttpResponse{.status = 200, .body = {list.begin(), list.end()}};
  };
  device.Until([] { return Device::Find<ConfirmPopupView>() != nullptr; });
  device.Wait(10);
  EXPECT_EQ(Device::Find<ConfirmPopupView>()->Ui().txtContent->text, "Back at noon.");
}

// The least version that the server accepts, 1.5.0, is above that of the game, so the popup offers
// no way to cancel.
TEST_F(GameTest, AnOldVersionHasToBeReplaced) {
  Device device(Options());
  device.http->answer = [](const std::string& url) -> std::optional<HttpResponse> {
    if (!url.ends_with("version/get")) return {};
    App::Protobuf::ServerMessage message;
    message.mutable_result()->set_err_code(0);
    message.mutable_get_version_reply()->mutable_info()->set_version("2.0.0");
    message.mutable_get_version_reply()->mutable_info()->set_min_version("1.5.0");
    return HttpResponse{.status = 200, .body = Kestrel::Protobuf::Wire::Encode(message)};
  };
  device.Until([] { return Loader::Current() && Loader::Current()->confirmView->IsActive(); });
  Loader& loader = *Loader::Current();
  EXPECT_THAT(loader.txtConfirmContent->text, HasSubstr("发现新版本"));
  EXPECT_FALSE(loader.btnConfirmCancel->Object().IsActive());
  PointerEvents::Click(loader.btnConfirmOk->Object());
  device.Wait(10);
  // The popup stays after the click, so the player can't get past it into an outdated game.
  EXPECT_TRUE(loader.confirmView->IsActive());
}

// Cancels one purchase, then pays for another whose reward is refused. After a restart the game
// has to fetch that reward by itself.
TEST_F(GameTest, APaymentIsAskedForAndSeenThroughOverARestart) {
  int64_t before = 0;
  {
    Device device(Options());
    device.Until(Device::IsInLobby);
    before = Gems();
    // Two orders are placed in a row, but the popup must show the price of the first: the 600 of
    // gems_small reads as ¥6.
    auto buy = [&](bool pays) {
      auto& game = GameArchitecture::Interface();
      game.GetSystem<Modules::IMallSystem>()->PayBuyProduct("gems_small");
      game.GetSystem<Modules::IMallSystem>()->PayBuyProduct("gems_large");  // one at a time
      device.Until([] { return Device::Find<ConfirmPopupView>() != nullptr; });
      device.Wait(30);
      auto& popup = Device::Find<ConfirmPopupView>()->Ui();
      EXPECT_EQ(popup.txtContent->text, "标价¥6，在这里免费。");
      PointerEvents::Click((pays ? popup.btnConfirm : popup.btnCancel)->Object());
    };
    buy(false);
    device.Until([] { return Toasts("支付取消"); });
    EXPECT_EQ(Gems(), before);

    bool paid = false;
    // Lets the payment through and refuses only the handing out of the goods, so the player has
    // paid and got nothing when the device ends.
    device.http->answer = [&](const std::string& url) -> std::optional<HttpResponse> {
      if (!url.ends_with("DoRewardTransaction")) return {};
      paid = true;
      return Refused();
    };
    buy(true);
    device.Until([&] { return paid; });
    device.Wait(10);
    EXPECT_EQ(Gems(), before);
  }
  Device device(Options());
  Game::Runtime::AutoTest::AutoTestUtil::Run();
  device.Until(Device::IsInLobby);
  // Waits for any change instead of the right amount, so a wrong one fails at the comparison below
  // with both numbers shown and not as a timeout.
  device.Until([&] { return Gems() != before; });
  device.Until([] { return Toasts("已领取，谢谢支持"); });
  // A first purchase of 60 gems brings 3 * 60 = 180. The total of 600 below shows that the
  // cancelled order didn't count.
  EXPECT_EQ(Gems(), before + 180);  // once, and only for what was paid; the first purchase brings three times as many
  EXPECT_EQ(GameArchitecture::Interface().GetModel<Modules::MallModel>()->CumulativeCharge(), 600);
}

TEST_F(GameTest, FirstPurchasesAreOfferedOnceADay) {
  // Takes the place of the fixture's server, because this test needs a grown player and the
  // developer's requests.
  Backend::Server grown{{.content = content, .grown = true, .developer = true, .clock = SinceNoon}};
  Device device({.content = content, .server = grown.Address()});
  device.Until([] { return Device::Find<View::SevenDayLoginView>() != nullptr; });
  auto& game = GameArchitecture::Interface();
  game.GetSystem<Modules::IChapterSystem>()->SetCanShowFeatureUnlockView(false);  // it would come first
  game.GetUtility<ApiEndPoint>()->GMApi->GMChapterSetHighestPassed(5, Cfg::ChapterType::Normal);
  device.Wait(60);
  // The chapter that brings up the offer is passed while the login rewards are open, and the offer
  // has to wait until they are closed.
  EXPECT_FALSE(Device::Find<View::ChargeView>()) << "one after the other";
  Device::Find<View::SevenDayLoginView>()->Close();
  device.Until([] { return Device::Find<View::ChargeView>() != nullptr; });
  device.Wait(30);
  EXPECT_TRUE(Device::IsInLobby());
  Device::Find<View::ChargeView>()->Close();
  Helper::StaticHelper::IsCanPay = true;
  // There is no event to wait for when something must not happen, so 2.5 on the engine's clock go
  // by before the check.
  double now = Engine::GetClock().time;
  device.Until([&] { return Engine::GetClock().time > now + 2.5; });
  EXPECT_FALSE(Device::Find<View::ChargeView>());
}

// Three orders: the first is closed unanswered, the second is paid but its check fails once, and
// the third is placed while the second is still being tried again. Both paid ones have to arrive.
TEST_F(GameTest, APaymentCountsWhileAnEarlierOneIsSeenThrough) {
  Device device(Options());
  device.Until(Device::IsInLobby);
  int64_t before = Gems();
  auto pay = [] { PointerEvents::Click(Device::Find<ConfirmPopupView>()->Ui().btnConfirm->Object()); };
  Order(device);
  Device::Find<ConfirmPopupView>()->Close();  // as a battle does that begins
  device.Wait(30);

  bool refused = false;
  device.http->answer = [&](const std::string& url) -> std::optional<HttpResponse> {
    // Refuses only the first check; from then on requests pass.
    if (refused || !url.ends_with("VerifyTransaction")) return {};
    refused = true;  // the next try comes after two seconds
    return Refused();
  };
  Order(device);
  pay();
  // The old popup has to be gone first, or the next Order() would take it for its own and return
  // too early.
  device.Until([&] { return refused && !Device::Find<ConfirmPopupView>(); });
  Order(device);
  // The second order arrives with the tripled 180 while the popup of the third is still open. The
  // third then adds the plain 60, which makes 240.
  device.Until([&] { return Gems() == before + 180; });
  device.Wait(30);
  pay();
  device.Until([&] { return Gems() == before + 240; });
}

// Leaves a question about a payment open while the account changes, then checks that the entry
// screen appears and that the old lobby has been removed.
TEST_F(GameTest, AnotherAccountChoosesItsOwnWorld) {
  Device device(Options());
  device.Until(Device::IsInLobby);
  Order(device);
  App::Runtime::SwitchAccountManager::SwitchAccout();
  device.Until([] { return Device::Find<EntryView>() != nullptr; });
  device.Wait(30);
  EXPECT_FALSE(Device::IsInLobby());
  EXPECT_FALSE(UIManager::Instance().SafeArea().FindBelow("MainView")) << "not even hidden";
  PointerEvents::Click(Device::Find<EntryView>()->Ui().btnStart->Object());
  device.Until(Device::IsInLobby);
  Order(device);  // the unanswered question of the first player doesn't block this order
}

// Stamina, adverts, tasks, features and privileges: what the lobby itself asks the server for.
TEST_F(GameTest, TheServerAnswersTheLobby) {
  Device device(Options());
  device.Until(Device::IsInLobby);
  auto& game = GameArchitecture::Interface();
  // A time above zero shows that the stamina was synchronised. The steps below likewise wait until
  // the game's own data shows the change, as the requests are answered later.
  device.Until([&] { return game.GetSystem<Modules::IPlayerSystem>()->GetStrengthSyncTime() > 0; });

  Helper::StaticHelper::WatchRewardAd({}, "test").Forget();
  device.Until([&] { return game.GetModel<Modules::IPlayerModel>()->WatchADCount() == 1; });

  auto tasks = game.GetSystem<Modules::ITaskSystem>();
  auto claimable = [&] { return tasks->HaveCanReceiveRewardTask(false, {}); };
  device.Until(claimable);
  // Read only once tasks can be claimed and right before claiming, so that gems from earlier steps
  // aren't taken for the reward.
  int64_t gems = Gems();
  tasks->OneKeyReceiveReward();
  device.Until([&] { return !claimable(); });
  EXPECT_GT(Gems(), gems);

  auto features = game.GetModel<Modules::IFeatureModel>();
  game.GetSystem<Modules::IFeatureSystem>()->AppearUnlockPopup(Cfg::FeatureType::Hero);
  device.Until([&] { return features->GetDbModel(Cfg::FeatureType::Hero).IsAppearedUnlockPopup; });

  auto privileges = game.GetSystem<Modules::IPrivilegeSystem>();
  EXPECT_TRUE(privileges->IsCanGetGetPrivilegeDailyFreeReward());
  privileges->GetPrivilegeDailyFreeReward();
  // The claim must use up the free reward, so the same question that was answered with yes above
  // now has to turn to no.
  device.Until([&] { return !privileges->IsCanGetGetPrivilegeDailyFreeReward(); });
}

// Puts a file name where the preferences have an empty address, plays one start, and reads back
// the events one line at a time.
TEST_F(GameTest, AnalyticsGoToAFileWhereOneIsNamed) {
  auto options = Options();
  options.content = ContentWith("AppPreferences", [](std::string text) {
    std::string off = "\"tdServerUrl\": \"\"";
    return text.replace(text.find(off), off.size(), "\"tdServerUrl\": \"events.jsonl\"");
  });
  {
    // The device has to end before the file is read, since the last expected event, app_end,
    // belongs to its end.
    Device device(options);
    device.Until(Device::IsInLobby);
  }
  std::ifstream file(Device::Folder() + "/events.jsonl");
  std::string events;
  for (std::string line; std::getline(file, line);) {
    auto event = Engine::Json::Parse(line).as_object();
    // Lines without a name are passed over. The names are joined in the order of the file, with a
    // space after each one.
    if (auto* name = event.if_contains("#event_name")) events += std::string(name->as_string()) + " ";
    if (auto* roles = event["properties"].as_object().if_contains("roles_num")) EXPECT_EQ(*roles, 1) << "the new one";
  }
  // Compares the whole sequence, so a missing, repeated or moved event fails. Whoever adds an
  // event to the start of the game has to add it here as well.
  EXPECT_EQ(events, "app_start device cshkj cshjs dl jzks createRole login jzjs app_end ");
}

// The lobby is reached without this view being answered, so the test opens it by hand with a
// callback of its own.
TEST_F(GameTest, TheTermsOpenFromTheirNames) {
  using Kestrel::App::Views::AgreementView;
  Device device(Options());
  device.Until(Device::IsInLobby);
  bool agreed = false;
  Kestrel::App::Views::UIManagerExtension::ShowAgreement([&] { agreed = true; }, {}).Forget();
  device.Until([] { return Device::Find<AgreementView>() != nullptr; });
  device.Wait(30);
  auto& agreement = Device::Find<AgreementView>()->Ui();
  // Calls the handler with the name of the link, which spares the test from finding the place of
  // the words on the screen.
  agreement.txtContent->Object().Get<View::HyperlinkHandler>()->HandleLinkClick("PrivacyAgree");
  device.Until([] { return Device::Find<View::DrawerPopupView>() != nullptr; });
  // The click goes straight to the button, so it works although the drawer has just opened. The
  // callback runs within the click, while the view takes some frames to disappear.
  PointerEvents::Click(agreement.btnConfirm->Object());
  EXPECT_TRUE(agreed);
  device.Until([] { return !Device::Find<AgreementView>(); });
}

TEST_F(GameTest, RecommendsOtherGamesInAListThatMoves) {
  using namespace Kestrel::App::GamePush::Runtime::UI;
  Device device(Options());
  device.Until(Device::IsInLobby);
  UIManager::Instance().OpenView<GamePushView>().Forget();
  device.Until([] { return Device::Find<GamePushView>() != nullptr; });
  // Counts single frames because the checks depend on time: after 25 the list still rests at 1,
  // and after 85 it has moved below 0.95.
  auto step = [&](int frames) {
    while (frames-- > 0) device.loop->Step();
  };
  step(5);
  auto& list = Device::Find<GamePushView>()->Ui();
  EXPECT_EQ(list.content->Object().GetAllBelow<GamePushItem>().size(), 10U);
  step(20);
  EXPECT_FLOAT_EQ(list.scrollRect->VerticalPosition(), 1);
  step(60);
  EXPECT_LT(list.scrollRect->VerticalPosition(), 0.95F);

  // A tap pauses the scrolling for a moment.
  PointerEvents::Click(list.content->Object().GetBelow<GamePushItem>()->button->Object());
  // Taken right after the tap; twenty frames later the list must be at the same place, although it
  // was moving before.
  float position = list.scrollRect->VerticalPosition();
  step(20);
  EXPECT_FLOAT_EQ(list.scrollRect->VerticalPosition(), position);
}

// Builds the templates one after another and turns any mistake that the engine reports into a
// failure, without stopping at the first.
TEST_F(GameTest, TemplatesAskOnlyForWhatElementsHave) {
  Device device(Options());
  auto& templates = Engine::Templates::Current();
  templates.onMistake = [](const std::string& mistake) { ADD_FAILURE() << mistake; };
  const auto& assets = Engine::Assets::Current();
  int built = 0;
  for (const auto& key : assets.Keys("")) {
    if (assets.Find(key)->kind != "template") continue;
    std::string text = templates.source(key)->text;
    size_t word = text.find("${");
    // Looks at the first parameter only. "${title}" closes before any equals sign, so the template
    // is skipped; "${title=Hi}" has a default and is built. Without a parameter it is built too.
    if (word != text.npos && text.find('}', word) < text.find('=', word)) continue;  // the parameter has no default
    templates.Build(key);
    ++built;
  }
  // Guards against a loop that finds or builds next to nothing and would therefore report no
  // mistakes.
  EXPECT_GT(built, 600);
}

}  // namespace
