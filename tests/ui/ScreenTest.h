#pragma once
#include <gtest/gtest.h>

#include <cstdlib>
#include <source_location>

#include "../Finger.h"
#include "../PackedTables.h"
#include "config/ConfigManager.h"
#include "engine/content/Content.h"
#include "engine/core/Template.h"
#include "engine/draw/Camera.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/ui/RecyclingList.h"
#include "framework/base/utils/SecurityUtil.h"
#include "framework/services/ui/UIManager.h"
#include "framework/services/widgets/ServiceComponents.h"
#include "game/core/GameArchitecture.h"
#include "game/core/text/LocalModel.h"
#include "ui/kit/KitComponents.h"

namespace App::Runtime {

/// The game's own templates and tables in a loop without a window, so that tests use screens as a player does. Sprites
/// are missing, unless the packed content is used to save pictures of the screens:
///
///   PICTURES=folder SIZE=540x960 LANGUAGE=Eng build/test/bin/test_ui_main --gtest_filter=Popup*
class ScreenTest : public testing::Test {
 protected:
  using Templates = std::map<std::string, std::string>;

  /// `own` adds templates to those of the game, or replaces some.
  explicit ScreenTest(const Templates& own = {}) {
    Engine::SetPersistentFolder(folder_.path + "/player");
    auto& templates = Engine::Templates::Current();
    Engine::AddCanvasElements(templates);
    Engine::AddSkeletonElements(templates);
    Kestrel::Core::UI::AddServiceComponents(templates);
    View::AddKitComponents(templates);
    templates.onMistake = [](const std::string& mistake) { ADD_FAILURE() << mistake; };
    Engine::AddContentKinds(Engine::Assets::Current());
    std::vector<Engine::SortingLayers::Entry> layers;
    for (auto layer : Engine::EnumValues<Kestrel::Core::UI::UILayer>())
      layers.push_back({std::string(Engine::EnumName(layer)), static_cast<int>(layer)});
    Engine::SortingLayers::Shared().Set(layers);
    OpenContent(own);
    Kestrel::App::Config::ConfigManager::Load(PackedTables::Get().bytes);
    LocalModel::ChangeLanguage(Engine::ParseEnum<LanguageType>(Setting("LANGUAGE")).value_or(LanguageType::Chs));
    if (!Setting("PICTURES").empty()) {
      int width = 540, height = 1080;
      std::sscanf(Setting("SIZE").c_str(), "%dx%d", &width, &height);
      Engine::Drawing::Current().renderer = Engine::MakeSoftwareRenderer(width, height);
    }
  }
  ~ScreenTest() override { GameArchitecture::Members = nullptr; }

  /// Uses the game's tables, with these instead of its own.
  static void UseTables(const std::map<std::string, std::string>& rows) {
    auto all = rows;
    all.merge(Cfg::ReadTables("assets"));
    Kestrel::App::Config::ConfigManager::Load(Cfg::PackTables(all));
  }
  /// The text of the latest toast.
  static std::string Toast() {
    std::string text;
    auto& root = *Kestrel::Core::UI::UIManager::Instance().SafeArea().Find("UIToast");
    for (Engine::SceneObject* toast : root.Children()) text = toast->GetBelow<Engine::Text>(true)->text;
    return text;
  }
  /// Opens a screen and steps until it is shown.
  template <class T>
  T& Show(std::shared_ptr<Kestrel::Core::UI::UIViewParam> param = {}) {
    auto view = loop.RunUntilDone(Kestrel::Core::UI::UIManager::Instance().OpenView<T>(std::move(param)), 5);
    if (!view) throw Engine::InvalidOperationError("The screen did not open.");
    return *view;
  }
  /// The latest open screen of a type.
  template <class T>
  T* Find() {
    auto views = Kestrel::Core::UI::UIManager::Instance().GetViews(typeid(T));
    return views.empty() ? nullptr : static_cast<T*>(views.back());
  }
  void Step(double seconds) {
    for (double end = loop.clock.unscaledTime + seconds - 1e-6; loop.clock.unscaledTime < end;) loop.Step();
  }
  /// Waits for a server's answer. Hardly any game time passes meanwhile: the server may take as long as it needs, and
  /// the game must not send further requests.
  void WaitFor(const std::function<bool()>& condition, std::source_location at = std::source_location::current()) {
    auto end = std::chrono::steady_clock::now() + std::chrono::minutes(5);
    for (; !condition(); loop.Step(1e-4f))
      if (std::chrono::steady_clock::now() > end)
        throw Engine::InvalidOperationError(fmt::format("{}:{} waits in vain.", at.file_name(), at.line()));
  }
  template <class T>
  T Answered(Engine::Task<T> task, std::source_location at = std::source_location::current()) {
    WaitFor([&] { return task.IsDone(); }, at);
    return task.Result();
  }
  /// Taps a place on the screen, given in fractions of it.
  void Tap(Engine::Vector2 at) { Finger{loop}.Tap(at); }
  /// Taps the middle of a widget.
  void Tap(const Engine::Component& widget) { Finger{loop}.Tap(widget.Object()); }
  /// Saves a picture of the screen, if the run was asked for pictures.
  void Picture(const std::string& name) {
    if (Setting("PICTURES").empty()) return;
    loop.Step();
    std::filesystem::create_directories(Setting("PICTURES"));
    Engine::Drawing::Current().renderer->Read().SavePng(Setting("PICTURES") + "/" + name + ".png");
  }

  struct Folder {
    Folder() { EXPECT_TRUE(mkdtemp(path.data())); }
    ~Folder() { std::filesystem::remove_all(path); }
    std::string path = testing::TempDir() + "screens-XXXXXX";
  } folder_;
  Engine::Log::Capture log;  // both outlive the loop, which still writes and may complain while it ends
  Engine::Loop loop;

  static std::string Read(const std::filesystem::path& path) {
    auto bytes = Engine::ReadFile(path.string()).value();
    return {bytes.begin(), bytes.end()};
  }

 private:
  static std::string Setting(const char* name) {
    const char* value = std::getenv(name);
    return value ? value : "";
  }
  static std::string PackedContent() { return Setting("PICTURES").empty() ? "" : "build/content"; }
  static Engine::CatalogEntry Entry(const std::string& kind, const std::string& name, const std::string& file,
                                    const std::string& text) {
    return {name, kind, file, static_cast<int64_t>(text.size()),
            Kestrel::Utils::Security::SHA::GetSHA256Hash(text, true)};
  }
  /// The project's own templates and skeletons, and, if pictures are saved, the rest of the packed content.
  static Engine::Catalog ListContent() {
    Engine::Catalog catalog{"1", {}};
    auto add = [&](const char* kind, const char* folder, const char* extension) {
      for (const auto& file : std::filesystem::recursive_directory_iterator(folder))
        if (const auto& path = file.path(); path.extension() == extension)
          catalog.entries.push_back(Entry(kind, path.stem(), "project/" + path.string(), Read(path)));
    };
    if (std::string packed = PackedContent(); packed.empty()) {
      add("skeleton", "assets/skeletons", ".txt");
    } else {
      catalog = Engine::Json::Read<Engine::Catalog>(Read(packed + "/catalog.json"));
      std::erase_if(catalog.entries, [](auto& entry) { return entry.kind == "template"; });
      for (auto& entry : catalog.entries) entry.file = "packed/" + entry.file;
    }
    add("template", "assets/ui", ".xml");
    return catalog;
  }
  void OpenContent(const Templates& own) {
    static const Engine::Catalog game = ListContent();  // once for all tests
    Engine::Catalog catalog = game;
    std::erase_if(catalog.entries, [&](auto& entry) { return own.contains(entry.key); });
    std::string content = folder_.path + "/content";
    auto add = [&](const std::string& kind, const std::string& name, const std::string& text) {
      Engine::WriteFile(content + "/" + name, text);
      catalog.entries.push_back(Entry(kind, name, name, text));
    };
    for (const auto& [name, text] : own) add("template", name, text);
    std::string packed = PackedContent();
    if (packed.empty()) {
      add("text", "GeneralConfig", "{}");
      Engine::SpriteSource() = [sprite = std::make_shared<Engine::Sprite>()](std::string_view) { return sprite; };
    }
    Engine::WriteFile(content + "/catalog.json", Engine::Json::Text(catalog));
    std::filesystem::create_directory_symlink(std::filesystem::current_path(), content + "/project");
    std::filesystem::create_directory_symlink(std::filesystem::current_path() / packed, content + "/packed");
    Engine::Assets::Current().Open({.folder = content});
  }
};

}  // namespace App::Runtime
