#pragma once
#include "features/looks/decorations/DecorationData.h"
#include "framework/base/architecture/Architecture.h"
#include "net/feature_api/UnitApis.h"

namespace App::Runtime::Modules {

class DecorationModel;

/// Dresses heroes, and raises what they wear. What comes of it is told by toasts and events.
class DecorationSystem : public Brook::Runtime::AbstractSystem {
 public:
  /// All that a hero could wear. There are no weapons yet.
  std::vector<DecorationDataInfo> GetDecorationDataByHeroIdAndType(int32_t heroId, DecorationType type) const;
  /// What the stars of all clothes give.
  std::vector<int32_t> GetAllDecorationTalentList() const;

  // Battles and attributes don't know of clothes yet.
  BattleRoleDecorationData GetBattleRoleDecorationData() const { return {}; }
  float GetAttrValueByAttrType(int32_t) const { return 0; }

  void PutOnDecoration(const DecorationDataInfo& dataInfo, bool isPutOn);
  void UpStar(const DecorationDataInfo& dataInfo);
  void ChangeHero(int32_t heroId);
  /// For whoever shows the hero in a look before he wears it; no screen does yet.
  void SelectTempModel(const DecorationDataInfo& dataInfo);

 protected:
  void OnInit() override;
  void OnDeinit() override;

 private:
  void OnPutOn(int32_t id, int32_t type, int32_t heroId);
  DecorationModel& Model() const;

  Engine::ScopedSubscription tips_;
  Brook::Runtime::UnregisterList handlers_;
};

}  // namespace App::Runtime::Modules
