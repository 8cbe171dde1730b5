#pragma once

namespace Inkleaf {

void RegisterSpeech();

// Its parts.
void RegisterSpeechService();
void RegisterSpeechWidgets();
void RegisterRecording();
void RegisterSpeakingBases();
void RegisterVoiceActivities();
/// `say`, `hum` and `microphone`.
void AddSpeechWords();

}  // namespace Inkleaf
