#pragma once
#include "framework/base/architecture/Architecture.h"
#include "net/transport/ApiManager.h"

namespace Kestrel::App::Api {
class UserApi;
}

namespace App::Runtime {

/// An API that is created on first use. Only code that uses it has to include its header.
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

namespace Api {

/// The APIs of the features. A few that only one system uses are members of that system instead.
struct FeatureApis {
  Late<class PlayerApi> PlayerApi;
  Late<class PrivilegeApi> PrivilegeApi;
  Late<class ShopApi> ShopApi;
  Late<class DefensiveWallApi> DefensiveWallApi;
  Late<class CardApi> CardApi;
  Late<class CommanderApi> CommanderApi;
  Late<class HeroApi> HeroApi;
  Late<class ChapterApi> ChapterApi;
  Late<class TaskApi> TaskApi;
  Late<class GuideTaskApi> GuideTaskApi;
  Late<class GMApi> GMApi;
  Late<class RuneApi> RuneApi;
  Late<class RushingLeaderBoardApi> RushingLeaderBoardApi;
  Late<class TowerDungeonApi> TowerDungeonApi;
  Late<class DragonDungeonApi> DragonDungeonApi;
  Late<class GrowthFundApi> GrowthFundApi;
  Late<class GuideApi> GuideApi;
  Late<class LeaderBoardApi> LeaderBoardApi;
  Late<class SevenDayLoginApi> SevenDayLoginApi;
  Late<class FeatureApi> FeatureApi;
  Late<class ArtifactDungeonApi> ArtifactDungeonApi;
  Late<class ArtifactApi> ArtifactApi;
  Late<class GeneralGiftPackApi> GeneralGiftPackApi;
  Late<class OperationActivityApi> OperationActivityApi;
  Late<class QuestionnaireApi> QuestionnaireApi;
  Late<class EquipApi> EquipApi;
  Late<class MailApi> MailApi;
  Late<class WxGameActivityApi> WxGameActivityApi;
  Late<class PvpArenaApi> PvpArenaApi;
  Late<class PokerDungeonApi> PokerDungeonApi;
  Late<class GameChatApi> GameChatApi;
  Late<class SecretDungeonApi> SecretDungeonApi;
  Late<class PeakHuntDungeonApi> PeakHuntDungeonApi;
  Late<class EndlessTrialsApi> EndlessTrialsApi;
  Late<class TalentApi> TalentApi;
  Late<class DefensiveTowerApi> DefensiveTowerApi;
  Late<class PetApi> PetApi;
  Late<class JokerSettingApi> JokerSettingApi;
  Late<class GuildApi> GuildApi;
};

}  // namespace Api

/// The systems reach the server through this: `GetUtility<ApiEndPoint>()->HeroApi->UpgradeLevel(id)`.
class ApiEndPoint : public Brook::Runtime::IUtility, public Api::FeatureApis {
 public:
  Late<Kestrel::App::Api::UserApi> UserApi;

  /// `handler` gets this type of member from every reply that has one; see `ApiManager`.
  template <class T, class F>
  static Brook::Runtime::IUnregister SubscribeProtoMsg(F handler) {
    return Kestrel::App::Api::ApiManager::SubscribeProtoMsg<T>(std::move(handler));
  }
};

}  // namespace App::Runtime
