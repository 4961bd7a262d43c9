#pragma once
#include "battle/cards/CardEvents.h"
#include "battle/screens/BattleScreen.h"
#include "battle/screens/hand/HeroFace.h"
#include "engine/ui/RecyclingList.h"

namespace App::Runtime::View {

/// Announces a special hand: its cards are shown in large, with a sound of their own.
class FetterEffectCtrl : public Engine::Component {
 public:
  Engine::Ref<Engine::SkeletonGraphic> skeletonView;
  Engine::Ref<Engine::SceneObject> CardParent;
  Engine::Ref<Engine::Text> txtName;
  std::vector<std::string> skeletons;  // one for each type

  void PlayEffect(const Fight::BattleFetterViewParam::PlayFetterEffectEvent& event);
};
BOOST_DESCRIBE_STRUCT(FetterEffectCtrl, (), (skeletonView, CardParent, txtName, skeletons))

/// A bond that has risen.
class BattleFetterItem : public Engine::Component, public GameController {
 public:
  Engine::Ref<Engine::Image> imgBg, imgIcon;
  Engine::Ref<Engine::Text> txtName, txtHand, txtLvl, txtDesc;
  Engine::Ref<Engine::SkeletonGraphic> skeEffect;
  void Set(const Fight::FetterItemBase& bond);
};
BOOST_DESCRIBE_STRUCT(BattleFetterItem, (), (imgBg, imgIcon, txtName, txtHand, txtLvl, txtDesc, skeEffect))

struct BattleFetterViewController : UIController {
  Engine::Ref<FetterEffectCtrl> fetterEffectCtrl;
  Engine::Ref<Engine::RecyclingList> battleFetterListAdapter;
  Engine::Ref<Engine::RectTransform> rectKuang;
  Engine::Ref<Engine::SkeletonGraphic> skeletonActive;
  Engine::Ref<Engine::Button> btnClose;
  Engine::Ref<Engine::Text> txtTitle;
};
BOOST_DESCRIBE_STRUCT(BattleFetterViewController, (UIController),
                      (fetterEffectCtrl, battleFetterListAdapter, rectKuang, skeletonActive, btnClose, txtTitle))

/// Announces bonds that the hand has just formed or raised: first the special hands one by one, then all bonds in a
/// list.
class BattleFetterView : public RecordScreen<BattleFetterViewController, Fight::BattleFetterViewParam>,
                         public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;
  void OnClose() override;

 private:
  void PlayNext();
  void ShowActiveFetter();

  size_t next_ = 0;  // index of the next special hand
  Engine::Timer timer_;
};

}  // namespace App::Runtime::View
