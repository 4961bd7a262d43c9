#pragma once
#include "engine/skeleton/Skeleton.h"
#include "engine/ui/Widgets.h"

namespace App::Runtime::View {

/// An icon to tap, with what it stands for.
struct CommonClickData {
  Engine::SpriteRef Icon, Frame;  // null `Frame`: keeps that of the template
  int32_t BondLevel = 0;          // how many times the bond was awakened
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

/// A row of icons. The more there are, the smaller they get; if there are still too many for its width, they overlap.
class CommonClickListCtrl : public Engine::Component {
 public:
  float room = 0;  // the available width; 0: unlimited

  void SetItems(const std::vector<CommonClickData>& items);

 private:
  float size_ = 0;  // of an icon that has enough room
};
BOOST_DESCRIBE_STRUCT(CommonClickListCtrl, (), (room))

}  // namespace App::Runtime::View
