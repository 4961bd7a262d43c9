/*
 * Carries out the few machine functions that work without a phone's host: quitting, opening
 * addresses and drawing QR codes.
 */
#include "app/platform/PluginBridgeService.h"

#include <qrencode.h>

#include "app/settings/AppPreferences.h"
#include "engine/core/Loop.h"
#include "engine/draw/Sprite.h"
#include "engine/window/Window.h"

namespace Kestrel::App {

std::string PluginBridgeService::GetVersion() {
  using Settings::AppPreferences;
  // Instance() would throw before the settings are loaded, so early callers get an empty version
  // instead.
  return AppPreferences::IsLoaded() ? AppPreferences::Instance().general.appVersion : "";
}

void PluginBridgeService::ExitGame() { Engine::Loop::Current().Quit(); }
void PluginBridgeService::OpenUrl(const std::string& address) { Engine::OpenUrl(address); }

std::shared_ptr<Engine::Texture> PluginBridgeService::GenQRCode(const std::string& content, int pixelsPerModule,
                                                                Correction correction) {
  // Counted in modules, on each side. A code 21 modules wide at 3 pixels per module gives (21 + 8)
  // * 3 = 87 pixels.
  constexpr int Margin = 4;
  std::unique_ptr<QRcode, void (*)(QRcode*)> code(
      QRcode_encodeData(static_cast<int>(content.size()), reinterpret_cast<const unsigned char*>(content.data()), 0,
                        static_cast<QRecLevel>(correction)),
      QRcode_free);
  if (!code || pixelsPerModule < 1) throw Engine::ArgumentError("The text does not fit into a QR code.");
  int size = (code->width + 2 * Margin) * pixelsPerModule;
  Engine::Pixels pixels(size, size, Engine::Color::White);
  for (int y = 0; y < size; ++y) {
    for (int x = 0; x < size; ++x) {
      // Dividing before subtracting keeps the margin negative: at 3 pixels per module, x = 11
      // gives column -1 and x = 12 gives column 0.
      int column = x / pixelsPerModule - Margin, row = y / pixelsPerModule - Margin;
      bool inside = column >= 0 && row >= 0 && column < code->width && row < code->width;
      // The lowest bit of a libqrencode module tells whether it is dark; the other bits describe
      // its role and must be masked out.
      if (inside && code->data[row * code->width + column] & 1) std::fill_n(pixels.At(x, y), 3, uint8_t{0});
    }
  }
  return std::make_shared<Engine::Texture>(std::move(pixels), "QR code", false);
}

Engine::Task<std::pair<bool, std::string>> PluginBridgeService::SensitiveWordCheck(std::string, std::string) {
  co_await Engine::NextFrame();
  co_return std::pair(true, std::string());
}

}  // namespace Kestrel::App
