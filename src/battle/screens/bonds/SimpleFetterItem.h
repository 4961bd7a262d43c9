#pragma once
#include "battle/screens/bonds/BondLooks.h"
#include "ui/kit/ListAdapter.h"

namespace App::Runtime::View {

/// A short line on a bond, grey while it has too few cards. A tap explains it.
class SimpleFetterItem : public Engine::Component {
 public:
  Engine::Ref<Engine::Image> imgIcon, imgBg;
  Engine::Ref<Engine::Text> txtName, txtLvl;
  Engine::Ref<Engine::Button> btnClick;

  void Set(const Fight::FetterItemBase& bond);
};
BOOST_DESCRIBE_STRUCT(SimpleFetterItem, (), (imgIcon, imgBg, txtName, txtLvl, btnClick))

using BattleSimpleFetterListAdapter = ListAdapter<SimpleFetterItem, Fight::FetterItemBase>;

}  // namespace App::Runtime::View
