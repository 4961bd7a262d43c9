/*
 * Builds one template outside the game and shows it as a picture or in a window. Draw and Play
 * each make a loop and then a Stage, which registers the components, opens the content, and builds
 * the template under a canvas through the global Templates, with TemplateFiles supplying the text
 * of a template by its name. Mistakes met on the way gather in the Stage and are returned at the
 * end. Without content, one drawn box replaces the sprites, and lists without data get numbered
 * rows.
 */
#include "Preview.h"

#include <fstream>
#include <pugixml.hpp>

#include "config/ConfigManager.h"
#include "engine/base/Format.h"
#include "engine/base/Log.h"
#include "engine/content/Content.h"
#include "engine/ui/Layout.h"
#include "engine/ui/RecyclingList.h"
#include "engine/window/Window.h"
#include "game/core/text/LocalModel.h"

namespace View {
namespace {

using namespace Engine;

/// Stands in for a component that this program doesn't know. Accepts every attribute except those that every element
/// has.
struct UnknownComponent : Component {
  bool OnAttribute(std::string_view name, std::string_view) override {
    for (const ComponentType* type : {&TypeOf<LayoutElement>(), &TypeOf<LineLayout>(), &TypeOf<Image>(),
                                      &TypeOf<CanvasGroup>(), &TypeOf<ToggleGroup>()})
      if (type->Find(name)) return false;
    return name != "fit";
  }
};

std::string Read(const std::filesystem::path& path) {
  std::ifstream file(path, std::ios::binary);
  return {std::istreambuf_iterator<char>(file), {}};
}

class TemplateFiles {
 public:
  // Files are known by their name without extension, and a later one replaces an earlier one of
  // the same name. The file named in the options is entered last and so wins, whatever its
  // extension.
  TemplateFiles(const Options& options, Templates& templates) : templates_(templates) {
    auto take = [this](const std::filesystem::directory_entry& entry) {
      if (entry.path().extension() == ".xml") files_[entry.path().stem().string()] = entry.path();
    };
    for (const auto& folder : options.folders)
      if (std::filesystem::is_directory(folder))
        for (const auto& entry : std::filesystem::recursive_directory_iterator(folder)) take(entry);
    // For a file in another folder, also load the templates beside it.
    std::filesystem::path file = options.name;
    if (!std::filesystem::is_regular_file(file)) return;
    // A bare file name has an empty parent path, hence the absolute one.
    for (const auto& entry : std::filesystem::directory_iterator(std::filesystem::absolute(file).parent_path()))
      take(entry);
    files_[file.stem().string()] = file;
  }

  std::optional<Templates::Source> Find(std::string_view name) {
    auto file = files_.find(name);
    if (file == files_.end()) return std::nullopt;
    Templates::Source source{Read(file->second), file->second.string()};
    pugi::xml_document document;
    // Unknown components have to be registered before the caller gets the text and builds from it.
    if (document.load_buffer(source.text.data(), source.text.size())) Admit(document);
    return source;
  }

 private:
  /// Accepts components of modules that this program does not use.
  void Admit(const pugi::xml_node& node) {
    for (const char* attribute : {"controller", "component"}) {
      std::string name = node.attribute(attribute).value();
      // A value starting with "${" is a placeholder and names no component yet. A name added below
      // is found from then on, and so reported just once.
      if (name.empty() || name.starts_with("${") || templates_.components.Find(name)) continue;
      Log::Info("{} is not known here: the template is drawn without it.", name);
      templates_.components.Add(name, TypeOf<UnknownComponent>());
    }
    for (const pugi::xml_node& child : node.children()) Admit(child);
  }

  Templates& templates_;
  std::map<std::string, std::filesystem::path, std::less<>> files_;
};

/// Replaces every sprite if there is no content: a box with rounded corners.
SpriteRef RoundBox() {
  constexpr int Size = 48;
  constexpr float Radius = 20;
  Pixels pixels(Size, Size, {0.33f, 0.28f, 0.5f, 1});
  for (int y = 0; y < Size; ++y) {
    for (int x = 0; x < Size; ++x) {
      Vector2 from{std::abs(static_cast<float>(x) + 0.5f - Size / 2),
                   std::abs(static_cast<float>(y) + 0.5f - Size / 2)};
      // Only the part of the distance beyond 4 units from the middle counts towards the corner.
      // The outermost corner pixel has 19.5 in both directions, length 27.6, and becomes clear;
      // the middle of an edge has 19.5 and 0, and 20 - 19.5 + 0.5 = 1 keeps it solid.
      Vector2 corner{std::max(from.x - (Size / 2 - Radius), 0.0f), std::max(from.y - (Size / 2 - Radius), 0.0f)};
      pixels.At(x, y)[3] = static_cast<uint8_t>(std::clamp(Radius - corner.Length() + 0.5f, 0.0f, 1.0f) * 255);
    }
  }
  auto sprite = std::make_shared<Sprite>();
  sprite->texture = std::make_shared<Texture>(std::move(pixels));
  sprite->rect = {0, 0, Size, Size};
  // 22 of 48 units on each side keep the curve of 20 out of the stretched middle.
  sprite->borderLeft = sprite->borderRight = sprite->borderTop = sprite->borderBottom = Radius + 2;
  return sprite;
}

void OpenContent(const std::filesystem::path& folder) {
  if (!std::filesystem::exists(folder / "catalog.json")) {
    Log::Warning("There is no content in {}: boxes stand for sprites.", folder.string());
    SpriteSource() = [box = RoundBox()](std::string_view) { return box; };
    return;
  }
  Assets& assets = Assets::Current();
  AddContentKinds(assets);
  assets.Open({.folder = folder.string()});
  if (assets.Has("AllConfigData"))  // pieces take their looks and texts from the tables
    Kestrel::App::Config::ConfigManager::Load(assets.LoadNow<Bytes>("AllConfigData")->data);
  App::Runtime::LocalModel::UseWords();
}

/// Gives lists without a controller some rows. "{0}" in their texts counts them.
void FillLists(SceneObject& screen, int rows) {
  for (auto* list : screen.GetAllBelow<RecyclingList>()) {
    if (list->bind || list->Count() > 0) continue;
    auto patterns = std::make_shared<std::map<std::string, std::string>>();
    // The first text seen under each name is kept as the pattern, because the cell's own text is
    // overwritten. With the pattern "Level {0}", a cell that showed "Level 1" for index 0 can so
    // become "Level 8" for index 7.
    list->bind = [patterns](SceneObject& cell, int index) {
      for (auto* text : cell.GetAllBelow<Text>(true)) {
        auto& pattern = patterns->try_emplace(text->Object().name, text->text).first->second;
        text->text = Format(pattern, index + 1);
      }
    };
    list->SetCount(rows);
  }
}

/// The template on a canvas, with everything that it needs.
struct Stage {
  // The order matters: components and the source must be in place before Build. The callbacks hold
  // a pointer to this Stage, so it must not be moved.
  Stage(const Options& options, std::unique_ptr<Renderer> renderer) : files(options, Templates::Current()) {
    auto& templates = Templates::Current();
    AddComponents(templates);
    templates.onMistake = [this](const std::string& mistake) { mistakes.push_back(mistake); };
    OpenContent(options.content);
    templates.source = [this](std::string_view name) { return files.Find(name); };

    Drawing::Current().renderer = std::move(renderer);
    auto& canvas = SceneObject::Create("Canvas").Add<Canvas>();
    SceneObject& wall = SceneObject::Create("wall", &canvas.Object());
    wall.Add<RectTransform>().Stretch();
    wall.Add<Image>().color = {0.2f, 0.17f, 0.31f, 1};  // so that popups and dark pieces are visible
    screen = templates.Build(std::filesystem::path(options.name).stem().string());
    shown = &screen->Instantiate(&canvas.Object());
    RectTransform& rect = *shown->Rect();
    if (rect.OwnSize(Axis::Horizontal) < 0 && rect.OwnSize(Axis::Vertical) < 0 && !shown->Get<LayoutGroup>())
      rect.Stretch();  // fills the screen
    FillLists(*shown, options.rows);
  }

  TemplateFiles files;
  std::vector<std::string> mistakes;
  std::unique_ptr<Template> screen;
  SceneObject* shown;
};

}  // namespace

std::vector<std::string> Draw(const Options& options) {
  Loop loop;
  Stage stage(options, MakeSoftwareRenderer(options.width, options.height));
  loop.Step();
  for (const std::string& name : options.clicks) {
    SceneObject* widget = stage.shown->FindBelow(name);
    if (!widget || !PointerEvents::Click(*widget)) stage.mistakes.push_back("'" + name + "' takes no click");
    loop.Step();
  }
  // One step was done before the clicks, so the default of 2 frames adds one more; each click has
  // added its own.
  for (int frame = 1; frame < options.frames; ++frame) loop.Step();
  Drawing::Current().renderer->Read().SavePng(options.out.string());
  return stage.mistakes;
}

std::vector<std::string> Play(const Options& options) {
  Loop loop;
  // The window comes before the stage, which takes its renderer and is destroyed first.
  Window window(options.name, options.width, options.height);
  Stage stage(options, window.MakeRenderer());
  loop.Run();
  return stage.mistakes;
}

}  // namespace View
