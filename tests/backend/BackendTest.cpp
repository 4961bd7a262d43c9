#include "Backend.h"

#include <gtest/gtest.h>
#include <httplib.h>

#include <filesystem>

#include "config/Content.h"
#include "engine/storage/Storage.h"
#include "game/client_message.pb.h"
#include "game/server_message.pb.h"
#include "protocol/Wire.h"

namespace {

namespace P = Kestrel::Protobuf;
namespace G = App::Protobuf;
namespace Wire = Kestrel::Protobuf::Wire;

struct BackendTest : testing::Test {
  std::string folder = (std::filesystem::temp_directory_path() / "kestrel-backend-XXXXXX").string();
  std::unique_ptr<Backend::Server> server;
  std::string token;

  BackendTest() {
    EXPECT_TRUE(mkdtemp(folder.data()));
    Engine::WriteFile(folder + "/content/tables.bin", Cfg::PackTables(std::filesystem::path("assets/tables")));
    Start();
  }
  ~BackendTest() override {
    server.reset();
    std::filesystem::remove_all(folder);
  }
  void Start() {
    server.reset();
    server = std::make_unique<Backend::Server>(
        Backend::Options{.content = folder + "/content", .file = folder + "/players.json", .giftSign = "sign"});
  }

  std::shared_ptr<G::ServerMessage> Ask(const std::string& path, const google::protobuf::Message* message = nullptr) {
    G::ClientMessage envelope;
    envelope.mutable_proto_head()->set_version("1.2.3");
    if (message) EXPECT_TRUE(Wire::SetMember(envelope, *message));
    auto body = Wire::Encode(envelope);
    httplib::Client client(server->Address());
    auto reply = client.Post("/" + path, {{"Access-Token", token}}, std::string(body.begin(), body.end()),
                             "application/x-protobuf");
    EXPECT_EQ(reply->status, 200);
    auto answer =
        Wire::Decode<G::ServerMessage>({reinterpret_cast<const uint8_t*>(reply->body.data()), reply->body.size()});
    EXPECT_GT(answer->result().timestamp(), 0);
    return answer;
  }
  std::shared_ptr<G::ServerMessage> Login(const std::string& data) {
    P::LoginReq login;
    login.set_auth_source(13);
    login.set_auth_data(data);
    auto reply = Ask("api/v1/user/LoginV2", &login);
    token = reply->login_reply().token_data().access_token();
    return reply;
  }
  std::shared_ptr<G::ServerMessage> Enter(int world = 2) {
    P::LoginDataReq request;
    request.set_world_id(world);
    return Ask("api/v1/user/GetLoginDataV2", &request);
  }
  static int64_t Item(const G::ServerMessage& reply, int32_t id) {
    for (const auto& item : reply.update_item_data().items())
      if (item.id() == id) return item.num();
    for (const auto& item : reply.get_item_info_data_list_response().item_info_data_list())
      if (item.id() == id) return item.num();
    return -1;
  }
};

const std::string ada = R"({"uid":"1","username":"ada","auth":"secret","channelCode":"0"})";

TEST_F(BackendTest, TakesPlayersFromTheLoginIntoTheirWorld) {
  EXPECT_EQ(Ask("api/v1/version/get")->get_version_reply().info().version(), "1.2.3");
  EXPECT_TRUE(Login(ada)->login_reply().is_new_user());
  EXPECT_GE(Ask("api/v1/user/EnumerateServerList")->server_info_reply().server_info_list_size(), 2);
  auto state = Enter();
  EXPECT_TRUE(state->login_data_reply().is_new_player());
  EXPECT_GE(state->hero_data_response().heroes_size(), 13);
  EXPECT_EQ(state->normal_chapter_data_response().chapter().current_chapter_cfg_id(), 1);
  EXPECT_EQ(state->seven_day_celebration_data_response().celebration_id(), -1);
  EXPECT_EQ(Item(*state, 100002), 200);

  Start();  // the same players after a restart, but nobody is logged in any more
  EXPECT_EQ(Ask("api/v1/Player/SyncPlayerEnergy")->result().err_code(), -3);
  EXPECT_FALSE(Login(ada)->login_reply().is_new_user());
  EXPECT_FALSE(Enter()->login_data_reply().is_new_player());
}

TEST_F(BackendTest, RefusesWhomItDoesNotKnow) {
  EXPECT_EQ(Login("null")->result().err_code(), -1);
  EXPECT_EQ(Login(R"({"uid":"","auth":""})")->result().err_code(), -1);
  Login(ada);
  EXPECT_EQ(Login(R"({"uid":"1","username":"ada","auth":"guess","channelCode":"0"})")->result().err_code(), -1);
  token = "made up";
  EXPECT_EQ(Enter()->result().err_code(), -3);
  auto unknown = Ask("api/v1/Guild/Anything");
  EXPECT_EQ(unknown->result().err_code(), -1);
  EXPECT_NE(unknown->result().err_msg().find("api/v1/Guild/Anything"), std::string::npos);
}

TEST_F(BackendTest, TakesPricesAndRewardsFromItsOwnTables) {
  Login(ada);
  Enter();
  auto bought = Ask("api/v1/shop/BuyEnergy");
  EXPECT_EQ(bought->buy_energy_response().today_already_buy_energy_times(), 1);
  EXPECT_EQ(Item(*bought, 100002), 150);
  EXPECT_EQ(Item(*bought, 100005), 110);
  Ask("api/v1/shop/BuyEnergy");
  EXPECT_EQ(Ask("api/v1/shop/BuyEnergy")->result().err_code(), 3) << "twice a day at this level";

  G::ReceiveTaskRewardRequest task;
  task.set_id(1);  // has logged in
  EXPECT_EQ(Item(*Ask("api/v1/task/ReceiveReward", &task), 100002), 120);
  EXPECT_EQ(Ask("api/v1/task/ReceiveReward", &task)->result().err_code(), -1) << "once";

  G::FeatureReceiveUnlockRewardRequest feature;
  feature.set_feature_type(4);  // opens with chapter 3
  EXPECT_EQ(Ask("api/v1/Feature/ReceiveUnlockReward", &feature)->result().err_code(), 2);
}

TEST_F(BackendTest, AnOrderIsRewardedOnce) {
  Login(ada);
  Enter();
  P::BuyProductReq buy;
  buy.set_product_id("gems_small");
  buy.set_package_id("gems_small");
  buy.set_cents(1);
  auto order = Ask("api/v1/Payment/BuyProduct", &buy)->buy_product_resp().transaction_info();
  EXPECT_EQ(order.cents(), 600);
  P::DoRewardReq reward;
  reward.set_transaction_id(order.id());
  EXPECT_EQ(Ask("api/v1/Payment/DoRewardTransaction", &reward)->result().err_code(), -1) << "not paid yet";
  P::VerifyTransactionReq verify;
  verify.set_transaction_id(order.id());
  verify.set_verify_data("paid");
  Ask("api/v1/Payment/VerifyTransaction", &verify);
  EXPECT_EQ(Item(*Ask("api/v1/Payment/DoRewardTransaction", &reward), 100002), 260);
  EXPECT_EQ(Item(*Ask("api/v1/Payment/DoRewardTransaction", &reward), 100002), -1);
  EXPECT_EQ(Ask("api/v1/Payment/GetAllPayTransaction")->get_all_pay_transaction_resp().transactions_size(), 1);
  P::CompletePayReq complete;
  complete.set_transaction_id(order.id());
  Ask("api/v1/Payment/CompleteTransaction", &complete);
  EXPECT_EQ(Ask("api/v1/Payment/GetAllPayTransaction")->get_all_pay_transaction_resp().transactions_size(), 0);
}

}  // namespace
