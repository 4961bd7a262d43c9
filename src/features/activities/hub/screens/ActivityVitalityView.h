/*
 * Declares the meal screen, its list items and the data passed between them. The view builds one
 * VitalityItemData per meal, and the item turns it into texts, pictures and a button.
 */
#pragma once
#include "engine/ui/RecyclingList.h"
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/GeneralButton.h"
#include "ui/kit/GeneralItem.h"

namespace Cfg {
// Declared without a definition, which is enough for the pointers below and spares includers the
// config tables.
struct VitalityCfg;
}
namespace App::Runtime::Modules {
struct ActivityVitalityData;
}

namespace App::Runtime::View {

struct VitalityItemData {
  // Neither pointer is owned, and Set reads both without a check, so they must be filled in.
  const Modules::ActivityVitalityData* VitalityData = nullptr;
  const Cfg::VitalityCfg* VitalityCfg = nullptr;
  std::function<void()> ReceiveAction;
};

/// A meal, its hours, and whether the player has had it.
class VitalityItem : public Engine::Component {
 public:
  Engine::Ref<Engine::Text> title, timeDesc, receiveLeftNum, txtGetNow, txtGetTimes;
  Engine::Ref<Engine::Image> icon, bg;
  Engine::Ref<GeneralItem> rewardItem;
  Engine::Ref<GeneralButton> btn;

  void Set(const VitalityItemData& data);
};
// Boost.Describe exposes the members named here, so a new widget has to be added to this list too.
BOOST_DESCRIBE_STRUCT(VitalityItem, (),
                      (title, timeDesc, receiveLeftNum, txtGetNow, txtGetTimes, icon, bg, rewardItem, btn))

struct ActivityVitalityViewController : UIController {
  Engine::Ref<Engine::RecyclingList> ItemsAdapter;
};
BOOST_DESCRIBE_STRUCT(ActivityVitalityViewController, (UIController), (ItemsAdapter))

class ActivityVitalityView : public Screen<ActivityVitalityViewController>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override { Refresh(); }

 private:
  void Refresh();
};

}  // namespace App::Runtime::View
