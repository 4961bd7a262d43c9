/*
 * Turns an attribute container into a short list of final values, that list into JSON text, and
 * both steps back again. Bonuses are already worked into the numbers, which come back as plain
 * values. The config rows aren't part of the text, so the caller has to supply them again to
 * rebuild a container.
 */
#include "game/core/attributes/UsefulAttrs.h"

#include "engine/base/Json.h"
#include "engine/base/Numbers.h"

namespace App::Runtime {

namespace Json = Engine::Json;

UsefulAttrs UsefulAttrsUtil::AllAttrsCtrlToUsefulAttrs(const AllAttrsCtrl& attrs) {
  UsefulAttrs useful;
  for (const AttrCtrl& attr : attrs.AllAttrs())
    if (int64_t value = attrs.GetFinalAttrValue(attr.Cfg().Key))
      useful.FinnalAttrDict.emplace_back(static_cast<int32_t>(attr.Cfg().Key), value);
  return useful;
}

std::string UsefulAttrsUtil::UsefulAttrsToStr(const UsefulAttrs& attrs) {
  boost::json::object values;
  // JSON keys are strings: attribute 2 is written as "2", and `StrToUsefulAttrs` parses it back to
  // a number.
  for (auto& [key, value] : attrs.FinnalAttrDict) values[std::to_string(key)] = value;
  return Json::Write(boost::json::object{{"FinnalAttrDict", std::move(values)}});
}

std::optional<UsefulAttrs> UsefulAttrsUtil::StrToUsefulAttrs(std::string_view text) {
  if (text.empty()) return std::nullopt;
  auto parsed = Json::Parse(text);
  const auto* root = parsed.if_object();
  const auto* values = root && root->contains("FinnalAttrDict") ? root->at("FinnalAttrDict").if_object() : nullptr;
  // `Fail` throws, so `values` can't be null in the loop below.
  if (!values) Json::Fail("FinnalAttrDict", "is missing");
  UsefulAttrs attrs;
  for (const auto& entry : *values) {
    auto key = Engine::ParseNumber<int32_t>(std::string_view(entry.key()));
    // A fraction such as 1.5 is refused too, because it isn't stored as an integer.
    if (!key || !entry.value().is_int64()) Json::Fail("FinnalAttrDict", "holds something else than numbers");
    attrs.FinnalAttrDict.emplace_back(*key, entry.value().get_int64());
  }
  return attrs;
}

AllAttrsCtrl UsefulAttrsUtil::UsefulAttrsToAllAttrsCtrl(const UsefulAttrs& attrs,
                                                        const std::vector<const Cfg::Role::AttrCfg*>& rows) {
  auto type = [](int32_t key) { return static_cast<AllAttrsCtrl::AttrType>(key); };
  std::vector<const Cfg::Role::AttrCfg*> known;
  for (auto& [key, value] : attrs.FinnalAttrDict) {
    auto row = std::ranges::find(rows, type(key), &Cfg::Role::AttrCfg::Key);
    if (row != rows.end()) known.push_back(*row);
  }
  AllAttrsCtrl result;
  // The container has to know its rows before the values are set.
  result.Init(known);
  for (auto& [key, value] : attrs.FinnalAttrDict) result.SetValue(type(key), value, "UsefulAttrs");
  return result;
}

}  // namespace App::Runtime
