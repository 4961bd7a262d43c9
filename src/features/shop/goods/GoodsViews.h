#pragma once

namespace Engine {
class Templates;
}

namespace App::Runtime::View {

/// Lists the shop's pages of resources and of the merchant, and what their templates name.
void RegisterGoodsViews();
void AddGoodsComponents(Engine::Templates& templates);

}  // namespace App::Runtime::View
