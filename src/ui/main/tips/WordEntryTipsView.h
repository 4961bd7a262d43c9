#pragma once
#include "engine/ui/Widgets.h"
#include "framework/base/extensions/RectExtension.h"
#include "game/core/popups/PopupParams.h"

namespace Cfg {
struct ChapterWordEntryCfg;
}

namespace App::Runtime::View {

/// A twist in the rules of an elite chapter: its icon and name. A tap explains it.
class WordEntryItem : public Engine::Component {
 public:
  Engine::Ref<Engine::Button> btn;
  Engine::Ref<Engine::Image> imgIcon;
  Engine::Ref<Engine::Text> txtName;
  void Set(const Cfg::ChapterWordEntryCfg& entry);
};
BOOST_DESCRIBE_STRUCT(WordEntryItem, (), (btn, imgIcon, txtName))

struct WordEntryTipsViewParam {
  const Cfg::ChapterWordEntryCfg* WordEntryCfg = nullptr;
  Kestrel::Core::Extensions::PivotPresets Pivot =
      Kestrel::Core::Extensions::PivotPresets::BottomCenter;  // of the panel, from the tap
  float OffsetY = 100;
  std::function<void()> OnClose;
};

struct WordEntryTipsViewController : UIController {
  Engine::Ref<Engine::RectTransform> root;
  Engine::Ref<WordEntryItem> wordEntryItem;
  Engine::Ref<Engine::Text> txtTitle, txtDesc;
};
BOOST_DESCRIBE_STRUCT(WordEntryTipsViewController, (UIController), (root, wordEntryItem, txtTitle, txtDesc))

class WordEntryTipsView : public RecordScreen<WordEntryTipsViewController, WordEntryTipsViewParam> {
 protected:
  void OnShow() override;
  void OnClose() override;

 private:
  std::vector<std::function<void()>> onClose_;  // of every entry explained since it was opened
};

}  // namespace App::Runtime::View
