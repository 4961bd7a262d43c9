/*
 * Draws the cells of a list that holds either artifacts or wall skins, and fills that list.
 * ArtifactList turns its items into variants and hands them to the adapter; ArtifactItem::SetData
 * then picks the Set overload for the kind it holds. Both overloads look up their row first and
 * share ShowLooks and ShowState for what the two kinds have in common.
 */
#include "features/commander/artifacts/screens/ArtifactItem.h"

#include "config/ConfigManager.h"
#include "config/Items.h"
#include "config/Tables.h"
#include "config/units/Artifacts.h"
#include "config/units/Defenses.h"
#include "features/commander/artifacts/ArtifactModel.h"
#include "game/core/looks/IColorModel.h"
#include "game/core/looks/IQualityModel.h"
#include "game/core/text/Text.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

using namespace Modules;

void ArtifactItem::SetData(const ViewModel& data) {
  // Overload resolution chooses the Set, so a further kind in the variant needs its own overload
  // to compile.
  std::visit([this](const auto& item) { Set(item); }, data);
}

void ArtifactItem::ShowLooks(const Cfg::SpriteAtlasData& background, const Cfg::SpriteAtlasData& icon,
                             std::string_view name, Cfg::QualityType quality) {
  ShowSprite(*_imgBg, FindSprite(background));
  ShowSprite(*_imgIcon, FindSprite(icon));
  _txtName->text = Text(name);
  ShowSprite(*_imgQualityIcon, FindSprite(GetModel<IQualityModel>()->GetFlag(quality)));
}

// A template, since the two view models share field names but no base class.
void ArtifactItem::ShowState(const auto& data, int32_t id) {
  _imgHighlight->SetEnabled(data.IsOn);
  const IColorModel& colors = *GetModel<IColorModel>();
  // Being in battle wins over being owned: a cell in battle shows the green text, an owned one
  // outside battle shows none, and the rest show the red one.
  _txtStatus->text = Text(data.IsGoIntoBattle ? "已上阵" : data.IsOwned ? "" : "未获得");
  _txtStatus->color = data.IsGoIntoBattle ? colors.GetGreenColor() : colors.GetRedColor();
  _goLock->SetActive(!data.IsOwned);
  _imgQualityIcon->Object().SetActive(data.IsOwned);
  _generalStarBar->Object().SetActive(data.IsOwned);
  _redDotListener->UpdateListener(data.RedDotPath);
  // The callback and id are copied, because the click comes after data may be gone. An empty
  // callback is skipped, as calling it would throw.
  _btn->SetClick([onSelected = data.OnSelected, id] {
    if (onSelected) onSelected(id);
  });
}

void ArtifactItem::Set(const ArtifactItemViewModel& data) {
  const IArtifactModel& model = *GetModel<IArtifactModel>();
  const auto* row = model.GetCfg(data.ArtifactId);
  if (!row) return;
  // A row without a linked item is shown with quality N.
  ShowLooks(row->Background, row->Icon, row->Name, row->ItemId_Ref ? row->ItemId_Ref->Quality : Cfg::QualityType::N);
  ShowState(data, data.ArtifactId);
  _generalStarBar->Set(data.ArtifactStar, model.MaxStarLevel());
  _txtLevel->text = std::to_string(data.ArtifactLevel);
  levelBox->SetActive(data.IsOwned && data.ArtifactLevel > 0);
}

void ArtifactItem::Set(const WallSkinItemViewModel& data) {
  const auto* row = Rows().TbDefensiveWallSkin.GetOrDefault(data.SkinId);
  if (!row) return;
  ShowLooks(row->Background, row->SmallIcon, row->Name,
            row->ItemId_Ref ? row->ItemId_Ref->Quality : Cfg::QualityType::N);
  ShowState(data, data.SkinId);
  // The length of the star bar is the highest star among the rows of the skin, in whatever order
  // they stand; with no rows it is 0.
  int32_t most = 0;
  for (const auto& star : row->Stars) most = std::max(most, star.Star);
  _generalStarBar->Set(data.Star, most);
  // Hidden explicitly, as the same cell may have shown an artifact with a level before.
  levelBox->SetActive(false);
}

// --- ArtifactList

void ArtifactList::Set(std::vector<ArtifactItemViewModel> items) {
  const IArtifactModel& model = *GetModel<IArtifactModel>();
  // Sorting is descending, so the id is negated to put smaller ids first: of ids 3 and 5 with
  // equal ownership and quality, -3 is greater than -5 and 3 leads. Artifacts without a record
  // count as quality N.
  std::ranges::sort(items, std::greater(), [&](const ArtifactItemViewModel& item) {
    const ArtifactDbModel* artifact = model.GetArtifact(item.ArtifactId);
    return std::tuple(item.IsOwned, artifact ? QualityOf(*artifact) : Cfg::QualityType::N, -item.ArtifactId);
  });
  // The move iterators carry the strings and callbacks into the variants without copying them.
  Show({std::make_move_iterator(items.begin()), std::make_move_iterator(items.end())});
}

void ArtifactList::Set(std::vector<WallSkinItemViewModel> items) {
  Show({std::make_move_iterator(items.begin()), std::make_move_iterator(items.end())});
}

void ArtifactList::Show(std::vector<ArtifactItem::ViewModel> items) {
  ListAdapter<ArtifactItem, ArtifactItem::ViewModel>::On(*commonListAdapter).SetItems(std::move(items), true);
}

}  // namespace App::Runtime::View
