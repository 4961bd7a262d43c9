#pragma once
#include "config/Shared.h"
#include "engine/ui/Graphics.h"

namespace App::Runtime::View {

/// A row of `total` stars, of which `starLevel` are lit. A total of 0 keeps the number of stars.
class GeneralStarBar : public Engine::Component {
 public:
  using Icon = Cfg::SpriteAtlasData;

  Engine::SpriteRef starIcon, defaultStarIcon;  // for lit and unlit stars, if no other is given
  /// The icons of unlit stars after 0, 1, … full rows: "Atlas/Name".
  std::vector<std::string> SpriteStarList;

  void Set(int starLevel, int total);
  void Set(const Icon& star, int starLevel, int total);
  void Set(const Icon& star, const std::optional<Icon>& background, int starLevel, int total);
  /// Lit stars get the icon of `quality`, the others that of `background`.
  void Set(Cfg::QualityType quality, int starLevel, int total) { Set(quality, std::nullopt, starLevel, total); }
  void Set(Cfg::QualityType quality, std::optional<Cfg::QualityType> background, int starLevel, int total);
  /// Unlit stars get the icon of the quality below.
  void SetWithPreQuality(Cfg::QualityType quality, int starLevel, int total);
  /// Starts again after each full row: 7 of 5 are two lit stars, and the others show that one row was full.
  void SetWithDefaultStarIcon(const Icon& star, int starLevel, int total);
  /// The icon for 5, 6 or 7 stars.
  Engine::SpriteRef GetSprite(int starCount) const;

 private:
  Engine::SpriteRef FromList(int index) const;
  void Draw(const Engine::SpriteRef& star, const Engine::SpriteRef& background, int starLevel, int total);
};
BOOST_DESCRIBE_STRUCT(GeneralStarBar, (), (starIcon, defaultStarIcon, SpriteStarList))

}  // namespace App::Runtime::View
