/*
 * Checks the server from outside, through requests, restarts and jumps of the clock, and judges it
 * by the error codes and balances in its answers. An err_code() of 0 is success; other codes tell
 * refusals apart, such as -3 for a token without a session. Balances are running totals, so the
 * steps of a test depend on those before them. Two tests go beneath the requests: one builds a
 * Call on a store of its own, the other draws numbers without a server.
 */
#include <arpa/inet.h>
#include <sys/resource.h>
#include <unistd.h>

#include "BackendFixture.h"
#include "Call.h"
#include "Chance.h"
#include "Features.h"
#include "config/Container.h"
#include "config/FeatureType.h"

namespace {

TEST_F(BackendTest, TakesPlayersFromTheLoginIntoTheirWorld) {
  EXPECT_EQ(Ask("api/v1/version/get")->get_version_reply().info().version(), "1.2.3");
  EXPECT_TRUE(Login(ada)->login_reply().is_new_user());
  EXPECT_GE(Ask("api/v1/user/EnumerateServerList")->server_info_reply().server_info_list_size(), 2);
  auto state = Enter();
  EXPECT_TRUE(state->login_data_reply().is_new_player());
  EXPECT_GE(state->hero_data_response().heroes_size(), 13);
  EXPECT_EQ(state->normal_chapter_data_response().chapter().current_chapter_cfg_id(), 1);
  EXPECT_EQ(state->seven_day_celebration_data_response().celebration_id(), 1);
  EXPECT_EQ(Item(*state, 100002), 200);
  EXPECT_EQ(state->get_individuation_data_response().individuation_data().curr_head_portrait(), 232001) << "an item";

  // Both purchases carry the same request number, with a restart between them. The balance stays
  // at 200 - 50 = 150, so the number and its outcome must have been kept on disk, not just in
  // memory.
  number = "1";
  Ask("api/v1/shop/BuyEnergy");
  Start();  // a restarted server still has the players and their sessions
  EXPECT_EQ(Item(*Ask("api/v1/shop/BuyEnergy"), 100002), 150) << "told again, paid once";
  // Without this, the requests below would still carry number 1 and could pass for repetitions.
  number.clear();
  // Login overwrites `token`, so the earlier one is set aside. A second login to the same account
  // ends the first session, and the old token then gets -3.
  std::string former = token;
  EXPECT_FALSE(Login(ada)->login_reply().is_new_user());
  EXPECT_FALSE(Enter()->login_data_reply().is_new_player());
  token = former;
  EXPECT_EQ(Ask("api/v1/Player/SyncPlayerEnergy")->result().err_code(), -3) << "he plays elsewhere now";
}

// Goes from malformed to merely wrong: JSON that is no object, empty fields, then a known uid with
// another `auth` than its first login brought. A bad login gets -1, while a token that belongs to
// no session gets -3.
TEST_F(BackendTest, RefusesWhomItDoesNotKnow) {
  EXPECT_EQ(Login("null")->result().err_code(), -1);
  EXPECT_EQ(Login(R"({"uid":"","auth":""})")->result().err_code(), -1);
  Login(ada);
  EXPECT_EQ(Login(R"({"uid":"1","username":"ada","auth":"guess","channelCode":"0"})")->result().err_code(), -1);
  token = "made up";
  EXPECT_EQ(Enter()->result().err_code(), -3);
  // The message has to name the path, so that a request without a handler can be found from the
  // answer alone.
  auto unknown = Ask("api/v1/Guild/Anything");
  EXPECT_EQ(unknown->result().err_code(), -1);
  EXPECT_THAT(unknown->result().err_msg(), testing::HasSubstr("api/v1/Guild/Anything"));
}

TEST_F(BackendTest, TellsTheNewsInTheLanguageOfWhoAsks) {
  // The first pair spells out its type, from which the plain braces after it get theirs. The tag
  // "xx" stands for a language without news, which falls back to the Chinese title.
  for (auto [tag, title] : {std::pair{"zh-Hans", "城墙公告"}, {"en", "News"}, {"ru", "Новости"}, {"xx", "城墙公告"}}) {
    language = tag;
    EXPECT_EQ(Ask("api/v1/notice/get")->get_notice_reply().info().title(), title);
  }
}

TEST_F(BackendTest, TakesPricesAndRewardsFromItsOwnTables) {
  Login(ada);
  Enter();
  auto bought = Ask("api/v1/shop/BuyEnergy");
  EXPECT_EQ(bought->buy_energy_response().today_already_buy_energy_times(), 1);
  EXPECT_EQ(Item(*bought, 100002), 150);
  EXPECT_EQ(Item(*bought, 100005), 110);
  // This second purchase uses up the day's limit, so the third gets code 3 and must cost nothing.
  // The 120 below is what two purchases leave plus the reward of the task; a charge for the third
  // would show there.
  Ask("api/v1/shop/BuyEnergy");
  EXPECT_EQ(Ask("api/v1/shop/BuyEnergy")->result().err_code(), 3) << "twice a day at this level";

  G::ReceiveTaskRewardRequest task;
  task.set_id(1);  // the task to log in
  EXPECT_EQ(Item(*Ask("api/v1/task/ReceiveReward", &task), 100002), 120);
  EXPECT_EQ(Ask("api/v1/task/ReceiveReward", &task)->result().err_code(), -1) << "once";

  G::FeatureReceiveUnlockRewardRequest feature;
  feature.set_feature_type(4);  // opens with chapter 3
  EXPECT_EQ(Ask("api/v1/Feature/ReceiveUnlockReward", &feature)->result().err_code(), 2);
}

// Follows one order through its states: opened, closed unpaid, paid late, rewarded, completed. The
// reward is claimed at several points, and the balance shows that it is given at one of them.
TEST_F(BackendTest, AnOrderIsRewardedOnce) {
  Login(ada);
  Enter();
  P::BuyProductReq buy;
  buy.set_product_id("gems_small");
  buy.set_package_id("gems_small");
  // The client's price is ignored: the order says 600 cents, from the server's own tables.
  buy.set_cents(1);
  auto order = Ask("api/v1/Payment/BuyProduct", &buy)->buy_product_resp().transaction_info();
  EXPECT_EQ(order.cents(), 600);
  P::DoRewardReq reward;
  reward.set_transaction_id(order.id());
  EXPECT_EQ(Ask("api/v1/Payment/DoRewardTransaction", &reward)->result().err_code(), -1) << "not paid yet";
  P::VerifyTransactionReq verify;
  verify.set_transaction_id(order.id());
  // A bare "paid" proves nothing, whichever of the two paths it comes by. Proof is the MD5 of
  // "paid", the order's id and the signing key, which is "sign" in the fixture.
  verify.set_verify_data("paid");
  EXPECT_EQ(Ask("api/v1/Payment/VerifyTransaction", &verify)->result().err_code(), -1) << "anybody can say that";
  EXPECT_EQ(Ask("channel/paid", &verify)->result().err_code(), -1);
  EXPECT_EQ(Ask("api/v1/Payment/GetAllPayTransaction")->get_all_pay_transaction_resp().transactions_size(), 0)
      << "closed, since nobody has paid";
  // The order was closed by the failed check above, yet a valid proof still brings it back into
  // the list.
  verify.set_verify_data(Backend::Md5("paid" + order.id() + "sign"));
  EXPECT_EQ(Ask("channel/paid", &verify)->result().err_code(), 0) << "late, but not too late";
  EXPECT_EQ(Ask("api/v1/Payment/GetAllPayTransaction")->get_all_pay_transaction_resp().transactions_size(), 1);
  Ask("api/v1/Payment/VerifyTransaction", &verify);
  // 380 = 200 + 3 * 60: the threefold amount belongs to the first purchase of this package.
  EXPECT_EQ(Item(*Ask("api/v1/Payment/DoRewardTransaction", &reward), 100002), 380)
      << "the first time brings three times as many";
  // A repeated claim leaves the balance alone but still lists the rewards, so a client that lost
  // the first answer can show them.
  auto again = Ask("api/v1/Payment/DoRewardTransaction", &reward);
  EXPECT_EQ(Item(*again, 100002), 380) << "told again, given once";
  EXPECT_GT(again->common_reward().items_size(), 0);
  // Completion takes the order off the list; until then it stays there, even though its reward has
  // been given.
  P::CompletePayReq complete;
  complete.set_transaction_id(order.id());
  Ask("api/v1/Payment/CompleteTransaction", &complete);
  EXPECT_EQ(Ask("api/v1/Payment/GetAllPayTransaction")->get_all_pay_transaction_resp().transactions_size(), 0);
}

// The card is paid for at channel/paid, but its reward has not been claimed when the second order
// is tried. The limit must therefore look at paid orders as well as at what the player already
// has.
TEST_F(BackendTest, WhatIsPaidForButNotDeliveredYetCountsForLimits) {
  Login(ada);
  Enter();
  P::BuyProductReq buy;
  buy.set_product_id("yuan98");
  buy.set_package_id("card_lifetime");
  P::VerifyTransactionReq verify;
  verify.set_transaction_id(Ask("api/v1/Payment/BuyProduct", &buy)->buy_product_resp().transaction_info().id());
  // The id goes into the digest, so it has to be set on the line before.
  verify.set_verify_data(Backend::Md5("paid" + verify.transaction_id() + "sign"));
  Ask("channel/paid", &verify);
  EXPECT_EQ(Ask("api/v1/Payment/BuyProduct", &buy)->result().err_msg(), "卡片已激活") << "he would pay for it again";
  Ask("api/v1/Payment/VerifyTransaction", &verify);
  P::DoRewardReq reward;
  reward.set_transaction_id(verify.transaction_id());
  // The refused second order does not disturb the first, which still brings its 980.
  EXPECT_EQ(Item(*Ask("api/v1/Payment/DoRewardTransaction", &reward), 100002), 200 + 980);
}

TEST_F(BackendTest, FeaturesOpenByWhateverTheirRowsAskFor) {
  // Developer mode is needed for the GM request below, which sets the chapter without a battle.
  Start(true);
  Login(ada);
  Enter();
  // This claims the unlock reward rather than just asking about it. A refused claim uses nothing
  // up: the normal celebration is refused first and granted after the chapter.
  auto open = [this](Cfg::FeatureType type) {
    G::FeatureReceiveUnlockRewardRequest feature;
    feature.set_feature_type(static_cast<int32_t>(type));
    return Ask("api/v1/Feature/ReceiveUnlockReward", &feature)->result().err_code() == 0;
  };
  EXPECT_FALSE(open(Cfg::FeatureType::SevenDayCelebrationNormal)) << "he has passed no chapter";
  G::ChapterSetHighestPassedRequest chapter;
  chapter.set_chapter_id(7);
  Ask("api/v1/GM/GMChapterSetHighestPassed", &chapter);
  EXPECT_TRUE(open(Cfg::FeatureType::SevenDayCelebrationNormal)) << "it is his first day";
  // Chapter 7 is passed here too, so it is the day that keeps this one closed. Both conditions of
  // a row have to hold.
  EXPECT_FALSE(open(Cfg::FeatureType::SevenDayCelebrationElite)) << "which comes later";
}

TEST_F(BackendTest, KeepsTheNewestArchiveOfEachAccount) {
  int64_t user = Login(ada)->login_reply().user_id();
  // Each refused upload below differs from the accepted one in what it tests: progress 2 after 3,
  // a hash that does not fit the data, or a foreign user id. The last two bring progress 4, so
  // that their age cannot be the reason.
  auto upload = [&](int64_t owner, int32_t progress, const std::string& hash) {
    P::UploadArchiveReq request;
    request.set_user_id(owner);
    request.set_progress(progress);
    request.set_hash(hash);
    request.set_data("archive");
    return Ask("api/v1/archive/UploadArchive", &request)->result().err_code();
  };
  const std::string hash = "888d0ee361af3603736f32131e7b20a2";
  P::GetArchiveInfoReq ask;
  ask.set_user_id(user);
  // An account without an archive gets an answer without this member, not an empty one.
  EXPECT_FALSE(Ask("api/v1/archive/GetArchiveInfo", &ask)->has_get_archive_info_reply());
  EXPECT_EQ(upload(user, 3, hash), 0);
  EXPECT_EQ(upload(user, 2, hash), -1) << "an older one";
  EXPECT_EQ(upload(user, 4, "another"), -1) << "damaged on the way";
  EXPECT_EQ(upload(user + 1, 4, hash), -1) << "somebody else's";

  // Progress is still 3 after the restart, so the accepted archive was kept and the refused ones
  // left no trace. The link is requested after the restart because it starts with the address of
  // the running server.
  Start();
  Login(ada);
  auto info = Ask("api/v1/archive/GetArchiveInfo", &ask)->get_archive_info_reply();
  EXPECT_EQ(info.progress(), 3);
  ASSERT_EQ(info.url().find(server->Address()), 0U);
  LocalClient client(server->Address());
  // LocalClient already has the address, so it is cut off the link and the path remains.
  std::string path = info.url().substr(server->Address().size());
  EXPECT_EQ(client.Get(path).body(), "archive");
  // Counting from 0, byte 4 of "archive" is the "i", so an open range from there gives "ive".
  EXPECT_EQ(client.Get(path, {{"Range", "bytes=4-"}}).body(), "ive") << "a download goes on";
  // Several overlapping ranges are answered with the whole file instead of being put together
  // piece by piece.
  EXPECT_EQ(client.Get(path, {{"Range", "bytes=0-1,1-2,0-1"}}).body(), "archive") << "nobody needs that";
  EXPECT_EQ(client.Get("/archives/00").result_int(), 404);
}

TEST_F(BackendTest, ServesDevelopersOnlyWhereItIsToldTo) {
  G::GMAddItemRequest item;
  item.set_item_id(100002);
  item.set_item_count(500);
  G::ChapterSetHighestPassedRequest chapter;
  chapter.set_chapter_id(2);
  Login(ada);
  Enter();
  // The same request is sent again in developer mode below, so the refusal here comes from the
  // mode, not from its contents.
  EXPECT_EQ(Ask("api/v1/GM/GMAddItemResponse", &item)->result().err_code(), -1);

  Start(true);
  Login(ada);
  Enter();
  auto added = Ask("api/v1/GM/GMAddItemResponse", &item);
  // 200 + 500. The player is the one from before the restart, and the refused request had added
  // nothing.
  EXPECT_EQ(Item(*added, 100002), 700);
  EXPECT_FALSE(added->has_common_reward()) << "not asked to show it";
  // A negative count is refused even though 700 would cover it: this request cannot take items
  // away.
  item.set_item_count(-500);
  EXPECT_EQ(Ask("api/v1/GM/GMAddItemResponse", &item)->result().err_code(), -1);

  auto passed = Ask("api/v1/GM/GMChapterSetHighestPassed", &chapter)->normal_chapter_set_highest_passed_response();
  EXPECT_EQ(passed.chapter().highest_passed_chapter_cfg_id(), 2);
  // Setting the highest passed chapter also moves the current one to the chapter after it, here
  // from 2 to 3.
  EXPECT_EQ(passed.chapter().current_chapter_cfg_id(), 3);
  chapter.set_chapter_id(-1);
  EXPECT_EQ(Ask("api/v1/GM/GMChapterSetHighestPassed", &chapter)->result().err_code(), -1);

  G::GMOrderRequest order;
  order.set_key("currency");
  order.set_order_id(1);
  auto done = Ask("api/v1/GM/GMOrderResponse", &order);
  EXPECT_GT(Item(*done, 100001), 1000);
  order.set_order_id(-1);
  auto unknown = Ask("api/v1/GM/GMOrderResponse", &order);
  // An unknown order is told apart by its result, which must differ from that of the order that
  // worked.
  EXPECT_NE(unknown->gm_order_response().gm_result(), done->gm_order_response().gm_result());
}

TEST_F(BackendTest, APlayerOutlivesTheItemsAndPackagesHeHad) {
  Login(ada);
  Enter();
  P::BuyProductReq buy;
  buy.set_product_id("gems_small");
  buy.set_package_id("gems_small");
  Ask("api/v1/Payment/BuyProduct", &buy);
  // These statements edit the stored JSON as text, as if rows had vanished from the tables since:
  // item 77, package "gone", and jewels of row 77, one loose and one set in a part. The patterns
  // must match the stored spelling exactly, since a replace() that finds nothing reports no error.
  Look(R"(UPDATE records SET value = replace(value, '"items":{"', '"items":{"77":5,"'))");
  Look(R"(UPDATE records SET value = replace(value, '"package":"gems_small"', '"package":"gone"'))");
  Look(
      R"(UPDATE records SET value = replace(value, '"jewels":{', '"jewels":{"8":{"row":77},"9":{"row":77,"part":1}'))");

  Login(ada);
  auto state = Enter();
  EXPECT_EQ(state->result().err_code(), 0);
  EXPECT_EQ(Item(*state, 100002), 200);
  EXPECT_EQ(state->get_individuation_data_response().individuation_data().curr_head_portrait(), 232001) << "an item";
  // The unknown item is left out of the answer instead of making the whole login fail.
  EXPECT_EQ(Item(*state, 77), -1);
  EXPECT_EQ(Ask("api/v1/Payment/GetAllPayTransaction")->result().err_code(), 0);
  // 250 = 200 + 50: the known items of the mail are still paid out.
  EXPECT_EQ(Item(*Ask("api/v1/mail/OneKeyRecvRewards"), 100002), 250) << "the rest of that mail";
  // The unknown jewels must not be counted as material; the message says that there is nothing to
  // combine.
  EXPECT_EQ(Ask("api/v1/Equip/SynthesisJewel")->result().err_msg(), "当前没有可以合成的宝石！");
}

TEST_F(BackendTest, AClockThatWentAheadIsForgiven) {
  // The player begins 40 days ahead, then the clock goes back. Dates that now lie in the future
  // must not block him until the clock has caught up with them.
  now += 40 * 86400;
  Login(ada);
  Enter();
  now -= 40 * 86400;
  Ask("api/v1/shop/BuyEnergy");
  // The second purchase reaches the daily limit, so the one after the jump of a day works only if
  // the day of the last purchases was put right.
  Ask("api/v1/shop/BuyEnergy");
  now += 86400;
  EXPECT_EQ(Ask("api/v1/shop/BuyEnergy")->result().err_code(), 0) << "a new day";
  auto state = Enter();
  EXPECT_LE(state->player_info_data_response().create_player_time(), now) << "activities count from then on";
  auto merchant = state->get_shop_data_response().shop_data().shop_xing_shang_info();
  EXPECT_EQ(merchant.xing_shang_last_refresh_time(), now) << "he has new goods";
}

// The clock visits a time three years back and returns a day after the first login. If the
// beginning had moved back with it, the celebration would be long over; day 2 shows that it still
// counts from the first login.
TEST_F(BackendTest, AClockThatWasYearsBehindEndsNoBeginning) {
  constexpr int64_t years = 3 * 365 * 86400;
  Login(ada);
  Enter();
  now -= years;
  Enter();
  now += years + 86400;
  auto celebration = Enter()->seven_day_celebration_data_response();
  EXPECT_EQ(celebration.celebration_id(), 1);
  EXPECT_EQ(celebration.cur_day(), 2);
}

// Compares ada's stored records before and after bob looks at her card. Three days pass in
// between, so that any daily renewal run on her behalf would show as a difference.
TEST_F(BackendTest, LookingAtSomebodyChangesNothing) {
  Login(ada);
  auto player = Enter()->login_data_reply().player_id();
  // The number is the account that ada gets as the first to log in to a fresh database.
  // group_concat joins her records into one row, because Look keeps a single value.
  constexpr const char* hers = "SELECT group_concat(value) FROM records WHERE account = 1100001";
  std::string before = Look(hers);
  now += 3 * 86400;  // a login of hers would change her records now
  Login(R"({"uid":"2","username":"bob","auth":"secret","channelCode":"0"})");
  Enter();
  G::PlayerDetailRequest look;
  look.set_player_id(player);
  auto card = Ask("api/v1/Player/GetPlayerDetailData", &look)->get_player_detail_data_response();
  EXPECT_GT(card.total_hero_level(), 0);
  EXPECT_EQ(Look(hers), before);
}

TEST_F(BackendTest, WhatCannotBeKeptIsNotDone) {
  Login(ada);
  Enter();
  rlimit former{};
  getrlimit(RLIMIT_FSIZE, &former);
  // With files limited to one byte, the server's writes fail. The hard limit stays as it was,
  // since an ordinary process could not raise it again afterwards.
  rlimit none{.rlim_cur = 1, .rlim_max = former.rlim_max};
  // The default action of this signal ends the process; when it is ignored, the write fails with
  // an error that the server can handle.
  signal(SIGXFSZ, SIG_IGN);
  setrlimit(RLIMIT_FSIZE, &none);
  // The second round shows that a failed write does no harm to the next start or the next request.
  // The server has to start even while it cannot write.
  for (int i = 0; i < 2; ++i) {
    EXPECT_EQ(Ask("api/v1/shop/BuyEnergy")->result().err_code(), -1);
    EXPECT_NO_THROW(Start());
  }
  setrlimit(RLIMIT_FSIZE, &former);
  // 150 is one payment from 200, so the two refused purchases left nothing behind, in memory or on
  // disk.
  EXPECT_EQ(Item(*Ask("api/v1/shop/BuyEnergy"), 100002), 150) << "paid once";

  G::RenameRequest rename;
  // The byte 0xff occurs nowhere in UTF-8. Such a name has to be refused before it is stored, or
  // the records might not be readable at the next start.
  rename.set_name("Ada\xff");
  EXPECT_EQ(Ask("api/v1/Individuation/Rename", &rename)->result().err_code(), -1);
  EXPECT_NO_THROW(Start()) << "the file can be read again";
}

TEST_F(BackendTest, ACostThatNamesAnItemTwiceIsPaidWholeOrNotAtAll) {
  Backend::Options options;
  auto features = Backend::AllFeatures(options);
  auto tables = Cfg::LoadTables(PackedTables::Get().bytes);
  // The fixture's server holds the folder of its players, so this store gets another one.
  Backend::Store store(folder + "/others", now);
  G::ClientMessage request;
  G::ServerMessage reply;
  Backend::Call call{options, *tables, features, store, now, request, reply, "", "", &store.Add({.name = "ada"}), 2};
  constexpr int32_t gold = 100001;
  call.Set(gold, 10);
  auto six = Cfg::item::MakeSimple(gold, 6), four = Cfg::item::MakeSimple(gold, 4);
  // Each six is covered by the ten, but together they are twelve. Pay has to add up equal items
  // before it takes the first, or it would stop with 4 left.
  EXPECT_THROW(call.Pay({six, six}), Backend::Refusal);
  EXPECT_EQ(call.Count(gold), 10);
  // 6 + 4 uses up exactly what is there, which is allowed.
  call.Pay({six, four});
  EXPECT_EQ(call.Count(gold), 0);
}

TEST(ChanceTest, ASeedGoesOnAfterAnInnerOne) {
  auto draw = [](bool hasInner) {
    Backend::ChanceSeed seed(1);
    // The inner seed ends with this statement, before the draw. Chance() must then go on from seed
    // 1 as if there had been no other, so both calls draw the same number.
    if (hasInner) Backend::ChanceSeed inner(2);
    return Backend::Chance();
  };
  EXPECT_EQ(draw(true), draw(false));
}

TEST_F(BackendTest, OneCallerCannotStopTheOthers) {
  // 40 << 20 is 41,943,040 bytes. The server breaks off instead of reading them to the end, which
  // the client reports as an exception.
  std::string endless(40 << 20, 'x');
  EXPECT_ANY_THROW(LocalClient(server->Address()).Post("/api/v1/version/get", endless)) << "nobody reads all that";

  // The port is what follows the first 17 characters of the address, the scheme, host and colon.
  sockaddr_in address{.sin_family = AF_INET,
                      .sin_port = htons(static_cast<uint16_t>(std::stoi(server->Address().substr(17))))};
  address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
  rlimit files{};
  getrlimit(RLIMIT_NOFILE, &files);
  // Client and server share this process, so each of the 1000 connections takes two descriptors,
  // one for either end.
  if (files.rlim_max < 2000) GTEST_SKIP() << "too few open files are allowed here";
  files.rlim_cur = files.rlim_max;
  setrlimit(RLIMIT_NOFILE, &files);
  std::vector<int> slow;
  for (int i = 0; i < 1000; ++i) {  // more connections than the server handles at once
    slow.push_back(socket(AF_INET, SOCK_STREAM, 0));
    ASSERT_EQ(connect(slow.back(), reinterpret_cast<sockaddr*>(&address), sizeof address), 0);
    // Four letters begin a request and never finish it, which leaves the server waiting for the
    // rest on each connection.
    ASSERT_GT(write(slow.back(), "POST", 4), 0);
  }
  EXPECT_EQ(Ask("api/v1/version/get")->result().err_code(), 0);
  char byte;
  // -1 means that the connection is open with nothing to read; 0 would mean that the server had
  // closed it. So the answer above did not have to wait until the slow callers ran out of time.
  EXPECT_EQ(recv(slow.back(), &byte, 1, MSG_DONTWAIT), -1) << "it still has its time: nobody waited for its end";
  for (int connection : slow) close(connection);
}

// The fixture's own server is running on the same folder, so the second has to refuse to start
// rather than write to the same database.
TEST_F(BackendTest, TwoServersDoNotShareTheirPlayers) {
  EXPECT_THROW(Backend::Server({.content = PackedTables::Get().folder, .players = folder + "/players"}), Engine::Error);
}

}  // namespace
