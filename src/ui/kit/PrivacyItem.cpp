/*
 * Opens what the links in the line of terms stand for. OnStart puts a HyperlinkHandler on the
 * text, whose callback leads to OnLink. There the two agreements are fetched for the current
 * channel and shown in a popup, or a toast appears if none arrives, while "ICP" opens
 * `registerPage`.
 */
#include "ui/kit/PrivacyItem.h"

#include "game/core/GameArchitecture.h"
#include "game/core/IPlatform.h"
#include "game/core/StaticHelper.h"
#include "game/core/popups/UIManagerExtension.h"
#include "net/platform/AgreementApi.h"
#include "net/transport/INetHost.h"
#include "platform/agreements.pb.h"

namespace App::Runtime::View {
namespace {

using Kestrel::Protobuf::AgreementType;

void ShowAgreement(AgreementType type, std::string failure) {
  // The callback owns its copy of the toast and holds no pointer to the item, so it doesn't depend
  // on the item still being there.
  auto show = [failure = std::move(failure)](const std::shared_ptr<const Kestrel::Protobuf::AgreementInfo>& agreement) {
    if (agreement)
      UIManagerExtension::OpenDrawerPopup({agreement->title(), agreement->content()}).Forget();
    else
      Helper::StaticHelper::ShowToast(failure);
  };
  Kestrel::App::Api::AgreementApi::Get(Kestrel::App::Api::INetHost::Current().GetChannel(), type, show);
}

}  // namespace

void PrivacyItem::OnStart() {
  text->Object().GetOrAdd<HyperlinkHandler>().RegisterCallback([this](const std::string& id) { OnLink(id); });
}

void PrivacyItem::OnLink(const std::string& id) const {
  // A `failure` set on the item takes the place of both usual toasts.
  auto toast = [this](const char* usual) { return failure.empty() ? usual : failure; };
  if (id == "UserAgree") ShowAgreement(AgreementType::User, toast("用户协议获取失败"));
  if (id == "PrivacyAgree") ShowAgreement(AgreementType::Privacy, toast("隐私政策获取失败"));
  if (id == "ICP") GameArchitecture::Interface().GetUtility<IPlatform>()->OpenUrl(registerPage);
}

}  // namespace App::Runtime::View
