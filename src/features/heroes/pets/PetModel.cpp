/*
 * Keeps the player's pets and combines them with the config tables to answer questions about
 * stars, costs and skills. The server's list replaces everything; later changes come one at a time
 * through `UpdatePetData`. Pets that the server didn't name are added with 0 stars, and a star
 * count above 0 is what marks a pet as owned.
 */
#include "features/heroes/pets/PetModel.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "game/interfaces/heroes/pets/PetEvents.h"
#include "net/feature_api/ApiEndPoint.h"

namespace App::Runtime::Modules {

using Protobuf::PetDbModelPb;

void PetModel::OnInit() {
  handlers_.Add(
      ApiEndPoint::SubscribeProtoMsg<Protobuf::PetDataResponse>([this](const Protobuf::PetDataResponse& data) {
        pets_.clear();
        for (const PetDbModelPb& pet : data.list()) Store(pet);
        // Runs after the server's pets are stored, so only missing ones are filled in. Such a
        // record has just its id, which leaves its stars at 0.
        for (const Cfg::PetCfg& row : RowsOf(&Cfg::Tables::TbPet))
          if (!GetPetData(row.Id)) {
            PetDbModelPb locked;
            locked.set_cfg_id(row.Id);
            Store(locked);
          }
        // Sent last, so that listeners find the complete list.
        SendEvent<RefreshPetRodDotEvent>();
      }));
}

void PetModel::UpdatePetData(const PetDbModelPb& pet) {
  Store(pet);
  // At most one pet is in battle after this: when A is marked and B arrives marked, A loses its
  // mark. A record that isn't in battle leaves the others alone.
  if (pet.is_go_into_battle())
    for (PetDbModelPb& other : pets_) other.set_is_go_into_battle(other.cfg_id() == pet.cfg_id());
}

void PetModel::Store(const PetDbModelPb& pet) {
  // A known pet is replaced in place, which keeps the order of the list; a new one goes to the
  // end.
  auto known = std::ranges::find(pets_, pet.cfg_id(), &PetDbModelPb::cfg_id);
  if (known == pets_.end())
    pets_.push_back(pet);
  else
    *known = pet;
}

// The pointer leads into `pets_`, so don't keep it across a new server list, `ClearData` or the
// storing of a new pet.
const PetDbModelPb* PetModel::GetPetData(int32_t cfgId) const {
  auto found = std::ranges::find(pets_, cfgId, &PetDbModelPb::cfg_id);
  return found == pets_.end() ? nullptr : &*found;
}

std::vector<PetDbModelPb> PetModel::GetOwnedPets() const {
  std::vector<PetDbModelPb> owned = pets_;
  std::erase_if(owned, [](const PetDbModelPb& pet) { return pet.star() <= 0; });
  return owned;
}

bool PetModel::IsUnlocked(int32_t petId) const {
  const PetDbModelPb* pet = GetPetData(petId);
  return pet && pet->star() > 0;
}

const PetDbModelPb* PetModel::GetInBattlePet() const {
  auto found = std::ranges::find(pets_, true, &PetDbModelPb::is_go_into_battle);
  return found == pets_.end() ? nullptr : &*found;
}

// --- Stars

const Cfg::PetCfg* PetModel::GetPetCfg(int32_t petId) const { return FindRow(&Cfg::Tables::TbPet, petId); }

const std::vector<Cfg::PetStarDataCfg>& PetModel::StarsOf(const PetDbModelPb& pet) const {
  // Static, because the function returns a reference and needs an empty list that outlives the
  // call.
  static const std::vector<Cfg::PetStarDataCfg> none;
  const auto* row = GetPetCfg(pet.cfg_id());
  return row && row->StarId_Ref ? row->StarId_Ref->Stars : none;
}

int32_t PetModel::GetMaxStar(const PetDbModelPb& pet) const {
  const auto& stars = StarsOf(pet);
  return stars.empty() ? 0 : stars.back().Star;
}

const Cfg::PetStarDataCfg* PetModel::GetPetStarDataCfg(const PetDbModelPb& pet) const {
  return GetPetStarDataCfg(pet, pet.star());
}

const Cfg::PetStarDataCfg* PetModel::GetPetStarDataCfg(const PetDbModelPb& pet, int32_t star) const {
  const auto& stars = StarsOf(pet);
  // `star` is used as an index from 0, so a pet with 2 stars gets the third entry. With five
  // entries, 4 gives the last one and 5 gives null.
  return star >= 0 && star < std::ssize(stars) ? &stars[star] : nullptr;
}

std::optional<std::vector<Cfg::item::Simple>> PetModel::GetUpgradeStarCost(const PetDbModelPb& pet) const {
  // The entry at the pet's own star count holds the cost of its next star. No entry, or a pet at
  // its highest star, means no cost.
  const auto* next = GetPetStarDataCfg(pet);
  if (!next || pet.star() >= GetMaxStar(pet)) return {};
  return std::vector{next->UpgradeCost};
}

// --- Skills

std::vector<Cfg::PetSkillDataCfg> PetModel::WonSkills(const PetDbModelPb& pet, bool active) const {
  std::vector<Cfg::PetSkillDataCfg> skills;
  // Only stars already reached count. `active` picks the `SummonJoker` skills and its opposite
  // picks the rest, so a won skill is in exactly one of the two lists.
  for (const Cfg::PetStarDataCfg& star : StarsOf(pet))
    if (star.Star <= pet.star() && (star.SkillData.Skill.Type == Cfg::PetSkillType::SummonJoker) == active)
      skills.push_back(star.SkillData);
  return skills;
}

std::vector<Cfg::PetSkillDataCfg> PetModel::GetPetPassiveSkill(const PetDbModelPb& pet) const {
  return WonSkills(pet, false);
}
std::vector<Cfg::PetSkillDataCfg> PetModel::GetPetActiveSkill(const PetDbModelPb& pet) const {
  return WonSkills(pet, true);
}

std::vector<SimplePetSkillData> PetModel::GetSkillDataList(const PetDbModelPb& pet) const {
  std::vector<SimplePetSkillData> skills;
  // Stars not yet reached are listed too: at 2 stars, the entry for star 3 is there with
  // `IsUnlocked` false.
  for (const Cfg::PetStarDataCfg& star : StarsOf(pet))
    skills.push_back({.SkillData = star.SkillData.Skill,
                      .Name = star.SkillData.Name,
                      .DescText = star.SkillData.Desc,
                      .Icon = star.SkillData.Icon,
                      .IsUnlocked = pet.star() >= star.Star,
                      .RequireStar = star.Star});
  return skills;
}

std::optional<SimplePetSkillData> PetModel::GetCurrentUnlockedSKill(const PetDbModelPb& pet) const {
  std::vector<SimplePetSkillData> skills = GetSkillDataList(pet);
  if (pet.star() < 1 || pet.star() > std::ssize(skills)) return {};
  // Here the index is one less than the star count: 3 stars give the third skill. The check above
  // keeps 0 stars from reading before the start.
  return skills[pet.star() - 1];
}

}  // namespace App::Runtime::Modules
