/*
 * Fills the screen that raises a decoration by one star and passes the upgrade on when the button
 * is tapped. OnShow draws everything from Params().DataInfo: the attribute rows, then either the
 * material count or the notice that no star is left. UpStar reads the same data on a tap and tests
 * it again before it calls DecorationSystem.
 */
#include "features/looks/decorations/DecorationUpStarView.h"

#include "features/looks/decorations/DecorationSystem.h"
#include "game/core/StaticHelper.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/text/Markup.h"
#include "game/core/text/Text.h"
#include "ui/kit/Children.h"

namespace App::Runtime::View {

using Helper::StaticHelper;

namespace {

/// The lists may have different lengths: missing texts are empty.
std::string At(const std::vector<std::string>& texts, size_t i) { return i < texts.size() ? Text(texts[i]) : ""; }

}  // namespace

void DecorationAttr::Set(std::string_view title, std::string_view before, std::string_view after) {
  attrText->text = title;
  value1->text = before;
  value2->text = after;
  // A change needs two values: with "10" and "" only value1 has text, and becomes stays hidden.
  becomes->SetActive(!before.empty() && !after.empty());
}

void DecorationUpStarView::OnShow() {
  const Modules::DecorationDataInfo& data = Params().DataInfo;
  Ui().Icon->Set({.ItemId = data.Id, .ShowCount = false});
  Ui().TipsBtn->SetClick(
      [this, id = data.Id] { GetSystem<Modules::IItemSystem>()->ShowItem({.ItemId = id}, nullptr); });
  Ui().StarObjList->Set(data.Star, data.MaxStar);
  // The titles decide the number of rows; with 3 titles and 2 next values, At leaves value2 of the
  // third row empty instead of reading past the end.
  auto rows = ShowChildren(*Ui().AttrTsList, static_cast<int>(data.AttrTitleDesc.size()));
  for (size_t i = 0; i < rows.size(); ++i)
    rows[i]->Get<DecorationAttr>()->Set(At(data.AttrTitleDesc, i), At(data.CurAddAttrDesc, i),
                                        At(data.NextAddAttrDesc, i));
  // An empty material list counts as the end too, which keeps front() below from being called on
  // an empty vector.
  bool isLast = data.Star >= data.MaxStar || data.NeedUpStarSimples.empty();
  Ui().IconBg->SetActive(!isLast);
  Ui().ItemNumText->Object().SetActive(!isLast);
  Ui().TipsObj->SetActive(isLast);
  if (!isLast) {
    int64_t need = data.NeedUpStarSimples.front().Num;
    Ui().ItemNumText->text = InColor(data.DebrisNum < need ? "#FF3838" : "#37FF51", std::to_string(need));
  }
  Ui().UpStarBtn->Init(isLast ? "已满星" : "升星", [this] { UpStar(); });
}

// The button keeps this handler on the last star as well, so the first check has to stay ahead of
// the second, which calls front().
void DecorationUpStarView::UpStar() {
  const Modules::DecorationDataInfo& data = Params().DataInfo;
  if (data.Star >= data.MaxStar || data.NeedUpStarSimples.empty()) return StaticHelper::ShowToast("已满星");
  if (data.DebrisNum < data.NeedUpStarSimples.front().Num) return StaticHelper::ShowToast("材料不够");
  GetSystem<Modules::DecorationSystem>()->UpStar(data);
}

}  // namespace App::Runtime::View
