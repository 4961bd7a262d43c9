#include "features/commander/artifacts/screens/ArtifactAttrChangeBar.h"

#include "framework/base/extensions/StringExtension.h"
#include "game/core/text/LocalModel.h"

namespace App::Runtime::View {

void ArtifactAttrChangeBar::Set(std::string_view before, std::string_view after, std::string_view label) {
  _txtBefore->text = LocalModel::SwitchLanguage(before);
  _txtAfter->text = LocalModel::SwitchLanguage(after);
  if (!Brook::IsNullOrEmptyOrWhiteSpace(label)) _txtLabel->text = LocalModel::SwitchLanguage(label);
}

}  // namespace App::Runtime::View
