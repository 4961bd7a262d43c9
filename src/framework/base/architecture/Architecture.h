#pragma once
#include <concepts>
#include <functional>
#include <optional>
#include <typeinfo>

#include "framework/base/architecture/IOCContainer.h"
#include "framework/base/architecture/TypeEventSystem.h"

/// How the parts of a game reach each other. One class lists all systems (rules), models (state) and utilities
/// (services), each under its interface, a plain class of pure virtual functions that needs nothing from this file:
///
///   class GameArchitecture : public Architecture<GameArchitecture> {
///     void Init() override {
///       RegisterModel<IHeroModel>(std::make_shared<HeroModel>());
///       RegisterSystem<IHeroSystem>(std::make_shared<HeroSystem>());
///     }
///   };
///
///   class HeroSystem : public AbstractSystem, public IHeroSystem {
///     void OnInit() override {
///       handlers_.Add(RegisterEvent<EnterGameEvent>([this] { Refresh(); }));
///     }
///     void LevelUp(int heroId) override {
///       GetModel<IHeroModel>()->AddLevel(heroId);
///       SendEvent(HeroLevelUpEvent{heroId});
///     }
///   };
///
///   struct LevelUpCommand : AbstractCommand {
///     int HeroId = 0;
///     void OnExecute() { GetSystem<IHeroSystem>()->LevelUp(HeroId); }
///   };
///
/// Screens are controllers: once their `GetArchitecture` returns `GameArchitecture::Interface()`, they can call
/// `GetSystem<IHeroSystem>()->…` and `SendCommand(LevelUpCommand{.HeroId = 7})`.
namespace Brook::Runtime {

class IArchitecture;

namespace Detail {
[[noreturn]] void ThrowNotRegistered(const std::type_info& type);
}

/// The result of looking up a type in an architecture: use it like a pointer. If nothing was found, it is false, and
/// `->` throws.
template <class T>
class Found {
 public:
  Found(T* object) : object_(object) {}  // NOLINT
  T* operator->() const { return &**this; }
  T& operator*() const {
    if (!object_) Detail::ThrowNotRegistered(typeid(T));
    return *object_;
  }
  operator T*() const { return object_; }  // NOLINT

 private:
  T* object_;
};

// What a role may do with its architecture. `Role` has a member `GetArchitecture`.
template <class Role>
struct ICanGetSystem {
  template <class T>
  Found<T> GetSystem() const {
    return static_cast<const Role&>(*this).GetArchitecture().template GetSystem<T>();
  }
};
template <class Role>
struct ICanGetModel {
  template <class T>
  Found<T> GetModel() const {
    return static_cast<const Role&>(*this).GetArchitecture().template GetModel<T>();
  }
};
template <class Role>
struct ICanGetUtility {
  template <class T>
  Found<T> GetUtility() const {
    return static_cast<const Role&>(*this).GetArchitecture().template GetUtility<T>();
  }
};
template <class Role>
struct ICanSendCommand {
  template <class T>
  decltype(auto) SendCommand(T&& command) const {
    return static_cast<const Role&>(*this).GetArchitecture().SendCommand(std::forward<T>(command));
  }
  template <class T>
  decltype(auto) SendCommand() const {
    return SendCommand(T());
  }
};
template <class Role>
struct ICanSendQuery {
  template <class T>
  decltype(auto) SendQuery(T&& query) const {
    return static_cast<const Role&>(*this).GetArchitecture().SendQuery(std::forward<T>(query));
  }
};
template <class Role>
struct ICanSendEvent {
  template <class T>
  void SendEvent(const T& event) const {
    static_cast<const Role&>(*this).GetArchitecture().SendEvent(event);
  }
  template <class T>
  void SendEvent() const {
    static_cast<const Role&>(*this).GetArchitecture().template SendEvent<T>();
  }
};
template <class Role>
struct ICanRegisterEvent {
  template <class T, class F>
  IUnregister RegisterEvent(F handler) const {
    return static_cast<const Role&>(*this).GetArchitecture().template RegisterEvent<T>(std::move(handler));
  }
};

/// Screens, widgets and whatever else stands outside an architecture and uses it.
class IController : public ICanGetSystem<IController>,
                    public ICanGetModel<IController>,
                    public ICanGetUtility<IController>,
                    public ICanSendCommand<IController>,
                    public ICanSendQuery<IController>,
                    public ICanRegisterEvent<IController> {
 public:
  virtual ~IController() = default;
  virtual IArchitecture& GetArchitecture() const = 0;
};

/// Gets its architecture when it is registered or sent; using it earlier, as in a constructor, throws.
class ICanSetArchitecture {
 public:
  IArchitecture& GetArchitecture() const;
  void SetArchitecture(IArchitecture& architecture) { architecture_ = &architecture; }

 private:
  IArchitecture* architecture_ = nullptr;
};

/// What systems and models have in common: a start and an end. From `OnInit` on they can use each other: before a
/// system is initialised, all models are, and so are the systems that were registered before it.
class ICanInit : public IRegistered, public ICanSetArchitecture {
 public:
  bool IsInitialized() const { return initialized_; }

 protected:
  virtual void OnInit() {}
  virtual void OnDeinit() {}

  /// Registrations for as long as it runs: they end right after `OnDeinit`.
  UnregisterList handlers_;

 private:
  friend class IArchitecture;
  bool initialized_ = false;
};

class AbstractSystem : public ICanInit,
                       public ICanGetSystem<AbstractSystem>,
                       public ICanGetModel<AbstractSystem>,
                       public ICanGetUtility<AbstractSystem>,
                       public ICanSendEvent<AbstractSystem>,
                       public ICanRegisterEvent<AbstractSystem> {};

class AbstractModel : public ICanInit, public ICanGetUtility<AbstractModel>, public ICanSendEvent<AbstractModel> {};

class IUtility : public IRegistered {};

/// An action on behalf of a screen: its parameters as fields, and a function `OnExecute` that carries it out and may
/// return a result. It only exists for the duration of the call.
class AbstractCommand : public ICanSetArchitecture,
                        public ICanGetSystem<AbstractCommand>,
                        public ICanGetModel<AbstractCommand>,
                        public ICanGetUtility<AbstractCommand>,
                        public ICanSendCommand<AbstractCommand>,
                        public ICanSendQuery<AbstractCommand>,
                        public ICanSendEvent<AbstractCommand> {};

/// Like a command, but it only reads.
class AbstractQuery : public ICanSetArchitecture,
                      public ICanGetSystem<AbstractQuery>,
                      public ICanGetModel<AbstractQuery>,
                      public ICanSendQuery<AbstractQuery> {};

/// The interface of all architectures.
class IArchitecture {
 public:
  IArchitecture() = default;
  IArchitecture(const IArchitecture&) = delete;
  IArchitecture& operator=(const IArchitecture&) = delete;
  virtual ~IArchitecture() = default;

  // Registering a type again replaces the former object. What is registered after the start is initialised at once.
  template <class T, std::derived_from<AbstractSystem> System>
  void RegisterSystem(std::shared_ptr<System> system) {
    container_.Register<T>(system);
    Add(*system, systemsStarted_);
  }
  template <class T, std::derived_from<AbstractModel> Model>
  void RegisterModel(std::shared_ptr<Model> model) {
    container_.Register<T>(model);
    Add(*model, modelsStarted_);
  }
  template <class T, std::derived_from<IUtility> Utility>
  void RegisterUtility(std::shared_ptr<Utility> utility) {
    container_.Register<T>(std::move(utility));
  }

  template <class T>
  Found<T> GetSystem() const {
    return container_.Get<T>();
  }
  template <class T>
  Found<T> GetModel() const {
    return container_.Get<T>();
  }
  template <class T>
  Found<T> GetUtility() const {
    return container_.Get<T>();
  }
  /// All systems, models and utilities that are a T too, in the order of their registration.
  template <class T>
  std::vector<T*> GetInstancesByType() const {
    return container_.GetInstancesByType<T>();
  }

  template <class T>
    requires std::derived_from<std::remove_cvref_t<T>, AbstractCommand>
  decltype(auto) SendCommand(T&& command) {
    command.SetArchitecture(*this);
    return Run(command, [&](const Step& step) { ExecuteCommand(command, step); });
  }
  template <class T>
    requires std::derived_from<std::remove_cvref_t<T>, AbstractQuery>
  decltype(auto) SendQuery(T&& query) {
    query.SetArchitecture(*this);
    return Run(query, [&](const Step& step) { ExecuteQuery(query, step); });
  }

  // Events of the global bus are excluded: use `GlobalBus` for them.
  template <class T>
    requires(!GlobalEvent<T>)
  void SendEvent(const T& event) const {
    events_.Send(event);
  }
  template <class T>
    requires(!GlobalEvent<T>)
  void SendEvent() const {
    events_.Send<T>();
  }
  template <class T, class F>
    requires(!GlobalEvent<T>)
  IUnregister RegisterEvent(F handler) {
    return events_.Register<T>(std::move(handler));
  }

  /// Ends and removes everything; the next `Interface` starts afresh. The end of the loop does the same.
  void Deinit();

 protected:
  /// Registers everything.
  virtual void Init() = 0;
  virtual void OnDeinit() {}

  /// All commands and queries go through these. Override them to log or time them; `step` has to run exactly once.
  using Step = std::function<void()>;
  virtual void ExecuteCommand(AbstractCommand&, const Step& step) { step(); }
  virtual void ExecuteQuery(AbstractQuery&, const Step& step) { step(); }

  static void Start(std::unique_ptr<IArchitecture> architecture);

 private:
  template <class T, class Execute>
  static decltype(auto) Run(T& sent, Execute execute) {
    using Result = decltype(sent.OnExecute());
    if constexpr (std::is_void_v<Result>) {
      execute([&] { sent.OnExecute(); });
    } else if constexpr (std::is_reference_v<Result>) {
      std::remove_reference_t<Result>* result = nullptr;
      execute([&] { result = &sent.OnExecute(); });
      return static_cast<Result>(*result);
    } else {
      std::optional<Result> result;
      execute([&] { result.emplace(sent.OnExecute()); });
      return Result(std::move(result).value());
    }
  }
  virtual void Patch() {}
  virtual void Forget() {}
  void Add(ICanInit& object, bool started);
  static void InitObject(ICanInit& object);
  static void DeinitObject(ICanInit& object);

  IOCContainer container_;
  TypeEventSystem events_;
  bool modelsStarted_ = false, systemsStarted_ = false;
};

/// The architecture of one game. The first call of `Interface` creates it: `Init` runs, then all models and then all
/// systems are initialised, in the order of their registration. If an `OnInit` throws, that is logged and the others go
/// on.
template <class T>
class Architecture : public IArchitecture {
 public:
  static T& Interface();
  /// Called after `Init` and before anything is initialised: the place to replace what it registered.
  static inline std::function<void(T&)> OnRegisterPatch;

  ~Architecture() override { Forget(); }

 private:
  void Patch() final {
    if (OnRegisterPatch) OnRegisterPatch(static_cast<T&>(*this));
  }
  void Forget() final {
    if (instance_ == this) instance_ = nullptr;
  }
  static inline IArchitecture* instance_ = nullptr;
};

template <class T>
T& Architecture<T>::Interface() {
  if (!instance_) {
    auto made = std::make_unique<T>();
    instance_ = made.get();  // set now, since those who are being initialised may ask for it
    Start(std::move(made));
  }
  return static_cast<T&>(*instance_);
}

}  // namespace Brook::Runtime
