/*
 * Declares the book of jokers: the data its opener passes in, the item for one joker, and the
 * screen that puts these items in a grid with a count.
 */
#pragma once
#include "battle/screens/BattleScreen.h"
#include "engine/ui/RecyclingList.h"

namespace Cfg {
struct JokerCfg;
}

namespace App::Runtime::View {

struct BattleJokerIntroViewParam {
  // The pointers are not owned. Click handlers of the items keep them too, so the configs must
  // outlive the screen.
  std::vector<const Cfg::JokerCfg*> jokerCfgList;
  int32_t curJokerAccount = 0;  // how many of them the player has
};

/// A joker in the book; a tap explains it.
class JokerIntroItem : public Engine::Component, public GameController {
 public:
  Engine::Ref<Engine::Image> imgQuality, imgIcon, imgQualityTitle;
  Engine::Ref<Engine::Text> txtName, txtLock;
  Engine::Ref<Engine::Button> btnClick;
  Engine::Ref<Engine::SceneObject> objMask;
  void Set(const Cfg::JokerCfg* joker);
};
// Boost.Describe knows only the members named here, so a new field has to be added to this list as
// well.
BOOST_DESCRIBE_STRUCT(JokerIntroItem, (), (imgQuality, imgIcon, imgQualityTitle, txtName, txtLock, btnClick, objMask))

struct BattleJokerIntroViewController : UIController {
  Engine::Ref<Engine::RecyclingList> jokerIntroGridAdapter;
  Engine::Ref<Engine::Button> btnReturn;
  Engine::Ref<Engine::Text> txtCount;
};
BOOST_DESCRIBE_STRUCT(BattleJokerIntroViewController, (UIController), (jokerIntroGridAdapter, btnReturn, txtCount))

/// The book of all jokers.
class BattleJokerIntroView : public BattleScreen<BattleJokerIntroViewController, BattleJokerIntroViewParam> {
 protected:
  void OnCreate() override;
  void OnShow() override;
};

}  // namespace App::Runtime::View
