#pragma once
#include "engine/ui/Widgets.h"
#include "features/dungeons/hunt/IPeakHuntModel.h"
#include "ui/kit/RedDotListener.h"

namespace App::Runtime::View {

/// The tab of one stage of the peak hunt.
class PeakHuntToggleItem : public Engine::Component {
 public:
  Engine::Ref<Engine::SceneObject> Lock, Txt;
  Engine::Ref<RedDotListener> redDotListener;
  Protobuf::EPeakHuntStage Stage{};

  void SetLock(bool isLock) {
    Lock->SetActive(isLock);
    Txt->SetActive(!isLock);
  }
  Engine::Toggle& Toggle() const { return Object().GetOrAdd<Engine::Toggle>(); }
};
BOOST_DESCRIBE_STRUCT(PeakHuntToggleItem, (), (Lock, Txt, redDotListener, Stage))

/// The tabs of all stages.
class PeakHuntStageToggles : public Engine::Component {
 public:
  void Init(std::function<void(Protobuf::EPeakHuntStage)> choose) {
    for (auto* item : Items())
      item->Toggle().onChanged.Add([item, choose](bool isOn) {
        if (isOn) choose(item->Stage);
      });
  }
  /// Marks a stage without calling back; stages after `last` are locked.
  void Show(Protobuf::EPeakHuntStage chosen, Protobuf::EPeakHuntStage last) {
    for (auto* item : Items()) {
      item->SetLock(item->Stage > last);
      item->Toggle().interactable = item->Stage <= last;
      item->Toggle().SetOnSilently(item->Stage == chosen);
    }
  }
  std::vector<PeakHuntToggleItem*> Items() const { return Object().GetAllBelow<PeakHuntToggleItem>(true); }
};
BOOST_DESCRIBE_STRUCT(PeakHuntStageToggles, (), ())

}  // namespace App::Runtime::View
