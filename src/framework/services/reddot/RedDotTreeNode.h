#pragma once
#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "engine/base/Event.h"
#include "engine/core/Ref.h"

namespace Kestrel::RedDot::Runtime {

/// A counter of the red-dot tree. Leaves are set, every other node holds the sum of its children.
class RedDotTreeNode : public Engine::Tracked {
 public:
  explicit RedDotTreeNode(std::string_view name, RedDotTreeNode* parent = nullptr) : Name(name), Parent(parent) {}

  const std::string Name;
  RedDotTreeNode* const Parent;
  int Value() const { return value_; }
  std::string FullPath() const;
  /// Does not report the present value. Nothing happens without a callback.
  Engine::Subscription AddListener(std::function<void(int)> callback);
  void RemoveAllListener() { changed_.Clear(); }
  /// Throws `InvalidOperationError` when it has children.
  void ChangeValue(int newValue);
  /// Sets it to the sum of its children.
  void ChangeValue();
  bool IsLeaf() const { return children_.empty(); }
  /// The number of nodes below it, at any depth.
  size_t ChildCount() const;
  std::vector<RedDotTreeNode*> ChildNodes() const;
  /// Null when there is none.
  RedDotTreeNode* GetChild(std::string_view name) const;
  /// Throws `InvalidOperationError` when there is one already.
  RedDotTreeNode& AddChild(std::string_view name);
  RedDotTreeNode& GetOrAddChild(std::string_view name);
  /// Removes the child and all below it, with their listeners. False when there is no such child.
  bool RemoveChild(std::string_view name);
  void RemoveAllChild();

 private:
  friend class RedDotMananger;
  void SetValue(int value);

  int value_ = 0;
  bool dirty_ = false;
  Engine::Event<int> changed_;
  // By name; each child owns the text that its key refers to.
  std::unordered_map<std::string_view, std::unique_ptr<RedDotTreeNode>> children_;
};

}  // namespace Kestrel::RedDot::Runtime
