/*
 * Declares the system between the secret dungeon's screens and battles on one side and its model
 * and server on the other. It owns the controllers for the map and the buffs, which call back into
 * it for requests. OnInit has to run before ModuleCtrl or BuffCtrl is used. Battles must be framed
 * by OnEnterBattle and OnExitBattle, because cards are kept only between the two.
 */
#pragma once
#include "features/dungeons/secret/SecretDungeonBuffCtrl.h"
#include "features/dungeons/secret/SecretDungeonModuleCtrl.h"
#include "framework/base/architecture/Architecture.h"
#include "game/core/IClearData.h"
#include "game/core/schedule/IScheduledTask.h"
#include "game/interfaces/dungeons/secret/ISecretDungeonModel.h"
#include "game/interfaces/dungeons/secret/ISecretDungeonSystem.h"
#include "net/transport/Reply.h"

namespace Game::Runtime::System::Battle {
// Declared here because the header only refers to them; the source file includes the full events.
struct ChangeJokerCardEvent;
struct ChangeRecruitHeroEvent;
}  // namespace Game::Runtime::System::Battle

namespace App::Runtime::Modules {

class SecretDungeonSystem : public Brook::Runtime::AbstractSystem,
                            public ISecretDungeonSystem,
                            public IClearData,
                            public IDailyScheduledTask {
 public:
  bool IsUnlocked(int32_t dungeonId) const override;
  std::string GetUnlockDesc(int32_t dungeonId) const override;
  Engine::Task<> SelectDiff(int32_t dungeonId) override;

  int32_t GetProcess() const override;
  Engine::Task<> GetBoxReward(int32_t level) override;
  std::vector<SecretModuleData> GetCurShowModuleDataList() const override;
  SecretDungeonModuleCtrl& ModuleCtrl() override { return *moduleCtrl_; }
  SecretDungeonBuffCtrl& BuffCtrl() override { return *buffCtrl_; }
  // True once the server has accepted the move.
  Engine::Task<bool> SetTargetPos(int32_t pos) override;
  Engine::Task<> EnterNextLevel(bool isAbnormal) override;

  // `callBack` runs after the offer is stored, and not at all if the request fails.
  Engine::Task<> GetLifeEvent(int32_t pos, std::function<void()> callBack) override;
  Engine::Task<> SelectLifeEvent(int32_t pos, int32_t selectId) override;
  Engine::Task<> GetMysteriousEvent(int32_t pos, std::function<void()> callBack) override;
  Engine::Task<> SelectMysteriousEvent(int32_t pos, int32_t selectId) override;
  Engine::Task<> GetMysteriousShop(int32_t pos, std::function<void()> callBack) override;
  Engine::Task<> BuyMysteriousShop(int32_t pos, int32_t itemId) override;
  Engine::Task<> ExchangeShopItem(int32_t id) override;

  // Has to come before the first draw, or those cards are neither swapped nor reported.
  void OnEnterBattle() override { isInBattle_ = true; }
  void OnExitBattle() override;
  // False means the server didn't accept the pick.
  Engine::Task<bool> SelectHero(int32_t pos, int32_t heroId, std::vector<Protobuf::HeroData> hand) override;
  Engine::Task<bool> SelectJoker(int32_t pos, int32_t jokerId, std::vector<Protobuf::HeroData> hand) override;
  Engine::Task<> SkipBattle(int32_t pos) override;
  Engine::Task<bool> EndBattle(int32_t pos, bool isWin, Protobuf::SaveBattleData left, std::string extraData) override;

  void Execute() override;
  // picks_ isn't reset: it is only compared with earlier values of itself, so where it starts
  // doesn't matter.
  void ClearData() override { isInBattle_ = false; }

 protected:
  void OnInit() override;

 private:
  using Reply = Kestrel::App::Api::Reply;
  using Send = std::function<void(std::function<void(const Reply&)>)>;
  // Looked up on each call; a const method can still change the model through it.
  ISecretDungeonModel& Model() const { return *GetModel<ISecretDungeonModel>(); }
  /// Sends a request and shows a refusal. Returns an empty reply if the player has changed meanwhile.
  Engine::Task<Reply> Ask(Send send);

  // The event is const, but its card list is reached through a pointer and replaced in place,
  // which is how later listeners get the kept cards.
  void OfferHeroes(const Game::Runtime::System::Battle::ChangeRecruitHeroEvent& event);
  void OfferJokers(const Game::Runtime::System::Battle::ChangeJokerCardEvent& event);
  Engine::Task<> KeepHeroes(bool isRefresh, bool isAd, std::vector<int32_t> ids);
  Engine::Task<> KeepJokers(bool isRefresh, std::vector<int32_t> ids);
  Engine::Task<bool> Pick(Send send);

  // Null until OnInit.
  std::unique_ptr<SecretDungeonModuleCtrl> moduleCtrl_;
  std::unique_ptr<SecretDungeonBuffCtrl> buffCtrl_;
  bool isInBattle_ = false;
  int picks_ = 0;  // counts picks: an answer from before the last pick is about cards that are no longer on offer
};

}  // namespace App::Runtime::Modules
