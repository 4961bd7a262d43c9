/*
 * Turns the `ScoreEffectEvent`s of a battle into numbers that pop up. Events only join a queue;
 * each update of the clock takes some from its front, gets a pooled number for each and places it
 * where it overlaps the others least. The templates must be loaded before `PreCreate()` clones
 * them, and a battle runs from `OnStart()` to `OnLeave()`. A number that has ended comes back
 * through the callback given in `Show()`, which keeps `active_` and the free lists in step.
 */
#include "battle/looks/TextEffectCtrl.h"

#include "battle/core/LongFormat.h"
#include "framework/base/architecture/TypeEventSystem.h"
#include "game/core/text/Text.h"

namespace Game::Runtime::System::Battle {

using App::Runtime::Text;

namespace {

using enum PopupTextType;

struct TextEffectData {
  PopupTextType Type;
  const char *ResKey, *ParentName;
  size_t PreCreateCount;
};
// The value of the type is the index of its row here and of its pool in `pools_`, so a new kind
// needs its row at exactly that place and a larger array. Two kinds may share a template, as Dodge
// and Immunity do, but not a pool.
constexpr TextEffectData Kinds[] = {
    {Common, "TextFontCommon", "FontCommon", 300}, {WallRecover, "TextFontRecover", "FontRecover", 50},
    {Critic, "TextFontCritic", "FontCrit", 50},    {Defense, "TextFontDefense", "FontDefense", 50},
    {Dodge, "TextFontDodge", "FontDodge", 20},     {WallHit, "TextFontHeroHit", "FontHeroHit", 30},
    {Immunity, "TextFontDodge", "FontDodge", 20},  {EnemyRecover, "TextFontEnemyRecover", "FontEnemyRecover", 50}};
static_assert(std::ranges::is_sorted(Kinds, {}, &TextEffectData::Type), "They are found by their type.");
// Events beyond the first limit wait in the queue for the next update. Those whose turn comes
// while the second is reached are dropped.
constexpr size_t MostAFrame = 100, MostAtOnce = 300;

}  // namespace

TextEffectCtrl::TextEffectCtrl() {
  handlers_.Add(Brook::Runtime::TypeEventSystem::Global().Register<ScoreEffectEvent>(
      [this](const ScoreEffectEvent& event) { queue_.push_back(event); }));
}

void TextEffectCtrl::AddLoadRes(Battle& battle) {
  for (const auto& kind : Kinds)
    battle.Resources->AddPreLoadResKey(kind.ResKey, PreResType::SceneObject, "TextEffectCtrl");
}

// The new number goes into `all` only. The caller either shows it at once or puts it into `free`.
// Null if the template, the scene or the component is missing.
TextPopEffectComp* TextEffectCtrl::Make(PopupTextType type) {
  auto& battle = Battle::Current();
  const auto& kind = Kinds[static_cast<size_t>(type)];
  Engine::SceneObject* loaded = battle.Resources->GetObjectFromCached(kind.ResKey);
  Engine::SceneObject* scene = battle.Parents.Scene.Get();
  if (!loaded || !scene) return nullptr;
  Engine::SceneObject& made = loaded->Clone(scene->Find(kind.ParentName));
  made.SetActive(false);
  made.SetLayerRecursively(BattleCfg::s_FontLayer);
  auto* pop = made.GetBelow<TextPopEffectComp>(true);
  if (pop) pools_[static_cast<size_t>(type)].all.emplace_back(*pop);
  return pop;
}

void TextEffectCtrl::PreCreate() {
  auto more = static_cast<size_t>(Battle::Current().GetPreCreateMultiData().Text);
  for (size_t type = 0; type < pools_.size(); ++type) {
    TextObjectPool& pool = pools_[type];
    // Counts what exists already, so a second call only fills up: with a factor of 2, Common grows
    // to 600.
    while (pool.all.size() < Kinds[type].PreCreateCount * more) {
      auto* pop = Make(static_cast<PopupTextType>(type));
      // A template that is missing now would be missing on each further try, and the loop would
      // not end.
      if (!pop) break;
      pool.free.push_back(pop);
    }
  }
}

void TextEffectCtrl::OnStart(Battle& battle) {
  // The handler listens from the constructor on, so events may have arrived before the battle
  // started.
  queue_.clear();
  battle.Clock.Join(*this);
}

void TextEffectCtrl::UpdateSelf(float seconds) {
  // Frees the places of numbers whose time is up before new ones look for room. The test itself
  // counts the time down.
  std::erase_if(taken_, [=](Way& way) { return (way.Left -= seconds) <= 0; });
  for (size_t shown = 0; shown < MostAFrame && !queue_.empty(); ++shown) {
    Show(queue_.front());
    queue_.pop_front();
  }
}

std::string TextEffectCtrl::TextOf(const ScoreEffectEvent& event) {
  switch (event.PopupTextType) {
    case Critic:
      // `DoEffect()` replaces the leading letter by the sign of the template, if it has one.
      return "D" + LongFormat(event.Damage);
    case Defense:
      return "P" + LongFormat(event.Damage);
    case Dodge:
      return Text("闪避");
    case Immunity:
      return Text("免疫");
    case WallRecover:
    case EnemyRecover:
      return LongFormat(std::abs(event.Damage));  // a hit that heals has negative damage
    default:
      return LongFormat(event.Damage);
  }
}

/// One from the pool, or a new one if all are in use.
TextPopEffectComp* TextEffectCtrl::Take(PopupTextType type) {
  auto& free = pools_[static_cast<size_t>(type)].free;
  if (free.empty()) return Make(type);
  auto* pop = free.back();
  free.pop_back();
  return pop;
}

void TextEffectCtrl::Show(const ScoreEffectEvent& event) {
  // With too many on screen, nothing is taken from the pool, and the event is lost.
  TextPopEffectComp* pop = active_ < MostAtOnce ? Take(event.PopupTextType) : nullptr;
  if (!pop) return;
  ++active_;
  pop->Root().SetActive(true);
  // Must come before `FindRoom()`: it chooses the drift and sets the text, and the size follows
  // from the text.
  pop->DoEffect(event.PopupTextType, TextOf(event), [this](TextPopEffectComp& over) {
    --active_;
    over.Root().SetActive(false);
    pools_[static_cast<size_t>(over.Type())].free.push_back(&over);
  });
  // Only the root is placed here. The number drifts in its local position below the root, so the
  // two do not disturb each other.
  pop->Root().SetPosition(FindRoom(event.Pos, *pop));
}

/// The area that a number of this size covers while it drifts.
static Engine::Rect Covered(Engine::Vector2 from, Engine::Vector2 drift, Engine::Vector2 size) {
  // From (0, 0) with a drift of (-0.5, 0.4) and a size of (2, 1), this is the area from (-1.5,
  // -0.5), 2.5 wide and 1.4 high.
  return {from.x + std::min(drift.x, 0.0f) - size.x / 2, from.y + std::min(drift.y, 0.0f) - size.y / 2,
          std::abs(drift.x) + size.x, std::abs(drift.y) + size.y};
}

void TextEffectCtrl::FindOthers(Engine::Vector2 from, Engine::Vector2 drift, Engine::Vector2 size) {
  // The steps lead up to two sizes away; most other numbers are farther off.
  Engine::Rect around = Covered(from, drift, size * 5);
  float right = around.Right(), top = around.Top();
  near_.clear();
  for (const Way& way : taken_) {
    const Engine::Rect& its = way.Covers;
    float besides = std::max(its.x - right, around.x - (its.x + its.width));
    float above = std::max(its.y - top, around.y - (its.y + its.height));
    // A gap of 0 or more on either axis keeps the areas apart.
    if (std::max(besides, above) >= 0) continue;
    // Boxes touch when their centres are half the sum of their sizes apart. Dividing by that makes
    // 1 the touching distance on both axes: widths of 2 and 4 touch at 3, so an offset of 1.5
    // becomes 0.5.
    Engine::Vector2 first = way.From - from, last = way.To - (from + drift), apart = (way.Size + size) / 2;
    Engine::Vector2 scale{1 / apart.x, 1 / apart.y};
    Other& other = near_.emplace_back();
    other.Step = size * scale;
    // Samples the way at its start, its quarters and its end.
    for (size_t i = 0; i < other.Places.size(); ++i)
      other.Places[i] = Engine::Vector2::LerpUnclamped(first, last, static_cast<float>(i) / 4) * scale;
  }
}

float TextEffectCtrl::RoomAt(Engine::Vector2 step, float most) const {
  float room = 1;
  for (const Other& other : near_) {
    if (room <= most) break;
    float least = 1;
    for (auto place : other.Places) {
      auto at = place - step * other.Step;
      // Two boxes are clear of each other as soon as one axis is, hence the larger of the two. The
      // smallest over the samples is the tightest moment.
      least = std::min(least, std::max(std::abs(at.x), std::abs(at.y)));
    }
    // Forgives 0.01, so that rounding does not rule out a place that just touches. The result
    // still stays at 1 or less.
    room = std::min(room, least + 0.01f);
  }
  return room;
}

Engine::Vector2 TextEffectCtrl::FindRoom(Engine::Vector2 from, const TextPopEffectComp& pop) {
  // In sizes of the new number, in order of preference. On a tie the earlier place wins, so up is
  // preferred to the sides, and down comes after them.
  constexpr Engine::Vector2 steps[] = {{0, 0},  {0, 1},  {-1, 0},  {1, 0},   {-1, 1}, {1, 1},   {0, -1},
                                       {0, 2},  {-1, 2}, {1, 2},   {-1, -1}, {1, -1}, {-2, 0},  {2, 0},
                                       {-2, 1}, {2, 1},  {-2, -1}, {2, -1},  {0, -2}, {-1, -2}, {1, -2},
                                       {-2, 2}, {2, 2},  {-2, -2}, {2, -2}};
  Engine::Vector2 drift = pop.Drift(), size = pop.Size();
  size.x += size.y / 2;  // side by side, two numbers would otherwise read as one
  // Keeps the whole way of the number visible. The middle of the field is at the origin.
  const auto* camera = Engine::Camera::Main();
  float seen = camera ? camera->VisibleRect().width : BattleCfg::s_SceneRealWidth;
  // At least as wide as the drift, or the left limit could pass the right one, which `clamp` does
  // not allow. With a view of 10, a size of 2 and a drift of 0.5, the start may lie between -4 and
  // 3.5.
  float side = std::max((seen - size.x) / 2, std::abs(drift.x));
  float leftmost = -side - std::min(drift.x, 0.0f), rightmost = side - std::max(drift.x, 0.0f);
  constexpr float highest = 8.4f;  // from there, it rises to the lower edge of the wave's display
  from = {std::clamp(from.x, leftmost, rightmost), std::min(from.y, highest)};
  FindOthers(from, drift, size);
  Engine::Vector2 best;
  // Below any result of `RoomAt()`, so the first step, which stays within the limits after the
  // clamping, is accepted and `best` has a value.
  float most = -1;
  for (auto step : steps) {
    float x = from.x + step.x * size.x;
    if (x < leftmost || x > rightmost || from.y + step.y * size.y > highest) continue;
    float room = RoomAt(step, most);
    if (room <= most) continue;
    most = room;
    best = step * size;
    if (room >= 1) break;
  }
  from += best;
  // Noted at once, so that the next number of the same update already avoids this one.
  taken_.push_back({from, from + drift, size, Covered(from, drift, size), pop.LastTime});
  return from;
}

void TextEffectCtrl::OnLeave(Battle& battle) {
  battle.Clock.Leave(*this);
  queue_.clear();
  taken_.clear();
  // `Over()` drops the callbacks that would have counted this down.
  active_ = 0;
  for (TextObjectPool& pool : pools_) {
    for (auto& pop : pool.all) {
      if (!pop) continue;
      pop->Over();
      pop->Root().Destroy();
    }
    // Also empties `free`, whose plain pointers would otherwise outlive the destroyed objects.
    pool = {};
  }
}

}  // namespace Game::Runtime::System::Battle
