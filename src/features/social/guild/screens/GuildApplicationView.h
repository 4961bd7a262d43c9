/*
 * Declares the application screen as a row component, a struct of widget references and the view
 * that drives them. The view reaches its widgets through the struct, and the list adapter passes
 * each application to a row. Opening the screen and receiving an event share Refresh, so both draw
 * the same state.
 */
#pragma once
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "game/interfaces/social/guild/GuildRecords.h"
#include "ui/kit/DungeonCommonTitle.h"
#include "ui/kit/GeneralBack.h"
#include "ui/kit/GeneralButton.h"
#include "ui/kit/GeneralResBar.h"
#include "ui/kit/GenerateHeadItem.h"
#include "ui/kit/ListAdapter.h"

namespace App::Runtime::View {

/// A player who wants to join.
class GuildApplicationItem : public Engine::Component, public GameController {
 public:
  Engine::Ref<GenerateHeadItem> head;
  Engine::Ref<Engine::Button> btnHead;
  Engine::Ref<Engine::Text> txtName, txtPower;
  Engine::Ref<GeneralButton> btnRefuse, btnAgree;

  // Has to set every widget and handler, as a row can be filled again for another applicant.
  void SetData(const Modules::GuildApplicationDbModel& data);
};
// Boost.Describe makes the listed members visible to compile-time reflection. A field added above
// stays out of it until it is listed here too.
BOOST_DESCRIBE_STRUCT(GuildApplicationItem, (), (head, btnHead, txtName, txtPower, btnRefuse, btnAgree))

struct GuildApplicationViewController : UIController {
  Engine::Ref<GeneralResBar> resBar;
  Engine::Ref<GeneralBack> back;
  Engine::Ref<DungeonCommonTitle> title;
  Engine::Ref<Engine::RecyclingList> list;
  Engine::Ref<Engine::Button> btnQuickJoin, btnPowerLimit;
  Engine::Ref<Engine::SceneObject> goQuickJoin, goPowerLimit, goEmpty;  // the first two mark settings that are on
  Engine::Ref<Engine::InputField> inputPower;
  Engine::Ref<GeneralButton> btnChange, btnRefuseAll;
};
BOOST_DESCRIBE_STRUCT(GuildApplicationViewController, (UIController),
                      (resBar, back, title, list, btnQuickJoin, btnPowerLimit, goQuickJoin, goPowerLimit, goEmpty,
                       inputPower, btnChange, btnRefuseAll))

/// The applications, and the conditions for joining.
class GuildApplicationView : public Screen<GuildApplicationViewController>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override { Refresh(); }

 private:
  void Refresh();
};

}  // namespace App::Runtime::View
