#pragma once
#include "engine/skeleton/Skeleton.h"
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/GeneralStarBar.h"
#include "ui/main/tips/ItemSources.h"

namespace App::Runtime::View {

/// A skill of a skin: its kind, icon, level and what it does.
class SkinTipsSkillItem : public Engine::Component {
 public:
  Engine::Ref<Engine::Text> txtTitle, txtSkillLvl, txtSkillDesc;
  Engine::Ref<Engine::Image> imgIcon;
  void Set(std::string_view title, const Cfg::SpriteAtlasData& icon, int32_t level, std::string_view desc);
};
BOOST_DESCRIBE_STRUCT(SkinTipsSkillItem, (), (txtTitle, txtSkillLvl, txtSkillDesc, imgIcon))

/// The widgets of all screens that explain a skin.
struct SkinTipsViewController : UIController {
  Engine::Ref<Engine::Image> imgBg, imgQuality, imgWall;
  Engine::Ref<Engine::SkeletonGraphic> skeleton;
  Engine::Ref<GeneralStarBar> generalStarBar;
  Engine::Ref<Engine::Text> txtName, txtAttrTitle, txtAttrName, txtValue;
  Engine::Ref<SkinTipsSkillItem> normalSkill, ultimateSkill;
  Engine::Ref<ItemSources> goSourceRoot;

  void SetItem(const Cfg::Items::ItemCfg& item, std::string_view name);
  void SetAttribute(std::string_view title, std::string_view name, std::string_view value);
  /// The picture of a wall is drawn behind the skeleton; either may be missing.
  void SetFigure(const std::string& skeletonRes, const std::optional<Cfg::SpriteAtlasData>& wall = {});
};
BOOST_DESCRIBE_STRUCT(SkinTipsViewController, (UIController),
                      (imgBg, imgQuality, imgWall, skeleton, generalStarBar, txtName, txtAttrTitle, txtAttrName,
                       txtValue, normalSkill, ultimateSkill, goSourceRoot))

/// A commander's skin as the player has it.
struct SkinTipsViewParam {
  struct Skill {
    int32_t SkillId = 0, SkillLevel = 0;
    Cfg::SpriteAtlasData Icon;
  };
  int32_t ItemId = 0;
  int32_t Star = 0, MaxStar = 0;
  std::string SkeletonRes, Name;
  int32_t AttrValue = 0;
  Skill normalSkillData, ultimateSkillData;
};
class SkinTipsView : public RecordScreen<SkinTipsViewController, SkinTipsViewParam> {
 protected:
  void OnShow() override;
};

/// A skin before any upgrade: of a commander, or else of the wall.
struct CommanderSkinTipsViewParam {
  int32_t CommanderSkinId = 0, WallSkinId = 0;
};
class CommanderSkinTipsView : public RecordScreen<SkinTipsViewController, CommanderSkinTipsViewParam> {
 protected:
  void OnShow() override;

 private:
  bool ShowCommander();
  bool ShowWall();
};

}  // namespace App::Runtime::View
