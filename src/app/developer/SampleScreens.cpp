/*
 * Builds the list that pairs a screen's name with a function that opens it on sample data. An
 * entry puts its parameter record together when it runs, from fixed values or from rows of the
 * config tables, and hands it to Open or to another helper or system. Items, LongText and Skin
 * prepare the larger samples. The config tables therefore have to be loaded before an entry that
 * reads them is called, but not yet when the list itself is built.
 */
#include "app/developer/SampleScreens.h"

#include "app/entry/UIManagerExtension.h"
#include "app/payment/PayOptionsView.h"
#include "app/payment/PayQRCodeView.h"
#include "config/ConfigManager.h"
#include "config/Items.h"
#include "config/Tables.h"
#include "config/modes/Chapters.h"
#include "config/units/Commanders.h"
#include "features/looks/decorations/DecorationView.h"
#include "framework/services/ui/UIManager.h"
#include "game/core/StaticHelper.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/popups/UIManagerExtension.h"
#include "game/core/popups/ViewUtility.h"
#include "ui/main/power/CombatCapacityChangeView.h"
#include "ui/main/rewards/BoxRewardView.h"
#include "ui/main/rewards/GeneralRewardView.h"
#include "ui/main/tips/SkinTipsView.h"
#include "ui/main/tips/WordEntryTipsView.h"
#include "ui/main/worlds/WorldSelectView.h"

namespace App::Runtime::View {
namespace {

// Callers name the View and let Record be deduced from the argument. The task is forgotten, so the
// caller returns without waiting for the screen.
template <class View, class Record>
void Open(Record record) {
  UIManager::Instance().OpenView<View>(ParamOf<Record>(std::move(record))).Forget();
}

/// Some currencies as sample data.
std::vector<Cfg::item::Simple> Items() {
  std::vector<Cfg::item::Simple> items;
  // Takes the first six rows with MonitorChange in table order, 1200 of each, or fewer if the
  // table has fewer. Once six are in, the loop runs on without adding more.
  for (const auto& item : Rows().Item.DataList())
    if (items.size() < 6 && item.MonitorChange) items.push_back(Cfg::item::MakeSimple(item.ID, 1200));
  return items;
}

std::string LongText() {
  std::string text;
  for (const auto& item : Rows().Item.DataList()) text += item.Name + "\n" + item.Desc + "\n\n";
  return text;
}

SkinTipsViewParam Skin() {
  // The table needs at least one commander, since front() of an empty list is undefined.
  const auto& commander = Rows().TbCommander.DataList().front();
  SkinTipsViewParam skin{.ItemId = commander.ItemId,
                         .Star = 2,
                         .MaxStar = 5,
                         .SkeletonRes = commander.SpineRes,
                         .Name = commander.Name,
                         .AttrValue = 1250};
  const auto& skills = commander.SkillId_Ref->Skills;
  auto skill = [&](size_t index) -> SkinTipsViewParam::Skill {
    // With a single skill, skill(1) finds 1 >= 1 and returns an empty record; a skill without
    // items gives the same. Without this test, the code below would read past the end of a list.
    if (index >= skills.size() || skills[index].Items.empty()) return {};
    return {skills[index].Items.front().SkillId, 1, skills[index].Icon};
  };
  skin.normalSkillData = skill(0);
  skin.ultimateSkillData = skill(1);
  return skin;
}

}  // namespace

// The lambdas capture nothing, which lets them convert to the plain function pointer in
// SampleScreen.
const std::vector<SampleScreen> sampleScreens{
    {"ConfirmPopupView",
     [] {
       UIManagerExtension::OpenConfirmPopup({.Title = "提示", .Content = "KESTREL", .ShowCloseButton = true}).Forget();
     }},
    {"InfoPopupView", [] { UIManagerExtension::OpenInfoPopup({.Title = "规则说明", .Content = LongText()}).Forget(); }},
    {"DrawerPopupView",
     [] { UIManagerExtension::OpenDrawerPopup({.Title = "规则说明", .Content = LongText()}).Forget(); }},
    {"WaitingView", [] { UIManagerExtension::OpenWaiting(3).Forget(); }},
    {"UIToast", [] { Helper::StaticHelper::ShowToast("KESTREL"); }},
    {"GeneralRewardView",
     [] {
       auto items = GameArchitecture::Interface().GetSystem<Modules::IItemSystem>()->ToGeneralItems(Items());
       Open<GeneralRewardView>(GeneralRewardViewParam{.Items = std::move(items)});
     }},
    {"BoxRewardView", [] { Open<BoxRewardView>(BoxRewardViewParam{.Items = Items()}); }},
    {"ItemTipsView",
     [] {
       auto& items = *GameArchitecture::Interface().GetSystem<Modules::IItemSystem>();
       items.ShowItem(Rows().Item.DataList().front().ID);
     }},
    {"SkinTipsView", [] { Open<SkinTipsView>(Skin()); }},
    {"CommanderSkinTipsView", [] { Open<CommanderSkinTipsView>(CommanderSkinTipsViewParam{.CommanderSkinId = 1}); }},
    {"WordEntryTipsView",
     [] {
       // Bound by reference because the view gets the row's address; that of a local copy would
       // dangle once the lambda returns.
       const auto& entry = Rows().TbChapterWordEntry.DataList().front();
       Open<WordEntryTipsView>(WordEntryTipsViewParam{.WordEntryCfg = &entry});
     }},
    {"CombatCapacityChangeView", [] { Open<CombatCapacityChangeView>(CombatCapacityChangeViewParam{12800, 25600}); }},
    {"DecorationView", [] { Open<DecorationView>(DecorationViewParam{}); }},
    {"WorldSelectView", [] { Open<WorldSelectView>(WorldSelectViewParam{}); }},
    {"BattleTestView", [] { ViewUtility::OpenView("BattleTestView").Forget(); }},
    {"AgreementView", [] { Kestrel::App::Views::UIManagerExtension::ShowAgreement({}, {}).Forget(); }},
    {"PayOptionsView", [] { Open<Kestrel::App::IAP::PayOptionsView>(Kestrel::App::IAP::PayOptionsViewParam{}); }},
    {"PayQRCodeView", [] { Open<Kestrel::App::IAP::PayQRCodeView>(Kestrel::App::IAP::PayQRCodeViewParam{"KESTREL"}); }},
};

}  // namespace App::Runtime::View
