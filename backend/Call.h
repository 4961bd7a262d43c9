#pragma once
#include <functional>

#include "Store.h"
#include "config/Items.h"
#include "config/Tables.h"
#include "game/client_message.pb.h"
#include "game/server_message.pb.h"
#include "protocol/Enums.h"
#include "protocol/Wire.h"

namespace Backend {

struct Options;

/// What a handler refuses with.
struct Refusal : Engine::Error {
  explicit Refusal(const std::string& message, Kestrel::Protobuf::ErrorCode code = Kestrel::Protobuf::ErrorCode::Fail)
      : Error(message), code(code) {}
  Kestrel::Protobuf::ErrorCode code;
};

/// One request on its way: who asks, what for, and the reply that is being put together.
struct Call {
  const Options& options;
  const Cfg::Tables& tables;
  Store& store;
  int64_t now;
  const App::Protobuf::ClientMessage& request;
  App::Protobuf::ServerMessage& reply;
  Account* account = nullptr;
  Player* player = nullptr;
  std::string address;  // of this server

  /// The request's own message; an empty one where it was left out.
  template <class T>
  const T& Get() const {
    const T* message = Kestrel::Protobuf::Wire::GetMember<T>(request);
    return message ? *message : T::default_instance();
  }

  // Items. Every change goes along with the reply.
  int64_t Count(int32_t item) const;
  void Give(const std::vector<Cfg::item::Simple>& items);
  /// Refuses when the player hasn't got it.
  void Pay(const std::vector<Cfg::item::Simple>& cost);

  /// The privilege level that the player's experience has reached.
  const Cfg::PrivilegeCfg& Privileges() const;
  template <class Kind>
  int32_t Privilege() const;
  /// Stamina that has come back since it was last looked at.
  void RefreshStamina();

  /// Counts something that tasks ask for.
  template <class Kind>
  void Progress(int32_t by = 1) {
    Progress(Cfg::TypeId<Kind>, by, false);
  }
  /// Tells what something has reached.
  template <class Kind>
  void Reached(int32_t value) {
    Progress(Cfg::TypeId<Kind>, value, true);
  }
  /// The tasks of a new day, if one has begun.
  void StartDay();

 private:
  void Progress(int32_t kind, int32_t value, bool absolute);
  void Set(int32_t item, int64_t count);
};

/// As 32 lower-case hexadecimal digits.
std::string Md5(std::string_view text);

/// Who may call.
enum class Access { Anyone, Account, Player };

struct Handler {
  Access access;
  std::function<void(Call&)> run;
};
using Handlers = std::map<std::string, Handler, std::less<>>;

// Each file adds its own paths.
void AddAccountHandlers(Handlers& all);
void AddArchiveHandlers(Handlers& all);
void AddDeveloperHandlers(Handlers& all);
void AddPaymentHandlers(Handlers& all);
void AddPlayerHandlers(Handlers& all);

}  // namespace Backend
