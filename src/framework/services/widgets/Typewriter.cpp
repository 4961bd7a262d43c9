/*
 * Reveals a text bit by bit. `SetText` has `Plan` strip the speed tags and turn the rest into
 * steps, each a number of visible characters and a delay, and starts `Type`, which walks through
 * them. Reaching the end and skipping both lead to `SkipTyping`, which shows everything and calls
 * the callback.
 */
#include "framework/services/widgets/Typewriter.h"

#include "engine/base/Utf8.h"

namespace Kestrel::Core::UI {

namespace {
// Seconds per character, for a speed tag whose number can't be read.
constexpr float UsualSpeed = 0.05f;
}

void Typewriter::SetText(std::string_view content, float speed, std::function<void()> onComplete) {
  auto& text = Object().GetOrAdd<Engine::Text>();
  // A positive speed stays the default for later texts; zero or less keeps the present one.
  if (speed > 0) defaultSpeed = speed;
  onComplete_ = std::move(onComplete);
  routine_.End();
  auto steps = Plan(content, text);
  text.visibleCharacters = 0;
  typing_ = true;
  routine_ = StartRoutine([this, steps = std::move(steps)] { return Type(steps); });
}

std::vector<Typewriter::Step> Typewriter::Plan(std::string_view content, Engine::Text& text) const {
  // The delay of each character of the shown text; negative for those that appear together with the next one.
  std::vector<float> costs;
  std::string shown;
  float speed = defaultSpeed;
  auto take = [&](size_t bytes, float cost) {
    // One entry for each code point of `shown`, so that `source` of a laid-out character can serve
    // as the index below.
    costs.resize(costs.size() + Engine::Utf8::Length(content.substr(0, bytes)), cost);
    shown += content.substr(0, bytes);
    content.remove_prefix(std::min(bytes, content.size()));
  };
  while (!content.empty()) {
    // The length of a bracketed part including its ']', or all the rest if none follows; 0 for
    // plain text.
    size_t end = content[0] == '[' ? std::min(content.find(']'), content.size() - 1) + 1 : 0;
    if (constexpr std::string_view tag = "[speed="; content.starts_with(tag)) {
      std::string_view value = content.substr(tag.size(), end - tag.size());
      if (value.ends_with(']')) value.remove_suffix(1);
      // Holds until the next speed tag; negative numbers become 0.
      speed = std::max(Engine::ParseNumber<float>(value).value_or(UsualSpeed), 0.0f);
      content.remove_prefix(end);
    } else if (end > 0) {
      take(end, -1);
    } else {
      take(std::min(content.find('['), content.size()), speed);
    }
  }
  text.text = std::move(shown);
  std::vector<Step> steps;
  auto& characters = text.GetLayout().characters;
  // "ab[x]c" gives steps with 1, 2 and 6 visible characters: the bracketed part comes with the
  // "c". At the very end it would get no step and appear when typing finishes.
  for (size_t i = 0; i < characters.size(); ++i)
    if (float cost = costs.at(characters[i].source); cost >= 0) steps.push_back({i + 1, cost});
  return steps;
}

Engine::Task<> Typewriter::Type(std::vector<Step> steps) {
  auto mode = ignoreTimeScale ? Engine::TimeMode::Real : Engine::TimeMode::Game;
  for (const Step& step : steps) {
    Object().Get<Engine::Text>()->visibleCharacters = step.shown;
    co_await Engine::Loop::Current().Delay(step.seconds, mode);
  }
  SkipTyping();
}

void Typewriter::SkipTyping() {
  typing_ = false;
  routine_.End();
  if (auto* text = Object().Get<Engine::Text>()) text->visibleCharacters = SIZE_MAX;
  // Called through a copy, since the callback may set a new text and thereby replace
  // `onComplete_`.
  if (auto done = onComplete_) done();
}

void SetTypingText(Engine::Text& text, std::string_view content, float speed, std::function<void()> onComplete) {
  text.Object().GetOrAdd<Typewriter>().SetText(content, speed, std::move(onComplete));
}
bool IsSkippable(const Engine::Text& text) {
  auto* typewriter = text.Object().Get<Typewriter>();
  return typewriter && typewriter->IsSkippable();
}
void SkipTyping(Engine::Text& text) { text.Object().GetOrAdd<Typewriter>().SkipTyping(); }

}  // namespace Kestrel::Core::UI
