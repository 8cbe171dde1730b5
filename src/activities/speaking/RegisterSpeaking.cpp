#include "activities/speaking/RegisterSpeaking.h"

void Inkleaf::RegisterSpeaking() {
  RegisterOpenVoice();
  RegisterTalks();
  RegisterFollowReading();
  RegisterPoems();
  RegisterPoemGames();
  RegisterWheel();
  RegisterRace();
  RegisterKaraoke();
  RegisterFilmTalk();
}
