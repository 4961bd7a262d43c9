#pragma once
#include <deque>
#include <map>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "config/units/AttributeRows.h"
#include "engine/base/Event.h"

namespace Cfg {
class Tables;
}

namespace App::Runtime {

/// One attribute: what each source gives, and their sum, capped at the row's `MaxValue`. To write several sources, pass
/// false as `updateAttr` for all but the last, so that the sum is updated only once.
class AttrCtrl {
 public:
  using Contributions = std::vector<std::pair<std::string, int64_t>>;  // in the order in which sources were added

  explicit AttrCtrl(const Cfg::Role::AttrCfg& row) : cfg_(&row) {}
  AttrCtrl(AttrCtrl&&) = default;

  const Cfg::Role::AttrCfg& Cfg() const { return *cfg_; }
  int64_t Value() const { return value_; }
  const Contributions& Attrs() const { return attrs_; }
  int64_t GetValue(std::string_view source) const;

  /// An existing source doesn't fall below 0.
  void AddValue(std::string_view source, int64_t delta, bool updateAttr = true);
  void SetValue(std::string_view source, int64_t value, bool updateAttr = true);
  void ResetByKey(std::string_view source, bool updateAttr = true);
  void SetAttrs(Contributions attrs);
  /// Updates the sum and notifies the listeners, even if it is the same.
  void UpdateAttr();
  /// Back to 0, without sources and listeners.
  void Reset();

  Engine::Subscription RegisterOnValueChanged(std::function<void()> callback) {
    return changed_.Add(std::move(callback));
  }
  /// A line for each source.
  std::string Info() const;

 private:
  int64_t* Find(std::string_view source);

  const Cfg::Role::AttrCfg* cfg_;
  int64_t value_ = 0;
  bool pending_ = false;  // the sum is out of date
  Contributions attrs_;
  Engine::Event<> changed_;
};

/// The stored form of a container: two lists side by side.
struct AttrsSaveData {
  std::vector<int64_t> AllRoleAttrsKey;
  std::vector<std::map<std::string, int64_t>> AllRoleAttrsDetail;
};
BOOST_DESCRIBE_STRUCT(AttrsSaveData, (), (AllRoleAttrsKey, AllRoleAttrsDetail))

/// The attributes of a role or a feature, each with what the sources give to it. The rows it is made from decide which
/// attributes it has: writing another one does nothing, reading it gives 0.
///
///   AllAttrsCtrl attrs = AllAttrsCtrl::WithAllAttrs();
///   attrs.AddValue(AttrType::HP, 500, "Wall");
///   attrs.GetFinalAttrValue(AttrType::HP);  // with the bonus that another attribute holds
class AllAttrsCtrl {
 public:
  using AttrType = Cfg::Role::AttrType;
  using AttrCfg = Cfg::Role::AttrCfg;
  using AddAttrs = std::vector<Cfg::Role::AddAttr>;
  static constexpr std::string_view Origin = "origin";

  AllAttrsCtrl() = default;
  AllAttrsCtrl(AllAttrsCtrl&&) noexcept = default;
  AllAttrsCtrl& operator=(AllAttrsCtrl&&) noexcept = default;
  /// A container with every attribute of the tables in use.
  static AllAttrsCtrl WithAllAttrs();

  /// Takes rows of the tables in use, skipping null ones and repeated attributes. Does nothing if it already has
  /// attributes.
  void Init(const std::vector<const AttrCfg*>& rows);

  void AddValue(AttrType type, int64_t delta, std::string_view source = Origin, bool updateAttr = true);
  void ReduceValue(AttrType type, int64_t amount, std::string_view source = Origin, bool updateAttr = true);
  void SetValue(AttrType type, int64_t value, std::string_view source = Origin, bool updateAttr = true);
  void AddValueByList(const AddAttrs& list, std::string_view source = Origin, bool updateAttr = true);
  void ReduceValueByList(const AddAttrs& list, std::string_view source = Origin, bool updateAttr = true);
  void SetValueByList(const AddAttrs& list, std::string_view source = Origin, bool updateAttr = true);
  /// Sets what a source gives to 0 in every attribute.
  void ResetValue(std::string_view source = Origin, bool updateAttr = true);
  /// All attributes back to 0, without sources and listeners.
  void Reset();

  /// The sum of the sources.
  int64_t GetAttrValue(AttrType type) const;
  int64_t GetAttrValueByKey(AttrType type, std::string_view source) const;
  /// The sum raised by the percentage that the attribute's `BitKey` holds.
  int64_t GetFinalAttrValue(AttrType type) const;
  /// Whether the final values reach all of these.
  bool CheckValueByList(const AddAttrs& list) const;

  const std::deque<AttrCtrl>& AllAttrs() const { return attrs_; }
  AttrCtrl* GetAttrCtrl(AttrType type);
  const AttrCtrl* GetAttrCtrl(AttrType type) const;
  const AttrCfg* GetAttrCfg(AttrType type) const;
  // Empty for an attribute that it lacks.
  std::string GetAttrName(AttrType type) const;
  std::string GetAttrKeyName(AttrType type) const;
  std::string GetAttrDesc(AttrType type) const;

  /// Also called when the bonus changes.
  Engine::Subscription RegisterOnValueChanged(AttrType type, const std::function<void()>& callback);

  AttrsSaveData ToSaveData() const;
  void UseSaveData(const AttrsSaveData& data);
  /// Every attribute with its sources, for debugging.
  std::string GetAllAttrInfo() const;

  /// The attributes that a kind of battle role has.
  static std::vector<const AttrCfg*> GetAttrKeyListByType(Cfg::Role::BattleAttrType type);
  /// The rows of these attributes, null for one that the tables lack.
  static std::vector<const AttrCfg*> AttrKeyListToAttrCfgList(const std::vector<AttrType>& types);

 private:
  std::deque<AttrCtrl> attrs_;                 // a deque, so that they stay where they are
  std::vector<uint16_t> places_;               // by attribute: place in `attrs_` plus 1, 0 for none
  std::shared_ptr<const Cfg::Tables> tables_;  // keeps the rows
};

/// How a value of this attribute reads: "12.5%" or a plain number.
std::string GetValueShowString(const Cfg::Role::AttrCfg& row, int64_t value);

}  // namespace App::Runtime
