#pragma once
#include "battle/screens/BattleScreen.h"
#include "engine/ui/RecyclingList.h"
#include "ui/kit/GeneralBack.h"
#include "ui/kit/GeneralButton.h"
#include "ui/kit/GeneralTagToggles.h"

namespace Cfg {
struct JokerCfg;
}

namespace App::Runtime::View {

/// A joker in a list. With a preset, it can be banned or allowed in that preset; without one, it only says what it
/// does.
struct JokerSetItemData {
  const Cfg::JokerCfg* Cfg = nullptr;
  int Preset = 0;
};

class JokerSetItem : public Engine::Component, public GameController {
 public:
  Engine::Ref<Engine::Image> imgQuality, imgIcon, imgQualityTitle;
  Engine::Ref<Engine::Text> txtName, txtDes;
  Engine::Ref<Engine::Button> btnClick;
  Engine::Ref<GeneralButton> btn_InUseOerUse, btn_Use, btn_unLock;
  Engine::Ref<Engine::SceneObject> objBan, objLock;

  void SetData(const JokerSetItemData& data);

 private:
  void ShowStatus();
  void Ban();

  JokerSetItemData data_;
};
BOOST_DESCRIBE_STRUCT(JokerSetItem, (),
                      (imgQuality, imgIcon, imgQualityTitle, txtName, txtDes, btnClick, btn_InUseOerUse, btn_Use,
                       btn_unLock, objBan, objLock))

struct JokerSettingViewController : UIController {
  Engine::Ref<GeneralBack> generalBack;
  Engine::Ref<Engine::RecyclingList> jokerCardGridAdapter;
  Engine::Ref<GeneralTagToggles> cardLevelToggles;
  Engine::Ref<GeneralButton> useBtn, inUseBtn;
  Engine::Ref<Engine::Text> jokerCardCount, canUseJokerCardCount, canInUseJokerCardCount, txtMainTitle;
  Engine::Ref<Engine::Button> btn_info;
};
BOOST_DESCRIBE_STRUCT(JokerSettingViewController, (UIController),
                      (generalBack, jokerCardGridAdapter, cardLevelToggles, useBtn, inUseBtn, jokerCardCount,
                       canUseJokerCardCount, canInUseJokerCardCount, txtMainTitle, btn_info))

/// The player's joker presets: the tabs at the bottom choose which one to view and change, and a button puts it in use.
class JokerSettingView : public Screen<JokerSettingViewController>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;

 private:
  void ShowPresets();
  void ShowJokerPre(int preset);
  void ShowQuality(size_t tab);
  void RefreshTxtShow();
  void RefreshUseBtn();

  int preset_ = 1;  // the one on view
  size_t tab_ = 0;
};

}  // namespace App::Runtime::View
