#include <benchmark/benchmark.h>

#include <cstdlib>
#include <new>

#include "engine/core/Template.h"
#include "engine/ui/Layout.h"
#include "engine/ui/RecyclingList.h"

// A frame of a screen with 300 widgets on which nothing changes, compared with a plain loop that draws the same
// pictures and texts from a flat list. Goal: no layout, no text shaping, no allocation.
namespace {

size_t allocations = 0;

}  // namespace

void* operator new(size_t size) {
  ++allocations;
  if (void* memory = std::malloc(size)) return memory;
  throw std::bad_alloc();
}
void operator delete(void* memory) noexcept { std::free(memory); }
void operator delete(void* memory, size_t) noexcept { std::free(memory); }

namespace {

using namespace Engine;

/// Accepts everything that is drawn, and shows nothing.
struct Nowhere : Renderer {
  Vector2 Size() const override { return {540, 1080}; }
  void Begin(Color) override {}
  void Draw(const DrawList& list) override { benchmark::DoNotOptimize(list.Vertices().size()); }
  void End() override {}
  Pixels Read() override { return {}; }
};

/// 56 cells in a scrolling grid, each a button with a picture, a name, a count and a bar, and some more widgets above:
/// 300 in all.
SceneObject& MakeScreen() {
  AddCanvasElements(Templates::Current());
  SceneObject& canvas = SceneObject::Create("Canvas").Add<Canvas>().Object();
  auto build = [](const char* text) { return Templates::Current().Build(Templates::Source{text, "Screen.xml"}); };
  build(R"(
    <Screen is="Column" anchor="fill" gap="20">
      <Row gap="10" allowOff="false">
        <Toggle name="tab" width="200" height="80" on="true"><Text anchor="fill" text="英雄"/></Toggle>
        <Toggle name="tab" width="200" height="80"><Text anchor="fill" text="装备"/></Toggle>
        <Input name="name" width="400" height="80" hint="名字"/>
      </Row>
      <List name="list" width="1000" height="400" measure="true"><Text name="row" text="第一行"/></List>
      <Scroll width="1000" flexHeight="1"><Grid name="grid" cell="160 190"/></Scroll>
    </Screen>)")
      ->Instantiate(&canvas);
  canvas.FindBelow("list")->Get<RecyclingList>()->SetCount(1000);
  auto cell = build(R"(
    <Cell is="Button" color="#3A2757" padding="8" gap="4" vertical="true">
      <Image name="icon" width="80" height="80" color="#B06BFF"/>
      <Text name="name" text="重盾" font="28"/>
      <Text name="count" text="×128" font="24"/>
      <Progress width="120" height="12" value="0.5"/>
    </Cell>)");
  for (int i = 0; i < 56; ++i) cell->Instantiate(canvas.FindBelow("grid"));
  return canvas;
}

void ScreenFrame(benchmark::State& state) {
  Loop loop;
  Drawing::Current().renderer = std::make_unique<Nowhere>();
  MakeScreen();
  for (int i = 0; i < 3; ++i) loop.Step();
  uint64_t& arranged = loop.Service<LayoutPass>().arranged;
  uint64_t arrangedBefore = arranged;
  size_t taken = 0;
  for (auto _ : state) {
    size_t before = allocations;
    loop.Step();
    taken += allocations - before;
  }
  if (taken > 0 || arranged != arrangedBefore) state.SkipWithError("A still screen was laid out or took memory.");
}
BENCHMARK(ScreenFrame)->Unit(benchmark::kMicrosecond);

void PlainDrawing(benchmark::State& state) {
  Loop loop;
  Drawing::Current().renderer = std::make_unique<Nowhere>();
  SceneObject& canvas = MakeScreen();
  loop.Step();
  std::vector<std::pair<Graphic*, Matrix>> all;
  Matrix toPixels = Camera::Screen().ToPixels({540, 1080});
  for (Graphic* graphic : canvas.GetAllBelow<Graphic>())
    all.emplace_back(graphic, toPixels * graphic->Object().World());
  DrawList list;
  for (auto _ : state) {
    list.Clear();
    for (auto& [graphic, place] : all) {
      list.transform = place;
      graphic->Paint(list);
    }
    benchmark::DoNotOptimize(list.Vertices().size());
  }
}
BENCHMARK(PlainDrawing)->Unit(benchmark::kMicrosecond);

/// All 120 texts change, and all cells get a new layout, twice.
void EverythingChanges(benchmark::State& state) {
  Loop loop;
  SceneObject& canvas = MakeScreen();
  loop.Step();
  for (auto _ : state) {
    for (Text* text : canvas.GetAllBelow<Text>()) text->text += text->text.size() < 12 ? "x" : "";
    loop.Step();
    for (Text* text : canvas.GetAllBelow<Text>()) text->text = "重盾";
    loop.Step();
  }
}
BENCHMARK(EverythingChanges)->Unit(benchmark::kMicrosecond);

}  // namespace
