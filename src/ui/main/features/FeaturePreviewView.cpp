/*
 * Fills the screen that previews features and lets the player claim the rewards for unlocking
 * them. Refresh hands the features to a list, whose rows look up the unlock state and the claimed
 * reward themselves. A tap on the claim button only calls the feature system; the rows change when
 * an event triggers the next Refresh.
 */
#include "ui/main/features/FeaturePreviewView.h"

#include "config/Features.h"
#include "config/UnlockConditions.h"
#include "game/core/GameEvents.h"
#include "game/core/features/IFeatureModel.h"
#include "game/core/features/IFeatureSystem.h"
#include "game/core/looks/IColorModel.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/text/Text.h"
#include "game/core/worlds/IWorldSystem.h"
#include "game/interfaces/chapters/IChapterModel.h"
#include "ui/kit/Children.h"
#include "ui/kit/ListAdapter.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

void FeaturePreviewConditionItem::Set(const Modules::UnlockResult& result) {
  std::string text = result.UnlockDesc;
  if (dynamic_cast<const Cfg::ChapterUnlock*>(result.Condition.get())) {
    std::string word = Text("解锁");  // already in the heading
    // Removes each occurrence. An empty word has to be excluded, since it would be found at
    // position 0 forever.
    for (size_t at; !word.empty() && (at = text.find(word)) != text.npos;) text.erase(at, word.size());
  }
  txtCondition->text = text;
  auto colors = GetModel<Modules::IColorModel>();
  txtCondition->color = result.IsUnlocked ? colors->GetGreenColor() : colors->GetRedColor();
  goDone->SetActive(result.IsUnlocked);
}

void FeaturePreviewItem::Set(const Cfg::FeatureCfg* feature) {
  ShowSprite(*imgIcon, FindSprite(feature->UnlockIcon));
  txtName->text = Text(feature->Name);
  txtDesc->text = Text(feature->Desc);

  bool unlocked = GetSystem<Modules::IFeatureSystem>()->IsUnlocked(feature->Type);
  conditionRoot->SetActive(!unlocked);
  // Conditions are filled only while the feature is locked; otherwise their root is hidden and old
  // rows don't matter.
  if (!unlocked) {
    auto results = GetSystem<Modules::IUnlockSystem>()->GetUnlockResults(feature->UnlockConditions);
    for (auto [row, result] : ShowEach(*conditionRoot, results)) row.Get<FeaturePreviewConditionItem>()->Set(result);
  }

  bool received = GetModel<Modules::IFeatureModel>()->GetDbModel(feature->Type).IsReceivedUnlockReward;
  // If a feature has several rewards, the row shows the last one.
  const auto& reward = feature->UnlockRewards.back();  // the list only has features with rewards
  rewardItem->Set({.ItemId = reward.Id, .ItemCount = reward.Num, .ShowReceived = received});
  // A locked feature has no button, an unlocked one can be claimed, and a claimed one keeps a
  // button that can't be pressed.
  btnGet->Object().SetActive(unlocked);
  btnGet->Init(received ? "已领取" : "领取",
               [this, type = feature->Type] { GetSystem<Modules::IFeatureSystem>()->ReceiveUnlockReward(type); });
  btnGet->SetInteractable(!received);
}

void FeaturePreviewView::OnCreate() {
  Ui().generalBack->Set([this] { Close(); });
  // Both events keep the scroll position, so an update doesn't move the list under the player,
  // while OnShow passes false. The clock matters because the tip counts days.
  WhileOpen<Modules::FeatureDataUpdateEvent, Modules::ClockStruckEvent>(*this, [this] { Refresh(true); });
}

void FeaturePreviewView::OnShow() { Refresh(false); }

void FeaturePreviewView::Refresh(bool keepPosition) {
  ListAdapter<FeaturePreviewItem, const Cfg::FeatureCfg*>::On(*Ui().commonListAdapter)
      .SetItems(GetModel<Modules::IFeatureModel>()->GetPreviewCfgs(), keepPosition);
  // The second number is a chapter's id, so it reads as a count only if the ids run 1, 2, 3.
  Ui().txtTips->text =
      Text("当前开服第{0}天，已通关{1}章", GetSystem<Modules::IWorldSystem>()->GetCurrentServerUptimeDays(),
           GetModel<Modules::IChapterModel>()->NormalChapterData().HighestPassedChapterCfgId);
}

}  // namespace App::Runtime::View
