/*
 * Keeps a component's switch in step with the scenes, tracks its unfinished routines and looks up
 * component types and fields by name.
 */
#include "engine/core/Component.h"

#include <boost/core/demangle.hpp>

#include "engine/base/Lists.h"
#include "engine/core/ComponentType.h"
#include "engine/core/Scenes.h"

namespace Engine {

void Component::SetEnabled(bool enabled) {
  if (enabled_ == enabled) return;
  enabled_ = enabled;
  // On an inactive object just the flag changes.
  if (object_->IsActive()) Scenes::Current().SetRunning(*this, enabled);
}

bool Component::OnAttribute(std::string_view, std::string_view) { return false; }
void Component::OnCloned(const Component&) {}

void Component::AddRoutine(std::function<void()> end, std::function<bool()> done) {
  // Finished routines are swept out whenever one is added, so the list doesn't grow without end.
  std::erase_if(routines_, [](const Routine& routine) { return routine.done(); });
  if (!done()) routines_.push_back({std::move(end), std::move(done)});
}

const ComponentField* ComponentType::Find(std::string_view field) const {
  for (const ComponentField& entry : fields)
    if (entry.name == field) return &entry;
  return nullptr;
}

const ComponentType* ComponentTypes::Find(std::string_view name) const { return At(types_, std::string(name)); }

std::string ShortTypeName(const std::type_info& type) {
  std::string name = boost::core::demangle(type.name());
  // Colons inside template arguments don't count: "Engine::List<Engine::Item>" becomes
  // "List<Engine::Item>".
  size_t colon = name.find('<') == std::string::npos ? name.rfind(':') : name.rfind(':', name.find('<'));
  return colon == std::string::npos ? name : name.substr(colon + 1);
}

}  // namespace Engine
