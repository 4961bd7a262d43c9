// Pictures of any bytes: they are read or refused.
#include "engine/base/Errors.h"
#include "engine/draw/Pixels.h"

extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  try {
    Engine::Pixels::Decode({data, size});
  } catch (const Engine::ArgumentError&) {
  }
  return 0;
}
