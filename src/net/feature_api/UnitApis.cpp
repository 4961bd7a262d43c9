/*
 * Turns calls about heroes, commanders, pets, runes, talents, jokers, artifacts and the player's
 * looks into protobuf messages for the server. Each method fills one request from its arguments
 * and passes it with a fixed path to Send or SendAsync from the base class. Nothing is cached or
 * checked on the way, so the arguments go out as given unless a comment below says otherwise. The
 * methods differ mainly in how the caller learns the outcome: not at all, through a callback that
 * is moved into Send, or through a returned Task.
 */
#include "net/feature_api/UnitApis.h"

#include "game/artifacts.pb.h"
#include "game/commanders.pb.h"
#include "game/endless_trials.pb.h"
#include "game/heroes.pb.h"
#include "game/pets.pb.h"
#include "game/requests_players.pb.h"
#include "game/runes.pb.h"
#include "game/talents.pb.h"

namespace App::Runtime::Api {

// There is no callback here, so the caller gets no word of whether the upgrade went through; the
// same holds for the other methods that call Send with two arguments and take no callback.
void HeroApi::UpgradeLevel(int32_t heroCfgId) {
  Protobuf::HeroUpgardeLevelRequest request;
  request.set_hero_cfg_id(heroCfgId);
  Send("api/v1/Hero/UpgradeLevel", request);
}

void HeroApi::OneClickUpgradeLevel(const std::vector<int32_t>& heroCfgIdList) {
  Protobuf::HeroOneClickUpgardeLevelRequest request;
  // Assign replaces the repeated field with a copy of the list, keeping order and duplicates: {3,
  // 5, 3} goes out as three entries. An empty list still sends a request, with no ids in it.
  request.mutable_hero_cfg_id_list()->Assign(heroCfgIdList.begin(), heroCfgIdList.end());
  Send("api/v1/Hero/OneClickUpgradeLevel", request);
}

void HeroApi::BondInfoSync(const std::map<Cfg::HeroBondType, int32_t>& bondInfos) {
  Protobuf::HeroBondInfoSyncRequest request;
  // The map yields its entries in ascending order of the enum value, with one entry per bond type.
  // For example, {type 2: 4, type 1: 3} is sent as (1, 3) and then (2, 4). An empty map sends a
  // request without entries.
  for (auto [type, number] : bondInfos) {
    // add_bond_infos appends a new element that the request owns and returns a pointer to it.
    // Binding a reference lets the setters fill that element in place; a copy would leave the one
    // in the request blank.
    auto& info = *request.add_bond_infos();
    info.set_bond_type(static_cast<int32_t>(type));
    info.set_bond_number(number);
  }
  Send("api/v1/Hero/BondInfoSync", request);
}

void HeroApi::GetBondActiveReward(Cfg::HeroBondType bondType, int32_t rewardIndex) {
  Protobuf::HeroGetBondActiveRewardRequest request;
  request.set_bond_type(static_cast<int32_t>(bondType));
  request.set_reward_index(rewardIndex);
  Send("api/v1/hero/GetBondActiveReward", request);
}

void HeroApi::UpgradeBondLevel(Cfg::HeroBondType type, ReplyCallback callback) {
  Protobuf::HeroBondUpgradeLevelRequest request;
  // The message holds plain integers, and a scoped enum does not convert by itself, hence the
  // cast. Since the number itself is what travels, renumbering the enum would change what is sent.
  request.set_bond_type(static_cast<int32_t>(type));
  // The callback arrives by value and is moved on, which avoids a second copy. It must not be used
  // in this method after this line.
  Send("api/v1/hero/UpgradeBondLevel", request, std::move(callback));
}

void HeroApi::UpgradeHeroSkinStar(int32_t skinId, ReplyCallback callback) {
  Protobuf::HeroSkinUpgradeStarRequest request;
  request.set_skin_id(skinId);
  Send("api/v1/Hero/UpgradeHeroSkinStar", request, std::move(callback));
}

void HeroApi::HeroSkinWear(int32_t skinId, ReplyCallback callback) {
  Protobuf::HeroWearSkinRequest request;
  request.set_skin_id(skinId);
  Send("api/v1/Hero/WearHeroSkin", request, std::move(callback));
}

void HeroApi::HeroSkinUnWear(int32_t skinId, ReplyCallback callback) {
  Protobuf::HeroTakeOffSkinRequest request;
  request.set_skin_id(skinId);
  // The path says TakeOffSkin while the method says UnWear, and HeroSkinWear above likewise maps
  // to WearHeroSkin. Look up server routes by the path, not by the method name.
  Send("api/v1/Hero/TakeOffSkin", request, std::move(callback));
}

void CommanderApi::GoIntoBattle(int32_t commanderCfgId) {
  Protobuf::CommanderGoIntoBattleRequest request;
  request.set_commander_cfg_id(commanderCfgId);
  Send("api/v1/Commander/GoIntoBattle", request);
}

void CommanderApi::UpgradeLevel(int32_t commanderCfgId) {
  Protobuf::CommanderUpgardeLevelRequest request;
  request.set_commander_cfg_id(commanderCfgId);
  Send("api/v1/Commander/UpgradeLevel", request);
}

void CommanderApi::UpgradeStar(int32_t commanderCfgId) {
  Protobuf::CommanderUpgardeStarRequest request;
  request.set_commander_cfg_id(commanderCfgId);
  Send("api/v1/Commander/UpgradeStar", request);
}

void CommanderApi::SkinSwitch(int32_t commanderCfgId) {
  Protobuf::CommanderSkinSwitchRequest request;
  request.set_commander_cfg_id(commanderCfgId);
  Send("api/v1/Commander/SkinSwitch", request);
}

void CommanderApi::SkinUpgradeStar(int32_t commanderCfgId) {
  Protobuf::CommanderSkinUpgradeRequest request;
  request.set_commander_cfg_id(commanderCfgId);
  Send("api/v1/Commander/SkinUpgradeStar", request);
}

void PetApi::UpgradeStar(int32_t petCfgId, std::function<void()> callback) {
  Protobuf::PetUpgardeStarRequest request;
  request.set_pet_cfg_id(petCfgId);
  Send("api/v1/Pet/UpgradeStar", request, ToDone(std::move(callback)));
}

void PetApi::GoIntoBattle(int32_t petCfgId) {
  Protobuf::PetGoIntoBattleRequest request;
  request.set_pet_cfg_id(petCfgId);
  Send("api/v1/Pet/GoIntoBattle", request);
}

void PetApi::GoOffBattle(int32_t petCfgId) {
  Protobuf::PetGoOffBattleRequest request;
  request.set_pet_cfg_id(petCfgId);
  Send("api/v1/Pet/GoOffBattle", request);
}

void RuneApi::Divination(bool isAuto, ReplyCallback callback) {
  Protobuf::RuneDivinationRequest request;
  request.set_is_auto(isAuto);
  Send("api/v1/Rune/Divination", request, std::move(callback));
}

void RuneApi::ChangeDecomposeState(bool state, ReplyCallback callback) {
  Protobuf::RuneChangeReplaceToDecomposeRequest request;
  request.set_state(state);
  Send("api/v1/Rune/ChangeDecomposeState", request, std::move(callback));
}

void RuneApi::Dress(ReplyCallback callback) {
  // The request has no fields set: the path alone tells the server what to do. Which rune is meant
  // is therefore not part of the message, and the same goes for Decompose below.
  Protobuf::RuneDressRequest request;
  Send("api/v1/Rune/Dress", request, std::move(callback));
}

void RuneApi::Decompose(ReplyCallback callback) {
  Protobuf::RuneDecomposeRequest request;
  Send("api/v1/Rune/Decompose", request, std::move(callback));
}

// Sends the value of an option for one divination type. Whether that option is switched on travels
// separately, through SetAutoDivinationOptionStatus, so changing both takes two requests.
void RuneApi::SetAutoDivinationOption(Cfg::AutomaticDivinationType autoDivinationType, int32_t option,
                                      ReplyCallback callback) {
  Protobuf::RuneSetAutoDivinationOptionRequest request;
  request.set_automatic_divination_type(static_cast<int32_t>(autoDivinationType));
  request.set_option(option);
  Send("api/v1/Rune/SetAutoDivinationOption", request, std::move(callback));
}

void RuneApi::SetAutoDivinationOptionStatus(Cfg::AutomaticDivinationType autoDivinationType, bool state,
                                            ReplyCallback callback) {
  Protobuf::RuneSetAutoDivinationOptionStateRequest request;
  request.set_automatic_divination_type(static_cast<int32_t>(autoDivinationType));
  request.set_state(state);
  Send("api/v1/Rune/SetAutoDivinationOptionStatus", request, std::move(callback));
}

// Carries no condition in the message; the call only names the action, so a caller has no way to
// pass a chosen value through it.
void RuneApi::ChangeReserveAttrCondition(ReplyCallback callback) {
  Protobuf::RuneChangeReserveAttrConditionRequest request;
  Send("api/v1/Rune/ChangeReserveAttrCondition", request, std::move(callback));
}

// Starting, shortening and ending an upgrade are three independent requests. Nothing here
// remembers that one has begun, so keeping them in order is up to the caller.
void RuneApi::DivinerUpgradeStart(ReplyCallback callback) {
  Protobuf::RuneDivinerUpgradeStartRequest request;
  Send("api/v1/Rune/DivinerUpgradeStart", request, std::move(callback));
}

void RuneApi::ReduceDivinerUpgradeLevelTime(int64_t costNum, ReplyCallback callback) {
  Protobuf::RuneReduceDivinerUpgradeLevelTimeRequest request;
  // The amount is a 64-bit number and is forwarded unchanged; how much time it saves is not worked
  // out here.
  request.set_cost_num(costNum);
  Send("api/v1/Rune/ReduceDivinerUpgradeLevelTime", request, std::move(callback));
}

void RuneApi::DivinerUpgradeEnd(ReplyCallback callback) {
  Protobuf::RuneDivinerUpgradeEndRequest request;
  Send("api/v1/Rune/DivinerUpgradeEnd", request, std::move(callback));
}

// Concerns runes alone. IndividuationApi::EnterNewDay has its own message and path, so a change of
// day that matters to both needs both calls.
void RuneApi::EnterNewDay(ReplyCallback callback) {
  Protobuf::RuneEnterNewDayRequest request;
  Send("api/v1/Rune/EnterNewDay", request, std::move(callback));
}

Engine::Task<Reply> TalentApi::ActivateTalent(int32_t id) {
  Protobuf::ActivateTalentRequest request;
  request.set_id(id);
  // The path speaks of EndlessTrials and LearnTalent, while the method and message say
  // ActivateTalent, so a search for one name does not find the other. SendAsync's task is returned
  // directly, without a coroutine of its own here.
  return SendAsync("api/v1/EndlessTrials/LearnTalent", request);
}

void JokerSettingApi::GetJokerData(ReplyCallback callback) {
  Protobuf::JokerDataRequest request;
  Send("api/v1/Joker/GetJokerData", request, std::move(callback));
}

void JokerSettingApi::SetPreset(int32_t presetId, const std::function<void()>& callback) {
  Protobuf::JokerSetPresetRequest request;
  request.set_preset_id(presetId);
  Send("api/v1/Joker/SetPreset", request);
  // Runs as soon as Send has returned, before this method ends, so it says nothing about the
  // server's answer. The test is needed because calling an empty std::function throws.
  if (callback) callback();
}

void JokerSettingApi::SetJokerStatus(int32_t jokerId, int32_t presetId, bool isBan,
                                     const std::function<void()>& callback) {
  Protobuf::JokerBanRequest request;
  request.set_joker_id(jokerId);
  request.set_preset_id(presetId);
  // One request serves both directions: true bans the joker in the given preset, false lifts the
  // ban. The preset id is passed explicitly, so SetPreset need not be called first to choose it.
  request.set_is_ban(isBan);
  Send("api/v1/Joker/SetJokerStatus", request);
  if (callback) callback();
}

void ArtifactApi::ArtifactUpLevel(int32_t id, ReplyCallback callback) {
  Protobuf::ArtifactUpLevelRequest request;
  request.set_id(id);
  Send("api/v1/Artifact/ArtifactUpLevel", request, std::move(callback));
}

void ArtifactApi::ArtifactUpStar(int32_t id, ReplyCallback callback) {
  Protobuf::ArtifactUpStarRequest request;
  request.set_id(id);
  Send("api/v1/Artifact/ArtifactUpStar", request, std::move(callback));
}

void ArtifactApi::ArtifactToBattle(int32_t id, ReplyCallback callback) {
  Protobuf::ArtifactToBattleRequest request;
  request.set_id(id);
  Send("api/v1/Artifact/ArtifactToBattle", request, std::move(callback));
}

void ArtifactApi::RemoveArtifactFromBattle(int32_t id, ReplyCallback callback) {
  // Uses the same message type as ArtifactToBattle, holding just the id; the path is what tells
  // the two actions apart. A field added for one of them would therefore appear in the other as
  // well.
  Protobuf::ArtifactToBattleRequest request;
  request.set_id(id);
  Send("api/v1/Artifact/RemoveArtifactFromBattle", request, std::move(callback));
}

void ArtifactApi::EnterArtifact(ReplyCallback callback) {
  Protobuf::EnterArtifactRequest request;
  Send("api/v1/Artifact/EnterArtifact", request, std::move(callback));
}

void FeatureApi::ReceiveUnlockReward(Cfg::FeatureType type) {
  Protobuf::FeatureReceiveUnlockRewardRequest request;
  request.set_feature_type(static_cast<int32_t>(type));
  Send("api/v1/Feature/ReceiveUnlockReward", request);
}

void FeatureApi::AppearUnlockPopup(Cfg::FeatureType type) {
  Protobuf::FeatureAppearUnlockPopupRequest request;
  request.set_feature_type(static_cast<int32_t>(type));
  Send("api/v1/Feature/AppearUnlockPopup", request);
}

void DecorationApi::PutOnDecoration(int32_t id, int32_t type, int32_t heroId, bool isPutOn) {
  // The id that stands for wearing nothing. Taking a decoration off is sent as putting this one
  // on, so the value has to agree with the server.
  constexpr int32_t Nothing = 1;
  Protobuf::PutOnDecorationRequest request;
  // With id 7 and isPutOn true, 7 is sent; with isPutOn false, 1 is sent and the 7 is dropped. The
  // type and hero id go out in both cases, so they must be right even when something is taken off.
  request.set_id(isPutOn ? id : Nothing);
  request.set_type(type);
  request.set_hero_id(heroId);
  Send("api/v1/Decoration/PutOnDecoration", request);
}

void DecorationApi::UpStarDecoration(int32_t id, int32_t type, int32_t heroId, ReplyCallback callback) {
  Protobuf::DecorationUpStarRequest request;
  request.set_id(id);
  request.set_type(type);
  request.set_hero_id(heroId);
  Send("api/v1/Decoration/UpStarDecoration", request, std::move(callback));
}

void IndividuationApi::Rename(const std::string& name, ReplyCallback callback) {
  Protobuf::RenameRequest request;
  request.set_name(name);
  Send("api/v1/Individuation/Rename", request, std::move(callback));
}

void IndividuationApi::ReplaceHeadPortrait(int32_t id, ReplyCallback callback) {
  Protobuf::ReplaceHeadPortraitRequest request;
  request.set_id(id);
  Send("api/v1/Individuation/ReplaceHeadPortrait", request, std::move(callback));
}

void IndividuationApi::ReplaceHeadFrame(int32_t id, ReplyCallback callback) {
  Protobuf::ReplaceHeadFrameRequest request;
  request.set_id(id);
  Send("api/v1/Individuation/ReplaceHeadFrame", request, std::move(callback));
}

// Chooses a title by its id; the text of the player's own name is changed through Rename.
void IndividuationApi::ReplaceNickName(int32_t id, ReplyCallback callback) {
  Protobuf::ReplaceNickNameRequest request;
  request.set_id(id);
  Send("api/v1/Individuation/ReplaceNickName", request, std::move(callback));
}

void IndividuationApi::EnterNewDay(ReplyCallback callback) {
  Protobuf::IndividuationEnterNewDayRequest request;
  Send("api/v1/Individuation/EnterNewDay", request, std::move(callback));
}

void IndividuationApi::NickNamePastDue(const std::vector<int32_t>& pastDueNickName, ReplyCallback callback) {
  Protobuf::NickNamePastDueRequest request;
  // Copies the ids of the expired titles in the order given. The caller decides what has expired;
  // no time is compared here, and an empty list is still sent. HeadFramePastDue works the same way
  // for frames.
  request.mutable_past_due_nick_name()->Assign(pastDueNickName.begin(), pastDueNickName.end());
  Send("api/v1/Individuation/NickNamePastDue", request, std::move(callback));
}

void IndividuationApi::HeadFramePastDue(const std::vector<int32_t>& pastDueHeadFrame, ReplyCallback callback) {
  Protobuf::HeadFramePastDueRequest request;
  request.mutable_past_due_head_frame()->Assign(pastDueHeadFrame.begin(), pastDueHeadFrame.end());
  Send("api/v1/Individuation/HeadFramePastDue", request, std::move(callback));
}

}  // namespace App::Runtime::Api
