#pragma once
#include <functional>
#include <vector>

#include "framework/base/runtime/MonoSingleton.h"
#include "framework/services/reddot/RedDotTreeNode.h"

namespace Kestrel::RedDot::Runtime {

/// The red dots of the game: one tree of counters with paths such as "英雄/牌型羁绊/2". Rules set the leaves, badges
/// listen to any path and show while its value is above 0.
///
/// Listeners of a leaf hear of a change at once, those above it one level a frame. A node is made when its path is
/// first used. A path that is empty, starts or ends with "/" or holds two in a row throws `ArgumentError`.
class RedDotMananger : public Brook::Runtime::MonoSingleton<RedDotMananger> {
 public:
  RedDotTreeNode& GetTreeNode(std::string_view path);
  /// What the node holds now is for the caller to ask: `GetValue`.
  Engine::Subscription AddListener(std::string_view path, std::function<void(int)> callback);
  void RemoveAllListener(std::string_view path);

  int GetValue(std::string_view path) { return GetTreeNode(path).Value(); }
  /// Throws `InvalidOperationError` for a node with children.
  void ChangeValue(std::string_view path, int newValue);

  /// Drops a node with all below it and their listeners. Only for paths that have been asked for as such.
  bool RemoveTreeNode(std::string_view path);
  void RemoveAllTreeNode();

  /// Nodes came or went; and a node has another value.
  Engine::Event<> onNodeNumChangedCallback;
  Engine::Event<const RedDotTreeNode&, int> onNodeValueChangedCallback;

  void OnUpdate() override;

 private:
  struct Hash {
    using is_transparent = void;
    size_t operator()(std::string_view text) const { return std::hash<std::string_view>()(text); }
  };

  friend class RedDotTreeNode;
  bool RemoveChild(RedDotTreeNode& parent, const std::string& name);
  void SetValue(RedDotTreeNode& node, int value);
  void MarkDirtyNode(RedDotTreeNode* node);

  RedDotTreeNode root_{"Root"};
  std::unordered_map<std::string, RedDotTreeNode*, Hash, std::equal_to<>> allNodes_;  // every path asked for so far
  std::vector<Engine::Ref<RedDotTreeNode>> dirtyNodes_;
};

}  // namespace Kestrel::RedDot::Runtime
