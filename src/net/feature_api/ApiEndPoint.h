#pragma once
#include "framework/base/architecture/Architecture.h"
#include "net/transport/ApiManager.h"

namespace Kestrel::App::Api {
class UserApi;
}
namespace App::Runtime::Api {
class PlayerApi;
class PrivilegeApi;
class ShopApi;
class DefensiveWallApi;
class CardApi;
class CommanderApi;
class HeroApi;
class ChapterApi;
class TaskApi;
class GuideTaskApi;
class GMApi;
class RuneApi;
class RushingLeaderBoardApi;
class TowerDungeonApi;
class DragonDungeonApi;
class GrowthFundApi;
class GuideApi;
class LeaderBoardApi;
class SevenDayLoginApi;
class FeatureApi;
class ArtifactDungeonApi;
class ArtifactApi;
class GeneralGiftPackApi;
class OperationActivityApi;
class QuestionnaireApi;
class EquipApi;
class MailApi;
class WxGameActivityApi;
class PvpArenaApi;
class PokerDungeonApi;
class GameChatApi;
class SecretDungeonApi;
class PeakHuntDungeonApi;
class EndlessTrialsApi;
class TalentApi;
class DefensiveTowerApi;
class PetApi;
class JokerSettingApi;
class GuildApi;
}  // namespace App::Runtime::Api

namespace App::Runtime {

/// An API that is made when somebody first uses it, and includes its header.
template <class T>
class Late {
 public:
  T* operator->() const {
    if (!made_) made_ = std::make_shared<T>();
    return static_cast<T*>(made_.get());
  }
  T& operator*() const { return *operator->(); }

 private:
  mutable std::shared_ptr<void> made_;
};

/// Through this the systems reach the server: `GetUtility<ApiEndPoint>()->HeroApi->UpgradeLevel(id)`.
class ApiEndPoint : public Brook::Runtime::IUtility {
 public:
  Late<Kestrel::App::Api::UserApi> UserApi;
  Late<Api::PlayerApi> PlayerApi;
  Late<Api::PrivilegeApi> PrivilegeApi;
  Late<Api::ShopApi> ShopApi;
  Late<Api::DefensiveWallApi> DefensiveWallApi;
  Late<Api::CardApi> CardApi;
  Late<Api::CommanderApi> CommanderApi;
  Late<Api::HeroApi> HeroApi;
  Late<Api::ChapterApi> ChapterApi;
  Late<Api::TaskApi> TaskApi;
  Late<Api::GuideTaskApi> GuideTaskApi;
  Late<Api::GMApi> GMApi;
  Late<Api::RuneApi> RuneApi;
  Late<Api::RushingLeaderBoardApi> RushingLeaderBoardApi;
  Late<Api::TowerDungeonApi> TowerDungeonApi;
  Late<Api::DragonDungeonApi> DragonDungeonApi;
  Late<Api::GrowthFundApi> GrowthFundApi;
  Late<Api::GuideApi> GuideApi;
  Late<Api::LeaderBoardApi> LeaderBoardApi;
  Late<Api::SevenDayLoginApi> SevenDayLoginApi;
  Late<Api::FeatureApi> FeatureApi;
  Late<Api::ArtifactDungeonApi> ArtifactDungeonApi;
  Late<Api::ArtifactApi> ArtifactApi;
  Late<Api::GeneralGiftPackApi> GeneralGiftPackApi;
  Late<Api::OperationActivityApi> OperationActivityApi;
  Late<Api::QuestionnaireApi> QuestionnaireApi;
  Late<Api::EquipApi> EquipApi;
  Late<Api::MailApi> MailApi;
  Late<Api::WxGameActivityApi> WxGameActivityApi;
  Late<Api::PvpArenaApi> PvpArenaApi;
  Late<Api::PokerDungeonApi> PokerDungeonApi;
  Late<Api::GameChatApi> GameChatApi;
  Late<Api::SecretDungeonApi> SecretDungeonApi;
  Late<Api::PeakHuntDungeonApi> PeakHuntDungeonApi;
  Late<Api::EndlessTrialsApi> EndlessTrialsApi;
  Late<Api::TalentApi> TalentApi;
  Late<Api::DefensiveTowerApi> DefensiveTowerApi;
  Late<Api::PetApi> PetApi;
  Late<Api::JokerSettingApi> JokerSettingApi;
  Late<Api::GuildApi> GuildApi;

  /// `handler` gets the member of this type of every reply that has one; see `ApiManager`.
  template <class T, class F>
  static Brook::Runtime::IUnregister SubscribeProtoMsg(F handler) {
    return Kestrel::App::Api::ApiManager::SubscribeProtoMsg<T>(std::move(handler));
  }
};

}  // namespace App::Runtime
