#pragma once
#include "Pack.h"

namespace Pack {

/// Instruments that play together: "score STEP BAR INSTRUMENT: NOTES…". The comment at the top of
/// assets/sounds/Sounds.txt describes the format.
class Score {
 public:
  /// Throws `Mistake` for a score that can't be played.
  explicit Score(const std::vector<std::string>& words);
  ~Score();

  /// A MIDI file with a channel for each voice, to be played in the bank mode XG.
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
