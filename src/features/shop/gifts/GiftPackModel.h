/*
 * Holds the gift pack records received from the server, keyed by pack id, behind the interface
 * that the gift pack system and the popup screen read from. Records come in one at a time through
 * `UpdateData` and are dropped together by `ClearData`.
 */
#pragma once
#include <map>

#include "features/shop/gifts/IGiftPackModel.h"
#include "framework/base/architecture/Architecture.h"
#include "game/core/IClearData.h"
#include "game/gift_packs.pb.h"

namespace App::Runtime::Modules {

class GiftPackModel : public Brook::Runtime::AbstractModel, public IGiftPackModel, public IClearData {
 public:
  // A record replaces the earlier one with the same id as a whole; nothing is merged or added up.
  // If pack 7 arrives twice, only the second record remains.
  void UpdateData(const Protobuf::GiftPackDbModelPb& pack) override { packs_[pack.gift_pack_id()] = pack; }

  std::vector<GiftPackDbModel> GetGiftPacks(GiftPackType type) const override;
  std::optional<GiftPackDbModel> GetGiftPack(int32_t giftPackId) const override;
  const Cfg::GiftPackCfg* GetGiftPackCfg(int32_t giftPackId) const override;
  Packs GetGiftPackCfgs(GiftPackType type) const override;
  const Cfg::GiftPackUICfg* GetGiftPackUICfg(GiftPackType type) const override;
  Types GetGiftPackUICfgs(Cfg::FeatureType feature) const override;
  Types GetAllPopupGiftPackUICfgs() const override;
  Packs GetCustomGiftPackCfgs(const std::string& popName) const override;
  const Cfg::GiftPackPurchaseCfg* GetGiftPackPurchaseCfg(const std::string& packageId) const override;

  void ClearData() override { packs_.clear(); }

 private:
  std::map<int32_t, Protobuf::GiftPackDbModelPb> packs_;  // as sent by the server, by id
};

}  // namespace App::Runtime::Modules
