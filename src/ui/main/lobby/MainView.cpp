#include "ui/main/lobby/MainView.h"

#include "config/ClientConstants.h"
#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/battle/Enemies.h"
#include "config/modes/Chapters.h"
#include "config/units/Heroes.h"
#include "engine/base/Format.h"
#include "framework/services/resources/ResManager.h"
#include "game/core/chapters/IChapterModel.h"
#include "game/core/text/LocalModel.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {
namespace {

using Kestrel::App::Config::ConfigManager;
using Kestrel::Core::Manager::ResManager;

/// The best hero of each suit that every player has, the best first.
std::vector<const Cfg::HeroCfg*> BestHeroes() {
  std::map<Cfg::HeroAttrType, const Cfg::HeroCfg*> bySuit;
  for (const Cfg::HeroCfg& hero : ConfigManager::Tables()->TbHero.DataList()) {
    auto& best = bySuit[hero.Attr];
    if (hero.DefaultUnlock && (!best || hero.Quality >= best->Quality)) best = &hero;
  }
  std::vector<const Cfg::HeroCfg*> heroes;
  for (auto& [suit, hero] : bySuit)
    if (hero) heroes.push_back(hero);
  std::ranges::sort(heroes, std::greater(), [](auto* hero) { return std::pair(hero->Quality, hero->Job); });
  return heroes;
}

/// The one after the highest passed, or the last.
const Cfg::ChapterCfg& NextChapter(const Modules::ChapterData& data) {
  const auto& chapters = ConfigManager::Tables()->TbChapter;
  int32_t passed = data.HighestPassedChapterCfgId;
  const Cfg::ChapterCfg* next = chapters.GetOrDefault(passed + 1);
  if (!next) next = chapters.GetOrDefault(passed);
  return next ? *next : chapters.DataList().back();  // the tables have lost the player's
}

void ShowFigure(Engine::Ref<Engine::SkeletonGraphic> figure, const std::string& address) {
  ResManager::LoadAssetAsync<Engine::SkeletonData>(address, [figure](std::shared_ptr<Engine::SkeletonData> data) {
    if (!figure || !data) return;
    figure->SetData(data);
    figure->Play("idle", true);
  });
}

}  // namespace

void LobbyCard::Set(const Cfg::HeroCfg& hero) {
  std::string_view rank = Engine::EnumName(hero.Job);
  txtRank->text = rank.starts_with("Number") ? rank.substr(6) : rank;
  const auto* quality = ConfigManager::Tables()->TbQualityConstant.GetOrDefault(hero.Quality);
  if (quality) ShowSprite(*Object().Get<Engine::Image>(), FindSprite(quality->HeroBg));
  ShowSprite(*imgSuit, FindSprite(hero.AttrIcon));
  ShowSprite(*imgHero, FindSprite(hero.Portrait));
}

void MainView::OnShow() {
  const Cfg::ChapterCfg& chapter = NextChapter(GetModel<Modules::IChapterModel>()->NormalChapterData());
  Ui().txtChapter->text = Engine::Format(LocalModel::SwitchLanguage("第{0}章"), chapter.Id);
  Ui().txtName->text = LocalModel::SwitchLanguage(chapter.Name);

  std::vector<std::string> enemies;
  if (chapter.EnemyChapterId_Ref)
    for (const Cfg::EnemyCfg* enemy : chapter.EnemyChapterId_Ref->NewEnemyList_Ref) enemies.push_back(enemy->SpineRes);
  auto figures = Ui().enemies->GetAllBelow<Engine::SkeletonGraphic>(true);
  for (size_t i = 0; i < figures.size(); ++i) {
    figures[i]->Object().SetActive(i < enemies.size());
    if (i < enemies.size()) ShowFigure(*figures[i], enemies[i]);
  }

  auto heroes = BestHeroes();
  std::array cards{Ui().middle.Get(), Ui().left.Get(), Ui().right.Get()};
  for (size_t i = 0; i < std::min(cards.size(), heroes.size()); ++i) cards[i]->Set(*heroes[i]);

  Ui().btnChallenge->Set({}, "挑战", chapter.EnterCost, {}, {}, true);
}

}  // namespace App::Runtime::View
