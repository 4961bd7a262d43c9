/*
 * Fills the list of buffs that the player is shown during a run. The screen copies the buffs from
 * its parameters, drops those without a config row and hands the rest to the list adapter, whose
 * items draw themselves in Set. An empty result switches on a placeholder object.
 */
#include "features/dungeons/secret/screens/SecretBuffIntroView.h"

#include "config/Enumerations.h"
#include "features/dungeons/secret/screens/SecretCards.h"
#include "game/core/looks/IQualityModel.h"
#include "game/core/text/Text.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

using namespace Modules;

// Reads data.Cfg without a check, so the caller has to remove buffs without a row first, as OnShow
// does.
void SecretBuffIntroItem::Set(const SecretBuffData& data) {
  ShowSprite(*imgQuality, FindSprite(Qualities().GetJokerIntroBg(data.Cfg->Quality)));
  ShowSprite(*imgIcon, FindSprite(data.Cfg->Icon));
  static const std::map<Cfg::QualityType, uint32_t> bands{
      {Cfg::QualityType::N, 0x269871}, {Cfg::QualityType::SR, 0x7958DF}, {Cfg::QualityType::SSR, 0xCF8639}};
  auto band = bands.find(data.Cfg->Quality);
  // Qualities that are not in the map get the fallback colour 0x2272DE.
  imgQualityTitle->color = Engine::Color::Rgb(band == bands.end() ? 0x2272DE : band->second);
  txtName->text = Text(data.Cfg->Name);
  txtLvl->text = data.LvlDesc();
  txtDesc->text = data.LevelDesc();
}

void SecretBuffIntroView::OnCreate() {
  Ui().btnReturn->SetClick([this] { Close(); });
}

void SecretBuffIntroView::OnShow() {
  std::vector<SecretBuffData> buffs = Params().secretBuffDataList;
  std::erase_if(buffs, [](const SecretBuffData& buff) { return !buff.Cfg; });
  Ui().txtTitle->text = Text("增益效果");
  // Has to come before SetItems, which takes the vector by move and leaves nothing reliable to
  // test.
  Ui().objEmpty->SetActive(buffs.empty());
  ListAdapter<SecretBuffIntroItem, SecretBuffData>::On(*Ui().secretBuffIntroGridAdapter).SetItems(std::move(buffs));
}

}  // namespace App::Runtime::View
