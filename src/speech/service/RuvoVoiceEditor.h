#pragma once

#include "engine/files/MemoryFile.h"
#include "engine/native/NativeStandIn.h"
#include "engine/sound/Microphone.h"
#include "speech/hearing/VoiceJudge.h"
#include "speech/service/SimulatedEar.h"

#include <deque>
#include <list>

namespace ZM::RuvoVoice {

/// Stands in for the Android plug-in of the speech SDK on a desktop. It records from the real microphone. A VoiceJudge
/// scores the recording or, if that isn't possible, a SimulatedEar. Testers can enter scores by keyboard after pressing
/// Backspace: see docs/authoring/speaking.md.
class RuvoVoiceEditor : public engine::NativeStandIn {
 public:
  static constexpr double syllableTime = 0.4;  // seconds for each syllable of a script's voice

  RuvoVoiceEditor();

  /// Returns the instance that is recording now, or null.
  static RuvoVoiceEditor* Listening();
  /// Returns whether it is recording although there is no microphone.
  static bool IsDeaf();
  /// For scripts: simulates a missing microphone from now on.
  static void Unplug();

  // These simulate a voice for scripts, until the recording ends. The loudness is 0 to 1.
  void Say(std::string_view words, int score, float loudness);
  /// Simulates a voice without words, which is scored like a real one.
  void Hum(double seconds, float loudness);
  /// Call this during a recording. Uses this sound instead of the microphone, and scores it like a real voice. Returns
  /// its length.
  double PlayIntoMicrophone(std::shared_ptr<const engine::AudioClip> clip);
  /// Call this during a recording. Returns the expected keywords or characters.
  const std::vector<std::string>& Expected() const { return ear.value().Expected(); }
  bool IsSpeaking() const { return voice.time < voice.length; }

 private:
  struct Voice {
    std::u32string words;
    int score = 0;
    float loudness = 0;
    double length = 0, time = 0;
    std::size_t heard = 0;
  };
  struct Message {
    std::string method, text;
    bool isPending = false;  // the text isn't known yet, so later messages wait
  };
  /// A recording that has ended, while its last words are still being scored.
  struct Ending {
    SimulatedEar ear;
    std::unique_ptr<VoiceJudge> judge;
  };

  void InitSDK(const std::string& settings);
  void StartEvaluation(const std::string& input);
  void StopEvaluation();
  void SetMode() {}  // the simulation has no online mode
  void SetParams(int autoCut, int frontTime, int backTime, int speechTimeout);

  void Listen();
  void JudgeWith(std::shared_ptr<const SoundNet> net);
  void EndWith(Message& result);
  void LendVoice(std::span<float> samples);
  void MeasureRoom(double seconds);
  int Volume() const { return Volume(microphone.Level()); }
  int Volume(int level) const;
  void WatchForPause(int volume, double seconds);
  void ReadKeys();
  void ScoreNext(int score, const char* what);
  bool IsCutOff() const;
  void Tell(std::string method, std::string text);
  void Flush();

  std::string engineObject;
  // messages to the application, which are sent in order: those after a recording wait for its file
  std::deque<Message> outbox;
  engine::Microphone microphone;
  std::optional<SimulatedEar> ear;    // set during a recording
  std::unique_ptr<VoiceJudge> judge;  // scores a real voice; null if only its length and loudness count
  std::list<Ending> endings;
  bool isForKeywords = false;
  // the latest ones, in memory: children's voices aren't stored on the disk
  std::deque<std::shared_ptr<engine::MemoryFile>> recordings;
  Voice voice;
  double room = 30;                 // the background noise on the microphone's scale
  double volumeTold = 0;            // the recording's length in seconds when the volume was sent last
  double voiced = 0;                // seconds of voice in the recording
  int loudest = 0;                  // its highest level
  std::optional<double> lastVoice;  // the recording's length when the last word ended
  int frontTime = -1, backTime = -1, speechTimeout = -1;

  bool testMode = false;
  int testVolume = 10, testScore = 50;
};

}  // namespace ZM::RuvoVoice
