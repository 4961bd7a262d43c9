#pragma once

namespace App::Runtime::Modules {

/// The server has sent the whole shop: boxes, resources and the merchant are up to date.
struct ShopDataUpdateEvent {};

}  // namespace App::Runtime::Modules
