#include "engine/fields/RegisterClass.h"
#include "engine/native/NativeClasses.h"
#include "speech/service/RuvoVoiceAndroid.h"
#include "speech/service/RuvoVoiceEditor.h"

void RegisterSpeechService() {
  using namespace ZM::RuvoVoice;
  engine::RegisterClasses<RuvoVoiceAndroid, RuvoVoiceSettingsRuntime>();
  engine::NativeClasses::Add<RuvoVoiceEditor>(RuvoVoiceAndroid::plugInClass);
}
