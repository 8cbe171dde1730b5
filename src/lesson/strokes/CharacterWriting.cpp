#include "lesson/strokes/CharacterWriting.h"

#include "engine/scene/Time.h"
#include "engine/stage/Picture.h"

namespace Inkleaf {

using engine::Callback;
using engine::Routine;
using engine::Seconds;

void CharacterWriting::InitRebuildSetup() {
  const bool first = !std::exchange(isInited, true);
  for (int i = 0; i < StrockCount(); ++i) {
    if (first) strocks[i]->InitEffect(DecoEffectType);
    strocks[i]->Setup(i);
    strocks[i]->OnDoneCallback = engine::Bind(this, &CharacterWriting::OnStrokeFinish);
  }
  Restart();
}

void CharacterWriting::Restart() {
  pending.Stop();
  currentPath = 0;
  isDone = false;
  for (const auto& stroke : strocks) stroke->Restart();
}

void CharacterWriting::DoStart(Callback<> onDone, StrokeCallback strockFinishCallback) {
  finishCallback = std::move(onDone);
  strockCallback = std::move(strockFinishCallback);
  InitRebuildSetup();
  StartWriting();
}

void CharacterWriting::StartWriting() {
  Restart();
  StartStrockDrawing(CurrentStroke());
}

void CharacterWriting::StartStrockDrawing(WritingStroke& stroke) {
  currentPath = stroke.StrokeIndex();
  stroke.StartDrawing();
}

void CharacterWriting::OnStrokeFinish(WritingStroke& stroke) {
  strockCallback(stroke.StrokeVO(), false);
  if (stroke.StrokeIndex() + 1 < StrockCount()) {
    currentPath = stroke.StrokeIndex() + 1;
    pending = Start(StartSoon());
    return;
  }
  isDone = true;
  finishCallback();
}

Routine CharacterWriting::StartSoon() {
  co_await Seconds(0.5);
  CurrentStroke().StartDrawing();
}

Routine CharacterWriting::StartWritingStrock(int strockIndex) {
  const engine::Ref<WritingStroke> stroke = strocks.at(strockIndex);
  bool written = false;
  engine::Owner listener;
  stroke->Restart();
  stroke->OnDoneCallback = engine::Bind(&listener, [&written](WritingStroke&) { written = true; });
  StartStrockDrawing(*stroke);
  co_await engine::Until([&] { return written; });
}

void CharacterWriting::PlayAutoWrite(Callback<> onDone, StrokeCallback strockFinishCallback) {
  InitRebuildSetup();
  strockCallback = std::move(strockFinishCallback);
  pending = Start(AutoWrite(std::move(onDone)));
}

Routine CharacterWriting::AutoWrite(Callback<> onDone) {
  for (int i = 0; i < StrockCount(); ++i) {
    strockCallback(strocks[i]->StrokeVO(), true);
    co_await PlayOneStrokeAutoWrite(i, 1);
    co_await Seconds(i + 1 < StrockCount() ? 0.2 : 0.3);
  }
  onDone();
}

Routine CharacterWriting::PlayOneStrokeAutoWrite(int strockIndex, float time) {
  const engine::Ref<WritingStroke> stroke = strocks.at(strockIndex);
  stroke->Object().SetActive(true);
  for (float passed = 0; passed < time; passed += engine::Time::Delta()) {
    stroke->SetProgress(100 * passed / time);
    co_await engine::NextFrame();
  }
  stroke->SetProgress(100);
}

void CharacterWriting::showAllStrock() {
  for (const auto& stroke : strocks) stroke->ShowStrock();
}

void CharacterWriting::ChangeShapeColor(engine::Color color) {
  engine::Ref(Object().Find("characterShape"))->Need<engine::Picture>().tint = color;
}

}  // namespace Inkleaf
