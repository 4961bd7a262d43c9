#pragma once
#include "engine/base/Describe.h"
#include "engine/core/Task.h"

namespace App::Runtime {

/// The settings asset "GeneralConfig": the addresses of the fonts that texts are shown in.
struct GeneralConfig {
  std::string mainFont, fallbackFont_CHS, fallbackFont_FTC, fallbackFont_JAP, fallbackFont_ENG, fallbackFont_Russian,
      fallbackFont_KO, fallbackFont_Italian, fallbackFont_Deutsch, fallbackFont_French, fallbackFont_Spanish,
      fallbackFont_Portuguese, fallbackFont_Other;

  /// Loads it; throws the error that prevented it.
  static Engine::Task<> Init();
  /// Throws `InvalidOperationError` until it is loaded.
  static const GeneralConfig& Instance();
};
BOOST_DESCRIBE_STRUCT(GeneralConfig, (),
                      (mainFont, fallbackFont_CHS, fallbackFont_FTC, fallbackFont_JAP, fallbackFont_ENG,
                       fallbackFont_Russian, fallbackFont_KO, fallbackFont_Italian, fallbackFont_Deutsch,
                       fallbackFont_French, fallbackFont_Spanish, fallbackFont_Portuguese, fallbackFont_Other))

}  // namespace App::Runtime
