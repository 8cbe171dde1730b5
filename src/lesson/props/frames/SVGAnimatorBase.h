#pragma once

#include "common/collections/EventHelper.h"
#include "lesson/chains/ClipEvent.h"
#include "lesson/props/frames/SVGFramesClip.h"

#include <string>
#include <vector>

namespace ZM::LK::Core {

/// Plays frame animations by name, on any component of its object that shows a picture. Events of their frames start
/// interaction chains.
class SVGAnimatorBase : public engine::Component {
 public:
  std::vector<engine::Asset<SVGFramesClip>> clips;
  bool playOnStart = false;
  float startFrameProgress = 0;
  std::vector<ClipEvent> clipEventList;

  // A negative `resetProgress` keeps the current progress.
  void Play(float resetProgress = 0) { PlayAtIndex(0, resetProgress); }
  void Play(const std::string& clipName, float resetProgress = 0);
  void PlayAtIndex(int index, float resetProgress = 0);
  void PlayClip(engine::Asset<SVGFramesClip> clip, float resetProgress);
  void Stop() { isPlaying = false; }
  void StopCurrentClip() { Stop(); }
  void ResetToStart() { PauseAt(0); }
  /// Shows the picture at this progress of the current clip.
  void PauseAt(float progress);
  void SetToEndFrame() { ShowPage(static_cast<int>(pages.size()) - 1); }
  bool IsPlaying() const { return isPlaying; }
  bool IsPlaying(const std::string& clipName) const {
    return isPlaying && currentClip && currentClip->name == clipName;
  }

  const engine::Asset<SVGFramesClip>& CurrentClip() const { return currentClip; }
  float Progress() const { return currentNormalizedProgress; }
  void SetProgress(float value);
  float Time() const { return currentNormalizedProgress * duration; }
  void SetTime(float value) { SetProgress(value / duration); }
  float Duration() const { return duration; }
  void SetDuration(float value) { duration = value; }
  SVGFramesClip::LoopType LoopType() const { return loopType; }
  void SetLoopType(SVGFramesClip::LoopType value) { loopType = value; }

  void GotoNextFrame();
  void GotoNextFrame(const std::string& clipName);
  void ToggleDirection(bool forward) { playForward = forward; }
  void SetInitialClip(engine::Asset<SVGFramesClip> clip);

  /// The listeners get the name of each clip that has come to its end.
  void AddListener(Inkleaf::IEventListener<std::string>& listener) { eventHelper.AddListener(listener); }
  void RemoveListener(Inkleaf::IEventListener<std::string>& listener) { eventHelper.RemoveListener(listener); }
  void SendFinishEvent();

  void OnStarted() override;
  void OnFrame() override;

 private:
  const engine::Asset<SVGFramesClip>* FindClip(const std::string& clipName) const;
  void Advance(float part);
  void ShowPage(int page);
  void ShowProgress() { ShowPage(engine::PageTurning::PageAt(pages, currentNormalizedProgress)); }

  engine::Asset<SVGFramesClip> currentClip;
  std::vector<engine::FlipPage> pages;
  float currentNormalizedProgress = 0;
  float duration = 0;
  int shownPage = -1;
  bool isPlaying = false;
  bool playForward = true;
  SVGFramesClip::LoopType loopType = SVGFramesClip::LoopType::Once;
  Inkleaf::EventHelper<std::string> eventHelper;
};
ENGINE_DESCRIBE(SVGAnimatorBase, (engine::Component),
                (clips, playOnStart, startFrameProgress, clipEventList, Stop, ResetToStart, SetToEndFrame))

/// For a picture in the scene.
class SVGAnimator : public SVGAnimatorBase {};
ENGINE_DESCRIBE(SVGAnimator, (SVGAnimatorBase), ())
/// For an image of the user interface.
class SVGImageAnimator : public SVGAnimatorBase {};
ENGINE_DESCRIBE(SVGImageAnimator, (SVGAnimatorBase), ())

/// Starts the first clip at a chosen progress, so that equal objects don't move alike.
class SVGAnimatorRandom : public engine::Component {
 public:
  engine::Ref<SVGAnimator> tarAnimator;  // default: the one on the same object
  bool playOnStart = false;
  float startProgress = 0;

  void OnStarted() override;
};
ENGINE_DESCRIBE(SVGAnimatorRandom, (engine::Component), (tarAnimator, playOnStart, startProgress))

}  // namespace ZM::LK::Core
