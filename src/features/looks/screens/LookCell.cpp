/*
 * Gives portraits, frames and titles one common set of functions and draws a single look as a
 * cell. The free functions use LookKind to reach the right table, model list or command, and
 * ShowLooks turns ids into the data that SetData draws. Only the selection travels in that data;
 * owned and worn are looked up while a cell is drawn, so a change shows when the list is filled
 * again.
 */
#include "features/looks/screens/LookCell.h"

#include "config/ConfigManager.h"
#include "config/Items.h"
#include "config/Tables.h"
#include "config/economy/Guilds.h"
#include "engine/base/Lists.h"
#include "features/looks/IndividuationCommands.h"
#include "game/core/looks/IQualityModel.h"
#include "game/interfaces/looks/IIndividuationModel.h"
#include "game/records_shop.pb.h"
#include "ui/kit/ListAdapter.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

using namespace GameLogic::Individuation;

namespace {

// The free functions have no GameController base, so they reach the model through the
// architecture's global interface.
const Modules::IIndividuationModel& Looks() {
  return *GameArchitecture::Interface().GetModel<Modules::IIndividuationModel>();
}

template <class Table>
std::vector<int32_t> Keys(const Table& table) {
  std::vector<int32_t> ids;
  for (const auto& row : table.DataList()) ids.push_back(row.Id);
  return ids;
}

// Frames and titles come as records and portraits as plain ids; this brings the records to the
// same form. The pointers must not be null.
template <class Info>
std::vector<int32_t> Ids(const std::vector<const Info*>& infos) {
  std::vector<int32_t> ids;
  for (const Info* info : infos) ids.push_back(info->id());
  return ids;
}

}  // namespace

std::vector<int32_t> AllLooks(LookKind kind) {
  const auto& tables = Rows();
  switch (kind) {
    case LookKind::HeadPortrait:
      return Keys(tables.HeadPortrait);
    case LookKind::HeadFrame:
      return Keys(tables.HeadFrame);
    // The default stands for NickName here and in the next two functions, so a new kind would be
    // treated as a title until it gets a case of its own.
    default:
      return Keys(tables.NickName);
  }
}

std::vector<int32_t> OwnedLooks(LookKind kind) {
  switch (kind) {
    case LookKind::HeadPortrait:
      return Looks().AlreadyHaveHeadPortrait();
    case LookKind::HeadFrame:
      return Ids(Looks().AlreadyHaveHeadFrame());
    default:
      return Ids(Looks().AlreadyHaveNickName());
  }
}

int32_t WornLook(LookKind kind) {
  switch (kind) {
    case LookKind::HeadPortrait:
      return Looks().CurrHeadPortrait();
    case LookKind::HeadFrame:
      return Looks().CurrHeadFrame();
    default:
      return Looks().CurrNickName();
  }
}

bool IsLookOwned(LookKind kind, int32_t id) { return Engine::Contains(OwnedLooks(kind), id); }

const Cfg::SpriteAtlasData* LookIcon(LookKind kind, int32_t id) {
  const auto* item = Rows().Item.GetOrDefault(id);
  if (!item) return nullptr;
  // Titles use ResIcon, the other kinds Icon. Either can be empty, so it is tested before its
  // address is taken; the result points into the table row.
  const auto& icon = kind == LookKind::NickName ? item->ResIcon : item->Icon;
  return icon ? &*icon : nullptr;
}

void ShowLooks(Engine::RecyclingList& list, LookKind kind, const std::vector<int32_t>& ids, int32_t chosen) {
  std::vector<LookCellData> cells;
  for (int32_t id : ids) cells.push_back({kind, id, id == chosen});
  ListAdapter<LookCell, LookCellData>::On(list).SetItems(std::move(cells), true);
}

// Sends one command for the kind and leaves the ownership test to the caller, as in
// IndividuationSettingView::Use.
void WearLook(LookKind kind, int32_t id) {
  auto& game = GameArchitecture::Interface();
  if (kind == LookKind::HeadPortrait) game.SendCommand(ReplaceHeadPortraitCommonad(id));
  if (kind == LookKind::HeadFrame) game.SendCommand(ReplaceHeadFrameCommonad(id));
  if (kind == LookKind::NickName) game.SendCommand(ReplaceNickNameCommonad(id));
}

void LookCell::SetData(const LookCellData& data) {
  bool owned = IsLookOwned(data.Kind, data.Id), worn = data.Id == WornLook(data.Kind);
  const auto* icon = LookIcon(data.Kind, data.Id);
  ShowSprite(*Icon, icon ? FindSprite(*icon) : nullptr);
  const auto* portrait = data.Kind == LookKind::HeadPortrait ? Rows().Item.GetOrDefault(data.Id) : nullptr;
  // Cells are reused, so white is set explicitly; otherwise a frame could keep the colour of a
  // portrait that the cell showed before.
  Face->color = portrait ? GetModel<Modules::IQualityModel>()->GetColor(portrait->Quality) : Engine::Color::White;
  // An owned look in use gets Mask and Check, one that is neither owned nor worn gets Mask and
  // Lock, and an owned one not in use gets none of the three.
  Mask->SetActive(!owned || worn);
  Check->SetActive(worn);
  Lock->SetActive(!owned);
  Frame->SetActive(data.IsChosen);
  // The handler takes a copy of data, since the reference may be gone by the time of the tap.
  // GetOrAdd finds the button of a reused cell instead of adding a second one.
  Object().GetOrAdd<Engine::Button>().SetClick([this, data] {
    if (data.IsChosen) return;
    if (data.Kind == LookKind::HeadPortrait) SendCommand(HeadPortraitClickCommand(data.Id));
    if (data.Kind == LookKind::HeadFrame) SendCommand(HeadFrameClickCommand(data.Id));
    if (data.Kind == LookKind::NickName) SendCommand(NickNameClickCommand(data.Id));
  });
}

}  // namespace App::Runtime::View
