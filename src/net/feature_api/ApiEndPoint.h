#pragma once
#include "framework/base/architecture/Architecture.h"
#include "net/feature_api/ActivityApis.h"
#include "net/feature_api/ArenaApis.h"
#include "net/feature_api/DungeonApis.h"
#include "net/feature_api/EquipmentApis.h"
#include "net/feature_api/ShopApis.h"
#include "net/feature_api/SocialApis.h"
#include "net/feature_api/UnitApis.h"
#include "net/login/UserApi.h"

namespace App::Runtime {

/// Through this the systems reach the server: `GetUtility<ApiEndPoint>()->HeroApi.UpgradeLevel(id)`.
class ApiEndPoint : public Brook::Runtime::IUtility {
 public:
  /// From now on players read in a toast why the server has refused something.
  ApiEndPoint();

  Kestrel::App::Api::UserApi UserApi;
  Api::PlayerApi PlayerApi;
  Api::PrivilegeApi PrivilegeApi;
  Api::ShopApi ShopApi;
  Api::DefensiveWallApi DefensiveWallApi;
  Api::CardApi CardApi;
  Api::CommanderApi CommanderApi;
  Api::HeroApi HeroApi;
  Api::ChapterApi ChapterApi;
  Api::TaskApi TaskApi;
  Api::GuideTaskApi GuideTaskApi;
  Api::GMApi GMApi;
  Api::RuneApi RuneApi;
  Api::RushingLeaderBoardApi RushingLeaderBoardApi;
  Api::TowerDungeonApi TowerDungeonApi;
  Api::DragonDungeonApi DragonDungeonApi;
  Api::GrowthFundApi GrowthFundApi;
  Api::GuideApi GuideApi;
  Api::LeaderBoardApi LeaderBoardApi;
  Api::SevenDayLoginApi SevenDayLoginApi;
  Api::FeatureApi FeatureApi;
  Api::ArtifactDungeonApi ArtifactDungeonApi;
  Api::ArtifactApi ArtifactApi;
  Api::GeneralGiftPackApi GeneralGiftPackApi;
  Api::OperationActivityApi OperationActivityApi;
  Api::QuestionnaireApi QuestionnaireApi;
  Api::EquipApi EquipApi;
  Api::MailApi MailApi;
  Api::WxGameActivityApi WxGameActivityApi;
  Api::PvpArenaApi PvpArenaApi;
  Api::PokerDungeonApi PokerDungeonApi;
  Api::GameChatApi GameChatApi;
  Api::SecretDungeonApi SecretDungeonApi;
  Api::PeakHuntDungeonApi PeakHuntDungeonApi;
  Api::EndlessTrialsApi EndlessTrialsApi;
  Api::TalentApi TalentApi;
  Api::DefensiveTowerApi DefensiveTowerApi;
  Api::PetApi PetApi;
  Api::JokerSettingApi JokerSettingApi;
  Api::GuildApi GuildApi;

  /// `handler` gets the member of this type of every reply that has one; see `ApiManager`.
  template <class T, class F>
  static Brook::Runtime::IUnregister SubscribeProtoMsg(F handler) {
    return Kestrel::App::Api::ApiManager::SubscribeProtoMsg<T>(std::move(handler));
  }
};

}  // namespace App::Runtime
