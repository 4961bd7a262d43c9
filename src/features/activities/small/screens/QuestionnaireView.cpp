/*
 * Shows a questionnaire's description and rewards, with one button that either claims the reward
 * or opens the group page. OnShow sets the text and asks the server for the status; the rewards
 * and the button are filled by Refresh, which runs on RefreshQuestionnaireEvent.
 */
#include "features/activities/small/screens/QuestionnaireView.h"

#include "config/Items.h"
#include "config/economy/Activities.h"
#include "features/activities/small/IQuestionnaireSystem.h"
#include "features/activities/small/QuestionnaireModel.h"
#include "game/core/IPlatform.h"
#include "game/core/StaticHelper.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/looks/IQualityModel.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/text/Text.h"
#include "game/interfaces/activities/small/IQuestionnaireModel.h"
#include "ui/kit/Children.h"

namespace App::Runtime::View {

using namespace Modules;

void QuestionnaireRewardItem::Set(const Cfg::item::Simple& reward) {
  item->Set({.ItemId = reward.Id, .ItemCount = reward.Num});
  const auto* row = GetSystem<IItemSystem>()->GetCfg(reward.Id);
  // Without a config row the name and colour keep their previous values; the item itself is
  // already set.
  if (!row) return;
  txtName->text = Text(row->Name);
  txtName->color = GetModel<IQualityModel>()->GetColor(row->Quality);
}

void QuestionnaireView::OnCreate() {
  Ui().btnClose->SetClick([this] { Close(); });
  WhileOpen<RefreshQuestionnaireEvent>(*this, [this] { Refresh(); });
}

void QuestionnaireView::OnShow() {
  const auto* row = QuestionnaireModel::GetCfg(GetModel<IQuestionnaireModel>()->DefaultQuestionnaireId());
  Ui().txtDesc->text = row ? Text(row->Desc) : "";
  Ui().generalButton->SetInteractable(false);  // the answer says what it is for
  // Success needs no work here, as the new status is announced by the event. IfStillOpen guards
  // the captured screen, since the answer may come after it was closed.
  GetSystem<IQuestionnaireSystem>()->GetQuestionnaireData(IfStillOpen(*this, [this](bool succeeded) {
    if (succeeded) return;
    Close();
    Helper::StaticHelper::ShowToast("获取问卷数据失败");
  }));
}

void QuestionnaireView::Refresh() {
  const IQuestionnaireModel& model = *GetModel<IQuestionnaireModel>();
  int32_t id = model.DefaultQuestionnaireId();
  const auto* row = QuestionnaireModel::GetCfg(id);
  // With no config row the count is zero, so the loop never reaches row->Rewards.
  auto cells = ShowChildren(*Ui().rewardItemRoot, row ? static_cast<int>(row->Rewards.size()) : 0);
  for (size_t i = 0; i < cells.size(); ++i) cells[i]->Get<QuestionnaireRewardItem>()->Set(row->Rewards[i]);

  bool canClaim = model.GetStatus(id) == QuestionnaireStatus::Completed;
  IPlatform& platform = *GetUtility<IPlatform>();
  std::string group = platform.PlayerGroupPage();
  // Claiming takes priority. Otherwise the button leads to the group, and it stays disabled if the
  // platform has no page for that.
  Ui().generalButton->SetInteractable(canClaim || !group.empty());
  if (canClaim)
    Ui().generalButton->Init("领取", [this] { GetSystem<IQuestionnaireSystem>()->NavigateToQuestionnaire(); });
  else
    Ui().generalButton->Init("一键加群", [&platform, group] { platform.OpenUrl(group); });
}

}  // namespace App::Runtime::View
