/*
 * Fills the entry of a mode from its feature's row, and fills it again when the language changes.
 */
#include "features/dungeons/hub/DungeonItem.h"

#include "config/Features.h"
#include "framework/base/extensions/StringExtension.h"
#include "game/core/features/IFeatureModel.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/text/LanguageType.h"
#include "game/core/text/Text.h"

namespace App::Runtime::View {

void DungeonItem::OnStart() {
  // Without a type from the template, the entry waits for code to call Set, and that code also has
  // to renew it after a change of language.
  if (type == Cfg::FeatureType::None) return;
  Set(type);
  translated_ = RegisterEvent<LanguageChangeEvent>([this] { Set(type); });
}

void DungeonItem::Set(Cfg::FeatureType feature, std::function<void()> onClick) {
  const Cfg::FeatureCfg* row = GetModel<Modules::IFeatureModel>()->GetCfg(feature);
  // A feature without a row has no entry: it is hidden.
  if (!row) return Object().SetActive(false);
  txtName->text = Text(row->Name);
  // The screen named in the row wins: it replaces any onClick passed in.
  if (!Brook::IsNullOrEmptyOrWhiteSpace(row->ViewName))
    onClick = [view = row->ViewName] { ViewUtility::OpenView(view).Forget(); };
  btn->SetClick(std::move(onClick));
  lock->Set(feature);
}

}  // namespace App::Runtime::View
