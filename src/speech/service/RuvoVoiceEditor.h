#pragma once

#include "engine/files/MemoryFile.h"
#include "engine/native/NativeStandIn.h"
#include "engine/sound/Microphone.h"
#include "speech/hearing/VoiceJudge.h"
#include "speech/service/SimulatedEar.h"

#include <deque>
#include <list>

namespace ZM::RuvoVoice {

/// The speech SDK of the desktop, behind the name of the Android plug-in. It records for real, and a VoiceJudge scores
/// what it hears, or a SimulatedEar where that can't. For testers, Backspace hands them to the keyboard:
/// docs/authoring/speaking.md.
class RuvoVoiceEditor : public engine::NativeStandIn {
 public:
  static constexpr double syllableTime = 0.4;  // of a script's voice

  RuvoVoiceEditor();

  /// The one that records right now, or none.
  static RuvoVoiceEditor* Listening();
  /// It records, but the machine has no microphone.
  static bool IsDeaf();
  /// For scripts: from now on it has none.
  static void Unplug();

  // A voice that a script lends it, until the recording ends. The loudness is 0 to 1.
  void Say(std::string_view words, int score, float loudness);
  /// Without words, so that it is judged as a real one is.
  void Hum(double seconds, float loudness);
  /// While it listens: hears this sound in the microphone's place, and judges it like a real voice. Returns its length.
  double PlayIntoMicrophone(std::shared_ptr<const engine::AudioClip> clip);
  /// While it listens: what it hopes to hear.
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
    bool isPending = false;  // its text is still to come, and all behind it waits
  };
  /// A recording that has ended, and whose last words are still being judged.
  struct Ending {
    SimulatedEar ear;
    std::unique_ptr<VoiceJudge> judge;
  };

  void InitSDK(const std::string& settings);
  void StartEvaluation(const std::string& input);
  void StopEvaluation();
  void SetMode() {}  // it is always offline
  void SetParams(int autoCut, int frontTime, int backTime, int speechTimeout);

  void Listen();
  void JudgeWith(std::shared_ptr<const SoundNet> net);
  void EndWith(Message& result);
  void LendVoice(std::span<float> samples);
  void MeasureRoom(double seconds);
  int Volume() const;
  void ReadKeys();
  void ScoreNext(int score, const char* what);
  bool IsCutOff() const;
  void Tell(std::string method, std::string text);
  void Flush();

  std::string engineObject;
  std::deque<Message> outbox;  // what is said after a recording waits for its file, and keeps its turn
  engine::Microphone microphone;
  std::optional<SimulatedEar> ear;    // while it listens
  std::unique_ptr<VoiceJudge> judge;  // of what a real voice says; null where only its length and loudness count
  std::list<Ending> endings;
  bool isForKeywords = false;
  std::deque<std::shared_ptr<engine::MemoryFile>> recordings;  // the last ones: a child's voice never lies on the disk
  Voice voice;
  double room = 30;                 // how loud it is while nobody speaks, on the microphone's scale
  double volumeTold = 0;            // seconds of the recording,
  std::optional<double> lastVoice;  // as here
  int frontTime = -1, backTime = -1, speechTimeout = -1;

  bool testMode = false;
  int testVolume = 10, testScore = 50;
};

}  // namespace ZM::RuvoVoice
