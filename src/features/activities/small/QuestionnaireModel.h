/*
 * Keeps the status of questionnaires by id, as last reported by the server, and gives access to
 * their config rows. The statuses are private and change only through the handler set up in OnInit
 * and through ClearData.
 */
#pragma once
#include <map>

#include "framework/base/architecture/Architecture.h"
#include "game/core/IClearData.h"
#include "game/interfaces/activities/small/IQuestionnaireModel.h"

namespace Cfg {
struct QuestionnaireCfg;
}

namespace App::Runtime::Modules {

class QuestionnaireModel : public Brook::Runtime::AbstractModel, public IQuestionnaireModel, public IClearData {
 public:
  /// The first of the table; 1 when that is empty.
  int32_t DefaultQuestionnaireId() const override;
  /// Null if the table lacks it.
  static const Cfg::QuestionnaireCfg* GetCfg(int32_t questionnaireId);
  // An id that the server has not reported reads as NotStarted, which is also the state of every
  // id after ClearData.
  QuestionnaireStatus GetStatus(int32_t questionnaireId) const override {
    auto known = statuses_.find(questionnaireId);
    return known == statuses_.end() ? QuestionnaireStatus::NotStarted : known->second;
  }

  void ClearData() override { statuses_.clear(); }

 protected:
  void OnInit() override;

 private:
  std::map<int32_t, QuestionnaireStatus> statuses_;
};

}  // namespace App::Runtime::Modules
