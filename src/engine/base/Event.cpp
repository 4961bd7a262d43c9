/*
 * Keeps the handler lists of events and the tokens that end registrations. A change made during a
 * call goes to another list, so the call walks the one it started with, and the live flag makes it
 * skip entries removed since.
 */
#include "engine/base/Event.h"

namespace Engine {

Subscription::Subscription(std::function<void()> end) : end_(std::make_shared<std::function<void()>>(std::move(end))) {}

void Subscription::End() {
  if (!end_) return;
  // Emptied before the call and shared by all copies of the token, so a nested or second End finds
  // nothing to run.
  auto end = std::exchange(*end_, nullptr);
  end_ = nullptr;
  if (end) end();
}

namespace Detail {

EventCore::Entries& EventCore::List::Changing() {
  if (entries.use_count() > 1) entries = std::make_shared<Entries>(*entries);
  return *entries;
}

Subscription EventCore::AddEntry(std::shared_ptr<Entry> entry) {
  if (!list_) list_ = std::make_shared<List>();
  list_->Changing().push_back(entry);
  return Subscription([entry, list = std::weak_ptr(list_)] {
    entry->live = false;
    // The list is held weakly, as a token may outlive its event.
    if (auto all = list.lock()) std::erase(all->Changing(), entry);
  });
}

void EventCore::Clear() {
  if (!list_) return;
  auto former = std::exchange(list_->entries, std::make_shared<Entries>());
  for (auto& entry : *former) entry->live = false;
}

size_t EventCore::Count() const { return list_ ? list_->entries->size() : 0; }

void EventCore::LogException() { Log::CurrentException("event handler"); }

}  // namespace Detail
}  // namespace Engine
