/*
 * Draws one talent and one level of the tree from the table's data and the model's state. A
 * level's widget hands each of its talents to a talent widget, which opens the tips popup when
 * tapped.
 */
#include "features/heroes/talents/screens/TalentItems.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "features/heroes/talents/ITalentModel.h"
#include "features/heroes/talents/ITalentSystem.h"
#include "features/heroes/talents/screens/TalentTipsView.h"
#include "game/core/attributes/AllAttrsCtrl.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/text/Text.h"
#include "ui/kit/Children.h"
#include "ui/kit/Moves.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

using namespace Modules;

void TalentInfoItem::OnItemRender(const Cfg::TalentData& data, int32_t id) {
  const auto* attr = Rows().TbAttr.GetByKey(data.AttrInfo.Type);
  txtValue->text = attr ? Text("+" + GetValueShowString(*attr, data.AttrInfo.Value)) : "";
  ShowSprite(*icon, FindSprite(data.Icon));
  bool isActive = GetModel<ITalentModel>()->IsTalentActive(id);
  // Has to run before `id_` and `bg` are updated, as both still describe the previous drawing. A
  // widget reused for another talent has a different id, so it doesn't swell.
  if (id_ == id && isActive && !bg->IsActive()) Swell(Object());  // it has just been learnt
  id_ = id;
  bg->SetActive(isActive);
  bgLock->SetActive(!isActive);
  icon->color.a = isActive ? 1 : 0.5f;
  txtValue->color = isActive ? Engine::Color::Rgb(0x36FF6A) : Engine::Color::White;
  Red->SetActive(GetSystem<ITalentSystem>()->IsCanActive(id));
  // The lambda copies the data, since the list item that it came from may be replaced before the
  // tap.
  Object().Get<Engine::Button>()->SetClick(
      [data, id] { ViewUtility::OpenView("TalentTipsView", TalentTipsViewParam{.Id = id, .Data = data}).Forget(); });
}

void TalentListItem::Set(const TalentItem& item) {
  const ITalentModel& model = *GetModel<ITalentModel>();
  for (auto [cell, talent] : ShowEach(*Items, item.TalentCfgs))
    cell.Get<TalentInfoItem>()->OnItemRender(talent.Talent, talent.Id);
  auto lines = Lines->Children();
  for (size_t i = 0; i < lines.size(); ++i) {
    bool isThere = i < item.TalentCfgs.size(), isActive = isThere && model.IsTalentActive(item.TalentCfgs[i].Id);
    lines[i]->Children()[0]->SetActive(isActive);
    lines[i]->Children()[1]->SetActive(isThere && !isActive);
  }
  // Depends on the normal talents of the previous level, not on the talents shown here.
  bool isLocked = model.IsLevelLock(item.Level);
  bg->SetActive(!isLocked);
  bgLock->SetActive(isLocked);
  go->SetActive(isLocked);
  txtLevel->text = Text(std::to_string(item.Level));
}

}  // namespace App::Runtime::View
