#pragma once
#include <boost/json.hpp>
#include <functional>
#include <map>
#include <optional>

#include "Pack.h"
#include "engine/content/Content.h"

namespace Pack {

/// The pictures that recipes refer to as "set/name", as pieces of SVG: icons and other sprites.
class Icons {
 public:
  explicit Icons(fs::path folder) : folder_(std::move(folder)) {}

  struct Icon {
    std::string body;
    double width = 0, height = 0;
  };
  std::optional<Icon> Find(const std::string& name);
  /// Draws the sprite "Atlas/Name" when a recipe asks for it.
  std::function<std::optional<Icon>(const std::string&)> drawSprite;

 private:
  fs::path folder_;
  std::map<std::string, boost::json::value> sets_;
  std::map<std::string, std::optional<Icon>> sprites_;
};

struct Sprite {
  Engine::AtlasFile::Entry entry;
  std::string svg;
  std::string same;   // the "Atlas/Name" that this is an alias for
  bool key = false;   // is also an asset of its own
  std::string where;  // file and line
  std::string page;   // the picture that contains it
};

/// Turns the line of a sprite into SVG; assets/sprites/README.md describes the format. `number` keeps the ids of
/// sprites in one picture apart.
Sprite ReadRecipe(const std::string& line, int number, const std::map<std::string, std::string>& colors, Icons& icons);

}  // namespace Pack
