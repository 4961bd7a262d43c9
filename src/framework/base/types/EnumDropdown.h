#pragma once
#include "engine/ui/Widgets.h"
#include "framework/base/architecture/EasyEvent.h"
#include "framework/base/extensions/EnumExtension.h"

namespace Kestrel::Core::Types {

/// Offers the names of an enumeration in the dropdown of its object, by ascending value.
template <Engine::DescribedEnum Enum>
class EnumDropdown : public Engine::Component {
 public:
  Engine::Ref<Engine::Dropdown> dropdown;  // the object's own unless set
  Brook::Runtime::EasyEvent<Enum> ValueChanged;

  void OnAwake() override {
    if (!dropdown) dropdown = Object().template Get<Engine::Dropdown>();
    std::vector<std::string> names;
    for (Enum value : Utils::EnumUtil::GetValues<Enum>()) names.emplace_back(Engine::EnumName(value));
    // Options that have these texts already may have pictures, too.
    if (!std::ranges::equal(dropdown->options, names, {}, &Engine::Dropdown::Option::text)) dropdown->SetOptions(names);
  }
  void OnEnable() override {
    listening_ = dropdown->onChanged.Add([this](int index) {
      const auto& values = Utils::EnumUtil::GetValues<Enum>();
      if (index >= 0 && index < static_cast<int>(values.size())) ValueChanged.Trigger(values[index]);
    });
  }
  void OnDisable() override { listening_.End(); }

  void SetValue(Enum value) {
    const auto& values = Utils::EnumUtil::GetValues<Enum>();
    auto found = std::ranges::find(values, value);
    if (found != values.end()) dropdown->SetValue(static_cast<int>(found - values.begin()));
  }

 private:
  Engine::ScopedSubscription listening_;
};

}  // namespace Kestrel::Core::Types
