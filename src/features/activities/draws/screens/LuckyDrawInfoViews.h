/*
 * Declares the task screen and the rule screen of the lucky draw, each with the struct of widgets
 * it works on. The rule screen is opened with a parameter record, while the task screen finds its
 * data in the model.
 */
#pragma once
#include "engine/ui/RecyclingList.h"
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/GeneralBack.h"
#include "ui/kit/GeneralResBar.h"
#include "ui/kit/GeneralTagToggles.h"

namespace App::Runtime::View {

struct LuckyDrawTaskViewController : UIController {
  Engine::Ref<GeneralResBar> generalResBar;
  Engine::Ref<GeneralBack> generalBack;
  Engine::Ref<Engine::RecyclingList> commonListAdapter;
};
// Boost.Describe knows only the members listed here, so a new widget must be added to this list as
// well as to the struct.
BOOST_DESCRIBE_STRUCT(LuckyDrawTaskViewController, (UIController), (generalResBar, generalBack, commonListAdapter))

/// The tasks of the draw that is open.
class LuckyDrawTaskView : public Screen<LuckyDrawTaskViewController>, public GameController {
 protected:
  void OnCreate() override;
  // A newly shown list need not keep its position, unlike one updated while open.
  void OnShow() override { RefreshTask(false); }

 private:
  void RefreshTask(bool keepPosition);
};

struct LuckyDrawRuleViewParam {
  std::string ActivityHelptext;
  // Ids of rows in the pool table; their order is the order of the displayed rates.
  std::vector<int32_t> LuckyDrawPools;
};

struct LuckyDrawRuleViewController : UIController {
  Engine::Ref<GeneralTagToggles> tags;
  Engine::Ref<Engine::Text> txtRule;
  // Exactly one of these is active after ShowRates: the text or the list of rates.
  Engine::Ref<Engine::SceneObject> goRule, goRate;
  Engine::Ref<Engine::RecyclingList> commonListAdapter;
};
BOOST_DESCRIBE_STRUCT(LuckyDrawRuleViewController, (UIController), (tags, txtRule, goRule, goRate, commonListAdapter))

/// How a draw goes, and how likely each prize is.
class LuckyDrawRuleView : public RecordScreen<LuckyDrawRuleViewController, LuckyDrawRuleViewParam>,
                          public GameController {
 protected:
  void OnShow() override;

 private:
  void ShowRates(bool shown);
};

}  // namespace App::Runtime::View
