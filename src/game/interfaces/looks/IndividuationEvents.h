#pragma once
#include <cstdint>

/// Events about the player's looks, on the architecture's bus.
namespace App::Runtime::GameLogic::Individuation {

struct SuccessRenameEvent {};
struct SuccessReplaceHeadPortraitEvent {};
struct SuccessReplaceHeadFrameEvent {};
struct SuccessReplaceNickNameEvent {};
/// The name that the player wanted is taken.
struct SameNameEvent {};
struct IndividuationEnterNewDayEvent {};
// The titles or frames that the player owns have changed.
struct NickNameRefreshEvent {};
struct HeadFrameRefreshEvent {};

// An entry was selected in a list.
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
