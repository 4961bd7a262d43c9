#include "features/defenses/towers/screens/StoneQuickDisassembleView.h"

#include "config/Enumerations.h"
#include "engine/base/Numbers.h"
#include "engine/storage/Storage.h"
#include "features/defenses/towers/IDefenseTowerModel.h"
#include "features/defenses/towers/IDefenseTowerSystem.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/popups/UIManagerExtension.h"

namespace App::Runtime::View {

using Cfg::QualityType;

struct StoneQuickDisassembleView::Choice {
  Engine::Ref<Engine::Toggle> StoneQuickDisassembleViewController::* toggle;
  QualityType quality;
  const char* key;  // in the settings of the device
  bool asks;
};

const std::array<StoneQuickDisassembleView::Choice, 5> StoneQuickDisassembleView::Choices{{
    {&StoneQuickDisassembleViewController::greenStone, QualityType::N, "GreenStone", false},
    {&StoneQuickDisassembleViewController::blueStone, QualityType::R, "BlueStone", false},
    {&StoneQuickDisassembleViewController::purpleStone, QualityType::SR, "PurpleStone", false},
    {&StoneQuickDisassembleViewController::orangeStone, QualityType::SSR, "OrangeStone", true},
    {&StoneQuickDisassembleViewController::redStone, QualityType::UR, "RedStone", true},
}};

void StoneQuickDisassembleView::OnCreate() {
  Ui().btnClose->SetClick([this] { Close(); });
  Ui().btnDisassemble->Init("确认分解", [this] { Disassemble(); });
  for (const Choice& choice : Choices)
    (Ui().*choice.toggle)->onChanged.Add([this, &choice](bool on) { Change(choice, on); });
}

void StoneQuickDisassembleView::OnShow() {
  chosen_.clear();
  for (const Choice& choice : Choices) {
    bool on = Engine::Preferences::Current().GetInt(choice.key) == 1;
    (Ui().*choice.toggle)->SetOnSilently(on);
    if (on) chosen_.insert(choice.quality);
  }
}

void StoneQuickDisassembleView::Change(const Choice& choice, bool on) {
  if (!on || !choice.asks) return Choose(choice, on);
  // Nothing is chosen before the answer.
  UIManagerExtension::OpenConfirmPopup({.Content = "高品质技能石确认分解？",
                                        .BtnConfirmText = "确认",
                                        .BtnConfirmCallback =
                                            [this, &choice, ui = Engine::Ref(&Ui())] {
                                              if (ui) Choose(choice, true);
                                            },
                                        .BtnCancelCallback =
                                            [this, &choice, ui = Engine::Ref(&Ui())] {
                                              if (!ui) return;
                                              Choose(choice, false);
                                              Close();
                                            }})
      .Forget();
}

void StoneQuickDisassembleView::Choose(const Choice& choice, bool on) {
  Engine::Preferences::Current().SetInt(choice.key, on ? 1 : 0);
  if (on)
    chosen_.insert(choice.quality);
  else
    chosen_.erase(choice.quality);
}

std::vector<const Modules::DefensiveTowerStone*> StoneQuickDisassembleView::ChosenStones() const {
  const auto& model = *GetModel<Modules::IDefenseTowerModel>();
  auto stones = Params().IsStudying ? model.GetAllStoneInResearch() : model.GetAllUnWearDefensiveTowerStone();
  std::vector<const Modules::DefensiveTowerStone*> chosen;
  for (QualityType quality : chosen_)
    for (const auto* stone : stones)
      if (const auto* item = GetSystem<Modules::IItemSystem>()->GetCfg(stone->CfgId); item && item->Quality == quality)
        chosen.push_back(stone);
  return chosen;
}

void StoneQuickDisassembleView::Disassemble() {
  std::vector<int64_t> ids;
  int64_t exp = 0;
  for (const auto* stone : ChosenStones()) {
    ids.push_back(stone->Id);
    exp = Engine::SaturatedAdd(exp, stone->Exp);
  }
  auto done = [studying = Params().IsStudying] {
    if (studying)
      GameArchitecture::Interface().SendEvent<Modules::RefreshStudyingEvent>();
    else
      GameArchitecture::Interface().SendEvent<Modules::DefenseTowerRefreshStoneBagEvent>();
  };
  int32_t expected = static_cast<int32_t>(std::min<int64_t>(exp, std::numeric_limits<int32_t>::max()));
  GetSystem<Modules::IDefenseTowerSystem>()->TowerStoneDecompose(ids, expected, done);
  Close();
}

}  // namespace App::Runtime::View
