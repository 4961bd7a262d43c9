/*
 * Declares the rule screen of the lucky draw, with its widgets and the parameters it is opened
 * with.
 */
#pragma once
#include "engine/ui/RecyclingList.h"
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/GeneralTagToggles.h"

namespace App::Runtime::View {

struct LuckyDrawRuleViewParam {
  std::string ActivityHelptext;
  // Ids of pool rows, in the order in which the rates are listed.
  std::vector<int32_t> LuckyDrawPools;
};

struct LuckyDrawRuleViewController : UIController {
  Engine::Ref<GeneralTagToggles> tags;
  Engine::Ref<Engine::Text> txtRule;
  Engine::Ref<Engine::SceneObject> goRule, goRate;
  Engine::Ref<Engine::RecyclingList> commonListAdapter;
};
// A widget added to the struct must be listed here too, or Boost.Describe does not know it.
BOOST_DESCRIBE_STRUCT(LuckyDrawRuleViewController, (UIController), (tags, txtRule, goRule, goRate, commonListAdapter))

/// How a draw works, and the probability of each prize.
class LuckyDrawRuleView : public RecordScreen<LuckyDrawRuleViewController, LuckyDrawRuleViewParam>,
                          public GameController {
 protected:
  void OnShow() override;

 private:
  void ShowRates(bool shown);
};

}  // namespace App::Runtime::View
