#pragma once
#include <functional>

#include "engine/core/Task.h"
#include "game/interfaces/dungeons/secret/SecretDungeonRecords.h"

namespace App::Runtime::Modules {

class SecretDungeonBuffCtrl;
class SecretDungeonModuleCtrl;
struct SecretModuleData;

/// The player's actions in the secret dungeon. Its state changes only through the server's replies, and a refusal is
/// shown to the player in the server's words.
class ISecretDungeonSystem {
 public:
  virtual ~ISecretDungeonSystem() = default;

  // --- Difficulties
  virtual bool IsUnlocked(int32_t dungeonId) const = 0;
  virtual std::string GetUnlockDesc(int32_t dungeonId) const = 0;
  /// Starts a run, or continues the open one, and opens the map.
  virtual Engine::Task<> SelectDiff(int32_t dungeonId) = 0;

  // --- The map
  virtual int32_t GetProcess() const = 0;  // number of boxes reached, of 3
  /// Sends `SecretDungeonPlayerPosChangeEvents` when done.
  virtual Engine::Task<> GetBoxReward(int32_t level) = 0;
  /// The markers that the map shows: what lies ahead of the player, and himself.
  virtual std::vector<SecretModuleData> GetCurShowModuleDataList() const = 0;
  virtual SecretDungeonModuleCtrl& ModuleCtrl() = 0;
  virtual SecretDungeonBuffCtrl& BuffCtrl() = 0;
  /// Returns whether the server lets the player go there.
  virtual Engine::Task<bool> SetTargetPos(int32_t pos) = 0;
  virtual Engine::Task<> EnterNextLevel(bool isAbnormal) = 0;

  // --- Offers. `callBack` runs once the offer is in the position's record.
  virtual Engine::Task<> GetLifeEvent(int32_t pos, std::function<void()> callBack) = 0;
  virtual Engine::Task<> SelectLifeEvent(int32_t pos, int32_t selectId) = 0;
  virtual Engine::Task<> GetMysteriousEvent(int32_t pos, std::function<void()> callBack) = 0;
  virtual Engine::Task<> SelectMysteriousEvent(int32_t pos, int32_t selectId) = 0;
  virtual Engine::Task<> GetMysteriousShop(int32_t pos, std::function<void()> callBack) = 0;
  virtual Engine::Task<> BuyMysteriousShop(int32_t pos, int32_t itemId) = 0;
  virtual Engine::Task<> ExchangeShopItem(int32_t id) = 0;

  // --- Battles
  /// During a battle, the server keeps the cards on offer.
  virtual void OnEnterBattle() = 0;
  virtual void OnExitBattle() = 0;
  /// Reports a pick together with the current hand. Unless the server accepts it, the battle is lost.
  virtual Engine::Task<bool> SelectHero(int32_t pos, int32_t heroId, std::vector<Protobuf::HeroData> hand) = 0;
  virtual Engine::Task<bool> SelectJoker(int32_t pos, int32_t jokerId, std::vector<Protobuf::HeroData> hand) = 0;
  virtual Engine::Task<> SkipBattle(int32_t pos) = 0;
  /// Returns whether the player can leave; false only if no answer came.
  virtual Engine::Task<bool> EndBattle(int32_t pos, bool isWin, Protobuf::SaveBattleData left,
                                       std::string extraData) = 0;
};

}  // namespace App::Runtime::Modules
