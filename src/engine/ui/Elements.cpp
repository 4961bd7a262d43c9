/*
 * Teaches a `Templates` object the vocabulary of the UI. It registers the component types, then
 * the element names with the components and default attributes behind them, and last the attribute
 * names that stand for a component on their own. Nothing is kept here; all of it goes into the
 * object passed in.
 */
#include "engine/core/Template.h"
#include "engine/ui/Layout.h"
#include "engine/ui/RecyclingList.h"

namespace Engine {

void AddCanvasElements(Templates& templates) {
  // Gives objects on a canvas the rectangle that layout and drawing work with.
  templates.canvasObject = [](SceneObject& object) { object.Add<RectTransform>(); };

  auto& types = templates.components;
  types.Add<Canvas>();
  types.Add<CanvasGroup>();
  types.Add<SafeArea>();
  types.Add<RectMask>();
  types.Add<Image>();
  types.Add<RawImage>();
  types.Add<Text>();
  types.Add<Hole>();
  types.Add<Curtain>();
  types.Add<Button>();
  types.Add<Toggle>();
  types.Add<ToggleGroup>();
  types.Add<Slider>();
  types.Add<Dropdown>();
  types.Add<InputField>();
  types.Add<ScrollView>();
  types.Add<RecyclingList>();
  types.Add<LayoutElement>();
  types.Add<LineLayout>();
  types.Add<GridLayout>();
  types.Add<ContentFitter>();

  // Named here because several elements and attributes below share them.
  const ComponentType &image = TypeOf<Image>(), &line = TypeOf<LineLayout>(), &mask = TypeOf<RectMask>();
  templates.AddElement("Canvas", {&TypeOf<Canvas>()});
  templates.AddElement("Image", {&image});
  templates.AddElement("RawImage", {&TypeOf<RawImage>()});
  // Takes no pointer events by default, so a label doesn't catch the press meant for the graphic
  // behind it.
  templates.AddElement("Text", {&TypeOf<Text>()}, {{"raycastTarget", "false"}});
  templates.AddElement("Curtain", {&TypeOf<Curtain>()}, {{"anchor", "fill"}});
  templates.AddElement("Hole", {&TypeOf<Hole>()});
  templates.AddElement("Mask", {&mask});
  templates.AddElement("SafeArea", {&TypeOf<SafeArea>()}, {{"anchor", "fill"}});

  // Rows and columns are the same component; `vertical` and the alignment make the difference.
  templates.AddElement("Row", {&line}, {{"align", "center"}});
  templates.AddElement("Column", {&line}, {{"align", "top"}, {"vertical", "true"}});
  templates.AddElement("Grid", {&TypeOf<GridLayout>()}, {{"align", "top"}});

  // Anything that is pressed or dragged needs a graphic to hit, visible or not.
  templates.AddElement("Button", {&image, &TypeOf<Button>()});
  templates.AddElement("Toggle", {&image, &TypeOf<Toggle>()});
  templates.AddElement("Slider", {&image, &TypeOf<Slider>()});
  // A slider for display only: it can't be operated, and its image lets pointer events through.
  templates.AddElement("Progress", {&image, &TypeOf<Slider>()},
                       {{"interactable", "false"}, {"raycastTarget", "false"}});
  templates.AddElement("Dropdown", {&image, &TypeOf<Dropdown>()});
  templates.AddElement("Input", {&image, &TypeOf<InputField>()});
  // The image has alpha 0 but remains a raycast target, so a drag can also start between the
  // items.
  templates.AddElement("Scroll", {&image, &mask, &TypeOf<ScrollView>()}, {{"color", "#00000000"}});
  templates.AddElement("List", {&image, &mask, &TypeOf<ScrollView>(), &TypeOf<RecyclingList>()},
                       {{"color", "#00000000"}});

  // Some of these fields belong to `Graphic`, which is abstract, so a concrete class has to be
  // named.
  for (const char* name : {"sprite", "color", "grey", "raycastTarget"}) templates.AddImplied(name, image);
  for (const char* name : {"alpha", "interactable", "blocksRaycasts"})
    templates.AddImplied(name, TypeOf<CanvasGroup>());
  // The grid has an `align` too, but on its own the name leads to the line layout.
  for (const char* name : {"padding", "gap", "align", "vertical", "expandWidth", "expandHeight"})
    templates.AddImplied(name, line);
  for (const char* name :
       {"minWidth", "minHeight", "preferredWidth", "preferredHeight", "flexWidth", "flexHeight", "ignoreLayout"})
    templates.AddImplied(name, TypeOf<LayoutElement>());
  templates.AddImplied("fit", TypeOf<ContentFitter>());
  templates.AddImplied("allowOff", TypeOf<ToggleGroup>());
  for (const char* name : {"sortingLayer", "sortingOrder", "overrideSorting"})
    templates.AddImplied(name, TypeOf<Canvas>());
}

}  // namespace Engine
