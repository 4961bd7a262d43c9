#include "features/defenses/towers/screens/InstitutePage.h"

#include "config/units/Defenses.h"
#include "features/defenses/towers/TowerViewParams.h"
#include "features/defenses/towers/screens/TowerInfo.h"
#include "game/core/StaticHelper.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/privileges/IPrivilegeSystem.h"
#include "game/interfaces/defenses/towers/IDefenseTowerSystem.h"
#include "ui/kit/Children.h"
#include "ui/kit/ListAdapter.h"

namespace App::Runtime::View {

using namespace Modules;
using Helper::StaticHelper;

void InstitutePage::Init() {
  btnAutoStudy->Init("自动研究", [this] { AutoResearch(); });
  btnStopStudy->Init("停止", [this] { StopAutoResearch(); });
  btnGetAllInsituteStone->Init("获取所有", [this] { CollectAll(); });
  btnBreakInsituteStone->Init("分解", [] {
    ViewUtility::OpenView("StoneQuickDisassembleView", EquipStoneTipViewParam{.IsStudying = true}).Forget();
  });
  for (auto* study : studyBtns->Children()) study->Get<IntituteProgressItem>()->btn->SetClick([this] { Research(); });
}

void InstitutePage::Show() {
  asking_.Cancel();
  StopAutoResearch();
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
  const IDefenseTowerModel& model = *GetModel<IDefenseTowerModel>();
  std::vector<StoneItemData> stones;
  for (const DefensiveTowerStone* stone : model.GetAllStoneInResearch()) stones.push_back(ItemOf(*stone, true));
  txtStudyItemCount->text = fmt::format("{}/{}", stones.size(), model.DefensiveTowerConstant().ReaserchMaxStoreNum);
  ListAdapter<GeneralStoneItem, StoneItemData>::On(*instituteGrid).SetItems(std::move(stones), true);
}

bool InstitutePage::Research() {
  const IDefenseTowerModel& model = *GetModel<IDefenseTowerModel>();
  auto quality = model.GetDefensiveTowerResearch().ResearchQuality;
  const auto* row = model.GetResearchCfg(quality);
  if (asking_.IsRunning() || !row) return true;
  if (GetSystem<IItemSystem>()->GetItemCount(row->CostItem.Id) < row->CostItem.Num) {
    StaticHelper::ShowToast("技能原石不足");
    return false;
  }
  if (std::ssize(model.GetAllStoneInResearch()) >= model.DefensiveTowerConstant().ReaserchMaxStoreNum) {
    StaticHelper::ShowToast("研究所技能石已满");
    return false;
  }
  auto& study = *studyBtns->Children()[static_cast<size_t>(quality)]->Get<IntituteProgressItem>();
  study.ClickSG->Object().SetActive(true);
  study.ClickSG->PlayAt(0);
  auto owner = Engine::LifeRef<Engine::Tracked>(this);
  asking_ = Engine::StartTimer(3, [this] { StopAutoResearch(); }, {.owner = owner});
  GetSystem<IDefenseTowerSystem>()->Research(quality, [page = Engine::Ref(this)] {
    if (!page) return;
    page->asking_.Cancel();
    page->InitInstituteBtns();
    page->RefreshInstituteStone();
    page->host->Play("found", false);
  });
  return true;
}

void InstitutePage::AutoResearch() {
  if (auto_.IsRunning()) return;
  auto step = [this] {
    if (!Research()) StopAutoResearch();
  };
  btnAutoStudy->Object().SetActive(false);
  btnStopStudy->Object().SetActive(true);
  auto_ = Engine::StartTimer(0.5, step, {.loop = true, .owner = Engine::LifeRef<Engine::Tracked>(this)});
  step();
}

void InstitutePage::StopAutoResearch() {
  auto_.Cancel();
  btnAutoStudy->Object().SetActive(true);
  btnStopStudy->Object().SetActive(false);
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
