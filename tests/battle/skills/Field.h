/*
 * A ready battle for the tests of skills: a known team, a wall, a commander and two enemies, with
 * a way to record their state. Building a Field adds the roles to the battle, and a test then
 * calls Enter to begin it. See turns what can be compared into two maps of named numbers, so that
 * two runs can be set against each other key by key.
 */
#pragma once
#include "../TestBattle.h"
#include "config/Enumerations.h"

namespace Game::Runtime::System::Battle {

/// Jack, Queen and King on the wall, with a commander. In front of them a grunt and, further up, an ogre, who is a
/// boss.
struct Field : TestBattle {
  using TestBattle::TestBattle;
  // Members are initialised in the order of their declaration, so the roles join the battle in
  // this one: among the heroes Jack is 0, Queen 1 and King 2, which the bond in ImpactsTest counts
  // on. The waves 1 and 9 tell Grunt and Ogre apart for an impact that looks at the wave.
  TestRole &Jack = Hero("Jack", Cfg::HeroAttrType::Spades, Cfg::HeroJobType::J, -2),
           &Queen = Hero("Queen", Cfg::HeroAttrType::Hearts, Cfg::HeroJobType::Q, 0),
           &King = Hero("King", Cfg::HeroAttrType::Clubs, Cfg::HeroJobType::K, 2),
           &Wall = Add("Wall", RoleKind::Wall, {0, -6.5f}), &Commander = Add("Commander", RoleKind::Commander, {0, -9}),
           &Grunt = Enemy("Grunt", RoleKind::Enemy, {0, 0}, 1), &Ogre = Enemy("Ogre", RoleKind::Boss, {0, 6}, 9);
  // A member, since ActiveBonds is given its address.
  Cfg::HeroBondCfg Pair{.Type = Cfg::HeroBondType::Number2};

  TestRole& Hero(const char* name, Cfg::HeroAttrType suit, Cfg::HeroJobType rank, float x) {
    auto& hero = Add(name, RoleKind::Hero, {x, -8});
    hero.Hero.Attr = suit;
    hero.Hero.Job = rank;
    return hero;
  }
  TestRole& Enemy(const char* name, RoleKind kind, Vector2 at, int wave) {
    auto& enemy = Add(name, kind, at);
    enemy.Enemy.ID = wave;
    enemy.CameWith = wave;
    return enemy;
  }
  // Heroes that a test adds later aren't in it, so See passes over them.
  std::vector<TestRole*> All() { return {&Jack, &Queen, &King, &Wall, &Commander, &Grunt, &Ogre}; }

  /// Everything that an impact can change. The dead have no values.
  struct View {
    std::map<std::string, int64_t> Happened, Is;
  };
  View See() {
    std::map<std::string, int64_t> seen;
    auto look = [&](const std::string& whose, const App::Runtime::AllAttrsCtrl& attrs) {
      for (const auto& attr : attrs.AllAttrs()) seen[whose + "." + attr.Cfg().KeyName] = attr.Value();
    };
    for (auto* role : All()) {
      // Without the keys, a death can't show up as a change of all the values of that role.
      if (!role->IsAlive()) continue;
      look(role->Name, role->Data().Attrs);
      if (auto* skill = role->GetMainSkillAttrData()) {
        look(role->Name + "'s skill", skill->Attrs);
        // Stands at -1 while unset: an impact that sets 3 shows as +4 in a difference.
        seen[role->Name + "'s skill adds to buffs"] = skill->ExtraBuffImpact;
        seen[role->Name + "'s skill adds to hits"] = skill->ExtraDamageImpact;
      }
      seen[role->Name + "'s HP"] = role->Data().CurHP();
      // Tries the seven flags from 1 to 64 one by one.
      for (int state = 1; state < 128; state *= 2)
        seen[fmt::format("{}'s state {}", role->Name, state)] = role->IsState(state);
      for (int buff : {4, 5}) {
        auto held = role->Buffs().GetBuff(buff);
        seen[fmt::format("{}'s buff {}", role->Name, buff)] = held ? held->CurStackNum() : 0;
      }
    }
    look("all enemies", Table.HeroSide.EmenyAttrCtrl);
    // Rounded, since a float such as 0.2 times 100 need not be exactly 20.
    seen["missiles"] = std::lround(Table.HeroSide.MissileAddHurtPer * 100);
    seen["lasers"] = std::lround(Table.HeroSide.LaserDamageAddHZ * 100);
    seen["curse"] = Table.HeroSide.CurseExtraImpactID;
    return {Happened, seen};
  }
};

}  // namespace Game::Runtime::System::Battle
