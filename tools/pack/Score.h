#pragma once
#include "Pack.h"

namespace Pack {

/// Instruments that play together: "score STEP BAR INSTRUMENT: NOTES…". The head of assets/sounds/Sounds.txt tells how
/// it is written.
class Score {
 public:
  /// Throws `Mistake` for what cannot be played.
  explicit Score(const std::vector<std::string>& words);
  ~Score();

  /// A file of MIDI with a channel for each voice, to be played in bank mode XG.
  std::string Midi() const;
  double Seconds() const { return length_ * step_; }  // to the end of its last bar
  bool Loops() const { return loops_; }
  const std::vector<std::string>& Effects() const { return effects_; }  // for sox

 private:
  class Voice;
  double step_ = 0, swing_ = 0.5;  // seconds; the first note's share of two
  int bar_ = 0;                    // in steps
  double length_ = 0;              // in steps
  std::vector<Voice> voices_;
  std::vector<std::string> effects_;
  bool loops_ = false;
};

}  // namespace Pack
