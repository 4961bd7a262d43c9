#pragma once

/// What happens to towers and their skill stones, on the architecture's bus.
namespace App::Runtime::Modules {

// The red dots of the workshop, the institute, the vault, and of the towers' levels and stars are to be looked at
// again.
struct DefenseTowerCraft {};
struct DefenseTowerInstitute {};
struct DefenseTowerTreasure {};
struct DefenseTowerUpgradeLvEvent {};
struct DefenseTowerUpgradeStar {};

// A part of the towers' screen is to be drawn again: the current tower, the two bags, the institute's stones, the
// vault.
struct DefenseTowerRefreshEvent {};
struct DefenseTowerRefreshTowerBagEvent {};
struct DefenseTowerRefreshStoneBagEvent {};
struct RefreshStudyingEvent {};
struct RefreshTowerShopEvent {};

/// A tower has been raised: the screen that does it draws itself again.
struct TowerUpgradeEvent {};

}  // namespace App::Runtime::Modules
