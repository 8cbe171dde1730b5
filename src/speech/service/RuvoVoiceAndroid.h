#pragma once

#include "engine/assets/DataAsset.h"
#include "engine/native/NativeObject.h"
#include "speech/service/RuvoVoiceSDK.h"

#include <optional>

namespace ZM::RuvoVoice {

struct RuvoVoiceAndroidInput;

/// Our keys for the vendor's SDK: assets/data/RuvoVoiceSettingsRuntime.json.
struct RuvoVoiceSettingsRuntime : engine::DataAsset {
  std::string appId, appKey, accessId, accessKey;
};
ENGINE_DESCRIBE(RuvoVoiceSettingsRuntime, (engine::DataAsset), (appId, appKey, accessId, accessKey))

/// Calls the SDK through its Android plug-in, which ignores the arguments for pinyin and polyphones.
class RuvoVoiceAndroid : public RuvoVoiceSDK {
 public:
  static constexpr const char* plugInClass = "com.zumoko.ruvovoice.RuvoVoiceSDK";

  void InitSDK() override;
  void StartEvaluation(const std::string& text, bool isPinyin, bool polyPhone) override;
  void StartKeywordsEvaluation(const std::vector<std::string>& keywords, bool isMultiSentence, bool isPinyin,
                               bool polyPhone) override;
  void StopEvaluation() override { Call("stopEvaluation"); }
  void SetOnline() override { Call("setOnlineMode"); }
  void SetOffline() override { Call("setOfflineMode"); }
  void SetVeeManagerConfig(int autoCut, int frontTime, int backTime, int speechTimeout) override;

 private:
  void Evaluate(const RuvoVoiceAndroidInput& input);
  void Call(std::string_view method, const auto&... arguments) const {
    if (plugIn) plugIn->Call(method, arguments...);
  }

  std::optional<engine::NativeObject> plugIn;
};
ENGINE_DESCRIBE(RuvoVoiceAndroid, (RuvoVoiceSDK), ())

}  // namespace ZM::RuvoVoice
