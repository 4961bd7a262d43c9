/*
 * Declares the log screen and its row. The view formats the entries beforehand, so a row receives
 * a finished string and needs no access to the guild's records.
 */
#pragma once
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/DungeonCommonTitle.h"
#include "ui/kit/GeneralBack.h"
#include "ui/kit/GeneralResBar.h"
#include "ui/kit/ListAdapter.h"

namespace App::Runtime::View {

/// A line of the guild's log.
class GuildNoticeItem : public Engine::Component {
 public:
  Engine::Ref<Engine::Text> txtNotice;

  void Set(const std::string& line) { txtNotice->text = line; }
};
BOOST_DESCRIBE_STRUCT(GuildNoticeItem, (), (txtNotice))

struct GuildNoticeViewController : UIController {
  Engine::Ref<GeneralResBar> resBar;
  Engine::Ref<GeneralBack> back;
  Engine::Ref<DungeonCommonTitle> title;
  Engine::Ref<Engine::RecyclingList> list;
};
BOOST_DESCRIBE_STRUCT(GuildNoticeViewController, (UIController), (resBar, back, title, list))

/// The guild's log, the latest line first.
class GuildNoticeView : public Screen<GuildNoticeViewController>, public GameController {
 protected:
  void OnCreate() override;
  // Reads the log only here. No event is registered, so a line added while the screen is open
  // appears at the next OnShow.
  void OnShow() override;
};

}  // namespace App::Runtime::View
