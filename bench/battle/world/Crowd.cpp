// A frame of battle with 1,000 enemies and 200 shots, compared with the physics in it. Ends with 1 when it takes more
// than twice as long.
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
  double whole = 0, physics = 0, flying = 0, enemies = 0;
  for (int i = -30; i < frames; ++i) {
    player.Fill(1000, 9);
    for (int cast = 0; shots.size() < 200 && cast < 200; ++cast) {
      auto* hero = battle.Heroes->GetBattleHero(cast % 6);
      if (hero) battle.Skills->DeploySkill(*hero, hero->RefRoleData()->SkillId(), false, hero->GetPos(), nullptr);
    }
    // The same step once more by itself.
    double begin = Now();
    Engine::Physics::Current().Step(frame);
    double middle = Now();
    battle.Clock.Frame(frame);
    double end = Now();
    if (i < 0) continue;
    physics += middle - begin;
    whole += end - middle;
    flying += static_cast<double>(shots.size());
    enemies += static_cast<double>(battle.Enemies->GetRoleList().size());
  }
  fmt::print(
      "{:.0f} enemies, {:.0f} shots: {:.2f} ms a frame, {:.2f} ms of it physics; {:.1f} times as long (goal: at most "
      "2)\n",
      enemies / frames, flying / frames, 1000 * whole / frames, 1000 * physics / frames, whole / physics);
  return battle.IsBattle && whole <= 2 * physics ? 0 : 1;
}
