#pragma once
#include <cstdint>

/// What happens to the player's looks, on the architecture's bus.
namespace App::Runtime::GameLogic::Individuation {

struct SuccessRenameEvent {};
struct SuccessReplaceHeadPortraitEvent {};
struct SuccessReplaceHeadFrameEvent {};
struct SuccessReplaceNickNameEvent {};
/// Somebody else has the name that the player wanted.
struct SameNameEvent {};
struct IndividuationEnterNewDayEvent {};
// Those that the player owns have changed.
struct NickNameRefreshEvent {};
struct HeadFrameRefreshEvent {};

// One was chosen in a list.
struct HeadPortraitClickEvent {
  int32_t Id = 0;
};
struct HeadFrameClickEvent {
  int32_t Id = 0;
};
struct NickNameClickEvent {
  int32_t Id = 0;
};

}  // namespace App::Runtime::GameLogic::Individuation
