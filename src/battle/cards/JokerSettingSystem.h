/*
 * Declares the system through which jokers are banned and allowed per preset, and which counts and
 * lists them for the screens. It has no fields of its own: each answer is computed anew from the
 * model, the joker system and the tables.
 */
#pragma once
#include "battle/cards/IJokerSettingSystem.h"
#include "framework/base/architecture/Architecture.h"

namespace Game::Runtime::System::Battle {

class JokerSettingSystem : public Brook::Runtime::AbstractSystem, public IJokerSettingSystem {
 public:
  // Here "in use" means banned: this sets the ban, and `UseJokerCard` lifts it. Both share
  // `Change`.
  void InUseJokerCard(int jokerId, int preset) override { Change(jokerId, preset, true); }
  void UseJokerCard(int jokerId, int preset) override { Change(jokerId, preset, false); }
  void UseJokerCardPre(int preset) override;
  std::vector<JokerData> GetJokerCardData(int preset) const override;
  JokerStatus GetJokerStatus(const Cfg::JokerCfg& joker, int preset) const override;
  std::vector<const Cfg::JokerCfg*> GetTempUseJokerData() const override;
  int GetJokerCount() const override;
  int JokerCanUseCount(int preset, Quality quality) const override;
  int JokerMaxCanUseCount(int preset, Quality quality) const override;
  int JokerCanInUseCount(int preset, Quality quality) const override;
  int JokerMaxCanInUseCount(int preset, Quality quality) const override;

 private:
  void Change(int jokerId, int preset, bool banned);
  int UnlockedCount(Quality quality) const;
};

}  // namespace Game::Runtime::System::Battle
