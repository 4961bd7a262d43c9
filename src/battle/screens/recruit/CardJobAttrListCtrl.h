#pragma once
#include "battle/screens/BattleScreen.h"

namespace App::Runtime::View {

/// The rules of a level that make some ranks and suits stronger or weaker; a tap on one explains it.
class CardJobAttrListCtrl : public Engine::Component {
 public:
  Engine::Ref<Engine::SceneObject> list;
  Engine::Ref<Engine::Button> cardJobAttrTips;
  Engine::Ref<Engine::Image> imgIcon;
  Engine::Ref<Engine::Text> txtName, txtDesc;

  void Show(const std::vector<Fight::CardJobAttrLevelData>& rules);

 private:
  void ShowTips(const Fight::CardJobAttrLevelData& rule);
};
BOOST_DESCRIBE_STRUCT(CardJobAttrListCtrl, (), (list, cardJobAttrTips, imgIcon, txtName, txtDesc))

}  // namespace App::Runtime::View
