#include "activities/characters/writing/CharacterCard.h"
#include "activities/characters/writing/WritePinyinActivity.h"
#include "activities/characters/writing/WritingPlace.h"
#include "activities/games/colouring/LKPaintingArea.h"
#include "common/effects/EffectPlayer.h"
#include "engine/fields/Classes.h"
#include "engine/stage/Camera.h"
#include "engine/stage/Groups.h"
#include "input/ZMInput.h"
#include "lesson/language/CharacterAssets.h"
#include "lesson/stage/StageTest.h"
#include "lesson/strokes/TracedStroke.h"

namespace Inkleaf {
namespace {

using engine::SceneObject;
using engine::SortingGroup;

class WritingTest : public ZM::LK::Core::StageTest {
 protected:
  WritingTest() { RegisterAllClasses(); }

  /// Two level strokes, each four units long.
  static CharacterWriting& Two() {
    return Build(R"({ "CharacterWriting": { "strocks": ["A", "B"] }, "children": [
      { "use": "parts/WritingStroke", "name": "A", "WritingStroke": { "strokeName": "横" },
        "Spline": { "points": [ { "position": [0, 0] }, { "position": [4, 0] } ] } },
      { "use": "parts/WritingStroke", "name": "B", "WritingStroke": { "strokeName": "提" },
        "Spline": { "points": [ { "position": [0, -2] }, { "position": [4, -2] } ] } } ] })")
        .Need<CharacterWriting>();
  }
  CharacterWriting::StrokeCallback NoteStroke() {
    return engine::Bind(this,
                        [this](const std::string& name, bool byItself) { told += name + (byItself ? "! " : " "); });
  }
  ZMTouch& Finger(float x, float y = 0) {
    finger.fingerId = 0;
    finger.touchPosition = engine::Camera::Main()->ToScreen({x, y, 0});
    return finger;
  }

  ZMTouch finger;
};

TEST_F(WritingTest, InkFollowsANearFingerForwardsAndInSmallSteps) {
  CharacterWriting& writing = Two();
  writing.DoStart({}, NoteStroke());
  world.Run(0.1);
  WritingStroke& stroke = writing.CurrentStroke();
  const auto inkAfter = [&](float x, float y = 0) {
    stroke.OnTouching(Finger(x, y));
    return stroke.InkEnd().x;
  };
  stroke.OnTouchDown(Finger(1.2f));
  EXPECT_NEAR(inkAfter(0.1f), 0, 0.01) << "it came down too far away";
  stroke.OnTouchDown(Finger(0.9f));
  EXPECT_NEAR(inkAfter(1), 0.2, 0.01);
  EXPECT_NEAR(inkAfter(0), 0.2, 0.01);
  EXPECT_NEAR(inkAfter(0.4f, 1.6f), 0.2, 0.01);
  EXPECT_NEAR(inkAfter(0.4f), 0.2, 0.01) << "it has strayed";

  stroke.OnTouchDown(Finger(0.2f));
  for (float x = 0.3f; x < 2; x += 0.1f) inkAfter(x);
  stroke.OnTouchUp(Finger(2));
  stroke.OnTouchDown(Finger(0));  // begins anew
  for (float x = 0.1f; x < 3.45f; x += 0.1f) inkAfter(x);
  inkAfter(3.55f);
  EXPECT_TRUE(stroke.IsWriting());
  inkAfter(3.55f);  // half a unit before its end is enough
  EXPECT_EQ(Told(0.8), "横 ");
  EXPECT_NEAR(stroke.InkEnd().x, 4, 0.01);
  EXPECT_TRUE(writing.strocks[1]->IsWriting());
}

TEST_F(WritingTest, AFingerMayComeBeforeItsStroke) {
  CharacterWriting& writing = Two();
  writing.DoStart({}, {});
  ZMInput::Instance().HandleFakeTouch(Finger(0));
  world.Run(0.1);
  writing.CurrentStroke().OnTouching(Finger(0.2f));
  EXPECT_NEAR(writing.CurrentStroke().InkEnd().x, 0.2, 0.01);
}

TEST_F(WritingTest, AnAuthorSaysHowMuchOfAStrokeIsEnough) {
  CharacterWriting& writing = Two();
  WritingStroke& stroke = *writing.strocks[0];
  stroke.Object().Add<ZM::LK::Core::WriteStrokeConfigs>().EndValue = 0.25f;
  writing.DoStart({}, NoteStroke());
  world.Run(0.1);
  stroke.OnTouchDown(Finger(0));
  for (float x = 0; x < 1.3f; x += 0.1f) stroke.OnTouching(Finger(x));
  EXPECT_EQ(Told(0.3), "横 ");
}

TEST_F(WritingTest, ATapOnACurveIsNoProgress) {
  struct Curve : ZM::LK::SVGCharacter::TracedStroke {
    float ink = 0;
    bool IsWriting() const override { return true; }
    std::vector<glm::vec3> Corners() const override {
      std::vector<glm::vec3> corners;
      for (int x = 0; x <= 12; ++x) corners.emplace_back(x, 0, 0);
      return corners;
    }
    glm::vec3 InkEnd() const override { return {ink, 0, 0}; }
  };
  auto& curve = SceneObject::Make("Curve").Add<Curve>();
  const int before = curve.FindNextMove()->done;
  curve.ink = 1;
  EXPECT_EQ(curve.FindNextMove()->done, before);
  curve.ink = 4;
  EXPECT_GT(curve.FindNextMove()->done, before);
}

TEST_F(WritingTest, AWholeStrokeIsShownWithItsMark) {
  CharacterWriting& writing = Two();
  writing.InitRebuildSetup();
  writing.showAllStrock();
  WritingStroke& stroke = *writing.strocks[1];
  const SceneObject& mark = *stroke.decoration->endEffect->Object().Find("Icon");
  stroke.resetStarPosition();
  EXPECT_TRUE(mark.IsActiveInScene());
  EXPECT_LT(glm::distance(At(mark), {4, -2, 0}), 0.01);
  EXPECT_EQ(mark.transform.LocalScale().x, 1);
  EXPECT_EQ(stroke.MainSplineUser().clipTo, 1);
}

TEST_F(WritingTest, APartToColourIsFoundUnderTheBoxesOfManyOthers) {
  RegisterAllClasses();
  std::vector<engine::Ref<AreaDrawer>> parts;
  for (int i = 0; i < 8; ++i) {
    SceneObject& part = Build(R"({ "use": "parts/PaintingArea" })");
    auto& sprite = part.Find("DrawBoard")->Need<engine::Sprite>();
    sprite.order = i;
    sprite.texture = std::make_shared<engine::Texture>(glm::ivec2(4));
    if (i == 0) sprite.texture->Fill({1, 1, 1, 1});
    parts.emplace_back(&part.Need<AreaDrawer>())->Initialize();
  }
  EXPECT_EQ(AreaAt(parts, Finger(0).touchPosition), parts[0]);
}

TEST_F(WritingTest, ItWritesItselfAStrokeASecondUnlessItIsRestarted) {
  CharacterWriting& writing = Two();
  writing.PlayAutoWrite(Note("done"), NoteStroke());
  EXPECT_EQ(Told(3), "横! 提! done 2.5 ");
  writing.PlayAutoWrite(Note("done"), NoteStroke());
  writing.Restart();
  EXPECT_EQ(Told(3), "横! ");
}

TEST_F(WritingTest, ASyllableIsLaidOutWithItsToneLast) {
  const auto names = [](const std::string& pinyin) {
    std::string all;
    for (const auto& letter : WritePinyinActivity::CreatePinyinTemplate(pinyin, SceneObject::Make("Row"))) {
      all += letter->Object().Name().substr(std::strlen("Pinyin_")) + " ";
    }
    return all;
  };
  EXPECT_EQ(names("ma"), "m a ");
  EXPECT_EQ(names("shuǐ"), "s h u i1 tone_3 ");
  EXPECT_EQ(names("xiè"), "x i e tone_4 ");
  EXPECT_EQ(names("lǜ"), "l ü tone_4 ");
  EXPECT_EQ(names("nüè"), "n ü e tone_4 ");
  EXPECT_EQ(names("abcdefghijklmnopqrstuwxyz").size(), 50u);

  const auto row = WritePinyinActivity::CreatePinyinTemplate("āa", SceneObject::Make("Row"));
  EXPECT_NEAR(At(row[0]->Object()).x, -1.1, 0.001);
  EXPECT_NEAR(At(row[1]->Object()).x, 1.1, 0.001);
  EXPECT_NEAR(At(row[2]->Object()).x, -1.1, 0.001);
  EXPECT_NEAR(At(row[2]->Object()).y, 2.878, 0.001);
}

TEST_F(WritingTest, ACardSaysItsCharacterOnceAtATime) {
  const auto& lines =
      Build(R"({ "SoundList": { "sounds": [ { "name": "IG_Tex_Char_nia-3o", "audioClips": "bird" } ] } })");
  ZM::LK::Core::ActivitySoundManager::Instance()->AddSound(lines.Need<ZMCommon::SoundList>().sounds.at(0));
  CharacterCard& card = Build(R"({ "CharacterCard": {}, "children": [
    { "use": "parts/SpeakingKey", "name": "PlaySoundButton" } ] })")
                            .Need<CharacterCard>();
  card.Setup({"鸟", "nia-3o"});

  card.playSoundButton->OnTap({});
  EXPECT_TRUE(card.speaker->IsPlaying());
  EXPECT_EQ(card.PlayCharacterSound(), 0);
  world.Run(5);
  EXPECT_FALSE(card.speaker->IsPlaying());
  EXPECT_GT(card.PlayCharacterSound(), 0);
}

TEST_F(WritingTest, ABackgroundGetsItsOwnOrderBack) {
  SceneObject &grouped = Build(R"({ "SortingGroup": { "order": 5 } })"), &plain = Build("{}");
  for (SceneObject* background : {&grouped, &plain}) {
    WritingPlace place;
    place.PrepareBackground(*background);
    place.PrepareBackground(*background);
    EXPECT_EQ(background->Need<SortingGroup>().order, 1000);
    place.ResetBackground(*background);
  }
  EXPECT_EQ(grouped.Need<SortingGroup>().order, 5);
  EXPECT_FALSE(plain.Get<SortingGroup>());
}

}  // namespace
}  // namespace Inkleaf
