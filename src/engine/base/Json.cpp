/*
 * Parses and writes JSON, and holds the checks and conversions for integers and colours. Parse and
 * Fail both report trouble as a FormatError, so callers have one kind to catch for bad syntax and
 * bad values. Fail puts the path of the value in front of the problem. Colours are written as hex
 * text or, if byChannels is set, as an object, and both forms can be read.
 */
#include "engine/base/Json.h"

#include "engine/base/Numbers.h"

namespace Engine::Json {
namespace {

// Appends to one string while it recurses. The caller has already written the indentation of the
// first line, so `indent` serves only for the lines that follow.
void Pretty(std::string& out, const json::value& value, size_t indent) {
  // Lists of plain values and small objects stay on one line.
  auto plain = [](const json::value& v) { return !v.is_object() && !v.is_array(); };
  auto line = [&](size_t depth) { out += "\n" + std::string(depth * 2, ' '); };
  if (value.is_array() && !value.get_array().empty()) {
    const auto& list = value.get_array();
    if (std::ranges::all_of(list, plain)) {
      out += json::serialize(value);
      return;
    }
    out += '[';
    for (size_t i = 0; i < list.size(); ++i) {
      if (i) out += ',';
      line(indent + 1);
      Pretty(out, list[i], indent + 1);
    }
    line(indent);
    out += ']';
  } else if (value.is_object() && !value.get_object().empty()) {
    out += '{';
    bool first = true;
    for (const auto& [name, item] : value.get_object()) {
      if (!std::exchange(first, false)) out += ',';
      line(indent + 1);
      // The name is serialized as a value of its own, which adds the quotes and escapes special
      // characters.
      out += json::serialize(json::value(name)) + ": ";
      Pretty(out, item, indent + 1);
    }
    line(indent);
    out += '}';
  } else {
    // Empty lists and objects end up here too, and are written without a line break inside.
    out += json::serialize(value);
  }
}

}  // namespace

json::value Parse(std::string_view text, bool comments) {
  json::parse_options options;
  options.allow_comments = comments;
  options.allow_trailing_commas = comments;
  boost::system::error_code error;
  json::value value = json::parse(json::string_view(text.data(), text.size()), error, {}, options);
  if (error) throw FormatError("not JSON: " + error.message());
  return value;
}

std::string Write(const json::value& value) { return json::serialize(value); }

std::string WritePretty(const json::value& value) {
  std::string text;
  Pretty(text, value, 0);
  return text + "\n";
}

void Fail(const std::string& path, std::string_view problem) {
  throw FormatError((path.empty() ? "the value" : path) + " " + std::string(problem));
}

// Takes each form in which the parser stores a number. 3.0 is accepted as 3, while 3.5 is reported
// as out of range.
int64_t Detail::ReadInteger(const json::value& value, int64_t min, uint64_t max, const std::string& path) {
  if (value.is_int64()) {
    int64_t number = value.get_int64();
    // The sign is tested before the cast, which would turn -1 into the largest uint64_t.
    if (number >= min && (number < 0 || static_cast<uint64_t>(number) <= max)) return number;
  } else if (value.is_uint64()) {
    // A number above the int64_t range comes back as the same bits, such as 2^64 - 1 as -1;
    // casting to uint64_t restores it.
    if (value.get_uint64() <= max) return static_cast<int64_t>(value.get_uint64());
  } else if (value.is_double()) {
    double number = value.get_double();
    // Below 9e15, which is less than 2^53, a double holds every whole number exactly.
    if (number == std::trunc(number) && number >= static_cast<double>(min) && number <= static_cast<double>(max) &&
        std::abs(number) < 9e15)
      return static_cast<int64_t>(number);
  } else {
    Fail(path, "should be a whole number");
  }
  Fail(path, "is out of range: " + json::serialize(value));
}

// JSON keys are text, so a map with integer keys has to parse them: "12" gives 12.
int64_t Detail::ReadIntegerKey(std::string_view key, const std::string& path) {
  auto number = ParseNumber<int64_t>(key);
  if (!number) Fail(path, "should have a number or known name as its key");
  return *number;
}

namespace {

struct Channels {
  float r = 1, g = 1, b = 1, a = 1;
};
BOOST_DESCRIBE_STRUCT(Channels, (), (r, g, b, a))

}  // namespace

json::value Converter<Color>::To(const Color& value) {
  // This form keeps channels outside 0 to 1, which Hex would clamp: 1.5 would become "FF".
  if (byChannels) return Json::To(Channels{value.r, value.g, value.b, value.a});
  return json::value("#" + value.Hex(true));
}

void Converter<Color>::From(const json::value& from, Color& value, const std::string& path, Unknown unknown) {
  if (from.is_object()) {
    // Read into a local first, so that a failure halfway leaves `value` as it was.
    Channels channels;
    Json::From(from, channels, path, unknown);
    value = {channels.r, channels.g, channels.b, channels.a};
    return;
  }
  // Anything but a string counts as no colour and gets the same message as a string that can't be
  // parsed.
  auto color = from.is_string() ? Color::Parse(std::string_view(from.get_string())) : std::nullopt;
  if (!color) Fail(path, "should be a colour such as \"#FFAA00\"");
  value = *color;
}

}  // namespace Engine::Json
