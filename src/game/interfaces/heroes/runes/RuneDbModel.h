#pragma once
#include <cstdint>
#include <vector>

namespace Cfg {
enum class RuneQuality : int32_t;
struct RuneCfg;
namespace Role {
enum class AttrType : int32_t;
}
}  // namespace Cfg

/// The server's records of runes.
namespace App::Runtime::Modules {

struct AttrTypeValuePair {
  Cfg::Role::AttrType Type{};
  int64_t Value = 0;
};

struct RuneDbModel {
  int64_t Id = 0;
  int32_t CfgId = 0;
  int32_t Level = 0;
  bool IsDressed = false;
  std::vector<AttrTypeValuePair> MainAttrs, SecondaryAttrs;
  const Cfg::RuneCfg* Cfg = nullptr;  // null if the tables lack the rune
};

/// The state of divination. Times are in Unix seconds.
struct RuneSystemDataDbModel {
  int64_t LastLoginTime = 0;  // when the last rune day began
  int32_t DivinerLevel = 0;
  int32_t RuneExp = 0, RuneLevel = 0;
  int32_t CurDivinationCount = 0;  // since the diviner's last upgrade
  bool IsUpdatingDivinerLevel = false;
  int64_t DivinerUpgradeLevelEndTime = 0;

  // Runes that automatic divination keeps. An attribute of -1 means any.
  bool IsReserveRuneQuality = false;
  Cfg::RuneQuality ReserveRuneQuality{};
  bool IsReserveSecondaryAttr1 = false;
  Cfg::Role::AttrType ReserveSecondaryAttr1Type{};
  bool IsReserveSecondaryAttr2 = false;
  Cfg::Role::AttrType ReserveSecondaryAttr2Type{};
  bool IsOr = false;  // one of the two attributes is enough

  bool IsSelectDivinationRate = false;
  int32_t DivinationRate = 0;
  bool IsSpeedUpDivination = false;
  bool IsAfterReplaceToDecompose = false;  // a rune that is replaced by another one is broken
  bool IsOpenAutoDivination = false;
};

}  // namespace App::Runtime::Modules
