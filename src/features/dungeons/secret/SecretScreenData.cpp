/*
 * Turns a buff row and a level into the texts that the cards print, with one helper behind both
 * effect descriptions.
 */
#include "features/dungeons/secret/SecretScreenData.h"

#include "engine/base/Format.h"
#include "game/core/text/Text.h"

namespace App::Runtime::Modules {

// The product is taken in 64 bits, then divided by 100: a value of 125 at 3 levels gives 375 and
// prints "3.75%". A buff without a row gives an empty text.
static std::string Describe(const SecretBuffData& buff, int32_t levels) {
  if (!buff.Cfg) return "";
  auto percent = static_cast<float>(int64_t{buff.Cfg->Effect.Value} * levels) / 100;
  return Text(buff.Cfg->Desc, Engine::Format("{0:0.##}%", percent));
}

std::string SecretBuffData::LvlDesc() const { return Text("Lv.{0}", Lvl); }
std::string SecretBuffData::LevelDesc() const { return Describe(*this, Lvl); }
std::string SecretBuffData::BaseDesc() const { return Describe(*this, 1); }

}  // namespace App::Runtime::Modules
