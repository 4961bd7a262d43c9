/*
 * Declares the screen that previews portraits, frames and titles and puts them on. Its own state
 * is tab_ and chosen_: Open and Choose write it, and Draw turns it into what the widgets show.
 * Code that changes either field has to call Draw afterwards, since the fields themselves update
 * nothing.
 */
#pragma once
#include "features/looks/screens/LookCell.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/GeneralBack.h"
#include "ui/kit/GeneralButton.h"

namespace App::Runtime::View {

struct IndividuationSettingViewController : UIController {
  Engine::Ref<Engine::SceneObject> HeadTrans, NickNameTrans;
  Engine::Ref<Engine::Image> HeadPortrait, HeadFrame, NickName;
  Engine::Ref<Engine::Text> Name, Desc, NickNameDuration;
  Engine::Ref<Engine::Toggle> HeadPortraitTog, HeadFrameTog, NickNameTog;
  Engine::Ref<Engine::RecyclingList> list;
  Engine::Ref<GeneralButton> UseBtn;
  Engine::Ref<GeneralBack> generalBack;
};
BOOST_DESCRIBE_STRUCT(IndividuationSettingViewController, (UIController),
                      (HeadTrans, NickNameTrans, HeadPortrait, HeadFrame, NickName, Name, Desc, NickNameDuration,
                       HeadPortraitTog, HeadFrameTog, NickNameTog, list, UseBtn, generalBack))

/// All portraits, frames and titles in the game, with a large preview of the selected ones.
class IndividuationSettingView : public Screen<IndividuationSettingViewController>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;

 private:
  // Returns a reference, so it serves for reading and for writing. The enum value is the index,
  // and a fourth LookKind would need a larger chosen_.
  int32_t& Chosen(LookKind kind) { return chosen_[static_cast<size_t>(kind)]; }
  void Open(LookKind tab);
  void Choose(LookKind kind, int32_t id);
  void Draw();
  void DrawPreview();
  void Use();

  // Starts as the zero value, which is HeadPortrait.
  LookKind tab_{};
  std::array<int32_t, 3> chosen_{};  // by kind
};

}  // namespace App::Runtime::View
