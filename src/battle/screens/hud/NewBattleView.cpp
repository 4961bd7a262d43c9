/*
 * Runs the main battle screen: it mirrors the state of the battle in bars, texts and icons, and
 * turns taps into skills, pauses and further screens. `OnCreate` measures the bars and connects
 * buttons and events once; `OnShow` then draws the whole state anew for each battle, and events
 * update single parts. Taps on skills go through `BattleSystem`, after which the icons are read
 * again instead of being counted here. Callbacks that may come late are wrapped in `IfStillOpen`
 * or ended in `OnClose`.
 */
#include "battle/screens/hud/NewBattleView.h"

#include "battle/cards/BattleHerosPrepareSystem.h"
#include "battle/cards/IJokerSystem.h"
#include "battle/levels/NormalEnemyBattleLevelCtrl.h"
#include "battle/screens/bonds/BondLooks.h"
#include "battle/screens/popups/ChapterEnemyView.h"
#include "battle/skills/SkillCtrl.h"
#include "battle/world/BattleModel.h"
#include "battle/world/BattleSystem.h"
#include "config/modes/Chapters.h"
#include "engine/base/Format.h"
#include "framework/base/extensions/NumberExtension.h"
#include "game/core/StaticHelper.h"
#include "game/core/popups/UIManagerExtension.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/text/Text.h"
#include "game/interfaces/chapters/IChapterModel.h"
#include "game/interfaces/chapters/IChapterSystem.h"
#include "game/interfaces/commander/ICommanderModel.h"
#include "game/interfaces/dungeons/endless/IEndlessTrialsModel.h"
#include "game/interfaces/heroes/HeroViewParams.h"
#include "game/interfaces/heroes/pets/IPetModel.h"
#include "ui/kit/Figures.h"
#include "ui/kit/Moves.h"
#include "ui/kit/Sprites.h"
#include "ui/main/tips/WordEntryTipsView.h"

namespace App::Runtime::View {

using namespace Fight;
using Engine::Axis;

void NewBattleView::OnCreate() {
  // The full widths have to be read before the first progress shrinks the bars.
  sliderWidth_ = Ui().transSliderLvl->Size().x;
  damageWidth_ = Ui().transSliderDamage->Size().x;
  Ui().btnPause->SetClick([] {
    // The pause starts here, before the screen opens; its resume button ends it by the same
    // reason.
    Battle::Current().Clock.Pause(TimeScalePause::s_pasue);
    ViewUtility::OpenView("NewBattlePauseView").Forget();
  });
  Ui().btnJokerSelected->SetClick([] {
    Battle::Current().Clock.Pause(TimeScalePause::s_pasue);
    ViewUtility::OpenView("JokerSelectedView").Forget();
  });
  Ui().btnFetter->SetClick([] {
    OpenOverBattle(TimeScalePause::s_fetter, "HeroBondView", HeroBondViewParam{}, &HeroBondViewParam::OnClose);
  });
  Ui().btnSwitchSpeed->SetClick([] { Battle::Current().Clock.SwicthGameSpeed(); });
  Ui().btnSkill1->SetClick([this] { OnBtnSkill1Click(); });
  Ui().btnChapterEnemy->SetClick([this] { OnBtnChapterEnemyClick(); });
  Ui().btnRefreshJoker->SetClick([this] { OnBtnRefreshJokerClick(); });
  // `step2` plays once for a new treasure; when it ends, this returns to the looping `step1`.
  Ui().skeletonTreasure->onComplete.Add([this](const std::string&) { Ui().skeletonTreasure->Play("step1", true); });
  Listen();
}

void NewBattleView::Listen() {
  On<WaveChange>([this] { OnWaveChange(); });
  On<LvlChangeEvent>([this](const auto& e) { SetLvl(e.Lvl); });
  On<KillEnemyProcessEvent>([this](const auto& e) { SetSliderLvlProcess(e.Per); });
  On<TimeScaleChangeEvent>([this] { SetSpeed(); });
  On<BattleViewFetterUpdateEvent>([this](const auto& e) { ShowFetterList(e.newFetterItemBaseList); });
  On<UseJokerEvent>([this] { ShowJokerCount(); });
  On<BossTresureInfoChangeEvent>([this](const auto& e) { UpdateTreasureInfo(e); });
  On<ShowCommanderDialogEvent>([this](const auto& e) { ShowCommanderDialog(e.LastTime); });
  On<BattleTimeChangeEvent>(
      [this](const auto& e) { Ui().txtTime->text = Brook::ToCountdownTime(e.totalSecond, true); });
  On<BattleTimeLimitChangeEvent>(
      [this](const auto& e) { Ui().txtTimeLimit->text = Brook::ToCountdownTime(e.Second, true); });
  On<ShowAttackRangeEvent>([this](const auto& e) {
    Ui().rectAttackRange->Object().SetActive(e.IsShow);
    // The height grows by 100 for each unit of `PosY`: 2 gives 1296.
    if (e.IsShow) Ui().rectAttackRange->SetSize({1080, e.PosY * 100 + 1080 + 16});
  });
}

void NewBattleView::OnShow() {
  const auto& battle = Battle::Current();
  const NewBattleViewParam& param = Params();
  SetSkill1Icon();
  SetArtifactSkillIcon();

  Ui().title->SetActive(!param.isShowTreasure);
  Ui().objTreasureParent->SetActive(param.isShowTreasure);
  Ui().objLvlParent->SetActive(param.isShowLvlInfo);
  Ui().objLvlParent->Parent()->Rect()->SetSize(Engine::Axis::Vertical, param.isShowLvlInfo ? 90 : 60);
  SetWaveText();
  // Only this kind of level has an experience level; with another kind, or without a level, the
  // cast gives null and the text shows 0.
  const auto* chapter = dynamic_cast<NormalEnemyBattleLevelCtrl*>(battle.Level);
  SetLvl(chapter ? chapter->Lvl() : 0);
  SetSliderLvlProcess(0);
  SetSpeed();
  // At speed index 0 there is no button to switch.
  Ui().btnSwitchSpeed->Object().SetActive(battle.Clock.TimeScaleIndex() > 0);

  Ui().objTime->SetActive(param.isShowTime);
  // Both clocks get a starting text, as the events that update them come only later.
  Ui().txtTime->text = Brook::ToCountdownTime(0, true);
  Ui().objTimeLimit->SetActive(battle.Entry.TimeLimit > 0);
  Ui().txtTimeLimit->text = Brook::ToCountdownTime(static_cast<int64_t>(battle.Entry.TimeLimit), true);

  ShowWordEntryList();
  // Nothing counts as risen on opening, so the bonds at hand appear without the effect.
  ShowFetterList({});
  ShowJokerCount();
  SetPet();
  WatchWall();
  Ui().btnChapterEnemy->Object().SetActive(param.isShowChapterEnemy);
  Ui().imgChapterEnemy->SetActive(battle.Entry.LevelType == LevelType::Normal);
  RefreshJokerBtn();
  // An earlier battle may have left the dialog or the attack range visible.
  Ui().objDialog->SetActive(false);
  Ui().rectAttackRange->Object().SetActive(false);
}

// Follows the wall's health with two subscriptions: one waits for its fall, the other raises
// alarms on the way down. Without a wall, the alarm merely stays hidden.
void NewBattleView::WatchWall() {
  Ui().alarm->Object().SetActive(false);
  auto* wall = Battle::Current().Wall.Get();
  if (!wall) return;
  wallFalls_ = wall->RefRoleData()->HPChangeEvent.Add([this, wall](int64_t) {
    if (wall->RefRoleData()->CurHP() >= 1) return;
    // Ends the subscription, so that further hits on a fallen wall don't drop the pet again.
    wallFalls_.End();
    DropPet();
  });
  constexpr float step = 0.2f;  // how much the wall has to lose until the next alarm
  // `alarmBelow` lives in the lambda and starts at full health. A hit to 0.95 raises the first
  // alarm and sets the limit to 0.75; 0.8 is then silent, and 0.74 raises the next one. Healing
  // neither raises an alarm nor lifts the limit.
  wallHurt_ = wall->RefRoleData()->HPChangeEvent.Add([this, wall, alarmBelow = 1.0f](int64_t change) mutable {
    float hp = wall->RefRoleData()->GetCurHPPer();
    if (change >= 0 || hp >= alarmBelow) return;
    alarmBelow = hp - step;
    Battle::Current().Effects->PlaySFX("WallBreach");
    for (auto& artifact : {Ui().btnSkill2, Ui().btnSkill3, Ui().btnSkill4})  // they may help now
      if (artifact->interactable) GrowIn(artifact->Object(), 0.6f, 1.6f);
    auto& alarm = *Ui().alarm;
    alarm.Object().SetActive(true);
    // A new alarm replaces a running one, whose end would otherwise hide the image too early.
    Engine::StopTweens(&alarm);
    // The absolute sine gives three pulses in 1.8 seconds, each up to an opacity of 0.8.
    Engine::TweenProgress(&alarm, 1.8f,
                          [&alarm](float t) { alarm.color.a = 0.8f * std::abs(std::sin(3 * Engine::Pi * t)); })
        .SetTime(Engine::TimeMode::Real)
        .OnDone([&alarm] { alarm.Object().SetActive(false); });
  });
}

// The timer and the wall's events would otherwise reach a closed screen. `WatchWall` subscribes
// anew on the next opening.
void NewBattleView::OnClose() {
  dialogTimer_.Cancel();
  wallHurt_.End();
  wallFalls_.End();
  RecordScreen::OnClose();
}

// --- The top of the screen

void NewBattleView::SetWaveText() {
  // Without a level, the text stays as it was.
  if (auto* level = Battle::Current().Level) Ui().txtWave->text = Text(level->GetBattleTitle());
}

void NewBattleView::OnWaveChange() {
  std::string before = Ui().txtWave->text;
  SetWaveText();
  // Some waves keep the title, and then there is nothing to animate.
  if (!IsOpen() || Ui().txtWave->text == before) return;
  auto& title = Ui().txtWave->Object();
  Engine::StopTweens(&title);
  // The title starts enlarged and shrinks to normal; a tween still running from the last wave is
  // stopped first, as both would set the scale.
  title.SetLocalScale({1.6f, 1.6f, 1});
  Engine::TweenScale(title, {1, 1, 1}, 0.7f).SetEase(Engine::Ease::InOutQuad).SetTime(Engine::TimeMode::Real);
}

void NewBattleView::SetLvl(int lvl) { Ui().txtLvl->text = Text("Lv.{0}", lvl); }

void NewBattleView::SetSliderLvlProcess(float process) {
  // Clamped, so that a progress beyond the goal doesn't stretch the bar past its frame.
  Ui().transSliderLvl->SetSize(Axis::Horizontal, sliderWidth_ * std::clamp(process, 0.0f, 1.0f));
  Ui().nextCard->SetActive(process < 1);  // only after the last recruit does it stay full
}

void NewBattleView::SetSpeed() { Ui().txtSpeed->text = Engine::Format("x{0}", Battle::Current().Clock.GetTimeScale()); }

void NewBattleView::UpdateTreasureInfo(const BossTresureInfoChangeEvent& event) {
  Ui().txtTotalDamage->text = event.TotalDamage;
  Ui().transSliderDamage->SetSize(Axis::Horizontal, damageWidth_ * std::clamp(event.SliderPer, 0.0f, 1.0f));
  Ui().txtDamage->text = event.Damage;
  Ui().txtTreasureCount->text = Text("X{0}", event.TresureCount);
  // `exchange` remembers the new count in any case, but only a rise plays the effect: 3 to 5 does,
  // 5 to 5 or 5 to 2 doesn't.
  if (event.TresureCount > std::exchange(lastTreasureCount_, event.TresureCount))
    Ui().skeletonTreasure->Play("step2", false);
}

// --- Skills

/// The commander's ultimate, even if it is still locked.
static std::optional<Modules::SimpleCommanderSkillData> UltimateSkill() {
  // Takes the first skill of this type and returns a copy, so callers don't depend on the
  // provider's list. Without a provider there is no result.
  if (const auto& provider = Battle::Current().Entry.CommanderDataProvider)
    for (const auto& skill : provider->GetCurCommanderSkillData())
      if (skill.SkillType == Cfg::CommanderSkillType::Ultimate) return skill;
  return std::nullopt;
}

void NewBattleView::SetSkill1Icon() {
  auto& button = *Ui().btnSkill1;
  auto skill = UltimateSkill();
  int count = GetSystem<BattleSystem>()->CommanderUltimateSkillCount();
  // A locked skill stays visible, dimmed, so that a tap can tell when it unlocks. An unlocked one
  // disappears while it has no uses left.
  if (!skill || (skill->IsUnlocked && count < 1)) return button.Object().SetActive(false);
  DoSetSkillIcon(button, FindSprite(skill->Icon), skill->IsUnlocked, count > 0);
  // A single use needs no number.
  Ui().goSkill1Num->SetActive(skill->IsUnlocked && count > 1);
  Ui().goSkill1Num->GetBelow<Engine::Text>(true)->text = std::to_string(count);
  // The button grows in only when it has been hidden, not on each refresh.
  if (button.Object().IsActive()) return;
  button.Object().SetActive(true);
  GrowIn(button.Object(), 0.4f);
}

void NewBattleView::OnBtnSkill1Click() {
  // A locked skill only explains its condition and never reaches the deployment.
  if (auto skill = UltimateSkill(); skill && !skill->IsUnlocked)
    return Helper::StaticHelper::ShowToast(Text("Tessel主{0}级解锁大招！", skill->UnlockCondition.Level));
  // The icon is read again only if the skill was really deployed, as that changes the number of
  // uses.
  if (GetSystem<BattleSystem>()->DeployCommanderUltimateSkill()) SetSkill1Icon();
}

// Draws the three artifact buttons from the provider's skills and the commander's remaining uses.
// Runs again after a deployment, so it replaces the click actions, too.
void NewBattleView::SetArtifactSkillIcon() {
  const auto& battle = Battle::Current();
  const auto& provider = battle.Entry.ArtifactSkillDataProvider;
  auto skills = provider ? provider->GetArtifactSkillData() : std::vector<ArtifactSkillData>();
  const auto* caster = battle.Commander ? battle.Commander->GetBattleComponent<CommanderUniqueSkillCtrl>() : nullptr;
  std::array buttons{Ui().btnSkill2, Ui().btnSkill3, Ui().btnSkill4};
  for (size_t i = 0; i < buttons.size(); ++i) {
    auto& button = *buttons[i];
    const auto* skill = i < skills.size() ? &skills[i] : nullptr;
    // Without a commander or his skill component there is no status, and the skill counts as
    // unusable.
    const auto* status = skill && caster ? caster->Status(skill->SkillId) : nullptr;
    bool canUse = status && status->LeftDeployTimes() > 0;
    // With a provider, all three buttons are visible; those without a skill look locked.
    button.Object().SetActive(provider != nullptr);
    DoSetSkillIcon(button, skill ? FindSprite(skill->Icon) : nullptr, skill, canUse);
    button.interactable = canUse;
    // The id is copied because `skill` points into a local list that is gone by the time of a tap.
    // The 0 of an empty button isn't used, as such a button can't be pressed.
    button.SetClick([this, id = skill ? skill->SkillId : 0] {
      GetSystem<BattleSystem>()->DeployArtifactSkill(id, IfStillOpen(*this, [this] { SetArtifactSkillIcon(); }));
    });
  }
}

// Icon and background share one colour: white only if the skill is unlocked and has uses left. The
// lock appears only for a locked skill, so a used-up one is dimmed without it. The button needs
// children named `Icon` and `imgLock`.
void NewBattleView::DoSetSkillIcon(Engine::Button& skillBtn, const Engine::SpriteRef& icon, bool isUnlocked,
                                   bool canUse) {
  auto& image = *skillBtn.Object().Find("Icon")->Get<Engine::Image>();
  ShowSprite(image, icon);
  image.color = isUnlocked && canUse ? Engine::Color::White : Ui().colorLock;
  skillBtn.Object().Get<Engine::Image>()->color = image.color;
  skillBtn.Object().Find("imgLock")->SetActive(!isUnlocked);
}

// --- Rules and bonds in effect

void NewBattleView::ShowWordEntryList() {
  std::vector<CommonClickData> items;
  // The tap action keeps the pointer to the entry, so the entries have to outlive the icons.
  for (const auto* entry : Params().wordEntryList)
    items.push_back({.Icon = FindSprite(entry->Icon), .OnClick = [entry] {
                       OpenOverBattle(
                           TimeScalePause::s_eliteTips, "WordEntryTipsView",
                           WordEntryTipsViewParam{.WordEntryCfg = entry,
                                                  .Pivot = Kestrel::Core::Extensions::PivotPresets::TopCenter,
                                                  .OffsetY = -80},
                           &WordEntryTipsViewParam::OnClose);
                     }});
  // An empty list is hidden as a whole and not filled, so its old icons remain unseen below it.
  Ui().wordEntryListCtrl->Object().SetActive(!items.empty());
  if (!items.empty()) Ui().wordEntryListCtrl->SetItems(items);
}

/// Shows all bonds of the hand; those that have just risen shine.
void NewBattleView::ShowFetterList(const FetterList& risen) {
  std::vector<CommonClickData> items;
  // The icons come from the current hand, not from the event: `risen` only decides which of them
  // play the effect.
  for (const auto& bond : GetSystem<BattleHerosPrepareSystem>()->GetActiveFetters())
    items.push_back(BondSign(bond, FindBond(risen, bond.BondType) != nullptr, true));
  Ui().btnFetter->Object().SetActive(!items.empty());
  Ui().fetterListCtrl->Object().SetActive(!items.empty());
  if (!items.empty()) Ui().fetterListCtrl->SetItems(items);
}

void NewBattleView::ShowJokerCount() {
  // Counts the selected passive jokers only, and hides the counter while there are none.
  size_t count = GetSystem<IJokerSystem>()->GetSelectedPassiveJokerCfgList().size();
  Ui().jokerCount->SetActive(count > 0);
  Ui().jokerCount->GetBelow<Engine::Text>(true)->text = std::to_string(count);
}

void NewBattleView::SetPet() {
  auto pets = GetModel<Modules::IPetModel>();
  const auto* pet = pets ? pets->GetInBattlePet() : nullptr;
  // Each step may be missing: the model, a pet in battle or its configuration. Any gap ends in a
  // null `row`, which hides the pet.
  const auto* row = pet ? pets->GetPetCfg(pet->cfg_id()) : nullptr;
  Ui().goPet->SetActive(row);
  if (!row) return;
  PlayFigure(*Ui().petSG, row->SpineRes);
  // `DropPet` may have left the figure far below its place in an earlier battle.
  Ui().petSG->Rectangle().SetAnchoredPosition({});
}

void NewBattleView::DropPet() {
  Engine::TweenProgress(Ui().petSG.Get(), 1.35f,
                        [pet = Ui().petSG.Get()](float t) {
                          // The fall takes the part of `t` from 0.15 to 0.9, and the square makes
                          // it accelerate: at 0.525, `own` is 0.5 and the pet has dropped by 120
                          // of 480.
                          float own = Engine::Clamp01((t - 0.15f) / 0.75f);  // the same timing as in `WallFall`
                          pet->Rectangle().SetAnchoredPosition({0, -480 * own * own});
                        })
      .SetEase(Engine::Ease::Linear)
      .SetTime(Engine::TimeMode::Real);
}

void NewBattleView::ShowCommanderDialog(float seconds) {
  Ui().txtDialog->text = BattleModel::GetDialogContent();
  Ui().objDialog->SetActive(true);
  // Without this, the timer of an earlier dialog would hide the new one too soon.
  dialogTimer_.Cancel();
  dialogTimer_ = BattleTimer(seconds, [this] { Ui().objDialog->SetActive(false); }, {.owner = this});
}

void NewBattleView::OnBtnChapterEnemyClick() {
  const auto& entry = Battle::Current().Entry;
  std::string title = Text(entry.LevelType == LevelType::Elite ? "精英 第{0}章" : "第{0}章", entry.Chapter);
  const auto* chapter = GetModel<Modules::IChapterModel>()->GetCfg(entry.ChapterId);
  // The clock is paused while the list of enemies is open. A chapter without configuration gives
  // an empty skeleton name.
  OpenOverBattle(TimeScalePause::s_chapterEnemy, "ChapterEnemyView",
                 ChapterEnemyViewParam{
                     .chapterTitle = std::move(title),
                     .skeletonRes = chapter ? chapter->SkeletonRes : "",
                     .enemyDataList = GetSystem<Modules::IChapterSystem>()->GetChapterEnemyDataList(entry.ChapterId)},
                 &ChapterEnemyViewParam::onClose);
}

// --- Endless trials: a switch for the jokers of bosses

void NewBattleView::RefreshJokerBtn() {
  auto trials = GetModel<Modules::IEndlessTrialsModel>();
  // The switch exists only in endless trials, and only if their model is there.
  bool isShown = trials && Battle::Current().Entry.LevelType == LevelType::EndlessTrials;
  Ui().btnRefreshJoker->Object().SetActive(isShown);
  if (!isShown) return;
  bool isOpen = trials->IsOpenRefreshJoker();
  Ui().refreshJokerOpen->SetActive(isOpen);
  Ui().refreshJokerClose->SetActive(!isOpen);
  // The label tells what a tap would do, not the current state.
  Ui().txtState->text = Text(isOpen ? "停止" : "开启");
}

void NewBattleView::OnBtnRefreshJokerClick() {
  // Shared by both paths below. It may run from a popup after this screen has closed, so it
  // fetches the model itself and redraws the button only through `IfStillOpen`.
  auto flip = [refresh = IfStillOpen(*this, [this] { RefreshJokerBtn(); })] {
    auto trials = GameArchitecture::Interface().GetModel<Modules::IEndlessTrialsModel>();
    trials->SetIsOpenRefreshJoker(!trials->IsOpenRefreshJoker());
    refresh();
  };
  // Switching on happens at once; only switching off asks first.
  if (!GetModel<Modules::IEndlessTrialsModel>()->IsOpenRefreshJoker()) return flip();
  UIManagerExtension::OpenConfirmPopup({.Title = "提示", .Content = "是否停止小丑牌刷新", .BtnConfirmCallback = flip})
      .Forget();
}

}  // namespace App::Runtime::View
