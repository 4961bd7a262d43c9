#pragma once
#include "engine/core/Tween.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/ui/Widgets.h"
#include "game/core/GameArchitecture.h"

namespace Cfg {
struct HeroCfg;
struct SpriteAtlasData;
}  // namespace Cfg

namespace App::Runtime::View {

/// What a tap on a card does: `OnClick` in a hand, `Replace` where jokers change cards.
struct HeroItemCardData {
  std::function<void(int32_t heroId)> OnClick, Replace;
};

/// A hero in the hand of a card game. A tap raises the card, which chooses it, or lowers it again.
class HeroItemCard : public Engine::Component, public GameController {
 public:
  static constexpr int MostChosen = 5;

  int32_t heroId = 0;
  Engine::Ref<Engine::SkeletonGraphic> sgIcon;
  Engine::Ref<Engine::Image> imgQuality, imgFlag, imgFlag2, imgBg;
  Engine::Ref<Engine::Text> txtRank;
  std::function<void(int32_t heroId)> onSelect, onCancel;
  std::function<void(int32_t heroId, int32_t newHeroId)> onReplace;

  void Set(const HeroItemCardData& data);
  void SetHeroCardData(const HeroItemCardData& data);
  void OnUpClick(int32_t heroId);
  /// Turns the card into what the chosen joker makes of it.
  void ReplaceHeroItem(int32_t heroId);

  void ShowHero(int32_t heroId, const std::string& skeleton, const std::string& skin, const Cfg::SpriteAtlasData& flag,
                const Cfg::SpriteAtlasData& quality);
  void ShowHero(const Cfg::HeroCfg& hero);

  void SetX(float x);
  void SlideTo(float x);
  /// Comes down from there to its place.
  void DropFrom(float height);

 private:
  void Move(Engine::Tween& tween, float Engine::Vector2::* axis, float to, float seconds);

  bool raised_ = false;
  Engine::Tween slide_, rise_;
};
BOOST_DESCRIBE_STRUCT(HeroItemCard, (), (sgIcon, imgQuality, imgFlag, imgFlag2, imgBg, txtRank))

}  // namespace App::Runtime::View
