/*
 * Fills two kinds of list rows from view data: a single pack with its limit, discount and button,
 * and a bundle that shows only what it adds to the single packs. Both set their button, their
 * items and their lock mark on each call, so a row can be filled again.
 */
#include "features/shop/gifts/screens/GiftPackItem.h"

#include <boost/algorithm/string/replace.hpp>

#include "engine/base/Format.h"
#include "game/core/looks/IColorModel.h"
#include "game/core/text/Text.h"
#include "ui/kit/Sprites.h"
#include "ui/main/rewards/RewardCells.h"

namespace App::Runtime::View {

/// The first two lines of a text. Tables may write a line break as the two characters "\n".
static std::string TwoLines(std::string text) {
  boost::replace_all(text, "\\n", "\n");
  size_t first = text.find('\n');
  // Without a line break `first` is npos, and the whole text becomes the first line.
  std::string result = Text(std::string_view(text).substr(0, first));
  if (first == std::string::npos) return result;
  std::string_view rest = std::string_view(text).substr(first + 1);
  // Cuts at the next break, so "A\nB\nC" gives "A" and "B".
  return result + "\n" + Text(rest.substr(0, rest.find('\n')));
}

void GiftPackItem::SetData(const GiftPackItemViewModel& data) {
  if (data.Background) ShowSprite(*imgBg, FindSprite(data.Background));
  txtName->text = Text(data.Name);
  txtBuyLimit->text = Engine::Format("{0}{1}/{2}", data.ValueLabel, data.CurrentValue, data.TargetValue);
  const auto& colors = *GetModel<Modules::IColorModel>();
  txtBuyLimit->color = data.IsEnough ? colors.GetGreenColor() : colors.GetRedColor();
  // A discount made up of spaces and line breaks counts as none and hides the label.
  bool hasDiscount = data.Discount.find_first_not_of(" \n") != std::string::npos;
  goDiscount->SetActive(hasDiscount);
  if (hasDiscount) txtDiscount->text = TwoLines(data.Discount);

  bool isDone = data.Status == GiftPackStatus::Received;
  button->Update(data.ButtonIcon, data.ButtonName, data.OnPurchase);
  button->SetBackground(data.ButtonBgColorType);
  button->ActiveIcon(data.ButtonIcon.has_value());
  button->SetInteractable(!isDone);
  button->SetRedDotListener(data.RedDotPath);
  ShowItems(*itemRoot, data.Items);
  goLock->SetActive(isDone);
}

// Starts from the items of the last pack, the bundle, and subtracts those of the others. If the
// bundle has 10 of an item and two packs have 3 and 4, 3 remain; an item that drops below 1
// disappears. Items that the bundle lacks are ignored.
std::vector<GeneralItemData> SuperGiftItem::Extras(const std::vector<GiftPackItemViewModel>& packs) {
  if (packs.empty()) return {};
  std::vector<GeneralItemData> extras = packs.back().Items;
  for (size_t i = 0; i + 1 < packs.size(); ++i)
    for (const auto& item : packs[i].Items)
      if (auto same = std::ranges::find(extras, item.ItemId, &GeneralItemData::ItemId); same != extras.end()) {
        same->ItemCount -= item.ItemCount;
        if (same->ItemCount < 1) extras.erase(same);
      }
  return extras;
}

void SuperGiftItem::Set(const SuperGiftPackItemData& data) {
  txtTitle->text = Text(data.Title);
  txtValue->text = Text(data.TxtValue);
  ShowItems(*itemRoot, Extras(data.ListData));
  // `IsLock` is true when the bundle can be bought, hence the negation here and the plain value
  // for the button.
  goLock->SetActive(!data.IsLock);
  payButton->Init(data.BtnPayName, data.OnPurchase);
  payButton->SetInteractable(data.IsLock);
}

}  // namespace App::Runtime::View
