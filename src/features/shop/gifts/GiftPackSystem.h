#pragma once
#include "engine/core/Timer.h"
#include "features/shop/gifts/IGiftPackModel.h"
#include "features/shop/gifts/IGiftPackSystem.h"
#include "framework/base/architecture/Architecture.h"
#include "game/core/IClearData.h"
#include "game/core/schedule/IScheduledTask.h"

namespace App::Runtime::Modules {

class GiftPackSystem : public Brook::Runtime::AbstractSystem,
                       public IGiftPackSystem,
                       public IClearData,
                       public IDailyScheduledTask {
 public:
  Cfg::GeneralColorType GetPurchaseButtonBgColorType(const Cfg::PurchaseType& type) const override;
  std::optional<Cfg::SpriteAtlasData> GetPurchaseButtonIcon(const Cfg::PurchaseType& type) const override;
  std::string GetPurchaseButtonName(const Cfg::PurchaseType& type, const std::string& packageId) const override;
  void PurchaseGiftPack(int32_t giftPackId) override;
  bool CanPurchase(Cfg::GiftPackType type, int32_t giftPackId) const override;
  std::vector<std::pair<std::string, int32_t>> GetAllFreeGiftPackRedDotPathAndId(
      Cfg::GiftPackType type, const std::string& redDotPathPrefix) const override;
  void PopCustomGiftPack(const std::string& popName) override;
  void PopCustomGiftPack(int32_t giftPackId) override;
  void RegisterPopupData(ICollectPushPopupData& collector) override;

  /// Requests the counts of the new day.
  void Execute() override;
  void ClearData() override {
    login_.Cancel();
    screens_.UnregisterAll();  // until the next player has entered the game
    waitingPopups_.clear();
    alreadyEnterGame_ = false;
  }

  /// The packs to offer together now; `targetValue` is the value that has just been reached.
  std::vector<const Cfg::GiftPackCfg*> FilterGiftPacks(Cfg::GiftPackType type, int32_t targetValue) const;

 protected:
  void OnInit() override;
  void OnDeinit() override;

 private:
  const IGiftPackModel& Model() const { return *GetModel<IGiftPackModel>(); }
  bool IsPopupGiftPack(const Cfg::GiftPackCfg& pack) const;
  void Trigger(Cfg::GiftPackType type, int32_t value);
  bool Offer(const Cfg::GiftPackCfg& pack);
  /// Offers the pack once this screen is on top; if it is empty, any will do.
  void Wait(const Cfg::GiftPackCfg& pack, const std::string& focusView);
  void PushGiftPack(int32_t giftPackId);
  void Show(int32_t giftPackId);
  /// Shows the first waiting popup that belongs to the screen on top.
  void ProcessWaiting();
  void WatchScreens();

  std::vector<PushPopupData> waitingPopups_;
  std::map<int32_t, std::string> focusViews_;  // where the packs come up that the server was asked about
  std::vector<ICollectPushPopupData*> popupDataList_;
  Engine::Timer login_;
  bool alreadyEnterGame_ = false;
  Brook::Runtime::UnregisterList screens_;
};

}  // namespace App::Runtime::Modules
