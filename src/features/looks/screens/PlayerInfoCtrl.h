#pragma once
#include "engine/ui/Widgets.h"
#include "ui/kit/GenerateHeadItem.h"

namespace App::Runtime::View {

/// A player's name and id. The actions are only set on the player's own page.
struct PlayerInfoData {
  std::string Name, Id;
  std::function<void()> ChangeHeadFrame, ChangeName;
};

/// The header of a player's page.
class PlayerInfoCtrl : public Engine::Component {
 public:
  Engine::Ref<Engine::Text> txtName, txtId;
  Engine::Ref<GenerateHeadItem> head;
  Engine::Ref<Engine::Button> BtnChangeHeadFrame, BtnChangeName;
  Engine::Ref<Engine::SceneObject> ImgHeadFrameChange;

  void Show(const PlayerInfoData& data);
  void SetHeadPortraitAndFrame(int32_t headPortraitId, int32_t headFrameId) {
    head->SetHeadPortraitAndFrame(headPortraitId, headFrameId);
  }
};
BOOST_DESCRIBE_STRUCT(PlayerInfoCtrl, (), (txtName, txtId, head, BtnChangeHeadFrame, BtnChangeName, ImgHeadFrameChange))

}  // namespace App::Runtime::View
