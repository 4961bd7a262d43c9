// A frame of battle with 1,000 enemies and 200 shots, and the physics in it. At the fastest speed, one displayed frame
// needs three of these: exits with 1 if they leave less than half of its 33 ms for drawing.
#include "Crowds.h"
#include "battle/shots/AllBattleGenObjCtrl.h"

int main() {
  using namespace Game::Runtime::System::Battle;
  constexpr float frame = 1.0f / 30;
  constexpr int frames = 300;
  Crowd player(1e6f);
  auto& battle = player.battle;
  auto& shots = static_cast<AllBattleGenObjCtrl&>(*battle.Shots).Shots();
  for (int i = 0; i < 30; ++i) player.Step();  // the first card is taken
  player.Fill(1000, 4);
  double moved = 0;  // when the frame's physics ended
  auto heard = battle.Clock.FixedUpdates.Add([&](float) { moved = Now(); });
  double whole = 0, physics = 0, flying = 0, enemies = 0;
  for (int i = -30; i < frames; ++i) {
    player.Fill(1000, 9);
    for (int cast = 0; shots.size() < 200 && cast < 200; ++cast) {
      auto* hero = battle.Heroes->GetBattleHero(cast % 6);
      if (hero) battle.Skills->DeploySkill(*hero, hero->RefRoleData()->SkillId(), false, hero->GetPos(), nullptr);
    }
    double begin = Now();
    battle.Clock.Frame(frame);
    double end = Now();
    if (i < 0) continue;
    physics += moved - begin;
    whole += end - begin;
    flying += static_cast<double>(shots.size());
    enemies += static_cast<double>(battle.Enemies->GetRoleList().size());
  }
  fmt::print("{:.0f} enemies, {:.0f} shots: {:.2f} ms a frame (goal: at most 5.5), {:.2f} ms of it physics\n",
             enemies / frames, flying / frames, 1000 * whole / frames, 1000 * physics / frames);
  return battle.IsBattle && whole <= 0.0055 * frames ? 0 : 1;
}
