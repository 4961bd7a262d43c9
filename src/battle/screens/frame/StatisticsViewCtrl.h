#pragma once
#include "battle/screens/BattleScreen.h"
#include "battle/world/BattleSystem.h"
#include "engine/ui/RecyclingList.h"

namespace App::Runtime::View {

/// The damage done by one member of the player's side. The bar is relative to the highest damage.
struct HeroDamageItemData {
  Fight::CommonHurtInfo Info;
  float Share = 0;
};

class HeroDamageItem : public Engine::Component {
 public:
  Engine::Ref<Engine::Image> imgQuality, imgIcon, bar;
  Engine::Ref<Engine::Text> txtDamage, txtSecondHurt;
  Engine::Ref<Engine::SceneObject> starParent;

  void Set(const HeroDamageItemData& data);
};
BOOST_DESCRIBE_STRUCT(HeroDamageItem, (), (imgQuality, imgIcon, bar, txtDamage, txtSecondHurt, starParent))

/// The damage done by each member of the player's side, the highest first.
class StatisticsViewCtrl : public Engine::Component, public GameController {
 public:
  Engine::Ref<Engine::RecyclingList> listAdapter;
  Engine::Ref<Engine::Text> txtPortTitle, txtStarTitle, txtTotalDamage, txtSecDamage;

  void Show();
};
BOOST_DESCRIBE_STRUCT(StatisticsViewCtrl, (), (listAdapter, txtPortTitle, txtStarTitle, txtTotalDamage, txtSecDamage))

}  // namespace App::Runtime::View
