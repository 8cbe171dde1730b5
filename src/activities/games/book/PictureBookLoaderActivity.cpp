#include "activities/games/book/PictureBookLoaderActivity.h"

#include "activities/general/parts/QuestionCard.h"
#include "activities/general/parts/TapEffects.h"
#include "common/log/LKLogger.h"
#include "content/lessons/RemoteContentLoader.h"
#include "engine/files/Preferences.h"
#include "engine/input/Touches.h"
#include "engine/run/Screen.h"
#include "engine/stage/Camera.h"
#include "engine/stage/Groups.h"
#include "input/ZMInput.h"
#include "lesson/runner/practice/PracticeManager.h"
#include "lesson/sound/ActivitySoundManager.h"
#include "ui-services/popups/ZMGenericPopupManager.h"

#include <fmt/format.h>

namespace ZM::LK::LessonModulize {

using namespace engine;
using Core::ActivitySoundManager;
using Inkleaf::LKLogger;
using Inkleaf::ZMTouch;

namespace {

constexpr float kMinDrag = 0.045f;  // the drag that lifts a page, as a part of the screen's width
constexpr float kMaxDrag = 0.5f;    // the drag that turns a whole page, as a part of the screen's height
constexpr float kMinSpeed = 0.3f, kSpeedWeight = 0.6f;
constexpr float kTapSpeed = 1.5f;       // in pages a second
constexpr float kLiftedCorner = 0.16f;  // how far a page is turned whose corner is as high as in reader/corner

}  // namespace

void PictureBookLoaderActivity::Read(const Inkleaf::PictureBookLessonModule& module) {
  bookCover->picture = module.bookCover;
  endPageText->SetText(Inkleaf::TextOrWords(module.titleText, module.titleSound));
}

void PictureBookLoaderActivity::Initialize() {
  PracticeActivity::Initialize();
  auto& input = Inkleaf::ZMInput::Instance();
  input.OnTouchDown.Add(this, &PictureBookLoaderActivity::HandleOnTouchDown);
  input.OnTouching.Add(this, &PictureBookLoaderActivity::HandleOnTouching);
  input.OnTouchUp.Add(this, &PictureBookLoaderActivity::HandleOnTouchUp);
  finishBtn->OnTap.Add(this, &PictureBookLoaderActivity::OnTapFinishBtn);
  LoadContent();
}

void PictureBookLoaderActivity::LoadContent() {
  isBookLoading = true;
  Inkleaf::RemoteContentLoader::GetTemplate(lessonModule->contentLoadPath,
                                            Bind(this, &PictureBookLoaderActivity::OnContentLoaded));
}

void PictureBookLoaderActivity::OnContentLoaded(SceneObject* content) {
  isBookLoading = false;
  if (!content) return;
  pictureBookContent = content;
  content->GetOrAdd<SortingGroup>().order = 3;
  content->SetParent(visual.Get(), false);
  if (const auto* book = content->Get<PictureBookContent>()) pages = book->pageList;
}

void PictureBookLoaderActivity::StartPractice() {
  PracticeActivity::StartPractice();
  Start(Begin());
}

Routine PictureBookLoaderActivity::Begin() {
  co_await While([this] { return isBookLoading; });
  if (!pictureBookContent) co_return OfferAnotherTry();
  if (pages.empty() || pages.size() != lessonModule->pageContentList.size()) {
    LKLogger::LogError(fmt::format("PictureBookLoaderActivity: expected {} pages in {}, but there are {}",
                                   lessonModule->pageContentList.size(), lessonModule->contentLoadPath, pages.size()));
    co_return FinishWithTransition();
  }
  for (int index = 0; index < PageCount(); ++index) {
    PictureBookPage& page = *pages[index];
    page.SetPageContent(lessonModule->pageContentList[index]);
    page.pictureBookTextPanel->projectorRewindButton->OnTap.Add(
        Bind(this, [this](const Core::TapInfo&) { PlayPage(); }));
    if (auto* corner = page.pictureBookTextPanel->bookCorner->Object().Get<Core::TapChecker>())
      corner->OnTap.Add(Bind(this, [this](const Core::TapInfo&) { OnTapCorner(); }));
    for (std::size_t item = 0; item < page.tapItemList.size(); ++item)
      page.tapItemList[item]->OnTap.Add(
          Bind(this, [this, index, item](const Core::TapInfo&) { OnTapItem(index, item); }));
  }
  ShowPages();
  co_await PlayBookOpen();
  PlayPage();
}

void PictureBookLoaderActivity::OfferAnotherTry() {
  using namespace ZM::Base::GenericPopup;
  const auto answered = [this](bool again) {
    if (!again) return Ref(Inkleaf::PracticeManager::Instance())->OnTaskCanceled();
    LoadContent();
    Start(Begin());
  };
  ZMGenericPopupManager::ShowPopup({"下载失败。", "重试", "取消", HeaderIcons::Fenno_Annoyed, "", true, true},
                                   Bind(this, answered));
}

Routine PictureBookLoaderActivity::PlayBookOpen() {
  SceneObject& book = bookViewAnimator->Object();
  co_await Seconds(1);
  co_await Seconds(ActivitySoundManager::Play(lessonModule->titleSound) + 0.2);
  bookViewAnimator->Play("OpenOld");
  ActivitySoundManager::Play(bookFlipSoundLong);
  co_await Seconds(0.8);
  Tween::Scale(book, 5.566132f, 1).Ease(Ease::InQuad);
  Tween::TurnLocal(book, {0, 0, 0}, 1);
  bookViewMask->Object().SetActive(true);
  co_await Tween::Fade(*bookViewMask, 1, 0.5);
  book.SetActive(false);
  bookViewBG->Object().SetActive(false);
  co_await Tween::Fade(*bookViewMask, 0, 0.5);
  bookViewMask->Object().SetActive(false);
  LKLogger::Log("书本打开完成");
}

// Reading.

std::string PictureBookLoaderActivity::ReadKey() const {
  return fmt::format("PictureBookPageReaded_{}_{}", lessonModule->bookID, curPageIndex);
}

void PictureBookLoaderActivity::PlayPage() {
  if (curPageIndex >= PageCount() || isPlayingTurning) return;
  isTapItemEnable = false;
  isPageTurnEnable = Preferences::Integer(ReadKey()) == 1;
  const float narration = ActivitySoundManager::Play(lessonModule->pageContentList[curPageIndex].pageSound);
  pages[curPageIndex]->Play(narration, Bind(this, &PictureBookLoaderActivity::OnPageRead));
}

void PictureBookLoaderActivity::OnPageRead() {
  LKLogger::Log(fmt::format("第{}页绘本读完", curPageIndex));
  Preferences::SetInteger(ReadKey(), 1);
  isTapItemEnable = isPageTurnEnable = true;
}

void PictureBookLoaderActivity::OnTapItem(int page, std::size_t item) {
  if (!isTapItemEnable || page != curPageIndex) return;
  const auto& tapList = lessonModule->pageContentList[page].tapList;
  if (item < tapList.size()) ActivitySoundManager::Play(tapList[item].sound);
  const SceneObject& tapped = pages[page]->tapItemList[item]->Object();
  if (const auto* view = tapped.Get<Inkleaf::ClickEffectButtonView>(); view && view->tweenTarget) return;
  pages[page]->Nudge(tapped.Name());
  clickEffect->GetTransform().SetPosition(tapped.transform.Position());
  clickEffect->Play(0);
}

// Turning. The page that bends is always the earlier of the two.

void PictureBookLoaderActivity::HandleOnTouchDown(ZMTouch& touch) {
  speedQueue.clear();
  lastTouchX = touch.startPosition.x;
}

void PictureBookLoaderActivity::HandleOnTouching(ZMTouch& touch) {
  const float x = touch.touchPosition.x, drag = x - touch.startPosition.x;
  const float step = (std::exchange(lastTouchX, x) - x) / (kMaxDrag * Screen::Size().y);
  if (!isPageTurnEnable || !IsPractising()) return;
  if (Time::Delta() > 0) speedQueue.push_back(std::clamp(step, -1.f, 1.f) / Time::Delta());
  if (speedQueue.size() > 10) speedQueue.pop_front();

  if (std::abs(drag) > kMinDrag * Screen::Size().x) {
    releasing.Stop();  // a drag takes over a page that is turning; a tap doesn't
    if (!isPlayingTurning) TryStartTurnPage(drag < 0);
  }
  if (isPlayingTurning && !releasing && step != 0) pageCurl->SetProgress(pageCurl->Progress() + step);
}

void PictureBookLoaderActivity::TryStartTurnPage(bool isNext) {
  if (curPageIndex == (isNext ? PageCount() : 0)) return;
  float turned = isNext ? 0 : 1;
  if (curPageIndex < PageCount()) {
    pages[curPageIndex]->Turn();
    SceneObject& corner = pages[curPageIndex]->pictureBookTextPanel->bookCorner->Object();
    if (isNext && corner.IsActive()) {
      corner.SetActive(false);  // the page itself bends from here on
      turned = kLiftedCorner;
    }
    if (const auto& sound = lessonModule->pageContentList[curPageIndex].pageSound)
      ActivitySoundManager::StopSound(sound->name);
  }
  curPageIndex += isNext;
  isTapItemEnable = false;
  isPlayingTurning = true;
  pageCurl->SetProgress(turned);
  ShowPages();
}

std::optional<Core::NextMove> PictureBookLoaderActivity::FindNextMove() const {
  if (isPlayingTurning && !releasing) {  // the child holds the page
    const glm::vec2 finger = Touches::LastPosition();
    const float rest = (1 - pageCurl->Progress()) * kMaxDrag * Screen::Size().y;
    const Camera& eye = *Camera::Main();
    return Core::NextMove{
        Core::TeachState::DragMove, {eye.ToWorld(finger), eye.ToWorld(finger - glm::vec2(rest, 0))}, curPageIndex - 1};
  }
  if (!isTapItemEnable || isPlayingTurning || curPageIndex >= PageCount()) return {};
  return Core::NextMove{.done = curPageIndex};  // the page has a finger of its own, which shows how to turn it
}

void PictureBookLoaderActivity::OnTapCorner() {
  if (!isPageTurnEnable || isPlayingTurning || !IsPractising()) return;
  TryStartTurnPage(true);
  ActivitySoundManager::Play(bookFlipSoundShort);
  releasing = Start(Release(kTapSpeed));
}

void PictureBookLoaderActivity::HandleOnTouchUp(ZMTouch&) {
  if (!isPlayingTurning || releasing) return;
  float speed = 0, left = 1;
  for (float sample : speedQueue) {
    speed += sample * left * kSpeedWeight;
    left *= 1 - kSpeedWeight;
  }
  const float way = speed != 0 ? speed : pageCurl->Progress() > 0.5f ? 1 : -1;
  ActivitySoundManager::Play(bookFlipSoundShort);
  releasing = Start(Release(std::copysign(std::max(std::abs(speed), kMinSpeed), way)));
}

Routine PictureBookLoaderActivity::Release(float speed) {
  const bool isNext = speed > 0;
  while (pageCurl->Progress() != (isNext ? 1 : 0)) {
    co_await NextFrame();
    pageCurl->SetProgress(pageCurl->Progress() + speed * Time::Delta());
  }
  isPlayingTurning = false;
  curPageIndex -= !isNext;
  LKLogger::Log(fmt::format("翻页完成 {}", curPageIndex));
  ShowPages();
  if (curPageIndex == PageCount() && !std::exchange(isFinishButtonShow, true)) Start(ShowFinishPage());
  PlayPage();
}

void PictureBookLoaderActivity::ShowPages() {
  pageCurl->Object().SetActive(isPlayingTurning);
  endPage->SetActive(curPageIndex == PageCount());
  for (int index = 0; index < PageCount(); ++index) {
    const bool turns = isPlayingTurning && index == curPageIndex - 1;
    SceneObject& page = pages[index]->Object();
    page.SetParent(turns ? sheet.Get() : pictureBookContent.Get());
    page.SetActive(turns || index == curPageIndex);
  }
}

// The end.

Routine PictureBookLoaderActivity::ShowFinishPage() {
  co_await Seconds(ActivitySoundManager::Play(lessonModule->titleSound) + 0.2);
  Tween::MoveLocal(finishBtn->Object(), finishBtnShowPos->transform.LocalPosition(), 0.5);
  co_await Seconds(std::max(ActivitySoundManager::Play(popupSound), 0.5f));
  ActivitySoundManager::Play(congratsVictoryGoodFinish);
}

void PictureBookLoaderActivity::OnTapFinishBtn(const Core::TapInfo&) {
  if (isPlayingTurning || std::exchange(isPlayEnding, true)) return;
  ActivitySoundManager::Play(clickPopupSound);
  isPageTurnEnable = false;
  Start(PlayBookClose());
}

Routine PictureBookLoaderActivity::PlayBookClose() {
  SceneObject& book = bookViewAnimator->Object();
  bookViewMask->Object().SetActive(true);
  co_await Tween::Fade(*bookViewMask, 1, 0.5);
  endPage->SetActive(false);
  bookViewBG->Object().SetActive(true);
  book.SetActive(true);
  bookViewAnimator->Play("OpenOld", 0);
  bookViewAnimator->SetNormalizedTime(1);
  co_await Tween::Fade(*bookViewMask, 0, 0.5);
  bookViewMask->Object().SetActive(false);
  Tween::TurnLocal(book, {0, 0, -4.8f}, 1);
  co_await Tween::Scale(book, 3.70766f, 1).Ease(Ease::InQuad);
  bookViewAnimator->Play("CloseOld");
  co_await Seconds(ActivitySoundManager::Play(bookFlipSoundLong) - 0.5);
  ActivitySoundManager::Play(bookSpinSound);
  co_await Until([this] { return bookViewAnimator->NormalizedTime() >= 1; });
  LKLogger::Log("书本关闭完成");
  CheckRewardAndFinish();
}

}  // namespace ZM::LK::LessonModulize
