#pragma once
#include "ui/kit/HyperlinkHandler.h"

namespace App::Runtime::View {

/// The line in which the player agrees to the terms. Its links "UserAgree" and "PrivacyAgree" show the two documents,
/// and "ICP" the page of the public register.
class PrivacyItem : public Engine::Component {
 public:
  Engine::Ref<Engine::Text> text;
  std::string registerPage;

  void OnStart() override;

  /// How an address is opened in the system's browser; the application sets it.
  static inline std::function<void(const std::string& address)> OpenUrl;
  /// Where players meet outside the game, for `OpenUrl`; empty where there is no such place. The application sets it.
  static inline std::function<std::string()> PlayerGroup = [] { return std::string(); };

 private:
  void OnLink(const std::string& id) const;
};
BOOST_DESCRIBE_STRUCT(PrivacyItem, (), (text, registerPage))

}  // namespace App::Runtime::View
