#pragma once
#include <map>
#include <string_view>
#include <vector>

#include "config/Table.h"

/// Each family of tables lists the types of its rows in one function, so that only its own .cpp files include them.
namespace Cfg {

std::vector<RowType> SharedRows();
std::vector<RowType> BattleRows();
std::vector<RowType> UnitRows();
std::vector<RowType> ModeRows();
std::vector<RowType> EconomyRows();

/// All of them, by record.
const std::map<std::string_view, RowType>& AllRows();

}  // namespace Cfg
