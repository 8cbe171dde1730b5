#include "activities/speaking/follow/LineReading.h"

#include "activities/general/parts/QuestionCard.h"
#include "engine/base/Utf8.h"
#include "engine/sound/SpokenLine.h"
#include "lesson/chains/PlayChain.h"
#include "lesson/sound/ActivitySoundManager.h"

namespace Inkleaf {

using engine::Routine;
using engine::Seconds;
using ZM::LK::Core::PlayChain;

void LineReading::InitializeLines() {
  if (OnFinishCallback) OnFinishCallback->DoInitialize();
  lines = CollectLines();
  if (OnStartCallback) OnStartCallback->DoInitialize();
  for (Line& line : lines) line.text = TextOrWords(line.text, line.sound);
  if (lines.empty() || std::ranges::any_of(lines, &std::string::empty, &Line::text)) {
    engine::log::Error("{}: a text to read is missing", dynamic_cast<engine::Component&>(*this).Object().Name());
  }
  Rewind();
}

void LineReading::Rewind() {
  currentLineIndex = 0;
  weightSaid = weightOfAll = 0;
  if (!lines.empty()) ShowNothingSaid();
}

Routine LineReading::ReadAllLines(SoundAsset question, std::function<Routine()> listen) {
  const auto weightOf = [this](const Line& line) {
    return rules.weighsLength ? static_cast<float>(engine::utf8::Count(GetReadTextDict(line.text).readText)) : 1;
  };
  for (const Line& line : lines) weightOfAll += weightOf(line);

  co_await PlayChain(OnStartCallback);
  co_await Ask(question);
  for (int line = 0; line < std::ssize(lines); ++line) {
    currentLineIndex = line;
    currentText = GetReadTextDict(CurrentLine().text);
    lineHits.assign(engine::utf8::Count(currentText.readText), false);
    co_await PresentLine();
    if (!lineHits.empty()) co_await listen();
    weightSaid += ShareOfHits(lineHits) * weightOf(CurrentLine());
    co_await ConcludeLine();
  }
  co_await ConcludeAll();
  co_await PlayChain(OnFinishCallback);
}

Routine LineReading::Ask(SoundAsset question) {
  if (!question) co_return;
  co_await Seconds(rules.questionDelay);
  co_await Seconds(ZM::LK::Core::ActivitySoundManager::Play(question));
}

void LineReading::Hear(int index, int score, std::optional<int> volume) {
  lineHits.at(index) = true;
  ShowHit(index, score, volume);
}

void LineReading::ForgetLine() {
  lineHits.assign(lineHits.size(), false);
  ShowLineUnsaid();
}

int LineReading::StarsOfLines() const {
  const float score = ScoreOfLines() + 1e-5f;  // compensates for rounding errors
  return score >= 0.7f ? 3 : score >= rules.twoStars ? 2 : 1;
}

std::string PinyinOf(const LineReading::Line& line) {
  const auto spoken = line.sound ? engine::SpokenLine::Read(line.sound->name) : std::nullopt;
  if (!spoken) return {};
  const bool same = line.text.empty() || GetReadTextDict(spoken->text).readText == GetReadTextDict(line.text).readText;
  return same ? spoken->reading : "";
}

std::string PinyinOf(const std::vector<LineReading::Line>& lines) {
  std::string all;
  for (const auto& line : lines) {
    const std::string reading = PinyinOf(line);
    if (reading.empty()) return {};
    all += reading + " ";
  }
  return all;
}

}  // namespace Inkleaf
