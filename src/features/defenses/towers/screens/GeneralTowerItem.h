#pragma once
#include "ui/kit/GeneralItem.h"
#include "ui/kit/GeneralProgressBar.h"
#include "ui/kit/GeneralStarBar.h"

namespace App::Runtime::View {

/// A tower, as lists and tips show it.
struct GeneralTowerItemData {
  int64_t OnlyId = 0;     // id of this tower
  int32_t ItemId = 0;     // id of its kind
  int64_t ItemCount = 0;  // number of fragments, for a tower without a star
  int32_t Level = 0;
  std::string towerName;
  bool UseQualityBg = true;
  std::function<void()> OnClick;  // opens the tower's tips if not set
  bool ShowLock = false, ShowUpgrade = false, CanReceive = false;
  std::string RedDotPath;
  int32_t Star = 0;  // 0: not yet owned
  bool IsWear = false;
};

/// A tower as plain values, like `StoneItemData` for stones.
struct DefenseTowerData {
  int32_t Id = 0, Level = 0;
  std::string Name;
  bool IsLock = false, IsWear = false;
  int64_t EnhanceLevelCost = 0;
  int32_t WashStoneCost = 0;
};

/// Shows the stars of a tower, or the number of its fragments.
class GeneralTowerItem : public Engine::Component {
 public:
  Engine::Ref<GeneralItem> generalItem;
  Engine::Ref<Engine::SceneObject> goMissing;  // covers a tower that lacks fragments
  Engine::Ref<GeneralProgressBar> generalProgressBar;
  Engine::Ref<GeneralStarBar> generalStarBar;

  void SetData(const GeneralTowerItemData& data);
  void SetCountStr(std::string_view text) { generalItem->SetCountStr(text); }
  void SetButtonListener(std::function<void()> action) { generalItem->SetButtonListener(std::move(action)); }
};
BOOST_DESCRIBE_STRUCT(GeneralTowerItem, (), (generalItem, goMissing, generalProgressBar, generalStarBar))

}  // namespace App::Runtime::View
