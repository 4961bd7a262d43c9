#pragma once
#include "engine/core/ComponentType.h"
#include "engine/ui/RecyclingList.h"
#include "ui/kit/GeneralItem.h"

namespace App::Runtime::View {

/// Shows a list of records in a recycling list or grid. Its cell carries the component `Row`, which takes a record by
/// `SetData` or `Set`:
///
///   auto& tasks = ListAdapter<TaskItem, TaskItemData>::On(*Ui().listTasks);
///   tasks.SetItems(model->DailyTasks());
///
/// A row may have `OnBeforeRecycleOrDisable(newIndex)`, called before it gets another record or is put aside (-1).
template <class Row, class Record>
class ListAdapter : public Engine::Component {
 public:
  static ListAdapter& On(Engine::RecyclingList& list) { return list.Object().template GetOrAdd<ListAdapter>(); }

  const std::vector<Record>& Items() const { return items_; }
  /// Can be called while the list is hidden.
  void SetItems(std::vector<Record> items, bool keepPosition = false) {
    items_ = std::move(items);
    List().SetCount(static_cast<int>(items_.size()), keepPosition);
  }
  void AddItemsAt(int index, std::vector<Record> items) {
    index = std::clamp(index, 0, static_cast<int>(items_.size()));
    items_.insert(items_.begin() + index, std::make_move_iterator(items.begin()), std::make_move_iterator(items.end()));
    List().Insert(index, static_cast<int>(items.size()));
  }
  void RemoveItemsFrom(int index, int count) {
    index = std::clamp(index, 0, static_cast<int>(items_.size()));
    count = std::clamp(count, 0, static_cast<int>(items_.size()) - index);
    items_.erase(items_.begin() + index, items_.begin() + index + count);
    List().Remove(index, count);
  }

 private:
  Engine::RecyclingList& List() {
    auto& list = Object().template GetOrAdd<Engine::RecyclingList>();
    if (list.bind) return list;
    list.bind = [this](Engine::SceneObject& cell, int index) {
      Row& row = *cell.Get<Row>();
      const Record& record = items_[static_cast<size_t>(index)];
      if constexpr (requires { row.SetData(record); })
        row.SetData(record);
      else
        row.Set(record);
      cell.name = fmt::format("{}{}", Engine::TypeOf<Row>().name, index);
    };
    if constexpr (requires(Row& row) { row.OnBeforeRecycleOrDisable(0); })
      list.recycle = [](Engine::SceneObject& cell, int index) { cell.Get<Row>()->OnBeforeRecycleOrDisable(index); };
    return list;
  }

  std::vector<Record> items_;
};

/// Lists and grids of item cells: `rewards->SetItems(items)`.
class GeneralListAdapter : public ListAdapter<GeneralItem, GeneralItemData> {};
BOOST_DESCRIBE_STRUCT(GeneralListAdapter, (), ())

}  // namespace App::Runtime::View
