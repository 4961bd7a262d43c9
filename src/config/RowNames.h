#pragma once

/// Rows in namespaces of their own, for `Tables`, which declares all others itself.
namespace Cfg {
namespace Role {
struct AttrCfg;
}
namespace Shop {
struct CardCfg;
struct ShopResCfg;
}  // namespace Shop
namespace SevenDayCelebration {
struct SevenDayCelebrationMoneyPackageCfg;
}
namespace Chapter {
struct MainViewLockBtnCfg;
}
namespace Items {
struct ItemCfg;
struct RandomItemPoolCfg;
struct ItemDropPoolCfg;
}  // namespace Items
namespace Auto {
struct ExpressionDefine;
struct GameRunStateDefine;
}  // namespace Auto
namespace Mall {
struct ProductCfg;
}
namespace Equip {
struct EquipItemCfg;
struct EquipResonanceCfg;
struct EquipSecondaryAttrProbabilityCfg;
struct EquipBaseValueCfg;
struct EquipSecondaryRatioCfg;
struct EquipSecondaryValueCfg;
struct EquipStrengthLimitCfg;
struct EquipStrengthCostCfg;
struct EquipWashCostCfg;
struct EquipEnhanceCostCfg;
struct EquipJewelCfg;
struct EquipLevelStarCfg;
struct EquipSuitEnhanceAttrCfg;
struct EquipLevelStarItemEnhanceRatioCfg;
struct EquipSuitDataCfg;
struct EquipJewelWearConditionCfg;
struct EquipSuitEnhanceStepAttrCfg;
struct EquipSecondAttrConditionCfg;
}  // namespace Equip
namespace Task {
struct TasksCfg;
}
namespace Activitys {
struct ActivityCfg;
struct IosScoreRewardCfg;
}  // namespace Activitys
}  // namespace Cfg
