#include "framework/base/runtime/BrookGlobal.h"

#include "engine/core/Loop.h"

namespace Brook::Runtime {
namespace {

class ByteDefaultUtility : public IByteUtility {
 public:
  Engine::Task<bool> SupportSideBar() override { return No(); }
  Engine::Task<bool> NavigateToSideBar() override { return No(); }
  bool IsLaunchFromSideBar() const override { return false; }
  bool CheckIsLaunchFromSideBar(const Params&) const override { return false; }
  Engine::Task<bool> CreateShortcut() override { return No(); }
  bool IsLaunchFromShortcut() const override { return false; }
  bool CheckIsLaunchFromShortcut(const Params&) const override { return false; }

 private:
  static Engine::Task<bool> No() {
    // The answer comes a frame later, so code that awaits it doesn't go on within the same call.
    co_await Engine::NextFrame();
    co_return false;
  }
};

class WeChatDefaultUtility : public IWeChatUtility {
 public:
  bool IsReleaseVersion() const override { return true; }
};

}  // namespace

std::shared_ptr<IByteUtility> IByteUtility::Current() { return std::make_shared<ByteDefaultUtility>(); }
std::shared_ptr<IWeChatUtility> IWeChatUtility::Current() { return std::make_shared<WeChatDefaultUtility>(); }

void BrookGlobal::Init() {
  RegisterUtility<IByteUtility>(IByteUtility::Current());
  RegisterUtility<IWeChatUtility>(IWeChatUtility::Current());
}

}  // namespace Brook::Runtime
