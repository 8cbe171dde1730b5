#include "activities/speaking/follow/NewFollowReadString.h"

#include "lesson/chains/PlayChain.h"

namespace Inkleaf {

using engine::Routine;

void NewFollowReadString::Initialize() {
  GeneralRecordStringActivity::Initialize();
  Recorder().multiRecord = Reading().Rules().playsAllLines;
  Reading().InitializeLines();
}

void NewFollowReadString::StartPractice() {
  GeneralRecordStringActivity::StartPractice();
  practising = Start(Practise());
}

void NewFollowReadString::PlayStarSpot() {
  if (Reading().Rules().starSpot) GeneralRecordStringActivity::PlayStarSpot();
}

RecordType NewFollowReadString::GetRecordType() const {
  return dynamic_cast<const LineReading&>(*this).Rules().isPoem ? RecordType::Poem : RecordType::ReadString;
}

Routine NewFollowReadString::Practise() {
  co_await Reading().ReadAllLines(questionSound, [this] { return Listen(); });
  if (recordManager->HasCorrectAnswer()) co_return co_await FinishLogic();
  StopStarSpot();  // there was nothing to say
  CheckRewardAndFinish();
}

Routine NewFollowReadString::FinishNow() {
  practising.Stop();
  recordManager->RecordEnd();
  co_await ZM::LK::Core::PlayChain(Reading().OnFinishCallback);
  CheckRewardAndFinish();
}

Routine NewFollowReadString::Listen() {
  listening = true;
  StartReadString(Reading().CurrentLine().text);
  co_await engine::While([this] { return listening; });
}

}  // namespace Inkleaf
