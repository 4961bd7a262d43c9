/*
 * Runs the wall screen with its three pages: upgrading, looks by quality, and real skins. OnSelect
 * remembers the page and calls the method that redraws it from the model. Button presses go to the
 * wall system, whose results come back as events, and on success the handlers call OnSelect again
 * with the remembered page. So the controls are not patched after an action but filled anew from
 * the model, which must already hold the new state when an event arrives.
 */
#include "features/defenses/wall/screens/DefensiveWallView.h"

#include "config/Attributes.h"
#include "config/ClientConstants.h"
#include "config/Enumerations.h"
#include "config/units/Defenses.h"
#include "features/defenses/wall/DefensiveWallEvents.h"
#include "features/defenses/wall/screens/DefensiveWallSkinUnlockView.h"
#include "features/defenses/wall/screens/DefensiveWallUpgradeView.h"
#include "game/core/StaticHelper.h"
#include "game/core/looks/IQualityModel.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/core/text/Text.h"
#include "game/interfaces/commander/CommanderViewParams.h"
#include "ui/kit/AttrText.h"
#include "ui/kit/Children.h"
#include "ui/kit/Labels.h"
#include "ui/kit/Moves.h"
#include "ui/kit/Sprites.h"

namespace App::Runtime::View {

using namespace Modules;
using Cfg::FeatureType;
using Helper::StaticHelper;

static std::string HpText(int32_t hp) { return Labelled("城墙耐久", hp); }
static std::string ResistText(int32_t hits) { return Text("抵抗前{0}次攻击", hits); }

// --- Pieces

void DefensiveWallConditionItem::Set(const UnlockConditionPtr& condition, std::function<void()> leave) {
  const IUnlockSystem& unlocks = *GetSystem<IUnlockSystem>();
  const IQualityModel& qualities = *GetModel<IQualityModel>();
  bool isMet = unlocks.IsUnlocked(condition);
  std::string wanted = unlocks.GetUnlockDesc(condition), now = std::to_string(unlocks.GetCurrentValue(condition));
  // A met condition shows its description alone. An unmet one adds the progress, such as "（3/10）",
  // with just the current value in the second colour.
  txtCondition->text =
      isMet ? InColor(qualities.GetColorString(Cfg::QualityType::N), wanted)
            : Text("{0}（{1}/{2}）", wanted, InColor(qualities.GetColorString(Cfg::QualityType::UR), now),
                   unlocks.GetTargetValue(condition));
  goCompleted->SetActive(isMet);
  // Some conditions have no screen to lead to and give an empty name. The button is then hidden,
  // as it is once the condition is met.
  std::string view = unlocks.GetJumpViewName(condition);
  btnGo->Object().SetActive(!isMet && !view.empty());
  btnGo->Init("前往", [view, leave = std::move(leave)] {
    ViewUtility::OpenViewByMenu(view);
    leave();
  });
}

void DefensiveWallSkinListItem::Set(const Cfg::DefensiveWallCfg& look, SkinState state) {
  ShowSprite(*imgBg, FindSprite(GetModel<IQualityModel>()->GetGeneralBg(look.Quality)));
  ShowSprite(*imgIcon, FindSprite(look.SmallIcon));
  txtName->text = Text(look.Name);
  // The "not obtained" mark and the button exclude each other. A look in use keeps its button, but
  // with another label and not clickable, so just an unused look can be put on.
  goNoObtained->SetActive(state == SkinState::NoObtained);
  btnUse->Object().SetActive(state != SkinState::NoObtained);
  btnUse->Init(state == SkinState::Used ? "使用中" : "使用", [level = look.Level] {
    GameArchitecture::Interface().GetSystem<IDefensiveWallSystem>()->WearSkin(level);
  });
  btnUse->SetInteractable(state == SkinState::Unused);
}

// Works from two config rows: the one for the present star and the one for the next. Star 0 means
// not owned, and a missing next row means the last star is reached. At star 0 the activation bonus
// and the first skill are shown; in between, old and new values stand side by side; at the last
// star there is no arrow, no price and no second skill.
void RealSkinItem::Set(const Cfg::DefensiveWallSkinCfg& skin) {
  constexpr auto hp = Cfg::Role::AttrType::HP;
  const IDefensiveWallModel& model = *GetModel<IDefensiveWallModel>();
  int32_t star = model.GetSkinStar(skin.Id);
  const auto* now = model.GetSkinStarCfg(skin.Id, star);
  const auto* next = model.GetSkinStarCfg(skin.Id, star + 1);
  bool isOwned = star > 0;

  goUnlocked->SetActive(isOwned);
  // The parent is switched rather than the text itself, so whatever surrounds the bonus line
  // disappears with it.
  txtAttr->Object().Parent()->SetActive(!isOwned);
  if (next) txtAttr->text = AttrName(hp) + " " + AttrGain(hp, next->HPAddition);
  // At the last star the right side of the bar reads "MAX" in place of a value.
  if (now)
    attrChangeBar->Set(AttrValue(hp, now->HPAddition), next ? AttrValue(hp, next->HPAddition) : "MAX", AttrName(hp));

  skillBefore->Object().SetActive(isOwned && now);
  if (isOwned && now) skillBefore->SetCommonSkillInfo(skin.SkillIcon, star, now->Desc);
  imgArrow->SetActive(isOwned && next);
  skillAfter->Object().SetActive(next != nullptr);
  if (next) skillAfter->SetCommonSkillInfo(skin.SkillIcon, next->Star, next->Desc);

  goPrice->SetActive(next != nullptr);
  // The cost of a step is kept in the row it starts from: going from star 2 to 3 is priced by row
  // 2, and activation by row 0. The gain, by contrast, comes from the row it leads to.
  if (next && now) price->Set(now->UpgradeCost);
  // One button both activates and raises the star, and the system is told the star that was drawn
  // here. The redraw after a successful upgrade gives the button the new one.
  btnStar->Update(isOwned ? "升星" : "激活",
                  [this, id = skin.Id, star] { GetSystem<IDefensiveWallSystem>()->StarLevelUpSkin(id, star); });
  btnStar->SetInteractable(next != nullptr);
  // The list entry for this skin in ShowRealSkin uses the same path, so both follow one dot. The
  // two formats must stay alike.
  btnStar->SetRedDotListener(fmt::format("{}/{}", RedDotPaths::WALL_SKIN, skin.Id));

  bool isWorn = model.CurrentWearRealSkinId() == skin.Id;
  btnWear->Object().SetActive(isOwned);
  btnWear->Init(isWorn ? "已使用" : "使用",
                [this, id = skin.Id] { GetSystem<IDefensiveWallSystem>()->WearRealSkin(id); });
}

// --- The screen

void DefensiveWallView::OnCreate() {
  Ui().generalResBar->Set();
  Ui().btnBuild->Init("城墙建设", [this] { Build(); });
  Ui().btnLeft->SetClick([this] { ScrollBy(-1); });
  Ui().btnRight->SetClick([this] { ScrollBy(1); });

  // Also once the screen has been left: the answer may come late.
  auto& object = Ui().Object();
  RegisterEvent<DefensiveWallUpgradeLevelEvent>([this](const DefensiveWallUpgradeLevelEvent& event) {
    if (!event.IsSuccess) return StaticHelper::ShowToast("升级失败");
    // Redraws whichever page is open now, which need not be the one the request was sent from.
    OnSelect(page_);
    Swell(Ui().imgWall->Object());
    // The model must already be at the new level here, as both popups and the comparison below
    // start from it.
    int32_t level = Wall().CurrentLevel();
    ViewUtility::OpenView("DefensiveWallUpgradeView", DefensiveWallUpgradeViewParam{level}).Forget();
    const auto *before = Wall().GetCfg(level - 1), *after = Wall().GetCfg(level);
    // A look belongs to a quality, not to a level, so there is a new one to offer just when the
    // quality changes. From level 9 to 10 within one quality, the upgrade popup opens alone.
    if (before && after && before->Quality != after->Quality)
      ViewUtility::OpenView("DefensiveWallSkinUnlockView", DefensiveWallSkinUnlockViewParam{level}).Forget();
  }).UnregisterWhenGameObjectDestroyed(object);
  // Shared by both kinds of look, since their events each report IsSuccess and need the same
  // redraw.
  auto onWorn = [this](const auto& event) {
    if (!event.IsSuccess) return StaticHelper::ShowToast("穿戴失败");
    OnSelect(page_);
  };
  RegisterEvent<DefensiveWallWearSkinEvent>(onWorn).UnregisterWhenGameObjectDestroyed(object);
  RegisterEvent<DefensiveWallUseSkinEvent>(onWorn).UnregisterWhenGameObjectDestroyed(object);
  RegisterEvent<DefensiveWallStartSkinUpgradeEvent>([this](const DefensiveWallStartSkinUpgradeEvent& event) {
    if (!event.IsSuccess) return StaticHelper::ShowToast("升星失败");
    OnSelect(page_);
    // Reaching star 1 is the activation of the skin, not a star upgrade, so the success popup
    // starts at star 2.
    if (int32_t star = Wall().GetSkinStar(event.SkinId); star > 1)
      ViewUtility::OpenView("ArtifactUpgradeStarSuccessView",
                            ArtifactUpgradeStarSuccessViewParam{.WallSkinId = event.SkinId, .WallSkinStar = star})
          .Forget();
  }).UnregisterWhenGameObjectDestroyed(object);
}

// Gives the back bar an entry for each page, all calling OnSelect with their own type. The upgrade
// page is marked as the one that is on, and the page of looks by quality has no red dot.
void DefensiveWallView::OnShow() {
  auto select = [this](FeatureType page) { OnSelect(page); };
  Ui().generalBack->Set([this] { Close(); },
                        {{.Type = FeatureType::DefensiveWallUpgrade,
                          .OnAction = select,
                          .IsOn = true,
                          .RedDotPath = std::string(RedDotPaths::WALL_UPGRADE)},
                         {.Type = FeatureType::DefensiveWallSkin, .OnAction = select},
                         {.Type = FeatureType::DefensiveWallRealSkin,
                          .OnAction = select,
                          .RedDotPath = std::string(RedDotPaths::WALL_SKIN)}},
                        false, true);
}

// Also serves as the refresh: calling it with page_ draws the open page again. The star bar is
// hidden on the list of looks, although ShowWall still fills it there.
void DefensiveWallView::OnSelect(FeatureType page) {
  page_ = page;
  Ui().goUpgrade->SetActive(page == FeatureType::DefensiveWallUpgrade);
  Ui().goSkinList->SetActive(page == FeatureType::DefensiveWallSkin);
  Ui().goRealSkin->SetActive(page == FeatureType::DefensiveWallRealSkin);
  Ui().starBar->Object().SetActive(page != FeatureType::DefensiveWallSkin);
  if (page == FeatureType::DefensiveWallUpgrade) ShowUpgrade();
  if (page == FeatureType::DefensiveWallSkin) ShowSkinList();
  if (page == FeatureType::DefensiveWallRealSkin) ShowRealSkin();
}

// Common to wall levels and real skins. The still picture is set in any case; the animated one is
// shown on top of that just when a spine name is given, and is hidden otherwise so that an earlier
// animation does not stay.
void DefensiveWallView::Show(std::string_view name, const Cfg::SpriteAtlasData& picture, const std::string& spine,
                             int star) {
  Ui().txtName->text = Text(name);
  ShowSprite(*Ui().imgWall, FindSprite(picture));
  Ui().starBar->Set(star, 5);
  Ui().sgWall->Object().SetActive(!spine.empty());
  if (spine.empty()) return;
  Ui().sgWall->SetData(Engine::SkeletonSource()(spine));
  Ui().sgWall->PlayAt(0, true);
}

void DefensiveWallView::ShowWall(int32_t level) {
  // For a level without a row nothing is touched, and the previous picture and name remain.
  if (const auto* row = Wall().GetCfg(level)) Show(row->Name, row->BigIcon, row->SpineRes, row->Star);
}

void DefensiveWallView::ShowUpgrade() {
  int32_t level = Wall().CurrentLevel();
  ShowWall(level);
  // The absence of a row for the next level is what marks the highest level. The notice for it
  // takes the place of the conditions and the build button.
  const auto *now = Wall().GetCfg(level), *next = Wall().GetCfg(level + 1);
  Ui().goMaxLevel->SetActive(!next);
  Ui().conditions->SetActive(next != nullptr);
  Ui().btnBuild->Object().SetActive(next != nullptr);
  if (!now) return;
  Ui().txtHpBefore->text = HpText(now->HP);
  Ui().txtResistBefore->text = ResistText(now->ResistNum);
  // Stands in both "after" columns at the highest level, where there are no further values to
  // show.
  std::string most = InColor(GetModel<IQualityModel>()->GetColorString(Cfg::QualityType::SSR), Text("已满级"));
  Ui().txtHpAfter->text = next ? HpText(next->HP) : most;
  Ui().txtResistAfter->text = next ? ResistText(next->ResistNum) : most;
  if (!next) return;
  // Following a condition's button closes this screen, through the callback passed here.
  for (auto [row, condition] : ShowEach(*Ui().conditions, next->UpgradeConditions))
    row.Get<DefensiveWallConditionItem>()->Set(ToConditionPtr(*condition), [this] { Close(); });
  // The button stays clickable when the upgrade is not possible; the colour tells the difference,
  // and Build then explains what is required.
  Ui().btnBuild->SetBackground(Builder().CanUpgrade() ? Cfg::GeneralColorType::Yellow : Cfg::GeneralColorType::Purple);
}

// Starts the upgrade if it is allowed, and the screen changes once DefensiveWallUpgradeLevelEvent
// reports success. Otherwise the conditions of the next level are put into one toast, and at the
// highest level nothing happens.
void DefensiveWallView::Build() {
  if (Builder().CanUpgrade()) return Builder().UpgradeLevel();
  const auto* next = Wall().GetCfg(Wall().CurrentLevel() + 1);
  if (!next) return;
  std::vector<UnlockConditionPtr> conditions;
  for (const auto& condition : next->UpgradeConditions) conditions.push_back(ToConditionPtr(*condition));
  StaticHelper::ShowToast(GetSystem<IUnlockSystem>()->GetUnlockDesc(conditions));
}

void DefensiveWallView::ShowSkinList() {
  using enum DefensiveWallSkinListItem::SkinState;
  ShowWall(Wall().CurrentSkinLevel());
  auto qualities = Wall().GetQualityList();
  for (auto [row, quality] : ShowEach(*Ui().skins, qualities)) {
    // The first row of a quality stands for all of its levels: its picture is shown, and its level
    // decides whether the look is obtained. If that row is level 11, a wall at level 10 does not
    // have it yet. The quality list must name just qualities that have rows.
    const auto& look = *Wall().GetCfgs(quality).front();
    row.Get<DefensiveWallSkinListItem>()->Set(look, Wall().CurrentLevel() < look.Level       ? NoObtained
                                                    : quality == Wall().CurrentSkinQuality() ? Used
                                                                                             : Unused);
  }
}

// --- Real skins

void DefensiveWallView::ScrollBy(int step) {
  auto skins = Wall().GetSkinCfgs();
  auto chosen = std::ranges::find(skins, currSelectRealSkinId_, &Cfg::DefensiveWallSkinCfg::Id) - skins.begin();
  // A signed count, so that the sum below can take a step of -1.
  auto count = std::ssize(skins);
  if (count == 0) return;
  // Adding the count before the remainder keeps the index from going negative. With 4 skins, a
  // step back from the first gives (0 - 1 + 4) % 4 = 3, the last, and a step on from the last
  // gives (3 + 1 + 4) % 4 = 0.
  currSelectRealSkinId_ = skins[(chosen + step + count) % count].Id;
  ShowRealSkin();
}

void DefensiveWallView::ShowRealSkin() {
  auto skins = Wall().GetSkinCfgs();
  if (skins.empty()) return;
  // Covers the first visit, when nothing is chosen, as well as an id that no longer has a config
  // row. The lookup below relies on this.
  if (!Wall().GetSkinCfg(currSelectRealSkinId_)) currSelectRealSkinId_ = skins.front().Id;
  const auto& skin = *Wall().GetSkinCfg(currSelectRealSkinId_);
  Show(skin.Name, skin.BigIcon, skin.SpineRes, Wall().GetSkinStar(skin.Id));
  Ui().realSkin->Set(skin);
  std::vector<WallSkinItemViewModel> items;
  // The list is built anew on every redraw, so the owned, star, worn and chosen marks agree with
  // the model and with the skin shown above.
  for (const auto& row : skins)
    items.push_back({.SkinId = row.Id,
                     .IsOwned = Wall().GetSkinStar(row.Id) > 0,
                     .Star = Wall().GetSkinStar(row.Id),
                     .IsGoIntoBattle = Wall().CurrentWearRealSkinId() == row.Id,
                     .OnSelected =
                         [this](int32_t id) {
                           // The id has to be set before the redraw, which reads the chosen skin
                           // from it.
                           currSelectRealSkinId_ = id;
                           ShowRealSkin();
                         },
                     .IsOn = row.Id == skin.Id,
                     .RedDotPath = fmt::format("{}/{}", RedDotPaths::WALL_SKIN, row.Id)});
  Ui().realSkin->skinList->Set(std::move(items));
}

}  // namespace App::Runtime::View
