#pragma once
#include "config/UnlockConditions.h"

namespace Cfg {

/// The side of the main screen where a feature's button stands.
ENUMERATION(FeatureAlignmentOptions, (None, 0), (Left, 1), (Right, 2))

/// When a feature opens, what it gives then, and how to get to it.
struct FeatureCfg {
  FeatureType Type{};
  std::string TypeDesc;
  std::string Name;
  std::string Desc;
  std::string ViewName;                                  // the screen that its button opens
  std::vector<AnyOf<UnlockCondition>> UnlockConditions;  // all of them
  std::vector<item::Simple> UnlockRewards;               // claimed once; features that have some are announced
  std::optional<SpriteAtlasData> UnlockIcon;
  bool NeedEnablePay = false;  // locked wherever payments are not allowed
  bool HideOnLocked = false;
  FeatureAlignmentOptions Alignment{};
  std::optional<SpriteAtlasData> Icon;
  bool IsNeedGuide = false;
  MaybeAnyOf<Cfg::CloseCondition> CloseCondition;
  bool IsDefinitionRule = false;
  std::optional<SpriteAtlasData> AlertIcon;  // instead of `Icon` while its button is the selected one
};
BOOST_DESCRIBE_STRUCT(FeatureCfg, (),
                      (Type, TypeDesc, Name, Desc, ViewName, UnlockConditions, UnlockRewards, UnlockIcon, NeedEnablePay,
                       HideOnLocked, Alignment, Icon, IsNeedGuide, CloseCondition, IsDefinitionRule, AlertIcon))

}  // namespace Cfg
