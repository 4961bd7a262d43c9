/*
 * Lets the player pick a ranking from a dropdown and shows it in the common frame. `OnShow` builds
 * the list of rankings, `Choose` requests one of them and `Draw` shows the answer. The dropdown's
 * index is also the index into `boards_`, so the options must be rebuilt whenever `boards_`
 * changes.
 */
#include "features/social/leaderboard/LeaderboardView.h"

#include "features/social/leaderboard/PlayerCards.h"
#include "game/core/GameEvents.h"
#include "game/core/GameParts.h"
#include "game/core/features/IFeatureSystem.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/text/Text.h"

namespace App::Runtime::View {

using namespace Modules;
using Cfg::FeatureType, Cfg::LeaderboardType;

void LeaderboardView::OnCreate() {
  Ui().frame->SetBackBtn([this] { Close(); });
  Ui().dropdown->onChanged.Add([this](int index) { Choose(index); });
  // The same ranking is asked for again, so the old rows stay visible and the list keeps its
  // position.
  WhileOpen<ClockStruckEvent>(*this, [this] { Choose(Ui().dropdown->Value(), true); });
}

void LeaderboardView::OnShow() {
  boards_ = GameParts::Current().Boards();
  std::ranges::sort(boards_, {}, &LeaderboardDef::Place);
  IFeatureSystem* features = GetSystem<IFeatureSystem>();
  // Rankings without a feature are kept in any case.
  std::erase_if(boards_, [&](const LeaderboardDef& board) {
    return board.FeatureType != FeatureType::None && !features->IsUnlocked(board.FeatureType);
  });
  std::vector<std::string> names;
  for (const LeaderboardDef& board : boards_)
    names.push_back(Text(board.Name) + (board.Part.empty() ? "" : ": " + Text(board.Part)));
  Ui().dropdown->SetOptions(names);
  // If the ranking asked for is locked or unknown, the first one is shown.
  auto asked = std::ranges::find(boards_, Params().LeaderboardType, &LeaderboardDef::LeaderboardType);
  int index = asked == boards_.end() ? 0 : static_cast<int>(asked - boards_.begin());
  // Set silently, so that `onChanged` does not call `Choose` in addition to the call below.
  Ui().dropdown->SetValueSilently(index);
  Choose(index);
}

void LeaderboardView::Choose(int index, bool keepPosition) {
  const LeaderboardDef& board = boards_[index];
  shown_ = board.LeaderboardType;
  Ui().frame->SetRankValueDesc(board.ValueTitle);
  // This must come before the request: a cached ranking is drawn during that call, and clearing
  // afterwards would wipe it.
  if (!keepPosition) Ui().frame->Clear(*Ui().list);  // of the ranking shown before
  GetSystem<ILeaderboardSystem>()->GetLeaderboardRankItems(
      shown_, IfStillOpen(*this, [this, type = shown_, keepPosition,
                                  hold = Engine::Drawing::Current().HoldPicture()](const LeaderboardData& data) {
        if (shown_ == type) Draw(data, keepPosition);  // else he has chosen another one meanwhile
      }));
}

void LeaderboardView::Draw(const LeaderboardData& board, bool keepPosition) {
  auto* openCard = shown_ == LeaderboardType::PvpArena ? &OpenArenaCard : &OpenPlayerCard;
  Ui().frame->Show(board, {.onShowInfo = openCard, .keepPosition = keepPosition}, *Ui().list);
}

}  // namespace App::Runtime::View
