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

/// What sounds after the end of the loop is heard over its beginning.
void Play(const std::vector<std::string>& recipe, const std::string& loop, const fs::path& path) {
  auto beside = [&](std::string_view end) {
    return (path.parent_path() / (path.stem().string() + std::string(end))).string();
  };
  std::string whole = beside("-whole.wav"), head = beside("-head.wav"), tail = beside("-tail.wav"),
              made = beside("-new.ogg");
  std::vector<std::string> words{"sox", "-V1", "-D", "-n", "-r", "44100", "-c", "1", "-C", "4"};
  words.push_back(loop.empty() ? made : whole);
  words.insert(words.end(), recipe.begin(), recipe.end());
  Run(words);
  if (!loop.empty()) {
    Run({"sox", "-V1", "-D", whole, head, "trim", "0", loop});
    Run({"sox", "-V1", "-D", whole, tail, "trim", loop});
    Run({"sox", "-V1", "-D", "-m", "-v", "1", head, "-v", "1", tail, "-C", "4", made, "trim", "0", loop});
    for (const auto& file : {whole, head, tail}) fs::remove(file);
  }
  fs::rename(made, path);
}

}  // namespace

void Sounds(const fs::path& file, Output& out) {
  struct Sound {
    std::string name, path, loop;
    std::vector<std::string> words;
  };
  std::vector<Sound> sounds;
  for (const auto& [where, text] : Lines(file)) {
    std::istringstream words(text);
    Sound sound;
    words >> sound.name;
    for (std::string word; words >> word;) sound.words.push_back(word);
    if (sound.words.empty()) throw Mistake(fmt::format("{}: {} has no recipe", where, sound.name));
    if (size_t count = sound.words.size(); count > 2 && sound.words[count - 2] == "loop") {
      sound.loop = sound.words.back();
      sound.words.resize(count - 2);
    }
    try {
      sound.words = WriteOut(sound.words);
    } catch (const Mistake& mistake) {
      throw Mistake(where + ": " + mistake.what());
    }
    // The recipe is part of the name: what is there already needs no work.
    sound.path = fmt::format("sounds/{}-{}.ogg", sound.name, Sha256(text).substr(0, 8));
    sounds.push_back(std::move(sound));
  }
  fs::create_directories(out.Folder() / "sounds");
  std::vector<std::future<void>> work;
  for (const auto& sound : sounds)
    if (fs::path path = out.Folder() / sound.path; !fs::exists(path))
      work.push_back(std::async(std::launch::async, [&sound, path] { Play(sound.words, sound.loop, path); }));
  for (auto& one : work) one.get();
  for (const auto& sound : sounds) out.List(sound.name, "sound", sound.path);
}

}  // namespace Pack
