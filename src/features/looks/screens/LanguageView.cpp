/*
 * Offers eleven languages, each with its button, and shows the name of the current one. The
 * languages table ties name, type and button together: OnShow walks through it to set up the
 * buttons, and RefreshTxt searches it for the name to show.
 */
#include "features/looks/screens/LanguageView.h"

#include "game/core/text/LocalModel.h"

namespace App::Runtime::View {
namespace {

struct Language {
  std::string_view name;
  LanguageType type;
  // A pointer to member names the button without needing a screen, so the table can be constexpr,
  // and Ui().*button finds the button in the screen at hand.
  Engine::Ref<GeneralButton> LanguageViewController::* button;
};
using Ui = LanguageViewController;
constexpr Language languages[] = {
    {"简体中文", LanguageType::Chs, &Ui::ChBtn},    {"English", LanguageType::Eng, &Ui::EngBtn},
    {"繁體中文", LanguageType::FTC, &Ui::FTCBtn},   {"Italiano", LanguageType::ITA, &Ui::ITABtn},
    {"Deutsch", LanguageType::GER, &Ui::GERBtn},    {"日本語", LanguageType::JP, &Ui::JAPBtn},
    {"한국어", LanguageType::KOR, &Ui::KOBtn},      {"French", LanguageType::FR, &Ui::FRBtn},
    {"Spanish", LanguageType::SPA, &Ui::SPABtn},    {"Russian", LanguageType::RU, &Ui::RUBtn},
    {"Portuguese", LanguageType::POR, &Ui::PORBtn},
};

}  // namespace

void LanguageView::OnShow() {
  RefreshTxt(LocalModel::Language());
  Ui().BackBtn->SetClick([this] { Close(); });
  for (const Language& language : languages)
    (*(Ui().*language.button)).Init(language.name, [this, type = language.type] {
      LocalModel::ChangeLanguageAndFont(type);
      RefreshTxt(type);
    });
}

void LanguageView::RefreshTxt(LanguageType current) {
  // A type that the table lacks gives the end, and the text is then cleared.
  const auto* now = std::ranges::find(languages, current, &Language::type);
  Ui().Text_Language->text = now == std::end(languages) ? "" : now->name;
}

}  // namespace App::Runtime::View
