#pragma once

namespace App::Runtime::View {

/// The popups that all screens share, each opened with something to show.
struct SampleScreen {
  const char* name;
  void (*open)();
};
extern const std::vector<SampleScreen> sampleScreens;

}  // namespace App::Runtime::View
