#pragma once
#include "features/social/leaderboard/GuildFlag.h"
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/GeneralButton.h"
#include "ui/kit/ListAdapter.h"

namespace App::Runtime::View {

struct GuildIconItemData {
  int32_t IconId = 0;  // row of TbGuildIcon
};

/// A flag that can be selected.
class GuildIconItem : public Engine::Component, public GameController {
 public:
  Engine::Ref<GuildFlag> flag;
  Engine::Ref<Engine::SceneObject> goChosen, goMark;  // behind the flag, and on it

  void SetData(const GuildIconItemData& data);
};
BOOST_DESCRIBE_STRUCT(GuildIconItem, (), (flag, goChosen, goMark))

struct GuildCreatPopupViewParam {
  bool IsCreateNewGuild = false;  // otherwise the player's guild gets another flag
};

struct GuildCreatPopupViewController : UIController {
  Engine::Ref<Engine::Text> txtTitle;
  Engine::Ref<Engine::Button> btnClose;
  Engine::Ref<Engine::SceneObject> createPanel, iconPanel;
  Engine::Ref<GuildFlag> flag;
  Engine::Ref<Engine::InputField> inputName, inputDesc;
  Engine::Ref<GeneralButton> btnCreate, btnConfirm, btnBack;
  Engine::Ref<Engine::Image> imgBg, imgIcon;
  Engine::Ref<Engine::RecyclingList> list;
};
BOOST_DESCRIBE_STRUCT(GuildCreatPopupViewController, (UIController),
                      (txtTitle, btnClose, createPanel, iconPanel, flag, inputName, inputDesc, btnCreate, btnConfirm,
                       btnBack, imgBg, imgIcon, list))

/// Founds a guild, or changes the flag of the player's own.
class GuildCreatPopupView : public RecordScreen<GuildCreatPopupViewController, GuildCreatPopupViewParam>,
                            public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;

 private:
  void ShowCreatePanel();
  void ShowIconPanel();
  void ShowIcon();
};

}  // namespace App::Runtime::View
