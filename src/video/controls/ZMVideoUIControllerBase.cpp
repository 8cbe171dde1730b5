/*
 * Connects a film's widgets with the player above them. Initialize collects the widgets, adds the
 * handlers and sets the first look; after that, the player's events drive the display, and presses
 * and drags go back to the player. Two flags decide what is seen: visible for the controls as a
 * group, and playKeyStays for a play button that outlasts them. OnLateFrame hides the controls
 * after a time without input.
 */
#include "video/controls/ZMVideoUIControllerBase.h"

#include "engine/run/InLanguage.h"
#include "engine/scene/Time.h"
#include "engine/ui/Canvas.h"
#include "video/player/ZMVideoPlayerLogger.h"

namespace Inkleaf {

using engine::Include;
using engine::Ref;
using enum VideoPlayerState;

void ZMVideoUIControllerBase::OnCreated() {
  if (initializeOnAwake) Initialize();
}

void ZMVideoUIControllerBase::Initialize() {
  // A second call would add the handlers again, and a press would reach the player twice.
  if (player) return;
  player = Object().GetAbove<IZMVideoController>();
  GetVideoComponentsReferences();
  WarnOfMissingWidgets();

  for (const auto& button : videoButtons) button->OnPress.Add(this, &ZMVideoUIControllerBase::ControlButton_OnPress);
  if (videoBar) videoBar->Initialize();
  // The cast gives null for a bar that only shows progress, or if there is no bar, so no drag
  // handlers are added then.
  if (auto* bar = dynamic_cast<ZMVideoDraggedBar*>(videoBar.Get())) {
    bar->OnDragStart.Add(this, &ZMVideoUIControllerBase::OnScrollbarDrag);
    bar->OnDrag.Add(this, &ZMVideoUIControllerBase::OnScrollbarDrag);
    bar->OnDragEnd.Add(this, &ZMVideoUIControllerBase::OnScrollbarDragEnd);
  }
  if (qualitySelector) {
    qualitySelector->Initialize();
    qualitySelector->OnQualitySelected.Add(this, [this](const std::string& name) { player->OnQualitySelected(name); });
    player->OnVideoQualitiesChanged.Add(qualitySelector.Get(), &ZMVideoQualitySelector::SetQualityOptions);
  }
  player->OnVideoPlayerStateChanged.Add(this, &ZMVideoUIControllerBase::OnVideoPlayerStateChanged);
  player->OnVideoPlaybackStarted.Add(this, [this](const std::string&) { FadeUI(true, false); });
  player->OnUpdatedFrame.Add(this, &ZMVideoUIControllerBase::OnUpdatedVideoFrame);
  player->OnPredownloadProgress.Add(
      this, [this](float progress) { SetMessage(fmt::format("Loading Video {:02.0f}", progress * 100)); });
  player->SetUIController(*this);

  // The widgets start without an error and with the controls hidden, so only the widgets for the
  // time before loading are faded in.
  ShowError(false);
  Hide();
  FadePreLoadUI(false, false);
}

// Inactive objects are searched too, because a widget may be hidden at the start. If several
// widgets have the same role, the last one found is used.
void ZMVideoUIControllerBase::GetVideoComponentsReferences() {
  for (auto* button : Object().GetAllBelow<ZMVideoButton>(Include::Inactive)) {
    videoButtons.emplace_back(button);
    if (button->videoButtonType == VideoButtonType::Play) playButton = button;
    if (button->videoButtonType == VideoButtonType::Pause) pauseButton = button;
  }
  for (auto* text : Object().GetAllBelow<ZMVideoText>(Include::Inactive)) {
    if (text->videoTextType == VideoTextType::InfoMessage) messageText = text;
    if (text->videoTextType == VideoTextType::CurrentTime) currentTimeText = text;
    if (text->videoTextType == VideoTextType::VideoDuration) durationTimeText = text;
  }
  for (auto* image : Object().GetAllBelow<ZMVideoImage>(Include::Inactive)) {
    if (image->videoImageType == VideoImageType::Error) errorImage = image;
  }
  // Comes after the search for buttons, because it must recognise play and pause. Their fadeables
  // stay out of both lists, otherwise FadeUI would show the two buttons together.
  for (auto* fadeable : Object().GetAllBelow<ZMVideoFadeable>(Include::Inactive)) {
    const auto* button = fadeable->Object().Get<ZMVideoButton>();
    if (button && (playButton == button || pauseButton == button)) {
      fadeable->Fade(true, true);  // hidden until Offer shows it
    } else {
      (fadeable->preLoading ? preLoadFadeables : videoFadeables).emplace_back(fadeable);
    }
  }
  videoBar = Object().GetBelow<ZMVideoBar>(Include::Inactive);
  qualitySelector = Object().GetBelow<ZMVideoQualitySelector>(Include::Inactive);
}

void ZMVideoUIControllerBase::WarnOfMissingWidgets() const {
  constexpr auto ofButtons = " or if it's already setup, to have it inheriting from ZMVideoButton";
  const std::tuple<bool, const char*, const char*> widgets[] = {{!playButton, "play button", ofButtons},
                                                                {!pauseButton, "pause button", ofButtons},
                                                                {!messageText, "message text", ""},
                                                                {!currentTimeText, "current time text", ""},
                                                                {!durationTimeText, "duration time text", ""},
                                                                {!errorImage, "error image", ""},
                                                                {!videoBar, "video scroll bar", ""}};
  // A missing widget is only worth a warning, because the code that uses these widgets checks for
  // null.
  for (const auto& [missing, what, more] : widgets) {
    if (!missing) continue;
    ZMLogger::LogWarning(
        ZMVideoPlayerLogger::Tag(ZMVideoPlayerLogger::name),
        fmt::format("There is no {} setup for the ZMVideoPlayer. Make sure that this is intended{}.", what, more));
  }
}

// Showing and hiding.

void ZMVideoUIControllerBase::FadeUI(bool fadeOut, bool immediate) {
  if (auto* canvas = engine::Canvas::Of(Object())) canvas->order = fadeOut ? frontLayerOrder : backLayerOrder;
  for (const auto& fadeable : videoFadeables) fadeable->Fade(fadeOut, immediate);
  // If the play button is to stay, it is faded in even while the other controls fade out.
  if (switchButtonFadable) switchButtonFadable->Fade(fadeOut && !playKeyStays, immediate);
  visible = !fadeOut;
  if (visible) UpdateNextTimeToHideUI();
}

// The flag must be cleared first, otherwise FadeUI would keep the play button.
void ZMVideoUIControllerBase::Hide() {
  playKeyStays = false;
  FadeUI(true, true);
}

void ZMVideoUIControllerBase::FadePreLoadUI(bool fadeOut, bool immediate) {
  for (const auto& fadeable : preLoadFadeables) fadeable->Fade(fadeOut, immediate);
}

void ZMVideoUIControllerBase::UpdateNextTimeToHideUI() { nextTimeToHideUI = engine::Time::Now() + timeToHideControlUI; }

void ZMVideoUIControllerBase::OnLateFrame() {
  if (timeToHideControlUI <= 0 || !visible || isVideoBarBeingDragged) return;
  // The time counts twice, because nextTimeToHideUI already contains it. With 2 seconds and a
  // touch at 10, nextTimeToHideUI is 12 and the controls are hidden after 14.
  if (engine::Time::Now() > nextTimeToHideUI + timeToHideControlUI) FadeUI(true, false);
}

void ZMVideoUIControllerBase::OnFixedStep() {
  if (bufferingSlider && player) bufferingSlider->SetValue(player->GetBufferingProgress());
}

void ZMVideoUIControllerBase::OnVideoPlayerStateChanged(VideoPlayerState state) {
  if (bufferingLoading) bufferingLoading->SetActive(state == Buffering);
  // Set before the switch, because FadeUI reads it there.
  playKeyStays = state == Ready || state == Paused;
  switch (state) {
    case Preparing: visible = false; break;
    case Error:
      SetMessage(engine::InLanguage("Something is wrong with your connection", "网络连接有问题"));
      return ShowError(true);
    case Ready:
      ShowError(false);  // clears the previous film's error
      FadeUI(false, false);
      FadePreLoadUI(true, true);
      return Offer(playButton);
    case Playing:
    // When paused, the fade below hides the other controls, but the play button just offered stays
    // because of playKeyStays. During a drag nothing is faded, so that the bar doesn't vanish
    // under the finger.
    case Paused: Offer(state == Playing ? pauseButton : playButton); [[fallthrough]];
    case Cancelled:
    case Finished:
      if (!isVideoBarBeingDragged) FadeUI(true, false);
      break;
    default: break;
  }
}

// An error also blocks the bar and the buttons until Ready calls this with false.
void ZMVideoUIControllerBase::ShowError(bool on) {
  if (errorImage) errorImage->Show(on);
  if (videoBar) videoBar->SetEnable(!on);
  for (const auto& button : videoButtons) button->SetEnable(!on);
}

// The old button is faded out before the reference is replaced, because afterwards nothing here
// would lead to it. Null leaves no button on offer.
void ZMVideoUIControllerBase::Offer(const Ref<ZMVideoButton>& button) {
  if (switchButtonFadable) switchButtonFadable->Fade(true, false);
  switchButtonFadable = button ? button->Object().Get<ZMVideoFadeable>() : nullptr;
  if (switchButtonFadable) switchButtonFadable->Fade(false, false);
}

void ZMVideoUIControllerBase::OnUpdatedVideoFrame(float currentTime, float duration) {
  // During a drag the bar belongs to the user, but the time texts below are still updated.
  if (videoBar && !isVideoBarBeingDragged) videoBar->UpdateCurrentTime(currentTime / duration);
  if (currentTimeText) currentTimeText->SetText(GetTimeString(currentTime));
  if (durationTimeText) durationTimeText->SetText(GetTimeString(duration));
}

std::string ZMVideoUIControllerBase::GetTimeString(float seconds) {
  // Fractions are cut off, so 65.9 gives "01:05". Minutes aren't split into hours: 3725 seconds
  // give "62:05".
  const int whole = static_cast<int>(seconds);
  return fmt::format("{:02}:{:02}", whole / 60, whole % 60);
}

void ZMVideoUIControllerBase::SetMessage(const std::string& message) {
  if (messageText) return messageText->SetText(message);
  ZMVideoPlayerLogger::Log(
      "The ZMVideoText is not setup for handling the Video Player messages! \n"
      "The message that was supposed to be shown in the Video Player message container was: " +
      message);
}

// Input.

void ZMVideoUIControllerBase::ControlButton_OnPress(VideoButtonType type) {
  const VideoPlayerState state = player->State();
  // Includes a film that hasn't started yet, because its controls may have been hidden after a while.
  const bool hasControls = state == Ready || state == Playing || state == Paused || state == Finished;
  // FadeUI sets visible, so this tap passes the check below and is sent to the player as well.
  if (type == VideoButtonType::VideoArea && hasControls) FadeUI(false, false);
  // Presses on hidden controls are ignored, except on a play button that has stayed.
  if (!visible && !(type == VideoButtonType::Play && playKeyStays)) return;
  UpdateNextTimeToHideUI();
  player->OnPressedUIButton(type);
}

void ZMVideoUIControllerBase::OnScrollbarDrag(float value) {
  // Set even if the controls are hidden, because it also stops playback from moving the bar and
  // OnLateFrame from hiding the controls.
  isVideoBarBeingDragged = true;
  if (!visible) return;
  UpdateNextTimeToHideUI();
  player->OnSeekToPosition(value);
}

void ZMVideoUIControllerBase::OnScrollbarDragEnd(float value) {
  // Sends the final position, which the bar may have held back as too long a jump. The flag is
  // cleared afterwards, because this call sets it.
  OnScrollbarDrag(value);
  isVideoBarBeingDragged = false;
}

}  // namespace Inkleaf
