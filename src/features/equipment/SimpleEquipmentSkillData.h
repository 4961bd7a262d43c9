#pragma once
#include <cstdint>

namespace Cfg {
struct EquipSkillCfg;
}

namespace App::Runtime::Modules {

/// A skill that worn equipment brings into battles.
struct SimpleEquipmentSkillData {
  int32_t SkillId = 0;  // of the battle
  const Cfg::EquipSkillCfg* EquipSkillCfg = nullptr;
};

}  // namespace App::Runtime::Modules
