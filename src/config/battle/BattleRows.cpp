#include "config/Families.h"
#include "config/Schema.h"

namespace Cfg {

std::vector<RowType> BattleRows() { return Schema::RowTypes<>(); }

}  // namespace Cfg
