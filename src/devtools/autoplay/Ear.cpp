#include "devtools/autoplay/Ear.h"

#include "engine/scene/World.h"

namespace Inkleaf {
namespace {

using namespace engine;

// seconds at the end of a line that may be cut off or spoken over, because only the last syllable fades there
constexpr double kTail = 0.3 + SpokenLine::kBreath;
constexpr double kFading = 0.2;  // seconds for which an interrupted line may still be heard

}  // namespace

void Ear::Listen(bool childMoves) {
  const bool moveBegins = !std::exchange(childMoved, childMoves) && childMoves;
  if (moveBegins) answersBefore = std::exchange(answers, {});
  hasTried |= moveBegins;
  std::erase_if(lines, [&](Line& line) {
    line.interrupted |= moveBegins;
    const AudioSource* source = line.source.Get();
    if (source && source->IsSpeaking() && source->clip.Path() == line.name && source->PlaybackTime() >= line.heard) {
      line.heard = source->PlaybackTime();
      return false;
    }
    if (isPatient && line.length - line.heard > kTail && !line.interrupted && !childMoves)
      Warn(fmt::format("\"{}\" is cut off after {:.1f} of {:.1f} s", line.name, line.heard, line.length));
    return true;
  });
  for (AudioSource* source : World::Get().FindAll<AudioSource>()) {
    if (source->IsSpeaking() &&
        std::ranges::none_of(lines, [&](const Line& line) { return line.source.Get() == source; }))
      Begin(*source);
  }
  FindVoicesUnderOthers();
  if (SomebodySpeaks()) lastVoice = Time::Real();
}

double Ear::Silence() const { return Time::Real() - lastVoice; }

void Ear::ExpectQuestion() {
  hasTried = false;
  answers.clear();
  answersBefore.clear();
}

void Ear::Begin(AudioSource& source) {
  const std::string name = source.clip.Path();
  fmt::print("  {:.1f} {}\n", Time::Real(), name);
  if (!hasTried) questions.insert(name);
  if (questions.contains(name) && !answersBefore.contains(name)) lastAsked = Time::Real();
  answers.insert(name);
  lines.push_back({.source = &source, .name = name, .length = source.Length(), .interrupted = childMoved});
}

void Ear::FindVoicesUnderOthers() {
  for (std::size_t i = 0; i + 1 < lines.size(); ++i) {
    Line& line = lines[i];
    if (line.length - line.heard <= kTail || line.under > kFading) continue;
    line.under += Time::Delta();
    if (line.under > kFading) Warn(fmt::format("\"{}\" is said over \"{}\"", lines.back().name, line.name));
  }
}

void Ear::Warn(const std::string& text) const { log::Warning("{}: {}", step, text); }

}  // namespace Inkleaf
