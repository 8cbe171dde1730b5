#pragma once

namespace Inkleaf {

void RegisterSpeaking();

// Its parts.
void RegisterOpenVoice();
void RegisterTalks();
void RegisterFollowReading();
void RegisterPoems();
void RegisterPoemGames();

}  // namespace Inkleaf
