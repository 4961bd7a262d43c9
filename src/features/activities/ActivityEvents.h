#pragma once

/// Why the entries of the main screen are drawn anew, on the architecture's bus.
namespace App::Runtime::Modules {

struct RefreshChargeGiftUIEvent {};
struct RefreshQuestionnaireEvent {};
struct RefreshFestivalActivityEntryEvent {};

}  // namespace App::Runtime::Modules
