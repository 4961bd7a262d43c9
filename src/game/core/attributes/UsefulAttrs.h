#pragma once
#include <optional>

#include "game/core/attributes/AllAttrsCtrl.h"

namespace App::Runtime {

/// The final values of a container that are not 0, small enough to be stored as text.
struct UsefulAttrs {
  std::vector<std::pair<int32_t, int64_t>> FinnalAttrDict;  // by the number of the attribute, in their order
};

struct UsefulAttrsUtil {
  static UsefulAttrs AllAttrsCtrlToUsefulAttrs(const AllAttrsCtrl& attrs);
  /// {"FinnalAttrDict":{"1":1200,"2":35000}}
  static std::string UsefulAttrsToStr(const UsefulAttrs& attrs);
  /// nullopt for an empty text; throws `Engine::Json::FormatError` for a malformed one.
  static std::optional<UsefulAttrs> StrToUsefulAttrs(std::string_view text);
  static std::string StrTo(const AllAttrsCtrl& attrs) { return UsefulAttrsToStr(AllAttrsCtrlToUsefulAttrs(attrs)); }
  /// Leaves out attributes without a row in `rows`.
  static AllAttrsCtrl UsefulAttrsToAllAttrsCtrl(const UsefulAttrs& attrs,
                                                const std::vector<const Cfg::Role::AttrCfg*>& rows);
};

}  // namespace App::Runtime
