#pragma once
#include "framework/base/architecture/Architecture.h"
#include "game/core/IClearData.h"
#include "game/core/OrderedMap.h"
#include "game/interfaces/looks/decorations/DecorationData.h"
#include "game/looks.pb.h"

namespace App::Runtime::Modules {

/// The heroes' clothes and weapons as the server sends them. Their red dots are stored on the device until the player
/// has looked.
class DecorationModel : public Brook::Runtime::AbstractModel, public IClearData {
 public:
  using Record = Protobuf::DecorationData;

  const OrderedMap<int32_t, Record>& Clothes() const { return clothes_; }
  const OrderedMap<int32_t, Record>& Weapons() const { return weapons_; }
  /// `marksNew` shows the red dot if the player didn't have it before.
  void SetDecorationData(const Record& data, bool marksNew);

  bool HasRedDot(DecorationType type) const;
  void SetRedDot(DecorationType type, bool isShown);

  /// The id of what a hero wears, or 0.
  int32_t Worn(int32_t heroId) const;
  void SetWorn(int32_t heroId, int32_t id) { worn_.Set(heroId, id); }

  void ClearData() override;

 private:
  OrderedMap<int32_t, Record> clothes_, weapons_;
  OrderedMap<int32_t, int32_t> worn_;  // by hero
};

}  // namespace App::Runtime::Modules
