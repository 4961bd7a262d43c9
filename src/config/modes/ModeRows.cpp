#include "config/Families.h"
#include "config/Schema.h"

namespace Cfg {

std::vector<RowType> ModeRows() { return Schema::RowTypes<>(); }

}  // namespace Cfg
