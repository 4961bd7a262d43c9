#pragma once
#include <functional>
#include <vector>

#include "framework/base/runtime/MonoSingleton.h"
#include "framework/services/reddot/RedDotTreeNode.h"

namespace Kestrel::RedDot::Runtime {

/// The red dots of the game: one tree of counters with paths such as "英雄/牌型羁绊/2". Rules set the leaves, badges
/// listen to any path and show while its value is above 0.
/// Listeners of a leaf are told of a change at once, those above it one level a frame. A node is created when its path
/// is first used. A path that is empty, starts or ends with "/" or has two of them in a row throws `ArgumentError`.
class RedDotMananger : public Brook::Runtime::MonoSingleton<RedDotMananger> {
 public:
  static constexpr char Separator = '/';
  RedDotTreeNode Root{"Root"};

  RedDotTreeNode& GetTreeNode(std::string_view path);
  /// Does not report the present value: for that, call `GetValue`.
  Engine::Subscription AddListener(std::string_view path, std::function<void(int)> callback) {
    return callback ? GetTreeNode(path).AddListener(std::move(callback)) : Engine::Subscription();
  }
  void RemoveAllListener(std::string_view path) { GetTreeNode(path).RemoveAllListener(); }

  int GetValue(std::string_view path) { return GetTreeNode(path).Value(); }
  /// Throws `InvalidOperationError` for a node with children.
  void ChangeValue(std::string_view path, int newValue) { GetTreeNode(path).ChangeValue(newValue); }

  /// Removes a node with all below it and their listeners. Only works for a path that was itself used before, not just
  /// a longer one.
  bool RemoveTreeNode(std::string_view path);
  void RemoveAllTreeNode() { Root.RemoveAllChild(); }
  /// Lets the next frame sum up its children. Does nothing for the root or null.
  void MarkDirtyNode(RedDotTreeNode* node);

  /// Raised when nodes were added or removed, and when the value of a node has changed.
  Engine::Event<> onNodeNumChangedCallback;
  Engine::Event<const RedDotTreeNode&, int> onNodeValueChangedCallback;

  void OnUpdate() override;

 private:
  struct Hash {
    using is_transparent = void;
    size_t operator()(std::string_view text) const { return std::hash<std::string_view>()(text); }
  };

  friend class RedDotTreeNode;
  void Forget(const RedDotTreeNode& removed);

  std::unordered_map<std::string, RedDotTreeNode*, Hash, std::equal_to<>> allNodes_;  // every path asked for so far
  std::vector<Engine::Ref<RedDotTreeNode>> dirtyNodes_;
};

}  // namespace Kestrel::RedDot::Runtime
