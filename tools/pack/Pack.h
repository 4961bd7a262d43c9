#pragma once
#include <filesystem>
#include <functional>
#include <string>
#include <vector>

#include "engine/assets/Assets.h"
#include "engine/base/Errors.h"
#include "engine/storage/Digest.h"

/// Makes the content of the game from what people write in assets/.
namespace Pack {

namespace fs = std::filesystem;
using Engine::Sha256;

/// A mistake in the assets, with file and line.
struct Mistake : Engine::Error {
  using Error::Error;
};

/// Collects the files of a catalog below a folder.
class Output {
 public:
  /// Throws `Mistake` if the folder has files but no catalog, because `Finish` would remove them.
  explicit Output(fs::path folder);
  const fs::path& Folder() const { return folder_; }
  const std::vector<Engine::CatalogEntry>& Entries() const { return catalog_.entries; }
  /// Writes a file unless it exists, and lists it under the key. Returns its name, which includes a hash of the
  /// content: a running game still finds the old file until the catalog has changed.
  std::string Add(std::string key, std::string kind, const fs::path& file, std::string_view content,
                  std::vector<std::string> needs = {});
  /// Lists a file that is already in the folder.
  void List(std::string key, std::string kind, const std::string& file, std::vector<std::string> needs = {});
  /// Writes the catalog and removes files that it doesn't name.
  void Finish();

 private:
  fs::path folder_;
  Engine::Catalog catalog_;
};

std::string ReadText(const fs::path& file);
/// The lines of a recipe file, without comments and empty ones. A line that begins with a space continues the one
/// above.
struct Line {
  std::string where;  // file and line
  std::string text;
};
std::vector<Line> Lines(const fs::path& file);
/// Runs a program without a shell. Throws `Mistake` with the program's name if it fails.
void Run(const std::vector<std::string>& words);
/// Runs all functions, in parallel on all cores. Throws what one of them threw.
void RunInParallel(const std::vector<std::function<void()>>& work);

/// An atlas for each file of a folder of sprite recipes.
void Sprites(const fs::path& folder, const fs::path& icons, Output& out);
/// A sound for each line of the recipes.
void Sounds(const fs::path& file, Output& out);

/// Makes all content, or does nothing if nothing has changed since the last time. Throws `Mistake` for anything that
/// can't be made, and returns the other mistakes: names that don't exist, and missing prices or levels.
std::vector<std::string> Make(const fs::path& assets, const fs::path& content, const fs::path& icons);

/// Finds mistakes in the languages of assets/text: texts of tables that English lacks, texts that one language has and
/// another lacks, translations that lost a placeholder or a tag, and texts that nothing in the assets or the folders of
/// code uses.
std::vector<std::string> CheckTexts(const fs::path& assets, const std::vector<fs::path>& code);

}  // namespace Pack
