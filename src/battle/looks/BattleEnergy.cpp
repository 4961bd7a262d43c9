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
  Show(1);
  changes_ = skill->CoolTimePerChange.Add([this](float share) { Show(share); });
}

void BattleEnergy::OnRecycle() {
  changes_.End();
  isFull_ = false;
}

void BattleEnergy::Show(float share) {
  bar_.Set(share);
  bool wasFull = std::exchange(isFull_, share >= 1);
  // Whoever has a target casts as soon as his bar is full. If it stays full, he waits until somebody is in his reach.
  constexpr Engine::Color Asleep{0.55f, 0.55f, 0.62f, 1};
  if (bar_.Sprite()) bar_.Sprite()->color = isFull_ && wasFull ? Asleep : Engine::Color::White;
}

}  // namespace Game::Runtime::System::Battle
