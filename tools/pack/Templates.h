#pragma once
#include <set>

#include "Pack.h"

namespace Pack {

/// One template, as the game gets it.
struct TemplateText {
  std::string key, text;
  std::string file;  // it stands in this file, from this line on
  int line = 1;
};

/// The template of a file, or all that a file <Templates> holds. What stands in an <Each> is made once for each <Row>
/// in it, with the row's words in place of their names:
///
///   <Each>
///     <Row SUIT="Spades"/>
///     <Row SUIT="Hearts"/>
///     <BattleBurstSUIT is="SkeletonObject" space="world" skeleton="Burst" skin="SUIT"/>
///   </Each>
std::vector<TemplateText> ReadTemplates(const fs::path& file);

/// The names by which tables and templates find sprites, as "Atlas/Name".
std::set<std::string, std::less<>> SpriteNames(const Output& out);
/// What a template names has to exist. Whether components take a template's attributes only the game can tell.
std::vector<std::string> CheckTemplates(const fs::path& assets, const Output& out);
/// The same for skeletons, which also have to be written as the game reads them.
std::vector<std::string> CheckSkeletons(const fs::path& folder, const Output& out);
/// The same for the assets and impacts that rows name. Also tells of prices that were left out, and of missing levels.
std::vector<std::string> CheckRows(const fs::path& tables, const Output& out);

}  // namespace Pack
