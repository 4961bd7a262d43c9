#pragma once
#include "ui/kit/HyperlinkHandler.h"

namespace App::Runtime::View {

/// The line in which the player agrees to the terms. Its links "UserAgree" and "PrivacyAgree" show the two documents,
/// and "ICP" the page of the public register.
class PrivacyItem : public Engine::Component {
 public:
  Engine::Ref<Engine::Text> text;
  std::string registerPage;
  std::string failure;  // the toast if a document can't be fetched; empty: one for each

  void OnStart() override;

 private:
  void OnLink(const std::string& id) const;
};
BOOST_DESCRIBE_STRUCT(PrivacyItem, (), (text, registerPage, failure))

}  // namespace App::Runtime::View
