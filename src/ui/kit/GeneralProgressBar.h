#pragma once
#include "engine/ui/Graphics.h"

namespace App::Runtime::View {

/// A bar with "3/10" on it. It is empty if the total is 0.
class GeneralProgressBar : public Engine::Component {
 public:
  Engine::Ref<Engine::Image> imgProgress;
  Engine::Ref<Engine::Text> txtProgress;

  void Set(int64_t current, int64_t total);
  void Set(int64_t current, int64_t total, Engine::Color color);
  void SetNoExceed(int64_t current, int64_t total) { Set(std::min(current, total), total); }
};
BOOST_DESCRIBE_STRUCT(GeneralProgressBar, (), (imgProgress, txtProgress))

}  // namespace App::Runtime::View
