#include "features/tutorial/GuideTempModel.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/economy/Guides.h"
#include "engine/base/Json.h"
#include "game/tasks.pb.h"
#include "net/feature_api/ApiEndPoint.h"

namespace App::Runtime::Modules {

using Kestrel::App::Config::ConfigManager;

void GuideTempModel::OnInit() {
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::GetGuideDataResponse>(
      [this](const Protobuf::GetGuideDataResponse& data) {
        const std::string& text = data.completed_group_ids();
        if (text.find_first_not_of(" \t\r\n") == std::string::npos) return;
        if (auto ids = Engine::Json::TryRead<std::vector<int32_t>>(text))
          completedGroupIds_ = *ids;
        else
          Engine::Log::Error("The server tells no list of guide groups: {}", text);
      }));
}

std::span<const Cfg::GuideGroup> GuideTempModel::GetTb() const {
  auto tables = ConfigManager::Tables();
  return tables ? tables->TbGuide.DataList() : std::span<const Cfg::GuideGroup>();
}

const Cfg::GuideGroup* GuideTempModel::GetCfg(int32_t id) const {
  auto tables = ConfigManager::Tables();
  return tables ? tables->TbGuide.GetOrDefault(id) : nullptr;
}

}  // namespace App::Runtime::Modules
