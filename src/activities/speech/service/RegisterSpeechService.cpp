#include "activities/speech/RegisterSpeech.h"
#include "activities/speech/service/RuvoVoiceAndroid.h"
#include "activities/speech/service/RuvoVoiceEditor.h"
#include "engine/fields/RegisterClass.h"
#include "engine/native/NativeClasses.h"

void Inkleaf::RegisterSpeechService() {
  using namespace ZM::RuvoVoice;
  engine::RegisterClasses<RuvoVoiceAndroid, RuvoVoiceSettingsRuntime>();
  engine::NativeClasses::Add<RuvoVoiceEditor>(RuvoVoiceAndroid::plugInClass);
  AddSpeechWords();
}
