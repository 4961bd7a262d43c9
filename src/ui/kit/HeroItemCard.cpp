/*
 * Shows a hero as a playing card and handles its taps. ShowHero sets the looks and `heroId`, while
 * Set or SetHeroCardData decides what a tap calls with that id. OnUpClick raises or lowers the
 * card and ReplaceHeroItem swaps its hero by means of the joker in the shared table. Moves along x
 * use `slide_` and moves along y use `rise_`, so a card can slide to its place while it rises or
 * drops.
 */
#include "ui/kit/HeroItemCard.h"

#include "config/ClientConstants.h"
#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/units/Heroes.h"
#include "engine/base/Log.h"
#include "features/poker/IBlackjackSystem.h"
#include "features/poker/TexsaPokerTable.h"
#include "framework/services/ui/UIManager.h"
#include "game/core/text/LocalModel.h"
#include "ui/kit/GeneralHeroItem.h"
#include "ui/kit/HeroItem.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

namespace {
constexpr float RiseHeight = 200, MoveSeconds = 0.5f;

void Tell(std::string_view text) {
  Kestrel::Core::UI::UIManager::Instance().ShowToast(LocalModel::SwitchLanguage(text));
}
}  // namespace

void HeroItemCard::Set(const HeroItemCardData& data) {
  // `heroId` is read at the tap, not here, so after a replacement the handler gets the new hero.
  Object().GetOrAdd<Engine::Button>().SetClick([this, act = data.OnClick] {
    if (act) act(heroId);
  });
}

// Hands `Replace` on in the place of `OnClick`; the `OnClick` given here is ignored.
void HeroItemCard::SetHeroCardData(const HeroItemCardData& data) { Set({.OnClick = data.Replace}); }

void HeroItemCard::OnUpClick(int32_t id) {
  // The target height is counted from the current one, so a tap during a move would leave the card
  // between its two heights.
  if (rise_.IsPlaying() || !TexsaPokerTable::Shared().AllCardIsableClick)
    return Engine::Log::Info("动画未完成，无法点击");
  // The limit holds for raising only: with five cards chosen, a raised one can still be lowered.
  if (!raised_ && GeneralHeroItem::tempListCount >= MostChosen) return Tell("最多只能选择5张卡牌");
  raised_ = !raised_;
  // From y = -50 the card goes up to 150, and the next tap brings it back to -50.
  Move(rise_, &Engine::Vector2::y, Object().Rect()->AnchoredPosition().y + (raised_ ? RiseHeight : -RiseHeight),
       MoveSeconds);
  if (auto& told = raised_ ? onSelect : onCancel) told(id);
}

void HeroItemCard::ReplaceHeroItem(int32_t id) {
  // A reference, so that setting it to 0 below uses up the joker in the table itself.
  int32_t& joker = TexsaPokerTable::Shared().jokerId;
  if (joker == 0) return Tell("请先选择小丑牌");
  const Cfg::HeroCfg* hero = Kestrel::App::Config::ConfigManager::Tables()->TbHero.GetOrDefault(id);
  auto change = GetSystem<Modules::IBlackjackSystem>()->GetJokerCardMethod(joker);
  const Cfg::HeroCfg* other = hero && change ? change(*hero) : nullptr;
  if (!other) return;  // the joker is kept for another card
  ShowHero(*other);
  // Cleared before the callback, which therefore already finds the joker used.
  joker = 0;
  if (onReplace) onReplace(id, other->Id);
}

void HeroItemCard::ShowHero(int32_t id, const std::string& skeleton, const std::string& skin,
                            const Cfg::SpriteAtlasData& flag, const Cfg::SpriteAtlasData& quality) {
  // For an id without a row in TbHero, the figure, quality and flags are still shown, but the
  // background and rank stay as they were.
  heroId = id;
  sgIcon->SetData(Engine::SkeletonSource()(skeleton), skin);
  sgIcon->Play("idle", true);
  ShowSprite(*imgQuality, FindSprite(quality));
  for (auto& image : {imgFlag, imgFlag2}) ShowSprite(*image, FindSprite(flag));
  const auto& tables = *Kestrel::App::Config::ConfigManager::Tables();
  const Cfg::HeroCfg* hero = tables.TbHero.GetOrDefault(id);
  if (!hero) return;
  ShowSprite(*imgBg, FindSprite(tables.TbAttrCommonConstant.Get(hero->Attr).HeroBg));
  txtRank->text = RankText(hero->Job);
}

void HeroItemCard::ShowHero(const Cfg::HeroCfg& hero) {
  const auto& qualities = Kestrel::App::Config::ConfigManager::Tables()->TbQualityConstant;
  ShowHero(hero.Id, hero.SpineRes, hero.Skin, hero.CornerFlag, qualities.Get(hero.Quality).FlagIcon);
}

// Animates one coordinate, chosen by `axis`, from its present value to `to`.
void HeroItemCard::Move(Engine::Tween& tween, float Engine::Vector2::* axis, float to, float seconds) {
  auto& rect = *Object().Rect();
  auto get = [&rect, axis] { return rect.AnchoredPosition().*axis; };
  auto set = [&rect, axis](float value) {
    // The position is read anew at each step and only one coordinate changed, so moves along x and
    // y don't undo each other.
    Engine::Vector2 place = rect.AnchoredPosition();
    place.*axis = value;
    rect.SetAnchoredPosition(place);
  };
  tween = Engine::TweenValue<float>(this, get, set, to, seconds);
  tween.SetEase(Engine::Ease::OutBack).SetTime(Engine::TimeMode::Real);
}

void HeroItemCard::SetX(float x) {
  // A slide still under way would overwrite the new x.
  slide_.Stop();
  Object().Rect()->SetAnchoredPosition({x, Object().Rect()->AnchoredPosition().y});
}

void HeroItemCard::SlideTo(float x) {
  slide_.Stop();
  Move(slide_, &Engine::Vector2::x, x, MoveSeconds);
}

void HeroItemCard::DropFrom(float height) {
  rise_.Stop(true);
  // Read before the card is lifted, as its y is where the drop ends. With y = 0 and a height of
  // 500, the card starts at 500 and is back at 0 after one second.
  Engine::Vector2 place = Object().Rect()->AnchoredPosition();
  Object().Rect()->SetAnchoredPosition({place.x, height});
  Move(rise_, &Engine::Vector2::y, place.y, 2 * MoveSeconds);
}

}  // namespace App::Runtime::View
