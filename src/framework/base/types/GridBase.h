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
    Resize(columns, rows);
    Populate(values);
  }
  /// Column by column: one list for each x, all of the same length.
  explicit GridBase(const std::vector<std::vector<T>>& columns) { Populate(columns, true); }
  /// Values keep their index in the row-by-row order, not their coordinates.
  void Resize(int columns, int rows) {
    if (columns < MIN_ROW_OR_COLUMN_SIZE) throw Engine::ArgumentOutOfRangeError("columns");
    if (rows < MIN_ROW_OR_COLUMN_SIZE) throw Engine::ArgumentOutOfRangeError("rows");
    columns_ = columns;
    rows_ = rows;
    values_.resize(static_cast<size_t>(columns) * rows);
  }

  int Columns() const { return columns_; }
  int Rows() const { return rows_; }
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
  /// By coordinates: a list for each column. Values beyond the grid throw, unless `forceResize` makes it fit.
  void Populate(const std::vector<std::vector<T>>& columns, bool forceResize) {
    size_t rows = columns.empty() ? 0 : columns.front().size();
    if (forceResize) Resize(static_cast<int>(columns.size()), static_cast<int>(rows));
    if (std::ssize(columns) > columns_) throw Engine::ArgumentOutOfRangeError("values");
    for (int x = 0; x < std::ssize(columns); ++x) {
      if (std::ssize(columns[x]) > rows_) throw Engine::ArgumentOutOfRangeError("values");
      for (int y = 0; y < std::ssize(columns[x]); ++y) SetValue(x, y, columns[x][y]);
    }
  }

 private:
  int columns_ = 0, rows_ = 0;
  std::vector<T> values_;
};

}  // namespace Kestrel::Core::Types
