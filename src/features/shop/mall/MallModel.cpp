#include "features/shop/mall/MallModel.h"

#include "app/archive/IStorageManager.h"

namespace App::Runtime::Modules {

using Kestrel::App::Storage::IStorageManager;

void MallModel::AfterBuyUseRMB(int32_t price) {
  cumulativeCharge_ += price;
  SendEvent(CumulativeChargeEvent{cumulativeCharge_});
  Save();
}

void MallModel::Save() const {
  IStorageManager* archive = GetUtility<IStorageManager>();
  auto* kept = archive ? archive->GetStorageModel<MallModelData>() : nullptr;
  if (!kept) return;  // no archive has been started
  kept->CumulativeCharge = cumulativeCharge_;
  archive->SaveData(true);
}

}  // namespace App::Runtime::Modules
