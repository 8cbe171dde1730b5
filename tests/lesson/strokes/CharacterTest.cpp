#include "common/collections/SpriteLibrary.h"
#include "content/lessons/AssetsPathUtil.h"
#include "content/remote/IZMRemoteContentUI.h"
#include "content/remote/ZMRemoteContentManager.h"
#include "engine/fields/RegisterClass.h"
#include "engine/run/Application.h"
#include "engine/stage/Picture.h"
#include "input/TouchWorld.h"
#include "lesson/props/pictures/BcAssetRenderer.h"
#include "lesson/props/pictures/ChangeSVGBehaviour.h"
#include "lesson/props/pictures/SVGFramesClipSequence.h"
#include "lesson/stage/LessonUtils.h"
#include "lesson/strokes/CharacterGridItem.h"
#include "lesson/strokes/CharacterRenderUtility.h"
#include "lesson/strokes/CharacterWritingStroke.h"
#include "lesson/strokes/SVGCharacterCreator.h"
#include "lesson/strokes/SVGCharacterWriting.h"
#include "lesson/strokes/StrokeDecoration.h"
#include "lesson/strokes/WriteCharacterUtility.h"
#include "sound/SoundPlayer.h"
#include "support/BackendProcess.h"
#include "support/LogLines.h"
#include "support/ShippedAssets.h"

namespace ZM::LK::SVGCharacter {

/// Downloads whatever is asked for.
struct Agreeing : Common::RemoteContent::IZMRemoteContentUI {
  void DisplayDownloadRequest(float, engine::Callback<bool> answer) override { answer(true); }
  void DisplayDownloadProgress(engine::Callback<>) override {}
  void UpdateDownloadProgress(float) override {}
  void DisplayErrorMessage(const std::string&, engine::Callback<>) override {}
  void DisplayGenericLoading() override {}
  void Hide() override {}
  void Dispose() override {}
};
ENGINE_DESCRIBE(Agreeing, (Common::RemoteContent::IZMRemoteContentUI), ())
const bool kAgrees =
    (engine::RegisterClass<Agreeing>(), true);  // before all others, so that it is asked in their place

namespace {

using engine::Bind;
using engine::Color;
using engine::Material;
using engine::SceneObject;
using testing::ElementsAre;

constexpr Color kPale{1, 0.7f, 0.6f}, kInk{0, 0, 0};

TEST(MedianPoints, LeadInAndOutAndWidenInCorners) {
  using CharacterRenderUtility::MedianPoints;
  const auto straight = MedianPoints({{{100, 100}, {400, 100}}}, 0);
  ASSERT_EQ(straight.size(), 5u);
  EXPECT_LT(glm::distance(straight[0].position, {-1.1752f, -0.7488f, 0}), 1e-5);
  EXPECT_FLOAT_EQ(straight[2].position.x, (250 - 512) * 0.0026f);
  for (const auto [last, size] : {std::pair(glm::vec2(100, 0), 0.3f),
                                  {{50, 50}, 0.5f},
                                  {{75, 43.3f}, 0.45f},
                                  {{6.7f, 25}, 0.8f},
                                  {{0, 0}, 0.8f}}) {
    EXPECT_NEAR(MedianPoints({{{0, 0}, {50, 0}, last}}, 0.0052f)[2].size, 2 * size, 1e-3);
  }
  const auto own = MedianPoints({.OverridePoints = {{.position = {1, 2, 0}, .size = 3}}}, 0.0052f);
  EXPECT_EQ(own, (std::vector<engine::SplinePoint>{{.position = {2, 4, 0}, .size = 6}}));
  EXPECT_THROW(MedianPoints({{{1, 1}}}, 0), std::out_of_range);
}

struct CharacterTest : Inkleaf::TouchWorld {
  const bool agrees =
      (engine::RegisterClasses<Agreeing>(), true);  // first, so that it is asked in place of the real one
  const ShippedAssets assets;
  BackendProcess backend;
  std::vector<std::string> calls;

  CharacterTest() {
    engine::Application::SetBackend(backend.Address());
    Make(R"({ "name": "Card", "SVGCharacterCreator": {} })");  // the camera forgives half as far as the usual one
  }

  SVGCharacterCreator& Card() const { return The<SVGCharacterCreator>("Card"); }
  SceneObject& Add(std::string_view json) const { return engine::Template::Parse(json, "added")->Make(&*top); }
  template <class T>
  T Await(const engine::Task<T>& task) {
    for (int i = 0; i < 100 && !task.IsDone(); ++i) world.Settle(), world.Frame(0.02);
    return task.Result();
  }
  SVGCharacterWriting& Write(CharacterWritingConfig config) {
    auto& writing = SVGCharacterWriting::CreateWritingInstance(*top);
    config.CharacterColor = kPale, config.WritingColor = kInk;
    Await(writing.Setup(config));
    Begin(writing);
    return writing;
  }
  void Begin(SVGCharacterWriting& writing) {
    writing.DoStart(Bind(top, [this](int i) { calls.push_back(fmt::format("arrived {}", i)); }),
                    Bind(top, [this](int i) { calls.push_back(fmt::format("said {}", i)); }),
                    Bind(top, [this] { calls.push_back("done"); }));
  }
  static glm::vec2 Pixel(glm::vec2 place) { return place * 100.f + glm::vec2(500, 250); }
  void Touch(Kind kind, glm::vec2 place) { Send(kind, Pixel(place)); }
};

TEST_F(CharacterTest, QueuedLoadsSurviveAMissingCharacter) {
  const auto all = Await(SVGCharacterDataLoader::Load({"人", "?", "口"}));
  ASSERT_EQ(all.size(), 3u);
  EXPECT_THAT(all[0]->StrokeNames, ElementsAre(StrokeName::撇, StrokeName::捺));
  EXPECT_FALSE(all[1]);
  EXPECT_EQ(all[2]->Character, "口");
}

TEST_F(CharacterTest, ShowsTheLastRequestOnceAndInTheOrderOfItsSubset) {
  const auto overtaken = Card().Setup("人", "", true), first = Card().Setup("永", "", true);
  const CharacterStrokes whole = Await(Card().Setup("永", "", true));  // waits for the one under way
  EXPECT_FALSE(overtaken.Result());
  ASSERT_EQ(Card().StrokeMaskList().size(), 5u);
  const engine::Box bounds = Card().GetRendererBounds();
  EXPECT_NEAR(bounds.max.x, (960 - 512) * 0.0026, 0.01);
  EXPECT_NEAR(bounds.max.y, (836 - 388) * 0.0026, 0.01);

  Card().ChangeCharacterMaterial(Material::DrawnInside, kPale);
  Await(Card().Setup("永", "3，1", false));
  ASSERT_EQ(Card().StrokeMaskList().size(), 2u);
  const StrokeShape& third = Find("Card/StrokeMaskRoot/StrokeMask00").Need<StrokeShape>();
  EXPECT_EQ(third.outline, whole->Strokes[2]);
  EXPECT_EQ(third.material, Material::DrawnInside);
  EXPECT_EQ(third.tint, kPale);
  EXPECT_EQ(engine::Duplicate(Card()).StrokeMaskList().size(), 2u);
}

TEST_F(CharacterTest, AFailureKeepsWhatWasShownAndIsTriedAgain) {
  Await(Card().Setup("口", "", true));
  for (const auto [name, strokes] : {std::pair("?", ""), {"?", ""}, {"人", "3"}, {"人", "1,x"}}) {
    EXPECT_ANY_THROW(Await(Card().Setup(name, strokes, true))) << name << strokes;
    EXPECT_EQ(Card().StrokeMaskList().size(), 3u);
  }
  const auto loading = Card().Setup("人", "", true);
  Card().Object().Destroy();
  EXPECT_FALSE(Await(loading));
}

TEST_F(CharacterTest, StrokesAreHiddenAndColouredByTheirNumbers) {
  Await(Card().Setup("口", std::vector{1, 2}));
  WriteCharacterUtility::UpdateStrokeColor(*top, kInk, kPale, {1, 3});
  std::vector<std::pair<bool, Color>> seen;
  for (const auto& mask : Card().StrokeMaskList()) seen.emplace_back(mask->Object().IsActive(), mask->tint);
  EXPECT_THAT(seen, ElementsAre(std::pair(true, kInk), std::pair(true, kPale), std::pair(false, kInk)));
  LogLines log;
  Card().SetStrokeColor(3, kInk);
  EXPECT_THAT(log.Take(), ElementsAre("error: Bex_给定笔画配置错误：3"));
}

TEST_F(CharacterTest, AHiddenOneIsWokenAndChangesItsColourOverTime) {
  SceneObject& hidden = Add(R"({ "active": false, "SVGCharacterCreator": "人" })");
  auto& creator = hidden.Need<SVGCharacterCreator>();
  SVGCharacterCreator::DispatchAwake(*top);
  Await(SVGCharacterDataLoader::Load("一", true));  // behind it in the queue
  ASSERT_EQ(creator.StrokeMaskList().size(), 2u);
  creator.StartColorTweener(kPale, kInk, 1);
  EXPECT_EQ(creator.StrokeMaskList()[1]->tint, kPale);
  world.Run(1.1);
  EXPECT_EQ(creator.StrokeMaskList()[1]->tint, kInk);
}

TEST_F(CharacterTest, MaterialsPassOverWhatIsToBeIgnored) {
  const auto picture = [&](const char* json) -> engine::Picture& { return Add(json).Need<engine::Picture>(); };
  const auto &shown = picture(R"({ "Picture": {} })"), &hidden = picture(R"({ "active": false, "Picture": {} })"),
             &ignored = picture(R"({ "tag": "Ignore", "Picture": {} })");
  WritingConst::SetMaterials(*top, Material::Mask);
  EXPECT_EQ(std::pair(shown.material, hidden.material), std::pair(Material::Mask, Material::Plain));
  WriteCharacterUtility::UpdateSvgRendererMaterials(*top, Material::Mask);
  EXPECT_EQ(std::pair(hidden.material, ignored.material), std::pair(Material::Mask, Material::Plain));
  Card().Object().tag = "Ignore";
  EXPECT_EQ(WriteCharacterUtility::UpdateStrokeMaterials(*top, Material::DrawnInside, kPale), 1);
  EXPECT_EQ(Card().characterColor, kInk);
}

TEST_F(CharacterTest, TheHintRunsAgainWhenAHiddenCharacterComesBack) {
  SVGCharacterWriting& writing = Write({.VisualName = "一", .PlaySpeed = 2});
  const engine::SplineFollower& hint = *writing.svgCharacter->WritingStrokeList()[0]->decoration->noticeFollower;
  world.Run(0.1);
  writing.Object().SetActive(false);
  writing.Object().SetActive(true);
  world.Run(5);
  bool runs = false;
  for (int i = 0; i < 20; ++i) world.Run(0.1), runs |= hint.follow;
  EXPECT_TRUE(runs);
}

TEST_F(CharacterTest, AFingerIsForgivenButMustBeginAtTheBrushAndKeepNearTheStroke) {
  SVGCharacterWriting& writing = Write({.VisualName = "一", .OverrideScale = 0.005f});
  const CharacterWritingStroke& stroke = *writing.svgCharacter->WritingStrokeList()[0];
  const auto points = stroke.GetWritingPoints(CharacterWritingStroke::Space::World);
  const glm::vec2 start = points[1];
  const auto inkEnd = [&] { return stroke.splineComputer->At(stroke.ink->clipTo).x; };
  const auto glide = [&](float from, float to, float above) {
    for (int i = 1; i <= 20; ++i) Touch(Kind::TouchMove, {glm::mix(from, to, i / 20.f), start.y + above});
  };

  Touch(Kind::TouchDown, start + glm::vec2(0, 0.55f));
  glide(start.x, 0, 0);
  EXPECT_EQ(stroke.ink->clipTo, 0);
  Touch(Kind::TouchUp, start);

  Touch(Kind::TouchDown, start + glm::vec2(0, 0.45f));
  glide(start.x, 0, 0.6f);
  const float reached = inkEnd();
  EXPECT_NEAR(reached, 0, 0.1) << "the ink is with the finger in the same frame";
  glide(0, -1, 0);  // back, and too far from the brush to be still writing
  glide(-1, 1, 1.5f);
  glide(0, 3, 0);
  EXPECT_EQ(inkEnd(), reached);
  Touch(Kind::TouchUp, start);

  Touch(Kind::TouchDown, start);
  glide(start.x, 1, 0);
  EXPECT_NEAR(inkEnd(), 1, 0.1) << "who begins anew writes on from the end of the ink";
  Touch(Kind::TouchUp, start);

  Touch(Kind::TouchDown, {1, start.y});
  glide(1, points[points.size() - 2].x - 0.1f, 0);
  EXPECT_THAT(calls, ElementsAre("arrived 0"));
  EXPECT_EQ(writing.svgCharacter->StrokeMaskList()[0]->tint, kInk);
  world.Run(1.1);
  EXPECT_THAT(calls, ElementsAre("arrived 0", "said 0", "done"));
}

TEST_F(CharacterTest, TheInkKeepsUpWithAQuickFingerOnASlowDevice) {
  SVGCharacterWriting& writing = Write({.VisualName = "一", .OverrideScale = 0.005f});
  const auto points =
      writing.svgCharacter->WritingStrokeList()[0]->GetWritingPoints(CharacterWritingStroke::Space::World);
  Touch(Kind::TouchDown, points[1]);
  for (int frame = 1; frame <= 10; ++frame) {
    Queue(Kind::TouchMove, Pixel(glm::mix(points[1], points[points.size() - 2], frame / 10.f)));
    world.Frame(0.05);
  }
  EXPECT_THAT(calls, ElementsAre("arrived 0"));
}

TEST_F(CharacterTest, AStrokeMayEndALittleEarly) {
  for (const auto [end, isEnough] : {std::pair(0.8f, true), {0.65f, false}}) {
    calls.clear();
    const SVGCharacterWriting& writing = Write({.VisualName = "一", .OverrideScale = 0.005f});
    const engine::Spline& line = *writing.svgCharacter->WritingStrokeList()[0]->splineComputer;
    Touch(Kind::TouchDown, line.At(0.05f));
    for (int i = 0; i <= 40; ++i) Touch(Kind::TouchMove, line.At(glm::mix(0.05f, end, i / 40.f)));
    EXPECT_THAT(calls, ElementsAre()) << "the finger may go on";
    Touch(Kind::TouchUp, line.At(end));
    world.Run(0.3);
    EXPECT_EQ(calls.size(), isEnough ? 1 : 0) << end;
    writing.Object().Destroy();
  }
}

TEST_F(CharacterTest, AStrokeMayBeginWhileTheOneBeforeIsNamed) {
  SceneObject& stage = SceneObject::Make("Stage");
  stage.Add<Core::LessonUtils>().soundPlayer = &stage.Add<ZMCommon::SoundPlayer>();
  SVGCharacterWriting& writing = Write({.VisualName = "人", .OverrideScale = 0.005f, .PlayStrokeVO = true});
  writing.SetCurrentClip(1);
  EXPECT_THAT(calls, ElementsAre("arrived 0"));

  const CharacterWritingStroke& next = *writing.svgCharacter->WritingStrokeList()[1];
  const auto points = next.GetWritingPoints(CharacterWritingStroke::Space::World);
  Touch(Kind::TouchDown, points[1]);
  EXPECT_THAT(calls, ElementsAre("arrived 0", "said 0"));
  EXPECT_GT(next.ink->clipTo, 0) << "it has the finger";
  Touch(Kind::TouchUp, points[1]);
  world.Run(3);
  EXPECT_EQ(calls.size(), 2u);
}

TEST_F(CharacterTest, WritesItselfAgainAfterAStop) {
  SVGCharacterWriting& writing = Write({.VisualName = "人", .AutoPlay = true, .PlaySpeed = 100});
  world.Run(1);
  writing.StopWriting();
  world.Run(5);
  EXPECT_THAT(std::exchange(calls, {}), ElementsAre("arrived 0"));
  Begin(writing);
  EXPECT_EQ(writing.svgCharacter->StrokeMaskList()[0]->tint, kPale);
  world.Run(4);
  EXPECT_THAT(calls, ElementsAre("arrived 0", "said 0", "arrived 1", "said 1", "done"));
}

TEST_F(CharacterTest, OnAStageItWaitsForEachNameUnlessStrokesAreLeftOut) {
  SceneObject& stage = SceneObject::Make("Stage");
  stage.Add<Core::LessonUtils>().soundPlayer = &stage.Add<ZMCommon::SoundPlayer>();
  Write({.VisualName = "永", .CustomStrokes = "2", .PlayStrokeVO = true}).SetCurrentClip(1);
  EXPECT_THAT(std::exchange(calls, {}), ElementsAre("arrived 0", "said 0", "done"));

  Write({.VisualName = "永", .PlayStrokeVO = true}).SetCurrentClipToPosition({1, 0, 0});
  world.Run(1.1);
  EXPECT_THAT(calls, ElementsAre("arrived 0"));
  world.Run(0.1);  // 点 takes 1.13 s
  EXPECT_THAT(calls, ElementsAre("arrived 0", "said 0"));
}

TEST_F(CharacterTest, FlipBooksFollowEachOtherUntilTheyAreStopped) {
  SceneObject& figure = Add(R"({ "Picture": {} })");
  auto& animator = figure.Add<Core::SVGAnimator>();
  for (const char* name : {"one", "two", "three"}) {
    auto clip = std::make_shared<Core::SVGFramesClip>();
    clip->name = name, clip->FPS = 2;
    clip->Frames = {std::make_shared<engine::VectorPicture>(), std::make_shared<engine::VectorPicture>()};
    animator.clips.emplace_back(clip);
  }
  auto& sequence = figure.Add<Inkleaf::SVGFramesClipSequence>();
  sequence.clips = animator.clips, sequence.svgAnimator = &animator;
  sequence.Play();
  world.Run(1.2);
  EXPECT_TRUE(animator.IsPlaying("two"));
  EXPECT_EQ(figure.Need<engine::Picture>().picture, animator.clips[1]->Frames[0]) << "it begins at its first page";
  sequence.Stop();
  world.Run(1.2);
  EXPECT_FALSE(animator.IsPlaying("three"));
}

TEST_F(CharacterTest, ACellIsDimmedAndAStepChangesItsDrawing) {
  SceneObject& cell = Add(R"({ "Picture": {} })");
  auto& picture = cell.Need<engine::Picture>();
  auto& item = cell.Add<Inkleaf::CharacterGridItem>();
  item.CharacterSvg = &picture;
  item.ShowOff(true);
  world.Run(0.2);
  EXPECT_THAT(picture.tint.a, testing::AllOf(testing::Gt(0.2), testing::Lt(0.9)));
  item.ShowOn(false);
  world.Run(1);
  EXPECT_EQ(picture.tint, kInk);

  auto& step = cell.Add<Inkleaf::ChangeSVGBehaviour>();
  step.target = &picture, step.svgAsset = std::make_shared<engine::VectorPicture>(), step.duration = 1;
  step.StartInteract(Bind(top, [this](Core::FinishListener&) { calls.push_back("done"); }));
  world.Run(0.9);
  EXPECT_EQ(picture.picture, step.svgAsset);
  EXPECT_THAT(calls, ElementsAre());
  world.Run(0.2);
  EXPECT_THAT(calls, ElementsAre("done"));
}

TEST_F(CharacterTest, ARendererShowsOnlyAPictureOfItsKind) {
  SceneObject& cell = SceneObject::Make("Cell");
  auto& picture = cell.Add<engine::Picture>();
  auto& renderer = cell.Add<Inkleaf::BcAssetRenderer>();
  Inkleaf::SpriteEntry entry{.Sprite = std::make_shared<engine::Texture>(glm::ivec2(1))};
  renderer.UpdateAsset(&entry, true);
  EXPECT_FALSE(picture.IsEnabled());
  entry.Svg = std::make_shared<engine::VectorPicture>();
  renderer.UpdateAsset(&entry, false);
  EXPECT_TRUE(picture.IsEnabled());
  EXPECT_EQ(picture.picture, entry.Svg);
  EXPECT_EQ(picture.tint.r, 0.5f);
}

}  // namespace
}  // namespace ZM::LK::SVGCharacter
