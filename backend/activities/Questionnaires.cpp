/*
 * Keeps a status for each questionnaire that a player has opened and pays its reward once. Look
 * creates the entry, TakeReward moves it from Answered to Rewarded, and TellAll reports the
 * entries through the tell hook. A questionnaire without an entry hasn't been opened.
 */
#include "Features.h"
#include "config/Tables.h"
#include "config/economy/Activities.h"
#include "game/questionnaires.pb.h"

/// Questionnaires. They are answered on another site, which doesn't report back: once a player has opened one, it
/// counts as answered.
namespace Backend {
namespace {

namespace G = App::Protobuf;

constexpr int32_t Answered = 1, Rewarded = 2;

struct Questionnaires {
  static constexpr std::string_view Record = "questionnaires";
  std::map<int32_t, int32_t> statuses;  // of those that he has opened
};
BOOST_DESCRIBE_STRUCT(Questionnaires, (), (statuses))

void Tell(Call& call, int32_t id, int32_t status) {
  auto& data = *call.Reply<G::QuestionnaireDataResponse>().add_list();
  data.set_questionnaire_id(id);
  data.set_status(status);
}

void TellAll(Call& call) {
  for (auto [id, status] : call.My<Questionnaires>().statuses) Tell(call, id, status);
}

void Look(Call& call) {
  int32_t id = call.Get<G::QuestionnaireGetDataRequest>().questionnaire_id();
  if (!call.tables.TbQuestionnaire.GetOrDefault(id)) throw Refusal("There is no such questionnaire.");
  int32_t& status = call.My<Questionnaires>().statuses[id];
  // A new entry starts at 0 and becomes 1. The maximum keeps a 2, so opening a questionnaire again
  // after its reward doesn't make it claimable again.
  status = std::max(status, Answered);
  Tell(call, id, status);
}

void TakeReward(Call& call) {
  int32_t id = call.Get<G::QuestionnaireReceiveRewardRequest>().data().questionnaire_id();
  const auto* row = call.tables.TbQuestionnaire.GetOrDefault(id);
  auto& statuses = call.My<Questionnaires>().statuses;
  auto mine = statuses.find(id);
  // Only status 1 passes: an unopened questionnaire, one already rewarded and one that is no
  // longer in the table are all refused.
  if (!row || mine == statuses.end() || mine->second != Answered) throw Refusal("未达到领取条件");
  mine->second = Rewarded;
  call.Give(row->Rewards);
  Tell(call, id, Rewarded);
}

}  // namespace

void AddQuestionnaires(Features& all) {
  all.tell.push_back(TellAll);
  all.Add("api/v1/Questionnaire/GetQuestionnaireData", Look);
  all.Add("api/v1/Questionnaire/ReceiveQuestionnaireReward", TakeReward);
}

}  // namespace Backend
