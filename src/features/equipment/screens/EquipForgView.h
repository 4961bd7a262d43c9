#pragma once
#include "features/equipment/screens/EquipHero.h"
#include "game/core/popups/PopupParams.h"
#include "game/interfaces/equipment/EquipViewParams.h"
#include "ui/kit/GeneralBack.h"
#include "ui/kit/GeneralResBar.h"

namespace App::Runtime::View {

/// A part in the forge's row of six. A tap chooses what is worn there.
class ForgEquipItem : public Engine::Component {
 public:
  Engine::Ref<Engine::SceneObject> BgWear;  // marks the selected one
  Engine::Ref<EquipWearItem> _equipWearItem;
  Engine::Ref<Engine::Text> _partName;

  void RefreshView(Cfg::EquipPartType part, const Modules::EquipItem& item, bool isSelect, bool showStars,
                   const std::string& redDotPath);
};
BOOST_DESCRIBE_STRUCT(ForgEquipItem, (), (BgWear, _equipWearItem, _partName))

struct EquipForgViewController : UIController {
  Engine::Ref<View::GeneralBack> GeneralBack;
  Engine::Ref<GeneralResBar> ResBar;
  Engine::Ref<Engine::SceneObject> ChildViewRoot, Equips, places;
};
BOOST_DESCRIBE_STRUCT(EquipForgViewController, (UIController), (GeneralBack, ResBar, ChildViewRoot, Equips, places))

/// The forge: five crafts, each a page of its own, and the six pieces that the player wears.
class EquipForgView : public RecordScreen<EquipForgViewController, EquipForgViewParams>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;

 private:
  struct Page;
  static const std::vector<Page>& Pages();
  void ChangeView(const Page& page);
  void DrawParts();

  Modules::EquipItem item_;
  const Page* page_ = nullptr;
};

}  // namespace App::Runtime::View
