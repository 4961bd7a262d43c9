/*
 * Takes the list of completed guide groups from the server's response, and looks up groups in the
 * guide's table.
 */
#include "features/tutorial/GuideTempModel.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/economy/Guides.h"
#include "engine/base/Json.h"
#include "game/tasks.pb.h"
#include "net/feature_api/ApiEndPoint.h"

namespace App::Runtime::Modules {

void GuideTempModel::OnInit() {
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::GetGuideDataResponse>(
      [this](const Protobuf::GetGuideDataResponse& data) {
        const std::string& text = data.completed_group_ids();
        // A blank text leaves the present list alone and is not logged as an error.
        if (text.find_first_not_of(" \t\r\n") == std::string::npos) return;
        // A readable list replaces the present one as a whole; an unreadable text changes nothing.
        if (auto ids = Engine::Json::TryRead<std::vector<int32_t>>(text))
          completedGroupIds_ = *ids;
        else
          Engine::Log::Error("The server tells no list of guide groups: {}", text);
      }));
}

std::span<const Cfg::GuideGroup> GuideTempModel::GetTb() const { return RowsOf(&Cfg::Tables::TbGuide); }

const Cfg::GuideGroup* GuideTempModel::GetCfg(int32_t id) const { return FindRow(&Cfg::Tables::TbGuide, id); }

}  // namespace App::Runtime::Modules
