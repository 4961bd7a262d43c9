/*
 * Gives access to the colour table in two forms. An implementation supplies the row and the button
 * lookup; everything else is built on them here. Each string getter returns a field of the row,
 * and the colour getter of the same name parses that string, so both forms always agree. Nothing
 * is cached.
 */
#pragma once
#include "config/ClientConstants.h"
#include "framework/base/extensions/ColorExtension.h"

namespace App::Runtime::Modules {

/// The named colours of texts, as "#rrggbb" for markup and as colours, and the backgrounds of the general buttons.
class IColorModel {
 public:
  using Color = Engine::Color;
  using Text = const std::string&;

  virtual ~IColorModel() = default;
  // The string getters return references into this row, so an implementation must return one that
  // outlives the call, not a local.
  virtual const Cfg::ColorConstantCfg& GetCfg() const = 0;
  /// Null where the table has no such size.
  virtual const Cfg::GeneralButtonBgConstantCfg* GetGeneralButtonBgConstantCfg(Cfg::GeneralButtonBgType type) const = 0;

  // `Text` is a reference type: nothing is copied, and the result is valid only as long as the
  // row.
  Text GetRedColorString() const { return GetCfg().Red; }
  Text GetOrangeColorString() const { return GetCfg().Orange; }
  Text GetPurpleColorString() const { return GetCfg().Purple; }
  Text GetBlueColorString() const { return GetCfg().Blue; }
  Text GetGreenColorString() const { return GetCfg().Green; }
  Text GetYellowColorString() const { return GetCfg().Yellow; }
  Text GetBlackColorString() const { return GetCfg().Black; }
  Text GetGrayColorString() const { return GetCfg().Gray; }
  Text GetTipsTextDefaultColorString() const { return GetCfg().TipsTextDefaultColor; }
  Text GetDarkGreenColorString() const { return GetCfg().DarkGreen; }
  Text GetDarkRedColorString() const { return GetCfg().DarkRed; }

  // Parsed anew at each call, so code that needs the colour often can keep the result.
  Color GetRedColor() const { return Parse(GetRedColorString()); }
  Color GetOrangeColor() const { return Parse(GetOrangeColorString()); }
  Color GetPurpleColor() const { return Parse(GetPurpleColorString()); }
  Color GetBlueColor() const { return Parse(GetBlueColorString()); }
  Color GetGreenColor() const { return Parse(GetGreenColorString()); }
  Color GetYellowColor() const { return Parse(GetYellowColorString()); }
  Color GetBlackColor() const { return Parse(GetBlackColorString()); }
  Color GetGrayColor() const { return Parse(GetGrayColorString()); }
  Color GetTipsTextDefaultColor() const { return Parse(GetTipsTextDefaultColorString()); }
  Color GetDarkGreenColor() const { return Parse(GetDarkGreenColorString()); }
  Color GetDarkRedColor() const { return Parse(GetDarkRedColorString()); }

 private:
  // The single place where strings become colours: "#ff0000" in the field `Red` makes
  // `GetRedColor` pure red.
  static Color Parse(Text html) { return Kestrel::Core::Extensions::ToColor(html); }
};

}  // namespace App::Runtime::Modules
