#include "config/Families.h"
#include "config/Schema.h"

namespace Cfg {

std::vector<RowType> UnitRows() { return Schema::RowTypes<>(); }

}  // namespace Cfg
