#pragma once
#include "engine/ui/RecyclingList.h"
#include "features/activities/draws/OpActivityWishBoxModel.h"
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/GeneralItem.h"
#include "ui/kit/HeroItem.h"

/// The items that can be wished for. A tap opens an item's tips, where it can be chosen.
namespace App::Runtime::View {

struct WishHeroData {
  HeroItemData Hero;
  bool IsOwned = false, IsSelected = false;
};

class WishHeroItem : public Engine::Component {
 public:
  Engine::Ref<HeroItem> hero;
  Engine::Ref<Engine::SceneObject> goSelected, goNotOwned;

  void SetData(const WishHeroData& data);
};
BOOST_DESCRIBE_STRUCT(WishHeroItem, (), (hero, goSelected, goNotOwned))

struct WishEquipData {
  int32_t ItemId = 0;
  std::string Name;
  bool IsSelected = false;
  std::function<void()> OnClick;
};

class WishEquipItem : public Engine::Component {
 public:
  Engine::Ref<GeneralItem> _generalItem;
  Engine::Ref<Engine::Text> _nameText;

  void SetData(const WishEquipData& data);
};
BOOST_DESCRIBE_STRUCT(WishEquipItem, (), (_generalItem, _nameText))

struct WishBoxSelectController : UIController {
  Engine::Ref<Engine::RecyclingList> commonGridAdapter;
};
BOOST_DESCRIBE_STRUCT(WishBoxSelectController, (UIController), (commonGridAdapter))

class WishBoxSelectView : public Screen<WishBoxSelectController>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;
  virtual void Fill(const Modules::OperationActivityWishBoxData& activity, const Cfg::WishBoxCfg& box) = 0;
  void Select(int32_t itemId);
};

class WishBoxSelectHeroView : public WishBoxSelectView {
 protected:
  void Fill(const Modules::OperationActivityWishBoxData& activity, const Cfg::WishBoxCfg& box) override;
};

class WishBoxSelectEquipView : public WishBoxSelectView {
 protected:
  void Fill(const Modules::OperationActivityWishBoxData& activity, const Cfg::WishBoxCfg& box) override;
};

}  // namespace App::Runtime::View
