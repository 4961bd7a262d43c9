/*
 * Lists worlds on two tabs and reports the one that is chosen. OnShow sets up the tabs and the
 * legend, then selects a tab, whose callback fetches the current worlds and fills its list. A
 * click in either list passes the world's id to the caller's callback and closes the screen.
 */
#include "ui/main/worlds/WorldSelectView.h"

#include "game/core/text/Text.h"
#include "ui/kit/Children.h"
#include "ui/main/worlds/IWorldStateHelper.h"

namespace App::Runtime::View {
namespace {

using Modules::WorldStatus;

/// The newest world first.
template <class Info>
std::vector<Info> Sorted(std::vector<Info> infos) {
  // Ids 3, 1, 2 become 3, 2, 1. The sort is not stable, so entries with the same id may come in
  // any order.
  std::ranges::sort(infos, std::greater(), &Info::WorldId);
  return infos;
}

}  // namespace

void WorldItem::Set(int32_t worldId, WorldStatus status, std::function<void(int32_t)> onSelected) {
  ServerName->text = Text("Server{0}", worldId);
  IWorldStateHelper::SetStateHead(*HeadIcon, status);
  // The id and callback are held by value, since the click comes long after Set has returned.
  SelectButton->SetClick([worldId, onSelected = std::move(onSelected)] { onSelected(worldId); });
}

void WorldSelectView::OnShow() {
  Ui().txtMainTitle->text = Text("Server Select");
  Ui().txtCloseTips->text = Text("Click blank to return");
  // The order of the callbacks must match the values of tab_: 0 for the common worlds, 1 for the
  // player's.
  Ui().GeneralTagToggles->Init(
      {{.OnToggleIsOn = [this] { ShowCommonWorlds(); }}, {.OnToggleIsOn = [this] { ShowPlayerWorlds(); }}});
  Ui().GeneralTagToggles->SetToggleName({Text("Server List"), Text("Server Recommend")});

  // Normal has no row in the legend.
  constexpr std::pair<WorldStatus, const char*> states[]{
      {WorldStatus::New, "New Server"}, {WorldStatus::Hot, "Hot Server"}, {WorldStatus::Maintenance, "Maintenance"}};
  for (auto [row, state] : ShowEach(*Ui().StateDescRoot, states)) {
    auto& text = *row.GetBelow<Engine::Text>(true);
    text.text = Text(state.second);
    IWorldStateHelper::SetTextColor(text, state.first);
    IWorldStateHelper::SetStateHead(*row.GetBelow<Engine::Image>(true), state.first);
  }
  Ui().GeneralTagToggles->SetToggle(tab_);  // lists the worlds as they are now
}

void WorldSelectView::ShowCommonWorlds() {
  tab_ = 0;
  Ui().CommonWorlds->Object().SetActive(true);
  Ui().PlayerWorlds->Object().SetActive(false);
  auto worlds = Sorted(GetSystem<Modules::IWorldSystem>()->GetServerInfos());
  // The binder owns a copy of the sorted list, because cells may be bound after this method has
  // returned. It is set before SetCount, which needs it to fill cells.
  Ui().CommonWorlds->bind = [this, worlds](Engine::SceneObject& cell, int index) {
    const Modules::ServerInfo& world = worlds[index];
    cell.Get<WorldItem>()->Set(world.WorldId, world.Status, [this](int32_t id) { OnWorldSelect(id); });
  };
  Ui().CommonWorlds->SetCount(static_cast<int>(worlds.size()));
}

void WorldSelectView::ShowPlayerWorlds() {
  tab_ = 1;
  Ui().CommonWorlds->Object().SetActive(false);
  Ui().PlayerWorlds->Object().SetActive(true);
  auto players = Sorted(GetSystem<Modules::IWorldSystem>()->GetPlayerInfos());
  Ui().PlayerWorlds->bind = [this, players](Engine::SceneObject& row, int index) {
    const Modules::PlayerInfo& player = players[index];
    const Modules::ServerInfo* world = GetSystem<Modules::IWorldSystem>()->GetServerInfo(player.WorldId);
    auto& item = *row.Get<WorldItem>();
    // A character's world may be absent from the server list; it is then shown as under
    // maintenance.
    item.Set(player.WorldId, world ? world->Status : WorldStatus::Maintenance,
             [this](int32_t id) { OnWorldSelect(id); });
    // Set leaves these two texts alone, as the cells of the common list do not fill them.
    item.PlayerName->text = player.PlayerName;
    item.BattlePower->text = std::to_string(player.BattlePower);
  };
  Ui().PlayerWorlds->SetCount(static_cast<int>(players.size()));
}

void WorldSelectView::OnWorldSelect(int32_t worldId) {
  // The callback is optional, and calling an empty std::function would throw.
  if (Params().OnWorldSelected) Params().OnWorldSelected(worldId);
  Close();
}

}  // namespace App::Runtime::View
