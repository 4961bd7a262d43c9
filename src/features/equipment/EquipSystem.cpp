/*
 * Carries out what the player does with equipment and works out what the worn pieces are worth.
 * The coroutines share one path: check what can be checked locally, send the request, wait, stop
 * if the server refuses, write the answer to the model, then send events. The model has to change
 * before the events go out, because listeners that read it would otherwise see the old state.
 * Messages that the server sends by itself come in through the subscriptions made in OnInit. The
 * values for combat are read from the selected suit in AddAttrs and GetEquipBattleSkills.
 */
#include "features/equipment/EquipSystem.h"

#include "config/Attributes.h"
#include "config/ClientConstants.h"
#include "config/ConfigManager.h"
#include "config/Enumerations.h"
#include "config/FeatureType.h"
#include "config/ItemType.h"
#include "config/Privileges.h"
#include "config/Tables.h"
#include "config/economy/Equipment.h"
#include "config/modes/Chapters.h"
#include "engine/base/Lists.h"
#include "features/equipment/EquipEvents.h"
#include "framework/services/audio/AudioManager.h"
#include "game/core/GameArchitecture.h"
#include "game/core/GameEvents.h"
#include "game/core/StaticHelper.h"
#include "game/core/analytics/StatsService.h"
#include "game/core/features/IFeatureSystem.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/items/Prices.h"
#include "game/core/looks/IAudioModel.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/privileges/IPrivilegeSystem.h"
#include "game/core/text/Text.h"
#include "game/equipment.pb.h"
#include "game/interfaces/chapters/IChapterModel.h"
#include "game/interfaces/equipment/EquipViewParams.h"
#include "game/interfaces/shop/gifts/GiftPackEvents.h"
#include "net/feature_api/ApiEndPoint.h"
#include "net/feature_api/EquipmentApis.h"
#include "net/transport/Answer.h"
#include "rules/Equipment.h"

namespace App::Runtime::Modules {

using Cfg::EquipPartType;
using Cfg::EquipSuitType;
using Cfg::QualityType;
using Cfg::Role::AttrType;
using Helper::StaticHelper;
using Kestrel::App::Api::Answer, Kestrel::App::Api::Reply;
using View::ViewUtility;

namespace {

// The Level at which enhancing ends: with 5 enhancements per quality it would be 20.
int32_t HighestEnhancement() { return 4 * Rules::EnhancementsPerQuality(Rows()); }

void PlayUpSFX() {
  using Kestrel::Core::Audio::AudioManager;
  const auto& sound = GameArchitecture::Interface().GetModel<IAudioModel>()->GetCfg().UIqianghua;
  // Silent when there is no audio manager. The sound is not waited for.
  if (AudioManager::HasInstance()) AudioManager::Instance().PlayOneShot(sound).Forget();
}

}  // namespace

void EquipSystem::OnInit() {
  // AddAttrs supplies the values for this registration.
  GetSystem<IAttrSystem>()->RegisterAttrContainer(*this);

  // These types share one tip, which needs only the id and the specials.
  auto& items = *GetSystem<IItemSystem>();
  for (auto type : {Cfg::ItemType::Equip, Cfg::ItemType::RandomClassEquip, Cfg::ItemType::RandomQualityPartEquip})
    handlers_.Add(items.RegisterItemShowAction(type, [this](int32_t id, int64_t, const std::vector<int32_t>& specials,
                                                            bool) { ShowTipsOfReward(id, specials); }));
  handlers_.Add(items.RegisterCustomItemShowAction(
      Cfg::ItemType::Equip, [this](const ItemTipsCommonData& data, const ItemTipsExtraData* extra) {
        // The cast gives null both for missing extra data and for data of another kind. The
        // default button then has to stand for no button, which ShowEquipInfo recognises by its
        // empty name.
        const auto* own = dynamic_cast<const View::EquipItemTipsExtraData*>(extra);
        ShowEquipInfo(data.ItemId, own ? own->CustomButtonInfo : View::EquipCustomButtonInfo());
      }));

  // A full snapshot that replaces everything in the model, unlike the two messages below, which
  // only add to it.
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::GetPlayerEquipDataResponse>(
      [this](const Protobuf::GetPlayerEquipDataResponse& data) {
        Model().InitPlayerEquipData(data);
        SendEvent<CheckEquipRedDot>();
        SendEvent<EquipResonanceRedDotEvent>();
      }));
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::EquipGenerateResponse>(
      [this](const Protobuf::EquipGenerateResponse& data) {
        Model().GenerateEquipItemDatas(data.equip_datas());
        TellPower<EquipAddEvent, CheckEquipRedDot>();
      }));
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::EquipJewelGenerateResponse>(
      [this](const Protobuf::EquipJewelGenerateResponse& data) {
        Model().GenerateEquipJewelDatas(data.equip_jewel_info_datas());
        TellPower();
      }));
}

// Sends the listed events in their order and the change of combat power last, so
// TellPower<EquipAddEvent, CheckEquipRedDot>() sends three events and TellPower() just one.
template <class... Events>
void EquipSystem::TellPower() {
  (SendEvent<Events>(), ...);
  SendEvent<CombatCapacityChangeEvent>();
}

/// For the statistics, which count how often players change their equipment.
static void TrackChange() {
  Kestrel::App::Stats::StatsService::Instance().Track(Kestrel::App::Stats::EquipChangeEventData());
}

Api::EquipApi& EquipSystem::Server() const { return *GetUtility<ApiEndPoint>()->EquipApi; }

// --- The bag

std::vector<EquipItem> EquipSystem::GetAllEquipItemDataBySort() const {
  // Sorts a copy, as the model keeps its own order.
  std::vector<EquipItem> items = Model().GetAllEquipData();
  // Highest first, compared field by field: a piece of step 5 comes before one of step 4 whatever
  // their qualities. The uid at the end settles ties, so equal pieces do not change places between
  // calls.
  std::ranges::sort(items, std::greater(), [](const EquipItem& item) {
    const auto& row = item->GetCfg();
    return std::tuple(row.Step, row.Quality, item->Cid, item->Id);
  });
  return items;
}

// Worn pieces take no room, and a bag that holds exactly the limit is already full.
bool EquipSystem::EquipContentIsMax() const {
  return Model().GetEquipCountByBag() >=
         GetSystem<IPrivilegeSystem>()->GetPrivilegeNum<Cfg::Privilege::EquipBagLimit>();
}

int32_t EquipSystem::EquipStep() const { return Rules::DroppedStep(Rows(), PassedChapter()); }
int32_t EquipSystem::ShopEquipStep() const { return Rules::SoldStep(Rows(), PassedChapter()); }
int32_t EquipSystem::PassedChapter() const {
  const auto* chapter = GetModel<IChapterModel>()->HighestPassedNormalChapterCfg();
  // 0 stands for a player who has not passed any normal chapter yet.
  return chapter ? chapter->Id : 0;
}

// --- Tips

EquipItem EquipSystem::WornOn(EquipPartType part) const {
  EquipSuit suit = Model().GetSelectEquipSuit();
  return Engine::At(suit, part);
}

void EquipSystem::ShowTipsOfReward(int32_t itemId, const std::vector<int32_t>& specials) {
  const auto* row = Rows().Equips.GetOrDefault(itemId);
  // The pool is looked up only if the id is not a piece itself and specials came with it. The loop
  // takes the first piece of the right quality and part, then lets one of the player's step
  // replace it. With steps 1 to 6 and a player at step 4, it holds step 1 first and ends with step
  // 4; if no piece has that step, the first match stays.
  if (const auto* pool = row || specials.empty() ? nullptr : Rows().EquipQualityPartPool.GetOrDefault(itemId)) {
    // The server will turn it into a piece of the step that matches the player's chapters.
    for (const auto& piece : Rows().Equips.DataList())
      if (piece.Quality == pool->RandomItemQuality && piece.PartType == pool->PartType &&
          (!row || piece.Step == EquipStep()))
        row = &piece;
  }
  // Neither a piece nor a usable pool, so the general item tip takes over.
  if (!row) return GetSystem<IItemSystem>()->ShowItem(itemId);
  // Pairs of a code and a value; 2 is the suit.
  auto suit = EquipSuitType::None;
  // A code without a value at the end is ignored, and a later suit code overrides an earlier one:
  // 1, 7, 2, 3 gives the suit with value 3.
  for (size_t i = 0; i + 1 < specials.size(); i += 2)
    if (specials[i] == 2) suit = static_cast<EquipSuitType>(specials[i + 1]);
  // The reward goes into CompareData, opposite the piece worn on the same part, which may be null.
  ViewUtility::OpenView("EquipItemTipView",
                        View::EquipItemTipViewParam{.EquipItemData = WornOn(row->PartType),
                                                    .CompareData = EquipItemData::CreateEquipItemData(row->ID, suit)})
      .Forget();
}

void EquipSystem::ShowEquipInfo(int32_t itemId, const View::EquipCustomButtonInfo& button) {
  if (!Rows().Equips.GetOrDefault(itemId)) return;
  View::EquipItemTipViewParam param{.EquipItemData = EquipItemData::CreateEquipItemData(itemId, EquipSuitType::None)};
  // Without a name the view parameter keeps its default button.
  if (!button.Name.empty()) param.CustomButtonInfo = button;
  ViewUtility::OpenView("EquipItemTipView", std::move(param)).Forget();
}

// For a comparison the requested piece moves to CompareData and the worn piece of its part takes
// the main place. Otherwise the requested piece is shown alone.
void EquipSystem::ShowEquipItemTipByUid(int64_t uid, bool isCompare, bool isShowFunction1, bool isShowFunction2) {
  EquipItem item = Model().GetEquipItemData(uid);
  if (!item) return;
  ViewUtility::OpenView("EquipItemTipView",
                        View::EquipItemTipViewParam{.EquipItemData = isCompare ? WornOn(item->GetCfg().PartType) : item,
                                                    .CompareData = isCompare ? item : nullptr,
                                                    .IsShowFunction1 = isShowFunction1,
                                                    .IsShowFunction2 = isShowFunction2})
      .Forget();
}

// --- Wearing

std::vector<int64_t> EquipSystem::GetQuickWearEquipIds() const {
  std::vector<int64_t> ids;
  for (const EquipPartData* part : Model().GetEquipPartDatas()) {
    EquipItem worn = WornOn(part->PartType), best = worn;
    for (const EquipItem& item : Model().GetAllEquipData())
      if (!item->IsWear && item->GetCfg().PartType == part->PartType &&
          (!best || item->CalcEquipPoint() > best->CalcEquipPoint()))
        best = item;
    // Also skips a part for which nothing is worn and nothing was found, since both pointers are
    // then null.
    if (best != worn) ids.push_back(best->Id);
  }
  return ids;
}

// The callback gets -1 when the bag is empty, 0 when nothing was changed and 1 when something was.
// It is not called after a refusal. Unlike the callbacks of the other methods it is not tested
// first, so the caller must pass one.
Engine::Task<> EquipSystem::QuickWearEquip(std::function<void(int32_t)> callback) {
  if (Model().GetEquipCountByBag() < 1) co_return callback(-1);
  std::vector<int64_t> ids = GetQuickWearEquipIds();
  if (ids.empty()) co_return callback(0);
  Answer answer;
  Server().QuickWearEquip(Model().SelectEquipSuitIndex(), ids, answer);
  Reply reply = co_await answer;
  if (reply.ShowRefusal()) co_return;
  auto worn = reply.Get<Protobuf::QuickWearEquipResponse>();
  // The entries in the answer decide what is worn, not the ids that were sent.
  bool isChanged = worn && worn->equip_suit_datas_size() > 0;
  if (isChanged)
    for (const auto& entry : worn->equip_suit_datas())
      Model().SetEquipSuit(entry.suit_index(), entry.equip_uid(), true);
  callback(isChanged);
  TellPower<EquipWearEvent, CheckEquipRedDot, EquipResonanceRedDotEvent>();
  TrackChange();
}

// An unknown uid or a suit out of range ends the call without a message and without the callback.
// SetEquipSuit looks the uid up again after the wait, so a piece that has gone in the meantime is
// not put on.
Engine::Task<> EquipSystem::EquipWear(int64_t uid, int32_t suitIndex, Done callback) {
  EquipItem item = Model().GetEquipItemData(uid);
  if (!item || suitIndex < 0 || suitIndex >= IEquipModel::EquipSuitCount) co_return;
  Answer answer;
  Server().EquipWear(uid, item->GetCfg().PartType, suitIndex, answer);
  if ((co_await answer).ShowRefusal()) co_return;
  Model().SetEquipSuit(suitIndex, uid, true);
  if (callback) callback();
  TellPower<EquipWearEvent, CheckEquipRedDot, EquipResonanceRedDotEvent>();
  TrackChange();
}

Engine::Task<> EquipSystem::EquipUnload(int64_t uid, int32_t suitIndex, Done callback) {
  EquipItem item = Model().GetEquipItemData(uid);
  if (!item || suitIndex < 0 || suitIndex >= IEquipModel::EquipSuitCount) co_return;
  Answer answer;
  Server().EquipUnload(uid, item->GetCfg().PartType, suitIndex, answer);
  if ((co_await answer).ShowRefusal()) co_return;
  // With false the model takes the piece out of whichever suit holds it; the index only has to be
  // in range.
  Model().SetEquipSuit(suitIndex, uid, false);
  if (callback) callback();
  TellPower<EquipUnloadEvent, CheckEquipRedDot, EquipResonanceRedDotEvent>();
  TrackChange();
}

Engine::Task<> EquipSystem::SetSelectEquipSuitIndex(int32_t index, Done callback) {
  // Choosing the suit that is already selected costs no request.
  if (index < 0 || index >= IEquipModel::EquipSuitCount || index == Model().SelectEquipSuitIndex()) co_return;
  Answer answer;
  Server().EquipSetSuitIndex(index, answer);
  auto chosen = (co_await answer).Accepted<Protobuf::EquipSetSuitIndexResponse>();
  if (!chosen) co_return;
  Model().SetSelectEquipSuitIndex(chosen->suit_index());
  if (callback) callback();
  TellPower<EquipSelectEquipSuitIndexEvent, CheckEquipRedDot, EquipResonanceRedDotEvent>();
  TrackChange();
}

// Works as a switch: it asks for the opposite of the present state, then stores the state the
// server reports.
Engine::Task<> EquipSystem::SetEquipLock(int64_t uid, std::function<void(bool)> callback) {
  EquipItem item = Model().GetEquipItemData(uid);
  if (!item) co_return;
  Answer answer;
  Server().EquipLock(uid, !item->IsLock, answer);
  auto locked = (co_await answer).Accepted<Protobuf::EquipLockResponse>();
  if (!locked) co_return;
  item->IsLock = locked->is_lock();
  if (callback) callback(item->IsLock);
  // A lock is no part of what AddAttrs sums up, so combat power is not announced.
  SendEvent<EquipLockEvent>();
}

// --- Strengthening

int32_t EquipSystem::GetEquipLevelLimit(QualityType quality, int32_t step) const {
  return Rules::StrengthLimit(Rows(), quality, step);
}

// Strength is stored for the part, while the limit comes from the piece. A part raised to 60 with
// a good piece can later carry one with a limit of 50, hence the test for at least the limit. An
// unknown uid gives false, so callers have to test the piece themselves.
bool EquipSystem::EquipLevelIsLimit(int64_t uid) const {
  EquipItem item = Model().GetEquipItemData(uid);
  return item && item->StrengthLevel() >= GetEquipLevelLimit(item->GetCfg().Quality, item->Step());
}

EquipSystem::Simples EquipSystem::GetEquipLevelUpCostItems(const EquipItemData& item) const {
  // The row of the next level holds the price. It is capped at the last level because Get needs an
  // existing row: if the table ends at 200, a piece at 200 asks for row 200, not 201.
  return Rows().EquipStrengthCost.Get(std::min(item.StrengthLevel() + 1, Model().EquipStrengthLevel())).StrengthCost;
}

bool EquipSystem::CanEquipLevelUp(int64_t uid) const {
  EquipItem item = Model().GetEquipItemData(uid);
  return item && !EquipLevelIsLimit(uid) && GetSystem<IItemSystem>()->IsEnough(GetEquipLevelUpCostItems(*item));
}

Engine::Task<> EquipSystem::LevelUp(int64_t uid, bool isQuick, Done effect) {
  EquipItem item = Model().GetEquipItemData(uid);
  if (!item) co_return;
  if (EquipLevelIsLimit(uid)) co_return StaticHelper::ShowToast("装备已达最大等级!");
  Simples cost = GetEquipLevelUpCostItems(*item);
  if (!GetSystem<IItemSystem>()->IsEnough(cost)) {
    StaticHelper::ShowToast("道具不足！");
    // The gift pack on offer depends on whether gold is all that is missing.
    co_return SendEvent(GiftPackCustomPopEvent{LacksOnlyGold(cost) ? "CommonGold" : "EquipLevelUp"});
  }
  // Runs before the request, so the screen reacts at once, even if the server then refuses.
  if (effect) effect();
  if (isQuick) PlayUpSFX();
  Answer answer;
  // Both requests are answered with the same message, so the rest of the method does not depend on
  // which one was sent.
  isQuick ? Server().EquipQuickLevelUp(uid, answer) : Server().EquipLevelUp(uid, answer);
  auto raised = (co_await answer).Accepted<Protobuf::EquipLevelUpResponse>();
  if (!raised) co_return;
  // The level goes to the part, so it stays there when another piece is put on.
  Model().SetStrengthLevel(item->GetCfg().PartType, raised->level());
  SendEvent<EquipLevelUpEvent>();
  SendEvent<EquipResonanceRedDotEvent>();
  // A single level is heard only once the server has agreed, a quick one already before the
  // request.
  if (!isQuick) PlayUpSFX();
  TellPower();
  TrackChange();
}

// --- Stars

bool EquipSystem::CanEquipLevelStar(EquipPartType partType, int32_t costId) const {
  const EquipPartData* part = Model().GetEquipPartData(partType);
  const auto& stars = Rows().EquipLevelStar.DataList();
  return part && part->AwakeLevel < Model().GetLevelStarLimit() &&
         GetSystem<IFeatureSystem>()->IsUnlocked(Cfg::FeatureType::EquipUpstar) && !stars.empty() &&
         part->AwakeLevel < stars.back().AwakeLevel && Rows().EquipLevelStarItemEnhanceRatio.GetOrDefault(costId) &&
         GetSystem<IItemSystem>()->IsEnough(costId, 1);
}

Engine::Task<> EquipSystem::EquipLevelStar(EquipPartType partType, int32_t costId, std::function<void(bool)> callback) {
  const EquipPartData* part = Model().GetEquipPartData(partType);
  if (!part) co_return;
  const auto& stars = Rows().EquipLevelStar.DataList();
  // Comes before the limit of the weakest part, so that a part at the end of the table gets this
  // message and not the tip view.
  if (stars.empty() || part->AwakeLevel >= stars.back().AwakeLevel)
    co_return StaticHelper::ShowToast(Text("升星等级已达上限") + "!");
  if (part->AwakeLevel >= Model().GetLevelStarLimit())
    co_return ViewUtility::OpenView("EquipLevelStarTipView").Forget();
  const auto& features = *GetSystem<IFeatureSystem>();
  if (!features.IsUnlocked(Cfg::FeatureType::EquipUpstar))
    co_return StaticHelper::ShowToast(features.GetUnlockDesc(Cfg::FeatureType::EquipUpstar));
  if (!Rows().EquipLevelStarItemEnhanceRatio.GetOrDefault(costId))
    co_return StaticHelper::ShowToast(Text("升星消耗道具错误") + "!");
  if (!GetSystem<IItemSystem>()->IsEnough(costId, 1)) co_return StaticHelper::ShowToast(Text("升星道具不足") + "!");
  Answer answer;
  Server().EquipLevelStar(partType, costId, answer);
  auto tried = (co_await answer).Accepted<Protobuf::EquipLevelStarResponse>();
  if (!tried) co_return;
  Model().EquipLevelStar(*tried);
  // Tells the caller whether the ratio in the answer is 0. The model already holds the new values
  // by then.
  if (callback) callback(tried->ehance_ratio() == 0);
  TellPower<EquipLevelStarEvent, EquipResonanceRedDotEvent>();
  PlayUpSFX();
  // The stars belong to the part and can rise with nothing worn there, which does not count as a
  // change of equipment.
  if (WornOn(partType)) TrackChange();
}

// --- Jewels

Engine::Task<> EquipSystem::WearEquipJewel(int32_t wearIndex, int64_t jewelUid, int64_t equipId) {
  EquipItem item = Model().GetEquipItemData(equipId);
  // This points into the model's jewel list, which can move when new jewels arrive during the
  // wait. That is why only jewelUid is used after the answer.
  const EquipJewelData* jewel = Model().GetEquipJewelData(jewelUid);
  if (!item || !jewel) co_return;
  if (jewel->IsWear) co_return StaticHelper::ShowToast("宝石不能重复穿戴！");
  // A jewel may be in a socket that only a better piece has open, so count only the sockets of this one.
  int32_t sockets = item->GetCfg().WearJewelCount, full = 0;
  for (int32_t socket = 0; socket < sockets; ++socket) full += item->GetJewelDataByIndex(socket) != nullptr;
  // A full piece still accepts a jewel for a socket that is taken, because that is a replacement.
  // With 3 sockets filled, index 1 passes and an empty socket beyond them is refused.
  if (full >= sockets && !item->GetJewelDataByIndex(wearIndex))
    co_return StaticHelper::ShowToast("穿戴宝石数量已最大！");
  Answer answer;
  Server().WearEquipJewel(wearIndex, jewelUid, equipId, answer);
  auto worn = (co_await answer).Accepted<Protobuf::WearEquipJewelResponse>();
  if (!worn || worn->jewel_uid() != jewelUid) co_return;
  // Also takes off the jewel that was in this socket before.
  Model().WearJewel(jewelUid, item->GetCfg().PartType, wearIndex);
  TellPower<WearEquipJewelEvent>();
  PlayUpSFX();
  TrackChange();
}

Engine::Task<> EquipSystem::UnWearEquipJewel(int64_t jewelUid) {
  const EquipJewelData* jewel = Model().GetEquipJewelData(jewelUid);
  // As in WearEquipJewel, the pointer must not be used after the wait.
  if (!jewel || !jewel->IsWear) co_return StaticHelper::ShowToast("宝石没有穿戴不能卸下！");
  Answer answer;
  Server().UnWearEquipJewel(jewelUid, answer);
  auto gone = (co_await answer).Accepted<Protobuf::UnWearEquipJewelResponse>();
  if (!gone || gone->jewel_uid() != jewelUid) co_return;
  Model().UnWearJewel(jewelUid);
  TellPower<UnWearEquipJewelEvent>();
  TrackChange();
}

// True as soon as enough equal jewels are found. If 3 are needed, the rows 11, 12, 11, 11 give
// true at the fourth jewel. Worn jewels and those for which BetterJewel finds nothing are not
// counted.
bool EquipSystem::CanSynthesisJewel() const {
  const auto& tables = Rows();
  std::map<int32_t, size_t> counts;  // by row
  for (const EquipJewelData& jewel : Model().GetJewelDatas())
    if (!jewel.IsWear && Rules::BetterJewel(tables, tables.EquipJewel.Get(jewel.Cid)) &&
        ++counts[jewel.Cid] >= Rules::JewelsToCombine(tables))
      return true;
  return false;
}

Engine::Task<> EquipSystem::SynthesisJewel() {
  if (!CanSynthesisJewel()) co_return StaticHelper::ShowToast("当前没有可以合成的宝石！");
  Answer answer;
  // The request names no jewels. The answer lists the ones used up, and nothing is added from it
  // here: new jewels enter the model through the handler for EquipJewelGenerateResponse.
  Server().SynthesisJewel(answer);
  auto made = (co_await answer).Accepted<Protobuf::SynthesisJewelResponse>();
  if (!made) co_return;
  // The span looks straight into the answer, which stays alive during the call.
  Model().RemoveJewels({made->des_jewel_uids().data(), static_cast<size_t>(made->des_jewel_uids_size())});
  TellPower<SynthesisJewelEvent>();
}

bool EquipSystem::HasGreaterEquipJewelCanWear(int32_t wearIndex, int64_t equipId) const {
  EquipItem item = Model().GetEquipItemData(equipId);
  if (!item) return false;
  auto levelOf = [](const EquipJewelData& jewel) { return Rows().EquipJewel.Get(jewel.Cid).Level; };
  const EquipJewelData* worn = item->GetJewelDataByIndex(wearIndex);
  // An empty socket counts as level 0, so a fitting jewel of level 1 is already better.
  int32_t level = worn ? levelOf(*worn) : 0;
  return std::ranges::any_of(Model().GetCanWearJewel(item->GetCfg().PartType, wearIndex),
                             [&](const EquipJewelData& jewel) { return levelOf(jewel) > level; });
}

// --- Enhancement

std::optional<Cfg::item::Simple> EquipSystem::GetEquipEnhanceCost(QualityType quality, int32_t step) const {
  const auto* cost = Rules::EnhancementCost(Rows(), quality, step);
  return cost ? std::optional(*cost) : std::nullopt;
}

int32_t EquipSystem::GetEquipEnhanceProcess(const EquipItemData& item) const {
  if (item.GetCfg().Quality >= QualityType::UR) return 100;
  int32_t steps = Rules::EnhancementsPerQuality(Rows());
  // The share of the way to the next quality, in percent. With 5 steps per quality, Level 13
  // leaves 3, which gives 60. Multiplying first matters, as 3 / 5 would be 0 in whole numbers.
  return item.Level % steps * 100 / steps;
}

bool EquipSystem::CanEquipEnhance(int64_t uid) const {
  EquipItem item = Model().GetEquipItemData(uid);
  if (!item || item->Level >= HighestEnhancement()) return false;
  auto cost = GetEquipEnhanceCost(item->GetCfg().Quality, item->Step());
  // Without a price there is no enhancement, so a missing one gives false.
  return cost && GetSystem<IItemSystem>()->IsEnough(cost->Id, cost->Num);
}

Engine::Task<> EquipSystem::EquipEnhance(int64_t uid, Done callback) {
  EquipItem item = Model().GetEquipItemData(uid);
  if (!item) co_return;
  // Has to come before CanEquipEnhance, which is also false at the top and would make it look like
  // a lack of material.
  if (item->Level >= HighestEnhancement()) co_return StaticHelper::ShowToast("该装备已是最高品质，无法晋级");
  if (!CanEquipEnhance(uid)) {
    StaticHelper::ShowToast("材料不足");
    co_return SendEvent(GiftPackCustomPopEvent{"EquipEnhance"});
  }
  Answer answer;
  Server().EquipEnhance(uid, answer);
  auto enhanced = (co_await answer).Accepted<Protobuf::EquipEnhanceResponse>();
  if (!enhanced || enhanced->equipu_id() != item->Id) co_return;
  // Updates the shared piece in place, so whoever holds a pointer to it sees the new values.
  item->UpdateEquipItemData(*enhanced);
  SendEvent<EquipEnhanceEvent>();
  if (callback) callback();
  TellPower<CheckEquipRedDot, EquipResonanceRedDotEvent>();
  TrackChange();
}

// --- Washing

Engine::Task<> EquipSystem::EquipWash(int64_t uid, Done callback) {
  EquipItem item = Model().GetEquipItemData(uid);
  if (!item) co_return;
  int32_t open = item->GetSecondaryAttrUnLockCount();
  // With no open line there is nothing to wash.
  if (open < 1) co_return StaticHelper::ShowToast("未选择洗练词条");
  // The price depends on the number of lines that are not open: 4 lines with 3 open pass a 1.
  if (!GetSystem<IItemSystem>()->IsEnough(
          Rules::WashCost(Rows(), item->Step(), std::ssize(item->SecondAttrs) - open))) {
    StaticHelper::ShowToast("道具不足！");
    co_return SendEvent(GiftPackCustomPopEvent{"EquipWash"});
  }
  Answer answer;
  Server().EquipWash(uid, answer);
  auto washed = (co_await answer).Accepted<Protobuf::EquipWashResponse>();
  if (!washed) co_return;
  item->UpdateEquipWash(*washed);
  if (callback) callback();
  TellPower<EquipWashEvent, EquipResonanceRedDotEvent>();
  PlayUpSFX();
  TrackChange();
}

Engine::Task<> EquipSystem::SetEquipSecondaryAttrLock(int64_t uid, int32_t attrIndex, Done callback) {
  EquipItem item = Model().GetEquipItemData(uid);
  if (!item) co_return;
  Answer answer;
  // Only the index is sent, not the wanted state, so the new state has to come from the answer.
  Server().SetEquipSecondaryAttrLock(uid, attrIndex, answer);
  auto locked = (co_await answer).Accepted<Protobuf::SetEquipSecondaryAttrLockResponse>();
  if (!locked) co_return;
  // Searches by the Index field instead of using it as a position in the list.
  for (EquipSecondaryAttrData& attr : item->SecondAttrs)
    if (attr.Index == locked->secondary_attr_index()) attr.IsLock = locked->is_lock();
  SendEvent<EquipSecondaryLockEvent>();
  if (callback) callback();
}

// --- Taking apart

Engine::Task<> EquipSystem::EquipDecomposeEquips(std::vector<int64_t> uids, Done callback) {
  if (uids.empty()) co_return;
  Answer answer;
  Server().EquipDecompose(uids, answer);
  if ((co_await answer).ShowRefusal()) co_return;
  Model().DecompositionEquips(uids);
  if (callback) callback();
  SendEvent<EquipDecomposeEvent>();
  SendEvent<CheckEquipRedDot>();
  SendEvent<EquipResonanceRedDotEvent>();
}

EquipSystem::Simples EquipSystem::GetEquipDecomposeGainItems(const EquipItemData& item) const {
  return Rules::Scrap(Rows(), item.GetCfg(), item.EnhanceLevelCost, item.WashStoneCost);
}

// --- Resonance

bool EquipSystem::IsMaxEquipResonanceLevel() const {
  const auto& levels = Rows().EquipResonance.DataList();
  // An empty table counts as finished, which also protects the call to back().
  return levels.empty() || Model().GetResonanceLevel() >= levels.back().Level;
}

bool EquipSystem::IsEquipResonanceLevelUp() const {
  if (IsMaxEquipResonanceLevel() || !GetSystem<IFeatureSystem>()->IsUnlocked(Cfg::FeatureType::EquipResonance))
    return false;
  // Resonance rises one level at a time, so only the row of the next level is looked at.
  const auto* next = Model().GetResonanceCfgByLevel(Model().GetResonanceLevel() + 1);
  if (!next) return false;
  int32_t strength = 0;
  // Adds up all parts, including those with nothing on: 6 parts at level 20 give 120.
  for (const EquipPartData* part : Model().GetEquipPartDatas()) strength += part->StrengthLevel;
  std::vector<const Cfg::Equip::EquipItemCfg*> worn;
  for (const auto& [part, item] : Model().GetSelectEquipSuit()) worn.push_back(&item->GetCfg());
  return Rules::Resonate(*next, strength, worn);
}

Engine::Task<> EquipSystem::EquipResonanceLevelUp(Done callback) {
  // Only the unlock and the top level are checked here. Whether strength and pieces suffice is
  // asked separately through IsEquipResonanceLevelUp.
  if (!GetSystem<IFeatureSystem>()->IsUnlocked(Cfg::FeatureType::EquipResonance))
    co_return StaticHelper::ShowToast("玩家装备共鸣功能未解锁");
  if (IsMaxEquipResonanceLevel()) co_return;
  Answer answer;
  Server().EquipResonanceLevelUp(answer);
  auto raised = (co_await answer).Accepted<Protobuf::EquipResonanceLevelUpResponse>();
  if (!raised) co_return;
  Model().SetResonanceLevel(raised->resonance_level());
  if (callback) callback();
  TellPower<EquipResonanceLevelUpEvent, EquipResonanceRedDotEvent>();
}

// --- Attributes and skills of the selected suit

std::optional<std::pair<AttrType, int32_t>> EquipSystem::GetEquipSuitAttrByCfg(int32_t count,
                                                                               EquipSuitType suit) const {
  // Only the attack suit has a bonus; the count must match a row exactly. Other suits give
  // nothing.
  const auto* row = suit == EquipSuitType::AttackSuit ? Rows().EquipSuitEnhanceAttr.GetOrDefault(count) : nullptr;
  return row ? std::optional(std::pair(row->AttackSuit.Type, row->AttackSuit.Value)) : std::nullopt;
}

/// Pieces of the same suit only count together if they are of the same step.
EquipItemData::Attrs EquipSystem::GetEquipSuitAttr(std::span<const AttrType> ignoredAttrs) const {
  // Grouped by step and suit. Four attack pieces of step 5 and two of step 6 make groups of 4 and
  // 2, not one of 6. If the table has rows for 2 and 4, the first group earns both bonuses and the
  // second only the one for 2.
  std::map<std::pair<int32_t, EquipSuitType>, int32_t> counts;
  for (const auto& [part, item] : Model().GetSelectEquipSuit())
    if (item->SuitType != EquipSuitType::None) ++counts[{item->Step(), item->SuitType}];
  EquipItemData::Attrs sums;
  for (const auto& [group, worn] : counts)
    for (const auto& row : Rows().EquipSuitEnhanceAttr.DataList()) {
      auto bonus = worn >= row.SuitCount ? GetEquipSuitAttrByCfg(row.SuitCount, group.second) : std::nullopt;
      if (!bonus || Engine::Contains(ignoredAttrs, bonus->first)) continue;
      float ratio = Rows().EquipSuitEnhanceStepAttr.Get(group.first).EnhanceRatio;
      // The fraction is cut off for each bonus before it is added: a ratio of 1.5 on 25 gives 37.
      sums[bonus->first] += static_cast<int64_t>(ratio * static_cast<float>(bonus->second));
    }
  return sums;
}

// Adds to whatever attrs_ already holds; nothing is cleared here.
void EquipSystem::AddAttrs() {
  auto add = [&](const EquipItemData::Attrs& attrs) {
    for (auto [type, value] : attrs) attrs_.AddValue(type, value);
  };
  for (const auto& [part, item] : Model().GetSelectEquipSuit()) {
    attrs_.AddValue(item->GetCfg().MainAttrType, item->GetMainAttrValue() + item->GetLevelStarAttr());
    // What strengthening gives goes to Attack, whatever the main attribute of the piece is.
    attrs_.AddValue(AttrType::Attack, item->GetMainAttrStrengthValue());
    add(item->GetSecondaryAttrValueByAll());
    add(item->GetJewelAttr());
  }
  // The empty list means that no attribute is left out.
  add(GetEquipSuitAttr({}));
  if (const auto* resonance = Model().GetCurResonanceCfg())
    attrs_.AddValue(resonance->FinalAttr.Type, resonance->FinalAttr.Value);
}

std::vector<SimpleEquipmentSkillData> EquipSystem::GetEquipBattleSkills() const {
  std::vector<SimpleEquipmentSkillData> skills;
  for (const auto& [part, item] : Model().GetSelectEquipSuit()) {
    // A skill is taken only where IsLockEquipSkill returns true; the name may suggest the reverse.
    const auto* row = item->IsLockEquipSkill() ? item->GetEquipSkillCfg() : nullptr;
    if (!row) continue;
    // The strong skill holds until the player has passed WeaknessChapter: if that is 10, chapter 9
    // gives SkillStrong and chapter 10 gives SkillWeakness.
    int32_t id = PassedChapter() < row->WeaknessChapter ? row->SkillStrong : row->SkillWeakness;
    // An id of 0 or less means there is no skill for this stage.
    if (id > 0) skills.push_back({id, row});
  }
  return skills;
}

}  // namespace App::Runtime::Modules
