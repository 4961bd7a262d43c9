#pragma once
#include "features/social/leaderboard/GuildFlag.h"
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "game/interfaces/social/guild/GuildEvents.h"
#include "game/interfaces/social/guild/GuildRecords.h"
#include "ui/kit/DungeonCommonTitle.h"
#include "ui/kit/GeneralBack.h"
#include "ui/kit/GeneralButton.h"
#include "ui/kit/GeneralProgressBar.h"
#include "ui/kit/GeneralResBar.h"
#include "ui/kit/GenerateHeadItem.h"
#include "ui/kit/ListAdapter.h"

namespace Cfg {
enum class FeatureType : int32_t;
}

namespace App::Runtime::View {

/// A member of the guild. The player's own row has a paper background.
class GuildGreatHallItem : public Engine::Component, public GameController {
 public:
  Engine::Ref<GenerateHeadItem> head;
  Engine::Ref<Engine::Button> btnHead, btnSetting;
  Engine::Ref<Engine::Text> txtJob, txtName, txtPower, txtContribution, txtOnline;
  Engine::Ref<Engine::SceneObject> goJob, goMine;
  Engine::Ref<Engine::Image> imgPower;
  Engine::Color usualInk, ownInk;

  void SetData(const Modules::GuildMemberDbModel& member);
};
BOOST_DESCRIBE_STRUCT(GuildGreatHallItem, (),
                      (head, btnHead, btnSetting, txtJob, txtName, txtPower, txtContribution, txtOnline, goJob, goMine,
                       imgPower, usualInk, ownInk))

/// A text that says when a member was last online.
std::string_view LastOnline(double hoursAgo);

/// An entry in the menu of a member.
class GuildSettingPopupItem : public Engine::Component {
 public:
  using Pairs = std::vector<std::pair<std::string_view, std::function<void()>>>;

  Engine::Ref<Engine::Text> name;

  void SetItem(std::string_view label, std::function<void()> action);
  /// Fills the menu `parent`, whose first child is the template.
  static void Set(Engine::SceneObject& parent, const Pairs& pairs);
};
BOOST_DESCRIBE_STRUCT(GuildSettingPopupItem, (), (name))

struct GuildGreatHallViewController : UIController {
  Engine::Ref<GeneralResBar> resBar;
  Engine::Ref<GeneralBack> back;
  Engine::Ref<DungeonCommonTitle> title;
  Engine::Ref<GuildFlag> flag;
  Engine::Ref<Engine::Text> txtName, txtLevel, txtMembers, txtPower, txtDesc;
  Engine::Ref<GeneralProgressBar> exp;
  Engine::Ref<Engine::Button> btnDesc;
  Engine::Ref<GeneralButton> btnDonate;
  Engine::Ref<Engine::RecyclingList> list;
  Engine::Ref<Engine::SceneObject> popup, popupRows;
  Engine::Ref<Engine::RectTransform> popupDesk;
  Engine::Ref<Engine::Button> btnMask;
  Engine::Ref<Engine::Hole> rowHole;  // keeps the member's row bright while the menu is open
};
BOOST_DESCRIBE_STRUCT(GuildGreatHallViewController, (UIController),
                      (resBar, back, title, flag, txtName, txtLevel, txtMembers, txtPower, txtDesc, exp, btnDesc,
                       btnDonate, list, popup, popupRows, popupDesk, btnMask, rowHole))

/// The guild's hall: its level and members, with the functions that the player's rank allows.
class GuildGreatHallView : public Screen<GuildGreatHallViewController>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override { Refresh(); }

 private:
  void OnSelect(Cfg::FeatureType type);
  void Refresh();
  void OpenSetting(const Modules::GuildOpenSettingViewEvent& member);
  void IfAllowed(std::function<void()> change) const;
};

}  // namespace App::Runtime::View
