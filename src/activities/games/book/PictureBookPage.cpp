#include "activities/games/book/PictureBookPage.h"

#include "activities/general/parts/QuestionCard.h"
#include "engine/base/Utf8.h"
#include "engine/sound/SpokenLine.h"
#include "engine/timeline/Tracks.h"
#include "lesson/language/RegularExpressionHelper.h"

namespace ZM::LK::LessonModulize {

using namespace engine;

void PictureBookTextPanel::SetPageState(PageState state) {
  const bool over = state == PageState::Stop;
  projectorPlayRotate = state == PageState::Play;
  playHintFinger.Stop();
  hintFinger->SetActive(false);
  if (state == PageState::Turn) return;  // everything else stays as it is
  reels->SetActive(!over);
  projectorRewindButton->Object().SetActive(over);
  bookCorner->Object().SetActive(over);
  lyricsDisplayer->RefreshView(0);
  if (!over) return;
  bookCorner->UpdatePosition();
  if (pageAnimator) pageAnimator->Play();
  playHintFinger = Start(PlayHintFinger());
}

void PictureBookTextPanel::OnFrame() {
  if (!projectorPlayRotate) return;
  for (const auto& [reel, share] : {std::pair(projectorRotate1, 0.324f), std::pair(projectorRotate2, 0.269f)})
    reel->transform.SetLocalAngles(reel->transform.LocalAngles() + rotateSpeed * share * Time::Delta());
}

Routine PictureBookTextPanel::PlayHintFinger() {
  while (true) {
    Tween::KillAll(*hintFinger);
    hintFinger->transform.SetLocalPosition({0, 0, 0});
    hintFinger->SetActive(true);
    Tween::MoveLocal(*hintFinger, Axis::X, -2, 1.5);
    co_await Seconds(1.7);
    hintFinger->SetActive(false);
    co_await Seconds(2);
  }
}

void PictureBookPage::OnCreated() {
  playableDirector->stopped.Add(this, &PictureBookPage::OnTimelineStopped);
  pictureBookTextPanel->lyricsDisplayer->onRefreshView.Add(this, &PictureBookPage::OnLyricsRefresh);
}

void PictureBookPage::SetPageContent(const Inkleaf::PictureBookLessonModule::PageContent& pageContent) {
  Inkleaf::LyricsDisplayer& lyrics = *pictureBookTextPanel->lyricsDisplayer;
  if (const std::string text = Inkleaf::TextOrWords(pageContent.pageText, pageContent.pageSound); !text.empty())
    lyrics.originText = text;
  std::string pinyin = pageContent.pagePinyin;
  if (pinyin.empty() && pageContent.pageSound)
    pinyin = SpokenLine::Read(pageContent.pageSound->name).value_or(SpokenLine()).reading;
  if (pinyinDisplayer) pinyinDisplayer->RefreshPinyinPart(lyrics.originText, pinyin);
  Turn();
  // It is seen before it is read, while the page before it turns.
  for (AnimationTrack* track : playableDirector->Object().GetAll<AnimationTrack>()) track->ShowStart();
}

void PictureBookPage::Play(float narration, Callback<> onFinish) {
  Rest(PageState::Play);
  auto* track = playableDirector->Object().Get<Core::LyricsDisplayerTrack>();
  if (track && track->clips.empty()) {
    const float words = std::max(0.f, narration - SpokenLine::kBreath);
    track->clips.push_back({{.length = words}, 0, utf8::Count(pictureBookTextPanel->lyricsDisplayer->originText)});
  }
  onFinishCallback = std::move(onFinish);
  listenPlayableStop = true;
  playableDirector->Play();
}

void PictureBookPage::Rest(PageState state) {
  listenPlayableStop = false;
  playableDirector->Stop();
  pictureBookTextPanel->SetPageState(state);
  ResetSvgAnimatorList();
}

void PictureBookPage::Nudge(std::string_view name) {
  bounce.Complete();
  if (SceneObject* part = painting ? painting->Find(name) : nullptr)
    bounce = Tween::PunchScale(*part, {0.08f, 0.16f, 0}, 0.7, 5);
}

void PictureBookPage::OnTimelineStopped(PlayableDirector&) {
  if (!std::exchange(listenPlayableStop, false) || !Object().IsActiveInScene() || Object().IsDestroyed()) return;
  pictureBookTextPanel->SetPageState(PageState::Stop);
  onFinishCallback();
}

void PictureBookPage::OnLyricsRefresh(int count) {
  if (!pinyinDisplayer) return;
  int syllables = 0;
  for (char32_t read : utf8::Characters(utf8::Part(pictureBookTextPanel->lyricsDisplayer->originText, 0, count)))
    syllables += Core::RegularExpressionHelper::IsChineseCharacter(read);
  pinyinDisplayer->SetColor(syllables);
}

void PictureBookPage::ResetSvgAnimatorList() {
  for (const auto& animator : svgAnimatorList) {
    if (!animator || animator->playOnStart) continue;
    animator->Stop();
    animator->ResetToStart();
  }
}

void PictureBookPage::GetAllSvgAniamtor() {
  svgAnimatorList.clear();
  for (auto* animator : Object().GetAllBelow<Core::SVGAnimator>(Include::Inactive)) {
    if (animator->Object().tag != "Ignore") svgAnimatorList.emplace_back(animator);
  }
}

}  // namespace ZM::LK::LessonModulize
