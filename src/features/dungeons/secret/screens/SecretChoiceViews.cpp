/*
 * Implements the choices and lists that open on the isles: offered buffs, owned buffs, camp fire
 * effects and enemies. The screens share one pattern: take the data from the parameters, drop
 * entries without a config row where these can occur, create the children and fill them by index.
 * Choice cards carry an action that reports the pick to the dungeon system and closes the screen.
 * The enemy screen instead runs callbacks that its opener supplied.
 */
#include "features/dungeons/secret/screens/SecretChoiceViews.h"

#include "engine/base/Format.h"
#include "features/dungeons/secret/ISecretDungeonSystem.h"
#include "features/dungeons/secret/SecretDungeonBuffCtrl.h"
#include "game/core/looks/IQualityModel.h"
#include "game/core/text/LocalModel.h"
#include "ui/kit/AttrText.h"
#include "ui/kit/Children.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

using namespace Modules;

static const IQualityModel& Qualities() { return *GameArchitecture::Interface().GetModel<IQualityModel>(); }
// The pattern is translated first and filled afterwards, so a translation has to keep the {0}.
static std::string Level(int32_t level) { return Engine::Format(LocalModel::SwitchLanguage("Lv.{0}"), level); }

/// Cards fall in one after the other.
static void DropIn(const std::vector<Engine::SceneObject*>& cards) {
  for (size_t i = 0; i < cards.size(); ++i) {
    // A card may still be moving from an earlier showing; without this the old tween would compete
    // with the new one over the scale.
    Engine::StopTweens(cards[i]);
    // Starts flat in x and y, since the delayed tween leaves a waiting card at whatever scale it
    // has.
    cards[i]->SetLocalScale({0, 0, 1});
    // Starts are staggered by 0.1 s: the third card has index 2, waits 0.2 s and is done after 0.5
    // s.
    Engine::TweenScale(*cards[i], {1, 1, 1}, 0.3f)
        .SetEase(Engine::Ease::OutBack)
        .SetDelay(0.1f * static_cast<float>(i))
        .SetTime(Engine::TimeMode::Real);
  }
}

// --- The buffs of an encounter

void SecretBuffItem::Show(const SecretBuffData& data, Action action) {
  // The row must exist; OnShow removes buffs without one before any card is filled.
  const Cfg::SecretBuffCfg& row = *data.Cfg;
  ShowSprite(*imgQuality, FindSprite(Qualities().GetJokerBg(row.Quality)));
  ShowSprite(*imgIcon, FindSprite(row.Icon));
  txtName->text = LocalModel::SwitchLanguage(row.Name);
  txtDes->text = AttrName(row.Effect.Type);
  // Multiplied in 64 bits so that a large value doesn't overflow. Level 3 with a value of 40 gives
  // 120 as the owned amount, followed by "+" and the formatted 40; at level 0 only the gain is
  // shown.
  std::string owned = data.Lvl > 0 ? AttrValue(row.Effect.Type, int64_t{data.Lvl} * row.Effect.Value) : "";
  txtAdd->text = owned + InColor("#8FF09A", "+" + AttrValue(row.Effect.Type, row.Effect.Value));
  objUpgrade->SetActive(data.Lvl > 0);
  txtOriginLvl->text = data.LvlDesc();
  txtUpgradeLvl->text = Level(data.Lvl + 1);
  // The single level label is for new buffs; the pair of old and new level above is for owned
  // ones.
  txtLvl->Object().SetActive(data.Lvl == 0);
  txtLvl->text = Level(1);
  // Both the buff and the action are kept in the button, as the caller's vector ends with OnShow.
  btnClick->SetClick([data, action = std::move(action)] { action(data); });
}

void SecretBuffView::OnShow() {
  std::vector<SecretBuffData> buffs = Params().SecretBuffDataList;
  std::erase_if(buffs, [](const SecretBuffData& buff) { return !buff.Cfg; });
  auto cards = ShowChildren(*Ui().secretBuffItemList, static_cast<int>(buffs.size()));
  // Cards and buffs share the index, which holds because the children were requested after the
  // filtering.
  for (size_t i = 0; i < cards.size(); ++i)
    cards[i]->Get<SecretBuffItem>()->Show(buffs[i], [this, pos = Params().Pos](const SecretBuffData& buff) {
      // The position was copied when the card was filled, and the buff comes from the card, so
      // only the id and position travel to the system.
      GetSystem<ISecretDungeonSystem>()->BuffCtrl().AddBuff(pos, buff.Id);
      Close();
    });
  DropIn(cards);
  Ui().host->Play("appear");
  Ui().host->Queue("idle", true);
}

// --- All buffs of the run

void SecretBuffIntroItem::Set(const SecretBuffData& data) {
  ShowSprite(*imgQuality, FindSprite(Qualities().GetJokerIntroBg(data.Cfg->Quality)));
  ShowSprite(*imgIcon, FindSprite(data.Cfg->Icon));
  static const std::map<Cfg::QualityType, const char*> bands{
      {Cfg::QualityType::N, "#269871"}, {Cfg::QualityType::SR, "#7958DF"}, {Cfg::QualityType::SSR, "#CF8639"}};
  auto band = bands.find(data.Cfg->Quality);
  // Parse gives a result that is dereferenced at once, so the colour strings here have to be
  // valid. Qualities outside the map use "#2272DE".
  imgQualityTitle->color = *Engine::Color::Parse(band == bands.end() ? "#2272DE" : band->second);
  txtName->text = LocalModel::SwitchLanguage(data.Cfg->Name);
  txtLvl->text = data.LvlDesc();
  txtDesc->text = data.LevelDesc();
}

void SecretBuffIntroView::OnCreate() {
  Ui().btnReturn->SetClick([this] { Close(); });
}

void SecretBuffIntroView::OnShow() {
  std::vector<SecretBuffData> buffs = Params().secretBuffDataList;
  // The items read the row without a check. Filtering also makes the placeholder appear when only
  // buffs without a row were passed.
  std::erase_if(buffs, [](const SecretBuffData& buff) { return !buff.Cfg; });
  Ui().txtTitle->text = LocalModel::SwitchLanguage("增益效果");
  Ui().objEmpty->SetActive(buffs.empty());
  ListAdapter<SecretBuffIntroItem, SecretBuffData>::On(*Ui().secretBuffIntroGridAdapter).SetItems(std::move(buffs));
}

// --- What a camp fire does for the wall

void SecretEffectItem::Show(const Cfg::SecretEffectCfg& row, std::function<void()> action) {
  ShowSprite(*imgQuality, FindSprite(Qualities().GetJokerBg(row.Quality)));
  ShowSprite(*imgIcon, FindSprite(row.Icon));
  txtName->text = LocalModel::SwitchLanguage(row.Name);
  txtDesc->text = LocalModel::SwitchLanguage(row.Desc);
  // Unlike the buff card, the action takes no argument; the screen has already bound the effect's
  // id into it.
  btnClick->SetClick(std::move(action));
}

void SecretEffectView::OnShow() {
  auto effects = Params().SecretEffectDataList;
  // The list holds pointers to rows, and the loop dereferences them, so null ones are removed
  // first.
  std::erase(effects, nullptr);
  auto cards = ShowChildren(*Ui().secretEffectItemList, static_cast<int>(effects.size()));
  for (size_t i = 0; i < cards.size(); ++i)
    cards[i]->Get<SecretEffectItem>()->Show(*effects[i], [this, id = effects[i]->Id] {
      // The request is started and not awaited; the screen closes without waiting for its result.
      GetSystem<ISecretDungeonSystem>()->SelectLifeEvent(Params().Pos, id).Forget();
      Close();
      // The opener's follow-up is optional and runs after the request has been started.
      if (Params().FinishAction) Params().FinishAction();
    });
  DropIn(cards);
}

// --- Enemies

void SecretEnemyView::OnShow() {
  Ui().txtTitle->text = LocalModel::SwitchLanguage("本层怪物");
  Ui().dungeonEnemyItemCtrl->Show(Params().enemyDataDataList);
  const auto& rewards = Params().generalItemModelList;
  // The reward cells are matched to the number of rewards, so an empty list leaves no cells to
  // fill.
  auto cells = ShowChildren(*Ui().generalListAdapter, static_cast<int>(rewards.size()));
  for (size_t i = 0; i < cells.size(); ++i) cells[i]->Get<GeneralItem>()->Set(rewards[i]);
  // Labels and callbacks both come from the opener, so the same screen can serve different
  // questions.
  Ui().btnCancel->Init(Params().btnCancelStr, [this] { End(Params().BtnCancelCallback); });
  Ui().btnSure->Init(Params().btnSureStr, [this] { End(Params().BtnSureCallback); });
}

void SecretEnemyView::OnClose() {
  Ui().dungeonEnemyItemCtrl->Close();  // it holds their pictures
  Screen::OnClose();
}

void SecretEnemyView::End(const std::function<void()>& action) {
  // The callback may be empty, in which case the button just closes the screen. Otherwise it runs
  // first, while the screen and its parameters are still open.
  if (action) action();
  Close();
}

}  // namespace App::Runtime::View
