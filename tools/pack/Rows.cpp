/*
 * Checks the rows of the config tables against the assets that were made. CheckRows copies the
 * keys of the Output into a RowCheck, so everything must be listed before, and then reads each
 * table that has a file. Read compares the rows of a table with each other, for missing prices and
 * gaps between levels, and passes each row to Look, which descends through its values and checks
 * names and amounts by field. All mistakes gather in one list, with file and line.
 */
#include "config/Rows.h"

#include <set>

#include "Pack.h"
#include "Templates.h"
#include "config/Tables.h"
#include "config/battle/ImpactNames.h"
#include "engine/base/Lists.h"

namespace Pack {
namespace {

/// Fields with the name of a template, and fields with the name of any asset.
const std::set<std::string_view> Templates{"DeadEff",    "EffecetKey",       "FocusView",  "JumpToView", "LoopFXName",
                                           "OnceFXName", "PopupOnFocusView", "PrefabName", "Res"};
// These may name an asset of any kind, while the fields above need a template.
const std::set<std::string_view> Named{"BgTop",       "ChapterMap", "ContentBg", "DescImage", "HeaderBg", "PopupBg",
                                       "SkeletonRes", "SoundEff",   "Spine",     "SpineIcon", "SpineRes", "VFX"};

/// Fields that mean nothing by themselves: an item and its number, an atlas and its sprite.
const std::set<std::string_view> Halves{"Id", "Num", "AtlasName", "SpriteName"};

// Matches anywhere in the name, so both UpgradeCost and PriceList count.
bool IsPrice(std::string_view field) { return field.find("Cost") != field.npos || field.find("Price") != field.npos; }

/// Whether players go through the rows with such a key one by one.
bool IsStep(std::string_view key) { return key.ends_with("Level") || key.ends_with("Step") || key.ends_with("Star"); }

class RowCheck {
 public:
  explicit RowCheck(const Output& out) {
    for (const auto& entry : out.Entries()) {
      assets_.insert(entry.key);
      if (entry.kind == "template") templates_.insert(entry.key);
    }
  }

  void Read(const fs::path& file, const Cfg::TableInfo& table) {
    const auto rows = Cfg::ReadRows(table, ReadText(file));
    // A price field that appears in one row is expected in all of them. The views point into rows,
    // which must live as long as they do.
    std::set<std::string_view> prices;
    for (const auto& row : rows)
      for (const auto& field : row.value.get_object())
        if (IsPrice(field.key())) prices.insert(field.key());

    bool isClimbed = table.mode == Cfg::TableInfo::Mode::Map && IsStep(table.keys[0]);
    int64_t next = 1;
    for (const auto& row : rows) {
      where_ = fmt::format("{}:{}", file.string(), row.line);
      const auto& fields = row.value.get_object();
      for (std::string_view price : prices)
        if (!fields.contains(price)) Add("{} is missing, which other rows have", price);
      if (isClimbed) {
        const auto* key = fields.if_contains(table.keys[0]);
        int64_t step = key ? key->to_number<int64_t>() : 0;
        // The first row may be 0 or 1, and a missing key counts as 0. After a gap, counting goes
        // on from the row itself: 1, 2, 4, 5 gives one mistake, at 4, where 3 should stand.
        if (step != next && (step || &row != &rows[0])) Add("{} {} stands where {} should", table.keys[0], step, next);
        next = step + 1;
      }
      if (table.table == "SkillImpact") {
        const auto* name = fields.if_contains("LogicName");
        // A missing LogicName is looked up as an empty name.
        std::string_view impact = name ? std::string_view(name->as_string()) : "";
        if (!Engine::Contains(Cfg::ImpactNames, impact)) Add("there is no impact {}", impact);
      }
      Look(row.value, "the row");
    }
  }
  std::vector<std::string> mistakes;

 private:
  /// Adds a mistake once, even if a row stands for several levels.
  template <class... Words>
  void Add(fmt::format_string<Words...> what, Words&&... words) {
    std::string mistake = where_ + ": " + fmt::format(what, std::forward<Words>(words)...);
    // Compares with the last mistake only, which is enough for repeats that follow each other
    // directly.
    if (mistakes.empty() || mistakes.back() != mistake) mistakes.push_back(std::move(mistake));
  }

  /// A price without an amount would be free, and one below 0 a gift.
  void Look(const boost::json::value& value, std::string_view field) {
    if (const auto* list = value.if_array()) {
      // Items are checked under the field of their list, so each name in a list called Res must be
      // a template.
      for (const auto& item : *list) Look(item, field);
    } else if (const auto* text = value.if_string()) {
      std::string name(*text);
      // An empty text counts as no name, not as a wrong one.
      if (name.empty()) return;
      if (Templates.contains(field) && !templates_.contains(name)) Add("there is no template {} for {}", name, field);
      if (Named.contains(field) && !assets_.contains(name)) Add("there is no {} for {}", name, field);
    } else if (const auto* object = value.if_object()) {
      // An object with a single member from Halves is incomplete: {"Id": 5} is reported, {"Id": 5,
      // "Num": 2} is not.
      bool isHalf = object->size() == 1 && Halves.contains(object->begin()->key());
      const auto* number = object->if_contains("Num");
      if (object->empty())
        Add("{} is empty", field);
      else if (isHalf && field != "StepList")  // there an id ends the list
        Add("{} says nothing but {}", field, std::string_view(object->begin()->key()));
      else if (number && number->to_number<double>() < 0)
        Add("{} has a Num below 0", field);
      // Goes deeper even after a mistake, with the inner key as the field that decides which
      // checks apply.
      for (const auto& inner : *object) Look(inner.value(), inner.key());
    }
  }

  std::set<std::string> templates_, assets_;
  std::string where_;  // the row
};

}  // namespace

std::vector<std::string> CheckRows(const fs::path& tables, const Output& out) {
  RowCheck check(out);
  // A table without a file is skipped. Mistakes come in the order of Infos, then of the rows.
  for (const auto& table : Cfg::Tables::Infos())
    if (fs::path file = tables / (table.Entry() + ".json"); fs::exists(file)) check.Read(file, table);
  return std::move(check.mistakes);
}

}  // namespace Pack
