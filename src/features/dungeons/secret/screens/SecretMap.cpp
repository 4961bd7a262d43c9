/*
 * Draws the map of the secret dungeon. SecretPosCtrl reads the isles from the scene tree and turns
 * positions into layers and coordinates, and SecretModuleViewCtrl uses those coordinates to place
 * a marker for each data entry. The gates ask for confirmation before they pass the choice on. The
 * boxes either show their contents or are claimed through the dungeon system.
 */
#include "features/dungeons/secret/screens/SecretMap.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "engine/base/Errors.h"
#include "game/core/popups/UIManagerExtension.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/text/Text.h"
#include "game/interfaces/dungeons/secret/ISecretDungeonModel.h"
#include "game/interfaces/dungeons/secret/ISecretDungeonSystem.h"
#include "ui/kit/Children.h"
#include "ui/kit/Sprites.h"
#include "ui/main/rewards/BoxRewardView.h"

namespace App::Runtime::View {

using namespace Modules;
using Cfg::SecretPosType;

// --- Isles

void SecretPosItem::Show(const Engine::SpriteRef& sprite, Engine::Color color) {
  ShowSprite(*imgIcon, sprite);
  imgIcon->color = color;
}

// Built on first use and then kept, so isles added to the scene later are not picked up. A layer
// without isles still gets an empty entry, which keeps the table's indices equal to those of the
// scene's children.
const std::vector<SecretPosCtrl::Layer>& SecretPosCtrl::Table() {
  if (secretPosTable_.empty())
    for (Engine::SceneObject* layer : Object().Children()) {
      auto& isles = secretPosTable_.emplace_back();
      for (Engine::SceneObject* child : layer->Children())
        if (auto* isle = child->Get<SecretPosItem>()) isles.push_back(isle);
    }
  return secretPosTable_;
}

// Walks the layers while `before` counts the isles already passed. With layers of 1, 3 and 2
// isles, position 4 gives {1, 3} and 5 gives {2, 1}, while 7 throws.
std::pair<int32_t, int32_t> SecretPosCtrl::PostToLayerAndIndex(int32_t pos) {
  int32_t before = 0;
  for (size_t layer = 0; layer < Table().size(); ++layer) {
    auto count = static_cast<int32_t>(Table()[layer].size());
    if (before + count >= pos) return {static_cast<int32_t>(layer), pos - before};
    before += count;
  }
  throw Engine::ArgumentError("pos: Position is out of range.");
}

void SecretPosCtrl::Show(const Engine::SpriteRef& sprite, int32_t playerPos) {
  auto playerLayer = static_cast<size_t>(PostToLayerAndIndex(playerPos).first);
  for (size_t layer = 0; layer < Table().size(); ++layer) {
    // With the player in layer 2, layers 0 to 3 are bright, and those from 4 on get half the
    // brightness.
    float light = layer < playerLayer + 2 ? 1 : 0.5f;
    for (SecretPosItem* isle : Table()[layer]) isle->Show(sprite, {light, light, light, 1});
  }
}

// The index runs across all layers and shrinks by the size of each layer it passes. With 1, 3 and
// 2 isles, index 4 becomes 3 and then 0, the first isle of the third layer. A negative index fits
// no layer and ends at the origin.
Engine::Vector3 SecretPosCtrl::GetVector3PosInUIView(int32_t index) {
  for (const Layer& layer : Table()) {
    if (index >= 0 && index < std::ssize(layer)) return layer[index]->GetPos();
    index -= static_cast<int32_t>(layer.size());
  }
  return {};
}

Engine::Vector3 SecretPosCtrl::GetVector3PosInUIView(int32_t layer, int32_t index) {
  if (layer < 0 || layer >= std::ssize(Table())) return {};
  const Layer& isles = Table()[layer];
  return index < 0 || index >= std::ssize(isles) ? Engine::Vector3{} : isles[index]->GetPos();
}

Engine::Vector3 SecretPosCtrl::GetLastItemVector3PosInUIView() {
  return Table().empty() || Table().back().empty() ? Engine::Vector3{} : Table().back().back()->GetPos();
}

// Measures the first two layers only, so the result holds for the others if they are evenly
// spaced. With fewer than two layers it is 0.
float SecretPosCtrl::GetLayerHeightInUIView() {
  if (Table().size() < 2) return 0;
  auto& layers = Object().Children();
  return std::abs(layers[0]->LocalPosition().y - layers[1]->LocalPosition().y);
}

// --- Figures

/// The height for each kind of figure, because their pictures come in all sizes. The commander is then scaled down.
static float PlaceOf(SecretPosType type) {
  switch (type) {
    case SecretPosType::Player:
      return 540;
    case SecretPosType::Boss:
      return 300;
    case SecretPosType::Elite:
      return 210;
    default:
      return 170;
  }
}

void SecretModuleItem::Show(const SecretModuleData& data, Action onClick, Engine::Vector3 position) {
  Object().SetPosition(position);
  skeleton->Object().Rect()->SetSize({PlaceOf(data.Type), PlaceOf(data.Type)});
  skeleton->Object().SetLocalScale({data.Scale, data.Scale, 0});
  skeleton->Show(data.SkeletonData);
  ShowSprite(*imgIcon, FindSprite(data.IconAtlasData));
  if (imgIcon->sprite) imgIcon->SetNativeSize();
  eliteSkeleton->Object().SetActive(data.Type == SecretPosType::Elite);
  imgNext->Object().SetActive(data.IsShowSelect);
  // The handler keeps its own copy of the data, so it doesn't depend on the list the marker was
  // filled from.
  btnClick->SetClick([data, onClick = std::move(onClick)] { onClick(data); });

  constexpr float overhead = 40, up = 50;
  Engine::RectTransform& arrow = *imgSelect->Object().Rect();
  // The arrow rests above the scaled figure: a boss at scale 0.5 gives 300 * 0.5 + 40 = 190, and
  // the swing takes it up to 240.
  Engine::Vector2 rest{0, PlaceOf(data.Type) * data.Scale + overhead};
  // A marker may be shown again while its arrow still swings; the old tween would go on moving the
  // arrow away from its new place.
  Engine::StopTweens(&arrow);
  arrow.SetAnchoredPosition(rest);
  imgSelect->Object().SetActive(data.IsShowSelect);
  if (data.IsShowSelect)
    Engine::TweenAnchoredPosition(arrow, rest + Engine::Vector2{0, up}, 1)
        .SetEase(Engine::Ease::InOutSine)
        .SetTime(Engine::TimeMode::Real)
        .Swing();
}

// An entry whose index has no isle ends up at the origin, because that is what the lookup returns
// for it.
void SecretModuleViewCtrl::Show(const std::vector<SecretModuleData>& dataList, SecretPosCtrl& isles,
                                const SecretModuleItem::Action& onClick) {
  for (auto [item, data] : ShowEach(Object(), dataList))
    item.Get<SecretModuleItem>()->Show(data, onClick, isles.GetVector3PosInUIView(data.Index));
}

void SecretModuleViewCtrl::Close() {
  for (auto* item : Object().GetAllBelow<SecretModuleItem>(true)) item->skeleton->Show("");
}

// --- Gates

static void AskToLeave(int32_t level, bool isSpecial, std::function<void(bool)> onClick) {
  const auto& setting = Rows().SecretDungeonSetting.Data();
  // Floor 1 has a single question, whatever `isSpecial` says; the flag matters only on the other
  // floors.
  const std::string& question = level == 1  ? setting.GateSecondContent
                                : isSpecial ? setting.GateThreeHardContent
                                            : setting.GateThreeContent;
  // The callback captures by value, because the player answers after this function has returned.
  UIManagerExtension::OpenConfirmPopup({.Title = setting.GateTitle,
                                        .Content = question,
                                        .BtnConfirmText = setting.GateBtn2,
                                        .BtnCancelText = setting.GateBtn1,
                                        .BtnConfirmCallback = [=] { onClick(isSpecial); }})
      .Forget();
}

void SecretTransportCtrl::Show(int32_t level, bool isShow, const std::function<void(bool)>& onClick) {
  // Only floors 1 and 2 lead on. Floor 1 shows just the common gate, floor 2 both. The label names
  // the floor ahead, so level 1 shows 2.
  bool leadsOn = isShow && (level == 1 || level == 2);
  CommonTransportRoot->SetActive(leadsOn);
  SpecialTransportRoot->SetActive(leadsOn && level == 2);
  CommonTransportText->text = Text("第{0}层", level + 1);
  CommonTransportBtn->SetClick([=] { AskToLeave(level, false, onClick); });
  SpecialTransportBtn->SetClick([=] { AskToLeave(level, true, onClick); });
}

// --- Boxes

void SecretTreatrueCtrl::Show(const Cfg::SecretDungeonCfg& row, int32_t process) {
  txtDiff->text = Text(row.Name);
  txtProcess->text = fmt::format("{}/3", process);
  imgProcess->fillAmount = Engine::Clamp01(static_cast<float>(process) / 3);
  const auto& looks = Rows().TbChapterConstant->ProgressRewardBoxList;
  // Stops at the end of the shorter list, so neither is read beyond its end. Boxes count from 1,
  // so i = 0 is box 1.
  for (size_t i = 0; i < std::min(looks.size(), chapterProgressButtonList.size()); ++i) {
    auto level = static_cast<int32_t>(i) + 1;
    // The model's status is cast by number, so its values have to match those of RewardStatus. The
    // reward list is copied into the handler, which therefore doesn't need the row later.
    chapterProgressButtonList[i]->Set(
        looks[i], "", static_cast<RewardStatus>(GetModel<ISecretDungeonModel>()->GetProgressBoxStatus(level)),
        [items = GetBoxRewardCfg(row, level)] {
          ViewUtility::OpenView("BoxRewardView", BoxRewardViewParam{.Items = items, .IsFitTouchPosition = true})
              .Forget();
        },
        [this, level] { GetSystem<ISecretDungeonSystem>()->GetBoxReward(level).Forget(); });
  }
}

const std::vector<Cfg::item::Simple>& SecretTreatrueCtrl::GetBoxRewardCfg(const Cfg::SecretDungeonCfg& row,
                                                                          int32_t level) {
  // Any level other than 2 or 3 gets the rewards of the first box.
  return level == 3 ? row.ThreeBoxReward : level == 2 ? row.SecondBoxReward : row.FristBoxReward;
}

}  // namespace App::Runtime::View
