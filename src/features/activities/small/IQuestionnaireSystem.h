#pragma once
#include <functional>

namespace App::Runtime::Modules {

class IQuestionnaireSystem {
 public:
  virtual ~IQuestionnaireSystem() = default;
  /// Claims the reward of an answered questionnaire, and calls back once that was asked for.
  virtual void NavigateToQuestionnaire(std::function<void()> callback = {}) = 0;
  /// Asks how far it is. The model is up to date when this calls back.
  virtual void GetQuestionnaireData(std::function<void(bool succeeded)> callback) = 0;
};

}  // namespace App::Runtime::Modules
