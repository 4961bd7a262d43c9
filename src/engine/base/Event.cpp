#include "engine/base/Event.h"

namespace Engine {

Subscription::Subscription(std::function<void()> end) : end_(std::make_shared<std::function<void()>>(std::move(end))) {}

void Subscription::End() {
  if (!end_) return;
  auto end = std::exchange(*end_, nullptr);
  end_ = nullptr;
  if (end) end();
}

namespace Detail {

EventCore::Entries& EventCore::List::Changing() {
  if (depth == 0) return entries;
  if (!pending) pending = std::make_unique<Entries>(entries);
  return *pending;
}

void EventCore::Walk::Change() { list->entries = std::move(*std::exchange(list->pending, nullptr)); }

Subscription EventCore::AddEntry(std::shared_ptr<Entry> entry) {
  if (!list_) list_ = std::make_shared<List>();
  list_->Changing().push_back(entry);
  return Subscription([entry, list = std::weak_ptr(list_)] {
    entry->live = false;
    if (auto all = list.lock()) std::erase(all->Changing(), entry);
  });
}

void EventCore::Clear() {
  if (!list_) return;
  for (auto& entry : list_->Changing()) entry->live = false;
  list_->Changing().clear();
}

size_t EventCore::Count() const { return !list_ ? 0 : list_->pending ? list_->pending->size() : list_->entries.size(); }

void EventCore::LogException() { Log::CurrentException("event handler"); }

}  // namespace Detail
}  // namespace Engine
