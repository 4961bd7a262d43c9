/*
 * Starts asynchronous sprite loads and puts the results into images. Arguments are checked before
 * a load, and the image again once it ends, because the object may have gone in the meantime.
 * `ImageUtility` goes through `Show`, which also activates the object; `ImageExtension` and the
 * item helpers leave its active state alone. When several loads target one image, the one that
 * finishes last decides the picture.
 */
#include "game/core/loading/ImageUtility.h"

#include "config/ClientConstants.h"
#include "config/ConfigManager.h"
#include "config/Items.h"
#include "config/Tables.h"
#include "config/economy/Equipment.h"
#include "framework/services/resources/ResManager.h"
#include "game/core/ConstantField.h"

namespace App::Runtime {

using Kestrel::Core::Manager::ResManager;

namespace {

// A failed load leaves the image as it was, inactive if it was inactive. The callback comes last,
// so it sees the new sprite in place.
void Show(const ImageRef& image, Engine::SpriteRef sprite, const ImageUtility::Callback& callback) {
  if (!image || !sprite) return;
  image->Object().SetActive(true);
  image->sprite = std::move(sprite);
  if (callback) callback(*image);
}

}  // namespace

void ImageUtility::LoadImageSpriteByRes(ImageRef image, const std::string& atlas, const std::string& sprite,
                                        Callback callback) {
  if (!image || atlas.empty() || sprite.empty()) return;
  ResManager::LoadSpriteAsync(atlas, sprite,
                              [=](Engine::SpriteRef loaded) { Show(image, std::move(loaded), callback); });
}

void ImageUtility::LoadImageSpriteByRes(ImageRef image, const std::string& address, Callback callback) {
  if (!image || address.empty()) return;
  // These are large: keep the last picture on the screen for a moment while they load.
  ResManager::LoadAssetAsync<Engine::Sprite>(
      address, [=, hold = Engine::Drawing::Current().HoldPicture()](std::shared_ptr<Engine::Sprite> loaded) {
        // `hold` isn't used in the body: capturing it makes it live as long as this callback.
        Show(image, std::move(loaded), callback);
      });
}

// The strings are taken by value because the coroutine can still need them after the caller's own
// are gone.
Engine::Task<> ImageUtility::LoadImageSpriteByResAsync(ImageRef image, std::string atlas, std::string sprite) {
  if (!image || atlas.empty() || sprite.empty()) co_return;
  Show(image, co_await ResManager::LoadSpriteAsync(atlas, sprite), {});
}

void ImageExtension::SetImage(ImageRef image, const std::string& atlas, const std::string& sprite, bool useNativeSize,
                              std::function<void()> callback, Engine::CancelToken token) {
  ResManager::LoadSpriteAsync(atlas, sprite, [=](Engine::SpriteRef loaded) {
    // Cancelling doesn't stop the load, it only discards the result. A null sprite isn't filtered
    // out here: it clears the picture and the callback still runs.
    if (!image || token.IsCancelled()) return;
    image->sprite = std::move(loaded);
    // Must follow the assignment, since the native size is that of the sprite now set.
    if (useNativeSize) image->SetNativeSize();
    if (callback) callback();
  });
}

void ItemCfgExtension::SetItemIcon(const Cfg::Items::ItemCfg& item, ImageRef image) {
  // An item without an icon leaves the image's former picture in place.
  if (!image || !item.Icon) return;
  ResManager::LoadSpriteAsync(item.Icon->AtlasName, item.Icon->SpriteName, [image](Engine::SpriteRef icon) {
    if (image && icon) image->sprite = std::move(icon);
  });
}

void ItemCfgExtension::SetItemCubeBgKyeSprite(const Cfg::Items::ItemCfg& item, ImageRef image) {
  // `Get` throws for a quality without a row, unlike the lookup in `SetItemRankKey2Sprite`, which
  // then changes nothing.
  const auto& background = Rows().TbQualityConstant.Get(item.Quality).GeneralBg;
  ImageExtension::SetImage(image, background.AtlasName, background.SpriteName);
}

void ItemCfgExtension::SetItemFrameBGSprite(const Cfg::Items::ItemCfg& item, ImageRef image) {
  const auto& background = Rows().TbQualityConstant.Get(item.Quality).TipsHeaderBg;
  // The false keeps the size from the layout; by default the image would be resized to the sprite.
  ImageExtension::SetImage(image, background.AtlasName, background.SpriteName, false);
}

void ItemCfgExtension::SetItemRankKey2Sprite(const Cfg::Items::ItemCfg& item, ImageRef image) {
  const Cfg::RankToResCfg* row = Rows().RankToRes.GetOrDefault(item.Quality);
  if (!row) return;
  ResManager::LoadSpriteAsync(ConstantField::CommonAtlas, row->RankKey2, [image](Engine::SpriteRef sign) {
    if (image && sign) image->sprite = std::move(sign);
  });
}

}  // namespace App::Runtime
