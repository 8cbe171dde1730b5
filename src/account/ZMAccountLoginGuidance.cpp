/*
 * Plays the spoken request to sign in and keeps the sound's id in the world, so that a later stop
 * can end it from anywhere.
 */
#include "account/ZMAccountLoginGuidance.h"

#include "engine/fields/Enum.h"
#include "engine/scene/World.h"
#include "framework/sound/ZMBaseSFXPlayer.h"

#include <utility>

using engine::AudioClip;
using engine::Resources;
using ZM::Base::ZMBaseSFXPlayer;

namespace ZM::Account {
namespace {

constexpr const char* kFolder = "LoginGuidance";
// Used for all languages without a recording.
constexpr auto kMandarin = "teacher: 请爸爸妈妈来登录。[qǐng bà ba mā ma lái dēng lù]";

struct Guidance {
  int CurrentSoundID = 0;
};
int& CurrentSoundID() { return engine::World::Get().Part<Guidance>().CurrentSoundID; }

}  // namespace

void ZMAccountLoginGuidance::PlayGuidanceRequiredSFX(bool isLocalized, Base::ZMBaseLanguage specificLanguage,
                                                     bool ignoreGameSFXState) {
  // Either the sound player picks the recording for the language, or the caller's language names
  // the file inside the folder.
  auto clip = isLocalized ? ZMBaseSFXPlayer::GetLocalizedClip(kFolder)
                          : Resources::Load<AudioClip>(std::string(kFolder) + "/" + engine::EnumName(specificLanguage));
  // Both ways can come back without a clip, so the fallback follows them.
  if (!clip) clip = Resources::Load<AudioClip>(kMandarin);
  CurrentSoundID() = ZMBaseSFXPlayer::Instance().PlaySFX(clip, ignoreGameSFXState);
}

void ZMAccountLoginGuidance::StopGuidanceRequiredSFX() {
  // The id is reset as it is handed over, so a second stop doesn't pass the old one again.
  ZMBaseSFXPlayer::Instance().StopSFX(std::exchange(CurrentSoundID(), 0));
}

}  // namespace ZM::Account
