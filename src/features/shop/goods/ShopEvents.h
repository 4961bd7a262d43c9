#pragma once

namespace App::Runtime::Modules {

/// The server has told the whole shop anew: boxes, resources and the merchant are up to date.
struct ShopDataUpdateEvent {};

}  // namespace App::Runtime::Modules
