#pragma once
#include <functional>

#include "engine/core/Task.h"
#include "features/dungeons/secret/SecretDungeonRecords.h"

namespace App::Runtime::Modules {

class SecretDungeonBuffCtrl;
class SecretDungeonModuleCtrl;

/// What the player does in the secret dungeon. The server moves him: all that changes in a run comes with its replies,
/// and a refusal is told to the player in its words.
class ISecretDungeonSystem {
 public:
  virtual ~ISecretDungeonSystem() = default;

  // --- Difficulties
  virtual bool IsUnlocked(int32_t dungeonId) const = 0;
  virtual std::string GetUnlockDesc(int32_t dungeonId) const = 0;
  /// Enters a run, or goes on with the open one, and opens the map.
  virtual Engine::Task<> SelectDiff(int32_t dungeonId) = 0;

  // --- The map
  virtual int32_t GetProcess() const = 0;  // boxes reached, of 3
  /// `SecretDungeonPlayerPosChangeEvents` follows.
  virtual Engine::Task<> GetBoxReward(int32_t level) = 0;
  /// What the player sees ahead of him, and himself.
  virtual std::vector<SecretModuleData> GetCurShowModuleDataList() const = 0;
  virtual SecretDungeonModuleCtrl& ModuleCtrl() = 0;
  virtual SecretDungeonBuffCtrl& BuffCtrl() = 0;
  /// Answers whether the server lets him go there.
  virtual Engine::Task<bool> SetTargetPos(int32_t pos) = 0;
  virtual Engine::Task<> EnterNextLevel(bool isAbnormal) = 0;

  // --- Offers. `callBack` runs once they are in the position's record.
  virtual Engine::Task<> GetLifeEvent(int32_t pos, std::function<void()> callBack) = 0;
  virtual Engine::Task<> SelectLifeEvent(int32_t pos, int32_t selectId) = 0;
  virtual Engine::Task<> GetMysteriousEvent(int32_t pos, std::function<void()> callBack) = 0;
  virtual Engine::Task<> SelectMysteriousEvent(int32_t pos, int32_t selectId) = 0;
  virtual Engine::Task<> GetMysteriousShop(int32_t pos, std::function<void()> callBack) = 0;
  virtual Engine::Task<> BuyMysteriousShop(int32_t pos, int32_t itemId) = 0;
  virtual Engine::Task<> ExchangeShopItem(int32_t id) = 0;

  // --- Battles
  /// Between them the cards on offer are kept by the server.
  virtual void OnEnterBattle() = 0;
  virtual void OnExitBattle() = 0;
  /// Reports a pick with the hand as it is now. A refused one loses the battle.
  virtual Engine::Task<bool> SelectHero(int32_t pos, int32_t heroId, std::vector<Protobuf::HeroData> hand) = 0;
  virtual Engine::Task<bool> SelectJoker(int32_t pos, int32_t jokerId, std::vector<Protobuf::HeroData> hand) = 0;
  virtual Engine::Task<> SkipBattle(int32_t pos) = 0;
  /// Answers whether the player may go; false only when no answer came.
  virtual Engine::Task<bool> EndBattle(int32_t pos, bool isWin, Protobuf::SaveBattleData left,
                                       std::string extraData) = 0;
};

}  // namespace App::Runtime::Modules
