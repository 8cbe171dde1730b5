#include "speech/service/RuvoVoiceAndroid.h"

#include "engine/assets/Resources.h"
#include "engine/fields/Records.h"
#include "engine/scene/SceneObject.h"
#include "speech/service/RuvoVoiceRecords.h"

#include <fmt/ranges.h>

namespace ZM::RuvoVoice {

void RuvoVoiceAndroid::InitSDK() {
  const auto settings = engine::Resources::Load<RuvoVoiceSettingsRuntime>("RuvoVoiceSettingsRuntime");
  plugIn = engine::NativeObject::New(plugInClass);
  unanswered = 0;
  // Not valid JSON, because the plug-in expects values without quotation marks. Never log this text: it contains our
  // keys.
  Call("initSDK",
       fmt::format(R"({{"appId":{},"appKey":{},"accessId":{},"accessKey":{},"engineObject":{},)"
                   R"("onSDKInitialized":OnSDKInitialized,)"
                   R"("onSDKEvalAsrPartialResults":OnSDKEvalAsrPartialResults,)"
                   R"("onSDKEvalAsrFinalResults":OnSDKEvalAsrFinalResults,)"
                   R"("onSDKEvalAsrUpdateVolume":OnSDKEvalAsrUpdateVolume}})",
                   settings->appId, settings->appKey, settings->accessId, settings->accessKey, Object().Name()));
}

void RuvoVoiceAndroid::StartEvaluation(const std::string& text, bool, bool) { Evaluate({.text = text}); }

void RuvoVoiceAndroid::StartKeywordsEvaluation(const std::vector<std::string>& keywords, bool isMultiSentence, bool,
                                               bool) {
  Evaluate({.text = fmt::to_string(fmt::join(keywords, "|")),
            .core_type = isMultiSentence ? RuvoVoiceAndroidInput::forKeywords : RuvoVoiceAndroidInput::forText});
}

void RuvoVoiceAndroid::Evaluate(const RuvoVoiceAndroidInput& input) {
  if (plugIn) ++unanswered;
  Call("startEvaluation", engine::WriteRecord(input));
}

void RuvoVoiceAndroid::SetVeeManagerConfig(int autoCut, int frontTime, int backTime, int speechTimeout) {
  const auto upTo = [](int value, int most) { return value > most ? -1 : value; };
  Call("setParams", autoCut == 0 ? -1 : autoCut, upTo(frontTime, 90), upTo(backTime, 90), upTo(speechTimeout, 299));
}

}  // namespace ZM::RuvoVoice
