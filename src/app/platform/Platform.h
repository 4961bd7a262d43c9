/*
 * Passes requests from screens on to PluginBridgeService or UIManagerExtension, and answers
 * questions about web pages from the loaded preferences.
 */
#pragma once
#include "app/entry/UIManagerExtension.h"
#include "app/platform/PluginBridgeService.h"
#include "app/settings/AppPreferences.h"
#include "game/core/IPlatform.h"

namespace Kestrel::App {

/// Gives screens access to functions of the machine and to some settings.
class Platform : public ::App::Runtime::IPlatform {
 public:
  void OpenNotice() override { Views::UIManagerExtension::OpenNotice(); }
  void OpenUrl(const std::string& address) override { PluginBridgeService::OpenUrl(address); }
  std::string PlayerGroupPage() const override { return Misc().playerGroupUrl; }
  std::string AccountDeletionPage() const override { return Misc().accountDeletionUrl; }
  // The key is read before the bridge is called, so this needs loaded settings even where the
  // bridge just returns false.
  bool JoinPlayerGroup() override { return PluginBridgeService::JoinQQGroup(Misc().qqGroupAndroidKey, ""); }
  bool HasGameClub() const override { return PluginBridgeService::SupportGameClub(); }
  bool CanShare() const override { return PluginBridgeService::SupportShare(); }
  bool Share(int64_t playerId) override { return PluginBridgeService::ShareAppMessage(playerId); }

 private:
  // Throws until AppPreferences::Init has finished, so screens must not ask for the pages earlier.
  static const Settings::MiscSettings& Misc() { return Settings::AppPreferences::Instance().misc; }
};

}  // namespace Kestrel::App
