#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "config/Shared.h"

namespace App::Runtime::Modules {

/// The tabs of the wardrobe. The server uses other numbers: see `DecorationDataInfo::Type`.
enum class DecorationType : int32_t { None = 0, Weapon = 1, Clothes = 2, Wing = 3 };

/// Something that a hero can wear, for screens.
struct DecorationDataInfo {
  int32_t Id = 0;    // also the id of its item
  int32_t Type = 0;  // the server's number: 1 clothes, 2 weapon
  bool IsUnLock = false;
  int32_t Star = 0, MaxStar = 5;
  int64_t DebrisNum = 0;  // the number of fragments, which stars cost
  int32_t HeroId = 0;
  std::string Name, Desc;
  std::vector<std::string> AttrTitleDesc, CurAddAttrDesc, NextAddAttrDesc;
  std::vector<Cfg::item::Simple> NeedUpStarSimples;  // the cost of the next star; empty at the last one
};

/// The part of it that battles show.
struct BattleRoleDecorationData {
  int32_t RoleSkinId = 0, RoleWeaponId = 0, RoleWingId = 0, PetId = 0;
};

}  // namespace App::Runtime::Modules
