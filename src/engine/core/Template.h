#pragma once
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/core/ComponentType.h"
#include "engine/core/Loop.h"

/// Screens and battle objects come from text files that people write:
///
///   <ConfirmPopupView controller="ConfirmPopupViewController">
///     <Image name="UIMask" anchor="fill" color="#00000099"/>
///     <Column name="Panel" sprite="Common/Panel" width="860" padding="48" gap="32">
///       <Text name="txtTitle" font="44"/>
///       <Use template="GeneralButton" name="btnConfirm" label="确定"/>
///       <Add component="ButtonEffect" scale="0.95"/>
///     </Column>
///   </ConfirmPopupView>
///
/// - The root's tag is the template's name. With is="Button" the root is that element; with space="world" it is a plain
///   object of the world instead of a rectangle on a canvas.
/// - An element is an object with the components that its tag stands for (`Templates::AddElement`). <Node> has none.
/// - An attribute sets a described field of one of the components, or what a component takes in `OnAttribute`. Some
///   attributes bring a component along (`Templates::AddImplied`). name, active, layer, tag, scale, rotation and, in
///   the world, x, y, z belong to the object itself.
/// - <Add component="…"> puts a further component on its parent element.
/// - <Use template="…"> inserts another template. "${label}" or "${label=default}" in one of its attributes becomes the
///   attribute `label` of the <Use>.
/// - Fields that refer to other objects or components take a name or path ("Panel/txtTitle"), several separated by
///   spaces for a list. The fields of the `controller` look for objects by their own names. A missing name is logged,
///   and the field refers to an inert widget instead.
namespace Engine {

/// A tree that stands outside all scenes, ready to be copied.
class Template {
 public:
  explicit Template(SceneObject* prototype) : prototype_(prototype) {}
  ~Template();
  Template(const Template&) = delete;
  Template& operator=(const Template&) = delete;

  SceneObject& Prototype() const { return *prototype_; }
  /// A live copy, last among the children of `parent`, or at the root of the active scene.
  SceneObject& Instantiate(SceneObject* parent = nullptr) const { return prototype_->Clone(parent); }

 private:
  SceneObject* prototype_;
};

class Templates {
 public:
  static Templates& Current();

  /// Component classes that templates name in `controller` and <Add>.
  ComponentTypes components;

  /// Sets which components a tag stands for. Defaults are attributes that an element may override.
  void AddElement(std::string_view tag, std::vector<const ComponentType*> components,
                  std::vector<std::pair<std::string, std::string>> defaults = {});
  /// Sets the component that an attribute adds where none of the element's own components takes it.
  void AddImplied(std::string_view attribute, const ComponentType& component);
  /// Called for every element on a canvas, to add what all of them need, such as a rectangle.
  std::function<void(SceneObject&)> canvasObject;

  struct Source {
    std::string text, file;
  };
  /// Finds templates for <Use> by name; returns none when there is no such template.
  std::function<std::optional<Source>(std::string_view name)> source;

  /// Builds a template. Mistakes are logged with file and line, and skipped; text that is not XML at all throws
  /// `ArgumentError`.
  std::unique_ptr<Template> Build(const Source& source);
  /// By name, through `source`; throws `ArgumentError` when there is none.
  std::unique_ptr<Template> Build(std::string_view name);

  /// Called for each mistake, in addition to the log: the packer refuses templates with mistakes.
  std::function<void(const std::string& message)> onMistake;

 private:
  friend class TemplateBuilder;
  struct Element {
    std::vector<const ComponentType*> components;
    std::vector<std::pair<std::string, std::string>> defaults;
  };
  std::unordered_map<std::string, Element> elements_;
  std::unordered_map<std::string, const ComponentType*> implied_;
};

}  // namespace Engine
