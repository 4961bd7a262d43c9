/*
 * Keeps the latest messages of each channel in shared records and hands them to clients that ask
 * for what is newer than the last id they name. A channel is a number worked out from the caller's
 * own world and guild, so there is no list of members. Sending and reading both work the caller's
 * channels out again and refuse a number that isn't among them.
 */
#include "Features.h"
#include "Players.h"
#include "config/Tables.h"
#include "config/economy/Guilds.h"
#include "engine/base/Utf8.h"
#include "game/chat.pb.h"
#include "social/Looks.h"

/// Chat messages: to everybody, to the player's world, and to his guild.
namespace Backend {
namespace {

namespace G = App::Protobuf;

enum ChannelType : int32_t { OfAll, OfWorld, OfGuild };
// The ranges keep the kinds of channels apart: world 5 has channel 1005 and guild 42 has channel
// 1000042. World numbers have to stay below 999000 for that.
constexpr int32_t AllWorlds = 1, FirstWorld = 1000, FirstGuild = 1000000;  // ids of channels
constexpr int32_t Text = 999;                                              // the emoji number of text messages
constexpr size_t LongestText = 60, MostMessages = 50;

// The sender's name and looks are copied in when he writes, so old messages keep showing him as he
// was then.
struct Message {
  int64_t id = 0, player = 0, time = 0;
  std::string name, text;
  int32_t portrait = 0, frame = 0, world = 0, emoji = 0;
};
BOOST_DESCRIBE_STRUCT(Message, (), (id, player, time, name, text, portrait, frame, world, emoji))

/// The latest messages of a channel.
struct Chat {
  static constexpr std::string_view Record = "chat";
  std::vector<Message> messages;
};
BOOST_DESCRIBE_STRUCT(Chat, (), (messages))

/// Ids increase across all channels.
struct LastMessage {
  static constexpr std::string_view Record = "lastMessage";
  int64_t id = 0;
};
BOOST_DESCRIBE_STRUCT(LastMessage, (), (id))

int32_t ChannelOf(const Call& call, int32_t type) {
  // The hook may be unset. That counts as having no guild, and the guild channel is then -1.
  int64_t guild = call.features.guildOf ? call.features.guildOf(call) : 0;
  return type == OfAll     ? AllWorlds
         : type == OfWorld ? FirstWorld + call.world
         : guild           ? FirstGuild + static_cast<int32_t>(guild)
                           : -1;
}

/// Returns the type of a channel. Refuses channels that the player isn't in, or has left.
int32_t TypeOf(const Call& call, int32_t channel) {
  // The test for a positive number matters to players without a guild: their guild channel is -1,
  // and a request for channel -1 would otherwise match it.
  for (int32_t type : {OfAll, OfWorld, OfGuild})
    if (channel > 0 && channel == ChannelOf(call, type)) return type;
  throw Refusal("您不在这个频道");
}

/// One record for each channel, whichever world the request comes from.
Chat& Messages(Call& call, int32_t channel) { return call.store.Shared().Get<Chat>(std::to_string(channel)); }

void ListChannels(Call& call) {
  auto& reply = call.Reply<G::GetChannelDataResponse>();
  for (int32_t type : {OfAll, OfWorld, OfGuild})
    if (int32_t id = ChannelOf(call, type); id > 0) {
      auto& channel = *reply.add_channel_data_list();
      channel.set_channel_id(id);
      channel.set_type(type);
      channel.set_realm_id(call.world);
      // Undoes the sum in ChannelOf: channel 1000042 belongs to guild 42.
      channel.set_guild_id(type == OfGuild ? id - FirstGuild : 0);
    }
}

void Say(Call& call) {
  const auto& request = call.Get<G::SendChatMsgRequest>();
  int32_t channel = request.channel_id(), emoji = request.chat_msg().emoji();
  // Called only for its refusal. It has to come before Messages, which takes the channel's number
  // as it is.
  TypeOf(call, channel);
  // Words count only with the emoji number 999. With another number they are dropped, and the
  // number must be in the emoji table.
  std::string text = emoji == Text ? Clean(request.chat_msg().chat_content(), LongestText) : "";
  if (emoji == Text ? IsBlank(Engine::Utf8::Decode(text)) : !call.tables.GameChatEmoji.GetOrDefault(emoji))
    throw Refusal("不能发送空消息！");
  const Looks& looks = call.My<Looks>();
  auto& messages = Messages(call, channel).messages;
  // The counter is raised before use, so the first id is 1 and a client that asks with 0 gets
  // every message kept.
  messages.push_back({.id = ++call.store.Shared().Get<LastMessage>().id,
                      .player = call.My<Player>().id,
                      .time = call.now,
                      .name = looks.name,
                      .text = text,
                      .portrait = looks.portrait,
                      .frame = looks.frame,
                      .world = call.world,
                      .emoji = emoji});
  // Each call adds one message, so removing one is enough: the 51st pushes out the oldest.
  if (messages.size() > MostMessages) messages.erase(messages.begin());
}

void TellNews(Call& call) {
  const auto& request = call.Get<G::RefreshMsgRequest>();
  int32_t type = TypeOf(call, request.channel_id());
  auto& reply = call.Reply<G::RefreshMsgResponse>();
  for (const Message& message : Messages(call, request.channel_id()).messages) {
    if (message.id <= request.msg_id()) continue;
    auto& told = *reply.add_chat_msg_data_list();
    told.set_msg_id(message.id);
    told.set_type(type);
    told.set_chat_content(message.text);
    told.set_sender_world_id(message.world);
    told.set_emoji(message.emoji);
    // Records hold times in the unit of call.now, and clients get them a thousand times larger:
    // 1700000000 becomes 1700000000000.
    told.set_send_time(message.time * 1000);
    auto& sender = *told.mutable_msg_sender();
    sender.set_player_id(message.player);
    sender.set_name(message.name);
    sender.set_curr_head_portrait(message.portrait);
    sender.set_curr_head_frame(message.frame);
  }
}

}  // namespace

void AddChat(Features& all) {
  all.Add("api/v1/GameChat/GetChannelData", ListChannels);
  all.Add("api/v1/GameChat/SendChatMsg", Say);
  all.Add("api/v1/GameChat/RefreshChatMsg", TellNews);
}

}  // namespace Backend
