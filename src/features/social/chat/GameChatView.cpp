/*
 * Draws the chat screen and turns taps into messages. A tap on a tab leads to Choose, which draws
 * what the model already holds and then asks the system for newer messages; the answer runs
 * AddNews a second time. Sending ends in the same refresh: Say hands the message to the system and
 * adds no row itself, so the player's own message also reaches the list by way of the model. The
 * chosen channel in type_ links these steps.
 */
#include "features/social/chat/GameChatView.h"

#include "features/social/leaderboard/PlayerCards.h"
#include "game/core/player/IPlayerModel.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/text/Text.h"
#include "game/interfaces/looks/IIndividuationModel.h"
#include "ui/kit/Children.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

using namespace Modules;

void BubbleDialog::UpdateBubble(const Protobuf::ChatMsgData& message) {
  const auto& sender = message.msg_sender();
  const auto* emoji = GetModel<IGameChatModel>()->GetGameChatEmojiCfgByEmojiId(message.emoji());
  // Both objects are switched for every message, because a recycled row may have shown the other
  // kind before.
  goText->SetActive(!emoji);
  goEmoji->SetActive(emoji != nullptr);
  if (emoji) ShowSprite(*imgEmoji, FindSprite(emoji->Icon));
  txtName->text = sender.name() + Text("【server{0}】", message.sender_world_id());
  txtContent->text = message.emoji() == IGameChatModel::TextMessage
                         ? message.chat_content()
                         : Text("[表情]");  // this version doesn't know the emoji
  head->SetHeadPortraitAndFrame(sender.curr_head_portrait(), sender.curr_head_frame());
  // The id and the name are copied into the handler, since the message may be gone when the player
  // taps.
  btnHead->SetClick([this, id = sender.player_id(), name = sender.name()] {
    Object().GetInParents<GameChatViewController>()->emojiPanel->SetActive(false);
    OpenCardOf(id, name);
  });
}

void GameChatPlayerItem::Set(const Protobuf::ChatMsgData& message) {
  bool isMine = message.msg_sender().player_id() == GetModel<IPlayerModel>()->PlayerId();
  // One bubble is active at a time and gets the data; the hidden one keeps its old content.
  other->Object().SetActive(!isMine);
  mine->Object().SetActive(isMine);
  (isMine ? mine : other)->UpdateBubble(message);
}

void GameChatView::OnCreate() {
  Ui().back->Set([this] { Close(); });
  auto choose = [this](ChatChannelType type) { return [this, type] { Choose(type); }; };
  // The order has to follow the values of ChatChannelType, because OnShow uses the value as the
  // index of the toggle: Guild = 2 is the third tab.
  Ui().tabs->Init({{.Name = "世界频道", .OnToggleIsOn = choose(ChatChannelType::AllWorld)},
                   {.Name = "本服频道", .OnToggleIsOn = choose(ChatChannelType::CurRealm)},
                   {.Name = "公会频道", .OnToggleIsOn = choose(ChatChannelType::Guild)}});
  Ui().btnSend->Init("发送", [this] {
    // Say reads the input field, so the field may be emptied only afterwards.
    Say(IGameChatModel::TextMessage);
    Ui().inputField->SetText("");
  });
  Ui().btnEmoji->SetClick([this] { Ui().emojiPanel->SetActive(!Ui().emojiPanel->IsActive()); });
  const auto& emojis = GetModel<IGameChatModel>()->GameChatEmojiItemDatas();
  for (auto [cell, emoji] : ShowEach(*Ui().emojiRoot, emojis)) {
    ShowSprite(*cell.Get<Engine::Image>(), FindSprite(emoji.Icon));
    cell.Get<Engine::Button>()->SetClick([this, id = emoji.EmojiID] {
      // The emoji's id replaces TextMessage. A draft in the input field stays there.
      Say(id);
      Ui().emojiPanel->SetActive(false);
    });
  }
}

void GameChatView::OnShow() {
  // The tab waits for GetReady, because AddNews needs the channel's id. The player may have closed
  // the screen by then, hence IfStillOpen.
  GetSystem<IGameChatSystem>()->GetReady(
      IfStillOpen(*this, [this] { Ui().tabs->SetToggle(static_cast<int>(Params().ChannelType)); }));
}

void GameChatView::Choose(ChatChannelType type) {
  // Set first, as Refresh and Say work on type_ and not on a parameter.
  type_ = type;
  // Show the known messages at once. But don't say that there are none before the server has answered.
  AddNews(type);
  // AddNews has just shown the hint if the page is empty. It is hidden again until the answer
  // comes; for channel -1 no answer comes, so there the hint stays.
  if (pages_[static_cast<size_t>(type)].channel != -1) Ui().goEmpty->SetActive(false);
  Refresh();
}

void GameChatView::Refresh() {
  // The type is captured with the request. If the player has changed tabs meanwhile, the answer
  // isn't drawn, but its messages wait in the model for the next Choose.
  auto show = IfStillOpen(*this, [this, type = type_] {
    if (type_ == type) AddNews(type);
  });
  GetSystem<IGameChatSystem>()->RefreshChatMsg(type_, show).Forget();
}

// Appends the messages whose id is above the last one shown. With 4 shown and 4, 5, 5, 6 in the
// model, it adds 5 and 6. This relies on ascending ids: a lower id that comes later is skipped.
void GameChatView::AddNews(ChatChannelType type) {
  IGameChatModel& model = *GetModel<IGameChatModel>();
  Page& page = pages_[static_cast<size_t>(type)];
  int64_t player = GetModel<IPlayerModel>()->PlayerId();
  int32_t channel = model.GetChannelData(type).ChannelId;
  // Another account or, say, another guild's channel starts with an empty page, so old messages
  // don't mix with new ones.
  if (page.player != player || page.channel != channel) page = {player, channel, {}};
  // The model may contain some messages twice.
  for (const ChatMsg& message : model.GetChatMsg(type))
    if (page.shown.empty() || message.msg_id() > page.shown.back().msg_id()) page.shown.push_back(message);
  ListAdapter<GameChatPlayerItem, ChatMsg>::On(*Ui().list).SetItems(page.shown, true);
  Ui().goEmpty->SetActive(page.shown.empty());
  // An empty page would give index -1.
  if (!page.shown.empty()) Ui().list->ScrollTo(static_cast<int>(page.shown.size()) - 1, 1);
}

void GameChatView::Say(int32_t emoji) {
  const IIndividuationModel& looks = *GetModel<IIndividuationModel>();
  const IPlayerModel& player = *GetModel<IPlayerModel>();
  ChatMsg message;
  message.set_type(static_cast<int32_t>(type_));
  message.mutable_msg_sender()->set_player_id(player.PlayerId());
  message.mutable_msg_sender()->set_name(looks.PlayerName());
  message.mutable_msg_sender()->set_curr_head_portrait(looks.CurrHeadPortrait());
  message.mutable_msg_sender()->set_curr_head_frame(looks.CurrHeadFrame());
  message.set_chat_content(Ui().inputField->GetText());
  message.set_sender_world_id(player.WorldId());
  message.set_emoji(emoji);
  // Milliseconds, unlike ChannelData::LastSendTime, which counts seconds.
  message.set_send_time(
      std::chrono::duration_cast<std::chrono::milliseconds>(std::chrono::system_clock::now().time_since_epoch())
          .count());
  // The result isn't needed here, because a refusal shows its own toast.
  GetSystem<IGameChatSystem>()
      ->SendChatMsg(GetModel<IGameChatModel>()->GetChannelData(type_).ChannelId, std::move(message))
      .Forget();
  Refresh();
}

}  // namespace App::Runtime::View
