#include <cmath>
#include <map>
#include <memory>
#include <sstream>

#include "Score.h"
#include "engine/base/Lists.h"
#include "engine/base/Numbers.h"
#include "engine/storage/Storage.h"

namespace Pack {
namespace {

using Words = std::vector<std::string>;

const std::string Font = "/usr/share/sounds/sf3/FluidR3Mono_GM.sf3";

/// Neither program reports a full disk, and the broken sound would never be made again.
void Run(const Words& words, const std::string& made) {
  Pack::Run(words);
  constexpr uintmax_t room = 64 << 20;  // others may have freed theirs meanwhile
  if (fs::space(fs::path(made).parent_path()).available < room)
    throw Mistake("there is no room on the disk for " + made);
}

void Sox(const std::string& from, const std::string& to, const Words& effects, const Words& format = {}) {
  Words words{"sox", "-R", "-V1", "-D", from};
  Engine::Append(words, format);
  words.push_back(to);
  Engine::Append(words, effects);
  Run(words, to);
}

/// Instruments play the score, and sox adds the effects. What still rings at the end of a loop is mixed into its
/// beginning.
void Perform(const Score& score, const std::string& midi, const std::string& made) {
  std::string notes = made + ".mid", played = made + ".wav", whole = made + "-whole.wav", head = made + "-head.wav",
              tail = made + "-tail.wav";
  if (!fs::exists(Font)) throw Mistake("there is no " + Font + "; tools/install installs it");
  Engine::WriteFile(notes, midi);
  Words words{"fluidsynth", "-ni", "-q", "-r", "44100", "-g", "0.5", "-O", "float", "-T", "wav", "-F", played};
  for (const char* option :
       {"synth.midi-bank-select=xg", "synth.polyphony=512", "synth.chorus.active=0", "synth.dynamic-sample-loading=1",
        "synth.reverb.room-size=0.7", "synth.reverb.damp=0.3", "synth.reverb.width=0.9", "synth.reverb.level=0.7"})
    words.insert(words.end(), {"-o", option});
  words.insert(words.end(), {Font, notes});
  Run(words, played);

  const Words format{"-b", "16", "-C", "4"};
  if (score.Loops()) {
    std::string end = fmt::format("{}s", std::llround(score.Seconds() * 44100));
    Sox(played, whole, score.Effects());
    Sox(whole, head, {"trim", "0", end});
    Sox(whole, tail, {"trim", end});
    Run({"sox", "-R", "-V1", "-D", "-m", "-v", "1", head, "-v", "1", tail, "-b", "16", "-C", "4", made, "trim", "0",
         end},
        made);
  } else {
    Sox(played, made, score.Effects(), format);
  }
  for (const auto& file : {notes, played, whole, head, tail}) fs::remove(file);
}

struct Recipe {
  std::string where, name;
  Words words;
};

/// The recipes, with the shorthands ("NAME = WORDS") replaced by their words.
std::vector<Recipe> ReadRecipes(const fs::path& file) {
  std::map<std::string, Words, std::less<>> kept;
  std::vector<Recipe> recipes;
  for (const auto& [where, text] : Lines(file)) {
    std::istringstream line(text);
    Recipe recipe{.where = where};
    line >> recipe.name;
    for (std::string word; line >> word;) {
      // "beat*8" repeats the words of "beat" eight times.
      size_t star = std::min(word.find('*'), word.size());
      auto times = star < word.size() ? Engine::ParseNumber<int>(std::string_view(word).substr(star + 1)) : 1;
      if (!times) throw Mistake(where + ": '" + word + "' is no number of times");
      word.resize(star);
      auto known = kept.find(word);
      const Words& meant = known == kept.end() ? Words{word} : known->second;
      for (int i = 0; i < *times; ++i) Engine::Append(recipe.words, meant);
    }
    if (recipe.words.empty()) throw Mistake(where + ": " + recipe.name + " has no recipe");
    if (recipe.words[0] == "=")
      kept[recipe.name].assign(recipe.words.begin() + 1, recipe.words.end());
    else
      recipes.push_back(std::move(recipe));
  }
  return recipes;
}

}  // namespace

void Sounds(const fs::path& file, Output& out) {
  setenv("PIPEWIRE_DEBUG", "0", 0);  // fluidsynth looks for sound servers, though it only writes a file
  std::vector<std::function<void()>> work;
  fs::create_directories(out.Folder() / "sounds");
  std::vector<std::pair<std::string, std::string>> made;
  for (auto& [where, name, words] : ReadRecipes(file)) {
    // The file's name includes a hash of the recipe: if the file exists, there is nothing to do.
    std::string contents;
    for (const auto& word : words) contents += word + " ";
    std::shared_ptr<const Score> score;
    std::string midi;
    if (words[0] == "score") {
      try {
        score = std::make_shared<const Score>(words);
      } catch (const Mistake& mistake) {
        throw Mistake(where + ": " + mistake.what());
      }
      midi = score->Midi();
      contents += midi;
    }
    std::string path = fmt::format("sounds/{}-{}.ogg", name, Sha256(contents).substr(0, 8));
    made.emplace_back(name, path);
    fs::path whole = out.Folder() / path;
    if (fs::exists(whole) && !fs::is_empty(whole)) continue;
    auto make = [where = where, words = std::move(words), score, midi = std::move(midi), whole] {
      std::string fresh = (whole.parent_path() / ("new-" + whole.filename().string())).string();
      try {
        if (score)
          Perform(*score, midi, fresh);
        else
          Sox("-n", fresh, words, {"-r", "44100", "-c", "1", "-b", "16", "-C", "4"});
      } catch (const Mistake& mistake) {
        throw Mistake(where + ": " + mistake.what());
      }
      fs::rename(fresh, whole);
    };
    // Start with the long ones, and fill the gaps with the others.
    work.insert(score ? work.begin() : work.end(), std::move(make));
  }
  RunInParallel(work);
  for (const auto& [name, path] : made) out.List(name, "sound", path);
}

}  // namespace Pack
