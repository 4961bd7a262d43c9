#include <future>
#include <sstream>

#include "Pack.h"
#include "engine/base/Numbers.h"

namespace Pack {
namespace {

bool IsNote(const std::string& word) {
  return word == "-" || (word.size() > 1 && word[0] >= 'A' && word[0] <= 'G' && std::isdigit(word.back()));
}

/// Writes out "tune STEP LENGTH WAVE NOTES…": a voice for each note, that begins when it is its turn.
std::vector<std::string> WriteOut(const std::vector<std::string>& words) {
  if (words.empty() || words[0] != "tune") return words;
  auto step = words.size() > 4 ? Engine::ParseNumber<float>(words[1]) : std::nullopt;
  if (!step) throw Mistake("a tune is: tune STEP LENGTH WAVE NOTES");
  std::vector<std::string> voices{"synth", words[2]}, starts{"delay"};
  size_t at = 4;
  for (float time = 0; at < words.size() && IsNote(words[at]); ++at, time += *step) {
    std::istringstream chord(words[at]);
    for (std::string note; words[at] != "-" && std::getline(chord, note, '+');) {
      voices.insert(voices.end(), {words[3], note});
      starts.push_back(fmt::format("{:.3f}", time));
    }
  }
  voices.insert(voices.end(), starts.begin(), starts.end());
  voices.insert(voices.end(), {"remix", "-"});
  voices.insert(voices.end(), words.begin() + static_cast<std::ptrdiff_t>(at), words.end());
  return voices;
}

}  // namespace

void Sounds(const fs::path& file, Output& out) {
  struct Sound {
    std::string name, path;
    std::vector<std::string> words;
  };
  std::vector<Sound> sounds;
  std::istringstream lines(ReadText(file));
  std::string line;
  for (int number = 1; std::getline(lines, line); ++number) {
    std::istringstream words(line.substr(0, line.find("//")));
    Sound sound;
    if (!(words >> sound.name)) continue;
    for (std::string word; words >> word;) sound.words.push_back(word);
    if (sound.words.empty()) throw Mistake(fmt::format("{}:{}: {} has no recipe", file.string(), number, sound.name));
    sound.words = WriteOut(sound.words);
    // The recipe is part of the name: what is there already needs no work.
    sound.path = fmt::format("sounds/{}-{}.ogg", sound.name, Sha256(line).substr(0, 8));
    sounds.push_back(std::move(sound));
  }
  fs::create_directories(out.Folder() / "sounds");
  std::vector<std::future<void>> work;
  for (const auto& sound : sounds) {
    fs::path path = out.Folder() / sound.path;
    if (fs::exists(path)) continue;
    work.push_back(std::async(std::launch::async, [&sound, path] {
      fs::path beside = path.parent_path() / ("new-" + path.filename().string());
      std::vector<std::string> words{"sox", "-V1", "-D", "-n", "-r", "44100", "-c", "1", "-C", "4", beside.string()};
      words.insert(words.end(), sound.words.begin(), sound.words.end());
      Run(words);
      fs::rename(beside, path);
    }));
  }
  for (auto& one : work) one.get();
  for (const auto& sound : sounds) out.List(sound.name, "sound", sound.path);
}

}  // namespace Pack
