/*
 * Keeps a tree of counters in which a parent's value is the sum of its children's. Setting a leaf
 * tells its listeners at once and marks the parent dirty; OnUpdate then sums the marked nodes,
 * whose changes mark their own parents in turn. Parents own their children, while the manager
 * keeps plain pointers by path for quick lookup, so removal has to clear those entries before
 * nodes are destroyed.
 */
#include "framework/services/reddot/RedDotMananger.h"

namespace Kestrel::RedDot::Runtime {

std::string RedDotTreeNode::FullPath() const {
  // Stops below the root, so paths do not begin with "Root/" and agree with the keys in allNodes_.
  if (!Parent || Parent == &RedDotMananger::Instance().Root) return Name;
  return Parent->FullPath() + RedDotMananger::Separator + Name;
}

Engine::Subscription RedDotTreeNode::AddListener(std::function<void(int)> callback) {
  return callback ? changed_.Add(std::move(callback)) : Engine::Subscription();
}

void RedDotTreeNode::ChangeValue(int newValue) {
  if (!IsLeaf()) throw Engine::InvalidOperationError("不允许直接改变非叶子节点的值：" + FullPath());
  // Cancels a pending sum. A node that has just lost its last child is still marked, and OnUpdate
  // would overwrite the new value with 0.
  dirty_ = false;
  SetValue(newValue);
}

void RedDotTreeNode::ChangeValue() {
  int sum = 0;
  for (const auto& [name, child] : children_) sum += child->value_;
  SetValue(sum);
}

void RedDotTreeNode::SetValue(int value) {
  // An equal value ends the chain here: no listener is told and no parent is marked.
  if (value_ == value) return;
  value_ = value;
  auto& dots = RedDotMananger::Instance();
  dots.MarkDirtyNode(Parent);
  // The reference tells after the callbacks whether this node still exists; no member may be
  // touched before that test.
  Engine::Ref<RedDotTreeNode> self = *this;
  changed_(value);  // a listener may remove the node
  if (self) dots.onNodeValueChangedCallback(*self, value);
}

size_t RedDotTreeNode::ChildCount() const {
  size_t count = children_.size();
  for (const auto& [name, child] : children_) count += child->ChildCount();
  return count;
}

std::vector<RedDotTreeNode*> RedDotTreeNode::ChildNodes() const {
  std::vector<RedDotTreeNode*> nodes;
  for (const auto& [name, child] : children_) nodes.push_back(child.get());
  return nodes;
}

RedDotTreeNode* RedDotTreeNode::GetChild(std::string_view name) const {
  auto child = children_.find(name);
  return child == children_.end() ? nullptr : child->second.get();
}

RedDotTreeNode& RedDotTreeNode::AddChild(std::string_view name) {
  if (GetChild(name)) throw Engine::InvalidOperationError("子节点添加失败，不允许重复添加：" + FullPath());
  auto& dots = RedDotMananger::Instance();
  // If a leaf at 5 gets its first child, the next update sums the child's 0 and the 5 disappears.
  if (value_ != 0) dots.MarkDirtyNode(this);  // it is no longer a leaf, so the value that was set no longer counts
  auto made = std::make_unique<RedDotTreeNode>(name, this);
  RedDotTreeNode& child = *made;
  children_.emplace(child.Name, std::move(made));
  dots.onNodeNumChangedCallback();
  return child;
}

RedDotTreeNode& RedDotTreeNode::GetOrAddChild(std::string_view name) {
  RedDotTreeNode* child = GetChild(name);
  return child ? *child : AddChild(name);
}

bool RedDotTreeNode::RemoveChild(std::string_view name) {
  auto child = children_.find(name);
  if (child == children_.end()) return false;
  auto& dots = RedDotMananger::Instance();
  // Must precede the erase: it builds the path from the living node and drops pointers that would
  // otherwise dangle.
  dots.Forget(*child->second);
  dots.MarkDirtyNode(this);
  // When called from RemoveTreeNode, name belongs to the node destroyed here, so it must not be
  // read afterwards.
  children_.erase(child);
  dots.onNodeNumChangedCallback();
  return true;
}

void RedDotTreeNode::RemoveAllChild() {
  if (IsLeaf()) return;
  auto& dots = RedDotMananger::Instance();
  for (const auto& [name, child] : children_) dots.Forget(*child);
  dots.MarkDirtyNode(this);
  children_.clear();
  dots.onNodeNumChangedCallback();
}

RedDotTreeNode& RedDotMananger::GetTreeNode(std::string_view path) {
  if (auto known = allNodes_.find(path); known != allNodes_.end()) return *known->second;
  if (path.empty()) throw Engine::ArgumentError("路径不合法，不能为空");

  RedDotTreeNode* node = &Root;
  // For "a/b" the rounds cover a and b, and the third start, 4, lies beyond the size of 3. A
  // missing separator makes end the size.
  for (size_t start = 0, end; start <= path.size(); start = end + 1) {
    end = std::min(path.find(Separator, start), path.size());
    if (end + 1 == path.size() && path[end] == Separator)
      throw Engine::ArgumentError("路径不合法，不能以路径分隔符结尾：" + std::string(path));
    if (end == start)
      throw Engine::ArgumentError("路径不合法，不能存在连续的路径分隔符或以路径分隔符开头：" + std::string(path));
    node = &node->GetOrAddChild(path.substr(start, end - start));
  }
  // Only the full path is registered. Nodes made on the way are found by walking until they are
  // asked for themselves.
  allNodes_.emplace(path, node);
  return *node;
}

void RedDotMananger::MarkDirtyNode(RedDotTreeNode* node) {
  // The flag keeps a node from being queued again while it waits, however many of its children
  // change.
  if (node && node != &Root && !std::exchange(node->dirty_, true)) dirtyNodes_.emplace_back(node);
}

void RedDotMananger::OnUpdate() {
  // Taking the list out first sends parents marked during the loop into a new one: a change in
  // "a/b/c" reaches b in one update and a in the next. Removed nodes come back as null, and a
  // cleared flag means the sum was cancelled.
  for (const auto& dirty : std::exchange(dirtyNodes_, {}))
    if (RedDotTreeNode* node = dirty.Get(); node && std::exchange(node->dirty_, false)) node->ChangeValue();
}

bool RedDotMananger::RemoveTreeNode(std::string_view path) {
  auto known = allNodes_.find(path);
  return known != allNodes_.end() && known->second->Parent->RemoveChild(known->second->Name);
}

void RedDotMananger::Forget(const RedDotTreeNode& removed) {
  // The separator keeps siblings apart: forgetting "a/1" drops "a/1/x" but leaves "a/10".
  std::string path = removed.FullPath(), below = path + Separator;
  std::erase_if(allNodes_, [&](const auto& entry) { return entry.first == path || entry.first.starts_with(below); });
}

}  // namespace Kestrel::RedDot::Runtime
