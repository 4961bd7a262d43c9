#pragma once
#include <set>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Event.h"

namespace Game::Runtime::System::Battle {

class BattleClock;

/// Updated once in each frame of the battle, unless it is paused. Whoever is destroyed leaves the clock.
class IBattleUpdate {
 public:
  virtual void UpdateSelf(float seconds) = 0;

 protected:
  ~IBattleUpdate();

 private:
  friend class BattleClock;
  BattleClock* clock_ = nullptr;  // that it has joined
};

/// Reasons to pause a battle.
namespace TimeScalePause {
inline constexpr std::string_view s_pasue = "pause", s_upgrade = "upgrade", s_joker = "joker", s_battle = "battle",
                                  s_wordEntry = "wordEntry", s_fetterEffect = "fetterEffect",
                                  s_commanderSkill = "commanderSkill", s_artifactSkill = "artifactSkill",
                                  s_fetter = "fetter", s_fetterTips = "fetterTips", s_eliteIntro = "eliteIntro",
                                  s_eliteTips = "eliteTips", s_heroTips = "heroTips", s_newEnemy = "newEnemy",
                                  s_guide = "guide", s_chapterEnemy = "chapterEnemy";
}

/// The time of the battle. Each frame first steps the physics and reports their contacts, then updates the members in
/// the order in which they joined, then raises `LateUpdates`. A higher speed means more frames, not longer ones.
///
/// The battle is paused for as long as anybody holds a reason; screens go on in real time.
class BattleClock {
 public:
  ~BattleClock() { Dismiss(); }

  // --- Pauses
  void Pause(std::string_view reason);
  void Resume(std::string_view reason);
  /// Forgets all reasons.
  void ResumeAll();
  bool IsPaused() const { return !reasons_.empty(); }
  bool IsPaused(std::string_view reason) const { return reasons_.contains(reason); }
  /// Raised when the battle pauses or resumes.
  Engine::Event<bool> PausedChanged;

  // --- Speeds. A battle starts at the fastest that it offers.
  void OfferSpeeds(bool passedBefore, bool twice, bool threeTimes);
  void SwicthGameSpeed();
  float GetTimeScale() const { return speeds_[speed_]; }
  int TimeScaleIndex() const { return speed_; }

  // --- Frames
  /// From entering to leaving a battle, the clock steps the physics and its members; the loop calls `Frame`.
  void Open();
  void Close();
  void Frame(float seconds);
  void Join(IBattleUpdate& member);
  void Leave(IBattleUpdate& member);
  /// Raised after each step of the physics, with its seconds.
  Engine::Event<float> FixedUpdates;
  /// Raised after all members were updated.
  Engine::Event<float> LateUpdates;

  // --- Battle time
  /// Counts from 0. If `timeLimit` is above 0, the wall counts as fallen after this many seconds.
  void Start(float timeLimit);
  void Stop() { counting_ = false; }
  float BattleTime() const { return time_; }
  int64_t Seconds() const { return seconds_; }

 private:
  void Apply() const;
  void Dismiss();
  void CountTime(float seconds);

  std::set<std::string, std::less<>> reasons_;
  std::vector<float> speeds_{1};
  int speed_ = 0;
  bool open_ = false, counting_ = false, running_ = false;
  std::vector<IBattleUpdate*> members_;  // null: left during this frame
  float time_ = 0, timeLimit_ = 0;
  int64_t seconds_ = 0;
};

}  // namespace Game::Runtime::System::Battle
