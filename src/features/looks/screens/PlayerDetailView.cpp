/*
 * Fills a player's card from one record, the server's answer held in the screen's parameters.
 * OnShow checks that the record is there and then hands it to one method for each section. The
 * list sections collect pointers into that record, filter or sort them, and pass them to a
 * DetailGroup, which hides itself when it gets none. Nothing is written back, and the record has
 * to stay in place while the sections are drawn.
 */
#include "features/looks/screens/PlayerDetailView.h"

#include "config/ConfigManager.h"
#include "config/Items.h"
#include "config/Tables.h"
#include "config/units/Artifacts.h"
#include "config/units/Defenses.h"
#include "features/commander/artifacts/screens/ArtifactItem.h"
#include "features/commander/screens/CommanderRoleItem.h"
#include "features/defenses/towers/screens/GeneralTowerItem.h"
#include "game/core/text/Markup.h"
#include "game/core/text/Text.h"
#include "game/interfaces/commander/ICommanderModel.h"
#include "game/looks.pb.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

using namespace Modules;

namespace {

std::string Level(std::string_view title, int32_t level) {
  return Text(title) + "\n" + InColor("#ffdd40", Text("{0}级", level));
}

// Borrows the messages instead of copying them. The pointers hold only while the list lives
// unchanged, which is enough for filtering, sorting and filling cells at once.
template <class Message>
std::vector<const Message*> Pointers(const google::protobuf::RepeatedPtrField<Message>& messages) {
  std::vector<const Message*> pointers;
  for (const Message& message : messages) pointers.push_back(&message);
  return pointers;
}

}  // namespace

void PlayerDetailView::OnCreate() {
  Ui().btnClose->SetClick([this] { Close(); });
}

void PlayerDetailView::OnShow() {
  const auto& details = Params().playerDetailData;
  // The sections below take the record by reference, so a missing one must end here, before they
  // are touched.
  if (!details) return Close();
  const Data& data = details->Data();
  ShowPlayer(data);
  ShowProgress(data);
  ShowWall(data);
  ShowCommanders(data);
  ShowArtifacts(data);
  ShowTowers(data);
  // Puts the content back to its start and ends a scroll still in motion, which could otherwise
  // carry it away again.
  Ui().scrollRect->Content()->SetAnchoredPosition({});
  Ui().scrollRect->StopMoving();
}

void PlayerDetailView::ShowPlayer(const Data& data) {
  const auto& info = data.info_data();
  // An absent protobuf submessage reads as its defaults, so the two calls below still work on
  // empty values while the header is hidden.
  Ui().playerInfoCtrl->Object().SetActive(data.has_info_data());
  Ui().playerInfoCtrl->Show({.Name = info.name(), .Id = info.id()});
  Ui().playerInfoCtrl->SetHeadPortraitAndFrame(info.portrait_id(), info.frame_id());
  bool wearsSkin = data.selected_commander_skin_id() > 0;
  const PlayerDetailData& details = *Params().playerDetailData;
  // One shared owner serves all pieces of the suit; each piece is stored under its part.
  auto owner = std::make_shared<PlayerDetailEquip>(details.Equip());
  EquipSuit suit;
  for (auto [part, piece] : details.EquipDataMap()) suit[part] = EquipItemData::CreateEquipItemData(owner, *piece);
  // A skin counts as worn when its id is above 0. SkinStar is set from that same fact, not from
  // the star in the commander list.
  CommanderDbModel selected{.CfgId = data.selected_commander_id(), .SkinStar = wearsSkin, .IsWearSkin = wearsSkin};
  // Level and star are found by searching the list for the selected id. If it isn't listed, both
  // keep the defaults of CommanderDbModel.
  for (const auto& commander : data.commander_data_list())
    if (commander.id() == selected.CfgId) selected.Level = commander.lvl(), selected.Star = commander.star();
  Ui().EquipHero->Init(suit, selected, data.power(), data.selected_pet_id());
}

void PlayerDetailView::ShowProgress(const Data& data) {
  Ui().progressGroup->SetActive(!data.is_robot());
  Ui().txtNormalProcess->text = Text("{0}章", data.chapter_data().normal_highest_passed_chapter());
  Ui().txtEliteProcess->text = Text("{0}章", data.chapter_data().elite_highest_passed_chapter());
  Ui().RuneLever->text = Level("占卜师等级", data.rune_level());
  Ui().HeroLever->text = Level("英雄总等级", data.total_hero_level());
}

void PlayerDetailView::ShowWall(const Data& data) {
  const auto& tables = Rows();
  // Absent wall data reads as level 0, so it is the row that decides whether the wall is shown.
  // Without a row the name, stars and picture are left as they were, inside a hidden group.
  const auto* wall = tables.TbDefensiveWall.GetOrDefault(data.wall_data().lvl());
  Ui().playerWallCtrl->SetActive(wall != nullptr);
  if (wall) {
    Ui().txtWallName->text = Text(wall->Name);
    Ui().starBar->Set(wall->Star, 0);
    ShowSprite(*Ui().imgWall, FindSprite(wall->BigIcon));
  }
  using Skin = const Protobuf::DefensiveWallSkinItem*;
  Ui().wallSkinCtrl->Show<ArtifactItem, Skin>(Pointers(data.wall_data().skins()), [](auto& cell, Skin skin) {
    cell.SetData(WallSkinItemViewModel{.SkinId = skin->id(), .IsOwned = true, .Star = skin->star()});
  });
}

void PlayerDetailView::ShowCommanders(const Data& data) {
  using Commander = const Protobuf::PlayerCommanderData*;
  const ICommanderModel& model = *GetModel<ICommanderModel>();
  // Draws the cells of both lists below; they differ only in whose star and icon are passed, the
  // commander's or the skin's.
  auto show = [](CommanderRoleItem& cell, Commander commander, int32_t star, const Cfg::SpriteAtlasData& icon) {
    cell.Set({.CfgId = commander->id(), .Level = commander->lvl(), .Star = star}, icon, true, {}, false);
  };
  std::vector<Commander> known, withSkin;
  // Filtering has to come first: the fill functions below dereference the rows from GetCfg and
  // GetCommanderSkinCfg without asking again. A commander with a skin ends up in both lists.
  for (Commander commander : Pointers(data.commander_data_list())) {
    if (!model.GetCfg(commander->id())) continue;
    known.push_back(commander);
    if (commander->skin_star() > 0 && model.GetCommanderSkinCfg({.CfgId = commander->id()}))
      withSkin.push_back(commander);
  }
  Ui().playerCommanderCtrl->Show<CommanderRoleItem, Commander>(known, [&](auto& cell, Commander commander) {
    show(cell, commander, commander->star(), model.GetCfg(commander->id())->Icon);
  });
  Ui().commanderSkinCtrl->Show<CommanderRoleItem, Commander>(withSkin, [&](auto& cell, Commander commander) {
    show(cell, commander, commander->skin_star(), model.GetCommanderSkinCfg({.CfgId = commander->id()})->Icon);
  });
}

void PlayerDetailView::ShowArtifacts(const Data& data) {
  using Artifact = const Protobuf::PlayerArtifactData*;
  std::vector<Artifact> artifacts = Pointers(data.artifact_data_list());
  // Compared by quality and then by id, both descending: ids 3 and 7 of equal quality come out as
  // 7, 3. An artifact whose row or item is lacking stays in the list and is compared as
  // QualityType::N.
  std::ranges::sort(artifacts, std::greater(), [](Artifact artifact) {  // the best first
    const auto* row = Rows().TbArtifact.GetOrDefault(artifact->id());
    return std::pair(row && row->ItemId_Ref ? row->ItemId_Ref->Quality : Cfg::QualityType::N, artifact->id());
  });
  Ui().playerArtifactCtrl->Show<ArtifactItem, Artifact>(artifacts, [](auto& cell, Artifact artifact) {
    cell.SetData(ArtifactItemViewModel{.ArtifactLevel = artifact->lvl(),
                                       .ArtifactId = artifact->id(),
                                       .ArtifactStar = artifact->star(),
                                       .IsOwned = true});
  });
}

void PlayerDetailView::ShowTowers(const Data& data) {
  using Tower = const Protobuf::DefensiveTowerData*;
  // Each tower with a star is inserted at its sorted place, so no sort is needed afterwards: ids
  // 2, 5, 3 give 2, then 5 2, then 5 3 2. Towers without stars are left out.
  std::vector<Tower> towers;  // the highest id first
  for (const auto& tower : data.defensive_tower_data_list())
    if (tower.star() > 0)
      towers.insert(
          std::ranges::upper_bound(towers, tower.id(), std::greater(), [](Tower other) { return other->id(); }),
          &tower);
  Ui().playerTowerCtrl->Show<GeneralTowerItem, Tower>(towers, [](auto& cell, Tower tower) {
    cell.SetData({.ItemId = tower->id(), .Level = tower->level(), .Star = tower->star()});
  });
}

}  // namespace App::Runtime::View
