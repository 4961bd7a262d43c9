/*
 * Checks the calls that wrap single backend endpoints, and what their callers get back. The first
 * test runs a table of calls and compares path and message of the one request each of them posts.
 * The others script replies and follow them to the callback or task: agreements, signed gift
 * codes, archives with a digest, and adverts shown through the SDK. As requests travel with the
 * loop, a test steps it before it looks at the outcome.
 */
#include <google/protobuf/text_format.h>
#include <gtest/gtest.h>

#include "../FakeBackend.h"
#include "framework/base/utils/SecurityUtil.h"
#include "net/login/IPollexManager.h"
#include "net/login/PlayerApi.h"
#include "net/login/VersionApi.h"
#include "net/platform/ADApi.h"
#include "net/platform/AgreementApi.h"
#include "net/platform/ArchiveApi.h"
#include "net/platform/FunctionApi.h"
#include "net/platform/GiftPackApi.h"
#include "net/platform/HostApis.h"
#include "net/platform/IAd.h"
#include "net/platform/NoticeApi.h"
#include "net/platform/PaymentApi.h"

namespace Kestrel::App::Api {
namespace {

using Core::Utils::SecurityUtil;
using Protobuf::ErrorCode;
using Protobuf::GameChannel;

struct PlatformTest : testing::Test, FakeBackend {};

TEST_F(PlatformTest, EachCallHasItsPathAndMessage) {
  // Both messages are used by reference from the table, the advert even as a span of length one,
  // so they must outlive the loop that runs the calls.
  Protobuf::ADInfo ad;
  ad.set_is_cost_item(true);
  Protobuf::BuyProductReq buy;
  // Setting an empty text still marks the field as present, which is why game_id appears in the
  // expected message.
  buy.set_game_id("");
  struct Case {
    std::function<void()> call;
    std::string path, message;  // as text, without the head
  };
  // An empty expected text means that nothing but the head is sent, whereas "get_ad_info_req { }"
  // is a request that is present without content. Zero values such as game_channel 0 must be
  // present too. The player id 1 << 40 is 1099511627776, too large for 32 bits, and so shows that
  // ids are not cut. Upper and lower case in the paths differ from call to call and are compared
  // exactly.
  const std::vector<Case> cases = {
      {[] { NoticeApi::Get(GameChannel::Default).Forget(); }, "notice/get", "get_notice_req { game_channel: 1 }"},
      {[] { NoticeApi::GetAll().Forget(); }, "notice/GetAll", ""},
      {[] { NoticeApi::Delete(GameChannel::None).Forget(); }, "notice/delete", "delete_notice_req { game_channel: 0 }"},
      {[] { AgreementApi::Get(GameChannel::Default, Protobuf::AgreementType::None, {}); }, "agreement/get",
       "get_agreement_req { agreement_type: 0 game_channel: 1 }"},
      {[] { VersionApi::Delete(GameChannel::TapTap).Forget(); }, "version/delete",
       "delete_version_req { game_channel: 8 }"},
      {[] { FunctionApi::Get(Protobuf::GameFunction::Ads).Forget(); }, "function/Get",
       "get_function_req { game_function: 6 }"},
      {[] { PlayerApi::FreezePlayer(1LL << 40).Forget(); }, "user/FreezePlayer",
       "player_status_req { player_id: 1099511627776 }"},
      {[] { ADApi::GetADInfos().Forget(); }, "ad/GetADInfos", "get_ad_info_req { }"},
      {[&] { ADApi::UpdateADInfo({&ad, 1}).Forget(); }, "ad/UpdateADInfo",
       "update_ad_info_req { ad_infos { is_cost_item: true } }"},
      {[] { ADApi::ReportTapADEvent("o", "d", "", Protobuf::TapADEventType::Recharge); }, "AD/ReportTapADEvent",
       R"(tap_ad_event_report_req { oaid: "o" device_id: "d" ip: "" event_type: 3 })"},
      {[] { GiftPackApi::Get(7).Forget(); }, "GiftPack/get", "get_gift_pack_req { id: 7 }"},
      {[] { GiftPackCodeApi::GetAll().Forget(); }, "GiftPackCode/getAll", "get_all_gift_pack_code_req { }"},
      {[&] { PaymentApi::BuyProduct(buy).Forget(); }, "Payment/BuyProduct", R"(buy_product_req { game_id: "" })"},
      {[] { PaymentApi::VerifyPay("9", "").Forget(); }, "Payment/VerifyTransaction",
       R"(verify_transaction_req { transaction_id: "9" verify_data: "" })"},
      {[] { PaymentApi::DoReward("9").Forget(); }, "Payment/DoRewardTransaction",
       R"(do_reward_req { transaction_id: "9" })"},
      {[] { PaymentApi::CompletePay("9").Forget(); }, "Payment/CompleteTransaction",
       R"(complete_pay_req { transaction_id: "9" })"},
      {[] { ByteApi::GetEcpm({}); }, "byte/getecpm", ""},
      {[] { WeChatApi::MsgSecCheck("o", "hi").Forget(); }, "wechat/MsgSecCheck",
       R"(we_chat_msg_sec_check_req { app_identifier: "test.game" openid: "o" content: "hi" scene: 1 })"},
      {[] { UEightApi::Report("u", "e", "6", "n", "s", "x").Forget(); }, "ueight/Report",
       R"(u8_report_req { u8_user_id: "u" event_type: "e" os_type: "android" os: "android" pay_amount: "6" )"
       R"(order_id: "n" extension: "x" server_id: "s" })"},
      {[] { QuickAndroidApi::VerifyAccount("u", "t").Forget(); }, "QuickAndroid/VerifyAccount",
       R"(quick_android_verify_account_req { user_id: "u" token: "t" })"},
  };
  for (const Case& each : cases) {
    // Drops the request of the previous case, so that index 0 belongs to this one and the count of
    // 1 is meaningful.
    http->sent.clear();
    each.call();
    Steps(4);
    ASSERT_EQ(http->sent.size(), 1u) << each.path;
    EXPECT_EQ(http->sent[0].url, "http://backend/api/v1/" + each.path);
    // The head is the same kind of data for each call and includes the time, so it is taken off
    // before comparing.
    http->sent[0].envelope.clear_proto_head();
    ClientMessage expected;
    // Parsing the expected text first makes its spacing irrelevant, since both sides are then
    // printed by the same function. A misspelt field name stops the test here instead of looking
    // like a difference.
    ASSERT_TRUE(google::protobuf::TextFormat::ParseFromString(each.message, &expected));
    EXPECT_EQ(http->sent[0].envelope.ShortDebugString(), expected.ShortDebugString());
  }
}

TEST_F(PlatformTest, AgreementsOrNone) {
  ServerMessage reply;
  reply.mutable_result();
  reply.mutable_get_agreement_reply()->mutable_info()->set_title("Terms");
  // The second answer is an error. Its callback must run all the same, with an empty value instead
  // of an agreement.
  http->script = {Answer(reply), Answer(3)};
  std::vector<std::string> titles;
  auto note = [&](auto info) { titles.push_back(info ? info->title() : "none"); };
  AgreementApi::Get(GameChannel::Default, Protobuf::AgreementType::User, note);
  AgreementApi::Get(GameChannel::Default, Protobuf::AgreementType::User, note);
  Steps(8);
  EXPECT_EQ(titles, (std::vector<std::string>{"Terms", "none"}));
}

TEST_F(PlatformTest, GiftCodesAreSignedBothWays) {
  const std::string key = "key of the tests";
  ServerMessage good;
  good.mutable_result();
  auto& gift = *good.mutable_use_gift_pack_code_reply();
  gift.set_gift_pack_id(5);
  for (auto [id, count] : {std::pair(101, 20), std::pair(102, 3)}) {
    auto& reward = *gift.add_rewards();
    reward.set_item_id(id);
    reward.set_item_count(count);
  }
  // The signed text begins with the pack id 5, joins the rewards as 101,20|102,3 and ends with the
  // key. Order and separators are part of the signature.
  gift.set_sign(SecurityUtil::MD5("50101,20|102,3" + key));
  // Copied after signing, so the signature still belongs to 20 pieces while the reply now promises
  // 2000.
  ServerMessage forged = good;
  forged.mutable_use_gift_pack_code_reply()->mutable_rewards(0)->set_item_count(2000);

  struct Case {
    Engine::HttpResponse reply;
    ErrorCode code;
    std::string message;
  };
  // A wrong signature and a reply without gift data both become Fail, with different messages. An
  // error of the server keeps its own code and text: 3 arrives as TimesLimit with "used".
  const std::vector<Case> cases = {{Answer(good), ErrorCode::Success, ""},
                                   {Answer(forged), ErrorCode::Fail, "礼包码无效"},
                                   {Answer(0), ErrorCode::Fail, "Invalid data"},
                                   {Answer(3, "used"), ErrorCode::TimesLimit, "used"}};
  for (const Case& each : cases) {
    SCOPED_TRACE(each.message);
    http->script = {each.reply};
    // Counts anew for each case: the callback has to run exactly once, for failures as well. It
    // refers to this variable, so the steps must finish the call within the loop body.
    int calls = 0;
    GiftPackCodeApi::Use("ABC123", [&](const GiftPackCodeResult& result) {
      ++calls;
      EXPECT_EQ(result.errCode, each.code);
      EXPECT_EQ(result.errMsg, each.message);
    });
    Steps(4);
    EXPECT_EQ(calls, 1);
  }
  // The request is signed too, over the code, the name of the channel and the key.
  EXPECT_EQ(http->sent[0].envelope.use_gift_pack_code_req().sign(), SecurityUtil::MD5("ABC123Default" + key));
}

TEST_F(PlatformTest, ArchivesAreCheckedByTheirDigest) {
  // The digest is the MD5 of the three bytes abc, so a body of just a and b can't match it.
  auto download = [&](Engine::HttpResponse reply) {
    http->script = {std::move(reply)};
    return loop.RunUntilDone(ArchiveApi::DownloadArchive("http://files/1", "900150983cd24fb0d6963f7d28e17f72"));
  };
  EXPECT_EQ(download({.status = 200, .body = {'a', 'b', 'c'}}).data.size(), 3u);
  auto damaged = download({.status = 200, .body = {'a', 'b'}});
  EXPECT_EQ(damaged.errCode, ErrorCode::Fail);
  // The transfer itself succeeded with status 200, but damaged bytes must not reach the caller.
  EXPECT_TRUE(damaged.data.empty());
  // When the transfer fails, its own error text is passed on.
  EXPECT_EQ(download({.failed = true, .error = "no connection"}).errMsg, "no connection");
}

TEST_F(PlatformTest, AnAdvertIsRewardedOnce) {
  // Does nothing when asked to show an advert; the test fires the callbacks itself and so decides
  // how often and in which order they come.
  struct Sdk : Login::IPollexManager {
    bool IsInit() const override { return true; }
    void PollexLogin() override {}
    void VoShowAd() override {}
  } sdk;
  std::vector<bool> answers;
  auto note = [&](bool watched) { answers.push_back(watched); };
  // Without an SDK the caller is told false at once, which is the first entry of the expected
  // answers.
  Ads::VoSDKAd().ShowVideoAd(note, "", "chest", {}, {});  // there is no SDK yet
  host->pollex = &sdk;
  // The VoSDKAd object is a temporary and is gone when the callbacks arrive, so the pending
  // request must not depend on it.
  Ads::VoSDKAd().ShowVideoAd(note, "", "chest", {}, {});
  sdk.voShowAdCallback(true);
  // The first callback has used up the request. Neither a repeated success nor a late failure may
  // reach the caller again, or one advert would be rewarded twice.
  sdk.voShowAdCallback(true);
  sdk.voShowAdFailCallback(false);
  EXPECT_EQ(answers, (std::vector<bool>{false, true}));
}

}  // namespace
}  // namespace Kestrel::App::Api
