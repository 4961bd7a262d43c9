#pragma once
#include "game/core/GameArchitecture.h"
#include "ui/kit/AvatorItem.h"

namespace App::Runtime::View {

/// The portraits that a player can be seen with, as `GeneralFrameItem` has the frames.
class GeneralAvatorItem : public Engine::Component, public GameController {
 public:
  Engine::Ref<AvatorItem> avatorItemPrefab;  // below the object that the cells are to stand in
  Engine::Ref<Engine::SceneObject> InUseA;   // shown while the chosen one is in use
  Engine::Ref<Engine::Text> tempAvatorDesc;
  Engine::Ref<Engine::Button> Btn_AvatorChosse;  // uses the chosen one
  int32_t chooseIndex = 0;                       // the id of the chosen portrait

  void CreateAvatorItem(int32_t id, bool owned, bool inUse, bool chosen);
  /// Chooses a portrait.
  void RefreshAvatorList(int32_t chooseId);
  void ShowHeadDescription(int32_t chooseId);
  /// Marks the one in use.
  void RefreshAvatorTemp(int32_t tempId);
  /// For a list that is filled anew.
  void Clear();

 private:
  std::vector<Engine::Ref<AvatorItem>> m_AvatorItems;
};
BOOST_DESCRIBE_STRUCT(GeneralAvatorItem, (), (avatorItemPrefab, InUseA, tempAvatorDesc, Btn_AvatorChosse))

}  // namespace App::Runtime::View
