#include "activities/speech/RegisterSpeech.h"

void Inkleaf::RegisterSpeech() {
  RegisterSpeechService();
  RegisterSpeechWidgets();
  RegisterRecording();
  RegisterSpeakingBases();
  RegisterVoiceActivities();
}
