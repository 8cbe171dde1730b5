#include "common/math/Vector3Helper.h"
#include "common/objects/CommonLayout.h"
#include "common/objects/CommonObjects.h"
#include "common/objects/ObjectPool.h"
#include "common/objects/TransformExtensions.h"
#include "engine/base/Random.h"
#include "engine/scene/World.h"
#include "engine/stage/Collider.h"
#include "engine/stage/Picture.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace Inkleaf {
namespace {

using engine::Ref;
using engine::SceneObject;
using testing::ElementsAre;

struct Objects : testing::Test {
  engine::World world;

  static std::vector<Ref<SceneObject>> Make(int count, SceneObject* parent = nullptr) {
    std::vector<Ref<SceneObject>> all;
    for (int i = 0; i < count; ++i) {
      SceneObject& object = SceneObject::Make("Item" + std::to_string(i), parent);
      object.transform.SetLocalPosition({i, i, 0});
      all.emplace_back(&object);
    }
    return all;
  }
  static std::vector<float> Row(const std::vector<Ref<SceneObject>>& items) {
    std::vector<float> row;
    for (const auto& item : items) row.push_back(item->transform.Position().x);
    return row;
  }
};

TEST_F(Objects, StandInALineOrOnChildren) {
  auto items = Make(3);
  CommonUtils::LayoutAsLine(items, -4, 4, false);
  EXPECT_THAT(Row(items), ElementsAre(-4, 0, 4));
  EXPECT_EQ(items[2]->transform.Position().y, 2);
  CommonUtils::LayoutAsLine(items, -4, 4, true);
  EXPECT_THAT(Row(items), testing::AnyOf(ElementsAre(0, 4, -4), ElementsAre(4, -4, 0))) << "nobody keeps its place";
  CommonUtils::LayoutAsLine({items[0].Get()}, 2, 4, false);
  EXPECT_EQ(items[0]->transform.Position().x, 3);

  SceneObject& slots = SceneObject::Make("Slots");
  slots.transform.SetPosition({10, 0, 0});
  Make(2, &slots);
  CommonUtils::LayoutAsChildTransform(items, slots, false);
  EXPECT_THAT(Row(items), ElementsAre(10, 11, 11)) << "the last place is shared";
}

TEST_F(Objects, ChangePlacesWithTheirParents) {
  SceneObject& house = SceneObject::Make("House");
  house.transform.SetPosition({5, 0, 0});
  auto items = Make(2);
  items[1]->SetParent(&house);
  CommonUtils::SwitchPosition(items);
  EXPECT_THAT(Row(items), ElementsAre(1, 0));
  EXPECT_EQ(items[0]->Parent(), &house);
  EXPECT_EQ(items[1]->Parent(), nullptr);
}

TEST_F(Objects, TakeTheMiddleOfTheirPicture) {
  SceneObject& card = SceneObject::Make("Card");
  SceneObject& icon = SceneObject::Make("Icon", &card);
  auto picture = std::make_shared<engine::VectorPicture>(*engine::VectorPicture::Parse(
      R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 200 200"><rect x="100" y="60" width="50" height="40"/></svg>)"));
  icon.Add<engine::Picture>().picture = picture;
  const glm::vec2 middle = engine::BoundsBelow(icon).Center();
  auto& collider = card.Add<engine::BoxCollider>();
  SceneObject& glow = SceneObject::Make("Glow", &icon);
  glow.Add<engine::Picture>().picture = picture;
  glow.transform.SetLocalPosition({3, 0, 0});
  CommonUtils::LayoutByChildBounds(card, icon, &collider, CommonUtils::MinColliderSize);
  EXPECT_EQ(glm::vec2(card.transform.Position()), middle);
  EXPECT_EQ(icon.Need<engine::Picture>().WorldBounds().Center(), middle) << "the picture stays where it was";
  EXPECT_EQ(collider.size, glm::vec2(0.8f));
  CommonUtils::LayoutByChildBounds(card, icon, &collider);
  EXPECT_NEAR(collider.size.x, 0.5f, 1e-4f);
  EXPECT_NEAR(collider.size.y, 0.4f, 1e-4f);
}

TEST_F(Objects, StayInsideTheirContainer) {
  const engine::Box room{{0, 0}, {10, 4}};
  EXPECT_EQ(CommonUtils::EncapsuleBounds(room, {{9, 1}, {11, 2}}), glm::vec2(9, 1.5f));
  EXPECT_EQ(CommonUtils::EncapsuleBounds(room, {{-30, 1}, {0, 2}}).x, 5) << "too wide";
  EXPECT_FALSE(CommonUtils::LineOverlap(0, 1, 1, 2));
  EXPECT_EQ(CommonUtils::GetSortingOrderForSvg("tree_2_12"), 12);
  EXPECT_EQ(CommonUtils::GetSortingOrderForSvg("tree_a"), 0);
}

TEST_F(Objects, AreMadeAndTakenAwayUntilThereAreEnough) {
  SceneObject& original = SceneObject::Make("Row", Make(1)[0].Get());
  std::vector<Ref<SceneObject>> rows;
  CommonUtils::RefreshRendererList(3, &original, rows, {.copyParent = true, .copyTransform = true});
  ASSERT_EQ(rows.size(), 3u);
  EXPECT_EQ(rows[0]->Parent(), original.Parent());
  EXPECT_EQ(CommonUtils::GetParentsName(*rows[0]), "Item0 => ");
  const Ref<SceneObject> last = rows[2];
  int left = 0;
  CommonUtils::RefreshRendererList(1, &original, rows, {.beforeDelete = [&](SceneObject&) { ++left; }});
  EXPECT_EQ(left, 2);
  EXPECT_EQ(rows.size(), 1u);
  EXPECT_TRUE(last->IsDestroyed());
}

TEST_F(Objects, ComeShownFromAPoolThatIsEmpty) {
  SceneObject& original = SceneObject::Make("Row");
  original.SetActive(false);
  ObjectPool::CreatePool(original, 1);
  for (int i = 0; i < 2; ++i) EXPECT_TRUE(ObjectPool::Spawn(original).IsActive());
}

TEST_F(Objects, KeepAScaleInTheWorld) {
  SceneObject& parent = SceneObject::Make("Parent");
  SceneObject& child = SceneObject::Make("Child", &parent);
  parent.transform.SetLocalScale({2, 4, 0});
  TransformExtensions::SetLossyScale(child.transform, {1, 1, 1});
  EXPECT_EQ(child.transform.LocalScale(), glm::vec3(0.5f, 0.25f, 1));
  child.transform.SetLocalPosition({1, 2, 3});
  EXPECT_EQ(TransformExtensions::LocalMoveTowardX(child.transform, 5, 1), glm::vec3(5, 2, 3));
  EXPECT_EQ(child.transform.LocalPosition(), glm::vec3(2, 2, 3));
}

TEST(Vectors, HaveAnglesOnPlanes) {
  using namespace Vector3Helper;
  EXPECT_FLOAT_EQ(GetAngleInPlane({1, 0, 0}, {0, 1, 0}, {0, 0, 1}), 90);
  EXPECT_FLOAT_EQ(GetAngleInPlane({1, 0, 0}, {0, 1, 0}, {0, 0, -1}), -90);
  EXPECT_FLOAT_EQ(GetCWAngleInPlane({1, 0}, {0, 1}), -90);
  EXPECT_FLOAT_EQ(GetCWAngleInPlane({1, 0}, {-1, 0}), 180);
  EXPECT_FLOAT_EQ(GetAngleInXZPlane({1, 9, 0}, {0, -3, 1}), 90);
  EXPECT_FLOAT_EQ(GetAngleInYZPlane({1, 0, 0}, {0, 1, 0}), 0);
}

TEST_F(Objects, ComeFromThePoolAndGoBack) {
  SceneObject& card = SceneObject::Make("Card");
  auto& picture = card.Add<engine::Picture>();
  ObjectPool::CreatePool(card, 2);
  ObjectPool::CreatePool(card, 30);
  EXPECT_EQ(ObjectPool::CountPooled(card), 2) << "a pool doesn't grow by asking twice";
  const ObjectList waiting = ObjectPool::GetPooled(card);
  EXPECT_FALSE(waiting[0]->IsActive());

  SceneObject& list = SceneObject::Make("List");
  engine::Picture& first = ObjectPool::Spawn(picture, &list, {1, 2, 0});
  EXPECT_EQ(&first.Object(), waiting[0]) << "the oldest first";
  EXPECT_EQ(first.Object().Parent(), &list);
  EXPECT_EQ(first.GetTransform().LocalPosition(), glm::vec3(1, 2, 0));
  EXPECT_TRUE(first.Object().IsActiveInScene());
  waiting[1]->Destroy();
  SceneObject& second = ObjectPool::Spawn(card);
  EXPECT_NE(&second, waiting[1]) << "that one was destroyed";
  EXPECT_EQ(ObjectPool::CountSpawned(card), 2);

  ObjectPool::RecycleAll(card);
  EXPECT_EQ(ObjectPool::CountPooled(card), 2);
  EXPECT_FALSE(ObjectPool::IsSpawned(first));

  ObjectPool::Spawn(card);
  EXPECT_EQ(ObjectPool::CountAllPooled(), 1);
  ObjectPool::RecycleAll();
  EXPECT_EQ(ObjectPool::CountAllPooled(), 2);
  ObjectPool::Spawn(card);
  ObjectPool::DestroyPooled(card);
  EXPECT_EQ(ObjectPool::CountPooled(card), 0);
  EXPECT_EQ(ObjectPool::CountSpawned(card), 1);
  ObjectPool::DestroyAll(card);
  EXPECT_EQ(ObjectPool::CountSpawned(card), 0);

  SceneObject& loose = ObjectPool::Spawn(list);
  ObjectPool::Recycle(loose);
  EXPECT_TRUE(loose.IsDestroyed()) << "nobody keeps lists";
}

}  // namespace
}  // namespace Inkleaf
