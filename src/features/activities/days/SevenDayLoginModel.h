/*
 * Declares the store for the login reward record and for whether the popup has been shown. The
 * record stays empty until the server sends one, and ClearData empties it again.
 */
#pragma once
#include "features/activities/days/ISevenDayLoginSystem.h"
#include "framework/base/architecture/Architecture.h"
#include "game/core/IClearData.h"

namespace App::Protobuf {
class SevenDayLoginDbModelPb;
}

namespace App::Runtime::Modules {

class SevenDayLoginModel : public Brook::Runtime::AbstractModel, public ISevenDayLoginModel, public IClearData {
 public:
  bool PopupAlreadyAppeared() const override { return popupAlreadyAppeared_; }
  void SetPopupAlreadyAppeared(bool appeared) override { popupAlreadyAppeared_ = appeared; }
  // The pointer leads into the model's own record, so it mustn't be kept beyond ClearData. Callers
  // have to expect null.
  const SevenDayLoginDbModel* GetDbModel() const override { return record_ ? &*record_ : nullptr; }
  const Cfg::SevenDayLoginCfg* GetCfg(int32_t day) const override;
  std::vector<const Cfg::SevenDayLoginCfg*> GetCfgs() const override;

  // Resetting the record also makes the next server message count as the first one, so it can't
  // set off the claim or new day events by comparison with old data.
  void ClearData() override {
    record_.reset();
    popupAlreadyAppeared_ = false;
  }

 protected:
  void OnInit() override;

 private:
  void UpdateData(const Protobuf::SevenDayLoginDbModelPb& told);

  std::optional<SevenDayLoginDbModel> record_;
  bool popupAlreadyAppeared_ = false;
};

}  // namespace App::Runtime::Modules
