/*
 * Turns the command line into Options, hands them to Draw or Play, and makes the exit code from
 * the outcome: 0 if no mistakes came back, 1 if some did, 2 for wrong arguments or another
 * standard exception. In picture mode it also prints the path of the file.
 */
#include <iostream>

#include "Preview.h"
#include "engine/base/Errors.h"
#include "engine/base/Numbers.h"

namespace {

constexpr const char* Usage =
    "view TEMPLATE [--out FILE.png] [--size 540x1080] [--frames N] [--content FOLDER] [--rows N] [--click NAME]...\n"
    "view TEMPLATE --window [--size 540x1080] [--content FOLDER] [--rows N]\n"
    "Draws a template of assets/ui, or a template file, to a picture, with N rows in each list, after clicks on the\n"
    "widgets named; or opens it in a window, to be tried out. Exits with 1 if the template has mistakes.\n";

View::Options Parse(const std::vector<std::string>& words) {
  View::Options options;
  auto number = [](std::string_view text) {
    auto value = Engine::ParseNumber<int>(text);
    // Nothing below 1 or above 16384 passes, for sizes, frames and rows alike.
    if (!value || *value < 1 || *value > 16384) throw Engine::ArgumentError("'" + std::string(text) + "' is no number");
    return *value;
  };
  for (size_t i = 0; i < words.size(); ++i) {
    const std::string& word = words[i];
    if (!word.starts_with("--")) {
      // If several templates are named, the last one counts.
      options.name = word;
      continue;
    }
    if (word == "--window") {
      options.window = true;
      continue;
    }
    if (i + 1 == words.size()) throw Engine::ArgumentError(word + " needs a value");
    // Takes the next word as the value, whatever it looks like, and moves past it.
    const std::string& value = words[++i];
    if (word == "--out") {
      options.out = value;
    } else if (word == "--content") {
      options.content = value;
    } else if (word == "--click") {
      options.clicks.push_back(value);
    } else if (word == "--frames") {
      options.frames = number(value);
    } else if (word == "--rows") {
      options.rows = number(value);
    } else if (word == "--size") {
      // For "540x1080" this is 3, which gives 540 and 1080. Without an x, the height is read from
      // an empty text, which is refused as no number.
      size_t cross = std::min(value.find('x'), value.size());
      options.width = number(value.substr(0, cross));
      options.height = number(cross < value.size() ? value.substr(cross + 1) : "");
    } else {
      throw Engine::ArgumentError("there is no option " + word);
    }
  }
  if (options.name.empty()) throw Engine::ArgumentError("no template is named");
  // For "some/folder/Shop.xml" this is "Shop.png" in the current folder.
  if (options.out.empty()) options.out = std::filesystem::path(options.name).stem().string() + ".png";
  return options;
}

}  // namespace

int main(int count, char** words) {
  if (count == 2 && std::string_view(words[1]) == "--help") {
    std::cout << Usage;
    return 0;
  }
  try {
    View::Options options = Parse({words + 1, words + count});
    auto mistakes = options.window ? View::Play(options) : View::Draw(options);
    if (!options.window) std::cout << options.out.string() << '\n';
    return mistakes.empty() ? 0 : 1;
  } catch (const Engine::ArgumentError& error) {
    std::cerr << error.what() << '\n' << Usage;
    return 2;
  } catch (const std::exception& error) {
    std::cerr << error.what() << '\n';
    return 2;
  }
}
