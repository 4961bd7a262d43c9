/*
 * Shows or hides a badge by the count at a red-dot path, through one subscription at a time. A
 * path from the template is followed only while the component is enabled; one set by code is kept
 * through disabling.
 */
#include "ui/kit/RedDotListener.h"

#include "framework/base/extensions/TextExtension.h"
#include "framework/services/reddot/RedDotMananger.h"

namespace App::Runtime::View {

using Kestrel::Core::Extensions::Trim;
using Kestrel::RedDot::Runtime::RedDotMananger;

void RedDotListener::UpdateListener(std::string_view path) {
  dynamic_ = true;
  Listen(path);
}

void RedDotListener::OnEnable() {
  if (!dynamic_) Listen(redDotPath);
}

void RedDotListener::OnDisable() {
  if (!dynamic_) listening_.End();
}

void RedDotListener::Listen(std::string_view path) {
  // Ending the old subscription before the test for a blank path keeps the former path from
  // showing the badge again.
  listening_.End();
  if (Trim(path).empty()) return OnRedDotChanged(0);
  auto& redDots = RedDotMananger::Instance();
  listening_ = redDots.AddListener(path, [this](int count) { OnRedDotChanged(count); });
  OnRedDotChanged(redDots.GetValue(path));
}

void RedDotListener::OnRedDotChanged(int count) {
  if (redDotUI) redDotUI->SetActive(count > 0);
}

}  // namespace App::Runtime::View
