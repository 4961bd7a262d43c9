#pragma once
#include <boost/json/value.hpp>

#include <memory>
#include <string>
#include <vector>

#include "engine/core/Task.h"
#include "framework/base/architecture/Architecture.h"

namespace Engine {
class Texture;
}

/// Recommends other games.
namespace Kestrel::App::GamePush::Runtime::Core {

struct GamePushData {
  std::string appid, page;  // where a tap leads
  std::string resUrl;       // the address of its picture
  // Further data that sources provide
  std::string pid, id, title, description, sort, icon, image, button, coins, count, category, banner, ad_image,
      plan_number, platform, sex, audi, video_address, video_image, points_number, default_points_number, classify,
      city_show, city_hide, gender_tag, jump_url, openTimes;
  boost::json::value table;                  // any additional data
  std::shared_ptr<Engine::Texture> texture;  // the picture, once it has arrived
};

struct NavigationData {
  std::string appid, path;
};

/// Provides the games to recommend and opens them.
class IGamePush : public Brook::Runtime::IUtility {
 public:
  static IGamePush& Current();

  virtual Engine::Task<> PullData() = 0;
  virtual std::vector<std::shared_ptr<GamePushData>> GetData() = 0;
  virtual void ClearRes() = 0;
  virtual void NavigateToMiniProgram(const NavigationData& data) = 0;
};

/// For hosts that recommend no games: ten empty entries that lead nowhere.
class DefaultGamePush : public IGamePush {
 public:
  Engine::Task<> PullData() override;
  std::vector<std::shared_ptr<GamePushData>> GetData() override;
  void ClearRes() override {}
  void NavigateToMiniProgram(const NavigationData&) override {}
};

}  // namespace Kestrel::App::GamePush::Runtime::Core
