/*
 * Shows the buffs an encounter offers and reports the one that is picked. OnShow filters the
 * offered list, creates as many cards as there are buffs left and gives each its buff and a click
 * action. A click passes the encounter's position and the buff's id to the buff controller, then
 * closes the screen.
 */
#include "features/dungeons/secret/screens/SecretBuffView.h"

#include "features/dungeons/secret/SecretDungeonBuffCtrl.h"
#include "features/dungeons/secret/screens/SecretCards.h"
#include "game/core/looks/IQualityModel.h"
#include "game/core/text/Text.h"
#include "game/interfaces/dungeons/secret/ISecretDungeonSystem.h"
#include "ui/kit/AttrText.h"
#include "ui/kit/Children.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

using namespace Modules;

static std::string Level(int32_t level) { return Text("Lv.{0}", level); }

void SecretBuffItem::Show(const SecretBuffData& data, Action action) {
  const Cfg::SecretBuffCfg& row = *data.Cfg;
  ShowSprite(*imgQuality, FindSprite(Qualities().GetJokerBg(row.Quality)));
  ShowSprite(*imgIcon, FindSprite(row.Icon));
  txtName->text = Text(row.Name);
  txtDes->text = AttrName(row.Effect.Type);
  // The total that the player already has, left empty at level 0. At level 2 with a value of 50 it
  // is 100, and the gain of one more level follows in green.
  std::string owned = data.Lvl > 0 ? AttrValue(row.Effect.Type, int64_t{data.Lvl} * row.Effect.Value) : "";
  txtAdd->text = owned + InColor("#17aa2d", AttrGain(row.Effect.Type, row.Effect.Value));
  objUpgrade->SetActive(data.Lvl > 0);
  txtOriginLvl->text = data.LvlDesc();
  // An owned buff shows its step, such as "Lv.2" to "Lv.3"; a new one shows only "Lv.1" through
  // txtLvl.
  txtUpgradeLvl->text = Level(data.Lvl + 1);
  txtLvl->Object().SetActive(data.Lvl == 0);
  txtLvl->text = Level(1);
  // The handler keeps its own copy of the buff, because the vector in OnShow is gone by the time
  // of the click.
  btnClick->SetClick([data, action = std::move(action)] { action(data); });
}

void SecretBuffView::OnShow() {
  std::vector<SecretBuffData> buffs = Params().SecretBuffDataList;
  // Show dereferences the row, so buffs without one must go before the cards are counted.
  std::erase_if(buffs, [](const SecretBuffData& buff) { return !buff.Cfg; });
  auto cards = ShowChildren(*Ui().secretBuffItemList, static_cast<int>(buffs.size()));
  for (size_t i = 0; i < cards.size(); ++i)
    cards[i]->Get<SecretBuffItem>()->Show(buffs[i], [this, pos = Params().Pos](const SecretBuffData& buff) {
      GetSystem<ISecretDungeonSystem>()->BuffCtrl().AddBuff(pos, buff.Id);
      Close();
    });
  DropIn(cards);
  Ui().host->Play("appear");
  Ui().host->Queue("idle", true);
}

}  // namespace App::Runtime::View
