#pragma once
#include <vector>

namespace App::Runtime::View {

/// The common popups, each opened with sample data.
struct SampleScreen {
  const char* name;
  void (*open)();
};
extern const std::vector<SampleScreen> sampleScreens;

}  // namespace App::Runtime::View
