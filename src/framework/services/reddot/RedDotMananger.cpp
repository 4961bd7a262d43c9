#include "framework/services/reddot/RedDotMananger.h"

namespace Kestrel::RedDot::Runtime {

constexpr char Separator = '/';

std::string RedDotTreeNode::FullPath() const {
  return Parent && Parent->Parent ? Parent->FullPath() + Separator + Name : Name;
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
  return RedDotMananger::Instance().RemoveChild(*this, std::string(name));
}
void RedDotTreeNode::RemoveAllChild() {
  for (RedDotTreeNode* child : ChildNodes()) RemoveChild(child->Name);
}

RedDotTreeNode& RedDotMananger::GetTreeNode(std::string_view path) {
  if (auto known = allNodes_.find(path); known != allNodes_.end()) return *known->second;
  if (path.empty()) throw Engine::ArgumentError("路径不合法，不能为空");

  RedDotTreeNode* node = &root_;
  for (size_t start = 0, end; start <= path.size(); start = end + 1) {
    end = std::min(path.find(Separator, start), path.size());
    if (end + 1 == path.size() && path[end] == Separator)
      throw Engine::ArgumentError("路径不合法，不能以路径分隔符结尾：" + std::string(path));
    if (end == start)
      throw Engine::ArgumentError("路径不合法，不能存在连续的路径分隔符或以路径分隔符开头：" + std::string(path));
    node = &node->GetOrAddChild(path.substr(start, end - start));
  }
  allNodes_.emplace(path, node);
  return *node;
}

Engine::Subscription RedDotMananger::AddListener(std::string_view path, std::function<void(int)> callback) {
  return callback ? GetTreeNode(path).changed_.Add(std::move(callback)) : Engine::Subscription();
}

void RedDotMananger::RemoveAllListener(std::string_view path) { GetTreeNode(path).changed_.Clear(); }

void RedDotMananger::ChangeValue(std::string_view path, int newValue) {
  RedDotTreeNode& node = GetTreeNode(path);
  if (!node.IsLeaf()) throw Engine::InvalidOperationError("不允许直接改变非叶子节点的值：" + node.FullPath());
  node.dirty_ = false;
  SetValue(node, newValue);
}

void RedDotMananger::SetValue(RedDotTreeNode& node, int value) {
  if (node.value_ == value) return;
  node.value_ = value;
  MarkDirtyNode(node.Parent);
  onNodeValueChangedCallback(node, value);
  node.changed_(value);  // last: a listener may remove the node
}

void RedDotMananger::MarkDirtyNode(RedDotTreeNode* node) {
  if (node && node != &root_ && !std::exchange(node->dirty_, true)) dirtyNodes_.emplace_back(node);
}

void RedDotMananger::OnUpdate() {
  for (const auto& dirty : std::exchange(dirtyNodes_, {})) {
    RedDotTreeNode* node = dirty.Get();
    if (!node || !std::exchange(node->dirty_, false)) continue;
    int sum = 0;
    for (const auto& [name, child] : node->children_) sum += child->value_;
    SetValue(*node, sum);
  }
}

bool RedDotMananger::RemoveTreeNode(std::string_view path) {
  auto known = allNodes_.find(path);
  if (known == allNodes_.end()) return false;
  RedDotTreeNode* node = known->second;
  return RemoveChild(*node->Parent, node->Name);
}

bool RedDotMananger::RemoveChild(RedDotTreeNode& parent, const std::string& name) {
  auto child = parent.children_.find(name);
  if (child == parent.children_.end()) return false;
  std::string path = child->second->FullPath(), below = path + Separator;
  std::erase_if(allNodes_, [&](const auto& entry) { return entry.first == path || entry.first.starts_with(below); });
  MarkDirtyNode(&parent);
  parent.children_.erase(child);
  onNodeNumChangedCallback();
  return true;
}

void RedDotMananger::RemoveAllTreeNode() { root_.RemoveAllChild(); }

}  // namespace Kestrel::RedDot::Runtime
