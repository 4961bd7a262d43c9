#include "Backend.h"
#include "Features.h"

/// Which parts of the tutorial the player has seen.
namespace Backend {
namespace {

struct Guide {
  static constexpr std::string_view Record = "guide";
  std::string groups = "[]";  // as the client writes them
};
BOOST_DESCRIBE_STRUCT(Guide, (), (groups))

void Tell(Call& call) {
  call.reply.mutable_get_guide_data_response()->set_completed_group_ids(call.My<Guide>().groups);
}

void Update(Call& call) {
  const std::string& groups = call.Get<App::Protobuf::UpdateGuideDataRequest>().completed_group_ids();
  if (groups.size() > 10000 || !Engine::Json::TryRead<std::vector<int32_t>>(groups))
    throw Refusal("This is no list of groups.");
  call.My<Guide>().groups = groups;
  call.reply.mutable_update_guide_data_response();
}

}  // namespace

void AddGuide(Features& all) {
  all.tell.push_back(Tell);
  all.Add("api/v1/Guide/GetGuideData", Tell);
  all.Add("api/v1/Guide/UpdateGuideData", Update);
}

}  // namespace Backend
