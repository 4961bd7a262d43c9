#pragma once
#include "engine/core/Template.h"
#include "framework/services/ui/UIManager.h"
#include "game/core/GameArchitecture.h"
#include "game/core/features/LeaderboardDef.h"
#include "game/core/features/UnlockRules.h"
#include "game/core/reddots/RedDotRules.h"

namespace App::Runtime {

/// What the game consists of. Each feature has one function, in a file of its own, that registers all of it:
///
///   void AddMail(GameParts& game) {
///     game.Model<IMailModel, MailModel>();
///     game.System<IMailSystem, MailSystem>();
///     game.Screen<MailView>("MailView");  // its widgets' class comes along
///     game.Widgets<MailViewItem>();
///     game.RedDot(On<RefreshMailRedDotEvent>({{MAIL, If<IMailSystem>(&IMailSystem::IsHasRedDot)}}));
///   }
///
/// `AllFeatures.h` lists these functions. The program, the viewer and the tests call the same ones.
class GameParts {
 public:
  /// Registers all of a feature.
  using Feature = void (*)(GameParts&);

  static GameParts& Current();
  /// Adds features; the game's architecture starts with them. Their systems start in the order given here.
  static void Add(const std::vector<Feature>& features) {
    for (Feature add : features) add(Current());
    GameArchitecture::Members = [](GameArchitecture& architecture) {
      const GameParts& parts = Current();
      for (const auto* steps : {&parts.utilities_, &parts.models_, &parts.systems_})
        for (const auto& step : *steps) step(architecture);
    };
  }

  /// A model, registered under its interface or its own type.
  template <class Interface, class T = Interface>
  void Model() {
    models_.push_back([](GameArchitecture& game) { game.RegisterModel<Interface>(std::make_shared<T>()); });
  }
  /// A system, registered under its interface; `Also` names further interfaces of the same object.
  template <class Interface, class T = Interface, class... Also>
  void System() {
    systems_.push_back([](GameArchitecture& game) {
      auto system = std::make_shared<T>();
      game.RegisterSystem<Interface>(system);
      (game.RegisterSystem<Also>(system), ...);
    });
  }
  /// A service that models and systems can already use when they start.
  template <class Interface, class Make>
  void Utility(Make make) {
    utilities_.push_back([make](GameArchitecture& game) { game.RegisterUtility<Interface>(make()); });
  }
  template <class Interface, class T = Interface>
  void Utility() {
    Utility<Interface>(std::make_shared<T>);
  }

  /// A screen and the class of its widgets.
  template <class View>
  void Screen(std::string name) {
    Kestrel::Core::UI::ViewRegistry::Shared().Add<View>(std::move(name));
    Widgets<std::remove_cvref_t<decltype(std::declval<View>().Ui())>>();
  }
  /// Further classes that templates name.
  template <class... Widget>
  void Widgets() {
    (Engine::Templates::Current().components.Add<Widget>(), ...);
  }

  /// Decides when a red dot shows.
  void RedDot(Modules::RedDotRule rule) { redDots_.push_back(std::move(rule)); }
  const std::vector<Modules::RedDotRule>& RedDots() const { return redDots_; }
  /// Tells how far the player has got towards a kind of unlock condition. The rest of the rule is seldom needed.
  template <class Kind, class Current>
  void Unlock(Current current, Modules::UnlockRule rule = {}) {
    rule.current = [current](const Modules::UnlockRule::Game& game, const Cfg::UnlockCondition& condition) {
      return current(game, static_cast<const Kind&>(condition));
    };
    unlocks_[Cfg::TypeId<Kind>] = std::move(rule);
  }
  const std::unordered_map<int32_t, Modules::UnlockRule>& UnlockRules() const { return unlocks_; }
  /// Adds a ranking to those that players can choose from.
  void Board(Modules::LeaderboardDef board) { boards_.push_back(board); }
  const std::vector<Modules::LeaderboardDef>& Boards() const { return boards_; }

 private:
  using Step = std::function<void(GameArchitecture&)>;
  std::vector<Step> utilities_, models_, systems_;
  std::vector<Modules::RedDotRule> redDots_;
  std::unordered_map<int32_t, Modules::UnlockRule> unlocks_;  // by type id
  std::vector<Modules::LeaderboardDef> boards_;
};

}  // namespace App::Runtime
