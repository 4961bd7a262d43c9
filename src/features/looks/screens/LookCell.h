#pragma once
#include "engine/ui/RecyclingList.h"
#include "game/core/GameArchitecture.h"

namespace Cfg {
struct SpriteAtlasData;
}

namespace App::Runtime::View {

/// The kinds of looks that a player can choose.
enum class LookKind { HeadPortrait, HeadFrame, NickName };

/// One portrait, frame or title in the grid of the looks.
struct LookCellData {
  LookKind Kind{};
  int32_t Id = 0;
  bool IsChosen = false;
};

class LookCell : public Engine::Component, public GameController {
 public:
  Engine::Ref<Engine::Image> Icon, Face;
  Engine::Ref<Engine::SceneObject> Mask, Frame, Check, Lock;  // Frame marks the selected one, Check the one in use

  void SetData(const LookCellData& data);
};
BOOST_DESCRIBE_STRUCT(LookCell, (), (Icon, Face, Mask, Frame, Check, Lock))
using AvatorItem = LookCell;  // as a portrait
using FrameItem = LookCell;   // as a frame

// The same for each kind
std::vector<int32_t> AllLooks(LookKind kind);
/// In the order in which the player won them.
std::vector<int32_t> OwnedLooks(LookKind kind);
int32_t WornLook(LookKind kind);
bool IsLookOwned(LookKind kind, int32_t id);
/// Null if the tables lack it.
const Cfg::SpriteAtlasData* LookIcon(LookKind kind, int32_t id);
/// Fills a list of cells.
void ShowLooks(Engine::RecyclingList& list, LookKind kind, const std::vector<int32_t>& ids, int32_t chosen);
void WearLook(LookKind kind, int32_t id);

}  // namespace App::Runtime::View
