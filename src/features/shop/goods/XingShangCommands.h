/*
 * Carries the merchant screen's requests to IShopXingShangSystem. A command stores its arguments
 * when built and passes them on unchecked when it executes, so the sender has to test stock and
 * money first.
 */
#pragma once
#include "features/shop/goods/ShopXingShangSystem.h"

namespace App::Runtime::GameLogic {

struct ExchangXingShangResCommand : Brook::Runtime::AbstractCommand {
  ExchangXingShangResCommand(int32_t parentId, int32_t id) : ParentId(parentId), Id(id) {}
  int32_t ParentId, Id;
  void OnExecute() { GetSystem<Modules::IShopXingShangSystem>()->ExchangeXingShangRes(ParentId, Id); }
};
/// Replaces the merchant's goods immediately.
struct RefreshXingShangResCommand : Brook::Runtime::AbstractCommand {
  explicit RefreshXingShangResCommand(bool isFree) : IsFree(isFree) {}
  bool IsFree, IsAd = false;
  // The leading true marks the refresh as manual. IsAd stays false unless the sender sets it after
  // construction.
  void OnExecute() { GetSystem<Modules::IShopXingShangSystem>()->RefreshXingShangRes(true, IsAd, IsFree); }
};
struct EnterXingShangCommand : Brook::Runtime::AbstractCommand {
  void OnExecute() { GetSystem<Modules::IShopXingShangSystem>()->EnterXingShang(); }
};

}  // namespace App::Runtime::GameLogic
