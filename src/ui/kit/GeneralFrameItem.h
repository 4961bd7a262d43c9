#pragma once
#include "game/core/GameArchitecture.h"
#include "ui/kit/FrameItem.h"

namespace App::Runtime::View {

/// The frames that a player can put around his head. A tap chooses one: an owned one can then be used, any other says
/// how it is won.
class GeneralFrameItem : public Engine::Component, public GameController {
 public:
  Engine::Ref<FrameItem> FrameItemPrefab;   // below the object that the cells are to stand in
  Engine::Ref<Engine::SceneObject> InUseF;  // shown while the chosen one is in use
  Engine::Ref<Engine::Text> tempFromeDesc;
  Engine::Ref<Engine::Button> Btn_FrameChoose;  // uses the chosen one
  int32_t chooseIndex = 0;                      // the id of the chosen frame

  void CreateFrameItem(int32_t id, bool owned, bool inUse, bool chosen);
  /// Chooses a frame.
  void RefreshFrameList(int32_t chooseId);
  void ShowFrameDescription(int32_t chooseId);
  /// Marks the one in use.
  void RefreshFrameTemp(int32_t tempId);
  /// Takes all cells away, before the list is filled anew.
  void Clear();

 private:
  std::vector<Engine::Ref<FrameItem>> m_FrameItems;
};
BOOST_DESCRIBE_STRUCT(GeneralFrameItem, (), (FrameItemPrefab, InUseF, tempFromeDesc, Btn_FrameChoose))

}  // namespace App::Runtime::View
