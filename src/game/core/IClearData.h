#pragma once

namespace App::Runtime {

/// What models and systems that keep something of the player's account are too: the change to another account calls it.
class IClearData {
 public:
  virtual ~IClearData() = default;
  virtual void ClearData() = 0;
};

}  // namespace App::Runtime
