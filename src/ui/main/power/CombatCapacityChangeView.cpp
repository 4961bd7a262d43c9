/*
 * Plays one timed sequence that fades the banner in, shows the difference, counts to the new value
 * and closes the view. Hide stops the sequence and makes everything transparent, both before a
 * show and after a close, so a restart never mixes with an older run.
 */
#include "ui/main/power/CombatCapacityChangeView.h"

#include "ui/kit/Amounts.h"

namespace App::Runtime::View {

void CombatCapacityChangeView::Hide() {
  sequence_.Stop();
  Ui().BattleValueCanvasGroup->alpha = 0;
  for (auto& text : {Ui().CurrBattleValue, Ui().AddBattleValue, Ui().SubBattleValue}) text->color.a = 0;
}

void CombatCapacityChangeView::OnShow() {
  Hide();
  if (!Args()) {
    Engine::Log::Error("CombatCapacityChangeViewParam Is Null");
    return Close();
  }
  auto [before, now] = Params();
  bool more = now > before;
  Engine::Text& power = *Ui().CurrBattleValue;
  Engine::Text& difference = more ? *Ui().AddBattleValue : *Ui().SubBattleValue;
  power.text = std::to_string(before);
  // The sign comes from the comparison and the number from the absolute difference: 1500 to 1200
  // gives "-" and the readable form of 300.
  difference.text = (more ? "+" : "-") + ToHumanReadable(std::abs(now - before));
  Ui().AddBattleValue->Object().SetActive(more);
  Ui().SubBattleValue->Object().SetActive(!more);

  Engine::CanvasGroup& banner = *Ui().BattleValueCanvasGroup;
  Engine::Sequence sequence(&banner);
  // The steps add up to 5 seconds, the last of which passes with the banner already faded out.
  sequence.Append(Engine::TweenAlpha(power, 1, 0.3f))
      .AppendCallback([&difference] { difference.color.a = 1; })
      .Append(Engine::TweenAlpha(banner, 1, 0.4f))
      .AppendInterval(0.5f)
      .Append(Engine::TweenAlpha(difference, 0, 0.3f))
      .Append(Engine::TweenProgress(&power, 1,
                                    [&power, before, now](float t) {
                                      double value =
                                          static_cast<double>(before) + static_cast<double>(now - before) * t;
                                      // From 1000 to 2000, half way shows 1500. The end uses `now`
                                      // itself, so rounding in the double cannot leave a wrong
                                      // final number.
                                      power.text = std::to_string(t < 1 ? static_cast<int64_t>(value) : now);
                                    }))
      .AppendInterval(1)
      .Append(Engine::TweenAlpha(banner, 0, 0.5f))
      .AppendInterval(1)
      .AppendCallback([this] { Close(); });
  sequence.SetTime(Engine::TimeMode::Real);
  // Kept so that Hide can stop it, since its callbacks use this view and its texts.
  sequence_ = sequence;
}

void CombatCapacityChangeView::OnClose() {
  UIView::OnClose();
  Hide();
}

}  // namespace App::Runtime::View
