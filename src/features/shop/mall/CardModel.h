/*
 * Declares the store of the player's cards behind ICardModel. Server messages subscribed in OnInit
 * fill it, the getters read it, and ClearData empties it.
 */
#pragma once
#include "features/shop/mall/ICardModel.h"
#include "framework/base/architecture/Architecture.h"
#include "game/core/IClearData.h"
#include "game/records_shop.pb.h"

namespace App::Runtime::Modules {

class CardModel : public Brook::Runtime::AbstractModel, public ICardModel, public IClearData {
 public:
  bool IsCardActive(MonthCardType type) const override;
  int64_t GetCardEndTime(MonthCardType type) const override;
  std::vector<MonthCardType> GetActiveCardTypes() const override;
  bool IsReceivedMonthCardReward(MonthCardType type) const override;
  const Cfg::Shop::CardCfg* GetCardCfg(MonthCardType type) const override;
  std::span<const Cfg::Shop::CardCfg> GetAllCardCfgs() const override;

  void ClearData() override { cards_.clear(); }

 protected:
  void OnInit() override;

 private:
  using Card = Protobuf::MonthCardInfo;
  // Points into cards_, so the result must not be kept across Store or ClearData, which may move
  // or remove the entries.
  const Card* Find(MonthCardType type) const;
  void Store(const Card& card);

  // One entry for each card type, in the order in which the types first arrived.
  std::vector<Card> cards_;
};

}  // namespace App::Runtime::Modules
