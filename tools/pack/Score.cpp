#include "Score.h"

#include <cmath>
#include <map>

#include "engine/base/Numbers.h"

namespace Pack {
namespace {

struct Instrument {
  std::string_view name;
  int bank, program;
  bool held = false;       // blown, bowed or sung: sounds as long as its note; others ring until their bar ends
  std::optional<int> key;  // the key of a drum
};
constexpr int Kit = 127;  // the bank in which each key is a different drum

constexpr Instrument Instruments[] = {
    {"bassoon", 0, 70, true},
    {"cello", 0, 42, true},
    {"choir", 0, 52, true},
    {"clarinet", 0, 71, true},
    {"doublebass", 0, 32, true},
    {"flute", 0, 73, true},
    {"horns", 0, 60, true},
    {"ocarina", 0, 79, true},
    {"slowstrings", 0, 49, true},
    {"strings", 0, 48, true},
    {"tremolo", 0, 44, true},
    {"trombone", 0, 57, true},
    {"trumpet", 0, 56, true},
    {"tuba", 0, 58, true},
    {"violin", 0, 40, true},
    {"celesta", 0, 8},
    {"crystal", 0, 98},
    {"glockenspiel", 0, 9},
    {"guitar", 0, 24},
    {"harp", 0, 46},
    {"kalimba", 0, 108},
    {"marimba", 0, 12},
    {"pizzicato", 0, 45},
    {"vibraphone", 0, 11},
    {"xylophone", 0, 13},
    {"bassdrum", 8, 116, false, 48},
    {"taiko", 0, 116, false, 48},
    {"bongo", Kit, 0, false, 60},
    {"crash", Kit, 0, false, 49},
    {"lowblock", Kit, 0, false, 77},
    {"lowbongo", Kit, 0, false, 61},
    {"lowconga", Kit, 0, false, 64},
    {"shaker", Kit, 0, false, 70},
    {"sleighbells", Kit, 0, false, 83},
    {"snare", Kit, 0, false, 38},
    {"swirl", Kit, 40, false, 40},
    {"tambourine", Kit, 0, false, 54},
    {"triangle", Kit, 0, false, 81},
    {"woodblock", Kit, 0, false, 76},
};

const std::map<std::string, int, std::less<>> Loudness{{"pp", 34}, {"p", 48}, {"mp", 62},
                                                       {"mf", 76}, {"f", 92}, {"ff", 110}};
constexpr int Accent = 16;
constexpr int Ticks = 480;  // for each step
constexpr double Tail = 4;  // seconds for notes to ring after the last bar

double Number(const std::vector<std::string>& words, size_t at) {
  auto number = at < words.size() ? Engine::ParseNumber<double>(words[at]) : std::nullopt;
  if (!number || *number <= 0) throw Mistake("a score is: score STEP BAR INSTRUMENT: NOTES");
  return *number;
}

/// Reads a word from left to right.
class Reader {
 public:
  explicit Reader(std::string_view word) : rest_(word) {}
  bool AtEnd() const { return rest_.empty(); }
  /// The next character, if it is one of these.
  char Take(std::string_view any) {
    if (rest_.empty() || any.find(rest_[0]) == any.npos) return 0;
    char taken = rest_[0];
    rest_.remove_prefix(1);
    return taken;
  }
  std::optional<double> TakeNumber() { return Engine::ParseNumber<double>(std::exchange(rest_, {})); }
  /// "C#4", as the number of its key in MIDI.
  std::optional<int> TakePitch() {
    static constexpr int Steps[] = {9, 11, 0, 2, 4, 5, 7};  // from A
    char name = Take("ABCDEFG");
    if (!name) return std::nullopt;
    char half = Take("#b"), octave = Take("0123456789");
    if (!octave) return std::nullopt;
    return Steps[name - 'A'] + (half == '#') - (half == 'b') + 12 * (octave - '0' + 1);
  }

 private:
  std::string_view rest_;
};

struct Event {
  enum Kind { Setup, End, Begin };
  int64_t time;
  Kind kind;
  std::string bytes;
};

std::string Bytes(std::initializer_list<int> values) {
  std::string bytes;
  for (int value : values) bytes += static_cast<char>(value);
  return bytes;
}

std::string Big(int64_t value, int size) {
  std::string bytes;
  while (size-- > 0) bytes += static_cast<char>(value >> (8 * size));
  return bytes;
}

/// An event `delta` ticks after the previous one.
std::string After(int64_t delta, const std::string& bytes) {
  std::string time{static_cast<char>(delta & 127)};
  while (delta >>= 7) time.insert(time.begin(), static_cast<char>((delta & 127) | 128));
  return time + bytes;
}

std::string Chunk(const std::string& name, const std::string& bytes) {
  return name + Big(static_cast<int64_t>(bytes.size()), 4) + bytes;
}

/// The events in order. A note that is repeated before its end is struck again, without leaving an extra end.
std::string Track(std::vector<Event> events) {
  // For events at the same time, their bytes decide: banks come before programs.
  std::ranges::sort(events, {}, [](const Event& event) { return std::tie(event.time, event.kind, event.bytes); });
  std::string track;
  std::map<char, int> sounding;
  int64_t now = 0;
  auto write = [&](int64_t time, const std::string& bytes) { track += After(time - std::exchange(now, time), bytes); };
  for (const auto& [time, kind, bytes] : events) {
    if (kind == Event::Begin && sounding[bytes[1]]++ > 0) write(time, Bytes({(bytes[0] & 0x0f) | 0x80, bytes[1], 0}));
    if (kind == Event::End && --sounding[bytes[1]] > 0) continue;
    write(time, bytes);
  }
  return Chunk("MTrk", track + After(0, "\xff\x2f" + std::string(1, '\0')));
}

}  // namespace

class Score::Voice {
 public:
  Voice(const Instrument& instrument, int volume, int bar) : instrument_(instrument), volume_(volume), bar_(bar) {}

  double Length() const { return length_; }
  /// Drums and low instruments are in the middle of the stereo image, where they are strongest.
  bool IsLow() const { return instrument_.key || instrument_.name == "doublebass" || instrument_.name == "tuba"; }

  /// False for a word that doesn't belong in a voice.
  bool Take(const std::string& word) {
    if (word == "|") {
      double bars = length_ / bar_;
      if (std::abs(bars - std::round(bars)) > 1e-6)
        throw Mistake(
            fmt::format("{}: bar {} has {:g} steps", instrument_.name, std::floor(bars) + 1, std::fmod(length_, bar_)));
      return true;
    }
    if (auto loudness = Loudness.find(word); loudness != Loudness.end()) {
      loudness_ = loudness->second;
      return true;
    }
    if (auto steps = Engine::ParseNumber<int>(word); steps && (word[0] == '+' || word[0] == '-')) {
      shift_ = *steps;
      return true;
    }
    return TakeNote(word);
  }

  /// `ticks` returns when a step is played, and `second` is the number of ticks in a second.
  std::vector<Event> Play(int channel, int pan, const std::function<int64_t(double)>& ticks, double second) const {
    bool isKit = instrument_.bank == Kit;
    int control = 0xb0 | channel;
    std::vector<Event> events;
    for (auto& setup : {Bytes({control, 0, isKit ? Kit : 0}), Bytes({control, 32, isKit ? 0 : instrument_.bank}),
                        Bytes({0xc0 | channel, instrument_.program}), Bytes({control, 7, volume_}),
                        Bytes({control, 10, pan}), Bytes({control, 91, IsLow() ? 24 : 56}), Bytes({control, 93, 0})})
      events.push_back({0, Event::Setup, setup});

    for (size_t i = 0; i < notes_.size(); ++i) {
      const Note& note = notes_[i];
      // Like a human player: the first beat of a bar is a little stronger, notes between the beats are weaker, high
      // notes are louder, and no two are quite alike or quite on time.
      int number = static_cast<int>(i);
      int beat = std::fmod(note.start, bar_) == 0 ? 5 : std::fmod(note.start, 2) == 0 ? 0 : -5;
      int height = instrument_.key ? 0 : std::clamp((note.keys.back() - notes_[0].keys.back()) >> 1, -8, 8);
      int velocity = std::clamp(note.loudness + beat + height + (number * 7 + channel * 3) % 5 - 2, 1, 127);
      double late = (number * 5 + channel * 4) % 7 * 0.001;
      double end = note.start + note.length * 0.96;
      if (!instrument_.held) end = std::max(end, (std::floor(note.start / bar_ + 1e-6) + 1) * bar_ - 0.1);
      for (int key : note.keys) {
        int64_t begin = ticks(note.start) + std::llround(late * second);
        events.push_back({begin, Event::Begin, Bytes({0x90 | channel, key, velocity})});
        events.push_back({std::max(ticks(end), begin + 20), Event::End, Bytes({0x80 | channel, key, 0})});
        if (!instrument_.held) late += 0.012;  // chords are rolled
      }
    }
    return events;
  }

 private:
  struct Note {
    double start, length = 1;  // in steps
    std::vector<int> keys;
    int loudness;
  };

  bool TakeNote(const std::string& word) {
    Reader reader(word);
    Note note{.start = length_, .loudness = loudness_};
    bool rest = reader.Take("-");
    if (!rest && reader.Take("x")) {
      if (!instrument_.key) throw Mistake(fmt::format("{} is no drum", instrument_.name));
      note.keys = {*instrument_.key};
    } else if (!rest) {
      do {
        auto pitch = reader.TakePitch();
        if (!pitch) return false;
        note.keys.push_back(std::clamp(*pitch + shift_, 0, 127));
      } while (reader.Take("+"));
      std::ranges::sort(note.keys);
    }
    if (reader.Take("!")) note.loudness += Accent;
    if (reader.Take(":")) {
      auto length = reader.TakeNumber();
      if (!length) return false;
      note.length = *length;
    }
    if (!reader.AtEnd()) return false;
    length_ += note.length;
    if (!rest) notes_.push_back(std::move(note));
    return true;
  }

  Instrument instrument_;
  int volume_, bar_;
  double length_ = 0;  // in steps
  int shift_ = 0, loudness_ = Loudness.at("mf");
  std::vector<Note> notes_;
};

Score::Score(const std::vector<std::string>& words)
    : step_(Number(words, 1)), bar_(std::max(static_cast<int>(Number(words, 2)), 1)) {
  size_t at = 3;
  if (at < words.size() && words[at] == "swing") {
    swing_ = Number(words, at + 1) / 100;
    at += 2;
  }
  for (; at < words.size(); ++at) {
    const std::string& word = words[at];
    size_t name = std::ranges::find_if_not(word, [](char c) { return c >= 'a' && c <= 'z'; }) - word.begin();
    if (name > 1 && name < word.size() && word[name] == ':') {
      auto instrument = std::ranges::find(Instruments, std::string_view(word).substr(0, name), &Instrument::name);
      if (instrument == std::end(Instruments)) throw Mistake("there is no instrument '" + word.substr(0, name) + "'");
      int volume = Engine::ParseNumber<int>(std::string_view(word).substr(name + 1)).value_or(100);
      voices_.emplace_back(*instrument, std::clamp(volume, 0, 127), bar_);
    } else if (voices_.empty() || !voices_.back().Take(word)) {
      break;
    }
  }
  if (voices_.empty() || voices_.size() > 16) throw Mistake("a score has 1 to 16 instruments");
  for (const auto& one : voices_) length_ = std::max(length_, one.Length());
  effects_.assign(words.begin() + static_cast<std::ptrdiff_t>(at), words.end());
  if (!effects_.empty() && !std::islower(effects_[0][0])) throw Mistake("what does '" + effects_[0] + "' mean?");
  loops_ = !effects_.empty() && effects_.back() == "loop";
  if (loops_) effects_.pop_back();
}

Score::~Score() = default;

std::string Score::Midi() const {
  // With swing, the first of two steps takes more than half of their time.
  auto ticks = [this](double steps) -> int64_t {
    double pair = std::floor(steps / 2), rest = steps - 2 * pair;
    rest = rest < 1 ? 2 * swing_ * rest : 2 * (swing_ + (1 - swing_) * (rest - 1));
    return std::llround((2 * pair + rest) * Ticks);
  };
  double second = Ticks / step_;
  int64_t end = ticks(length_) + std::llround(Tail * second);
  std::string tracks = Chunk("MTrk", After(0, "\xff\x51\x03" + Big(std::llround(step_ * 1e6), 3)) +
                                         After(end, "\xff\x01\x01 ") + After(0, "\xff\x2f" + std::string(1, '\0')));
  // The first voice is in the middle, the others are around it.
  int apart = 0, side = 1;
  for (size_t i = 0; i < voices_.size(); ++i) {
    int pan = 64;
    if (i > 0 && !voices_[i].IsLow()) {
      if (side > 0) apart += 20;
      side = -side;
      pan += side * std::min(apart, 50);
    }
    tracks += Track(voices_[i].Play(static_cast<int>(i), pan, ticks, second));
  }
  return Chunk("MThd", Big(1, 2) + Big(static_cast<int64_t>(voices_.size()) + 1, 2) + Big(Ticks, 2)) + tracks;
}

}  // namespace Pack
