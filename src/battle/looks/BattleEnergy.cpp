#include "battle/looks/BattleEnergy.h"

#include "battle/roles/BattleCommander.h"
#include "config/Enumerations.h"
#include "config/units/Commanders.h"
#include "config/units/Heroes.h"

namespace Game::Runtime::System::Battle {

void BattleEnergy::OnStart() {
  auto* skill = role_->GetBattleComponent<SkillCtrl>();
  if (!skill) return;
  bar_.Find(role_->Object(), "Slider");
  const Cfg::HeroCfg* hero = role_->GetHeroCfg();
  const auto* commander = dynamic_cast<const BattleCommander*>(role_);
  if ((hero || commander) && bar_.Sprite()) {
    auto suit = hero ? hero->Attr : commander->SetData().Cfg->Attr;
    if (auto sprite = Engine::SpriteSource()("Hud/Energy" + std::string(Engine::EnumName(suit))))
      bar_.Sprite()->sprite = sprite;
  }
  bar_.Set(1);
  changes_ = skill->CoolTimePerChange.Add([this](float share) { bar_.Set(share); });
}

}  // namespace Game::Runtime::System::Battle
