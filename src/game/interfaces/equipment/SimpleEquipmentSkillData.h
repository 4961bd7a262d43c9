#pragma once
#include <cstdint>

namespace Cfg {
struct EquipSkillCfg;
}

namespace App::Runtime::Modules {

/// A skill that worn equipment adds to battles.
struct SimpleEquipmentSkillData {
  int32_t SkillId = 0;  // in the battle
  const Cfg::EquipSkillCfg* EquipSkillCfg = nullptr;
};

}  // namespace App::Runtime::Modules
