#pragma once
#include <string>

#include "engine/base/Describe.h"

namespace Kestrel::App::Channel {

/// The device's advertising identifiers, which hosts on phones provide. Not used here.
class OAIDSDKManager {
 public:
  struct InitCallbackResult {
    struct InfoData {
      bool supportStatus = false, limitStatus = false;
      std::string OAID, VAID, AAID;
      double timeConsume = 0;
    };
    bool isSuc = false;
    InfoData info;
  };

  static OAIDSDKManager& Instance();

  void Init() {}
  void GetOAID() {}

  // Callbacks for the host
  void OnInitSuc() { IsInit = true; }
  void OAIDCallback(const std::string& text);

  bool IsInit = false;
  InitCallbackResult initCallbackResult;
};
BOOST_DESCRIBE_STRUCT(OAIDSDKManager::InitCallbackResult::InfoData, (),
                      (supportStatus, limitStatus, OAID, VAID, AAID, timeConsume))
BOOST_DESCRIBE_STRUCT(OAIDSDKManager::InitCallbackResult, (), (isSuc, info))

}  // namespace Kestrel::App::Channel
