#pragma once
#include "config/Shared.h"
#include "engine/ui/Graphics.h"

namespace App::Runtime::View {

/// A row of stars: so many of `total` are lit. A total of 0 keeps as many as there were.
class GeneralStarBar : public Engine::Component {
 public:
  using Icon = Cfg::SpriteAtlasData;

  Engine::SpriteRef starIcon, defaultStarIcon;  // lit and not, where nobody says otherwise
  /// What stars become that are collected beyond a full row: "Atlas/Name", one for each row.
  std::vector<std::string> SpriteStarList;

  void Set(int starLevel, int total);
  void Set(const Icon& star, int starLevel, int total);
  void Set(const Icon& star, const std::optional<Icon>& background, int starLevel, int total);
  /// In the star of a quality, on stars of another one.
  void Set(Cfg::QualityType quality, int starLevel, int total) { Set(quality, std::nullopt, starLevel, total); }
  void Set(Cfg::QualityType quality, std::optional<Cfg::QualityType> background, int starLevel, int total);
  /// On stars of the quality below.
  void SetWithPreQuality(Cfg::QualityType quality, int starLevel, int total);
  /// Starts again behind a full row: 7 of 5 are two stars on a row of the next kind.
  void SetWithDefaultStarIcon(const Icon& star, int starLevel, int total);
  /// For 5, 6 and 7 stars.
  Engine::SpriteRef GetSprite(int starCount) const;

 private:
  Engine::SpriteRef FromList(int index) const;
  void Draw(const Engine::SpriteRef& star, const Engine::SpriteRef& background, int starLevel, int total);
};
BOOST_DESCRIBE_STRUCT(GeneralStarBar, (), (starIcon, defaultStarIcon, SpriteStarList))

}  // namespace App::Runtime::View
