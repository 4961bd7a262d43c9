/*
 * Turns two amounts into the fill and label of a bar.
 */
#include "ui/kit/GeneralProgressBar.h"

#include "engine/base/Format.h"

namespace App::Runtime::View {

void GeneralProgressBar::Set(int64_t current, int64_t total) {
  // Avoids dividing by 0. With 15 of 10 the part is 1.5, clamped to a full bar, while the label
  // still reads "15/10".
  float part = total > 0 ? static_cast<float>(current) / static_cast<float>(total) : 0;
  imgProgress->fillAmount = Engine::Clamp01(part);
  txtProgress->text = Engine::Format("{0}/{1}", current, total);
}

void GeneralProgressBar::Set(int64_t current, int64_t total, Engine::Color color) {
  imgProgress->color = color;
  Set(current, total);
}

}  // namespace App::Runtime::View
