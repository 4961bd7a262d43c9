#include "features/defenses/towers/screens/InstitutePage.h"

#include "config/units/Defenses.h"
#include "features/defenses/towers/TowerViewParams.h"
#include "features/defenses/towers/screens/TowerInfo.h"
#include "game/core/StaticHelper.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/privileges/IPrivilegeSystem.h"
#include "game/interfaces/defenses/towers/IDefenseTowerSystem.h"
#include "ui/kit/Children.h"
#include "ui/kit/ListAdapter.h"

namespace App::Runtime::View {

using namespace Modules;
using Helper::StaticHelper;

void InstitutePage::Init() {
  btnAutoStudy->Init("自动研究", [this] { GetSystem<IDefenseTowerSystem>()->SetAutoResearch(true); });
  btnStopStudy->Init("停止", [this] { GetSystem<IDefenseTowerSystem>()->SetAutoResearch(false); });
  btnGetAllInsituteStone->Init("获取所有", [this] { CollectAll(); });
  btnBreakInsituteStone->Init("分解", [] {
    ViewUtility::OpenView("StoneQuickDisassembleView", EquipStoneTipViewParam{.IsStudying = true}).Forget();
  });
  for (auto* study : studyBtns->Children())
    study->Get<IntituteProgressItem>()->btn->SetClick(
        [this] { GetSystem<IDefenseTowerSystem>()->Research().Forget(); });
}

void InstitutePage::Show() {
  InitInstituteBtns();
  RefreshInstituteStone();
}

void InstitutePage::InitInstituteBtns() {
  const IDefenseTowerModel& model = *GetModel<IDefenseTowerModel>();
  auto quality = model.GetDefensiveTowerResearch().ResearchQuality;
  auto studies = studyBtns->Children();
  for (size_t i = 0; i < studies.size(); ++i) {
    auto& study = *studies[i]->Get<IntituteProgressItem>();
    bool isInUse = i == static_cast<size_t>(quality);
    study.lockObj->SetActive(!isInUse);
    study.InUse->SetActive(isInUse);
    study.btn->interactable = isInUse;
  }
  const auto* row = model.GetResearchCfg(quality);
  auto texts = ShowPlaces(*rates, row ? row->DefensiveStoneResearchRateList.size() : 0);
  for (size_t i = 0; i < texts.size(); ++i)
    texts[i]->Get<intituteRitItem>()->txtRit->text = PercentText(row->DefensiveStoneResearchRateList[i].Rate);
  if (row) price->Set(row->CostItem);

  const IPrivilegeSystem& privileges = *GetSystem<IPrivilegeSystem>();
  bool isLocked = !privileges.HasPrivilege<Cfg::Privilege::InstituteAutoStudy>();
  AutoStudyLock->SetActive(isLocked);
  if (isLocked) txtStudyLimit->text = privileges.GetUnlockDesc<Cfg::Privilege::InstituteAutoStudy>();
}

void InstitutePage::RefreshInstituteStone() {
  bool isAuto = GetSystem<IDefenseTowerSystem>()->IsAutoResearch();
  btnAutoStudy->Object().SetActive(!isAuto);
  btnStopStudy->Object().SetActive(isAuto);
  const IDefenseTowerModel& model = *GetModel<IDefenseTowerModel>();
  std::vector<StoneItemData> stones;
  for (const DefensiveTowerStone* stone : model.GetAllStoneInResearch()) stones.push_back(ItemOf(*stone, true));
  txtStudyItemCount->text = fmt::format("{}/{}", stones.size(), model.DefensiveTowerConstant().ReaserchMaxStoreNum);
  ListAdapter<GeneralStoneItem, StoneItemData>::On(*instituteGrid).SetItems(std::move(stones), true);
}

void InstitutePage::ShowResearch(bool isFound) {
  if (isFound) {
    InitInstituteBtns();
    RefreshInstituteStone();
    host->Play("found");
    host->Queue("idle", true);
    return;
  }
  auto quality = static_cast<size_t>(GetModel<IDefenseTowerModel>()->GetDefensiveTowerResearch().ResearchQuality);
  auto& effect = *studyBtns->Children()[quality]->Get<IntituteProgressItem>()->ClickSG;
  effect.Object().SetActive(true);
  effect.PlayAt(0);
}

void InstitutePage::CollectAll() {
  const IDefenseTowerModel& model = *GetModel<IDefenseTowerModel>();
  std::vector<int64_t> ids;
  for (const DefensiveTowerStone* stone : model.GetAllStoneInResearch()) ids.push_back(stone->Id);
  if (ids.empty()) return StaticHelper::ShowToast("暂无技能石");
  if (std::ssize(model.GetAllUnWearDefensiveTowerStone()) > model.DefensiveTowerConstant().StoneBagMaxNum)
    return StaticHelper::ShowToast("技能石背包已满，请分解一部分技能石");
  GetSystem<IDefenseTowerSystem>()->CollectResearchStone(ids, [page = Engine::Ref(this)] {
    if (page) page->RefreshInstituteStone();
  });
}

}  // namespace App::Runtime::View
