/*
 * Lists the rules of the current elite chapter, one item each, taken from the battle's entry and
 * not from the parameters. On closing, it calls the caller back if a callback was given.
 */
#include "battle/screens/popups/EliteIntroView.h"

#include "config/modes/Chapters.h"
#include "game/core/text/Text.h"
#include "ui/kit/ListAdapter.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

using namespace Fight;

// The entry is read without a check, so the list must hold no null pointers.
void EliteIntroItem::Set(const Cfg::ChapterWordEntryCfg* entry) {
  ShowSprite(*imgIcon, FindSprite(entry->Icon));
  txtName->text = Text(entry->Name);
  txtDesc->text = Text(entry->Desc);
}

void EliteIntroView::OnCreate() {
  Ui().btnClose->SetClick([this] { Close(); });
}

void EliteIntroView::OnShow() {
  const auto& entry = Battle::Current().Entry;
  ListAdapter<EliteIntroItem, const Cfg::ChapterWordEntryCfg*>::On(*Ui().eliteIntroListAdapter)
      .SetItems(entry.ChapterWordEntryCfgList);
  Ui().txtTitle->text = Text("精英关卡 第{0}章词条", entry.Chapter);
}

void EliteIntroView::OnClose() {
  RecordScreen::OnClose();
  if (Params().onClose) Params().onClose();
}

}  // namespace App::Runtime::View
