#pragma once

namespace App::Runtime {

/// Implemented by models and systems that keep data of the player's account. Called when he changes to another one.
class IClearData {
 public:
  virtual ~IClearData() = default;
  virtual void ClearData() = 0;
};

}  // namespace App::Runtime
