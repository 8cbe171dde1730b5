#pragma once

#include "engine/base/Event.h"
#include "engine/fields/Describe.h"
#include "engine/scene/Component.h"
#include "sound/SoundPlayer.h"

#include <map>
#include <string>

namespace ZM::LK::Core {

/// Adds the sounds of the first sound player below it to the lesson.
class ActivitySoundCollecter : public engine::Component {
 public:
  engine::Ref<ZMCommon::SoundList> soundList;
  void Initialize();
};
ENGINE_DESCRIBE(ActivitySoundCollecter, (engine::Component), (soundList))

/// Plays the sounds of the current lesson by name. A sound with an interrupt order above 0 cuts off an earlier one,
/// unless that has a higher order.
class ActivitySoundManager : public engine::Component {
 public:
  using Handler = ZMCommon::SoundPlayer::Handler;

  engine::Ref<ZMCommon::SoundPlayer> soundPlayer;
  bool autoInitialize = false;  // for a scene without a lesson: it becomes the current one if there is none

  /// Makes this the current one. The stage's general player is used for sounds that the lesson doesn't have.
  void Intialize(ZMCommon::SoundPlayer* generalSoundPlayer);
  ZMCommon::SoundPlayer* GetSoundPlayer() const { return soundPlayer.Get(); }

  /// Adds a sound to the lesson's own, unless one of that name is known.
  void AddSound(const engine::Asset<ZMCommon::SoundInfo>& sound);
  void OnStarted() override;

  /// Returns null outside a lesson.
  static ActivitySoundManager* Instance();
  /// Raised with the name of each sound that starts.
  static engine::Event<const std::string&>& OnSoundPlay();

  /// Returns the length in seconds of the clip that started; 0 if none did.
  static float PlaySound(const std::string& soundName, engine::SceneObject* parent = nullptr, bool stopOldSound = false,
                         Handler onComplete = {}, Handler onStop = {});
  /// Plays a sound from its beginning. It needn't be in any list. Returns 0 for null.
  static float Play(const engine::Asset<ZMCommon::SoundInfo>& sound, engine::SceneObject* parent = nullptr);
  static void StopSound(const std::string& sound);
  static void MuteSound(const std::string& sound);
  static bool IsSoundPlaying(const std::string& sound);
  /// Whether any spoken line can be heard, from a lesson's list or not.
  static bool SomebodySpeaks();
  /// Returns null if there is no sound of this name.
  static engine::Asset<engine::AudioClip> GetCurrentAudioClip(const std::string& sound);

 private:
  void ForBothPlayers(const std::function<void(ZMCommon::SoundPlayer&)>& call) const;

  engine::Ref<ZMCommon::SoundPlayer> generalSoundPlayer;
  std::map<std::string, engine::Asset<ZMCommon::SoundInfo>> soundInfoDic;
};
ENGINE_DESCRIBE(ActivitySoundManager, (engine::Component), (soundPlayer, autoInitialize))

}  // namespace ZM::LK::Core
