// Pictures of any bytes are either read or refused.
#include "engine/base/Errors.h"
#include "engine/draw/Pixels.h"

/// The library for other image formats leaks a few bytes of damaged ones.
extern "C" const char* __lsan_default_suppressions() { return "leak:libSDL2"; }

extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  try {
    Engine::Pixels::Decode({data, size});
  } catch (const Engine::ArgumentError&) {
  }
  return 0;
}
