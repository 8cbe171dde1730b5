#include "lesson/stage/timeline/TimelineReceivers.h"

#include "engine/scene/SceneObject.h"
#include "lesson/sound/ActivitySoundManager.h"

namespace ZM::LK::Core {

void TimelineSVGAnimator::OnStart(const std::string&, const std::string&) {
  for (const auto& animator : animators) animator->Play();
}

void TimelineSVGAnimator::OnEvaluate(const std::string&, const std::string&, float lerp) {
  for (const auto& render : renders) render->SetTint(render->Tint().WithAlpha(lerp));
}

void TimelineSoundPlayer::OnCreated() {
  if (soundPlayer) soundPlayer->Initialize();
}

void TimelineSoundPlayer::OnStart(const std::string& eventName, const std::string& eventParam) {
  if (!soundPlayer) return;
  if (eventName == "PlaySound") ActivitySoundManager::PlaySound(eventParam);
  if (eventName == "StopSound") soundPlayer->Stop(eventParam);
}

void TimelineTransformHelper::OnEvaluate(const std::string&, const std::string&, float lerp) {
  const engine::Transform &from = startTransform->transform, &to = endTransform->transform;
  const float part = glm::clamp(lerp, 0.f, 1.f);
  GetTransform().SetPosition(glm::mix(from.Position(), to.Position(), part));
  GetTransform().SetAngles(glm::mix(from.Angles(), to.Angles(), part));
  GetTransform().SetLocalScale(glm::mix(from.LocalScale(), to.LocalScale(), part));
}

void TimeLineController::DoInitialize() {
  InteractBehaviourTrigger::DoInitialize();
  if (playableDirector && !std::exchange(listening, true))
    playableDirector->stopped.Add(this, &TimeLineController::DoMyInteractFinish);
}

void TimeLineController::DoMyInteractLogic() {
  const bool played = Required(playableDirector, "playableDirector").IsPlaying();
  controlTimeline(timeLineActionType);
  if (!played && !playableDirector->IsPlaying()) DoMyInteractFinish();  // a timeline that doesn't run will never end
}

void TimeLineController::controlTimeline(const std::string& command) {
  engine::PlayableDirector& director = Required(playableDirector, "playableDirector");
  if (command == StartTimeLine) return director.Play();
  if (!director.IsPlaying()) return;
  if (command == StopTimeLine) director.SetSpeed(0);
  if (command == ToogleTimeLine) director.SetSpeed(director.Speed() == 0 ? 1 : 0);
}

}  // namespace ZM::LK::Core
