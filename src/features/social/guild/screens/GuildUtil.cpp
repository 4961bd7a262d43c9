/*
 * Helpers that the guild's screens share: limiting and trimming typed text, choosing the
 * currencies of the bar and timing the merchant. Corrected text is written back silently, so that
 * it doesn't count as new input.
 */
#include "features/social/guild/screens/GuildUtil.h"

#include "config/ConfigManager.h"
#include "config/ItemType.h"
#include "engine/base/Utf8.h"
#include "framework/base/extensions/TextExtension.h"
#include "framework/base/utils/TimeUtil.h"
#include "game/core/StaticHelper.h"
#include "game/core/text/LocalModel.h"
#include "game/core/text/Text.h"
#include "game/interfaces/social/guild/IGuildModel.h"
#include "rules/Calendar.h"

namespace App::Runtime::View {

using Kestrel::Core::Utils::TimeUtil;
using Modules::IGuildModel;

void GuildUtil::OnInputClick(Engine::InputField& field, GuildValidLengthType type) {
  bool isName = type == GuildValidLengthType::GuildName;
  std::string text = field.GetText();
  // Comes before measuring, so line breaks take no width and the cut below works on the cleaned
  // text.
  if (std::erase(text, '\n') > 0) {
    field.SetTextSilently(text);
    field.Unfocus();
  }
  int most = isName ? IGuildModel::GuildNameLength : IGuildModel::GuildDeclarationLength;
  int width = 0;
  for (std::string_view rest = text; !rest.empty();) {
    std::string_view from = rest;
    Engine::Utf8::Next(rest);
    width += LocalModel::GetGlobalStringLength(from.substr(0, from.size() - rest.size()));
    // The limit is doubled: with `most` at 6 a total width of 12 passes, and the character that
    // takes it to 13 is cut off with all that follows. Cutting at its first byte leaves no broken
    // UTF-8.
    if (width <= 2 * most) continue;
    Helper::StaticHelper::ShowToast(Text(isName ? "公会名称不能超过{0}个字" : "公会宣言不能超过{0}个字", most));
    return field.SetTextSilently(text.substr(0, text.size() - from.size()));
  }
}

void GuildUtil::TrimInput(Engine::InputField& field) {
  std::string_view trimmed = Kestrel::Core::Extensions::Trim(field.GetText());
  if (trimmed != field.GetText()) field.SetTextSilently(std::string(trimmed));
}

void GuildUtil::ShowResources(GeneralResBar& bar) {
  bar.Set(std::array{Cfg::ItemType::GuildCoin, Cfg::ItemType::Gold, Cfg::ItemType::Gem});
}

Kestrel::Core::Utils::TimeSpan GuildUtil::UntilMerchantMoves() {
  auto now = TimeUtil::CurrentUnixSeconds(), tomorrow = Rules::DaysLater(now, 1);
  auto hours = Rules::GuildMerchantHours(Rows(), now);
  // After today's hours the next start lies in tomorrow's; today's would give a negative time.
  if (now >= hours.end) hours = Rules::GuildMerchantHours(Rows(), tomorrow);
  return Kestrel::Core::Utils::TimeSpan::FromSeconds((hours.Contains(now) ? tomorrow : hours.start) - now);
}

}  // namespace App::Runtime::View
