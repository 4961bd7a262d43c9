#pragma once
#include <gtest/gtest.h>

#include "engine/base/Log.h"
#include "engine/core/Template.h"
#include "engine/ui/Layout.h"
#include "engine/ui/RecyclingList.h"

namespace Engine {

/// A screen of 1000 × 2000 pixels, one canvas unit each, with widgets from templates on it and a pointer to use them.
struct ScreenTest : testing::Test {
  ScreenTest() {
    Drawing::Current().screenSize = {1000, 2000};
    canvas.referenceSize = {1000, 2000};
    AddCanvasElements(Templates::Current());
    Templates::Current().onMistake = [](const std::string& mistake) { ADD_FAILURE() << mistake; };
    loop.Step();
  }

  /// Builds the elements inside a root that fills the screen, and lays them out.
  SceneObject& Show(const std::string& elements) {
    auto made = Templates::Current().Build({"<Screen anchor=\"fill\">" + elements + "</Screen>", "Screen.xml"});
    SceneObject& screen = made->Instantiate(&canvas.Object());
    loop.Step();
    return screen;
  }
  SceneObject& Find(std::string_view name) {
    SceneObject* found = canvas.Object().FindBelow(name);
    if (!found) throw ArgumentError("There is no " + std::string(name));
    return *found;
  }
  template <class T>
  T& Get(std::string_view name) {
    return *Find(name).Get<T>();
  }
  /// "x y width height" on the screen, counted from its upper left corner.
  std::string Place(const SceneObject& object) {
    auto corners = object.Rect()->WorldCorners();
    auto whole = [](float v) { return static_cast<int>(std::lround(v)); };
    return fmt::format("{} {} {} {}", whole(corners[1].x), whole(2000 - corners[1].y),
                       whole(corners[2].x - corners[1].x), whole(corners[1].y - corners[0].y));
  }
  std::string Place(std::string_view name) { return Place(Find(name)); }
  Vector2 Middle(std::string_view name) {
    auto corners = Find(name).Rect()->WorldCorners();
    return ((corners[0] + corners[2]) / 2).XY();
  }

  void Press(Vector2 at) {
    input.MovePointer(at);
    input.Press();
    loop.Step();
  }
  void MoveTo(Vector2 at) {
    input.MovePointer(at);
    loop.Step();
  }
  void Release() {
    input.Release();
    loop.Step();
  }
  void Click(std::string_view name) {
    Press(Middle(name));
    Release();
  }
  void Steps(int count) {
    while (count-- > 0) loop.Step();
  }

  Loop loop;
  Input& input = Input::Current();
  Canvas& canvas = SceneObject::Create("Canvas").Add<Canvas>();
};

}  // namespace Engine
