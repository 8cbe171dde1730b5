#pragma once

#include "activities/general/parts/ReadAlong.h"
#include "common/screen/AutoFitScreen.h"
#include "engine/timeline/PlayableDirector.h"
#include "engine/tween/Tween.h"
#include "lesson/runner/modules/GameModules.h"
#include "lesson/touch/TapChecker.h"

namespace ZM::LK::LessonModulize {

enum class PageState { Play, Stop, Turn };

/// The panel with a page's sentence. Reels turn while the sentence is read. Afterwards the panel shows a button that
/// repeats it, and how to turn the page.
class PictureBookTextPanel : public engine::Component {
 public:
  engine::Ref<Inkleaf::LyricsDisplayer> lyricsDisplayer;
  engine::Ref<Core::TapChecker> projectorRewindButton;
  engine::Ref<engine::SceneObject> reels, projectorRotate1, projectorRotate2;
  engine::Ref<Inkleaf::AutoFitScreen> bookCorner;
  engine::Ref<Core::SVGAnimator> pageAnimator;  // optional
  engine::Ref<engine::SceneObject> hintFinger;
  glm::vec3 rotateSpeed{0, 0, 360};

  void SetPageState(PageState state);
  void OnFrame() override;

 private:
  engine::Routine PlayHintFinger();

  bool projectorPlayRotate = false;
  engine::RoutineHandle playHintFinger;
};
ENGINE_DESCRIBE(PictureBookTextPanel, (engine::Component),
                (lyricsDisplayer, projectorRewindButton, reels, projectorRotate1, projectorRotate2, bookCorner,
                 pageAnimator, hintFinger, rotateSpeed))

/// A painting with its sentence, and a timeline that runs while the sentence is read: reader/Page.
class PictureBookPage : public engine::Component {
 public:
  std::vector<engine::Ref<Core::TapChecker>> tapItemList;
  std::vector<engine::Ref<Core::SVGAnimator>> svgAnimatorList;  // restarted with the page
  engine::Ref<PictureBookTextPanel> pictureBookTextPanel;
  engine::Ref<Inkleaf::PinyinDisplayer> pinyinDisplayer;  // optional
  engine::Ref<engine::PlayableDirector> playableDirector;
  engine::Ref<engine::SceneObject> painting;  // optional

  /// Missing texts and pinyin are taken from the spoken line.
  void SetPageContent(const Inkleaf::PictureBookLessonModule::PageContent& pageContent);
  /// `narration` is the length of the spoken line in seconds. If the timeline has no times for the characters, they are
  /// distributed evenly over its words. `onFinish` is called only if the page was read to its end.
  void Play(float narration, engine::Callback<> onFinish);
  void Turn() { Rest(PageState::Turn); }
  void Stop() { Rest(PageState::Stop); }
  /// Lets the part of the painting with this name bounce, if there is one.
  void Nudge(std::string_view name);
  /// Fills svgAnimatorList with all animators below this object that aren't tagged "Ignore".
  void GetAllSvgAniamtor();

  void OnCreated() override;

 private:
  void Rest(PageState state);
  void ResetSvgAnimatorList();
  void OnTimelineStopped(engine::PlayableDirector&);
  void OnLyricsRefresh(int count);

  engine::Callback<> onFinishCallback;
  bool listenPlayableStop = false;
  engine::Tween bounce;
};
ENGINE_DESCRIBE(PictureBookPage, (engine::Component),
                (tapItemList, svgAnimatorList, pictureBookTextPanel, pinyinDisplayer, playableDirector, painting,
                 GetAllSvgAniamtor))

/// The root of a book's template.
class PictureBookContent : public engine::Component {
 public:
  std::vector<engine::Ref<PictureBookPage>> pageList;
};
ENGINE_DESCRIBE(PictureBookContent, (engine::Component), (pageList))

}  // namespace ZM::LK::LessonModulize
