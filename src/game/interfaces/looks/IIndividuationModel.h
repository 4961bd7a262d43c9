#pragma once
#include <cstdint>
#include <string>
#include <vector>

namespace Cfg {
struct SpriteAtlasData;
}
namespace App::Protobuf {
class AddHeadPortraitResponse;
class AddNickNameResponse;
class GetIndividuationDataResponse;
class HeadFrameDataInfo;
class NewAddHeadFrameResponse;
class NickNameDataInfo;
}  // namespace App::Protobuf

namespace App::Runtime::Modules {

/// How others see the player: his name, portrait, frame and title, and those that he owns. Portraits, frames and titles
/// are identified by their items.
class IIndividuationModel {
 public:
  virtual ~IIndividuationModel() = default;
  virtual void LoadData(const Protobuf::GetIndividuationDataResponse& response) = 0;
  // Updates after the player has won something
  virtual void Add(const Protobuf::AddHeadPortraitResponse& gained) = 0;
  virtual void Add(const Protobuf::NewAddHeadFrameResponse& all) = 0;
  virtual void Add(const Protobuf::AddNickNameResponse& all) = 0;

  virtual const std::string& PlayerName() const = 0;
  virtual void SetPlayerName(const std::string& name) = 0;
  virtual int32_t TodayCanRenameNum() const = 0;
  virtual void SetTodayCanRenameNum(int32_t times) = 0;
  /// Whether the name was ever changed: the first change is free.
  virtual bool IsChangedName() const = 0;
  virtual void SetIsChangedName(bool isChanged) = 0;

  virtual int32_t CurrHeadPortrait() const = 0;
  virtual void SetCurrHeadPortrait(int32_t id) = 0;
  virtual int32_t CurrHeadFrame() const = 0;
  virtual void SetCurrHeadFrame(int32_t id) = 0;
  virtual int32_t CurrNickName() const = 0;
  virtual void SetCurrNickName(int32_t id) = 0;

  // What the player owns
  virtual const std::vector<int32_t>& AlreadyHaveHeadPortrait() const = 0;
  virtual std::vector<const Protobuf::HeadFrameDataInfo*> AlreadyHaveHeadFrame() const = 0;
  virtual std::vector<const Protobuf::NickNameDataInfo*> AlreadyHaveNickName() const = 0;
  virtual bool IsHaveHeadPortrait(int32_t id) const = 0;
  virtual bool IsHaveHeadFrame(int32_t id) const = 0;
  virtual bool IsHaveNickName(int32_t id) const = 0;
  virtual const Protobuf::NickNameDataInfo* GetNickNameInfo(int32_t id) const = 0;

  // Null if the tables lack them
  virtual const Cfg::SpriteAtlasData* GetPlayerHeadPortrait(int32_t id) const = 0;
  virtual const Cfg::SpriteAtlasData* GetPlayerHeadFrame(int32_t id) const = 0;
};

}  // namespace App::Runtime::Modules
