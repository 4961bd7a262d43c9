/*
 * Collects the names of the assets a battle needs, loads them in batches with progress events, and
 * draws their textures once before the fight. Names enter through AddPreLoadResKey, and LoadAddRes
 * sends those not yet loaded through LoadPass and DrawPictures, then passes to Release what nobody
 * has requested. The coroutines share these tables with the rest of the class, so they copy
 * battle_ at their start and compare it after waiting. ClearRes raises that number, and so tells
 * them that their battle is over.
 */
#include "battle/looks/BattlePreLoadResCtrl.h"

#include "battle/core/BattleEvents.h"
#include "engine/base/Lists.h"
#include "engine/content/Content.h"
#include "engine/draw/SceneDrawables.h"
#include "engine/skeleton/Skeleton.h"
#include "framework/base/runtime/ObjectPoolManager.h"
#include "framework/services/resources/ResManager.h"
#include "framework/services/ui/UIManager.h"
#include "game/core/GameArchitecture.h"

namespace Game::Runtime::System::Battle {

using App::Runtime::GameArchitecture;
using Kestrel::Core::Manager::ResManager;
using Kestrel::Core::UI::UIManager;

// A name of nothing but blanks is ignored. The first request fixes the type; naming it again only
// adds another owner.
void BattlePreLoadResCtrl::AddPreLoadResKey(const std::string& name, PreResType type, const std::string& owner) {
  if (name.find_first_not_of(" \t\n") == std::string::npos) return;
  auto& owners = owners_[name];
  // Begin empties requested_ but not owners_, so the two are checked separately: a name can have
  // its owner already and still need a new request.
  if (!Engine::Contains(requested_, name, &Request::name)) requested_.push_back({name, type});
  if (!Engine::Contains(owners, owner)) owners.push_back(owner);
}

// The object belongs to the template in templates_, so don't keep the pointer beyond the release
// of that name.
Engine::SceneObject* BattlePreLoadResCtrl::GetObjectFromCached(const std::string& name) {
  auto found = templates_.find(name);
  return found == templates_.end() ? nullptr : &found->second->Prototype();
}

Engine::Task<> BattlePreLoadResCtrl::LoadAddRes() {
  int battle = battle_;
  // Passes run one after another, because size_ and done_ describe a single pass.
  while (loading_) {
    co_await Engine::NextFrame();
    if (battle != battle_) co_return;
  }
  std::vector<Request> pass;
  // A name enters loaded_ before its load begins, so no later pass asks for it again. It stays
  // there even if the load fails, until it is released.
  for (const auto& request : requested_)
    if (loaded_.try_emplace(request.name, request.type).second) pass.push_back(request);
  size_ = pass.size();
  done_ = 0;
  if (size_ > 0) {
    loading_ = true;
    co_await LoadPass(std::move(pass));
    co_await DrawPictures();
    // loading_ isn't reset on this path: ClearRes has done so, and a pass of the next battle may
    // have set it again.
    if (battle != battle_) co_return;  // the battle was left meanwhile
    loading_ = false;
    GameArchitecture::Interface().SendEvent(BattleResLoadFinish{});
  }
  // The names are copied first, because Release erases from loaded_, which would break a loop over
  // it.
  std::vector<std::string> useless;
  for (const auto& [name, type] : loaded_)
    if (!Engine::Contains(requested_, name, &Request::name)) useless.push_back(name);
  Release(useless);
}

// Runs at most two rounds. The first puts failures aside without counting them; the second counts
// them either way, so that the progress reaches 1. With 40 requests, batches of 32 and 8 are
// loaded; if 2 fail, done_ stops at 38, the player is asked, and the retry brings it to 40 even if
// one fails again.
Engine::Task<> BattlePreLoadResCtrl::LoadPass(std::vector<Request> pass) {
  int battle = battle_;
  for (bool asked = false; !pass.empty(); asked = true) {
    std::vector<Request> missing;
    // A few at a time, so that the loading screen moves.
    constexpr size_t AtOnce = 32;
    for (size_t first = 0; first < pass.size(); first += AtOnce) {
      std::vector<std::pair<Request, Engine::Task<bool>>> loads;
      for (size_t i = first; i < std::min(first + AtOnce, pass.size()); ++i) loads.emplace_back(pass[i], Load(pass[i]));
      for (auto& [request, load] : loads) {
        bool good = co_await load;
        if (battle != battle_) co_return;
        if (!good) missing.push_back(request);
        if (!good && !asked) continue;
        GameArchitecture::Interface().SendEvent(
            BattleLoadProcess{static_cast<float>(++done_) / static_cast<float>(size_)});
      }
    }
    if (asked || missing.empty()) co_return;
    co_await AskForRetry();
    if (battle != battle_) co_return;
    pass = std::move(missing);
  }
}

// The request is taken by value, so that it stays valid across the waits of the coroutine.
Engine::Task<bool> BattlePreLoadResCtrl::Load(Request request) {
  int battle = battle_;
  switch (request.type) {
    case PreResType::SceneObject: {
      auto loaded = co_await ResManager::LoadAssetAsync<Engine::Template>(request.name);
      // A template that arrives after its battle was left still counts as loaded, but storing it
      // would put it among the resources of the next one.
      if (loaded && battle == battle_) {
        CollectPictures(loaded->Prototype());
        templates_[request.name] = loaded;
      }
      co_return loaded != nullptr;
    }
    case PreResType::SkeletonData:
      co_return co_await ResManager::LoadAssetAsync<Engine::SkeletonData>(request.name) != nullptr;
    case PreResType::Audio: {
      auto clip = co_await ResManager::LoadAssetAsync<Engine::AudioClip>(request.name);
      if (clip && battle == battle_) sounds_.Keep(request.name, clip);
      co_return clip != nullptr;
    }
    case PreResType::Sprite:
      co_return co_await ResManager::LoadAssetAsync<Engine::Sprite>(request.name) != nullptr;
  }
  co_return false;
}

void BattlePreLoadResCtrl::CollectPictures(const Engine::SceneObject& object) {
  auto collect = [this](const Engine::SpriteRef& sprite) {
    // Many sprites can share a texture; its serial number lets it into the queue once until
    // ClearRes empties seen_.
    if (sprite && sprite->texture && seen_.insert(sprite->texture->serial).second) unseen_.push_back(sprite->texture);
  };
  for (auto* sprite : object.GetAllBelow<Engine::SpriteRenderer>(true)) collect(sprite->sprite);
  for (auto* skeleton : object.GetAllBelow<Engine::SkeletonRenderer>(true))
    if (skeleton->Data())
      for (const auto& part : skeleton->Data()->parts) collect(part.sprite);
}

Engine::Task<> BattlePreLoadResCtrl::DrawPictures() {
  int battle = battle_;
  auto& drawing = Engine::Drawing::Current();
  // Drawn at the size that the battle uses: in a small window, reduced pictures are enough.
  float texels = UIManager::HasInstance() ? 1 / UIManager::Instance().UIRootCanvas().ScaleFactor() : 1;
  Engine::ScopedSubscription draws = drawing.overlay.Add([this, texels](Engine::DrawList& list) {
    constexpr int AtOnce = 1 << 21;  // pixels
    // The budget is tested before each picture, so one larger than the whole budget still gets its
    // turn. Per frame, this draws two textures of 1024 x 1024, or a single one of 2048 x 2048.
    for (int read = 0; read < AtOnce && !unseen_.empty();) {
      auto texture = unseen_.back();
      unseen_.pop_back();
      read += texture->Width() * texture->Height();
      list.flash = Engine::Color::White;  // a flash needs another copy of the picture
      list.Quad(texture, {}, {0, 0, 1, 1}, {0, 0, texels, texels}, {1, 1, 1, 0.004f});
      list.flash = Engine::Color::Clear;
    }
  });
  while (drawing.renderer && !unseen_.empty() && battle == battle_) co_await Engine::NextFrame();
  // Without a renderer the wait above ends at once, so the queue is dropped here instead of
  // growing with further passes.
  unseen_.clear();
}

Engine::Task<> BattlePreLoadResCtrl::AskForRetry() {
  Engine::TaskSource<> answered;
  App::Runtime::View::ConfirmPopupViewParam question;
  question.Title = "加载失败";
  question.Content = "资源加载失败，请确认网络通畅后，重试！";
  // The pass waits until this one button is pressed, as only its callback completes the task.
  question.OnlyShowConfirmButton = true;
  question.BtnConfirmCallback = [answered]() mutable { answered.SetResult(); };
  Battle::Current().Open("ConfirmPopupView", std::move(question));
  co_await answered.GetTask();
}

Engine::Task<Engine::SpriteRef> BattlePreLoadResCtrl::LoadSprite(std::string name) {
  // The battlefield is kept apart from requested_ and loaded_, so its name is noted here for
  // ClearRes to unload.
  map_ = name;
  co_return co_await ResManager::LoadAssetAsync<Engine::Sprite>(name);
}

// A name goes only when its last owner does. If A and B own it, removing A keeps it loaded;
// removing B later releases it.
void BattlePreLoadResCtrl::ClearUselessLoadResByOwnerList(const std::vector<std::string>& owners) {
  std::vector<std::string> useless;
  for (auto& [name, all] : owners_) {
    std::erase_if(all, [&](const auto& owner) { return Engine::Contains(owners, owner); });
    if (all.empty()) useless.push_back(name);
  }
  for (const auto& name : useless) {
    owners_.erase(name);
    // If the request stayed, the next LoadAddRes would load the name again, since Release takes it
    // out of loaded_.
    std::erase_if(requested_, [&](const auto& request) { return request.name == name; });
  }
  Release(useless);
}

void BattlePreLoadResCtrl::Release(const std::vector<std::string>& names) {
  auto& pools = Kestrel::ObjectPool::ObjectPoolManager::Instance();
  for (const auto& name : names) {
    auto made = templates_.find(name);
    // An enemy may still be falling after his chapter has ended: then the next release removes the template.
    if (made != templates_.end() && pools.UsedCount(made->second->Prototype()) > 0) continue;
    // Skips names that were requested but never part of a pass. A template skipped above remains
    // in loaded_, which is where LoadAddRes looks for useless names.
    if (!loaded_.erase(name)) continue;
    if (made != templates_.end()) {
      // The pool is found by its prototype, so it has to go before the template does.
      pools.RemovePool(made->second->Prototype());
      templates_.erase(made);
    }
    sounds_.RemoveBattleCache(name);
    if (ResManager::IsLoaded(name) || ResManager::IsLoading(name)) ResManager::Unload(name);
  }
}

void BattlePreLoadResCtrl::ClearRes() {
  ++battle_;
  loading_ = false;
  // With both at 0, IsPreLoadFinish is true until the next pass sets a size.
  size_ = done_ = 0;
  seen_.clear();
  std::vector<std::string> all;
  for (const auto& [name, type] : loaded_) all.push_back(name);
  Release(all);
  requested_.clear();
  owners_.clear();
  if (!map_.empty() && ResManager::IsLoaded(map_)) ResManager::Unload(map_);
  map_.clear();
}

}  // namespace Game::Runtime::System::Battle
