/*
 * Decides whether a close condition is met. The one kind that can be is the questionnaire
 * condition, which holds once the default questionnaire has the status `Received`.
 */
#include "game/core/features/CloseSystem.h"

#include "config/UnlockConditions.h"
#include "game/interfaces/activities/small/IQuestionnaireModel.h"

namespace App::Runtime::Modules {

bool CloseSystem::CanClose(const Cfg::CloseCondition* condition) const {
  if (!condition || condition->GetTypeId() != Cfg::TypeId<Cfg::QuestionnaireClose>) return false;
  IQuestionnaireModel* questionnaires = GetModel<IQuestionnaireModel>();
  return questionnaires &&
         questionnaires->GetStatus(questionnaires->DefaultQuestionnaireId()) == QuestionnaireStatus::Received;
}

}  // namespace App::Runtime::Modules
