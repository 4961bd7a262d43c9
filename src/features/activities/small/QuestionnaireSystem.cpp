/*
 * Connects the questionnaire model and system to the server. The system sends requests for the
 * default questionnaire; the statuses arrive separately as a message, which the model stores
 * before it sends RefreshQuestionnaireEvent to its listeners.
 */
#include "features/activities/small/QuestionnaireSystem.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/economy/Activities.h"
#include "features/activities/small/QuestionnaireModel.h"
#include "game/core/StaticHelper.h"
#include "game/interfaces/activities/small/IQuestionnaireModel.h"
#include "game/questionnaires.pb.h"
#include "net/feature_api/ActivityApis.h"
#include "net/feature_api/ApiEndPoint.h"

namespace App::Runtime::Modules {

int32_t QuestionnaireModel::DefaultQuestionnaireId() const {
  return Rows().TbQuestionnaire.DataList().empty() ? 1 : Rows().TbQuestionnaire.DataList().front().Id;
}

const Cfg::QuestionnaireCfg* QuestionnaireModel::GetCfg(int32_t questionnaireId) {
  return Rows().TbQuestionnaire.GetOrDefault(questionnaireId);
}

void QuestionnaireModel::OnInit() {
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::QuestionnaireDataResponse>([this](const auto& reply) {
    // Entries are overwritten one by one, so a questionnaire that is absent from the reply keeps
    // its earlier status.
    for (const auto& data : reply.list())
      statuses_[data.questionnaire_id()] = static_cast<QuestionnaireStatus>(data.status());
    // Sent after the whole list is stored, so that listeners read the new statuses from the model.
    SendEvent<RefreshQuestionnaireEvent>();
  }));
}

void QuestionnaireSystem::GetQuestionnaireData(std::function<void(bool succeeded)> callback) {
  GetUtility<ApiEndPoint>()->QuestionnaireApi->GetQuestionnaireData(
      GetModel<IQuestionnaireModel>()->DefaultQuestionnaireId(), std::move(callback));
}

void QuestionnaireSystem::NavigateToQuestionnaire(std::function<void()> callback) {
  const IQuestionnaireModel& model = *GetModel<IQuestionnaireModel>();
  int32_t id = model.DefaultQuestionnaireId();
  // Only a Completed questionnaire has a reward to claim. In any other state a toast is shown, no
  // request goes out and the callback does not run.
  if (model.GetStatus(id) != QuestionnaireStatus::Completed) return Helper::StaticHelper::ShowToast("请在微信中打开");
  GetUtility<ApiEndPoint>()->QuestionnaireApi->ReceiveQuestionnaireReward(
      id, static_cast<int32_t>(QuestionnaireStatus::Completed));
  if (callback) callback();
}

}  // namespace App::Runtime::Modules
