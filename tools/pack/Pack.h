#pragma once
#include <filesystem>
#include <functional>
#include <string>
#include <vector>

#include "engine/assets/Assets.h"
#include "engine/base/Errors.h"

/// Makes the content of the game from what people write in assets/.
namespace Pack {

namespace fs = std::filesystem;

/// What is wrong in the assets, with file and line.
struct Mistake : Engine::Error {
  using Error::Error;
};

/// Collects the files of a catalog below a folder.
class Output {
 public:
  /// Throws `Mistake` for a folder that holds other things: `Finish` would remove them.
  explicit Output(fs::path folder);
  const fs::path& Folder() const { return folder_; }
  const std::vector<Engine::CatalogEntry>& Entries() const { return catalog_.entries; }
  /// Writes a file unless it is there already, and lists it under the key. Answers its name, of which a part tells what
  /// it holds: a game that is running finds the former one until the catalog has changed.
  std::string Add(std::string key, std::string kind, const fs::path& file, std::string_view content,
                  std::vector<std::string> needs = {});
  /// Lists a file that stands in the folder already.
  void List(std::string key, std::string kind, const std::string& file, std::vector<std::string> needs = {});
  /// Writes the catalog and removes files that it doesn't name.
  void Finish();

 private:
  fs::path folder_;
  Engine::Catalog catalog_;
};

std::string ReadText(const fs::path& file);
/// The lines of a recipe file without comments and empty ones. A line that begins with a space goes on with the one
/// above.
struct Line {
  std::string where;  // file and line
  std::string text;
};
std::vector<Line> Lines(const fs::path& file);
std::string Sha256(std::string_view text);
/// Runs a program without a shell; throws `Mistake` with its name when it fails.
void Run(const std::vector<std::string>& words);
/// Does all of it, as much at once as the machine has cores. Throws what one of them threw.
void DoAll(const std::vector<std::function<void()>>& work);

/// An atlas for each file of a folder of sprite recipes.
void Sprites(const fs::path& folder, const fs::path& icons, Output& out);
/// A sound for each line of the recipes.
void Sounds(const fs::path& file, Output& out);

/// Makes all of it, or nothing when nothing changed since the last time. Throws `Mistake` for what cannot be made, and
/// answers what templates name that does not exist.
std::vector<std::string> Make(const fs::path& assets, const fs::path& content, const fs::path& icons);

/// What is wrong with the languages in assets/text: what tables say and English lacks, what one has and another lacks,
/// translations that lost a place or a mark, and texts that nothing in the assets or the folders of code asks for.
std::vector<std::string> CheckTexts(const fs::path& assets, const std::vector<fs::path>& code);

}  // namespace Pack
