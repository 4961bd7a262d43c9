/*
 * Adds up what named sources give to each attribute, and notifies listeners when a sum is
 * recalculated. A write passes from the container through `GetAttrCtrl` to one `AttrCtrl`, which
 * changes the source's entry, marks the sum as out of date and, if asked, calls `UpdateAttr`.
 * Reads return the stored sum, so they lag behind writes made without an update. A percentage
 * bonus is itself an attribute and is applied only when the final value is read. `Init` has to
 * come first, since writes to an attribute that isn't there are dropped.
 */
#include "game/core/attributes/AllAttrsCtrl.h"

#include "config/Attributes.h"
#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "engine/base/Format.h"
#include "engine/base/Lists.h"
#include "engine/base/Numbers.h"

namespace App::Runtime {

using Kestrel::App::Config::ConfigManager;

// --- One attribute

int64_t* AttrCtrl::Find(std::string_view source) {
  for (auto& [name, value] : attrs_)
    if (name == source) return &value;
  // A pointer found above leads into `attrs_`, so it holds only until another source is added.
  return nullptr;
}

int64_t AttrCtrl::GetValue(std::string_view source) const {
  const int64_t* value = const_cast<AttrCtrl*>(this)->Find(source);
  return value ? *value : 0;
}

void AttrCtrl::AddValue(std::string_view source, int64_t delta, bool updateAttr) {
  if (int64_t* value = Find(source))
    *value = std::max<int64_t>(Engine::SaturatedAdd(*value, delta), 0);
  else
    attrs_.emplace_back(source, delta);
  pending_ = true;
  if (updateAttr) UpdateAttr();
}

void AttrCtrl::SetValue(std::string_view source, int64_t value, bool updateAttr) {
  int64_t* present = Find(source);
  if (present && *present == value) {
    // An equal value normally notifies nobody. But if earlier writes were deferred and this is the
    // last of the batch, the sum still has to be updated.
    if (updateAttr && pending_) UpdateAttr();
    return;
  }
  if (present)
    *present = value;
  else
    attrs_.emplace_back(source, value);
  pending_ = true;
  if (updateAttr) UpdateAttr();
}

void AttrCtrl::ResetByKey(std::string_view source, bool updateAttr) {
  // The entry stays in the list with 0, so the source keeps its place in the order.
  if (int64_t* value = Find(source)) *value = 0;
  pending_ = true;
  if (updateAttr) UpdateAttr();
}

void AttrCtrl::SetAttrs(Contributions attrs) {
  attrs_ = std::move(attrs);
  UpdateAttr();
}

void AttrCtrl::UpdateAttr() {
  value_ = 0;
  for (const auto& [source, value] : attrs_) value_ = Engine::SaturatedAdd(value_, value);
  // The cap applies to the sum, not to the sources: 700 and 500 under a `MaxValue` of 1000 give
  // 1000, and lowering the 500 to 200 then gives 900. A `MaxValue` of 0 or less means no cap.
  if (cfg_->MaxValue > 0) value_ = std::min<int64_t>(value_, cfg_->MaxValue);
  // Cleared before the listeners run; otherwise a deferred write made by one of them would lose
  // its mark.
  pending_ = false;
  changed_();
}

void AttrCtrl::Reset() {
  value_ = 0;
  pending_ = false;
  attrs_.clear();
  // The listeners are dropped without being told about the new value.
  changed_.Clear();
}

std::string AttrCtrl::Info() const {
  std::string info;
  for (const auto& [source, value] : attrs_) info += fmt::format("{}: {}\n", source, value);
  return info;
}

// --- The container

AllAttrsCtrl AllAttrsCtrl::WithAllAttrs() {
  std::vector<const AttrCfg*> rows;
  for (const AttrCfg& row : RowsOf(&Cfg::Tables::TbAttr)) rows.push_back(&row);
  AllAttrsCtrl attrs;
  attrs.Init(rows);
  return attrs;
}

void AllAttrsCtrl::Init(const std::vector<const AttrCfg*>& rows) {
  if (!attrs_.empty()) return;
  tables_ = ConfigManager::Tables();
  for (const AttrCfg* row : rows) {
    if (!row) continue;
    // A negative key becomes a huge number here, so the limit below skips it too.
    auto type = static_cast<size_t>(row->Key);
    if (type > 1000) continue;  // not an attribute, and the list would grow without limit
    if (type >= places_.size()) places_.resize(type + 1);
    if (places_[type]) continue;
    attrs_.emplace_back(*row);
    // The size after adding is the index plus 1. If the first row has key 5, `places_[5]` becomes
    // 1 and leads to `attrs_[0]`. With keys up to 1000, the places fit into 16 bits.
    places_[type] = static_cast<uint16_t>(attrs_.size());
  }
}

const AttrCtrl* AllAttrsCtrl::GetAttrCtrl(AttrType type) const {
  auto at = static_cast<size_t>(type);
  return at < places_.size() && places_[at] ? &attrs_[places_[at] - 1] : nullptr;
}
AttrCtrl* AllAttrsCtrl::GetAttrCtrl(AttrType type) {
  return const_cast<AttrCtrl*>(std::as_const(*this).GetAttrCtrl(type));
}

void AllAttrsCtrl::AddValue(AttrType type, int64_t delta, std::string_view source, bool updateAttr) {
  if (AttrCtrl* attr = GetAttrCtrl(type)) attr->AddValue(source, delta, updateAttr);
}
void AllAttrsCtrl::ReduceValue(AttrType type, int64_t amount, std::string_view source, bool updateAttr) {
  AddValue(type, -amount, source, updateAttr);
}
void AllAttrsCtrl::SetValue(AttrType type, int64_t value, std::string_view source, bool updateAttr) {
  if (AttrCtrl* attr = GetAttrCtrl(type)) attr->SetValue(source, value, updateAttr);
}

void AllAttrsCtrl::AddValueByList(const AddAttrs& list, std::string_view source, bool updateAttr) {
  // With `updateAttr`, each entry updates and notifies on its own, so listeners can run while the
  // rest of the list is still unwritten.
  for (const auto& add : list) AddValue(add.Type, add.Value, source, updateAttr);
}
void AllAttrsCtrl::ReduceValueByList(const AddAttrs& list, std::string_view source, bool updateAttr) {
  for (const auto& add : list) ReduceValue(add.Type, add.Value, source, updateAttr);
}
void AllAttrsCtrl::SetValueByList(const AddAttrs& list, std::string_view source, bool updateAttr) {
  // If an attribute is repeated in the list, its last value wins, whereas `AddValueByList` adds
  // them up.
  for (const auto& add : list) SetValue(add.Type, add.Value, source, updateAttr);
}

void AllAttrsCtrl::ResetValue(std::string_view source, bool updateAttr) {
  for (AttrCtrl& attr : attrs_) attr.ResetByKey(source, updateAttr);
}
void AllAttrsCtrl::Reset() {
  for (AttrCtrl& attr : attrs_) attr.Reset();
}

int64_t AllAttrsCtrl::GetAttrValue(AttrType type) const {
  const AttrCtrl* attr = GetAttrCtrl(type);
  return attr ? attr->Value() : 0;
}
int64_t AllAttrsCtrl::GetAttrValueByKey(AttrType type, std::string_view source) const {
  const AttrCtrl* attr = GetAttrCtrl(type);
  return attr ? attr->GetValue(source) : 0;
}

int64_t AllAttrsCtrl::GetFinalAttrValue(AttrType type) const {
  const AttrCtrl* attr = GetAttrCtrl(type);
  if (!attr || attr->Cfg().BitKey == AttrType::None) return attr ? attr->Value() : 0;
  // The bonus is in ten-thousandths: a sum of 200 with a bonus of 2500 gives 200 * 1.25 = 250. It
  // is the plain sum of the bonus attribute, whose own `BitKey` is not followed. If the container
  // lacks that attribute, the bonus is 0.
  auto bonus = static_cast<float>(GetAttrValue(attr->Cfg().BitKey));
  return Engine::Saturate<int64_t>((bonus / 10000.0f + 1.0f) * static_cast<float>(attr->Value()));
}

bool AllAttrsCtrl::CheckValueByList(const AddAttrs& list) const {
  // An empty list passes. An attribute that the container lacks counts as 0.
  return std::ranges::all_of(list, [this](const auto& need) { return need.Value <= GetFinalAttrValue(need.Type); });
}

const Cfg::Role::AttrCfg* AllAttrsCtrl::GetAttrCfg(AttrType type) const {
  const AttrCtrl* attr = GetAttrCtrl(type);
  return attr ? &attr->Cfg() : nullptr;
}
std::string AllAttrsCtrl::GetAttrName(AttrType type) const {
  const AttrCfg* row = GetAttrCfg(type);
  return row ? row->Name : "";
}
std::string AllAttrsCtrl::GetAttrKeyName(AttrType type) const {
  const AttrCfg* row = GetAttrCfg(type);
  return row ? row->KeyName : "";
}
std::string AllAttrsCtrl::GetAttrDesc(AttrType type) const {
  const AttrCfg* row = GetAttrCfg(type);
  return row ? row->Desc : "";
}

Engine::Subscription AllAttrsCtrl::RegisterOnValueChanged(AttrType type, const std::function<void()>& callback) {
  AttrCtrl* attr = GetAttrCtrl(type);
  if (!attr) return {};
  Engine::Subscription own = attr->RegisterOnValueChanged(callback);
  AttrCtrl* bonus = GetAttrCtrl(attr->Cfg().BitKey);
  if (attr->Cfg().BitKey == AttrType::None || !bonus) return own;
  // The final value depends on two sums, so the callback is registered with both attributes, and
  // ending this one subscription ends both.
  return Engine::Subscription([own, other = bonus->RegisterOnValueChanged(callback)]() mutable {
    own.End();
    other.End();
  });
}

AttrsSaveData AllAttrsCtrl::ToSaveData() const {
  AttrsSaveData data;
  for (const AttrCtrl& attr : attrs_) {
    data.AllRoleAttrsKey.push_back(static_cast<int64_t>(attr.Cfg().Key));
    // The map sorts the sources by name, so the order in which they were added is not stored.
    data.AllRoleAttrsDetail.emplace_back(attr.Attrs().begin(), attr.Attrs().end());
  }
  return data;
}

void AllAttrsCtrl::UseSaveData(const AttrsSaveData& data) {
  // Surplus entries of the longer list are ignored. Attributes that the data don't mention keep
  // their sources; the others have theirs replaced and their listeners notified.
  for (size_t i = 0; i < std::min(data.AllRoleAttrsKey.size(), data.AllRoleAttrsDetail.size()); ++i) {
    const auto& detail = data.AllRoleAttrsDetail[i];
    if (AttrCtrl* attr = GetAttrCtrl(static_cast<AttrType>(data.AllRoleAttrsKey[i])))
      attr->SetAttrs({detail.begin(), detail.end()});
  }
}

std::string AllAttrsCtrl::GetAllAttrInfo() const {
  std::string info;
  for (const AttrCtrl& attr : attrs_)
    info += fmt::format("{}: {}\n{}", attr.Cfg().Name, GetFinalAttrValue(attr.Cfg().Key), attr.Info());
  return info;
}

std::vector<const Cfg::Role::AttrCfg*> AllAttrsCtrl::GetAttrKeyListByType(Cfg::Role::BattleAttrType type) {
  std::vector<const AttrCfg*> rows;
  for (const AttrCfg& row : RowsOf(&Cfg::Tables::TbAttr))
    if (Engine::Contains(row.Belong, type)) rows.push_back(&row);
  return rows;
}

std::vector<const Cfg::Role::AttrCfg*> AllAttrsCtrl::AttrKeyListToAttrCfgList(const std::vector<AttrType>& types) {
  std::vector<const AttrCfg*> rows;
  // Without tables the result is empty; otherwise it has one entry per type, in the same order.
  if (const auto& tables = ConfigManager::Tables())
    for (AttrType type : types) rows.push_back(tables->TbAttr.GetByKey(type));
  return rows;
}

std::string GetValueShowString(const Cfg::Role::AttrCfg& row, int64_t value) {
  if (row.IsPercentage != 1) return std::to_string(value);
  // The value is in hundredths of a percent, so 1250 reads "12.5%". This is the scale of the bonus
  // in `GetFinalAttrValue`, where 10000 means 100%.
  return Engine::Format("{0:0.##}%", static_cast<float>(value) / 100);
}

}  // namespace App::Runtime
