#include "devtools/commands/Commands.h"
#include "engine/assets/Resources.h"
#include "engine/native/DeviceSettings.h"
#include "engine/run/ScriptCommands.h"
#include "engine/sound/AudioClip.h"
#include "speech/service/RuvoVoiceEditor.h"
#include "speech/service/VoiceActivityStaticVariables.h"

#include <cmath>

// Script commands that simulate speech.

namespace Inkleaf {

using namespace engine;
using ZM::RuvoVoice::RuvoVoiceEditor;

namespace {

bool MaySpeak() { return RuvoVoiceEditor::Listening() && VoiceActivityStaticVariables::Get().countDownFinished; }
bool IsOff() { return !RuvoVoiceEditor::Listening(); }

Routine Await(bool (*holds)(), double limit, std::string expected) {
  if (!co_await Until(holds, limit, &Time::Real)) {
    throw ScriptError(fmt::format("expected {} within {} s", expected, limit));
  }
}

Routine Speak(ScriptLine line) {
  constexpr double usualLoudness = 0.7;
  co_await Await(MaySpeak, 30, "somebody to listen");
  RuvoVoiceEditor& sdk = *RuvoVoiceEditor::Listening();
  if (line.command == "say") {
    sdk.Say(line.Text(0), static_cast<int>(std::lround(100 * line.Number(1, 0.9))),
            static_cast<float>(line.Number(2, usualLoudness)));
  } else {
    sdk.Hum(line.Number(0), static_cast<float>(line.Number(1, usualLoudness)));
  }
  co_await Until([] { return IsOff() || !RuvoVoiceEditor::Listening()->IsSpeaking(); });
  co_await NextFrame();  // until the last result has arrived
}

Routine PlaySound(ScriptLine line) {
  co_await Await(MaySpeak, 30, "somebody to listen");  // by then the step's own sounds are there
  const Asset<AudioClip> clip = Resources::Load<AudioClip>(line.Text(0));
  if (!clip) throw ScriptError("there is no such sound");
  co_await Seconds(RuvoVoiceEditor::Listening()->PlayIntoMicrophone(clip.Share()));
}

Routine CheckMicrophone(ScriptLine line) {
  const std::string& state = line.Text(0);
  if (state == "unasked") co_return DeviceSettings::Instance().SetInteger("android.permission.RECORD_AUDIO", -1);
  if (state == "missing") co_return RuvoVoiceEditor::Unplug();
  if (state != "on" && state != "off") throw ScriptError("expected on, off, unasked or missing");
  co_await Await(state == "on" ? MaySpeak : IsOff, line.Number(1, 20), "it to be " + state);
}

}  // namespace

void AddSpeechCommands() {
  ScriptCommands::Add({"say", "TEXT [SCORE] [LOUDNESS]",
                       "speaks as soon as the application listens, with this SCORE (0.9) and LOUDNESS (0.7)", Speak});
  ScriptCommands::Add({"hum", "SECONDS [LOUDNESS]", "speaks without words; evaluated like a real voice", Speak});
  ScriptCommands::Add(
      {"voice", "SOUND",
       "plays a sound as the microphone's input as soon as the application listens; evaluated like a real voice",
       PlaySound});
  ScriptCommands::Add(
      {"microphone", "STATE [SECONDS]",
       "waits until it is on or off, and fails after SECONDS (20); unasked: no permission yet; missing: no device",
       CheckMicrophone});
}

}  // namespace Inkleaf
