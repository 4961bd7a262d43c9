#pragma once
#include "features/shop/gifts/GiftPackItemViewModel.h"
#include "game/core/GameArchitecture.h"
#include "ui/kit/GeneralButton.h"

namespace App::Runtime::View {

/// A row in a list of goods, with the button to get them.
class GiftPackItem : public Engine::Component, public GameController {
 public:
  Engine::Ref<Engine::Image> imgBg;
  Engine::Ref<Engine::Text> txtName, txtBuyLimit, txtDiscount;
  Engine::Ref<Engine::SceneObject> goDiscount, itemRoot, goLock;
  Engine::Ref<GeneralButton> button;

  void SetData(const GiftPackItemViewModel& data);
};
BOOST_DESCRIBE_STRUCT(GiftPackItem, (),
                      (imgBg, txtName, txtBuyLimit, txtDiscount, goDiscount, itemRoot, goLock, button))

struct SuperGiftPackItemData {
  std::string Title, TxtValue, BtnPayName;
  std::vector<GiftPackItemViewModel> ListData;  // by id; the last one is the bundle
  std::function<void()> OnPurchase;
  bool IsLock = false;  // whether it can be bought, in spite of the name
};

/// A bundle of several packs: shows what it contains in addition to them.
class SuperGiftItem : public Engine::Component {
 public:
  Engine::Ref<Engine::Text> txtTitle, txtValue;
  Engine::Ref<Engine::SceneObject> itemRoot, goLock;
  Engine::Ref<GeneralButton> payButton;

  void Set(const SuperGiftPackItemData& data);
  static std::vector<GeneralItemData> Extras(const std::vector<GiftPackItemViewModel>& packs);
};
BOOST_DESCRIBE_STRUCT(SuperGiftItem, (), (txtTitle, txtValue, itemRoot, goLock, payButton))

}  // namespace App::Runtime::View
