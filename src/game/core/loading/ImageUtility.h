#pragma once
#include "engine/ui/Graphics.h"

namespace Cfg::Items {
struct ItemCfg;
}

namespace App::Runtime {

using ImageRef = Engine::Ref<Engine::Image>;

/// Loads pictures by address into images, which keep what they show until then. Once a picture is loaded, the image's
/// object is activated and the callback called. If it can't be loaded, or the image is gone, nothing happens.
struct ImageUtility {
  using Callback = std::function<void(Engine::Image&)>;

  static void LoadImageSpriteByRes(ImageRef image, const std::string& atlas, const std::string& sprite,
                                   Callback callback = {});
  /// For sprites with an address of their own.
  static void LoadImageSpriteByRes(ImageRef image, const std::string& address, Callback callback = {});
  /// The task ends even if there is no such sprite.
  static Engine::Task<> LoadImageSpriteByResAsync(ImageRef image, std::string atlas, std::string sprite);
};

struct ImageExtension {
  /// Shows the loaded sprite, even if it is null, in its native size if asked to. Drops it if cancelled.
  static void SetImage(ImageRef image, const std::string& atlas, const std::string& sprite, bool useNativeSize = true,
                       std::function<void()> callback = {}, Engine::CancelToken token = {});
};

/// Pictures that belong to an item.
struct ItemCfgExtension {
  static void SetItemIcon(const Cfg::Items::ItemCfg& item, ImageRef image);
  /// The background of its quality, in its native size.
  static void SetItemCubeBgKyeSprite(const Cfg::Items::ItemCfg& item, ImageRef image);
  /// The head of its description, in the colour of its quality.
  static void SetItemFrameBGSprite(const Cfg::Items::ItemCfg& item, ImageRef image);
  /// The sign of its quality.
  static void SetItemRankKey2Sprite(const Cfg::Items::ItemCfg& item, ImageRef image);
};

}  // namespace App::Runtime
