/*
 * Lets the player pick one effect from a row of cards. OnShow makes a card for each effect that
 * isn't null and gives it a click handler. A click sends the effect's id to the dungeon system,
 * closes the screen and runs the finish callback, if there is one.
 */
#include "features/dungeons/secret/screens/SecretEffectView.h"

#include "features/dungeons/secret/screens/SecretCards.h"
#include "game/core/looks/IQualityModel.h"
#include "game/core/text/Text.h"
#include "game/interfaces/dungeons/secret/ISecretDungeonSystem.h"
#include "ui/kit/Children.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

using namespace Modules;

void SecretEffectItem::Show(const Cfg::SecretEffectCfg& row, std::function<void()> action) {
  ShowSprite(*imgQuality, FindSprite(Qualities().GetJokerBg(row.Quality)));
  ShowSprite(*imgIcon, FindSprite(row.Icon));
  txtName->text = Text(row.Name);
  txtDesc->text = Text(row.Desc);
  btnClick->SetClick(std::move(action));
}

void SecretEffectView::OnShow() {
  // A copy, so that erasing the nulls leaves the parameters as they were. It has to happen before
  // the cards are counted, because cards[i] and effects[i] share an index.
  auto effects = Params().SecretEffectDataList;
  std::erase(effects, nullptr);
  auto cards = ShowChildren(*Ui().secretEffectItemList, static_cast<int>(effects.size()));
  for (size_t i = 0; i < cards.size(); ++i)
    cards[i]->Get<SecretEffectItem>()->Show(*effects[i], [this, id = effects[i]->Id] {
      GetSystem<ISecretDungeonSystem>()->SelectLifeEvent(Params().Pos, id).Forget();
      Close();
      if (Params().FinishAction) Params().FinishAction();
    });
  DropIn(cards);
}

}  // namespace App::Runtime::View
