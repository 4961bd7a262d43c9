#pragma once
#include "config/economy/Equipment.h"
#include "ui/kit/GeneralItem.h"

namespace App::Runtime::View {

/// One piece of equipment, as its feature knows it.
struct GeneralEquipData {
  int32_t CfgId = 0;  // of the equipment table
  Cfg::EquipSuitType SuitType{};
  bool IsWear = false;
  int32_t StrengthLevel = 0, StarLevel = 0;  // of the slot that it is worn in
  bool showStar = false;
  bool isShowUpArrow = false;  // better than what is worn
  std::function<void()> OnClick;
  std::string RedDotPath;
};

class GeneralEquipItem : public Engine::Component {
 public:
  Engine::Ref<GeneralItem> generalItem;
  Engine::Ref<Engine::Image> suitIcon, starIcon;
  Engine::Ref<Engine::Text> starLevel;

  void Set(const GeneralEquipData& data);
  /// Used by all later calls of `Set` that bring no action of their own.
  void SetButtonListener(std::function<void()> action);

 private:
  std::function<void()> action_;
};
BOOST_DESCRIBE_STRUCT(GeneralEquipItem, (), (generalItem, suitIcon, starIcon, starLevel))

}  // namespace App::Runtime::View
