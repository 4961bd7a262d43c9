#include "features/defenses/towers/screens/StoneQuickDisassembleView.h"

#include "config/Enumerations.h"
#include "engine/base/Numbers.h"
#include "engine/storage/Storage.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/popups/UIManagerExtension.h"
#include "game/core/popups/WhileOpen.h"
#include "game/interfaces/defenses/towers/IDefenseTowerSystem.h"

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
  const auto& model = *GetModel<Modules::IDefenseTowerModel>();
  stones_.clear();
  for (const auto* stone :
       Params().IsStudying ? model.GetAllStoneInResearch() : model.GetAllUnWearDefensiveTowerStone())
    if (const auto* item = GetSystem<Modules::IItemSystem>()->GetCfg(stone->CfgId))
      stones_[item->Quality].push_back(*stone);
  chosen_.clear();
  for (const Choice& choice : Choices) {
    bool on = Engine::Preferences::Current().GetInt(choice.key) == 1;
    Engine::Toggle& toggle = *(Ui().*choice.toggle);
    toggle.SetOnSilently(on);
    toggle.Object().Find("count")->Get<Engine::Text>()->text = fmt::format("x{}", stones_[choice.quality].size());
    if (on) chosen_.insert(choice.quality);
  }
}

void StoneQuickDisassembleView::Change(const Choice& choice, bool on) {
  if (!on || !choice.asks) return Choose(choice, on);
  auto refuse = IfStillOpen(*this, [this, &choice] {
    Choose(choice, false);
    Close();
  });
  // The quality is only chosen once the player has confirmed.
  UIManagerExtension::OpenConfirmPopup(
      {.Content = "高品质技能石确认分解？",
       .BtnConfirmText = "确认",
       .BtnConfirmCallback = IfStillOpen(*this, [this, &choice] { Choose(choice, true); }),
       .BtnCancelCallback = refuse})
      .Forget();
}

void StoneQuickDisassembleView::Choose(const Choice& choice, bool on) {
  Engine::Preferences::Current().SetInt(choice.key, on ? 1 : 0);
  if (on)
    chosen_.insert(choice.quality);
  else
    chosen_.erase(choice.quality);
}

void StoneQuickDisassembleView::Disassemble() {
  std::vector<int64_t> ids;
  int64_t exp = 0;
  for (QualityType quality : chosen_)
    for (const auto& stone : stones_[quality]) {
      const auto* now = GetModel<Modules::IDefenseTowerModel>()->GetDefensiveTowerStone(stone.Id);
      if (now && now->WearTowerId != 0) continue;  // the server has put it into a tower since
      ids.push_back(stone.Id);
      exp = Engine::SaturatedAdd(exp, stone.Exp);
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
