/*
 * Stores the server's records of clothes and weapons in separate maps, and what each hero wears.
 * The red dots live in PlayerPrefs instead: a new record can light one, and DecorationSubView puts
 * it out.
 */
#include "features/looks/decorations/DecorationModel.h"

#include "features/looks/decorations/DecorationEvents.h"
#include "framework/base/runtime/PlayerPrefs.h"

namespace App::Runtime::Modules {

using Kestrel::Core::Storage::PlayerPrefs;

namespace {
// Every type except Weapon shares the skin key.
std::string_view KeyOf(DecorationType type) {
  return type == DecorationType::Weapon ? "Decoration_Red_Weapon" : "Decoration_Red_Skin";
}
}  // namespace

void DecorationModel::SetDecorationData(const Record& data, bool marksNew) {
  // The server's 2 is a weapon and 1 is clothes, the reverse of DecorationType, so never cast one
  // to the other. Other numbers are dropped.
  bool isWeapon = data.decoration_type() == 2;
  if (!isWeapon && data.decoration_type() != 1) return;
  auto& records = isWeapon ? weapons_ : clothes_;
  // Must be asked before Set, after which the id is always present.
  bool isNew = !records.Contains(data.decoration_id());
  records.Set(data.decoration_id(), data);
  if (isNew && marksNew) SetRedDot(isWeapon ? DecorationType::Weapon : DecorationType::Clothes, true);
}

bool DecorationModel::HasRedDot(DecorationType type) const { return PlayerPrefs::GetInt(KeyOf(type)) != 0; }
void DecorationModel::SetRedDot(DecorationType type, bool isShown) {
  // Saved before the event, so that listeners read the new value.
  PlayerPrefs::SetInt(KeyOf(type), isShown);
  SendEvent<DecorationRedDotEvent>();
}

// 0 stands both for a hero never recorded and for one who took the item off.
int32_t DecorationModel::Worn(int32_t heroId) const {
  const int32_t* id = worn_.Find(heroId);
  return id ? *id : 0;
}

// The red dots in PlayerPrefs are not touched.
void DecorationModel::ClearData() {
  clothes_.Clear();
  weapons_.Clear();
  worn_.Clear();
}

}  // namespace App::Runtime::Modules
