#pragma once
#include <functional>

namespace App::Runtime::Modules {

class IQuestionnaireSystem {
 public:
  virtual ~IQuestionnaireSystem() = default;
  /// Claims the reward of an answered questionnaire; the callback runs once the request is sent.
  virtual void NavigateToQuestionnaire(std::function<void()> callback = {}) = 0;
  /// Asks the server for the questionnaire's state. The model is up to date when the callback runs.
  virtual void GetQuestionnaireData(std::function<void(bool succeeded)> callback) = 0;
};

}  // namespace App::Runtime::Modules
