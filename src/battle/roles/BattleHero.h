#pragma once
#include <set>

#include "battle/roles/BattleDefender.h"

namespace Game::Runtime::System::Battle {

struct HeroPrepare;

/// A card of the hand, at its place on the wall. A tap explains the hero, a long press shows his reach.
class BattleHero final : public BattleDefender {
 public:
  void Init(const HeroPrepare& card, const App::Runtime::AllAttrsCtrl& attrs);
  /// Updates what may change while he is on the wall. Each star has its own skill.
  void SetStar(int star);
  void SetCard(const HeroPrepare& card);

  RoleKind GetKind() const override { return RoleKind::Hero; }
  HeroData& Data() const override { return *data_; }
  const Cfg::HeroCfg* GetHeroCfg() const override { return cfg_; }
  const std::vector<Cfg::HeroBondType>& FetterList() const override { return fetterList_; }
  bool IsFitAllAttr() const override { return isFitAllAttr_; }
  int SkinId() const override { return skinId_; }
  SkillSheet GetSkillAttrData(int skillMainId) const override { return data_->GetSkillAttrData(skillMainId); }
  int ShowIndex() const { return showIndex_; }

  /// Jokers that have already raised his star.
  std::set<int> UsedJobIdList;

  /// Sets whether he can be tapped.
  void SetShown(bool shown);
  void UpdateSelf(float seconds) override;

 private:
  void OnRoleDie() override;
  void UpdateClick();
  void OnClickUp();
  void ShowAttackRange(bool isShow) const;
  void ShowStar() const;

  const Cfg::HeroCfg* cfg_ = nullptr;
  std::shared_ptr<HeroData> data_;
  std::vector<Cfg::HeroBondType> fetterList_;
  bool isFitAllAttr_ = false;
  int skinId_ = 0, showIndex_ = 0;
  bool isMouseDown_ = false;
  float pressTime_ = 0;
};

/// The looks of a hero: his own skeleton, or that of his skin.
struct HeroLook {
  int SkinId = 0;  // 0 without one
  std::string SpineRes;
};
HeroLook LookOf(const Cfg::HeroCfg& hero);

}  // namespace Game::Runtime::System::Battle
