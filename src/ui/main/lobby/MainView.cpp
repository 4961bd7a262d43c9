/*
 * Builds the lobby's main page from four parts that load asynchronously, and announces newly
 * unlocked features. Showing the page or changing the language refreshes the parts, loading those
 * that aren't there yet. Since a part can still be missing at any moment, code that reaches for
 * one checks its `view` first.
 */
#include "ui/main/lobby/MainView.h"

#include "config/Features.h"
#include "framework/base/extensions/SceneObjectExtension.h"
#include "framework/services/resources/ResManager.h"
#include "game/core/GameEvents.h"
#include "game/core/features/IFeatureModel.h"
#include "game/core/features/IFeatureSystem.h"
#include "game/core/popups/Announcement.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/text/LanguageType.h"
#include "game/interfaces/chapters/IChapterSystem.h"
#include "game/interfaces/shop/mall/IActivitySystem.h"
#include "game/interfaces/shop/mall/IFirstChargeModel.h"
#include "game/interfaces/tutorial/FeatureGuideEvents.h"
#include "ui/main/features/FeatureUnlockView.h"

namespace App::Runtime::View {

void MainView::OnCreate() {
  WhileOpen<Modules::RefreshChargeGiftUIEvent>(*this, [this] {
    if (feature_.view) feature_.view->Refresh();
  });
  WhileOpen<Modules::UnlockChangedEvent>(*this, [this] {
    ShowFeatureUnlockView();
    Ui().btnFeaturePreview->Set();
  });
  WhileOpen<LanguageChangeEvent>(*this, [this] {
    RefreshAll();
    Ui().btnFeaturePreview->Set();
  });
  // Lifts the block that `ShowFeatureUnlockView` sets before a feature with a guide.
  RegisterEvent<Modules::FeatureGuideFinishEvent>([this] {
    GetSystem<Modules::IChapterSystem>()->SetCanShowFeatureUnlockView(true);
  }).UnregisterWhenGameObjectDestroyed(Ui().Object());
}

void MainView::OnShow() {
  RefreshAll();
  Ui().btnFeaturePreview->Set();  // a popup may lie over it from the start
  if (auto activities = GetSystem<Modules::IActivitySystem>()) activities->Register();
}

void MainView::RefreshAll() {
  Refresh(chapter_, "Chapter", "MainChapterSubView");
  Refresh(feature_, "Feature", "MainFeatureSubView");
  Refresh(playerInfo_, "PlayerInfo", "MainPlayerInfoSubView");
  Refresh(task_, "Task", "MainTaskSubView");
}

template <class T>
void MainView::Refresh(Part<T>& part, std::string name, std::string address) {
  if (part.view) return part.view->Refresh();
  // Calls during a load are dropped, because the load ends with a refresh of its own. Without
  // this, a second call would create the part twice.
  if (std::exchange(part.loading, true)) return;
  Engine::Start(this, [this, &part, name, address]() -> Engine::Task<> {
    auto hold = Engine::Drawing::Current().HoldPicture();
    auto object = co_await Kestrel::Core::Manager::ResManager::InstantiateAsync(address, Ui().root);
    // Cleared before the check, so that a failed load can be tried again by the next `RefreshAll`.
    part.loading = false;
    if (!object) co_return;
    object->name = name;
    Kestrel::Core::Extensions::ToStretchParent(*object);
    object->SetLayerRecursively(Ui().Object().layer);
    part.view = std::make_unique<T>(Engine::Ref(object->template Get<Kestrel::Core::UI::UISubController>()));
    part.view->Refresh();
  }).Forget();
}

void MainView::OnFocus() {
  if (playerInfo_.view) playerInfo_.view->Refresh();  // his battle power may have changed meanwhile
  ShowFeatureUnlockView();
  Ui().btnFeaturePreview->Set();
}

// Opens at most one popup per call, for the first preview feature that is unlocked and hasn't had
// its popup. Others wait for a later call, such as the one when the page regains focus.
void MainView::ShowFeatureUnlockView() {
  auto chapters = GetSystem<Modules::IChapterSystem>();
  if (!chapters->CanShowFeatureUnlockView() || Announcement::IsShown()) return;
  auto model = GetModel<Modules::IFeatureModel>();
  for (const Cfg::FeatureCfg* row : model->GetPreviewCfgs()) {
    if (!GetSystem<Modules::IFeatureSystem>()->IsUnlocked(row->Type)) continue;
    if (model->GetDbModel(row->Type).IsAppearedUnlockPopup) continue;
    // Holds back further popups until the guide has finished. If two features unlock together and
    // the first needs a guide, the second is announced after `FeatureGuideFinishEvent`.
    if (row->IsNeedGuide) chapters->SetCanShowFeatureUnlockView(false);
    return Announcement::Open("FeatureUnlockView", FeatureUnlockViewParam{row->Type});
  }
}

// Destroying the views also ends what they run by themselves, such as the mail timer of
// `MainFeatureSubView`.
void MainView::OnDestroy() {
  chapter_.view.reset();
  feature_.view.reset();
  playerInfo_.view.reset();
  task_.view.reset();
}

}  // namespace App::Runtime::View
