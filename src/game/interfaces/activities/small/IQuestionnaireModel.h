#pragma once
#include <cstdint>

namespace App::Runtime::Modules {

enum class QuestionnaireStatus : int32_t { NotStarted = 0, Completed = 1, Received = 2 };

/// The questionnaires that the player may answer for a reward.
class IQuestionnaireModel {
 public:
  virtual ~IQuestionnaireModel() = default;
  virtual int32_t DefaultQuestionnaireId() const = 0;
  virtual QuestionnaireStatus GetStatus(int32_t questionnaireId) const = 0;
};

/// The server has sent the state of the questionnaire.
struct RefreshQuestionnaireEvent {};

}  // namespace App::Runtime::Modules
