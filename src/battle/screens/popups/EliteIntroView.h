#pragma once
#include "battle/levels/LevelScreens.h"
#include "battle/screens/BattleScreen.h"
#include "engine/ui/RecyclingList.h"

namespace App::Runtime::View {

/// A rule that makes an elite chapter harder.
class EliteIntroItem : public Engine::Component {
 public:
  Engine::Ref<Engine::Image> imgIcon;
  Engine::Ref<Engine::Text> txtName, txtDesc;
  void Set(const Cfg::ChapterWordEntryCfg* entry);
};
BOOST_DESCRIBE_STRUCT(EliteIntroItem, (), (imgIcon, txtName, txtDesc))

struct EliteIntroViewController : UIController {
  Engine::Ref<Engine::Button> btnClose;
  Engine::Ref<Engine::RecyclingList> eliteIntroListAdapter;
  Engine::Ref<Engine::Text> txtTitle;
};
BOOST_DESCRIBE_STRUCT(EliteIntroViewController, (UIController), (btnClose, eliteIntroListAdapter, txtTitle))

/// Explains the rules of an elite chapter before it starts.
class EliteIntroView : public RecordScreen<EliteIntroViewController, Fight::EliteIntroViewParam> {
 protected:
  void OnCreate() override;
  void OnShow() override;
  void OnClose() override;
};

}  // namespace App::Runtime::View
