#pragma once
#include <set>

#include "Pack.h"

namespace Pack {

/// A template in the form that the game gets.
struct TemplateText {
  std::string key, text;
  std::string file;  // starts at this line of this file
  int line = 1;
};

/// The template of a file, or all templates of a file <Templates>. The contents of an <Each> are made once for each of
/// its <Row>s, with the names of the row's attributes replaced by their values:
///
///   <Each>
///     <Row SUIT="Spades"/>
///     <Row SUIT="Hearts"/>
///     <BattleBurstSUIT is="SkeletonObject" space="world" skeleton="Burst" skin="SUIT"/>
///   </Each>
std::vector<TemplateText> ReadTemplates(const fs::path& file);

/// The names by which tables and templates refer to sprites, as "Atlas/Name".
std::set<std::string, std::less<>> SpriteNames(const Output& out);
/// Reports names in templates that don't exist. Whether a component accepts its attributes, only the game can check.
std::vector<std::string> CheckTemplates(const fs::path& assets, const Output& out);
/// The same for skeletons, whose format is checked as well.
std::vector<std::string> CheckSkeletons(const fs::path& folder, const Output& out);
/// The same for the assets and impacts that rows name. Also reports missing prices and missing levels.
std::vector<std::string> CheckRows(const fs::path& tables, const Output& out);

}  // namespace Pack
