/*
 * Lets the player set up automatic divination, and start or stop it. Each option row shows its
 * current value from the model, and its button opens one shared list that OptionsOf fills for the
 * row's type. Clicks mostly send commands; the widgets are redrawn when the matching rune events
 * arrive, not in the click handlers. The start button checks the cost of the chosen rate before it
 * switches the automatic mode on and closes the screen.
 */
#include "features/heroes/runes/screens/AutoDivinationView.h"

#include "config/Privileges.h"
#include "engine/ui/Layout.h"
#include "features/heroes/runes/IRuneModel.h"
#include "features/heroes/runes/RuneCommands.h"
#include "features/heroes/runes/screens/RuneTipsView.h"
#include "framework/base/extensions/RectTransformExtension.h"
#include "framework/services/ui/UIManager.h"
#include "game/core/StaticHelper.h"
#include "game/core/features/IUnlockSystem.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/items/Prices.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/privileges/IPrivilegeSystem.h"
#include "game/core/text/Text.h"
#include "ui/kit/Children.h"

namespace App::Runtime::View {

using namespace Modules;
using namespace GameLogic;
using Cfg::Privilege::DivinationSpeedUp;

void AutoDivinationView::OnCreate() {
  Ui().btnOr->Init([this] { SetJoiner(true); });
  Ui().btnAnd->Init([this] { SetJoiner(false); });
  Ui().btnMask->SetClick([this] { HideOptionList(); });
  Ui().btnStart->Init([this] { OnClickStart(); });
  WhileOpen<RuneSetAutoDivinationOptionStatusEvent>(*this, [this] { RefreshAutoDivinationItem(); });
  // The list closes on this event and not in the click, so it stays open when a locked value only
  // shows a toast.
  WhileOpen<RuneSetAutoDivinationOptionEvent>(*this, [this] {
    RefreshAutoDivinationItem();
    HideOptionList();
  });
  WhileOpen<RuneChangeReserveAttrConditionEvent>(*this, [this] { RefreshButtons(); });
  WhileOpen<RuneAutoDivinationOpenStateChangeEvent>(*this, [this] { RefreshButtons(); });
}

// Starts with the list closed, then draws the rows and the buttons from the model, so nothing
// depends on how the screen was left.
void AutoDivinationView::OnShow() {
  HideOptionList();
  RefreshAutoDivinationItem();
  RefreshButtons();
}

// --- Options

void AutoDivinationView::RefreshAutoDivinationItem() {
  // Read once for all rows. The click handlers below keep copies, which the next refresh replaces.
  const IPrivilegeSystem& privileges = *GetSystem<IPrivilegeSystem>();
  bool isFast = privileges.HasPrivilege<DivinationSpeedUp>();
  std::string toBeFast = Text(privileges.GetUnlockDesc<DivinationSpeedUp>());
  for (Engine::SceneObject* object : Ui().autoDivinationItems->Children()) {
    auto* item = object->Get<AutoDivinationItem>();
    if (!item) continue;
    // The speed-up row is the exception: it has no list of values, so its option button is hidden,
    // and it needs a privilege, whose description shows until the player has it.
    bool isSpeed = item->type == Type::SpeedUpDivination;
    item->transSelect->SetActive(GetModel<IRuneModel>()->GetAutoPunchSelectState(item->type));
    item->txtConditionDesc->Object().SetActive(isSpeed && !isFast);
    item->txtConditionDesc->text = toBeFast;
    item->btnOption->Object().SetActive(!isSpeed);
    item->txtOptionName->text = Text(GetSelectOptionName(item->type));
    item->btnOption->SetClick([this, item] {
      SetOptionList(item->type);
      Ui().btnMask->Object().SetActive(true);
      UIManager::Instance().IgnoreTaps();  // a second one would choose what lies under it now
      // The list was just refilled and may have a new size. The layout has to be rebuilt first, or
      // RestrictWithinScreenRange would place the list by its old size.
      Engine::RebuildLayout(*Ui().optionRoot);
      Engine::SceneObject& button = item->btnOption->Object();
      Brook::Runtime::RestrictWithinScreenRange(*Ui().optionRoot, Engine::WorldToScreen(button, button.Position()));
    });
    item->btnSelect->SetClick([this, type = item->type, isSpeed, isFast, toBeFast] {
      // Without the privilege the box can't be ticked; the toast says what unlocks it. Otherwise
      // the command carries only the type, not the wanted state.
      if (isSpeed && !isFast) return Helper::StaticHelper::ShowToast(toBeFast);
      SendCommand(RuneSetAutoDivinationOptionStatusCommand(type));
    });
  }
}

// The quality is a minimum: the text reads "this quality or above". The row and the list both use
// it, so they show the same words.
std::string AutoDivinationView::QualityName(Cfg::RuneQuality quality) const {
  return Text("【{0}】或以上", NameOf(GetModel<IRuneModel>()->GetRuneQualityCfg(quality)));
}

// The option is a plain number whose meaning depends on the type: a quality, an attribute type or
// a rate. The speed-up option has no value, so its name is empty.
std::string AutoDivinationView::GetSelectOptionName(Type type) const {
  const IRuneModel& model = *GetModel<IRuneModel>();
  int32_t option = model.GetCurAutoDivinationOption(type);
  switch (type) {
    case Type::ReserveRuneQuality:
      return QualityName(static_cast<Cfg::RuneQuality>(option));
    case Type::ReserveSecondaryAttr1:
    case Type::ReserveSecondaryAttr2: {
      // Zero and below mean any attribute. OptionsOf offers this choice as -1.
      if (option <= 0) return Text("任意");
      const auto* row = model.GetRuneAttrCfg(static_cast<Cfg::Role::AttrType>(option));
      return row ? row->Name : "";
    }
    case Type::DivinationRate:
      return std::to_string(option);
    case Type::SpeedUpDivination:
      return "";
  }
  throw Engine::ArgumentError("type");
}

std::vector<AutoDivinationView::Option> AutoDivinationView::OptionsOf(Type type) const {
  const IRuneModel& model = *GetModel<IRuneModel>();
  std::vector<Option> options;
  switch (type) {
    case Type::ReserveRuneQuality: {
      const auto* data = model.GetRuneSystemData();
      const auto* diviner = data ? model.GetRuneDivinerLevelCfg(data->DivinerLevel) : nullptr;
      // The weight list has one entry for each quality, starting at quality 1, so five weights
      // offer the qualities 1 to 5. Without rune data or a row for the diviner's level the list
      // stays empty.
      for (int32_t quality = 1; diviner && quality <= std::ssize(diviner->RuneQualityWeightList); ++quality)
        options.push_back({QualityName(static_cast<Cfg::RuneQuality>(quality)), quality});
      break;
    }
    case Type::ReserveSecondaryAttr1:
    case Type::ReserveSecondaryAttr2:
      for (const auto* row : model.GetRuneAttrCfgs(false))
        options.push_back({Text(row->Name), static_cast<int32_t>(row->AttrType)});
      options.push_back({Text("任意"), -1});
      break;
    case Type::DivinationRate:
      for (const auto& row : model.GetRuneDivinationRateCfgs()) {
        std::string text = std::to_string(row.Rate);
        // The first rate is shown as a bare number, and later ones add their unlock text in
        // brackets. The condition is stored for the first one too, and checked on click.
        if (!options.empty())
          text += fmt::format("({})", GetSystem<IUnlockSystem>()->GetUnlockDesc(ToConditionPtr(row.UnlockCondition)));
        // This keeps a pointer into the config row, so the loop variable must stay a reference.
        // With a copy the pointer would dangle after each round of the loop.
        options.push_back({text, row.Rate, &row.UnlockCondition});
      }
      break;
    case Type::SpeedUpDivination:
      break;
    default:
      throw Engine::ArgumentError("type");
  }
  return options;
}

void AutoDivinationView::SetOptionList(Type type) {
  std::vector<Option> options = OptionsOf(type);
  int32_t chosen = GetModel<IRuneModel>()->GetCurAutoDivinationOption(type);
  for (auto [row, option] : ShowEach(*Ui().optionList, options)) {
    row.GetBelow<Engine::Text>(true)->text = option.text;
    row.Get<Engine::Image>()->color = Engine::Color::Rgb(option.value == chosen ? 0x00CCF7 : 0x405A73);
    // The option is captured by copy, because the vector it comes from ends with this method while
    // the handler lives on.
    row.Get<Engine::Button>()->SetClick([this, type, option] {
      const IUnlockSystem& unlocks = *GetSystem<IUnlockSystem>();
      // The lock is checked at the click, not when the list is filled, so a condition met in the
      // meantime counts at once.
      if (option.condition && !unlocks.IsUnlocked(ToConditionPtr(*option.condition)))
        return Helper::StaticHelper::ShowToast(unlocks.GetUnlockDesc(ToConditionPtr(*option.condition)));
      SendCommand(RuneSetAutoDivinationOptionCommand(type, option.value));
    });
  }
}

// --- Buttons

void AutoDivinationView::RefreshButtons() {
  // Missing data counts as "and". The joiner in use keeps its colour and the other one turns grey.
  const RuneSystemDataDbModel* data = GetModel<IRuneModel>()->GetRuneSystemData();
  bool isOr = data && data->IsOr;
  Ui().btnOr->Object().Get<Engine::Image>()->grey = !isOr;
  Ui().btnAnd->Object().Get<Engine::Image>()->grey = isOr;
  Ui().btnStart->SetName(GetSystem<IRuneSystem>()->IsOpeningAutoDivination() ? "停止" : "开始");
}

// The command has no argument for the wanted joiner, so it is sent only if the current one
// differs. Pressing the button that is already active does nothing.
void AutoDivinationView::SetJoiner(bool isOr) {
  const RuneSystemDataDbModel* data = GetModel<IRuneModel>()->GetRuneSystemData();
  if (data && data->IsOr != isOr) SendCommand(RuneChangeReserveAttrConditionCommand());
}

// The same button stops a running automatic divination; in that case the screen stays open.
void AutoDivinationView::OnClickStart() {
  const IRuneModel& model = *GetModel<IRuneModel>();
  if (GetSystem<IRuneSystem>()->IsOpeningAutoDivination())
    return SendCommand(RuneSetOpenAutoDivinationStateCommand(false));
  const RuneSystemDataDbModel* data = model.GetRuneSystemData();
  // The chosen rate counts only while its option is ticked. With a stored rate of 5 but no tick,
  // the cost is that of rate 1.
  const auto* rate = model.GetRuneDivinationRateCfg(data && data->IsSelectDivinationRate ? data->DivinationRate : 1);
  if (!rate) return;
  if (!GetSystem<IItemSystem>()->IsEnough(rate->Cost.Id, rate->Cost.Num)) return TellShortage(rate->Cost.Id);
  SendCommand(RuneSetOpenAutoDivinationStateCommand(true));
  // With a new rune at hand its tips open, and the callback isn't called. Otherwise the callback,
  // if there is one, starts the first round. Both ways end in closing this screen.
  if (model.NewlyGetRune())
    OpenRuneTips();
  else if (Params().DivinationCallback)
    Params().DivinationCallback(true);
  Close();
}

}  // namespace App::Runtime::View
