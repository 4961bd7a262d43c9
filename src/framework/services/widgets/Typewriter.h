#pragma once
#include "engine/core/Loop.h"
#include "engine/ui/Graphics.h"

namespace Kestrel::Core::UI {

/// Reveals the text beside it character by character. "[speed=0.2]" in the text sets the seconds for each character
/// from there on; any other part in square brackets appears in one go, and markup takes no time.
class Typewriter : public Engine::Component {
 public:
  bool ignoreTimeScale = true;
  float defaultSpeed = 0.05f;  // seconds for each character; a speed that is given becomes the default

  /// A speed of 0 or less keeps the one given last.
  void SetText(std::string_view content, float speed = -1, std::function<void()> onComplete = {});
  /// While it is typing.
  bool IsSkippable() const { return typing_; }
  /// Shows the whole text and calls `onComplete`, even when nothing is being typed.
  void SkipTyping();

 private:
  struct Step {
    size_t shown;  // characters
    float seconds;
  };
  std::vector<Step> Plan(std::string_view content, Engine::Text& text) const;
  Engine::Task<> Type(std::vector<Step> steps);

  bool typing_ = false;
  Engine::Task<> routine_;
  std::function<void()> onComplete_;
};
BOOST_DESCRIBE_STRUCT(Typewriter, (), (ignoreTimeScale, defaultSpeed))

// The same for any text; its typewriter is added at first use.
void SetTypingText(Engine::Text& text, std::string_view content, float speed = 0.05f,
                   std::function<void()> onComplete = {});
bool IsSkippable(const Engine::Text& text);
void SkipTyping(Engine::Text& text);

}  // namespace Kestrel::Core::UI
