/*
 * Turns the player's pet requests into server calls, and turns the replies into model changes and
 * events. A request gives its caller no result. The answer arrives in a handler registered by On,
 * which updates the model before it sends the event, so listeners that read the model again see
 * the new state. CanUpgradeStar guards the upgrade request and also decides the red dots and the
 * state of the upgrade button. The getters read display data from config rows and give an empty
 * value if a row is missing.
 */
#include "features/heroes/pets/PetSystem.h"

#include "config/ConfigManager.h"
#include "config/FeatureType.h"
#include "config/ItemType.h"
#include "config/Tables.h"
#include "features/heroes/pets/PetViewParams.h"
#include "game/core/features/IFeatureSystem.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/text/Text.h"
#include "game/interfaces/heroes/pets/PetEvents.h"
#include "net/feature_api/ApiEndPoint.h"
#include "net/feature_api/UnitApis.h"

namespace App::Runtime::Modules {

/// Handles replies with one pet: updates the model, then sends the event.
template <class Reply, class Event>
void PetSystem::On() {
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Reply>([this](const Reply& reply) {
    // A reply without a model changes nothing and sends no success event.
    if (!reply.has_model()) {
      // The test runs at compile time, so only the handler for star upgrades contains this tip;
      // the other two requests fail silently here.
      if constexpr (std::same_as<Event, PetUpgradeStarEvent>) SendEvent(PetSystemTipsEvent{Text("升星失败")});
      return;
    }
    GetModel<IPetModel>()->UpdatePetData(reply.model());
    // The event takes the pet from the model, not from the reply, so UpdatePetData must have
    // stored it first.
    SendEvent(Event{*Model().GetPetData(reply.model().cfg_id())});
  }));
}

void PetSystem::OnInit() {
  On<Protobuf::PetGoIntoBattleResponse, PetGoIntoBattleEvent>();
  On<Protobuf::PetUpgardeStarResponse, PetUpgradeStarEvent>();
  On<Protobuf::PetGoOffBattleResponse, PetGoOffBattleEvent>();
  handlers_.Add(GetSystem<IItemSystem>()->RegisterCustomItemShowAction(
      Cfg::ItemType::Pet, [this](const ItemTipsCommonData& item, const ItemTipsExtraData*) {
        // The tapped item carries only an item ID, so the pet is found by comparing that with the
        // ItemId in each pet's row. The first match opens the tips and returns; the error is
        // reached only if none matches.
        for (const PetDbModelPb& pet : Model().GetAllPetData())
          if (const auto* row = Model().GetPetCfg(pet.cfg_id()); row && row->ItemId == item.ItemId)
            return View::ViewUtility::OpenView("PetTipsView", View::PetTipsViewParam{pet}).Forget();
        Engine::Log::Error("The item {} belongs to no pet.", item.ItemId);
      }));
}

// --- What the player asks for

void PetSystem::GoIntoBattle(const PetDbModelPb& pet) { GetUtility<ApiEndPoint>()->PetApi->GoIntoBattle(pet.cfg_id()); }
void PetSystem::GoOffBattle(const PetDbModelPb& pet) { GetUtility<ApiEndPoint>()->PetApi->GoOffBattle(pet.cfg_id()); }

void PetSystem::UpgradeStar(const PetDbModelPb& pet) {
  // Tips are on here, so a refused player learns the reason and nothing is sent. The callback asks
  // for new red dots, since an upgrade can change which pets can be upgraded next.
  if (CanUpgradeStar(pet, true))
    GetUtility<ApiEndPoint>()->PetApi->UpgradeStar(pet.cfg_id(), [this] { SendEvent<RefreshPetRodDotEvent>(); });
}

// The checks run in order and stop at the first failure, so at most one tip is sent. With showTips
// false the method only answers, which suits callers that ask about many pets.
bool PetSystem::CanUpgradeStar(const PetDbModelPb& pet, bool showTips) const {
  auto refuse = [&](std::string_view text) {
    if (showTips) SendEvent(PetSystemTipsEvent{std::string(text)});
    return false;
  };
  auto features = GetSystem<IFeatureSystem>();
  if (!features->IsUnlocked(Cfg::FeatureType::Pet)) return refuse(features->GetUnlockDesc(Cfg::FeatureType::Pet));
  // With a maximum of 5, a pet at star 4 passes and one at star 5 is refused.
  if (pet.star() >= Model().GetMaxStar(pet)) return refuse("Pet star is max.");
  auto cost = Model().GetUpgradeStarCost(pet);
  // Must come before the next line, which reads the cost without another check.
  if (!cost) return refuse("Upgrade cost not found.");
  // The right side runs only if the items fall short, so success sends no tip.
  return GetSystem<IItemSystem>()->IsEnough(*cost) || refuse(Text("升星资源不足"));
}

// --- Looks

std::string PetSystem::GetShowSpine(const PetDbModelPb& pet) const {
  const auto* row = Model().GetPetCfg(pet.cfg_id());
  return row ? row->SpineRes : "";
}
std::string PetSystem::GetShowName(const PetDbModelPb& pet) const {
  const auto* row = Model().GetPetCfg(pet.cfg_id());
  return row ? row->Name : "";
}
Cfg::SpriteAtlasData PetSystem::GetShowIcon(const PetDbModelPb& pet) const {
  const auto* row = Model().GetPetCfg(pet.cfg_id());
  return row ? row->Icon : Cfg::SpriteAtlasData();
}
std::string PetSystem::GetPetAttrTypeName(Cfg::HeroAttrType suit) const {
  const auto* row = Rows().TbPetAttrConstant.GetOrDefault(suit);
  return row ? row->Name : "";
}
const Cfg::PetSkillConstantCfg* PetSystem::GetPetSkillConstant(Cfg::PetSkillType type) const {
  return Rows().TbPetSkillConstant.GetOrDefault(type);
}

}  // namespace App::Runtime::Modules
