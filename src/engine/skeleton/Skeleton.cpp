/*
 * Plays skeletal animations made of flat sprites and draws them either in the world or on a
 * canvas. Each frame the update moves the time of the tracks forward and raises their events;
 * drawing changes no playback state, but computes the pose afresh from the rest pose and the
 * tracks' times. Setting data or a skin rebuilds the list of sprites, which has one entry per part
 * and is indexed like the parts of the data. Tracks hold plain pointers to animations, so they are
 * valid only as long as the data they came from is held.
 */
#include "engine/skeleton/Skeleton.h"

#include <unordered_set>

#include "engine/base/Log.h"
#include "engine/core/Template.h"

namespace Engine {
namespace {

using Track = SkeletonData::Track;

struct Told {
  std::unordered_set<std::string> messages;
};
// Told messages are kept in a service of the loop, so many players that lack the same animation
// log a single line between them.
void WarnOnce(std::string message) {
  if (Loop::Current().Service<Told>().messages.insert(message).second) Log::Warning("{}", message);
}

// The second axis is the first turned by a quarter, so one rotation yields both.
Matrix Flat(Vector2 position, float degrees, Vector2 scale) {
  Vector2 x = degrees == 0 ? Vector2{1, 0} : Vector2{1, 0}.Rotated(degrees);
  return {x * scale.x, Vector2{-x.y, x.x} * scale.y, {0, 0, 1}, position};
}

// Expects at least one key, in order of time. Before the first key its value holds, after the last
// one the last value.
std::array<float, 4> ValueAt(const Track& track, float time) {
  const auto& keys = track.keys;
  size_t next = 0;
  while (next < keys.size() && keys[next].time <= time) ++next;
  if (next == 0) return keys.front().value;
  const Track::Key& from = keys[next - 1];
  // The easing belongs to the key being approached; without one the value holds and then jumps.
  if (next == keys.size() || !keys[next].ease) return from.value;
  const Track::Key& to = keys[next];
  // The search ensures from.time <= time < to.time, so the divisor is above zero. With linear
  // easing, keys of 10 at 0 s and 20 at 2 s give t = 0.25 and the value 12.5 at 0.5 s.
  float t = Evaluate(*to.ease, (time - from.time) / (to.time - from.time));
  std::array<float, 4> value;
  for (size_t i = 0; i < value.size(); ++i) value[i] = from.value[i] + (to.value[i] - from.value[i]) * t;
  return value;
}

// Until its first key is reached, a track leaves the sprite that the skin or a lower track chose.
const Sprite* SpriteAt(const Track& track, float time, const Sprite* before) {
  for (const Track::Key& key : track.keys)
    if (key.time <= time) before = key.sprite.get();
  return before;
}

/// Null, and a warning, when there is no such animation.
const SkeletonData::Animation* FindOrWarn(const SkeletonData* data, std::string_view animation) {
  auto* found = data ? data->Find(animation) : nullptr;
  if (!found)
    WarnOnce(data ? fmt::format("{} has no animation \"{}\".", data->name, animation)
                  : fmt::format("There is no skeleton to play \"{}\".", animation));
  return found;
}

/// The rectangle of a part's picture, about the part's origin.
Rect PictureOf(const SkeletonData::Part& part, const Sprite& sprite) {
  Vector2 size = sprite.rect.Size();
  // Scales evenly to fit the part's size: a 200x100 sprite in a 50x50 part gets the factor 0.25
  // and becomes 50x25.
  if (part.size != Vector2{}) size *= std::min(part.size.x / size.x, part.size.y / size.y);
  Vector2 corner = -(part.pivot * size);
  return {corner.x, corner.y, size.x, size.y};
}

}  // namespace

// --- What is shown

void SkeletonPlayer::SetData(std::shared_ptr<const SkeletonData> data, std::string skin) {
  data_ = std::move(data);
  // The tracks point into the old data, so they must go along with it.
  tracks_.clear();
  SetSkin(skin);
}

// Starts from the default sprites and lays the skin's over them, so a part that the skin doesn't
// mention keeps its default. The name is stored even without data, and SetData applies it later.
void SkeletonPlayer::SetSkin(std::string_view skin) {
  skin_ = skin;
  ++looks_;
  sprites_.clear();
  if (!data_) return;
  for (const auto& part : data_->parts) sprites_.push_back(part.sprite);
  if (skin_.empty()) return;
  auto found = data_->skins.find(skin_);
  // The entry "*" serves any skin without one of its own.
  if (found == data_->skins.end()) found = data_->skins.find("*");
  if (found == data_->skins.end()) return WarnOnce(fmt::format("{} has no skin \"{}\".", data_->name, skin_));
  // The pair is copied on purpose: replacing the star must not alter the shared data. With the
  // skin "red", "arm_*" becomes "arm_red".
  for (auto [part, sprite] : found->second) {
    if (size_t star = sprite.find('*'); star != std::string::npos) sprite.replace(star, 1, skin_);
    SpriteRef dressed;
    if (!Attribute<SpriteRef>::Parse(sprite, dressed))
      WarnOnce(fmt::format("{} has no sprite \"{}\" for its skin.", data_->name, sprite));
    if (dressed) sprites_[part] = std::move(dressed);
  }
}

// The copied tracks may keep their animation pointers because both players now share the data. The
// counter is raised rather than copied, so that this player's own look counts as changed.
void SkeletonPlayer::CopyPlayer(const SkeletonPlayer& source) {
  data_ = source.data_;
  skin_ = source.skin_;
  first_ = source.first_;
  sprites_ = source.sprites_;
  ++looks_;
  tracks_ = source.tracks_;
}

// Attributes may come in any order: skin and animation names are remembered until there is data.
// Each recognised attribute restarts the first animation, looped, on track 0.
bool SkeletonPlayer::TakeAttribute(std::string_view name, std::string_view value) {
  if (name == "skeleton") {
    auto data = SkeletonSource() ? SkeletonSource()(value) : nullptr;
    if (!data && SkeletonSource()) throw ArgumentError(fmt::format("There is no skeleton \"{}\".", value));
    SetData(std::move(data), skin_);
  } else if (name == "skin") {
    SetSkin(value);
  } else if (name == "animation") {
    first_ = value;
  } else {
    return false;
  }
  if (data_ && !first_.empty()) Play(first_, true);
  return true;
}

// --- Playing

void SkeletonPlayer::Start(const SkeletonData::Animation& animation, bool loop, int track) {
  if (static_cast<size_t>(track) >= tracks_.size()) tracks_.resize(track + 1);
  // Replaces the whole entry, including anything queued. The new number tells a running
  // AdvanceTrack that the track was restarted.
  tracks_[track] = {&animation, 0, loop, false, ++starts_, {}};
}

bool SkeletonPlayer::Play(std::string_view animation, bool loop, int track) {
  auto* found = FindOrWarn(data_.get(), animation);
  if (found) Start(*found, loop, track);
  return found != nullptr;
}

bool SkeletonPlayer::PlayAt(int index, bool loop, int track) {
  if (!data_ || index < 0 || static_cast<size_t>(index) >= data_->animations.size()) return false;
  Start(data_->animations[index], loop, track);
  return true;
}

// An unknown name is reported here, not when its turn comes.
void SkeletonPlayer::Queue(std::string_view animation, bool loop, int track) {
  if (Current(track).empty() || tracks_[track].done)
    Play(animation, loop, track);
  else if (FindOrWarn(data_.get(), animation))
    tracks_[track].queue.emplace_back(animation, loop);
}

void SkeletonPlayer::ClearTrack(int track) {
  if (static_cast<size_t>(track) < tracks_.size()) tracks_[track] = {};
}

std::string SkeletonPlayer::Current(int track) const {
  bool any = static_cast<size_t>(track) < tracks_.size() && tracks_[track].animation;
  return any ? tracks_[track].animation->name : "";
}

float SkeletonPlayer::Duration(std::string_view animation) const {
  auto* found = data_ ? data_->Find(animation) : nullptr;
  return found ? found->duration : 0;
}

void SkeletonPlayer::Advance() {
  const Clock& clock = GetClock();
  float seconds = (unscaledTime ? clock.unscaledDeltaTime : clock.deltaTime) * timeScale;
  // Written this way round, the test also stops on NaN; time never runs backwards.
  if (!(seconds > 0)) return;
  for (size_t i = 0; i < tracks_.size(); ++i) AdvanceTrack(i, seconds);
}

void SkeletonPlayer::AdvanceTrack(size_t track, float seconds) {
  Playing& present = tracks_[track];
  if (!present.animation || present.done) return;
  // The common case: nothing can be raised in this frame, so only the time moves.
  if (present.animation->events.empty() && present.time + seconds < present.animation->duration) {
    present.time += seconds;
    return;
  }
  // A listener may play something else, which then starts with the next frame, or set other data.
  auto keep = data_;
  // Listeners can restart or clear tracks, or resize their list. So after each call the number is
  // compared again and the track is looked up anew, instead of trusting an old reference.
  uint32_t number = present.number;
  auto unchanged = [&] { return track < tracks_.size() && tracks_[track].number == number; };
  while (unchanged() && tracks_[track].animation && !tracks_[track].done) {
    Playing& playing = tracks_[track];
    const SkeletonData::Animation& animation = *playing.animation;
    float from = playing.time, to = from + seconds;
    bool ends = to >= animation.duration;
    playing.time = std::min(to, animation.duration);
    // The range includes its start but not its end, so an event on the border of two frames is
    // raised once. In the step that ends the animation, all the remaining events are raised before
    // completion.
    for (const auto& [time, event] : animation.events)
      if (time >= from && (time < to || ends) && unchanged()) onEvent(event);
    if (!ends || !unchanged()) return;

    // The surplus goes to the next round or the queued animation: at 0.9 of a 1 s animation, a
    // step of 0.3 leaves 0.2.
    seconds = to - animation.duration;
    Playing& ended = tracks_[track];
    if (ended.loop && ended.queue.empty())
      ended.time = 0;
    else
      ended.done = true;
    onComplete(animation.name);
    if (!unchanged()) return;
    if (tracks_[track].done && !tracks_[track].queue.empty()) {
      // Play replaces the entry and its queue, so the queue is taken out first and its remainder
      // put back.
      auto queue = std::move(tracks_[track].queue);
      Play(queue.front().first, queue.front().second, static_cast<int>(track));
      queue.erase(queue.begin());
      tracks_[track].queue = std::move(queue);
      number = tracks_[track].number;
    }
    // Such a pose uses up no time, so without this exit a loop would never end.
    if (animation.duration <= 0) return;  // a still pose completes once a frame
  }
}

// --- Drawing

const std::vector<SkeletonPlayer::Posed>& SkeletonPlayer::Pose(bool atRest) const {
  static std::vector<Posed> posed;
  static std::vector<SkeletonData::Part> parts;  // only their positions count
  posed.clear();
  if (!data_) return posed;
  size_t count = data_->parts.size();
  parts.resize(count);
  for (size_t i = 0; i < count; ++i) {
    const SkeletonData::Part& rest = data_->parts[i];
    parts[i].position = rest.position;
    parts[i].rotation = rest.rotation;
    parts[i].scale = rest.scale;
    posed.push_back({{}, rest.color, sprites_[i].get(), !rest.hidden});
  }
  // Moves and turns add to the rest pose, scales and colours multiply: a part at 10 degrees with
  // turns of 20 and 5 on two tracks stands at 35.
  for (const Playing& playing : tracks_) {
    if (!playing.animation || atRest) continue;
    for (const Track& track : playing.animation->tracks) {
      SkeletonData::Part& part = parts[track.part];
      if (track.property == Track::Property::sprite) {
        posed[track.part].sprite = SpriteAt(track, playing.time, posed[track.part].sprite);
        continue;
      }
      auto value = ValueAt(track, playing.time);
      if (track.property == Track::Property::move)
        part.position += {value[0], value[1]};
      else if (track.property == Track::Property::turn)
        part.rotation += value[0];
      else if (track.property == Track::Property::scale)
        part.scale = part.scale * Vector2{value[0], value[1]};
      else
        posed[track.part].Tint({value[0], value[1], value[2], value[3]});
    }
  }
  for (size_t i = 0; i < count; ++i) {
    Matrix own = Flat(parts[i].position, parts[i].rotation, parts[i].scale);
    int parent = data_->parts[i].parent;
    // Relies on parents coming before their children in the data, so that the parent's place is
    // final here. Children inherit opacity but neither tint nor hiding.
    posed[i].place = parent < 0 ? own : posed[parent].place * own;
    if (parent >= 0) posed[i].color.a *= posed[parent].color.a;
  }
  return posed;
}

// Parts are drawn in the order of the data, so later ones cover earlier ones.
void SkeletonPlayer::DrawPose(DrawList& list, const Matrix& local, Color color) const {
  Matrix space = local;
  if (flipX) space.x = -space.x;
  const auto& posed = Pose();
  for (size_t i = 0; i < posed.size(); ++i) {
    Color shade = posed[i].color * color;
    if (!posed[i].sprite || !posed[i].shown || shade.a <= 0) continue;
    list.blend = data_->parts[i].light ? Blend::Add : Blend::Normal;
    DrawSprite(list, space * posed[i].place, *posed[i].sprite, PictureOf(data_->parts[i], *posed[i].sprite), shade);
  }
  list.blend = Blend::Normal;
}

Rect SkeletonPlayer::Bounds() const {
  Vector2 min{INFINITY, INFINITY}, max = -min;
  const auto& posed = Pose(true);
  for (size_t i = 0; i < posed.size(); ++i) {
    if (!posed[i].sprite || !posed[i].shown) continue;
    Rect picture = PictureOf(data_->parts[i], *posed[i].sprite);
    // All four corners are needed, since a rotated part can reach furthest with any of them.
    for (Vector2 corner :
         {picture.Min(), picture.Max(), Vector2{picture.x, picture.Top()}, Vector2{picture.Right(), picture.y}}) {
      corner = posed[i].place.Point(corner);
      min = {std::min(min.x, corner.x), std::min(min.y, corner.y)};
      max = {std::max(max.x, corner.x), std::max(max.y, corner.y)};
    }
  }
  // With nothing to show, the limits stay at infinity and crossed, which gives an empty rectangle.
  return min.x > max.x ? Rect{} : Rect::MinMax(min, max);
}

std::optional<Vector2> SkeletonPlayer::PartPosition(std::string_view part) const {
  int index = data_ ? data_->FindPart(part) : -1;
  if (index < 0) return std::nullopt;
  Vector2 place = Pose()[index].place.origin.XY();
  // Pose knows nothing of flipping, so it is applied here as in DrawPose.
  return Vector2{flipX ? -place.x : place.x, place.y};
}

// --- Components

void SkeletonRenderer::OnCloned(const Component& source) { CopyPlayer(static_cast<const SkeletonRenderer&>(source)); }

void SkeletonRenderer::Draw(DrawList& list, const Camera&) {
  list.grey = grey;
  list.flash = flash;
  DrawPose(list, Object().World() * Flat({}, 0, {0.01f, 0.01f}), color);
}

void SkeletonGraphic::OnCloned(const Component& source) { CopyPlayer(static_cast<const SkeletonGraphic&>(source)); }

void SkeletonGraphic::Paint(DrawList& list) {
  if (!fit) return DrawPose(list, {}, color);
  Rect bounds = Bounds(), rect = Rectangle().LocalRect();
  // A skeleton that shows nothing at rest has no size to fit: it is drawn in its own, centred.
  bool hasSize = bounds.width > 0 && bounds.height > 0;
  // The smaller ratio keeps the proportions: 200x400 in a 100x100 rectangle is drawn at 0.25.
  float scale = hasSize ? std::min(rect.width / bounds.width, rect.height / bounds.height) : 1;
  Vector2 center = bounds.Center();
  // Bounds are measured unflipped, while DrawPose mirrors about the origin, so the centre must
  // change sides too.
  if (flipX) center.x = -center.x;
  DrawPose(list, Flat(rect.Center() - center * scale, 0, {scale, scale}), color);
}

// Measured at rest, so the layout doesn't shift while an animation plays.
Vector2 SkeletonGraphic::PreferredSize(float) { return Data() ? Bounds().Size() : Vector2{-1, -1}; }

void AddSkeletonElements(Templates& templates) {
  templates.AddElement("Skeleton", {&TypeOf<SkeletonGraphic>()});
  templates.AddElement("SkeletonObject", {&TypeOf<SkeletonRenderer>()});
  templates.components.Add<SkeletonGraphic>();
  templates.components.Add<SkeletonRenderer>();
}

// The header declares these as extern templates, so files that include it depend on these
// instantiations when linking.
template const ComponentType& TypeOf<SkeletonRenderer>();
template const ComponentType& TypeOf<SkeletonGraphic>();

}  // namespace Engine
