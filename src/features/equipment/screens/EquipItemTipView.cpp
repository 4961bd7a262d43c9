/*
 * Shows the tips of one piece, or of two side by side for comparison. The view sorts out which
 * pieces it has and passes each to a panel, which draws the header, attributes, suit and buttons
 * in that order. Much depends on whether the piece is worn: strength, stars and jewels are shown
 * only then, and the buttons differ. Actions that leave the tips close them through a shared
 * callback.
 */
#include "features/equipment/screens/EquipItemTipView.h"

#include "config/Attributes.h"
#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/economy/Equipment.h"
#include "features/equipment/screens/EquipShow.h"
#include "framework/base/extensions/ColorExtension.h"
#include "game/core/StaticHelper.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/looks/IQualityModel.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/text/Text.h"
#include "game/interfaces/equipment/IEquipModel.h"
#include "game/interfaces/equipment/IEquipSystem.h"
#include "ui/kit/Amounts.h"
#include "ui/kit/AttrText.h"
#include "ui/kit/Children.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

using namespace Modules;
using Cfg::Role::AttrType;
using Kestrel::Core::Extensions::ToColor;

namespace {

// For what is not in effect: an empty or locked socket, an inactive skill, or a suit bonus not yet
// reached.
constexpr Engine::Color dim{0.655f, 0.608f, 0.788f, 1};

}  // namespace

void EquipItemTipBaseAttr::Set(std::string_view name, std::string_view value, bool isTop) {
  AttrName->text = Text(name);
  AttrValue->text = Text(value);
  ImgTopAttring->Object().SetActive(isTop);
}

// Draws one of three states: a jewel with its level and bonus, an open socket with a plus, or a
// locked one with a lock. The texts for an empty socket are set first and overwritten if there is
// a jewel, so a jewel wins over isLocked.
void EquipItemTipJewelAttr::Set(const EquipJewelData* jewel, bool isLocked) {
  Icon->Object().SetActive(jewel != nullptr);
  IconNull->Object().SetActive(!jewel);
  IconNull->sprite = Engine::SpriteSource()(isLocked ? "Common/Lock" : "Common/Plus");
  AttrValue->Object().SetActive(jewel != nullptr);
  AttrName->text = Text(isLocked ? "未解锁" : "未镶嵌");
  AttrName->color = jewel ? Engine::Color::Rgb(0xEA3937) : dim;
  if (!jewel) return;
  const auto& row = Rows().EquipJewel.Get(jewel->Cid);
  // Inside this class AttrName means the text field, so the function needs its namespace.
  AttrName->text = fmt::format("{} {}", View::AttrName(row.AttrType), Text("Lv.{0}", row.Level));
  AttrValue->text = View::AttrGain(row.AttrType, row.AttrValue);
  ShowSprite(*Icon, FindSprite(GameArchitecture::Interface().GetSystem<IItemSystem>()->GetItemIcon(row.Itemid)));
}

// The piece must not be null, as it is dereferenced at once. The header must come before the suit,
// because ShowSuit appends the suit's name to the title that ShowHeader has written.
void EquipItemTip::Show(const EquipItem& item, bool isShowFunction, const std::optional<EquipCustomButtonInfo>& button,
                        const std::function<void()>& close) {
  ShowHeader(*item);
  ShowAttrs(*item);
  ShowSuit(*item);
  ShowButtons(item, isShowFunction, button, close);
}

void EquipItemTip::ShowHeader(const EquipItemData& item) {
  const auto& qualities = *GetModel<IQualityModel>();
  auto quality = item.GetCfg().Quality;
  GeneralEquipData cell = ToCell(item);
  // The tips are already open, so a tap on the picture does nothing.
  cell.OnClick = [] {};
  GeneralEquipItem->Set(cell);
  ShowSprite(*BG, FindSprite(qualities.GetHeroTipsHeader(quality)));
  ShowSprite(*QualityImg, FindSprite(qualities.GetFlag(quality)));
  QualityStep->text = Text("【{0}】", Text(qualities.GetName(quality)));
  QualityStep->color = qualities.GetColor(quality);
  EquipName->text = Text(Rows().Item.Get(item.GetCfg().ItemID).Name);  // the header has its quality's colour
  Weartxt->text = item.IsWear ? Text("【已装备】") : "";
  ShowStars(*StarBar, item, item.IsWear ? item.StarLevel() : 0);  // stars belong to the part
}

void EquipItemTip::ShowAttrs(const EquipItemData& item) {
  const IEquipModel& model = *GetModel<IEquipModel>();
  auto plus = [](int64_t value) { return fmt::format("+{}", ToHumanReadable(value)); };
  MainAttr->Set(AttrName(item.GetCfg().MainAttrType), plus(item.GetMainAttrValue()));
  // The bonuses from strengthening and stars are shown for a worn piece only; the texts are set in
  // any case.
  StrengthAttr->Object().SetActive(item.IsWear);
  StrengthAttr->Set("强化加成", plus(item.GetMainAttrStrengthValue()));
  LevelStarAttr->Object().SetActive(item.IsWear);
  LevelStarAttr->Set("升星加成", plus(item.GetLevelStarAttr()));

  const auto* skill = item.GetEquipSkillCfg();
  SkillRoot->SetActive(skill != nullptr);
  // A true result hides the lock and colours the skill text green; a false one shows the lock and
  // dims the text.
  isLockSkill->SetActive(!item.IsLockEquipSkill());
  UrSkillContent->text = skill ? Text(skill->Detail) : "";
  UrSkillContent->color = item.IsLockEquipSkill() ? Engine::Color::Rgb(0x2D8C33) : dim;

  const auto& colors = Rows().TbColorConstant.Data();
  int32_t index = 0;
  for (auto* line : ShowChildren(*SecondaryAttrTran, model.SecondaryAttrMaxCount())) {
    auto& row = *line->Get<EquipItemTipBaseAttr>();
    // The index moves on here, so the unlock condition below is looked up with a number one
    // higher: the first row reads attribute 0 and condition 1.
    const auto* attr = item.GetSecondaryAttrByIndex(index++);
    // An Attack attribute gets the top mark and its own colour, while other rows, including those
    // still to be unlocked, are blue.
    bool isTop = attr && attr->type == AttrType::Attack;
    if (attr && attr->type != AttrType::None) {
      row.Set(AttrName(attr->type), AttrGain(attr->type, item.GetSecondaryAttrValue(attr->type)), isTop);
    } else {
      const auto* condition = model.SecondaryUnlockData(index);
      row.Set(Text("{0}解锁", Text(condition ? condition->QualityName : "")), "");
    }
    row.SetColor(ToColor(isTop ? colors.TopAttring : colors.Blue));
  }

  // Takes the larger of the piece's own socket count and, if it is worn, the count from
  // GetJewelCount. With 2 and 3, a worn piece has sockets 0 to 2 open and the rest locked, while
  // an unworn one has just 0 and 1 open.
  int32_t open = std::max(item.GetCfg().WearJewelCount, item.IsWear ? item.GetJewelCount() : 0);
  int32_t socket = 0;
  for (auto* line : ShowChildren(*JewelAttrTran, model.WearJewelMaxCount())) {
    // An unworn piece shows its sockets without jewels.
    line->Get<EquipItemTipJewelAttr>()->Set(item.IsWear ? item.GetJewelDataByIndex(socket) : nullptr, socket >= open);
    ++socket;
  }
}

void EquipItemTip::ShowSuit(const EquipItemData& item) {
  // None never reaches the table, and a type without a row also hides the whole section.
  const auto* suit =
      item.SuitType == Cfg::EquipSuitType::None ? nullptr : Rows().EquipSuitData.GetOrDefault(item.SuitType);
  SuitAttrRoot->SetActive(suit != nullptr);
  if (!suit) return;
  const auto& steps = Rows().EquipSuitEnhanceAttr.DataList();
  int32_t worn = item.GetWearSuitCount();
  EquipName->text = Text("{0}·{1}", EquipName->text, Text(suit->Name));
  SuitName->text = Text("【{0}】{1}阶套装", Text(suit->Name), item.Step());
  // The count turns green from the first worn piece on. The total after the slash comes from the
  // last step, so the table must end with the largest count.
  std::string count = std::to_string(worn);
  SuitDesc->text =
      fmt::format("{} {}/{}", Text("已穿戴"), worn < 1 ? count : InColor("#1C8E1D", count), steps.back().SuitCount);

  const IEquipSystem& system = *GetSystem<IEquipSystem>();
  // The ratio of the piece's step scales each bonus, and the cast drops the fraction: 1.5 times 25
  // gives 37.
  float ratio = Rows().EquipSuitEnhanceStepAttr.Get(item.Step()).EnhanceRatio;
  for (auto [line, step] : ShowEach(*SuitAttrTran, steps)) {
    int32_t count = step.SuitCount;
    auto bonus = system.GetEquipSuitAttrByCfg(count, item.SuitType);
    // A step without a bonus for this suit is hidden, not left blank.
    line.SetActive(bonus.has_value());
    if (!bonus) continue;
    auto& row = *line.Get<EquipItemTipBaseAttr>();
    row.Set(Text("【{0}】{1}", count, AttrName(bonus->first)),
            AttrGain(bonus->first, static_cast<int64_t>(ratio * static_cast<float>(bonus->second))));
    // With 3 pieces worn, the bonus for 2 is green and the one for 4 is dim.
    row.SetColor(worn >= count ? Engine::Color::Rgb(0x71BF41) : dim);
  }
}

void EquipItemTip::ShowButtons(const EquipItem& item, bool isShowFunction,
                               const std::optional<EquipCustomButtonInfo>& button, const std::function<void()>& close) {
  // A custom button replaces the usual ones, even when functions are allowed. Without either, all
  // three groups are hidden.
  bool isOwn = isShowFunction && !button;
  FuncGroup1->SetActive(isOwn && !item->IsWear);
  FuncGroup2->SetActive(isOwn && item->IsWear);
  FuncGroup3->SetActive(button.has_value());
  if (button)
    CustomBtn->Init(button->Name, [item, action = button->Action] {
      if (action) action(item);
    });
  // The forge is opened by part, not by piece, so it selects whatever is worn there.
  StrengthBtn->Init("锻造", [part = item->GetCfg().PartType, close] {
    ViewUtility::OpenView("EquipForgView", EquipForgViewParams{part}).Forget();
    close();
  });
  DecomposeBtn->Init("分解", [item, close] {
    ViewUtility::OpenView("EquipDecomposeView", EquipPieceParams{item}).Forget();
    close();
  });
  WearBtn->Init("装备", [this, id = item->Id, close] {
    // Here close is handed over as the callback of the request, whereas the other buttons call it
    // at once.
    GetSystem<IEquipSystem>()->EquipWear(id, GetModel<IEquipModel>()->SelectEquipSuitIndex(), close).Forget();
    Helper::StaticHelper::HoldTapsUntilAnswered().Forget();  // the forge would work on what he takes off
  });
}

void EquipItemTipView::OnShow() {
  EquipItem first = Params().EquipItemData, second = Params().CompareData;
  // If only the piece for comparison is given, it moves to the first panel, and the second is
  // hidden.
  if (!first) std::swap(first, second);
  if (!first) return Close();
  // Guarded because wearing a piece may call it late, when the player has already closed the tips.
  auto close = IfStillOpen(*this, [this] { Close(); });
  Ui().EquipItemTip1->Show(first, Params().IsShowFunction1, Params().CustomButtonInfo, close);
  Ui().EquipItemTip2->Object().SetActive(second != nullptr);
  // Both panels share the custom button, but each has its own flag for the usual ones.
  if (second) Ui().EquipItemTip2->Show(second, Params().IsShowFunction2, Params().CustomButtonInfo, close);
}

}  // namespace App::Runtime::View
