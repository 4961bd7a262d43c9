#pragma once
#include "battle/cards/Bonds.h"

namespace Cfg {
struct JokerCfg;
}

/// Events about the cards, on the architecture's bus, and the parameters of their screens.
namespace Game::Runtime::System::Battle {

struct PrepareHeroListChangeEvent {
  const HeroPrepareTeamList* Hand = nullptr;
};
/// Sent before and after a new offer of heroes. Listeners to the second event may change the offer, as the tutorial
/// does.
struct BeforeChangeRecruitHeroEvent {
  bool IsButtonRefresh = false, IsAd = false;
};
struct ChangeRecruitHeroEvent {
  std::shared_ptr<std::vector<const Cfg::HeroCfg*>> CfgList;
  bool IsButtonRefresh = false;
  int32_t ChapterId = 0;
  bool IsAd = false;
};
struct FinishRecruitHeroEvent {
  std::vector<const Cfg::HeroCfg*> HeroCfgList;
};
struct UseHeroRecruitEvent {};
struct SellHeroEvent {
  int32_t HeroId = 0, Price = 0;
};
struct UseJokerEvent {};

struct ActivateFetterEvent {
  const FetterItemBase* Fetter = nullptr;
};
/// The bonds to show beside the battle have changed. The list holds those that rose.
struct BattleViewFetterUpdateEvent {
  FetterList newFetterItemBaseList;
};

struct ChangeJokerCardEvent {
  bool IsRefresh = false;
  std::shared_ptr<std::vector<const Cfg::JokerCfg*>> CfgList;
};
struct JokerRefreshDataEvent {
  int32_t LastRefreshTimes = 0;
  std::vector<const Cfg::JokerCfg*> JokerCfgList;
};
struct RunJokerEffectResultEvent {
  bool IsSuc = false;
  std::string Message;
};

// --- Screens

/// "BattleRecruitView"
struct BattleRecruitParam {
  std::string Title;
  int32_t LastSelectHeroTimes = 0;
  std::function<void(int heroId)> OnSelectAction, FinishAction;
};
/// "BattleJokerView"
struct BattleJokerParam {
  std::vector<const Cfg::JokerCfg*> jokerCfgList;
  std::function<void(int jokerId)> FinishAction;
};
enum class FetterEffectType { Four, Shunzi, Suit, ShunziSuit };
/// "BattleFetterView"
struct BattleFetterViewParam {
  struct PlayFetterEffectEvent {
    FetterEffectType fetterEffectType{};
    std::vector<HeroPrepare> heroPrepareList;
  };
  std::vector<PlayFetterEffectEvent> PlayFetterEffectEvents;
  FetterList FetterItemBaseList;
  std::function<void(const FetterList&)> CloseAction;
};

}  // namespace Game::Runtime::System::Battle
