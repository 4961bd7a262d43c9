/*
 * Declares the guild page and the row it uses for guilds that can be joined. The controller holds
 * the widgets of both sides, of which one panel is active at a time. The view finds and orders the
 * guilds; a row draws its own and applies to join it.
 */
#pragma once
#include "features/social/leaderboard/GuildFlag.h"
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "game/interfaces/social/guild/IGuildModel.h"
#include "ui/kit/FeatureButton.h"
#include "ui/kit/GeneralButton.h"
#include "ui/kit/GeneralResBar.h"
#include "ui/kit/ListAdapter.h"

namespace App::Runtime::View {

/// A guild that the player could join.
class GuildItem : public Engine::Component, public GameController {
 public:
  Engine::Ref<Engine::Text> txtRank, txtName, txtLevel, txtLeader, txtMembers;
  // Stand in for the number at ranks 1, 2 and 3.
  Engine::Ref<Engine::SceneObject> One, Two, Three;
  Engine::Ref<GuildFlag> flag;
  Engine::Ref<GeneralButton> btnJoin;

  void SetData(const Modules::GuildItemData& data);

 private:
  // Called again after an application, so that the button follows the model without redrawing the
  // row.
  void ShowButton();
  void Join();

  // The row's own copy, read by the button after `SetData` has returned.
  Modules::GuildDbModel guild_;
  int64_t power_ = 0;  // the player's battle power
};
BOOST_DESCRIBE_STRUCT(GuildItem, (),
                      (txtRank, txtName, txtLevel, txtLeader, txtMembers, One, Two, Three, flag, btnJoin))

struct GuildViewController : UIController {
  Engine::Ref<GeneralResBar> resBar;
  Engine::Ref<Engine::SceneObject> memberPanel, joinPanel;
  // For members
  Engine::Ref<FeatureButton> btnHall, btnShop, btnRealm, btnMerchant;
  Engine::Ref<Engine::SceneObject> goMerchant;
  Engine::Ref<Engine::Text> txtMerchant, txtChat;
  Engine::Ref<Engine::Button> btnChat;
  // For players without a guild
  Engine::Ref<Engine::InputField> inputSearch;
  Engine::Ref<GeneralButton> btnSearch, btnCreate, btnQuickJoin;
  Engine::Ref<Engine::RecyclingList> list;
};
BOOST_DESCRIBE_STRUCT(GuildViewController, (UIController),
                      (resBar, memberPanel, joinPanel, btnHall, btnShop, btnRealm, btnMerchant, goMerchant, txtMerchant,
                       txtChat, btnChat, inputSearch, btnSearch, btnCreate, btnQuickJoin, list))

/// The lobby's page of the guild: its buildings, or a list of guilds to join.
class GuildView : public Screen<GuildViewController>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;

 private:
  // Also starts the requests of the chosen side, so it's for opening and changes of membership,
  // not for regular redraws.
  void ChoosePage();
  void DrawMerchant();
  void DrawChat();
  void EnterRealm();
  Engine::Task<> FindGuilds();
  void Search();
  // Takes the list by value, as it's reordered and numbered before it's handed on.
  void ShowGuilds(std::vector<Modules::GuildItemData> guilds);

  bool isMember_ = false;  // which of the two is shown
};

}  // namespace App::Runtime::View
