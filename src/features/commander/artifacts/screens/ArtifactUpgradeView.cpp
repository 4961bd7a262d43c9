/*
 * Runs the screen on which the player raises the level or star of an owned artifact. The screen
 * keeps the id on display in shown_, and every change of artifact or data goes through Refresh,
 * which redraws the picture and both tabs from the model. The buttons only send commands; the new
 * values appear when a success event arrives and triggers another Refresh. ScrollBy moves through
 * the owned artifacts and also serves to show the first one.
 */
#include "features/commander/artifacts/screens/ArtifactUpgradeView.h"

#include "config/Attributes.h"
#include "config/FeatureType.h"
#include "config/ItemType.h"
#include "config/units/Artifacts.h"
#include "engine/base/Describe.h"
#include "features/commander/artifacts/ArtifactCommands.h"
#include "features/commander/artifacts/ArtifactEvents.h"
#include "features/commander/artifacts/ArtifactModel.h"
#include "features/commander/artifacts/screens/ArtifactView.h"
#include "game/core/StaticHelper.h"
#include "game/core/looks/IColorModel.h"
#include "game/core/popups/UIManagerExtension.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/core/text/Text.h"
#include "ui/kit/AttrText.h"
#include "ui/kit/Children.h"
#include "ui/kit/PriceItem.h"

namespace App::Runtime::View {

using namespace Modules;
using namespace GameLogic;
using Cfg::FeatureType;

namespace {

// Kept untranslated; the controls that receive it get it in place of a number or a caption.
constexpr std::string_view AtLimit = "已达上限";

// Has to give the same path as ShowArtifacts, which sets the dots.
std::string RedDotPath(int32_t id, FeatureType tab) {
  return fmt::format("{}/{}/{}", RedDotPaths::ARTIFACT, id, Engine::EnumName(tab));
}

}  // namespace

// --- A level

void ArtifactUpgradeLevel::Set(const ArtifactDbModel& artifact, bool isUpgrade, std::string_view redDotPath) {
  const IArtifactModel& model = *GetModel<IArtifactModel>();
  const IArtifactSystem& system = *GetSystem<IArtifactSystem>();
  int32_t id = artifact.CfgId;
  const auto* star = system.GetArtifactLevelStarData(artifact.Star, QualityOf(artifact));
  // The star decides how far the level may go. Without a row for it the limit is the current
  // level, which makes canRise false.
  int32_t limit = star ? star->UnlockLevelLimit : artifact.Level;
  bool canRise = artifact.Level < limit;

  _btnInfo->Set([this] {
    UIManagerExtension::OpenInfoPopup(
        {.Title = "规则", .Content = GetModel<IArtifactModel>()->ArtifactConstant().ArtifactUpgradeLevelHelptext})
        .Forget();
  });
  ShowPrice(*_costItemRoot, system.GetUpLevelCostByQualityAndLevel(QualityOf(artifact), artifact.Level));
  // The price disappears only at the highest level of all. At level 20 with a star limit of 20 and
  // a maximum of 100 it stays visible, although the button is disabled.
  _costItemRoot->SetActive(artifact.Level < model.MaxLevel());
  // The id is copied because the record may be replaced before the player clicks. Cost plays no
  // part in canRise, so a lack of items does not disable the button here.
  _btnUpgrade->Init(canRise ? "强化" : AtLimit, [this, id] { SendCommand(ArtifactUpLevelCommand(id)); });
  _btnUpgrade->SetInteractable(canRise);
  _btnUpgrade->SetRedDotListener(redDotPath);

  auto attr = artifact.Cfg->AddAttrType;
  std::string gain =
      InColor(GetModel<IColorModel>()->GetYellowColorString(), AttrGain(attr, system.GetArtifactAttrValue(id)));
  _txtAttr->text = Text("{0}: {1}", AttrName(attr), gain);
  _levelChangeBar->Set(std::to_string(artifact.Level), canRise ? std::to_string(artifact.Level + 1) : AtLimit);
  // The empty argument leaves the name and colon as the label, since the values have texts of
  // their own.
  _attrChangeBar->Set(gain, canRise ? AttrValue(attr, system.GetArtifactAttrValue(id, artifact.Level + 1)) : AtLimit,
                      Text("{0}: {1}", AttrName(attr), ""));
  // HP gets the wall icon, and every other attribute the attack icon.
  _attrChangeBar->_imgIcon->sprite = attr == Cfg::Role::AttrType::HP ? wallIcon : attackIcon;
  _txtEffect->text = Text("{0}: {1}", Text("强化等级上限"), limit);
  if (!isUpgrade) return;
  _levelChangeBar->PlayVFX();
  _attrChangeBar->PlayVFX();
}

// --- A star

void ArtifactUpgradeStar::Set(const ArtifactDbModel& artifact, bool isUpgrade, std::string_view redDotPath) {
  const IArtifactModel& model = *GetModel<IArtifactModel>();
  const IArtifactSystem& system = *GetSystem<IArtifactSystem>();
  const auto* now = system.GetArtifactLevelStarData(artifact.Star, QualityOf(artifact));
  // The row of the current star holds the price of the next one, so without it no upgrade can be
  // offered.
  bool canRise = now && artifact.Star < model.MaxStarLevel();
  // A copy for the preview; the record in the model is not touched. From star 2 it becomes 3, and
  // at the limit it stays equal to the current state.
  ArtifactDbModel next = artifact;
  if (canRise) ++next.Star;
  const auto* then = system.GetArtifactLevelStarData(next.Star, QualityOf(artifact));

  if (now) {
    auto cells = ShowChildren(*_costItemRoot, 2);
    cells[0]->Get<PriceItem>()->Set(now->Cost);
    // The second cell compares the number held of the artifact's own item with the number this
    // star asks for.
    cells[1]->Get<PriceItem>()->SetNotSimple(artifact.Cfg->ItemId, artifact.Num, now->OriginNum);
    cells[1]->Get<Engine::Button>()->SetClick({});  // artifacts have no tips
  }
  _btnUpgrade->Update(canRise ? "升星" : AtLimit,
                      [this, id = artifact.CfgId] { SendCommand(ArtifactUpStarCommand(id)); });
  _btnUpgrade->SetInteractable(canRise);
  _btnUpgrade->SetRedDotListener(redDotPath);
  _starBarBefore->Set(artifact.Star, model.MaxStarLevel());
  _starBarAfter->Set(next.Star, model.MaxStarLevel());
  // The row for the next star may be missing even when canRise is true, so it is checked
  // separately.
  _levelLimitChangeBar->Set(std::to_string(now ? now->UnlockLevelLimit : artifact.Level),
                            canRise && then ? std::to_string(then->UnlockLevelLimit) : AtLimit);
  _artifactSkillInfoBefore->Set(artifact);
  _artifactSkillInfoAfter->Set(next);
  // At the limit there is no before and after: the old side, the arrows and the price are hidden,
  // and the right side, filled from the unchanged copy, shows the current state.
  for (Engine::SceneObject* former :
       {&_starBarBefore->Object(), _goStarUpgradeImg.Get(), &_artifactSkillInfoBefore->Object(),
        _goSkillUpgradeImg.Get(), _costItemRoot.Get()})
    former->SetActive(canRise);
  if (isUpgrade) _levelLimitChangeBar->PlayVFX();
}

// --- The screen

void ArtifactUpgradeView::OnCreate() {
  Ui().generalResBar->Set(std::array{Cfg::ItemType::ArtifactFragment, Cfg::ItemType::Gold});
  Ui().btnLeft->SetClick([this] { ScrollBy(-1); });
  Ui().btnRight->SetClick([this] { ScrollBy(1); });
  WhileOpen<ArtifactUpLevelSuccessEvent>(*this, [this](const ArtifactUpLevelSuccessEvent& event) {
    // Redraws the artifact on display either way, but plays the effects only if it is the one that
    // was raised.
    Refresh(shown_, event.ArtifactId == shown_);  // the player may have gone on to another one
    Helper::StaticHelper::ShowToast("强化成功");
  });
  WhileOpen<ArtifactUpStarSuccessEvent>(*this, [this](const ArtifactUpStarSuccessEvent& event) {
    Refresh(shown_, event.ArtifactId == shown_);
    ViewUtility::OpenView("ArtifactUpgradeStarSuccessView",
                          ArtifactUpgradeStarSuccessViewParam{.ArtifactId = event.ArtifactId})
        .Forget();
  });
}

void ArtifactUpgradeView::OnShow() {
  // Sent only while something new is waiting, so most openings cause no command.
  if (GetModel<IArtifactModel>()->IsHaveNewArtifact()) SendCommand(EnterArtifactCommand());
  shown_ = Params().ArtifactId;
  // A step of 0 shows the requested artifact and sets the arrows. It comes before the tabs are
  // built, because it may settle on another id and their paths are made from shown_.
  ScrollBy(0);
  auto tab = [this](FeatureType type, bool isOn) {
    return GeneralBackItemData{.Type = type,
                               .OnAction =
                                   [this](FeatureType chosen) {
                                     // Any choice other than the level tab shows the star tab, so
                                     // exactly one of them is active.
                                     bool isLevel = chosen == FeatureType::ArtifactUpgradeLevel;
                                     Ui().artifactUpgradeLevel->Object().SetActive(isLevel);
                                     Ui().artifactUpgradeStar->Object().SetActive(!isLevel);
                                   },
                               .IsOn = isOn,
                               .RedDotPath = RedDotPath(shown_, type)};
  };
  // The id is read at the moment of the click, so the list opens with the artifact last shown, not
  // the one this screen was opened with.
  Ui().generalBack->Set(
      [this] {
        ViewUtility::OpenView("ArtifactView", ArtifactViewParam{shown_}).Forget();
        Close();
      },
      {tab(FeatureType::ArtifactUpgradeLevel, true), tab(FeatureType::ArtifactUpgradeStar, false)}, false, true);
}

void ArtifactUpgradeView::ScrollBy(int step) {
  auto owned = GetModel<IArtifactModel>()->GetOwnedArtifacts();
  // Needed for the clamp below as well, whose upper bound would be -1 and so less than its lower
  // one.
  if (owned.empty()) return;
  auto last = std::ssize(owned) - 1;
  // An id that is not owned gives the size of the list, which the clamp turns into the last entry:
  // with 5 artifacts, 5 becomes 4. At either end a further step stays where it is.
  auto index = std::ranges::find(owned, shown_, &ArtifactDbModel::CfgId) - owned.begin();
  index = std::clamp<ptrdiff_t>(index + step, 0, last);
  Ui().btnLeft->Object().SetActive(index > 0);
  Ui().btnRight->Object().SetActive(index < last);
  Refresh(owned[index].CfgId, false);
}

void ArtifactUpgradeView::Refresh(int32_t id, bool isUpgrade) {
  const ArtifactDbModel* artifact = GetModel<IArtifactModel>()->GetArtifact(id);
  // Leaves before shown_ changes, so the id always belongs to an artifact that could be drawn.
  if (!artifact || !artifact->Cfg) return;
  shown_ = id;
  Ui().artifactInfo->Set(id, isUpgrade);
  Ui().artifactUpgradeLevel->Set(*artifact, isUpgrade, RedDotPath(id, FeatureType::ArtifactUpgradeLevel));
  Ui().artifactUpgradeStar->Set(*artifact, isUpgrade, RedDotPath(id, FeatureType::ArtifactUpgradeStar));
}

}  // namespace App::Runtime::View
