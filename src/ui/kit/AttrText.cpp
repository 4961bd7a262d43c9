/*
 * Finds an attribute's row in the tables, which supplies its name and decides how a value is
 * written; the colours come from a table too.
 */
#include "ui/kit/AttrText.h"

#include "config/ClientConstants.h"
#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "game/core/attributes/AllAttrsCtrl.h"
#include "game/core/text/Text.h"

namespace App::Runtime::View {

static const Cfg::Role::AttrCfg* RowOf(Cfg::Role::AttrType type) { return Rows().TbAttr.GetByKey(type); }

std::string AttrName(Cfg::Role::AttrType type) { return NameOf(RowOf(type)); }

std::string AttrValue(Cfg::Role::AttrType type, int64_t value) {
  const auto* row = RowOf(type);
  // Without a row there is no format to follow, so the bare number is shown.
  return row ? GetValueShowString(*row, value) : std::to_string(value);
}

std::string AttrGain(Cfg::Role::AttrType type, int64_t value) { return "+" + AttrValue(type, value); }

std::string InGreen(std::string_view text) { return InColor(Rows().TbColorConstant->Green, text); }
std::string InRed(std::string_view text) { return InColor(Rows().TbColorConstant->Red, text); }

}  // namespace App::Runtime::View
