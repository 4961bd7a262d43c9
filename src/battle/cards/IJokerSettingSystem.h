#pragma once
#include <cstdint>
#include <vector>

namespace Cfg {
enum class QualityType : int32_t;
struct JokerCfg;
}  // namespace Cfg

namespace Game::Runtime::System::Battle {

enum class JokerStatus { Lock, Use, Ban };

struct JokerData {
  const Cfg::JokerCfg* Cfg = nullptr;
  JokerStatus Status{};
};

/// A joker was banned or allowed; on the architecture's bus.
struct JokerSetTxtRefreshEvent {};

/// Which jokers battles may offer. The player has presets, 1 to 4, which each ban some of them; a minimum number of
/// each quality has to remain.
class IJokerSettingSystem {
 public:
  using Quality = Cfg::QualityType;

  virtual ~IJokerSettingSystem() = default;
  // These inform the server, and don't wait for its answer.
  virtual void InUseJokerCard(int jokerId, int preset) = 0;  // bans it
  virtual void UseJokerCard(int jokerId, int preset) = 0;
  virtual void UseJokerCardPre(int preset) = 0;  // puts a preset in use

  /// All jokers, in the order of the list.
  virtual std::vector<JokerData> GetJokerCardData(int preset) const = 0;
  virtual JokerStatus GetJokerStatus(const Cfg::JokerCfg& joker, int preset) const = 0;
  /// The jokers that the preset in use allows, including locked ones.
  virtual std::vector<const Cfg::JokerCfg*> GetTempUseJokerData() const = 0;

  // Counts of unlocked jokers. They are negative when the minimum is more than the player has.
  virtual int GetJokerCount() const = 0;
  virtual int JokerCanUseCount(int preset, Quality quality) const = 0;     // allowed
  virtual int JokerMaxCanUseCount(int preset, Quality quality) const = 0;  // that have to stay
  virtual int JokerCanInUseCount(int preset, Quality quality) const = 0;   // that can still be banned
  virtual int JokerMaxCanInUseCount(int preset, Quality quality) const = 0;
};

}  // namespace Game::Runtime::System::Battle
