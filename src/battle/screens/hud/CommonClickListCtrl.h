#pragma once
#include "engine/skeleton/Skeleton.h"
#include "engine/ui/Widgets.h"

namespace App::Runtime::View {

/// A sign to be pressed, with what it is about.
struct CommonClickData {
  Engine::SpriteRef Icon, Frame;  // without a frame, that of the template stays
  int32_t BondLevel = 0;          // how often the bond was awakened
  bool PlayEffect = false;        // it is new
  std::function<void()> OnClick;
};

class CommonClickItem : public Engine::Component {
 public:
  Engine::Ref<Engine::Button> button;
  Engine::Ref<Engine::Image> imgBg, imgIcon, imgIconBorder;
  Engine::Ref<Engine::SkeletonGraphic> skeletonView;

  void Show(const CommonClickData& data);
};
BOOST_DESCRIBE_STRUCT(CommonClickItem, (), (button, imgBg, imgIcon, imgIconBorder, skeletonView))

/// A row of them. Where there are more than it has room for, they overlap like cards in a hand.
class CommonClickListCtrl : public Engine::Component {
 public:
  float room = 0;  // width; 0: any

  void SetItems(const std::vector<CommonClickData>& items);
};
BOOST_DESCRIBE_STRUCT(CommonClickListCtrl, (), (room))

}  // namespace App::Runtime::View
