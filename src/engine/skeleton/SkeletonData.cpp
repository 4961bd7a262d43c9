/*
 * Turns the text of a skeleton file into parts, skins and animations. Parse cuts the text into
 * lines; each becomes a Line, which hands out its words and knows its place for error messages,
 * and a single Reader takes them in order to fill the SkeletonData. The order matters: a name has
 * to be known before another line can refer to it, and an indented line adds to the animation
 * opened last. The first mistake throws and ends the reading.
 */
#include "engine/skeleton/SkeletonData.h"

#include <algorithm>

#include "engine/base/Log.h"

namespace Engine {
namespace {

using Track = SkeletonData::Track;

/// One line of a skeleton file, word by word.
class Line {
 public:
  // Everything from the first double slash on is a remark and is cut off here, so no word can
  // contain one.
  Line(std::string_view text, std::string place) : rest_(text.substr(0, text.find("//"))), place_(std::move(place)) {}

  // Ask before a word is taken: what is left after a word usually starts with a blank too.
  bool IsIndented() const { return rest_.starts_with(' ') || rest_.starts_with('\t'); }
  std::string_view Peek() const {
    size_t start = std::min(rest_.find_first_not_of(Space), rest_.size());
    return rest_.substr(start, rest_.find_first_of(Space, start) - start);
  }
  bool AtEnd() const { return Peek().empty(); }
  std::string_view Word(std::string_view what) {
    std::string_view word = Peek();
    if (word.empty()) Fail("{} is missing", what);
    // The word is a view into rest_, so the distance to its end also covers the blanks before it.
    rest_.remove_prefix(static_cast<size_t>(word.data() + word.size() - rest_.data()));
    return word;
  }
  bool Take(std::string_view word) {
    if (Peek() != word) return false;
    Word(word);
    return true;
  }
  bool HasNumber() const { return ParseNumber<float>(Peek()).has_value(); }
  float Number() {
    std::string_view word = Word("a number");
    auto number = ParseNumber<float>(word);
    if (!number) Fail("\"{}\" is no number", word);
    return *number;
  }
  Vector2 Pair() {
    float x = Number();
    return {x, Number()};
  }
  /// One number stands for both.
  Vector2 PairOrOne() {
    float x = Number();
    // The second number is read only if the next word is one: "size 40 at 3 5" gives (40, 40) and
    // leaves "at" to the caller.
    return {x, HasNumber() ? Number() : x};
  }
  Color TakeColor() {
    std::string_view word = Word("a colour");
    auto color = Color::Parse(word);
    if (!color) Fail("\"{}\" is no colour", word);
    return *color;
  }
  SpriteRef Sprite() {
    std::string_view word = Word("a sprite");
    SpriteRef sprite;
    if (!Attribute<SpriteRef>::Parse(word, sprite)) Log::Warning("{}: there is no sprite \"{}\".", place_, word);
    return sprite;
  }
  /// The text up to the next comma, or none at the end.
  std::optional<Line> Item() {
    // A comma at the very end is accepted, while an empty item between two commas comes out as a
    // Line without words.
    if (AtEnd()) return std::nullopt;
    size_t comma = std::min(rest_.find(','), rest_.size());
    Line item(rest_.substr(0, comma), place_);
    rest_.remove_prefix(std::min(comma + 1, rest_.size()));
    return item;
  }
  void End() const {
    if (!AtEnd()) Fail("\"{}\" is not known here", Peek());
  }
  template <class... Args>
  [[noreturn]] void Fail(fmt::format_string<Args...> format, Args&&... args) const {
    throw ArgumentError(place_ + ": " + fmt::format(format, std::forward<Args>(args)...) + ".");
  }

 private:
  // The carriage return lets files with Windows line ends be read.
  static constexpr std::string_view Space = " \t\r";
  std::string_view rest_;
  std::string place_;
};

class Reader {
 public:
  explicit Reader(SkeletonData& data) : data_(data) {}

  void Read(Line line) {
    // Blank lines leave animation_ alone, so they may stand between the tracks of an animation.
    if (line.AtEnd()) return;
    if (line.IsIndented()) {
      if (!animation_) line.Fail("an indented line belongs to an animation");
      line.Take("event") ? ReadEvent(line) : ReadTrack(line);
    } else {
      // The pointer has to go first, because this line may replace or grow the list it points
      // into.
      animation_ = nullptr;
      std::string_view word = line.Word("");
      if (word == "like")
        ReadBase(line);
      else if (word == "part")
        ReadPart(line);
      else if (word == "skin")
        ReadSkin(line);
      else if (word == "animation")
        ReadAnimation(line);
      else
        line.Fail("\"{}\" is not known", word);
    }
    // Reports the words that the readers above left untouched.
    line.End();
  }

 private:
  int Part(Line& line) {
    std::string_view name = line.Word("a part");
    int part = data_.FindPart(name);
    if (part < 0) line.Fail("there is no part \"{}\"", name);
    return part;
  }

  void ReadBase(Line& line) {
    std::string_view base = line.Word("a skeleton");
    auto found = SkeletonSource() ? SkeletonSource()(base) : nullptr;
    if (!found) line.Fail("there is no skeleton \"{}\"", base);
    std::string name = std::move(data_.name);
    // Replaces the whole skeleton with a copy of the base. What earlier lines have set is gone,
    // apart from the name, so "like" belongs at the top.
    data_ = *found;
    data_.name = std::move(name);
  }

  void ReadPart(Line& line) {
    std::string name(line.Word("a name"));
    int known = data_.FindPart(name);
    // A known name reopens its part, and only the properties on this line change. That is how a
    // skeleton adjusts what it took over with "like".
    if (known < 0) {
      known = static_cast<int>(data_.parts.size());
      data_.parts.emplace_back().name = name;
    }
    SkeletonData::Part& part = data_.parts[known];
    // The sprite has no keyword: it is recognised by its slash and has to follow the name
    // directly.
    if (line.Peek().find('/') != std::string_view::npos) part.sprite = line.Sprite();
    while (!line.AtEnd()) {
      if (line.Take("on")) {
        part.parent = Part(line);
        // Keeps each parent at a lower index than its children. A part hung on itself fails too,
        // as it is already in the list.
        if (part.parent >= known) line.Fail("a part hangs on one that stands above it");
      } else if (line.Take("at")) {
        part.position = line.Pair();
      } else if (line.Take("size")) {
        part.size = line.PairOrOne();
      } else if (line.Take("turn")) {
        part.rotation = line.Number();
      } else if (line.Take("scale")) {
        part.scale = line.PairOrOne();
      } else if (line.Take("pivot")) {
        part.pivot = line.Pair();
      } else if (line.Take("color")) {
        part.color = line.TakeColor();
      } else if (line.Take("light")) {
        part.light = true;
      } else if (line.Take("hidden")) {
        part.hidden = true;
      } else {
        // The word is not taken, so that End can name it in the error.
        return;
      }
    }
  }

  // Needs at least one pair of part and sprite. A repeated skin adds to its entries or overwrites
  // them, and the sprites stay plain names here.
  void ReadSkin(Line& line) {
    auto& skin = data_.skins[std::string(line.Word("a name"))];
    do {
      int part = Part(line);
      skin[part] = line.Word("a sprite");
    } while (!line.AtEnd());
  }

  void ReadAnimation(Line& line) {
    std::string name(line.Word("a name"));
    SkeletonData::Animation made;
    if (line.Take("like")) {
      std::string_view other = line.Word("an animation");
      auto* found = data_.Find(other);
      if (!found) line.Fail("there is no animation \"{}\"", other);
      // Copied before the list grows below, since found points into it.
      made = *found;
    }
    made.name = name;
    if (!line.AtEnd()) made.duration = line.Number();
    auto same = std::ranges::find(data_.animations, name, &SkeletonData::Animation::name);
    // An animation of the same name is replaced where it stands. Its former tracks survive only if
    // the line says "like" with that same name.
    animation_ = same == data_.animations.end() ? &data_.animations.emplace_back() : &*same;
    *animation_ = std::move(made);
  }

  void ReadEvent(Line& line) {
    float time = line.Number();
    auto& events = animation_->events;
    // Inserting before the first later event keeps the list sorted, and events of equal time in
    // the order of their lines.
    auto later = std::ranges::find_if(events, [time](auto& event) { return event.first > time; });
    events.insert(later, {time, std::string(line.Word("a name"))});
    Cover(time);
  }

  void ReadTrack(Line& line) {
    Track track;
    track.part = Part(line);
    std::string_view word = line.Word("a property");
    auto property = ParseEnum<Track::Property>(word);
    if (!property) line.Fail("\"{}\" is no property", word);
    track.property = *property;
    while (auto item = line.Item()) {
      Track::Key key = ReadKey(*item, *property);
      // The first key may stand at 0 but not before it; each further one has to be strictly later,
      // so "0.2: 5, 0.2: 6" fails.
      if (track.keys.empty() ? key.time < 0 : key.time <= track.keys.back().time)
        item->Fail("the times of the keys have to grow");
      // A track that starts late gets a resting key at 0 to move away from. For a hidden part,
      // "0.5: 1" on alpha becomes alpha 0 at time 0 and alpha 1 at 0.5. A sprite has no resting
      // value to add.
      if (track.keys.empty() && key.time > 0 && *property != Track::Property::sprite)
        track.keys.push_back({0, Rest(*property, data_.parts[track.part].hidden)});
      track.keys.push_back(std::move(key));
    }
    if (track.keys.empty()) line.Fail("a key is missing");
    Cover(track.keys.back().time);
    // A track replaces the former one of the same part and property as a whole; the keys are not
    // merged. This also overrides tracks copied by "like".
    std::erase_if(animation_->tracks,
                  [&](Track& old) { return old.part == track.part && old.property == track.property; });
    animation_->tracks.push_back(std::move(track));
  }

  // The value that changes nothing: zeros where the track is added, ones where it is multiplied.
  // Only the alpha of a hidden part rests at 0.
  static std::array<float, 4> Rest(Track::Property property, bool hidden = false) {
    bool added = property == Track::Property::move || property == Track::Property::turn;
    bool shade = property == Track::Property::color || property == Track::Property::alpha;
    return added ? std::array<float, 4>{} : std::array<float, 4>{1, 1, 1, shade && hidden ? 0.0f : 1.0f};
  }

  /// "0.2: 0 14 OutSine"
  static Track::Key ReadKey(Line& item, Track::Property property) {
    Track::Key key{0, Rest(property)};
    std::string_view time = item.Word("a time");
    // The word is never empty here, so its last character can be cut off. The colon has to touch
    // the number and be followed by a blank: neither "0.2 :" nor "0.2:5" is a time.
    auto seconds = ParseNumber<float>(time.substr(0, time.size() - 1));
    if (!time.ends_with(':') || !seconds) item.Fail("\"{}\" is no time; write \"0.5:\"", time);
    key.time = *seconds;
    auto put = [&](Vector2 pair) { key.value = {pair.x, pair.y}; };
    switch (property) {
      case Track::Property::move:
        put(item.Pair());
        break;
      case Track::Property::turn:
        key.value[0] = item.Number();
        break;
      case Track::Property::scale:
        put(item.PairOrOne());
        break;
      case Track::Property::color: {
        Color color = item.TakeColor();
        key.value = {color.r, color.g, color.b, color.a};
        break;
      }
      case Track::Property::alpha:
        key.value[3] = item.Number();
        break;
      case Track::Property::sprite:
        key.sprite = item.Sprite();
        break;
    }
    // Without a further word the key keeps the default ease; "Hold" clears it.
    if (item.Take("Hold")) {
      key.ease.reset();
    } else if (!item.AtEnd()) {
      std::string_view ease = item.Word("an ease");
      key.ease = ParseEnum<Ease>(ease);
      if (!key.ease) item.Fail("\"{}\" is no ease", ease);
    }
    item.End();
    return key;
  }

  // The written duration is only a lower limit: "animation walk 0.5" with a key at 0.8 lasts 0.8.
  void Cover(float time) { animation_->duration = std::max(animation_->duration, time); }

  SkeletonData& data_;
  // Points into data_.animations, and is valid only until that list changes. Null outside an
  // animation.
  SkeletonData::Animation* animation_ = nullptr;
};

}  // namespace

std::shared_ptr<SkeletonData> SkeletonData::Parse(std::string_view text, std::string name) {
  auto data = std::make_shared<SkeletonData>();
  data->name = name;
  Reader reader(*data);
  for (int number = 1; !text.empty(); ++number) {
    size_t end = std::min(text.find('\n'), text.size());
    reader.Read(Line(text.substr(0, end), fmt::format("{}:{}", name, number)));
    // The limit covers a last line without a line break.
    text.remove_prefix(std::min(end + 1, text.size()));
  }
  return data;
}

// The pointer leads into the list of animations and does not survive a change to it.
const SkeletonData::Animation* SkeletonData::Find(std::string_view animation) const {
  auto found = std::ranges::find(animations, animation, &Animation::name);
  return found == animations.end() ? nullptr : &*found;
}

int SkeletonData::FindPart(std::string_view part) const {
  auto found = std::ranges::find(parts, part, &Part::name);
  return found == parts.end() ? -1 : static_cast<int>(found - parts.begin());
}

// Handed out by reference so that the source can be assigned. It is empty until then, and "like"
// finds no skeleton.
std::function<std::shared_ptr<SkeletonData>(std::string_view)>& SkeletonSource() {
  static std::function<std::shared_ptr<SkeletonData>(std::string_view)> source;
  return source;
}

}  // namespace Engine
