#pragma once
#include <set>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Event.h"

namespace Game::Runtime::System::Battle {

/// Acts once in each frame of the battle, while it isn't paused.
class IBattleUpdate {
 public:
  virtual void UpdateSelf(float seconds) = 0;

 protected:
  ~IBattleUpdate() = default;

 private:
  friend class BattleClock;
  bool hasJoined_ = false;
};

/// Why a battle stands still.
namespace TimeScalePause {
inline constexpr std::string_view s_pasue = "pause", s_upgrade = "upgrade", s_joker = "joker", s_battle = "battle",
                                  s_wordEntry = "wordEntry", s_fetterEffect = "fetterEffect",
                                  s_commanderSkill = "commanderSkill", s_artifactSkill = "artifactSkill",
                                  s_fetter = "fetter", s_fetterTips = "fetterTips", s_eliteIntro = "eliteIntro",
                                  s_eliteTips = "eliteTips", s_heroTips = "heroTips", s_newEnemy = "newEnemy",
                                  s_guide = "guide", s_chapterEnemy = "chapterEnemy";
}

/// The time of the battle. A frame is: physics in steps of its own with their contacts, then everybody who joined, in
/// that order, then the late ones. Faster means more frames, not longer ones.
///
/// It stands still for as long as somebody holds a reason; screens go on in real time.
class BattleClock {
 public:
  // --- Pauses
  void Pause(std::string_view reason);
  void Resume(std::string_view reason);
  /// Forgets all reasons.
  void ResumeAll();
  bool IsPaused() const { return !reasons_.empty(); }
  bool IsPaused(std::string_view reason) const { return reasons_.contains(reason); }
  /// After each change.
  Engine::Event<bool> PausedChanged;

  // --- Speeds. A battle starts at the fastest that it offers.
  void OfferSpeeds(bool passedBefore, bool twice, bool threeTimes);
  void SwicthGameSpeed();
  float GetTimeScale() const { return speeds_[speed_]; }
  int TimeScaleIndex() const { return speed_; }

  // --- Frames
  /// From entering to leaving a battle it steps physics and its members; the loop calls `Frame`.
  void Open();
  void Close();
  void Frame(float seconds);
  void Join(IBattleUpdate& member);
  void Leave(IBattleUpdate& member);
  /// After each step of the physics, with its seconds.
  Engine::Event<float> FixedUpdates;
  /// After all members.
  Engine::Event<float> LateUpdates;

  // --- Battle time
  /// Counts from 0; once `timeLimit` seconds are over, if above 0, the wall counts as fallen.
  void Start(float timeLimit);
  void Stop() { counting_ = false; }
  float BattleTime() const { return time_; }
  int64_t Seconds() const { return seconds_; }

 private:
  void Apply() const;
  void CountTime(float seconds);

  std::set<std::string, std::less<>> reasons_;
  std::vector<float> speeds_{1};
  int speed_ = 0;
  bool open_ = false, counting_ = false, running_ = false;
  std::vector<IBattleUpdate*> members_;  // null: has left during this frame
  float time_ = 0, timeLimit_ = 0;
  int64_t seconds_ = 0;
};

}  // namespace Game::Runtime::System::Battle
