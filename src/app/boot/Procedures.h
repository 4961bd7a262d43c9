#pragma once
#include "app/boot/Loader.h"
#include "framework/base/architecture/Architecture.h"

/// The procedures from the first frame to the lobby. Each one names the next:
///
///   Launch → Splash → InitServer → CheckRes → GeneralConfig → Agreement → InitSDK → CheckVersion → Login →
///   InitSDKAfterLogin → AntiAddicion → AutoChooseGame → SelectWorld → Main, or instead of the last two TransitionGame
namespace Kestrel::App::GameProcedure {

using Brook::Runtime::IArchitecture;

std::vector<std::unique_ptr<Procedure>> MakeProcedures(Loader& loader, IArchitecture& architecture);

/// Loads the settings and hands them to the engine.
struct ProcedureLaunch : Procedure {
  Engine::Task<> Work() override;
  std::optional<std::type_index> Next() const override;
};
struct ProcedureSplash : Procedure {
  std::optional<std::type_index> Next() const override;
};
/// Finds the server and opens the request queue.
struct ProcedureInitServer : Procedure {
  Engine::Task<> Work() override;
  std::optional<std::type_index> Next() const override;

 private:
  static void InitDefaultSever();
  static Engine::Task<bool> InitDynamicServer();
};
/// Updates the content.
struct ProcedureCheckRes : Procedure {
  explicit ProcedureCheckRes(Loader& loader) : loader_(loader) {}
  Engine::Task<> Work() override;
  std::optional<std::type_index> Next() const override;

 private:
  Engine::Ref<Loader> loader_;
};
/// Loads the fonts of the player's language.
struct ProcedureGeneralConfig : Procedure {
  Engine::Task<> Work() override;
  std::optional<std::type_index> Next() const override;
};
struct ProcedureAgreement : Procedure {
  Engine::Task<> Work() override;
  std::optional<std::type_index> Next() const override;
};
/// Starts analytics, the channel's SDK and adverts.
struct ProcedureInitSDK : Procedure {
  explicit ProcedureInitSDK(IArchitecture& architecture) : architecture_(architecture) {}
  Engine::Task<> Work() override;
  std::optional<std::type_index> Next() const override;

 private:
  IArchitecture& architecture_;
};
/// Asks whether this version may still be played.
struct ProcedureCheckVersion : Procedure {
  explicit ProcedureCheckVersion(Loader& loader) : loader_(loader) {}
  Engine::Task<> Work() override;
  std::optional<std::type_index> Next() const override;

 private:
  Engine::Ref<Loader> loader_;
};
/// Logs in through the channel. If that fails, the player can only quit.
struct ProcedureLogin : Procedure {
  void OnEnter() override;
  std::optional<std::type_index> OnUpdate() override;
  void OnLeave() override { handlers_.UnregisterAll(); }

 private:
  bool isSetup_ = false;
  Brook::Runtime::UnregisterList handlers_;
};
/// Adds the player to crash reports.
struct ProcedureInitSDKAfterLogin : Procedure {
  explicit ProcedureInitSDKAfterLogin(IArchitecture& architecture) : architecture_(architecture) {}
  Engine::Task<> Work() override;
  std::optional<std::type_index> Next() const override;

 private:
  IArchitecture& architecture_;
};
struct ProcedureAntiAddicion : Procedure {
  explicit ProcedureAntiAddicion(IArchitecture& architecture) : architecture_(architecture) {}
  Engine::Task<> Work() override;
  std::optional<std::type_index> Next() const override;

 private:
  IArchitecture& architecture_;
};
/// The server may choose to open another scene instead of the game.
struct ProcedureAutoChooseGame : Procedure {
  Engine::Task<> Work() override;
  std::optional<std::type_index> Next() const override;

 private:
  bool isTransitionGame_ = false;
};
/// A new player enters the suggested world; all others choose one on the entry screen.
struct ProcedureSelectWorld : Procedure {
  explicit ProcedureSelectWorld(IArchitecture& architecture) : architecture_(architecture) {}
  Engine::Task<> Work() override;
  std::optional<std::type_index> OnUpdate() override;

 private:
  IArchitecture& architecture_;
};
/// Loads the tables, enters the world and opens the main scene.
struct ProcedureMain : Procedure {
  explicit ProcedureMain(IArchitecture& architecture) : architecture_(architecture) {}
  Engine::Task<> Work() override;

 private:
  /// Returns false if the player can only quit.
  Engine::Task<bool> LoginToWorld();
  void ReportLogin(bool isNewPlayer) const;
  IArchitecture& architecture_;
};
struct ProcedureTransitionGame : Procedure {
  Engine::Task<> Work() override;
};

}  // namespace Kestrel::App::GameProcedure
