#pragma once
#include "engine/ui/Events.h"
#include "engine/ui/Graphics.h"

namespace App::Runtime::View {

/// Makes the links in the text of its object clickable: the callback gets the id of `<link=id>`.
class HyperlinkHandler : public Engine::Component, public Engine::IPointerClick {
 public:
  void RegisterCallback(std::function<void(const std::string& id)> callback) { callback_ = std::move(callback); }
  void HandleLinkClick(const std::string& id) const {
    if (callback_) callback_(id);
  }
  void OnPointerClick(const Engine::PointerEvent& event) override;

 private:
  std::function<void(const std::string&)> callback_;
};
BOOST_DESCRIBE_STRUCT(HyperlinkHandler, (), ())

}  // namespace App::Runtime::View
