/*
 * Runs one popup in two modes: founding a guild, with a form and a flag picker, or changing an
 * existing guild's flag, with the picker alone. OnShow chooses the mode from the parameter, and
 * each panel method hides the other panel. The chosen flag is held in IGuildModel rather than in
 * the view: a tap on a flag goes to the system, and GuildChangeIconEvent brings the redraw.
 */
#include "features/social/guild/screens/GuildCreatPopupView.h"

#include "features/social/guild/IGuildSystem.h"
#include "features/social/guild/screens/GuildUtil.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/text/Text.h"
#include "game/interfaces/social/guild/GuildEvents.h"
#include "game/interfaces/social/guild/IGuildModel.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

using namespace Modules;

void GuildIconItem::SetData(const GuildIconItemData& data) {
  flag->SetFlag(data.IconId, [this, id = data.IconId] { GetSystem<IGuildSystem>()->GuildChangeIconEvent(id); });
  // The choice is read from the model and is not part of the item data, so refilling the rows is
  // enough to move the marks.
  bool isChosen = data.IconId == GetModel<IGuildModel>()->GuildIconId();
  goChosen->SetActive(isChosen);
  goMark->SetActive(isChosen);
}

void GuildCreatPopupView::OnCreate() {
  Ui().btnClose->SetClick([this] { Close(); });
  Ui().inputName->onChanged.Add(
      [this](const std::string&) { GuildUtil::OnInputClick(*Ui().inputName, GuildValidLengthType::GuildName); });
  Ui().inputDesc->onChanged.Add(
      [this](const std::string&) { GuildUtil::OnInputClick(*Ui().inputDesc, GuildValidLengthType::GuildDeclaration); });
  Ui().btnBack->Init("返回", [this] { ShowCreatePanel(); });
  // A new choice changes the preview and the marks but not the set of flags, so the list is
  // refreshed without new items.
  WhileOpen<GuildChangeIconEvent>(*this, [this] {
    ShowIcon();
    Ui().list->Refresh();
  });
}

void GuildCreatPopupView::OnShow() {
  bool isNew = Params().IsCreateNewGuild;
  Ui().txtTitle->text = Text(isNew ? "创建公会" : "公会旗帜");
  if (!isNew) return ShowIconPanel();
  const auto& constants = GetModel<IGuildModel>()->GetGuildConstant();
  // The fields are filled here and not in ShowCreatePanel, because btnBack also leads there and
  // the player's text has to survive a visit to the picker.
  Ui().inputName->SetTextSilently("");
  Ui().inputDesc->SetTextSilently(Text(constants.GuildDeclaration));
  Ui().inputDesc->placeholder->text = Text(constants.GuildDeclarationPoint);
  ShowCreatePanel();
}

void GuildCreatPopupView::ShowCreatePanel() {
  Ui().createPanel->SetActive(true);
  Ui().iconPanel->SetActive(false);
  const IGuildModel& model = *GetModel<IGuildModel>();
  const auto& constants = model.GetGuildConstant();
  auto choose = [this] { ShowIconPanel(); };
  // An id below 1 means that no flag has been chosen, so 0 shows the default sprite and 1 shows
  // flag 1.
  if (model.GuildIconId() >= 1)
    Ui().flag->SetFlag(model.GuildIconId(), choose);
  else
    Ui().flag->SetFlag(constants.GuildIconSpriteAtlasData, choose);
  // The texts and the flag id are read at the tap, so later edits are included.
  auto create = [this] {
    GetSystem<IGuildSystem>()->GuildCreate(Ui().inputName->GetText(), Ui().inputDesc->GetText(),
                                           GetModel<IGuildModel>()->GuildIconId(),
                                           IfStillOpen(*this, [this] { Close(); }));
  };
  Ui().btnCreate->Init(create).SetPrice(constants.CreateCost, "创建");
}

void GuildCreatPopupView::ShowIconPanel() {
  Ui().createPanel->SetActive(false);
  Ui().iconPanel->SetActive(true);
  const IGuildModel& model = *GetModel<IGuildModel>();
  const auto& constants = model.GetGuildConstant();
  ShowSprite(*Ui().imgBg, FindSprite(constants.GuildBgIconSpriteAtlasData));
  ShowIcon();
  std::vector<GuildIconItemData> icons;
  for (const auto& row : model.GetGuildIcons()) icons.push_back({row.Id});
  ListAdapter<GuildIconItem, GuildIconItemData>::On(*Ui().list).SetItems(std::move(icons));

  bool isNew = Params().IsCreateNewGuild;
  // A new guild goes back to the form with its choice, while an existing one confirms the change
  // right here.
  Ui().btnBack->Object().SetActive(isNew);
  Ui().btnConfirm->Object().SetActive(!isNew);
  // When the change is free, the label says so and the price is hidden below, although SetPrice
  // still receives ChangeIconCost.
  bool isFree = model.GetGuildData().FreeFlag;
  auto change = [this] {
    GetSystem<IGuildSystem>()->ChangeGuildFlag(GetModel<IGuildModel>()->GuildIconId(),
                                               IfStillOpen(*this, [this] { Close(); }));
  };
  Ui().btnConfirm->Init(change).SetPrice(constants.ChangeIconCost, isFree ? "首次免费更换" : "更换");
  Ui().btnConfirm->name->Object().Parent()->SetActive(!isFree);  // the price
}

void GuildCreatPopupView::ShowIcon() {
  const IGuildModel& model = *GetModel<IGuildModel>();
  // The row is null when the id matches no flag, as before the first choice, and the default
  // sprite is used instead.
  const auto* row = model.GetGuildIconById(model.GuildIconId());
  ShowSprite(*Ui().imgIcon, FindSprite(row ? row->IconData : model.GetGuildConstant().GuildIconSpriteAtlasData));
}

}  // namespace App::Runtime::View
