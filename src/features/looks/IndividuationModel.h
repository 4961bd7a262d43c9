/*
 * Keeps the player's name, renaming allowance, and the ids of the portrait, frame and title in
 * use, together with the collections the player owns. Server responses come in through LoadData
 * and the Add overloads, while single values come in through the setters. The setters shown here
 * neither check ownership nor send events: IndividuationSystem does both around them.
 */
#pragma once
#include "framework/base/architecture/Architecture.h"
#include "game/core/OrderedMap.h"
#include "game/interfaces/looks/IIndividuationModel.h"
#include "game/records_shop.pb.h"

namespace App::Runtime::Modules {

class IndividuationModel : public Brook::Runtime::AbstractModel, public IIndividuationModel {
 public:
  using HeadFrameDataInfo = Protobuf::HeadFrameDataInfo;
  using NickNameDataInfo = Protobuf::NickNameDataInfo;

  void LoadData(const Protobuf::GetIndividuationDataResponse& response) override;
  void Add(const Protobuf::AddHeadPortraitResponse& gained) override;
  void Add(const Protobuf::NewAddHeadFrameResponse& all) override;
  void Add(const Protobuf::AddNickNameResponse& all) override;

  const std::string& PlayerName() const override { return playerName_; }
  void SetPlayerName(const std::string& name) override { playerName_ = name; }
  int32_t TodayCanRenameNum() const override { return todayCanRenameNum_; }
  void SetTodayCanRenameNum(int32_t times) override { todayCanRenameNum_ = times; }
  bool IsChangedName() const override { return isChangedName_; }
  void SetIsChangedName(bool isChanged) override { isChangedName_ = isChanged; }

  int32_t CurrHeadPortrait() const override { return headPortrait_; }
  void SetCurrHeadPortrait(int32_t id) override { headPortrait_ = id; }
  int32_t CurrHeadFrame() const override { return headFrame_; }
  void SetCurrHeadFrame(int32_t id) override { headFrame_ = id; }
  int32_t CurrNickName() const override { return nickName_; }
  void SetCurrNickName(int32_t id) override { nickName_ = id; }

  // This is a reference to the member itself, so don't add portraits while iterating over it.
  const std::vector<int32_t>& AlreadyHaveHeadPortrait() const override { return headPortraits_; }
  std::vector<const HeadFrameDataInfo*> AlreadyHaveHeadFrame() const override;
  std::vector<const NickNameDataInfo*> AlreadyHaveNickName() const override;
  bool IsHaveHeadPortrait(int32_t id) const override;
  bool IsHaveHeadFrame(int32_t id) const override { return headFrames_.Contains(id); }
  bool IsHaveNickName(int32_t id) const override { return nickNames_.Contains(id); }
  // Null for a title the player doesn't own, so test the result before use.
  const NickNameDataInfo* GetNickNameInfo(int32_t id) const override { return nickNames_.Find(id); }

  const Cfg::SpriteAtlasData* GetPlayerHeadPortrait(int32_t id) const override;
  const Cfg::SpriteAtlasData* GetPlayerHeadFrame(int32_t id) const override;

 private:
  void AddHeadPortrait(int32_t id);

  std::string playerName_;
  // The zeros matter before the first load: SetHeadPortraitAndFrame draws nothing for id 0, and a
  // first rename count other than 0 is seen as a change.
  int32_t headPortrait_ = 0, headFrame_ = 0, nickName_ = 0, todayCanRenameNum_ = 0;
  // While this is false, Rename checks neither the daily count nor the price.
  bool isChangedName_ = false;
  // Portraits are known by id alone, whereas frames and titles keep the server's record under
  // their id.
  std::vector<int32_t> headPortraits_;
  OrderedMap<int32_t, HeadFrameDataInfo> headFrames_;
  OrderedMap<int32_t, NickNameDataInfo> nickNames_;
};

}  // namespace App::Runtime::Modules
