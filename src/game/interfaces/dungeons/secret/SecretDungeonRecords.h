#pragma once
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "config/modes/SecretDungeon.h"
#include "game/secret_dungeon.pb.h"

/// A run through the secret dungeon, as the client stores it. For the state between battles, the boxes and the player's
/// progress, it uses the server's messages themselves.
namespace App::Runtime::Modules {

// --- The contents of a floor's positions

enum class SecretModuleStatus { NotComplete, Complete };

struct ISecretModuleData {
  virtual ~ISecretModuleData() = default;
  virtual Cfg::SecretPosType PosType() const = 0;
  int32_t Pos = 0;  // counted from 1
  SecretModuleStatus Status{};
};

struct ISecretModuleEnemy : ISecretModuleData {
  int32_t CfgIndex = 0;  // index in the dungeon's list of enemies of that kind
};

/// Rows to choose from; none until the server has been asked.
struct ISecretModuleOffer : ISecretModuleData {
  std::optional<std::vector<int32_t>> Ids;
};

struct ISecretModuleShop : ISecretModuleOffer {
  std::vector<int32_t> BuyIds;  // rows already bought here
};

template <Cfg::SecretPosType Kind, class Base>
struct SecretModuleOf final : Base {
  Cfg::SecretPosType PosType() const override { return Kind; }
};
using SecretModulePlayer = SecretModuleOf<Cfg::SecretPosType::Player, ISecretModuleData>;
using SecretModuleEnemy = SecretModuleOf<Cfg::SecretPosType::Enemy, ISecretModuleEnemy>;
using SecretModuleElite = SecretModuleOf<Cfg::SecretPosType::Elite, ISecretModuleEnemy>;
using SecretModuleBoss = SecretModuleOf<Cfg::SecretPosType::Boss, ISecretModuleEnemy>;
using SecretModuleShop = SecretModuleOf<Cfg::SecretPosType::MysteriousShop, ISecretModuleShop>;
using SecretModuleMysteriousEvent = SecretModuleOf<Cfg::SecretPosType::MysteriousEvent, ISecretModuleOffer>;
using SecretModuleLifeEvent = SecretModuleOf<Cfg::SecretPosType::LifeEvent, ISecretModuleOffer>;

// --- The run

struct SecretLevelData {
  bool IsAbnormal = false;  // entered by the special gate
  int32_t PlayerPos = 0;
  int32_t TargetPos = 0;                                    // destination; equal to `PlayerPos` when he isn't moving
  std::vector<std::shared_ptr<ISecretModuleData>> Modules;  // one for each position, in their order
};

struct DungeonDetail {
  int32_t DungeonId = 0;
  int32_t CurrentLevel = 0;  // the floor, 1 to 3
  std::vector<Protobuf::SecretDungeonBuff> Buffs;
  SecretLevelData CurrentLevelData;
  std::vector<Protobuf::ProgressBox> ProgressBox;
  Protobuf::SaveBattleData SaveBattleData;               // the state after the last battle
  std::vector<int32_t> SelectHeroList, SelectJokerList;  // cards on offer, kept for a restarted battle

  /// The row of the difficulty, or null if the tables lack it.
  const Cfg::SecretDungeonCfg* Cfg() const;
};

}  // namespace App::Runtime::Modules
