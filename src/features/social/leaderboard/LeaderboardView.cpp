#include "features/social/leaderboard/LeaderboardView.h"

#include "features/social/leaderboard/PlayerCards.h"
#include "game/core/GameEvents.h"
#include "game/core/features/IFeatureSystem.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/text/Text.h"
#include "ui/kit/Labels.h"

namespace App::Runtime::View {

using namespace Modules;
using Cfg::FeatureType, Cfg::LeaderboardType;

namespace {

std::vector<LeaderboardDef> AllBoards() {
  auto realm = [](std::string_view board) { return Labelled("公会秘境", Text(board)); };
  return {{Text("主线关卡排行榜"), LeaderboardType::CommonChapter, "关卡进度"},
          {Text("地心深渊排行榜"), LeaderboardType::TowerDungeon, "层数", FeatureType::TowerDungeon},
          {Text("征讨恶龙排行榜"), LeaderboardType::ConquerDragon, "今日首领伤害", FeatureType::ConquerDragon},
          {Text("Tessel争霸排行榜"), LeaderboardType::PvpArena, "积分", FeatureType::PvpArena},
          {Text("扑克大厅排行榜"), LeaderboardType::PokerDungeon, "积分", FeatureType::PvpArena},
          {Text("无尽试炼排行榜"), LeaderboardType::EndlessTrials, "积分", FeatureType::EndlessDungeon},
          {realm("公会排名"), LeaderboardType::GuildRank, "总伤害"},
          {realm("个人排名"), LeaderboardType::GuildPersonalRank, "总伤害"}};
}

}  // namespace

void LeaderboardView::OnCreate() {
  Ui().frame->SetBackBtn([this] { Close(); });
  Ui().dropdown->onChanged.Add([this](int index) { Choose(index); });
  WhileOpen<ClockStruckEvent>(*this, [this] { Choose(Ui().dropdown->Value()); });
}

void LeaderboardView::OnShow() {
  boards_ = AllBoards();
  IFeatureSystem* features = GetSystem<IFeatureSystem>();
  std::erase_if(boards_, [&](const LeaderboardDef& board) {
    return board.FeatureType != FeatureType::None && !features->IsUnlocked(board.FeatureType);
  });
  std::vector<std::string> names;
  for (const LeaderboardDef& board : boards_) names.push_back(board.Name);
  Ui().dropdown->SetOptions(names);
  auto asked = std::ranges::find(boards_, Params().LeaderboardType, &LeaderboardDef::LeaderboardType);
  int index = asked == boards_.end() ? 0 : static_cast<int>(asked - boards_.begin());
  Ui().dropdown->SetValueSilently(index);
  Choose(index);
}

void LeaderboardView::Choose(int index) {
  const LeaderboardDef& board = boards_[static_cast<size_t>(index)];
  shown_ = board.LeaderboardType;
  Ui().frame->SetRankValueDesc(board.ValueTitle);
  GetSystem<ILeaderboardSystem>()->GetLeaderboardRankItems(
      shown_, [self = Engine::Ref(this), type = shown_](const LeaderboardData& data) {
        if (self && self->shown_ == type) self->Draw(data, type);
      });
}

void LeaderboardView::Draw(const LeaderboardData& board, LeaderboardType type) {
  auto* openCard = type == LeaderboardType::PvpArena ? &OpenArenaCard : &OpenPlayerCard;
  Ui().frame->Show(board, {.onShowInfo = std::move(openCard)}, *Ui().list);
}

}  // namespace App::Runtime::View
