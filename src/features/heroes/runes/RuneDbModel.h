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

/// What the server keeps of runes.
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
  const Cfg::RuneCfg* Cfg = nullptr;  // none for a rune that the tables lack
};

/// The state of divination. Times are in Unix seconds.
struct RuneSystemDataDbModel {
  int64_t LastLoginTime = 0;  // of the last rune day
  int32_t DivinerLevel = 0;
  int32_t RuneExp = 0, RuneLevel = 0;
  int32_t CurDivinationCount = 0;  // since the diviner's last level
  bool IsUpdatingDivinerLevel = false;
  int64_t DivinerUpgradeLevelEndTime = 0;

  // What automatic divination keeps. An attribute of -1 stands for any.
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
  bool IsAfterReplaceToDecompose = false;  // a rune that another one replaces is taken apart
  bool IsOpenAutoDivination = false;
};

}  // namespace App::Runtime::Modules
