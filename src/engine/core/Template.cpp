/*
 * Turns XML text into a tree of scene objects that stands outside all scenes and serves as a
 * prototype for copies. `Build` parses the text, then `Make` creates an object with its
 * components, applies the attributes and descends through `MakeChildren`, where a used template
 * runs a second builder under the current parent. Attributes that refer to objects are only noted
 * in `references_` on the way, since their target may come later in the text, and `BindReferences`
 * resolves them once the tree is whole. Mistakes in the content are reported and skipped, while
 * text that does not parse throws.
 */
#include "engine/core/Template.h"

#include <pugixml.hpp>

#include "engine/base/Lists.h"
#include "engine/base/Log.h"

namespace Engine {

Templates& Templates::Current() { return Loop::Current().Service<Templates>(); }

Template::~Template() { delete prototype_; }

void Templates::AddElement(std::string_view tag, std::vector<const ComponentType*> types,
                           std::vector<std::pair<std::string, std::string>> defaults) {
  elements_[std::string(tag)] = {std::move(types), std::move(defaults)};
}

void Templates::AddImplied(std::string_view attribute, const ComponentType& component) {
  // Only the address is kept, so the component type must outlive this table.
  implied_[std::string(attribute)] = &component;
}

/// Builds one file into a tree. Each template that the file uses gets a builder of its own.
class TemplateBuilder {
 public:
  using Parameters = std::vector<std::pair<std::string, std::string>>;

  // `source` is held by reference and must outlive the builder. `above` names the templates being
  // built around this one, so that `Use` can refuse a circle.
  TemplateBuilder(Templates& templates, const Templates::Source& source, std::vector<std::string> above)
      : templates_(templates), source_(source), above_(std::move(above)) {}

  SceneObject* Build(SceneObject* parent, Parameters& parameters) {
    pugi::xml_document document;
    auto parsed = document.load_buffer(source_.text.data(), source_.text.size());
    if (!parsed) throw ArgumentError(fmt::format("{}:{}: {}", source_.file, Line(parsed.offset), parsed.description()));
    pugi::xml_node root = document.document_element();
    parameters_ = &parameters;
    // Must be known before `Make`, which decides by it whether an object is set up for a canvas.
    world_ = std::string_view(root.attribute("space").value()) == "world";
    SceneObject* object = Make(root, root.attribute("is") ? root.attribute("is").value() : "Node", parent);
    if (!root.attribute("name")) object->name = root.name();
    // The root still has the name from its own file here. `Use` applies its attributes, a new name
    // among them, only afterwards, so lookups by the root's name hold.
    BindReferences(*object);
    return object;
  }

 private:
  struct Reference {
    Component* component;
    const ComponentField* field;
    std::string target;
    ptrdiff_t at;
    bool controller;  // set on the controller's fields, which look for objects by their own name
  };

  size_t Line(ptrdiff_t offset) const {
    auto end = source_.text.begin() + std::clamp<ptrdiff_t>(offset, 0, static_cast<ptrdiff_t>(source_.text.size()));
    return 1 + static_cast<size_t>(std::count(source_.text.begin(), end, '\n'));
  }
  void Mistake(ptrdiff_t at, const std::string& what) const {
    std::string message = fmt::format("{}:{}: {}", source_.file, Line(at), what);
    Log::Warning("{}", message);
    if (templates_.onMistake) templates_.onMistake(message);
  }

  /// Fills in "${name}" and "${name=default}".
  std::string Value(const pugi::xml_attribute& attribute) {
    std::string value = attribute.value();
    // For "Hi ${who=you}!" without a parameter `who`, `at` is 3 and `end` is 12, the name is cut
    // to "who" and the text becomes "Hi you!". The search goes on at 6, behind the inserted text,
    // so a "${" inside a given value is not expanded again. Without value or default the
    // placeholder becomes empty.
    for (size_t at = 0; (at = value.find("${", at)) != std::string::npos;) {
      size_t end = value.find('}', at);
      if (end == std::string::npos) break;
      std::string name = value.substr(at + 2, end - at - 2), with;
      if (size_t equals = name.find('='); equals != std::string::npos) {
        with = name.substr(equals + 1);
        name.resize(equals);
      }
      // A given value replaces the default even when it is empty, and the last of several with the
      // same name wins. `used_` tells the surrounding `Use` that this parameter is consumed and is
      // no attribute of the root.
      for (auto& [parameter, given] : *parameters_) {
        if (parameter != name) continue;
        with = given;
        used_.push_back(name);
      }
      value.replace(at, end + 1 - at, with);
      at += with.size();
    }
    return value;
  }

  SceneObject* Make(const pugi::xml_node& node, std::string_view tag, SceneObject* parent) {
    auto* object = new SceneObject(tag);
    object->parent_ = parent;
    own_.push_back(object);
    if (parent) {
      parent->children_.push_back(object);
      // Copied before the attributes are read, so that a `layer` written on the element still
      // overrides it.
      object->layer = parent->layer;
    }
    // In a world file a canvas starts at the Canvas element and continues below every parent that
    // has a rectangle.
    bool onCanvas = !world_ || tag == "Canvas" || (parent && parent->Rect());
    if (onCanvas && templates_.canvasObject) templates_.canvasObject(*object);
    if (tag != "Node") {
      auto element = templates_.elements_.find(std::string(tag));
      if (element == templates_.elements_.end()) {
        Mistake(node.offset_debug(), fmt::format("there is no element <{}>", tag));
      } else {
        for (const ComponentType* type : element->second.components) object->Add(*type);
        // A default is skipped when the element writes the attribute itself, so the two never
        // compete. Defaults are taken literally, without filling in parameters.
        for (auto& [name, value] : element->second.defaults)
          if (!node.attribute(name.c_str())) Set(*object, name, value, node.offset_debug());
      }
    }
    // Sizes and margins are relative to the anchors, so those are set first, wherever they are written.
    if (pugi::xml_attribute anchor = node.attribute("anchor"))
      Set(*object, "anchor", Value(anchor), node.offset_debug());
    // Attributes apply in the order written. One that stands before `controller` is therefore not
    // offered to the controller, which does not exist yet.
    for (const pugi::xml_attribute& attribute : node.attributes()) {
      std::string_view name = attribute.name();
      if (name == "is" || name == "space" || name == "template" || name == "anchor") continue;
      if (name == "controller") {
        AddController(*object, Value(attribute), node.offset_debug());
        continue;
      }
      Set(*object, name, Value(attribute), node.offset_debug());
    }
    MakeChildren(node, *object);
    return object;
  }

  void MakeChildren(const pugi::xml_node& node, SceneObject& object) {
    for (const pugi::xml_node& child : node.children()) {
      if (child.type() != pugi::node_element) continue;
      std::string_view tag = child.name();
      if (tag == "Use")
        Use(child, object);
      else if (tag == "Add")
        AddComponent(child, object);
      else
        Make(child, tag, &object);
    }
  }

  void AddController(SceneObject& object, std::string_view name, ptrdiff_t at) {
    const ComponentType* type = templates_.components.Find(name);
    if (!type) return Mistake(at, fmt::format("there is no component '{}'", name));
    Component& controller = object.Add(*type);
    // A field `btnConfirm` gets a reference to an object named "btnConfirm" without being
    // mentioned in the text. Lists are left out; they need an attribute that names their members.
    for (const ComponentField& field : type->fields)
      if (field.kind->bind && !field.kind->list)
        references_.push_back({&controller, &field, std::string(field.name), at, true});
  }

  void AddComponent(const pugi::xml_node& node, SceneObject& object) {
    std::string_view name = node.attribute("component").value();
    const ComponentType* type = templates_.components.Find(name);
    if (!type) return Mistake(node.offset_debug(), fmt::format("there is no component '{}'", name));
    Component& component = object.Add(*type);
    // These attributes go to the new component alone. Unlike in `Set`, neither the object nor its
    // other components get a chance to take them.
    for (const pugi::xml_attribute& attribute : node.attributes())
      if (std::string_view(attribute.name()) != "component" &&
          !SetOn(component, attribute.name(), Value(attribute), node.offset_debug()))
        Mistake(node.offset_debug(), fmt::format("{} has no '{}'", name, attribute.name()));
  }

  void Use(const pugi::xml_node& node, SceneObject& parent) {
    std::string name = Value(node.attribute("template"));
    if (Contains(above_, name)) return Mistake(node.offset_debug(), fmt::format("template '{}' takes in itself", name));
    auto source = templates_.source ? templates_.source(name) : std::nullopt;
    if (!source) return Mistake(node.offset_debug(), fmt::format("there is no template '{}'", name));
    Parameters parameters;
    // Values are filled in with this file's parameters first, so a parameter can be handed down
    // through several levels of templates.
    for (const pugi::xml_attribute& attribute : node.attributes())
      if (std::string_view(attribute.name()) != "template") parameters.emplace_back(attribute.name(), Value(attribute));
    auto above = above_;
    above.push_back(name);
    TemplateBuilder inner(templates_, *source, above);
    SceneObject* object = nullptr;
    // Text that does not parse throws before any object is made, so `parent` gets no child from it
    // and the rest of this file is still built.
    try {
      object = inner.Build(&parent, parameters);
    } catch (const ArgumentError& error) {
      return Mistake(node.offset_debug(), error.what());
    }
    // Moves `anchor` to the front for the same reason as in `Make`, keeping the others in order:
    // width, anchor, gap becomes anchor, width, gap.
    auto anchor = std::ranges::find(parameters, "anchor", &Parameters::value_type::first);
    if (anchor != parameters.end()) std::rotate(parameters.begin(), anchor, anchor + 1);
    // With label="OK" and name="btnConfirm", a template that contains "${label}" consumes the
    // first, and only the name is set on its root. References set here belong to this builder and
    // are looked up in this file's tree.
    for (auto& [parameter, value] : parameters)
      if (!Contains(inner.used_, parameter)) Set(*object, parameter, value, node.offset_debug());
    own_.push_back(object);
    // Elements written inside the `Use` become further children of the inserted root, and their
    // placeholders refer to this file's parameters.
    MakeChildren(node, *object);
  }

  // The object's own properties come first, then its components in order, then an implied
  // component. The first that knows the name ends the search, even if the value does not fit.
  void Set(SceneObject& object, std::string_view name, const std::string& value, ptrdiff_t at) {
    auto read = [&](auto& field) {
      if (!Attribute<std::decay_t<decltype(field)>>::Parse(value, field))
        Mistake(at, fmt::format("'{}' does not fit {}", value, name));
    };
    if (name == "name") {
      object.name = value;
      return;
    }
    if (name == "tag") {
      object.tag = value;
      return;
    }
    if (name == "layer") {
      int layer = object.layer;
      read(layer);
      return object.SetLayerRecursively(layer);
    }
    if (name == "active") return read(object.active_);
    if (name == "scale") {
      Vector3 scale{1, 1, 1};
      // A single number scales x and y and leaves depth alone: "2" gives {2, 2, 1}. With a space
      // or comma the value is read as a vector.
      if (value.find_first_of(" ,") == std::string::npos) {
        float all = 1;
        read(all);
        scale = {all, all, 1};
      } else {
        read(scale);
      }
      return object.SetLocalScale(scale);
    }
    if (name == "rotation") {
      float degrees = 0;
      read(degrees);
      return object.SetLocalEulerAngles({0, 0, degrees});
    }
    if (!object.Rect() && (name == "x" || name == "y" || name == "z")) {
      Vector3 position = object.LocalPosition();
      read(name == "x" ? position.x : name == "y" ? position.y : position.z);
      return object.SetLocalPosition(position);
    }
    for (size_t i = 0; i < object.Components().size(); ++i)
      if (SetOn(*object.Components()[i], name, value, at)) return;
    auto implied = templates_.implied_.find(std::string(name));
    // Once added, the implied component is found by the loop above, so a second attribute that it
    // knows does not add another.
    if (implied != templates_.implied_.end() && SetOn(object.Add(*implied->second), name, value, at)) return;
    Mistake(at, fmt::format("'{}' has no attribute '{}'", object.name, name));
  }

  /// False when the component does not know the attribute.
  bool SetOn(Component& component, std::string_view name, const std::string& value, ptrdiff_t at) {
    const ComponentField* field = component.Type().Find(name);
    if (field && field->kind->parse) {
      if (!field->kind->parse(field->in(component), value))
        Mistake(at, fmt::format("'{}' does not fit {}", value, name));
      return true;
    }
    if (field) {
      // A later value replaces the earlier one, be it a default or the name that `AddController`
      // assumed. An empty value thus leaves the field without any reference, and nothing is
      // reported as missing.
      std::erase_if(references_, [&](auto& r) { return r.component == &component && r.field == field; });
      // A list "a  b" gives "a" and "b"; the empty piece between the two spaces is dropped. A
      // field that is no list takes the whole value, spaces included, as one name.
      for (size_t start = 0; start < value.size();) {
        size_t end = field->kind->list ? std::min(value.find(' ', start), value.size()) : value.size();
        if (end > start) references_.push_back({&component, field, value.substr(start, end - start), at, false});
        start = end + 1;
      }
      return true;
    }
    try {
      return component.OnAttribute(name, value);
    } catch (const ArgumentError& error) {
      Mistake(at, fmt::format("{}=\"{}\" {}", name, value, error.what()));
      // The component knows the attribute and only refuses the value, so the search ends and the
      // mistake is reported once.
      return true;
    }
  }

  void BindReferences(SceneObject& root) {
    for (const Reference& reference : references_) {
      const std::string& name = reference.target;
      const SceneObject& place = reference.component->Object();
      // A component looks below its own object first, even if other objects in the file have the same name.
      auto part = std::ranges::find_if(own_, [&](auto* own) { return own->name == name && own->IsBelow(place); });
      // A component on the root skips the search below itself and starts with the root's name, "."
      // or a path from the root.
      SceneObject* target = &place != &root && part != own_.end() ? *part
                            : name == root.name || name == "."    ? &root
                                                                  : root.Find(name);
      if (auto own = std::ranges::find(own_, name, &SceneObject::name); !target && own != own_.end()) target = *own;
      if (!target && name.find('/') == std::string::npos) target = root.FindBelow(name);
      // `bind` returns false for a target of the wrong kind, which is then handled like a missing
      // one.
      if (target && reference.field->kind->bind(reference.field->in(*reference.component), *target)) continue;
      Mistake(reference.at, fmt::format("{}: {} '{}' for {}", root.name, target ? "of another kind is" : "there is no",
                                        name, reference.component->Type().name));
      auto* inert = new SceneObject(name);
      inert->active_ = false;
      inert->parent_ = &reference.component->Object();
      inert->parent_->children_.push_back(inert);
      if (!world_ && templates_.canvasObject) templates_.canvasObject(*inert);
      reference.field->kind->bindInert(reference.field->in(*reference.component), *inert);
    }
  }

  Templates& templates_;
  const Templates::Source& source_;
  std::vector<std::string> above_;
  std::vector<std::string> used_;
  // Belongs to the caller of `Build` and is set there, before `Value` first reads it.
  Parameters* parameters_ = nullptr;
  std::vector<Reference> references_;
  std::vector<SceneObject*> own_;  // objects named in this file; found before those of templates that it uses
  bool world_ = false;
};

std::unique_ptr<Template> Templates::Build(const Source& from) {
  // There are no parameters at the top, so placeholders fall back to their defaults.
  TemplateBuilder::Parameters none;
  return std::make_unique<Template>(TemplateBuilder(*this, from, {}).Build(nullptr, none));
}

std::unique_ptr<Template> Templates::Build(std::string_view name) {
  auto found = source ? source(name) : std::nullopt;
  if (!found) throw ArgumentError("There is no template '" + std::string(name) + "'.");
  TemplateBuilder::Parameters none;
  // The name goes into `above`, so that the template is refused as soon as it uses itself. `found`
  // holds the text until the build is over.
  return std::make_unique<Template>(TemplateBuilder(*this, *found, {std::string(name)}).Build(nullptr, none));
}

}  // namespace Engine
