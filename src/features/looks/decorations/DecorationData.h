#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "config/Shared.h"

namespace App::Runtime::Modules {

/// The tabs of the wardrobe. The server counts otherwise: see `DecorationDataInfo::Type`.
enum class DecorationType : int32_t { None = 0, Weapon = 1, Clothes = 2, Wing = 3 };

/// What a hero can wear, as screens show it.
struct DecorationDataInfo {
  int32_t Id = 0;    // also of its item
  int32_t Type = 0;  // the server's number: 1 clothes, 2 weapon
  bool IsUnLock = false;
  int32_t Star = 0, MaxStar = 5;
  int64_t DebrisNum = 0;  // what stars cost
  int32_t HeroId = 0;
  std::string Name, Desc;
  std::vector<std::string> AttrTitleDesc, CurAddAttrDesc, NextAddAttrDesc;
  std::vector<Cfg::item::Simple> NeedUpStarSimples;  // of the next star; none at the last
};

/// What is seen of them in battles.
struct BattleRoleDecorationData {
  int32_t RoleSkinId = 0, RoleWeaponId = 0, RoleWingId = 0, PetId = 0;
};

}  // namespace App::Runtime::Modules
