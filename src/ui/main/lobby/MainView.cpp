#include "ui/main/lobby/MainView.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/battle/Enemies.h"
#include "config/modes/Chapters.h"
#include "config/units/Heroes.h"
#include "engine/base/Format.h"
#include "framework/services/resources/ResManager.h"
#include "framework/services/ui/UIManager.h"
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
  ShowSprite(*imgHero, FindSprite(hero.CardIcon));
}

void MainView::OnShow() {
  const Cfg::ChapterCfg& chapter = ConfigManager::Tables()->TbChapter.DataList().front();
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

  Ui().btnChallenge->Init("挑战", [] {
    std::string text = Engine::Format(LocalModel::SwitchLanguage("{0}即将开放"), LocalModel::SwitchLanguage("挑战"));
    UIManager::Instance().ShowToast(text);
  });
}

}  // namespace App::Runtime::View
