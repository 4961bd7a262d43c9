#pragma once
#include <algorithm>
#include <span>
#include <vector>

#include "engine/base/Errors.h"

namespace Kestrel::Core::Types {

/// A table of values, stored row after row. Cells outside it read as the default value, and setting them does nothing.
template <class T>
class GridBase {
 public:
  static constexpr int MIN_ROW_OR_COLUMN_SIZE = 2;

  explicit GridBase(int columns = 2, int rows = 2, std::span<const T> values = {}) {
    Check(columns, "columns");
    Check(rows, "rows");
    Resize(columns, rows);
    Populate(values);
  }
  /// Column by column: one list for each x, all of the same length.
  explicit GridBase(const std::vector<std::vector<T>>& columns) { Populate(columns); }
  /// Values keep their index in the row-by-row order, not their coordinates. Any size will do.
  void Resize(int columns, int rows) {
    values_.resize(static_cast<size_t>(columns) * rows);
    columns_ = columns;
    rows_ = rows;
  }

  int Columns() const { return columns_; }
  int Rows() const { return rows_; }
  void SetColumns(int value) {
    Check(value, "value");
    Resize(value, rows_);
  }
  void SetRows(int value) {
    Check(value, "value");
    Resize(columns_, value);
  }
  std::span<const T> Values() const { return values_; }
  int GetIndex(int x, int y) const { return x + y * columns_; }
  bool IsInvalid(int x, int y) const { return x < 0 || y < 0 || x >= columns_ || y >= rows_; }

  using Coordinates = std::pair<int, int>;
  T GetValue(Coordinates at) const { return GetValue(at.first, at.second); }
  void SetValue(Coordinates at, T value) { SetValue(at.first, at.second, std::move(value)); }
  void SwapValues(Coordinates a, Coordinates b) { SwapValues(a.first, a.second, b.first, b.second); }

  T GetValue(int x, int y) const { return IsInvalid(x, y) ? T() : values_[GetIndex(x, y)]; }
  void SetValue(int x, int y, T value) {
    if (!IsInvalid(x, y)) values_[GetIndex(x, y)] = std::move(value);
  }
  void SwapValues(int x1, int y1, int x2, int y2) {
    T first = GetValue(x1, y1);
    SetValue(x1, y1, GetValue(x2, y2));
    SetValue(x2, y2, std::move(first));
  }
  /// Fills it row after row from the start; too many values throw.
  void Populate(std::span<const T> values) {
    if (values.size() > values_.size()) throw Engine::ArgumentOutOfRangeError("values");
    std::copy(values.begin(), values.end(), values_.begin());
  }
  /// The same with a list for each column, all of the same length; `forceResize` makes the grid fit.
  void Populate(const std::vector<std::vector<T>>& columns, bool forceResize = true) {
    size_t rows = columns.empty() ? 0 : columns.front().size();
    if (forceResize) Resize(static_cast<int>(columns.size()), static_cast<int>(rows));
    std::vector<T> values;
    for (size_t y = 0; y < rows; ++y)
      for (const auto& column : columns) values.push_back(column.at(y));
    Populate(values);
  }

 private:
  static void Check(int size, const char* parameter) {
    if (size < MIN_ROW_OR_COLUMN_SIZE) throw Engine::ArgumentOutOfRangeError(parameter);
  }
  int columns_ = 0, rows_ = 0;
  std::vector<T> values_;
};

}  // namespace Kestrel::Core::Types
