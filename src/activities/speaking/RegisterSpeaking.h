#pragma once

namespace Inkleaf {

void RegisterSpeaking();

// Its parts.
void RegisterOpenVoice();
void RegisterTalks();
void RegisterFollowReading();
void RegisterPoems();
void RegisterPoemGames();
void RegisterWheel();
void RegisterRace();
void RegisterKaraoke();
void RegisterFilmTalk();

}  // namespace Inkleaf
