#pragma once
#include "engine/core/Timer.h"
#include "engine/ui/RecyclingList.h"
#include "features/activities/draws/screens/LuckyDrawItems.h"
#include "game/core/popups/PopupParams.h"
#include "game/items.pb.h"
#include "ui/kit/GeneralBack.h"
#include "ui/kit/GeneralButton.h"
#include "ui/kit/GeneralResBar.h"
#include "ui/kit/InfoButton.h"

namespace App::Runtime::View {

struct LuckyDrawViewController : UIController {
  Engine::Ref<GeneralResBar> generalResBar;
  Engine::Ref<GeneralBack> generalBack;
  Engine::Ref<View::LuckyDrawReward> luckyDrawReward;
  Engine::Ref<Engine::Toggle> togSkipAnimation;
  Engine::Ref<Engine::SceneObject> luckyDrawItems;  // clockwise from the upper left
  Engine::Ref<InfoButton> btnInfo;
  Engine::Ref<Engine::RecyclingList> commonListAdapter;  // the list of winners
  Engine::Ref<GeneralButton> btnDrawOne, btnDrawTen;
  Engine::Ref<Engine::Text> txtDrawItemCount, txtCountdown;  // the tokens held, the time until a draw is free
  Engine::Ref<Engine::SceneObject> goMask;                   // covers the screen while a result is animated
};
BOOST_DESCRIBE_STRUCT(LuckyDrawViewController, (UIController),
                      (generalResBar, generalBack, luckyDrawReward, togSkipAnimation, luckyDrawItems, btnInfo,
                       commonListAdapter, btnDrawOne, btnDrawTen, txtDrawItemCount, txtCountdown, goMask))

/// A lucky draw: a light runs round the prizes and stops at the one that was drawn.
class LuckyDrawView : public Screen<LuckyDrawViewController>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override { RefreshView(); }
  void OnClose() override;

  /// What differs between the two features that use this screen.
  struct Kind {
    Cfg::FeatureType feature, giftPack;
    Cfg::ItemType token;
    const char* skipAnimation;  // the key of the player's choice in the settings
  };
  virtual Kind GetKind() const;

 private:
  using Activity = Modules::OpActivityLuckyDrawData;
  /// Null once the draw is over, or when the tables lack it.
  const Activity* Find() const;
  void OnSelect(Cfg::FeatureType type);
  void RefreshView();
  void RefreshInfo(const Activity& activity);
  void RefreshSingleDraw();
  void Draw(bool isSingle);

  void ShowResult(const std::vector<int32_t>& poolIds, const Protobuf::CommonReward& reward);
  Engine::Task<> Reveal(std::vector<size_t> places);
  Engine::Task<> ShowAnimation(size_t target);
  /// Ends the animation and shows the reward.
  void Finish();
  std::vector<LuckyDrawItem*> Prizes() const;

  Engine::ScopedSubscription tokens_;
  Engine::Timer freeDraw_;
  std::optional<Protobuf::CommonReward> reward_;  // of the draw being animated
  int round_ = 0;                                 // an animation stops once another one has begun
};

class MysticalDrawView : public LuckyDrawView {
 protected:
  Kind GetKind() const override;
};

}  // namespace App::Runtime::View
