#include "engine/scene/World.h"
#include "engine/stage/Camera.h"
#include "engine/stage/Collider.h"
#include "engine/stage/Picture.h"
#include "engine/stage/Stage.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace engine;

namespace {

/// Draws nothing and remembers that it was asked.
struct Card : Graphic {
  static inline std::vector<std::string> drawn;
  Box LocalBounds() const override { return {{-1, -1}, {1, 1}}; }
  void Draw(DrawList&, const Place&) const override { drawn.push_back(Object().Name()); }
};

struct StageTest : testing::Test {
  World world;
  StageTest() { SceneObject::Make("camera").Add<Camera>().size = 5; }

  Card& MakeCard(const std::string& name, SceneObject* parent = nullptr, int order = 0, float z = 0) {
    SceneObject& object = SceneObject::Make(name, parent);
    object.transform.SetLocalPosition({0, 0, z});
    object.Add<BoxCollider>();
    Card& card = object.Add<Card>();
    card.order = order;
    return card;
  }
  std::vector<std::string> Drawn() {
    Card::drawn.clear();
    world.Part<Stage>().Build();
    return Card::drawn;
  }
  /// The colliders under the middle must stand in the same order.
  std::vector<std::string> Touched() {
    std::vector<Collider*> found;
    Collider::AllAt({0, 0}, found);
    std::vector<std::string> names;
    for (const Collider* collider : found) names.insert(names.begin(), collider->Object().Name());
    return names;
  }
};

using testing::ElementsAre;

TEST_F(StageTest, DrawsByOrderThenDepthThenTree) {
  MakeCard("near", nullptr, 0, -1);
  MakeCard("front", nullptr, 1, 5);
  MakeCard("far", nullptr, 0, 3);
  SceneObject& parent = MakeCard("parent").Object();
  MakeCard("child", &parent);
  MakeCard("last");
  EXPECT_THAT(Drawn(), ElementsAre("far", "parent", "child", "last", "near", "front"));
  EXPECT_EQ(Touched(), Drawn());
  EXPECT_EQ(Collider::At({0, 0})->Object().Name(), "front");
}

TEST_F(StageTest, GroupsNeverMix) {
  SceneObject& first = SceneObject::Make("first");
  first.Add<SortingGroup>();
  MakeCard("first back", &first, 1);
  MakeCard("first front", &first, 7);
  SceneObject& second = SceneObject::Make("second");
  SortingGroup& group = second.Add<SortingGroup>();
  MakeCard("second back", &second, 2);
  MakeCard("second front", &second, 3);
  EXPECT_THAT(Drawn(), ElementsAre("first back", "first front", "second back", "second front"));
  EXPECT_EQ(Touched(), Drawn());
  group.order = -1;
  EXPECT_THAT(Drawn(), ElementsAre("second back", "second front", "first back", "first front"));
  EXPECT_EQ(Touched(), Drawn());

  SceneObject& held = SceneObject::Make("held", &second);
  held.Add<SortingGroup>().lifted = 1;
  MakeCard("held card", &held, -5);
  EXPECT_THAT(Drawn(), ElementsAre("second back", "second front", "first back", "first front", "held card"));
  EXPECT_EQ(Touched(), Drawn());
}

TEST_F(StageTest, WhatIsDrawnAnswers) {
  const auto draw = [](const char* name, SceneObject* parent, const char* shape) -> SceneObject& {
    SceneObject& object = SceneObject::Make(name, parent);
    object.Add<Picture>().picture = std::make_shared<VectorPicture>(
        *VectorPicture::Parse(fmt::format("<svg viewBox='-500 -500 1000 1000'>{}</svg>", shape)));
    return object;
  };
  SceneObject& fish = draw("fish", nullptr, "<rect x='-100' y='-50' width='200' height='100'/>");
  fish.Add<BoxCollider>().size = {0.4f, 2};
  SceneObject& tail = draw("tail", &fish, "<path d='M100 0 L200 -100 V100 Z'/>");
  tail.Add<Mask>();
  draw("scales", &tail, "<rect x='100' y='-400' width='300' height='800'/>");  // seen only on the tail

  for (const auto& [place, answers] : {std::pair{glm::vec2(0.9f, 0.4f), true},  // on the fish, beside its collider
                                       {{0, 0.9f}, true},                       // in the margin around it
                                       {{1.9f, 0.8f}, true},                    // on the tail
                                       {{1.2f, 0.8f}, false},                   // between both
                                       {{2.5f, 0}, false}}) {                   // on what the mask hides
    EXPECT_EQ(Collider::At(place) != nullptr, answers) << place.x << " " << place.y;
  }
}

TEST_F(StageTest, TurnsPixelsIntoPlaces) {
  const Camera& camera = *Camera::Main();
  EXPECT_NEAR(camera.ToWorld({640, 720}).y, 5, 1e-4);
  const glm::vec2 pixel = camera.ToScreen({1, -2, 0});
  EXPECT_NEAR(camera.ToWorld(pixel).x, 1, 1e-4);
  EXPECT_NEAR(pixel.y, 360 - 2 * 72, 1e-2);

  Camera::Main()->leastWidth = 20;
  EXPECT_NEAR(camera.ToWorld({1280, 720}).x, 10, 1e-4);
  EXPECT_NEAR(camera.ToWorld({1280, 720}).y, 10 * 720 / 1280., 1e-4);
}

TEST_F(StageTest, MasksEncloseTheirContent) {
  SceneObject& window = SceneObject::Make("window");
  window.Add<Mask>();
  window.Add<Card>();
  MakeCard("view", &window);
  EXPECT_THAT(Drawn(), ElementsAre("window", "view"));
  std::vector<DrawList::Step::Kind> kinds;
  for (const auto& step : world.Part<Stage>().Build().Steps()) kinds.push_back(step.kind);
  using Kind = DrawList::Step::Kind;
  EXPECT_THAT(kinds, ElementsAre(Kind::Pass, Kind::BeginMask, Kind::BeginMasked, Kind::EndMask));
}

}  // namespace
