#pragma once
#include "framework/base/architecture/Architecture.h"
#include "game/interfaces/looks/decorations/DecorationData.h"
#include "net/feature_api/UnitApis.h"

namespace App::Runtime::Modules {

class DecorationModel;

/// Dresses heroes and upgrades their clothes. Results are reported by toasts and events.
class DecorationSystem : public Brook::Runtime::AbstractSystem {
 public:
  /// All that a hero could wear. There are no weapons yet.
  std::vector<DecorationDataInfo> GetDecorationDataByHeroIdAndType(int32_t heroId, DecorationType type) const;
  /// The bonuses from the stars of all clothes.
  std::vector<int32_t> GetAllDecorationTalentList() const;

  // Clothes don't affect battles and attributes yet.
  BattleRoleDecorationData GetBattleRoleDecorationData() const { return {}; }
  float GetAttrValueByAttrType(int32_t) const { return 0; }

  void PutOnDecoration(const DecorationDataInfo& dataInfo, bool isPutOn);
  void UpStar(const DecorationDataInfo& dataInfo);
  void ChangeHero(int32_t heroId);
  /// Lets a screen show the hero in something before he wears it; no screen does that yet.
  void SelectTempModel(const DecorationDataInfo& dataInfo);

 protected:
  void OnInit() override;

 private:
  void OnPutOn(int32_t id, int32_t type, int32_t heroId);
  DecorationModel& Model() const;
};

}  // namespace App::Runtime::Modules
