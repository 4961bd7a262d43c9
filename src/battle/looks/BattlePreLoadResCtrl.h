#pragma once
#include <map>
#include <set>

#include "battle/core/Battle.h"
#include "battle/looks/BattleSoundsCtrl.h"
#include "engine/core/Template.h"

namespace Game::Runtime::System::Battle {

/// What a battle needs is named first, each thing by those who need it, and then loaded in one pass, which says how far
/// it is with `BattleLoadProcess`. Further passes load what was named since.
///
/// When something cannot be loaded the player is asked, and the pass waits for him; what is still missing after another
/// try the battle does without.
class BattlePreLoadResCtrl : public IBattlePreLoadResCtrl {
 public:
  explicit BattlePreLoadResCtrl(BattleSoundsCtrl& sounds) : sounds_(sounds) {}

  /// Forgets what was named before: for a new battle, whose members name what they need next.
  void Begin() { requested_.clear(); }
  void AddPreLoadResKey(const std::string& name, PreResType type, const std::string& owner) override;
  /// Loads what is named and not there yet, then releases what nobody has named.
  Engine::Task<> LoadAddRes() override;
  bool IsPreLoadFinish() const { return done_ >= size_; }
  Engine::SceneObject* GetObjectFromCached(const std::string& name) override;
  /// The picture of the battlefield; none when there is none.
  Engine::Task<Engine::SpriteRef> LoadSprite(std::string name);

  void ClearUselessLoadResByOwnerList(const std::vector<std::string>& owners) override;
  /// The battle has been left.
  void ClearRes();

 private:
  struct Request {
    std::string name;
    PreResType type;
  };
  Engine::Task<> LoadPass(std::vector<Request> pass);
  Engine::Task<bool> Load(Request request);
  // Pictures are read, and copied to where they are drawn, when they are seen first. That is to be before the battle:
  // so each is drawn once, too faint to be seen.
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
  std::set<uint64_t> seen_;  // their serials
  std::string map_;
  size_t size_ = 0, done_ = 0;  // of the present pass
  bool loading_ = false;
  int battle_ = 0;  // another one once a battle has been left
};

}  // namespace Game::Runtime::System::Battle
