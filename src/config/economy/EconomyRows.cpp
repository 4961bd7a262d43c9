#include "config/Families.h"
#include "config/Schema.h"

namespace Cfg {

std::vector<RowType> EconomyRows() { return Schema::RowTypes<>(); }

}  // namespace Cfg
