/*
 * Runs the packer from the command line: the words after the program's name choose between
 * describing the tables and making the content. Its paths, such as src/config, are relative, so it
 * has to start in the folder that holds them. The result is 0 on success, 1 after an exception or
 * after mistakes under --check, and 2 for wrong arguments.
 */
#include <iostream>

#include "Pack.h"
#include "config/Content.h"

namespace {

constexpr const char* Usage =
    "pack ASSETS CONTENT           makes the content of the game from the folder of assets\n"
    "pack --check ASSETS CONTENT   the same, but fails if templates, skeletons or rows name what doesn't exist,\n"
    "                              or if languages don't have the same texts\n"
    "pack --describe               lists the tables, and for each field its type, meaning and choices\n";

}  // namespace

int main(int count, char** words) {
  std::vector<std::string> arguments(words + 1, words + count);
  bool check = !arguments.empty() && arguments[0] == "--check";
  if (check) arguments.erase(arguments.begin());
  try {
    if (arguments == std::vector<std::string>{"--describe"}) {
      Cfg::DescribeTables(std::cout, "src/config");
      return 0;
    }
    if (arguments.size() != 2) {
      std::cerr << Usage;
      return 2;
    }
    auto mistakes = Pack::Make(arguments[0], arguments[1], "node_modules/@iconify-json");
    if (check)
      for (auto& mistake : Pack::CheckTexts(arguments[0], {"src", "backend"})) mistakes.push_back(std::move(mistake));
    for (const auto& mistake : mistakes) std::cerr << mistake << '\n';
    // Without --check the mistakes are printed too, but the result stays 0.
    return check && !mistakes.empty() ? 1 : 0;
  } catch (const std::exception& error) {
    std::cerr << error.what() << '\n';
    return 1;
  }
}
