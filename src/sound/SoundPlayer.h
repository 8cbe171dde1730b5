#pragma once

#include "engine/base/Event.h"
#include "sound/SoundEventIDGenerator.h"
#include "sound/SoundEventPool.h"
#include "sound/SoundList.h"

#include <functional>
#include <memory>
#include <string>
#include <vector>

namespace ZMCommon {

/// Plays the sounds of its lists by name:
///
///     const int id = player.Play("correct", Bind(this, &Card::OnPraised));
///     player.Stop(id);
///
/// The id of a sound is valid until the end of the frame in which the sound ends. A sound that fades out continues for
/// a while after it was stopped.
/// Of all players together only one voice speaks at a time: a new line stops the one before.
class SoundPlayer : public engine::Component {
 public:
  using Handler = engine::Callback<int>;  // with the id

  bool playMusic = false;                          // all that it plays is music
  std::vector<engine::Ref<SoundList>> soundLists;  // the first one that has the name is used
  int soundEventPoolSize = 10;
  bool autoInitialize = true;

  engine::Event<int> OnSoundComplete;

  virtual void Initialize();

  /// Returns the sound's id, or -1 if no list has the name. With a parent it is played at that object's position,
  /// also when it moves.
  /// onSoundComplete is called when it is over, and onSoundStop when it is stopped by its id and begins to fade away.
  int Play(const std::string& name, engine::SceneObject* parent, glm::vec3 position, Handler onSoundComplete = {},
           Handler onSoundStop = {});
  int Play(const std::string& name, Handler onSoundComplete = {}, Handler onSoundStop = {});
  int Play(const std::string& name, engine::SceneObject* parent, Handler onSoundComplete = {},
           Handler onSoundStop = {});
  int Play(const std::string& name, glm::vec3 position);

  // Methods with a name apply to all sounds of that name. A fade of -1 uses the sound's own setting.
  void Stop(int soundEventID, float fadeout = -1);
  void Stop(const std::string& name, float fadeout = -1);
  void StopAll();
  /// Fades to silence, but the sound continues.
  void Mute(int soundEventID, float fadeout = -1);
  void Mute(const std::string& name, float fadeout = -1);
  void UnMute(int soundEventID, float fadein = -1);
  void UnMute(const std::string& name, float fadein = -1);
  bool IsSoundPlaying(int soundEventID) const { return Find(soundEventID) != nullptr; }
  bool IsSoundPlaying(const std::string& name) const;
  /// Returns false if the sound has ended in this frame, or is fading out after it was stopped.
  bool IsSoundGoingOn(const std::string& name) const;

  /// Ends a running fade. Does nothing unless `stopFade` is set.
  void SetVolume(int soundEventID, float volume, bool stopFade);
  void SetVolumeForSoundPlayer(float volume, bool stopFade);
  void SetPitch(int soundEventID, float pitch);
  /// 0 is the start of the clip and 1 its end.
  void SetNormalizedTime(int soundEventID, float normalizedTime);

  // -1 when there is no such sound.
  float GetVolume(int soundEventID) const;
  float GetTargetVolume(int soundEventID) const;
  float GetNormalizedTime(int soundEventID) const;
  bool IsFadingIn(int soundEventID) const;
  bool IsFadingOut(int soundEventID) const;
  /// The clip's length in seconds; 0 if there is no such sound or it has no clip.
  float GetClipLength(int soundEventID) const;

  /// For code that plays the sound without this player. It must give the audio source back afterwards.
  std::optional<Sound> GetSound(const std::string& soundName);
  const std::vector<engine::Ref<SoundList>>& GetSoundList() const { return soundLists; }
  /// Call this before the player is initialized.
  void SetSoundList(std::vector<engine::Ref<SoundList>> lists) { soundLists = std::move(lists); }

  // These apply to all players.
  /// Stops the line that is being spoken, for a voice that isn't played by a SoundPlayer.
  static void HushVoice();
  static void ToggleSoundsMute(bool mute);
  static void ToggleMusicMute(bool mute);
  static bool AreSoundsMuted();
  static engine::Event<bool>& onSoundsMute();
  static engine::Event<bool>& onMusicMute();
  static float RelativeVolume();
  static void SetRelativeVolume(float volume);  // 0 to 1

  void OnCreated() override;
  void OnFrame() override;
  void OnLateFrame() override { CleanCompletedSoundEvents(); }

 private:
  using SoundEvent = SoundInternal::SoundEvent;

  SoundEvent* Find(int soundEventID) const;
  bool IsOver(int soundEventID) const;
  SoundEvent* FindRunning(int soundEventID) const { return IsOver(soundEventID) ? nullptr : Find(soundEventID); }
  void ForEachRunning(const std::function<void(SoundEvent&)>& call);
  void ForEachRunning(const std::string& name, const std::function<void(SoundEvent&)>& call);
  bool IsMuted(const SoundInfo& sound) const;
  void FollowSwitches();
  void TakeTurn(const SoundEvent& event);
  void OnSoundEventComplete(SoundEvent& event);
  void CleanCompletedSoundEvents();

  bool initialized = false;
  SoundInternal::SoundEventIDGenerator eventIDGenerator;
  SoundInternal::SoundEventPool soundEventPool{0};
  std::vector<std::unique_ptr<SoundEvent>> curPlayingTraceableSounds;
  std::vector<int> soundEventsToStop;  // those that have ended since the last late frame
};
ENGINE_DESCRIBE(SoundPlayer, (engine::Component), (playMusic, soundLists, soundEventPoolSize, autoInitialize, StopAll))

}  // namespace ZMCommon

namespace Inkleaf {
using ZMCommon::SoundPlayer;
}
