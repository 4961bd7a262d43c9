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

/// After a joker was banned or allowed; on the architecture's bus.
struct JokerSetTxtRefreshEvent {};

/// Which jokers battles may offer: the player's presets, 1 to 4, each ban some. So many of each quality have to stay.
class IJokerSettingSystem {
 public:
  using Quality = Cfg::QualityType;

  virtual ~IJokerSettingSystem() = default;
  // The server is told; nobody waits for it.
  virtual void InUseJokerCard(int jokerId, int preset) = 0;  // bans it
  virtual void UseJokerCard(int jokerId, int preset) = 0;
  virtual void UseJokerCardPre(int preset) = 0;  // puts a preset in use

  /// All jokers, as they are listed.
  virtual std::vector<JokerData> GetJokerCardData(int preset) const = 0;
  virtual JokerStatus GetJokerStatus(const Cfg::JokerCfg& joker, int preset) const = 0;
  /// Those that the preset in use doesn't ban, also locked ones.
  virtual std::vector<const Cfg::JokerCfg*> GetTempUseJokerData() const = 0;

  // Counts of unlocked jokers. Below 0 where the limit is above what the player has.
  virtual int GetJokerCount() const = 0;
  virtual int JokerCanUseCount(int preset, Quality quality) const = 0;     // allowed
  virtual int JokerMaxCanUseCount(int preset, Quality quality) const = 0;  // that have to stay
  virtual int JokerCanInUseCount(int preset, Quality quality) const = 0;   // that can still be banned
  virtual int JokerMaxCanInUseCount(int preset, Quality quality) const = 0;
};

}  // namespace Game::Runtime::System::Battle
