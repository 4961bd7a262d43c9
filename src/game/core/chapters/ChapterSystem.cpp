/*
 * Passes the chapter data in server replies on to the model, which stores and announces it, and
 * works out the idle gold per minute from the highest normal chapter passed.
 */
#include "game/core/chapters/ChapterSystem.h"

#include "config/ConfigManager.h"
#include "config/Items.h"
#include "config/Tables.h"
#include "config/modes/Chapters.h"
#include "game/core/chapters/ChapterModel.h"
#include "game/core/privileges/IPrivilegeSystem.h"
#include "net/feature_api/ApiEndPoint.h"

namespace App::Runtime::Modules {

void ChapterSystem::OnInit() {
  // The interface has no update methods, hence the cast to the class. The handlers keep this bare
  // pointer, so they must be unregistered before the model is destroyed.
  auto* model = dynamic_cast<ChapterModel*>(&*GetModel<IChapterModel>());
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::NormalChapterDataResponse>(
      [model](const Protobuf::NormalChapterDataResponse& reply) { model->UpdateNormal(reply.chapter()); }));
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::EliteChapterDataResponse>(
      [model](const Protobuf::EliteChapterDataResponse& reply) { model->UpdateElite(reply.chapter()); }));
  // A developer has set it.
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::NormalChapterSetHighestPassedResponse>(
      [model](const Protobuf::NormalChapterSetHighestPassedResponse& reply) { model->UpdateNormal(reply.chapter()); }));
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::EliteChapterSetHighestPassedResponse>(
      [model](const Protobuf::EliteChapterSetHighestPassedResponse& reply) { model->UpdateElite(reply.chapter()); }));
}

int64_t ChapterSystem::GetIdleGoldEarningsPerMinuteWithAddition() const {
  const auto& tables = Kestrel::App::Config::ConfigManager::Tables();
  int32_t highest = GetModel<IChapterModel>()->NormalChapterData().highest_passed_chapter_cfg_id();
  const Cfg::ChapterRewardCfg* rewards = tables ? tables->TbChapterReward.GetOrDefault(highest) : nullptr;
  // No tables, or no rewards for that chapter, means no earnings.
  if (!rewards) return 0;
  int64_t gold = 0;
  // Rewards other than gold are passed over, as are those whose item reference isn't resolved.
  for (const Cfg::ItemWeight& reward : rewards->IdleRewards)
    if (reward.Item.Id_Ref && reward.Item.Id_Ref->Type == Cfg::ItemType::Gold) gold += reward.Item.Num;
  int32_t percent = GetSystem<IPrivilegeSystem>()->GetPrivilegeNum<Cfg::Privilege::HangUpGainGoldAddPercent>();
  // Multiplied before dividing, so that only the end result is rounded down: 250 gold with 15
  // percent gives 28750 / 100 = 287.
  return gold * (100 + percent) / 100;
}

}  // namespace App::Runtime::Modules
