/*
 * Checks the scene tree: the order of callbacks, late destruction, cloning, the lives of objects,
 * transforms, rectangles, the change of scenes and the building of objects from XML templates.
 * Part is the component used throughout; it writes its callbacks to a shared log, which Taken()
 * reads and empties. A change to the tree is often checked twice, right after the call and again
 * after loop.Step(), because destruction waits for the end of the step. The template tests add a
 * source of files in memory and a list of mistakes.
 */
#include <gtest/gtest.h>

#include "engine/core/RectTransform.h"
#include "engine/core/Scenes.h"
#include "engine/core/Template.h"
#include "engine/core/Timer.h"
#include "engine/core/Tween.h"

namespace Engine {
namespace {

// Has one field for each kind of value that cloning and templates must carry over: a number,
// references to an object and to a component, a list of references and a colour.
struct Part : Component {
  int number = 0;
  Ref<SceneObject> other;
  Ref<Part> friendPart;
  std::vector<Ref<Part>> more;
  Color color;

  // Shared by all parts, so one string shows the order of callbacks across objects.
  static inline std::string log;
  void Note(const char* what) const { log += Object().name + "." + what + " "; }
  void OnAwake() override { Note("awake"); }
  void OnEnable() override { Note("enable"); }
  void OnStart() override { Note("start"); }
  void OnUpdate() override { Note("update"); }
  void OnDisable() override { Note("disable"); }
  void OnDestroy() override { Note("destroy"); }
};
// The description makes the fields known by name, so they can be set from XML attributes of the
// same name.
BOOST_DESCRIBE_STRUCT(Part, (), (number, other, friendPart, more, color))

std::string Taken() { return std::exchange(Part::log, ""); }

class SceneTest : public testing::Test {
 protected:
  // The log is static and would otherwise carry over from the test before.
  SceneTest() { Part::log.clear(); }
  Loop loop;
};

TEST_F(SceneTest, CallbacksComeInTheirOrder) {
  SceneObject& parent = SceneObject::Create("P");
  parent.SetActive(false);
  SceneObject::Create("C", &parent).Add<Part>();
  // Under an inactive parent not even OnAwake runs; it waits for the first activation.
  EXPECT_EQ(Taken(), "");
  parent.SetActive(true);
  EXPECT_EQ(Taken(), "C.awake C.enable ");
  loop.Step();
  EXPECT_EQ(Taken(), "C.start C.update ");
  parent.SetActive(false);
  loop.Step();
  EXPECT_EQ(Taken(), "C.disable ");
  parent.SetActive(true);
  parent.Destroy();
  loop.Step();
  // Enabling acts at once. The doomed object still gets its update in this frame and is disabled
  // and destroyed after it, without a second awake or start.
  EXPECT_EQ(Taken(), "C.enable C.update C.disable C.destroy ");
}

TEST_F(SceneTest, DestructionWaitsForTheEndOfTheFrame) {
  SceneObject& parent = SceneObject::Create("P");
  Ref<SceneObject> child = SceneObject::Create("C", &parent);
  Ref<Part> part = child->Add<Part>();
  child->Destroy();
  EXPECT_TRUE(child);
  EXPECT_EQ(parent.Find("C"), child.Get());
  EXPECT_TRUE(child->IsDoomed());
  loop.Step();
  EXPECT_FALSE(child);
  // A reference whose target has gone tests false but still counts as set, which tells it from one
  // that was never filled. Using it throws instead of touching freed memory.
  EXPECT_TRUE(child.IsSet());
  EXPECT_FALSE(part);
  EXPECT_THROW(part->number = 1, InvalidOperationError);
  EXPECT_TRUE(parent.Children().empty());

  Part& first = parent.Add<Part>();
  Destroy(&first);
  EXPECT_EQ(parent.Get<Part>(), &first);
  // Get still returns the doomed component, while GetOrAdd passes it over. Otherwise the caller
  // would be left with a part that disappears at the end of the frame.
  EXPECT_NE(&parent.GetOrAdd<Part>(), &first);

  Destroy(&parent.Add<RectTransform>());
  loop.Step();
  EXPECT_FALSE(parent.Rect());
}

TEST_F(SceneTest, ACloneRefersToItsOwnParts) {
  SceneObject& root = SceneObject::Create("Root");
  SceneObject& outside = SceneObject::Create("Outside");
  Part& a = SceneObject::Create("A", &root).Add<Part>();
  Part& b = SceneObject::Create("B", &root).Add<Part>();
  a.number = 5;
  a.friendPart = &b;
  a.more = {&b, &a};
  b.other = &outside;
  SceneObject& copy = root.Clone();
  Part& copyA = *copy.Find("A")->Get<Part>();
  Part& copyB = *copy.Find("B")->Get<Part>();
  EXPECT_EQ(copyA.number, 5);
  // References to something inside the cloned tree are turned to its copy, also within lists.
  // Those that lead outside keep their target.
  EXPECT_EQ(copyA.friendPart, &copyB);
  EXPECT_EQ(copyA.more[1], &copyA);
  EXPECT_EQ(copyB.other, &outside);

  outside.SetPosition({3, 0});
  // By default the local place is kept, 0 under a parent at 3.
  EXPECT_EQ(root.Clone(&outside).Position().x, 3);
  EXPECT_EQ(root.Clone(&outside, true).Position().x, 0) << "keeps its place in the world";
}

TEST_F(SceneTest, ALifeEndsWhenAnObjectOfTheWorldIsSwitchedOff) {
  SceneObject &pool = SceneObject::Create("Pool"), &enemy = SceneObject::Create("Enemy", &pool);
  SceneObject& arm = SceneObject::Create("Arm", &enemy);
  Part& part = arm.Add<Part>();
  int calls = 0;
  // Starts three things bound to the enemy or to what hangs under it: a tween, a looping timer and
  // a routine. Each counts once per step, so calls tells how many are still alive.
  auto use = [&] {
    TweenProgress(&arm, 1, [&](float) { ++calls; });
    StartTimer(0, [&] { ++calls; }, {.loop = true, .owner = part});
    Start(&enemy, [&]() -> Task<> {
      while (true) co_await NextFrame(), ++calls;
    }).Forget();
  };
  use();
  LifeRef<SceneObject> first = enemy;
  LifeRef<Part> firstPart = part;
  EXPECT_TRUE(LifeRef<Component>(firstPart));
  loop.Step();
  EXPECT_EQ(calls, 3);
  pool.SetActive(false);
  EXPECT_FALSE(first);
  EXPECT_TRUE(LifeRef<Tracked>(firstPart).IsSet()) << "an owner that is gone is not the same as none";
  // Taken while the pool is off, after the first life has ended.
  LifeRef<SceneObject> second = enemy;
  calls = 0;
  pool.SetActive(true);
  loop.Step();
  // Switching on again revives nothing of the earlier life, though the objects are the same.
  EXPECT_EQ(calls, 0);
  EXPECT_FALSE(first);
  EXPECT_FALSE(firstPart);
  EXPECT_EQ(second, &enemy) << "what is made ready before it is switched on belongs to the life that comes";

  enemy.Add<RectTransform>();  // a screen comes back as it was
  second = enemy;
  use();
  // With a RectTransform on the enemy, switching it off and on does not end its life, so second
  // holds and one of the three things goes on counting.
  enemy.SetActive(false);
  enemy.SetActive(true);
  EXPECT_TRUE(second);
  loop.Step();
  EXPECT_EQ(calls, 1);
  // Ends the life without switching the object off or destroying it.
  enemy.EndLife();
  loop.Step();
  EXPECT_EQ(calls, 1);
  EXPECT_FALSE(second);
}

TEST_F(SceneTest, AParentWithoutSizeLeavesTheScale) {
  SceneObject& flat = SceneObject::Create("Flat");
  flat.SetLocalScale({0, 2, 1});
  SceneObject& child = SceneObject::Create("Child");
  child.SetLocalScale({3, 4, 1});
  child.SetParent(&flat);
  // Moving to a parent keeps the size in the world where it can: 4 / 2 = 2 for y. For x this would
  // divide by zero, so the local 3 stays.
  EXPECT_EQ(child.LocalScale(), (Vector3{3, 2, 1}));
  child.SetParent(nullptr);
  EXPECT_EQ(child.LocalScale(), (Vector3{3, 4, 1}));
}

TEST_F(SceneTest, PlacesFollowTheParent) {
  SceneObject& parent = SceneObject::Create("P");
  parent.SetLocalPosition({10, 0, 0});
  parent.SetLocalEulerAngles({0, 0, 90});
  parent.SetLocalScale({2, 2, 1});
  SceneObject& child = SceneObject::Create("C", &parent);
  child.SetLocalPosition({1, 0, 0});
  // Scale, turn and shift apply in this order: (1, 0) becomes (2, 0), then (0, 2), then (10, 2).
  EXPECT_NEAR(child.Position().x, 10, 1e-4f);
  EXPECT_NEAR(child.Position().y, 2, 1e-4f);
  child.SetParent(nullptr);
  EXPECT_NEAR(child.LocalPosition().y, 2, 1e-4f);
  EXPECT_NEAR(child.LocalScale().x, 2, 1e-4f);
  EXPECT_NEAR(child.LocalEulerAngles().z, 90, 1e-3f);
  parent.SetLocalScale({1, 1, 0});
  // The z scale of 0 cannot be inverted and must not spoil the other axes: (0, 3) turned back by
  // 90 degrees gives x = 3.
  EXPECT_NEAR(parent.ToLocal({10, 3, 0}).x, 3, 1e-4f);
}

TEST_F(SceneTest, RectanglesHangOnTheirAnchors) {
  RectTransform& parent = SceneObject::Create("P").Add<RectTransform>();
  parent.SetSize({200, 100});
  RectTransform& child = SceneObject::Create("C", &parent.Object()).Add<RectTransform>();
  // Insets from left, top, right and bottom. The size is 200 - 10 - 30 = 160 by 100 - 20 - 40 =
  // 40, and the centre moves by (10 - 30) / 2 = -10 and (40 - 20) / 2 = 10.
  child.Stretch(10, 20, 30, 40);
  EXPECT_EQ(child.Size(), (Vector2{160, 40}));
  EXPECT_EQ(child.Object().LocalPosition(), (Vector3{-10, 10, 0}));
  parent.SetSize({300, 100});
  EXPECT_EQ(child.Size(), (Vector2{260, 40}));
  child.SetInsetAndSize(Edge::Right, 5, 50);
  child.SetInsetAndSize(Edge::Top, 5, 10);
  // The upper right corner: the parent's edges lie at 150 and 50, less 5 each.
  EXPECT_EQ(child.WorldCorners()[2], (Vector3{145, 45, 0}));
  child.Object().SetLocalPosition({0, 0, 0});
  // The anchor now sits in the parent's upper right corner, (150, 50) from its centre, so a place
  // in the centre reads as the negative of that.
  EXPECT_EQ(child.AnchoredPosition(), (Vector2{-150, -50}));
}

TEST_F(SceneTest, ReplacingAScenePassesByWhatLasts) {
  Scenes& scenes = Scenes::Current();
  Ref<SceneObject> stays = SceneObject::Create("Stays"), goes = SceneObject::Create("Goes");
  scenes.KeepOnLoad(*stays);
  scenes.Replace("Next");
  SceneObject::Create("New");
  loop.Step();
  EXPECT_TRUE(stays);
  EXPECT_FALSE(goes);
  EXPECT_TRUE(scenes.FindObject("New"));
  EXPECT_EQ(scenes.All().size(), 2u);

  Ref<SceneObject> late = SceneObject::Create("Late", &SceneObject::Create("Old"));
  scenes.Replace("Last");
  // Leaving its doomed parent does not save the object, since it belongs to the scene that is
  // being replaced.
  late->SetParent(nullptr);
  loop.Step();
  EXPECT_FALSE(late);
  EXPECT_EQ(scenes.All().size(), 2u);
}

// Fills the template registry for both template tests. The hooks capture this and read files while
// building, so a test puts in its XML before it calls Build.
class TemplateTest : public SceneTest {
 protected:
  TemplateTest() {
    templates.components.Add<Part>();
    // The element brings a default of number 1, which holds where the XML gives no number.
    templates.AddElement("Part", {&TypeOf<Part>()}, {{"number", "1"}});
    templates.canvasObject = [](SceneObject& object) { object.Add<RectTransform>(); };
    templates.onMistake = [this](const std::string& message) { mistakes.push_back(message); };
    templates.source = [this](std::string_view name) -> std::optional<Templates::Source> {
      auto file = files.find(std::string(name));
      // An unknown name gives no source, and the builder reports that as a mistake.
      if (file == files.end()) return std::nullopt;
      return Templates::Source{file->second, file->first + ".xml"};
    };
  }
  Templates& templates = Templates::Current();
  std::map<std::string, std::string> files;
  std::vector<std::string> mistakes;
};

TEST_F(TemplateTest, BuildsATreeWithReferencesAndReusedPieces) {
  // The placeholder takes amount from the place of use, or 3 if none is given there.
  files["Cell"] = R"(<Cell is="Part" width="50"><Part name="icon" number="${amount=3}"/></Cell>)";
  files["Screen"] = R"(<Screen controller="Part" anchor="fill" other="panel" number="7" layer="7">
  <Part name="friendPart" color="#FF0000"/>
  <Node name="panel" active="false">
    <Use template="Cell" name="first" amount="9" x="4" layer="3"/>
    <Use template="Cell" name="second"><Add component="Part" friendPart="panel/first" more="first second"/></Use>
  </Node>
  <Part name="last" other="icon"><Node name="icon"/></Part>
  <Part name="twin" other="icon"><Node name="icon"/></Part>
</Screen>)";
  auto screen = templates.Build("Screen");
  EXPECT_EQ(mistakes, std::vector<std::string>{});
  // A built template is inert: no callback runs until it is instantiated.
  EXPECT_EQ(Taken(), "");
  SceneObject& object = screen->Instantiate();
  Part& part = *object.Get<Part>();
  EXPECT_EQ(object.name, "Screen");
  EXPECT_EQ(part.number, 7);
  // The screen's XML gives no friendPart attribute, so the controller's field is filled by the
  // node of that name.
  EXPECT_EQ(part.friendPart, object.Find("friendPart")->Get<Part>());
  EXPECT_EQ(part.friendPart->color, Color::Red);
  EXPECT_EQ(part.friendPart->number, 1);
  EXPECT_EQ(part.other, object.Find("panel"));
  EXPECT_EQ(object.Find("last")->Get<Part>()->other, object.Find("last/icon")) << "not the part of a piece";
  EXPECT_EQ(object.Find("twin")->Get<Part>()->other, object.Find("twin/icon")) << "nor that of a neighbour";
  EXPECT_EQ(object.Find("panel/first/icon")->Get<Part>()->number, 9);
  EXPECT_EQ(object.Find("panel/first/icon")->layer, 3);
  EXPECT_EQ(object.Find("last/icon")->layer, 7) << "the root's";
  EXPECT_EQ(object.Find("panel/second/icon")->Get<Part>()->number, 3);
  EXPECT_EQ(object.Find("panel/first")->Rect()->AnchoredPosition().x, 4);
  // Cell already has a Part of its own, so Get<Part>() would find that one; the added part is the
  // last component.
  auto* added = dynamic_cast<Part*>(object.Find("panel/second")->Components().back());
  EXPECT_EQ(added->friendPart, object.Find("panel/first")->Get<Part>());
  EXPECT_EQ(added->more.size(), 2u);
}

TEST_F(TemplateTest, MistakesAreNamedWithFileAndLineAndTheRestStands) {
  Log::Capture log;
  files["Loop"] = R"(<Loop><Use template="Loop"/></Loop>)";
  files["Bad"] = R"(<Bad controller="Part">
  <Widget name="a"/>
  <Part name="b" number="many"
        colour="red"/>
  <Use template="None"/>
  <Use template="Loop"/>
</Bad>)";
  auto bad = templates.Build("Bad");
  // Looks for the whole message, so file, line and wording must match exactly.
  auto has = [&](const char* text) { return std::find(mistakes.begin(), mistakes.end(), text) != mistakes.end(); };
  EXPECT_TRUE(has("Bad.xml:2: there is no element <Widget>"));
  EXPECT_TRUE(has("Bad.xml:3: 'many' does not fit number"));
  EXPECT_TRUE(has("Bad.xml:3: 'b' has no attribute 'colour'"));
  EXPECT_TRUE(has("Bad.xml:5: there is no template 'None'"));
  // The circle is reported in the file that closes it, not in the one that first used it.
  EXPECT_TRUE(has("Loop.xml:1: template 'Loop' takes in itself"));
  EXPECT_TRUE(has("Bad.xml:1: Bad: there is no 'friendPart' for Part"));
  SceneObject& object = bad->Instantiate();
  EXPECT_TRUE(object.Get<Part>()->friendPart);  // inert
  // The missing reference is filled with a part on an inactive object, so the controller can use
  // the field without a null check.
  EXPECT_FALSE(object.Get<Part>()->friendPart->Object().IsActive());
  EXPECT_TRUE(object.Find("b"));
  // XML that cannot be parsed leaves no tree to go on with, so it throws instead of joining the
  // list of mistakes.
  EXPECT_THROW(templates.Build(Templates::Source{"<A><B></A>", "Broken.xml"}), ArgumentError);
}

}  // namespace
}  // namespace Engine
