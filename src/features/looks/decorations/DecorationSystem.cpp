/*
 * Connects the wardrobe's server messages, config tables and screens. Putting on and upgrading
 * only send requests; the handlers set up in OnInit later store the results in DecorationModel,
 * show toasts and send events. For the screens it joins the config rows of a hero's clothes with
 * the player's records, so that things not owned are listed too.
 */
#include "features/looks/decorations/DecorationSystem.h"

#include "config/ConfigManager.h"
#include "config/ItemType.h"
#include "config/Items.h"
#include "config/Tables.h"
#include "config/units/Decorations.h"
#include "engine/base/Lists.h"
#include "features/looks/decorations/DecorationEvents.h"
#include "features/looks/decorations/DecorationModel.h"
#include "game/core/GameEvents.h"
#include "game/core/StaticHelper.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/popups/ViewUtility.h"
#include "game/interfaces/looks/decorations/DecorationViewParams.h"
#include "net/feature_api/ApiEndPoint.h"

namespace App::Runtime::Modules {

using Helper::StaticHelper;

namespace {

constexpr int32_t Nothing = 1;  // sent instead of an id to take something off

// Null when the skin has no star table. Callers also take null to mean that there is no such star.
const Cfg::DecorationData* StarOf(const Cfg::SkinUpStarCfg* row, int32_t star) {
  return row ? Engine::At(row->StarData_Index, star) : nullptr;
}

// Called when an item of the decoration type is tapped for details. Items without a skin row, or
// whose row names no hero, open nothing.
void ShowTips(int32_t itemId, int64_t, const std::vector<int32_t>&, bool) {
  const auto* row = Rows().SkinBase.GetOrDefault(itemId);
  if (!row || !row->HeroId) return;
  View::ViewUtility::OpenView("DecorationTipView", View::DecorationTipViewParam{itemId}).Forget();
}

}  // namespace

DecorationModel& DecorationSystem::Model() const { return *GetModel<DecorationModel>(); }

void DecorationSystem::OnInit() {
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::GetDecorationDataResponse>(
      [this](const Protobuf::GetDecorationDataResponse& reply) {
        for (const auto& data : reply.datas()) {
          Model().SetDecorationData(data, true);
          // A hero id of 0 names no wearer, and leaves the table of worn things as it is.
          if (data.hero_id()) Model().SetWorn(data.hero_id(), data.decoration_id());
        }
      }));
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::PutOnDecorationResponse>(
      [this](const Protobuf::PutOnDecorationResponse& reply) { OnPutOn(reply.id(), reply.type(), reply.hero_id()); }));
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::DecorationUpStarResponse>(
      [this](const Protobuf::DecorationUpStarResponse& reply) {
        // An upgrade concerns something already known, so it lights no red dot. The record is
        // stored before the event because the screens rebuild from the model.
        Model().SetDecorationData(reply.data(), false);
        SendEvent(RefreshUpStarDecorationEvent{reply.data().decoration_id()});
        View::ViewUtility::CloseView("DecorationUpStarView");
        StaticHelper::ShowToast("升星成功");
        // Makes IndividuationSystem compare the battle power and show a difference, if there is
        // one.
        SendEvent<CombatCapacityChangeEvent>();
      }));
  handlers_.Add(GetSystem<IItemSystem>()->RegisterItemShowAction(Cfg::ItemType::Decoration, ShowTips));
}

void DecorationSystem::OnPutOn(int32_t id, int32_t type, int32_t heroId) {
  // Id 1 with type 1 or 2 means taken off: for hero 5 it stores 0 as worn. Otherwise the id is the
  // item now worn.
  bool isOff = id == Nothing && (type == 1 || type == 2);
  // Only clothes are looked up in the skin table. An unknown id shows the error toast and leaves
  // the model unchanged.
  if (!isOff && type == 1 && !Rows().SkinBase.GetOrDefault(id)) return StaticHelper::ShowToast("幻化错误");
  Model().SetWorn(heroId, isOff ? 0 : id);
  StaticHelper::ShowToast(isOff ? "卸下成功" : "幻化成功");
  SendEvent<RefreshModelEvent>();
  if (!isOff) SendEvent<CombatCapacityChangeEvent>();
}

std::vector<DecorationDataInfo> DecorationSystem::GetDecorationDataByHeroIdAndType(int32_t heroId,
                                                                                   DecorationType type) const {
  std::vector<DecorationDataInfo> infos;
  const auto& tables = Rows();
  // Other tabs get an empty list, for which the page shows its empty notice.
  if (type != DecorationType::Clothes) return infos;
  for (const auto& row : tables.SkinBase.DataList()) {
    if (row.HeroId != heroId) continue;
    // Type is the server's number for clothes, not DecorationType::Clothes, which is 2. The value
    // goes back to the server in PutOnDecoration and UpStar.
    DecorationDataInfo info{.Id = row.Id, .Type = 1, .HeroId = heroId, .Name = row.ItemId_Ref->Name};
    // Without a record the defaults stay: locked, star 0 and no debris.
    const auto* record = Model().Clothes().Find(row.Id);
    if (record) {
      info.IsUnLock = record->is_un_lock();
      info.Star = record->star();
      info.DebrisNum = record->debris_num();
    }
    const auto* stars = tables.SkinUpStar.GetOrDefault(row.Id);
    // The highest star is the number of rows in the table; a skin without a table keeps the
    // default of 5.
    if (stars) info.MaxStar = static_cast<int32_t>(stars->StarData.size());
    // Things without a record preview the texts of star 1.
    if (const auto* now = StarOf(stars, record ? info.Star : 1)) {
      info.Desc = now->Desc;
      info.AttrTitleDesc = now->AttrTitle;
      info.CurAddAttrDesc = now->CurAttrDesc;
      info.NextAddAttrDesc = now->NextAttrDesc;
    }
    // The price stands in the row of the star to be reached: at star 2 the texts come from row 2
    // and the price from row 3. At the last star there is no next row, so the list stays empty.
    if (const auto* next = StarOf(stars, record ? info.Star + 1 : 0)) info.NeedUpStarSimples = next->Consumables;
    infos.push_back(std::move(info));
  }
  return infos;
}

std::vector<int32_t> DecorationSystem::GetAllDecorationTalentList() const {
  std::vector<int32_t> talents;
  // Goes over every clothes record, worn or not, and takes the talents listed for its current star
  // only, not those of lower stars. Talents that occur twice are kept twice.
  for (const auto& [id, record] : Model().Clothes())
    if (const auto* star = StarOf(Rows().SkinUpStar.GetOrDefault(id), record.star()))
      Engine::Append(talents, star->TalentId);
  return talents;
}

void DecorationSystem::PutOnDecoration(const DecorationDataInfo& dataInfo, bool isPutOn) {
  // No reply is handled here: the outcome arrives as PutOnDecorationResponse and goes through
  // OnPutOn.
  Api::DecorationApi::Instance().PutOnDecoration(dataInfo.Id, dataInfo.Type, dataInfo.HeroId, isPutOn);
}

void DecorationSystem::UpStar(const DecorationDataInfo& dataInfo) {
  // This callback only deals with a refusal. Success comes as DecorationUpStarResponse, handled in
  // OnInit.
  Api::DecorationApi::Instance().UpStarDecoration(dataInfo.Id, dataInfo.Type, dataInfo.HeroId,
                                                  [](const Kestrel::App::Api::Reply& reply) { reply.ShowRefusal(); });
}

// The hero isn't stored here; an open DecorationSubView remembers him from the event.
void DecorationSystem::ChangeHero(int32_t heroId) { SendEvent(DecorationSubViewRefreshEvent{heroId}); }
void DecorationSystem::SelectTempModel(const DecorationDataInfo&) { SendEvent<SelectTempModelEvent>(); }

}  // namespace App::Runtime::Modules
