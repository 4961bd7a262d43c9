/*
 * Keeps the player's name, current looks and owned looks as the server reports them, and finds
 * icons in the tables. LoadData sets everything; the Add methods apply later messages, which hold
 * just the new portraits but the full lists of frames and nicknames.
 */
#include "features/looks/IndividuationModel.h"

#include "config/ConfigManager.h"
#include "config/Items.h"
#include "config/Tables.h"
#include "config/economy/Guilds.h"
#include "engine/base/Lists.h"
#include "game/looks.pb.h"

namespace App::Runtime::Modules {

namespace {

// The pointers lead into the map, so callers mustn't keep them beyond the next Replace, which
// clears it.
template <class Info>
std::vector<const Info*> Pointers(const OrderedMap<int32_t, Info>& owned) {
  std::vector<const Info*> infos;
  for (const auto& [id, info] : owned) infos.push_back(&info);
  return infos;
}

// Clearing first also drops looks that are missing from the new list, such as those that the
// player no longer owns.
template <class Info>
void Replace(OrderedMap<int32_t, Info>& owned, const google::protobuf::RepeatedPtrField<Info>& infos) {
  owned.Clear();
  for (const Info& info : infos) owned.Set(info.id(), info);
}

}  // namespace

// A response without data is logged and leaves the present state as it was.
void IndividuationModel::LoadData(const Protobuf::GetIndividuationDataResponse& response) {
  if (!response.has_individuation_data()) return Engine::Log::Error("个性化数据不存在");
  const auto& data = response.individuation_data();
  playerName_ = data.name();
  headPortrait_ = data.curr_head_portrait();
  headFrame_ = data.curr_head_frame();
  nickName_ = data.curr_nick_name();
  todayCanRenameNum_ = data.today_can_rename_num();
  isChangedName_ = data.is_changed_name();
  headPortraits_.clear();
  for (int32_t id : data.already_have_head_portrait()) AddHeadPortrait(id);
  Replace(headFrames_, data.already_have_head_frame());
  Replace(nickNames_, data.already_have_nick_name());
}

// Skips ids that are already owned, so a repeated message does no harm: with 1 and 2 owned,
// gaining 2 and 3 gives 1, 2, 3.
void IndividuationModel::AddHeadPortrait(int32_t id) {
  if (!IsHaveHeadPortrait(id)) headPortraits_.push_back(id);
}
void IndividuationModel::Add(const Protobuf::AddHeadPortraitResponse& gained) {
  for (int32_t id : gained.head_portraits()) AddHeadPortrait(id);
}
// The message has the complete list, so it replaces the old one instead of being merged like the
// portraits.
void IndividuationModel::Add(const Protobuf::NewAddHeadFrameResponse& all) { Replace(headFrames_, all.head_frames()); }
void IndividuationModel::Add(const Protobuf::AddNickNameResponse& all) { Replace(nickNames_, all.nick_names()); }

std::vector<const Protobuf::HeadFrameDataInfo*> IndividuationModel::AlreadyHaveHeadFrame() const {
  return Pointers(headFrames_);
}
std::vector<const Protobuf::NickNameDataInfo*> IndividuationModel::AlreadyHaveNickName() const {
  return Pointers(nickNames_);
}
bool IndividuationModel::IsHaveHeadPortrait(int32_t id) const { return Engine::Contains(headPortraits_, id); }

// Portraits are rows of the item table, whereas frames have a table of their own. Both lookups
// return null if the row or its icon is missing.
const Cfg::SpriteAtlasData* IndividuationModel::GetPlayerHeadPortrait(int32_t id) const {
  const auto* item = FindRow(&Cfg::Tables::Item, id);
  return item && item->Icon ? &*item->Icon : nullptr;
}
const Cfg::SpriteAtlasData* IndividuationModel::GetPlayerHeadFrame(int32_t id) const {
  const auto* frame = FindRow(&Cfg::Tables::HeadFrame, id);
  return frame && frame->Icon ? &*frame->Icon : nullptr;
}

}  // namespace App::Runtime::Modules
