#pragma once

/// Events about towers and their skill stones, on the architecture's bus.
namespace App::Runtime::Modules {

// The red dots of the workshop, the institute, the vault, the towers' levels and the towers' stars have to be updated.
struct DefenseTowerCraft {};
struct DefenseTowerInstitute {};
struct DefenseTowerTreasure {};
struct DefenseTowerUpgradeLvEvent {};
struct DefenseTowerUpgradeStar {};

// A part of the towers' screen has to be updated: the current tower, the two bags, the institute's stones, the vault.
struct DefenseTowerRefreshEvent {};
struct DefenseTowerRefreshTowerBagEvent {};
struct DefenseTowerRefreshStoneBagEvent {};
struct RefreshStudyingEvent {};
struct RefreshTowerShopEvent {};

/// The institute begins to look for a stone, or has found it.
struct ResearchEvent {
  bool isFound = false;
};

/// A tower has been upgraded: the upgrade screen refreshes itself.
struct TowerUpgradeEvent {};

}  // namespace App::Runtime::Modules
