#pragma once
#include "framework/services/ui/UIManager.h"
#include "game/core/GameArchitecture.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/popups/WhileOpen.h"
#include "game/interfaces/looks/PlayerDetailViewParam.h"
#include "game/interfaces/social/arena/IPvpArenaModel.h"
#include "game/interfaces/social/leaderboard/ILeaderboardSystem.h"
#include "game/looks.pb.h"

/// Opens the card of a player from wherever his head is shown.
namespace App::Runtime::View {

/// `forArena` shows his battle power and his defenders. Robots have no other data.
inline void OpenCardOf(int64_t player, const std::string& name, bool forArena = false) {
  auto& game = GameArchitecture::Interface();
  auto boards = game.GetSystem<Modules::ILeaderboardSystem>();
  auto* asking = Kestrel::Core::UI::UIManager::Instance().GetTopView();
  if (player <= 0 || !boards || !asking) return;
  auto open = [&game, name, forArena](const auto& card) {
    bool showsArena = forArena || card->Data().is_robot();
    if (Modules::PvpArena::IPvpArenaModel* arena = game.GetModel<Modules::PvpArena::IPvpArenaModel>();
        arena && showsArena)
      arena->SetCachePlayerId(name);
    ViewUtility::OpenView(showsArena ? "PvpIndividuationView" : "PlayerDetailView", PlayerDetailViewParam{card})
        .Forget();
  };
  boards->GetPlayerDetailData(player, IfStillOpen(*asking, open));
}

/// For rows of rankings.
inline void OpenPlayerCard(const Protobuf::LeaderboardRankItem& row) { OpenCardOf(row.uid(), row.name()); }
inline void OpenArenaCard(const Protobuf::LeaderboardRankItem& row) { OpenCardOf(row.uid(), row.name(), true); }

}  // namespace App::Runtime::View
