// Shows the whole game in one language: saves pictures of it, and prints texts that don't sit well (see Tour.h). Build
// it with `ninja -C build/play tour`, once ./play has made that folder, and run it from the project's folder:
//
//   build/play/bin/tour out FOLDER language GER part PART [size 540x1080]
//
// Languages: Chs Eng FTC JP KOR GER FR SPA ITA POR RU. Parts:
// - start: from the program's start to the lobby: title, login, terms, servers, notices, questions
// - tutorial: what a new player is taught, through his first battle
// - battle: a chapter with all that it opens, then every hero, joker, bond, enemy and rule in its place, all results
// - modes: each mode's display and offer of heroes
// - cards: the poker hall and its games
// - lobby: whatever taps lead to from the lobby; more words: who new|grown|rich, minutes 8, pay 1, only SCREENS
#include <filesystem>
#include <iostream>

#include "Backend.h"
#include "Tour.h"
#include "app/Game.h"
#include "app/main_scene/GameStart.h"
#include "config/ConfigManager.h"
#include "config/Items.h"
#include "config/Tables.h"
#include "config/modes/Chapters.h"
#include "engine/core/Scenes.h"
#include "engine/storage/Storage.h"
#include "features/activities/days/ISevenDayLoginSystem.h"
#include "game/core/GameArchitecture.h"
#include "game/core/StaticHelper.h"
#include "game/core/text/LocalModel.h"
#include "game/interfaces/chapters/IChapterSystem.h"
#include "net/feature_api/ApiEndPoint.h"
#include "net/feature_api/DeveloperApi.h"

namespace {

using namespace App::Runtime;

/// Gives the player every chapter and item.
void MakeRich(Tour& tour) {
  auto& game = GameArchitecture::Interface();
  auto tables = Kestrel::App::Config::ConfigManager::Tables();
  for (const auto& chapter : tables->TbChapter.DataList())
    if (chapter.Id % 1000 <= 12) game.GetSystem<Modules::IChapterSystem>()->GMChapterSetHighestPassed(chapter.Id);
  tour.Wait(10);
  int given = 0;
  for (const auto& item : tables->Item.DataList()) {
    game.GetUtility<ApiEndPoint>()->GMApi->GMAddItem(item.ID, item.MonitorChange ? 100000 : 30, false);
    if (++given % 20 == 0) tour.Wait(1);
  }
  tour.Wait(60);
}

void EnterLobby(Tour& tour) {
  tour.Until(
      [] {
        auto* start = Engine::Scenes::Current().FindComponent<GameStart>();
        return start && start->IsReady();
      },
      20000);
  tour.Wait(60);
  GameArchitecture::Interface().GetModel<Modules::ISevenDayLoginModel>()->SetPopupAlreadyAppeared(true);
}

void Show(Tour& tour, const std::string& part, std::map<std::string, std::string>& options) {
  if (part == "start") return TourStart(tour);
  if (part == "tutorial") return TourTutorial(tour);
  EnterLobby(tour);
  Helper::StaticHelper::IsCanPay = options.contains("pay");
  if (options["who"] == "rich") MakeRich(tour);
  if (part == "battle") TourBattle(tour);
  if (part == "modes") TourModes(tour);
  if (part == "cards") TourCards(tour);
  if (part == "lobby") TourLobby(tour, std::stod(options["minutes"]), options["only"]);
}

}  // namespace

int main(int count, char** words) {
  std::map<std::string, std::string> options{{"size", "540x1080"}, {"who", "grown"}, {"minutes", "8"}};
  for (int i = 1; i + 1 < count; i += 2) options[words[i]] = words[i + 1];
  const std::string folder = options["out"], part = options["part"];
  auto language = Engine::ParseEnum<LanguageType>(options["language"]);
  int width = 0, height = 0;
  if (folder.empty() || !language || std::sscanf(options["size"].c_str(), "%dx%d", &width, &height) != 2) {
    std::cerr << "tour out FOLDER language Chs|Eng|FTC|JP|KOR|GER|FR|SPA|ITA|POR|RU part "
                 "start|tutorial|battle|modes|cards|lobby\n";
    return 2;
  }
  Engine::Log::SetSink([](Engine::Log::Level level, std::string_view text) {
    if (level >= Engine::Log::Level::Warning) std::cerr << text << '\n';
  });
  std::filesystem::remove_all(folder + "/device");  // the player of an earlier tour, unknown to this server
  std::filesystem::create_directories(folder);
  Engine::SetPersistentFolder(folder + "/device");

  Backend::Server server({.content = "build/content",
                          .grown = options["who"] != "new" && part != "tutorial",
                          .tutorial = part == "tutorial",
                          .developer = true});
  Tour tour(folder, width, height);
  LocalModel::ChangeLanguage(*language);
  Kestrel::App::Game game({.content = "build/content", .server = server.Address()});
  Show(tour, part, options);
  return 0;
}
