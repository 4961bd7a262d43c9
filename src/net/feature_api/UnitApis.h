/*
 * Declares the requests that change the player's units and their equipment, and the player's own
 * appearance, one class per feature on top of FeatureApiBase. The classes add no fields, so
 * callers pass ids and choices with each call and keep the game state elsewhere. How a caller
 * hears back depends on the signature: some calls report nothing, many take an optional
 * ReplyCallback, and ActivateTalent returns a Task to await.
 */
#pragma once
#include "net/feature_api/FeatureApiBase.h"

namespace Cfg {
// These are declared with a fixed underlying type so that they can be passed by value without
// including their definitions. A caller that names an enumerator still needs the real header.
enum class AutomaticDivinationType : int32_t;
enum class FeatureType : int32_t;
enum class HeroBondType : int32_t;
}  // namespace Cfg

/// Heroes, commanders and everything that makes them stronger.
namespace App::Runtime::Api {

/// Heroes, bonds and skins.
class HeroApi : public FeatureApiBase {
 public:
  void UpgradeLevel(int32_t heroCfgId);
  void OneClickUpgradeLevel(const std::vector<int32_t>& heroCfgIdList);
  // Sends the given numbers per bond type in one request. Types missing from the map are simply
  // not mentioned in it.
  void BondInfoSync(const std::map<Cfg::HeroBondType, int32_t>& bondInfos);
  void GetBondActiveReward(Cfg::HeroBondType bondType, int32_t rewardIndex);
  void UpgradeBondLevel(Cfg::HeroBondType type, ReplyCallback callback = {});
  void UpgradeHeroSkinStar(int32_t skinId, ReplyCallback callback = {});
  void HeroSkinWear(int32_t skinId, ReplyCallback callback = {});
  void HeroSkinUnWear(int32_t skinId, ReplyCallback callback = {});
};

/// Commanders.
class CommanderApi : public FeatureApiBase {
 public:
  void GoIntoBattle(int32_t commanderCfgId);
  void UpgradeLevel(int32_t commanderCfgId);
  void UpgradeStar(int32_t commanderCfgId);
  void SkinSwitch(int32_t commanderCfgId);
  void SkinUpgradeStar(int32_t commanderCfgId);
};

/// Pets.
class PetApi : public FeatureApiBase {
 public:
  // Unlike the optional callbacks elsewhere, this one has no default and receives no Reply, so the
  // caller cannot inspect the answer in it.
  void UpgradeStar(int32_t petCfgId, std::function<void()> callback);
  void GoIntoBattle(int32_t petCfgId);
  void GoOffBattle(int32_t petCfgId);
};

/// Runes and their diviner.
class RuneApi : public FeatureApiBase {
 public:
  void Divination(bool isAuto, ReplyCallback callback = {});
  void ChangeDecomposeState(bool state, ReplyCallback callback = {});
  void Dress(ReplyCallback callback = {});
  void Decompose(ReplyCallback callback = {});
  void SetAutoDivinationOption(Cfg::AutomaticDivinationType autoDivinationType, int32_t option,
                               ReplyCallback callback = {});
  void SetAutoDivinationOptionStatus(Cfg::AutomaticDivinationType autoDivinationType, bool state,
                                     ReplyCallback callback = {});
  void ChangeReserveAttrCondition(ReplyCallback callback = {});
  void DivinerUpgradeStart(ReplyCallback callback = {});
  void ReduceDivinerUpgradeLevelTime(int64_t costNum, ReplyCallback callback = {});
  void DivinerUpgradeEnd(ReplyCallback callback = {});
  void EnterNewDay(ReplyCallback callback = {});
};

/// Talents.
class TalentApi : public FeatureApiBase {
 public:
  Engine::Task<Reply> ActivateTalent(int32_t id);
};

/// Presets of jokers. Changes take effect at once, whatever the server says.
class JokerSettingApi : public FeatureApiBase {
 public:
  void GetJokerData(ReplyCallback callback = {});
  // The callback runs before SetPreset returns, on the caller's own stack, and may be empty. Avoid
  // holding a lock or a half-changed state that it also needs. SetJokerStatus behaves the same
  // way.
  void SetPreset(int32_t presetId, const std::function<void()>& callback);
  void SetJokerStatus(int32_t jokerId, int32_t presetId, bool isBan, const std::function<void()>& callback);
};

/// Artifacts.
class ArtifactApi : public FeatureApiBase {
 public:
  void ArtifactUpLevel(int32_t id, ReplyCallback callback = {});
  void ArtifactUpStar(int32_t id, ReplyCallback callback = {});
  void ArtifactToBattle(int32_t id, ReplyCallback callback = {});
  void RemoveArtifactFromBattle(int32_t id, ReplyCallback callback = {});
  void EnterArtifact(ReplyCallback callback = {});
};

/// Rewards and popups for unlocking features.
class FeatureApi : public FeatureApiBase {
 public:
  void ReceiveUnlockReward(Cfg::FeatureType type);
  void AppearUnlockPopup(Cfg::FeatureType type);
};

/// Decorations that heroes wear.
class DecorationApi : public FeatureApiBase {
 public:
  // Returns a new object by value on each call, not a shared one. State added to this class would
  // not survive from one Instance() call to the next.
  static DecorationApi Instance() { return {}; }
  // When isPutOn is false, the id argument is ignored and a fixed id is sent in its place.
  void PutOnDecoration(int32_t id, int32_t type, int32_t heroId, bool isPutOn);
  void UpStarDecoration(int32_t id, int32_t type, int32_t heroId, ReplyCallback callback = {});
};

/// The player's name, portrait, frame and title.
class IndividuationApi : public FeatureApiBase {
 public:
  void Rename(const std::string& name, ReplyCallback callback = {});
  void ReplaceHeadPortrait(int32_t id, ReplyCallback callback = {});
  void ReplaceHeadFrame(int32_t id, ReplyCallback callback = {});
  // Takes the id of a title, whereas Rename takes free text.
  void ReplaceNickName(int32_t id, ReplyCallback callback = {});
  void EnterNewDay(ReplyCallback callback = {});
  void NickNamePastDue(const std::vector<int32_t>& pastDueNickName, ReplyCallback callback = {});
  void HeadFramePastDue(const std::vector<int32_t>& pastDueHeadFrame, ReplyCallback callback = {});
};

}  // namespace App::Runtime::Api
