/*
 * Fills the bar with translated texts for a value before and after a change; a label of nothing
 * but spaces counts as empty.
 */
#include "features/commander/artifacts/screens/ArtifactAttrChangeBar.h"

#include "framework/base/extensions/StringExtension.h"
#include "game/core/text/Text.h"

namespace App::Runtime::View {

void ArtifactAttrChangeBar::Set(std::string_view before, std::string_view after, std::string_view label) {
  _txtBefore->text = Text(before);
  _txtAfter->text = Text(after);
  if (!Brook::IsNullOrEmptyOrWhiteSpace(label)) _txtLabel->text = Text(label);
}

}  // namespace App::Runtime::View
