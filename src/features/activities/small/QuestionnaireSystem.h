/*
 * Declares the system that sends questionnaire requests; it has no fields, and the statuses that
 * it checks live in the model.
 */
#pragma once
#include "features/activities/small/IQuestionnaireSystem.h"
#include "framework/base/architecture/Architecture.h"

namespace App::Runtime::Modules {

class QuestionnaireSystem : public Brook::Runtime::AbstractSystem, public IQuestionnaireSystem {
 public:
  void NavigateToQuestionnaire(std::function<void()> callback = {}) override;
  void GetQuestionnaireData(std::function<void(bool succeeded)> callback) override;
};

}  // namespace App::Runtime::Modules
