/*
 * Shows a word entry as an icon with its name, and explains it in a panel next to the tap.
 * Clicking an item opens the panel, which itself holds such an item.
 */
#include "ui/main/tips/WordEntryTipsView.h"

#include "config/modes/Chapters.h"
#include "framework/services/ui/ScreenCall.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/text/Text.h"
#include "ui/kit/Sprites.h"
#include "ui/main/tips/PlaceAtTap.h"

namespace App::Runtime::View {

void WordEntryItem::Set(const Cfg::ChapterWordEntryCfg& entry) {
  ShowSprite(*imgIcon, FindSprite(entry.Icon));
  txtName->text = Text(entry.Name);
  // The click keeps a reference, so the entry must outlive the button; a temporary would dangle.
  btn->SetClick([&entry] { ViewUtility::OpenView("WordEntryTipsView", WordEntryTipsViewParam{&entry}).Forget(); });
}

void WordEntryTipsView::OnShow() {
  // Stored before the check below, so that closing for want of an entry still finds the callback.
  if (Params().OnClose) onClose_.push_back(Params().OnClose);
  if (!Params().WordEntryCfg) return Close();
  const Cfg::ChapterWordEntryCfg& entry = *Params().WordEntryCfg;
  Ui().wordEntryItem->Set(entry);
  Ui().txtTitle->text = Text(entry.Name);
  Ui().txtDesc->text = Text(entry.Desc);
  Kestrel::Core::Extensions::SetPivot(*Ui().root, Params().Pivot);
  // Passed explicitly, because PlaceAtTap would otherwise use the pivot it remembered when this
  // panel was first placed. The texts are set by now, as it measures the panel.
  PlaceAtTap(*Ui().root, Params().OffsetY, Ui().root->Pivot());
}

void WordEntryTipsView::OnClose() {
  UIView::OnClose();
  // The list is emptied first, so a callback that leads to another entry cannot change the vector
  // being walked.
  for (const auto& callback : std::exchange(onClose_, {})) Kestrel::Core::UI::CallScreen(*this, callback);
}

}  // namespace App::Runtime::View
