#pragma once
#include <optional>

#include "features/heroes/talents/ITalentModel.h"
#include "framework/base/architecture/Architecture.h"
#include "game/core/IClearData.h"
#include "game/talents.pb.h"

namespace Cfg {
struct TalentCfg;
}

namespace App::Runtime::Modules {

class TalentModel : public Brook::Runtime::AbstractModel, public ITalentModel, public IClearData {
 public:
  void SetData(const Protobuf::GetTalentLevelInfoResponse& response) override { data_ = response; }
  const Protobuf::GetTalentLevelInfoResponse* GetData() const override { return data_ ? &*data_ : nullptr; }

  bool IsTalentActive(int32_t id) const override;
  bool IsLevelLock(int32_t level) const override { return !AllActive(level - 1, false); }
  bool CanActive(int32_t id) const override;
  std::vector<Cfg::AttrInfo> GetTalentAttrList() const override;
  int32_t GetCurrentIndex() const override;

  /// Another account has its own talents.
  void ClearData() override { data_.reset(); }

 private:
  /// Whether all normal or all special talents of a level have been learnt; true if it has none.
  bool AllActive(int32_t level, bool isSpecial) const;

  std::optional<Protobuf::GetTalentLevelInfoResponse> data_;
};

/// All talents, in the order of their table.
std::span<const Cfg::TalentCfg> AllTalents();
const Cfg::TalentCfg* GetTalentCfg(int32_t id);

}  // namespace App::Runtime::Modules
