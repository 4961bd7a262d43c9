#pragma once
#include "features/looks/IIndividuationSystem.h"
#include "framework/base/architecture/Architecture.h"
#include "game/core/IClearData.h"
#include "game/interfaces/looks/IIndividuationModel.h"
#include "net/feature_api/ShopApis.h"
#include "net/feature_api/UnitApis.h"

namespace App::Runtime::Modules {

/// Also shows every change of the battle power to the player, whatever has caused it, and reports new highs to the
/// server.
class IndividuationSystem : public Brook::Runtime::AbstractSystem, public IIndividuationSystem, public IClearData {
 public:
  int32_t GetChineseCharacterCount(const std::string& text) const override;
  int32_t GetNameWidth(const std::string& name) const override;
  void Rename(const std::string& newName) override;
  void ReplaceHeadPortrait(int32_t id, std::function<void()> onCompleted) override;
  void ReplaceHeadFrame(int32_t id, std::function<void()> onCompleted) override;
  void ReplaceNickName(int32_t id) override;
  void SetHeadPortraitAndFrame(Engine::Ref<Engine::Image> headIcon, Engine::Ref<Engine::Image> headFrame,
                               Engine::Ref<Engine::Image> headBg, int32_t headPortraitId, int32_t headFrameId) override;
  /// Another account has its own battle power.
  void ClearData() override { shownPower_ = highestPower_ = 0; }

 protected:
  void OnInit() override;

 private:
  void ShowCombatCapacityChange();
  void TellPower(int64_t power);
  IIndividuationModel& Model() const { return *GetModel<IIndividuationModel>(); }

  Api::IndividuationApi api_;
  Api::PowerApi powerApi_;
  int64_t shownPower_ = 0;    // last shown to the player; 0 until he has entered the game
  int64_t highestPower_ = 0;  // last reported to the server
};

}  // namespace App::Runtime::Modules
