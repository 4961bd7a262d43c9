/*
 * Keeps a running total of completed payments in the device's archive; without an archive the
 * total reads as zero and additions are dropped.
 */
#include "features/shop/mall/MallModel.h"

#include "net/platform/IStorageManager.h"

namespace App::Runtime::Modules {

using Kestrel::App::Storage::IStorageManager;

int32_t MallModel::CumulativeCharge() const {
  IStorageManager* archive = GetUtility<IStorageManager>();
  const auto* kept = archive ? archive->GetStorageModel<MallModelData>() : nullptr;
  return kept ? kept->CumulativeCharge : 0;
}

void MallModel::AfterBuyUseRMB(int32_t price) {
  IStorageManager* archive = GetUtility<IStorageManager>();
  auto* kept = archive ? archive->GetStorageModel<MallModelData>() : nullptr;
  if (!kept) return;  // there is no archive yet
  // With 600 stored, a purchase of 3000 saves 3600, and the event carries this new total, not the
  // 3000.
  kept->CumulativeCharge += price;
  archive->SaveData(true);
  SendEvent(CumulativeChargeEvent{kept->CumulativeCharge});
}

}  // namespace App::Runtime::Modules
