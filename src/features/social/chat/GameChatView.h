/*
 * Declares the chat screen, the rows of its list and the bubbles inside them. GameChatView keeps a
 * page of messages per channel and gives the chosen one to the list; a row picks the left or right
 * bubble, and the bubble fills its texts, images and head.
 */
#pragma once
#include <array>

#include "features/social/chat/IGameChatModel.h"
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/GeneralBack.h"
#include "ui/kit/GeneralButton.h"
#include "ui/kit/GeneralTagToggles.h"
#include "ui/kit/GenerateHeadItem.h"
#include "ui/kit/ListAdapter.h"

namespace App::Runtime::View {

/// A message next to the sender's head. Markup in it has no effect.
class BubbleDialog : public Engine::Component, public GameController {
 public:
  Engine::Ref<Engine::Text> txtName, txtContent;
  Engine::Ref<Engine::Image> imgEmoji;
  // UpdateBubble keeps exactly one of them active.
  Engine::Ref<Engine::SceneObject> goText, goEmoji;
  Engine::Ref<GenerateHeadItem> head;
  Engine::Ref<Engine::Button> btnHead;

  void UpdateBubble(const Protobuf::ChatMsgData& message);
};
// Boost.Describe makes the listed members visible to code that walks them by name, so a new
// reference has to be added here too.
BOOST_DESCRIBE_STRUCT(BubbleDialog, (), (txtName, txtContent, imgEmoji, goText, goEmoji, head, btnHead))

/// A message. The player's own ones are on the right.
class GameChatPlayerItem : public Engine::Component, public GameController {
 public:
  Engine::Ref<BubbleDialog> other, mine;

  void Set(const Protobuf::ChatMsgData& message);
};
BOOST_DESCRIBE_STRUCT(GameChatPlayerItem, (), (other, mine))

struct GameChatViewController : UIController {
  Engine::Ref<GeneralBack> back;
  Engine::Ref<GeneralTagToggles> tabs;
  Engine::Ref<Engine::RecyclingList> list;
  Engine::Ref<Engine::InputField> inputField;
  Engine::Ref<Engine::Button> btnEmoji;
  Engine::Ref<GeneralButton> btnSend;
  Engine::Ref<Engine::SceneObject> emojiPanel, emojiRoot, goEmpty;
};
BOOST_DESCRIBE_STRUCT(GameChatViewController, (UIController),
                      (back, tabs, list, inputField, btnEmoji, btnSend, emojiPanel, emojiRoot, goEmpty))

class GameChatView : public RecordScreen<GameChatViewController, GameChatViewParam>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;

 private:
  using ChatMsg = Protobuf::ChatMsgData;
  /// The messages shown for a channel. Cleared if the player or the channel changes.
  struct Page {
    int64_t player = 0;
    // Also the id of a channel that the player can't use.
    int32_t channel = -1;
    // Ids rise strictly, without duplicates; AddNews compares with the last one.
    std::vector<ChatMsg> shown;
  };
  void Choose(Modules::ChatChannelType type);
  void Refresh();
  // Redraws the list even if nothing is new, so `type` should be the chosen channel.
  void AddNews(Modules::ChatChannelType type);
  // `emoji` is an emoji's id, or TextMessage for plain text.
  void Say(int32_t emoji);

  // Indexed by the value of ChatChannelType, 0 to 2. Another channel needs a larger array.
  std::array<Page, 3> pages_;
  Modules::ChatChannelType type_{};
};

}  // namespace App::Runtime::View
