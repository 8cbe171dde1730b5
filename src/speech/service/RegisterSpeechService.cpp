#include "activities/speech/RegisterSpeech.h"
#include "speech/service/RuvoVoiceAndroid.h"
#include "speech/service/RuvoVoiceEditor.h"
#include "engine/fields/RegisterClass.h"
#include "engine/native/NativeClasses.h"

void Inkleaf::RegisterSpeechService() {
  using namespace ZM::RuvoVoice;
  engine::RegisterClasses<RuvoVoiceAndroid, RuvoVoiceSettingsRuntime>();
  engine::NativeClasses::Add<RuvoVoiceEditor>(RuvoVoiceAndroid::plugInClass);
  AddSpeechWords();
}
