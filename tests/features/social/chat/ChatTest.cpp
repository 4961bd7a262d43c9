/*
 * Checks the chat from sending to display, with two accounts taking turns on one server, and the
 * model's bookkeeping of messages. Say and Load send their requests through the chat system and
 * settle, so the model and the view can be read right after them. The last test needs no server:
 * it fills the model by hand to reach its limits.
 */
#include "../../PlayerTest.h"
#include "engine/base/Utf8.h"
#include "features/social/chat/GameChatView.h"

namespace App::Runtime::View {
namespace {

using namespace Modules;

struct ChatTest : PlayerTest {
  ChatTest() : PlayerTest({AddLooks, AddLeaderboards, AddChat}) {}
  static IGameChatModel& Model() { return *Game().GetModel<IGameChatModel>(); }
  static IGameChatSystem& System() { return *Game().GetSystem<IGameChatSystem>(); }
  // The channel id is looked up by type in the model, which is why Load comes before the first
  // message.
  void Say(const std::string& text, ChatChannelType type = ChatChannelType::AllWorld) {
    Protobuf::ChatMsgData message;
    message.set_type(static_cast<int32_t>(type));
    message.set_chat_content(text);
    message.set_emoji(IGameChatModel::TextMessage);
    System().SendChatMsg(Model().GetChannelData(type).ChannelId, message).Forget();
    Settle();
  }
  void Load() {
    System().GetNewData({});
    Settle();
  }
};

TEST_F(ChatTest, TwoPlayersTalk) {
  Enter("ada");
  Load();
  // An ideographic space on its own counts as an empty message.
  Say("\u3000");
  EXPECT_EQ(Toasts(), "不能发送空消息！");
  Say("今晚一起打龙，<size=900>谁来？</size>");
  Say("快");
  EXPECT_EQ(Toasts(), "您发言过快，请稍后再试");
  // Goes through although the world channel has just refused a message for haste, so the wait is
  // kept per channel. Bob finds this one under the second tab.
  Say("只有同服的人看得见", ChatChannelType::CurRealm);
  Say("公会", ChatChannelType::Guild);
  EXPECT_EQ(Toasts(), "您还不是公会成员，不能发送公会消息！");

  for (auto* holder : Game().GetInstancesByType<IClearData>()) holder->ClearData();
  Enter("bob");
  auto& view = Show<GameChatView>();
  Settle();
  Step(0.5);
  auto row = [&](int index) { return view.Ui().list->CellOf(index)->Get<GameChatPlayerItem>(); };
  ASSERT_EQ(view.Ui().list->Count(), 1);
  EXPECT_EQ(row(0)->other->txtContent->text, "今晚一起打龙，<size=900>谁来？</size>");
  // 34 characters and 60 times x make 94, of which 60 are sent. The limit counts characters, not
  // the bytes of their UTF-8 form.
  view.Ui().inputField->SetText("红桃还是梅花？先凑对子，再看花色，第三章怕黑桃，我们一起来守城墙吧，" +
                                std::string(60, 'x'));
  Press(*view.Ui().btnSend);
  Settle();
  Step(0.5);
  ASSERT_EQ(view.Ui().list->Count(), 2);
  EXPECT_EQ(Engine::Utf8::Length(row(1)->mine->txtContent->text), 60u);
  // Enough time for the next message not to be refused as too fast.
  now += 6;
  Settle();
  Press(*view.Ui().btnEmoji);
  Picture("ChatEmojis");
  Press(*view.Ui().emojiRoot->Children()[3]->Get<Engine::Button>());
  Settle();
  Step(0.5);
  ASSERT_EQ(view.Ui().list->Count(), 3);
  EXPECT_TRUE(row(2)->mine->goEmoji->IsActive());
  Picture("Chat");
  Load();  // everything comes once more
  view.Ui().tabs->SetToggle(0);
  Settle();
  // Messages that were loaded before must not show twice.
  EXPECT_EQ(view.Ui().list->Count(), 3);
  view.Ui().tabs->SetToggle(1);
  Settle();
  EXPECT_EQ(view.Ui().list->Count(), 1);
  view.Ui().tabs->SetToggle(2);
  Settle();
  EXPECT_EQ(view.Ui().list->Count(), 0);
}

TEST_F(ChatTest, AChannelKeepsWhatWasSaidLast) {
  Enter("ada");
  Load();
  for (int i = 1; i <= 60; ++i) {
    Say(std::to_string(i));
    // Five seconds between messages are enough for all 60 to be accepted. The last 50 are kept, so
    // the oldest left is 11.
    now += 5;
    Settle();
  }
  for (auto* holder : Game().GetInstancesByType<IClearData>()) holder->ClearData();
  Enter("bob");
  Load();
  System().RefreshChatMsg(ChatChannelType::AllWorld, {}).Forget();
  Settle();
  const auto& kept = Model().GetChatMsg(ChatChannelType::AllWorld);
  ASSERT_EQ(kept.size(), 50u);
  EXPECT_EQ(kept.front().chat_content(), "11");
}

TEST_F(ChatTest, AnotherGuildsMessagesAreForgotten) {
  auto channels = [](int32_t guildChannel) {
    Protobuf::GetChannelDataResponse reply;
    auto& channel = *reply.add_channel_data_list();
    channel.set_type(2);
    channel.set_channel_id(guildChannel);
    return reply;
  };
  auto messages = [](int count) {
    std::vector<Protobuf::ChatMsgData> all(static_cast<size_t>(count));
    for (int i = 0; i < count; ++i) all[i].set_msg_id(i + 1);
    return all;
  };
  Model().SetChannelData(channels(7));
  Model().SetChatMsg(ChatChannelType::Guild, messages(280));
  // The ids 1 to 20 come a second time and are added all the same: 280 and 20 make 300. LastMsgId
  // stays at the highest id seen, 280, and doesn't fall back to 20.
  Model().SetChatMsg(ChatChannelType::Guild, messages(20));
  EXPECT_EQ(Model().GetChatMsg(ChatChannelType::Guild).size(), 300u);
  EXPECT_EQ(Model().GetChannelData(ChatChannelType::Guild).LastMsgId, 280);
  // One message more than 300 drops the old ones, and the list begins again with the new one
  // alone. Setting the same channel 7 again keeps it, while channel 8 means another guild and
  // empties the list.
  Model().SetChatMsg(ChatChannelType::Guild, messages(1));
  EXPECT_EQ(Model().GetChatMsg(ChatChannelType::Guild).size(), 1u);
  Model().SetChannelData(channels(7));
  EXPECT_EQ(Model().GetChatMsg(ChatChannelType::Guild).size(), 1u);
  Model().SetChannelData(channels(8));
  EXPECT_TRUE(Model().GetChatMsg(ChatChannelType::Guild).empty());
}

}  // namespace
}  // namespace App::Runtime::View
