#pragma once
#include <map>
#include <set>

#include "battle/core/Battle.h"
#include "battle/looks/BattleSoundsCtrl.h"
#include "engine/core/Template.h"

namespace Game::Runtime::System::Battle {

/// Loads the resources of a battle. First, everybody names what they need; then one pass loads it all, and reports its
/// progress with `BattleLoadProcess`. Further passes load what was named since.
///
/// If something cannot be loaded, the pass asks the player to retry, and waits for him. What is still missing after
/// that is left out.
class BattlePreLoadResCtrl : public IBattlePreLoadResCtrl {
 public:
  explicit BattlePreLoadResCtrl(BattleSoundsCtrl& sounds) : sounds_(sounds) {}

  /// Call for a new battle: it forgets what was named before, as everybody will name what they need now.
  void Begin() { requested_.clear(); }
  void AddPreLoadResKey(const std::string& name, PreResType type, const std::string& owner) override;
  /// Loads what was named but isn't loaded yet, then releases what nobody has named.
  Engine::Task<> LoadAddRes() override;
  bool IsPreLoadFinish() const { return done_ >= size_; }
  Engine::SceneObject* GetObjectFromCached(const std::string& name) override;
  /// The picture of the battlefield, or null.
  Engine::Task<Engine::SpriteRef> LoadSprite(std::string name);

  void ClearUselessLoadResByOwnerList(const std::vector<std::string>& owners) override;
  /// Call when the battle has been left.
  void ClearRes();

 private:
  struct Request {
    std::string name;
    PreResType type;
  };
  Engine::Task<> LoadPass(std::vector<Request> pass);
  Engine::Task<bool> Load(Request request);
  // A picture is decoded and uploaded when it is first drawn. To avoid that during the battle, each one is drawn once
  // before it, almost transparent.
  void CollectPictures(const Engine::SceneObject& object);
  Engine::Task<> DrawPictures();
  static Engine::Task<> AskForRetry();
  void Release(const std::vector<std::string>& names);

  BattleSoundsCtrl& sounds_;
  std::vector<Request> requested_;
  std::map<std::string, std::vector<std::string>> owners_;
  std::map<std::string, PreResType> loaded_;
  std::map<std::string, std::shared_ptr<Engine::Template>> templates_;
  std::vector<std::shared_ptr<Engine::Texture>> unseen_;
  std::set<uint64_t> seen_;  // serial numbers of textures
  std::string map_;
  size_t size_ = 0, done_ = 0;  // of the current pass
  bool loading_ = false;
  int battle_ = 0;  // changes when a battle is left
};

}  // namespace Game::Runtime::System::Battle
