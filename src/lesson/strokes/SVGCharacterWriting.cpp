#include "lesson/strokes/SVGCharacterWriting.h"

#include "input/ZMInput.h"
#include "lesson/strokes/CharacterWritingStroke.h"
#include "lesson/strokes/SVGCharacterCreator.h"

namespace ZM::LK::SVGCharacter {
namespace {

constexpr int kStandardSorting = 1000;
constexpr double kLastBit = 0.2;  // seconds

}  // namespace

SVGCharacterWriting& SVGCharacterWriting::CreateWritingInstance(engine::SceneObject& parent) {
  return engine::Make<SVGCharacterWriting>("SVGCharacterWriting", &parent);
}

engine::Task<> SVGCharacterWriting::Setup(CharacterWritingConfig with) {
  const engine::Ref<SVGCharacterWriting> self = this;
  config = with;
  Inkleaf::ZMInput::Instance().OnTouchDown.Add(this, &SVGCharacterWriting::OnTouchDown);
  Inkleaf::ZMInput::Instance().OnTouchUp.Add(this, &SVGCharacterWriting::OnTouchUp);
  const CharacterStrokes data = co_await svgCharacter->Setup(with.VisualName, with.OverrideScale, with.CharacterColor,
                                                             with.WritingColor, with.CustomStrokes, true);
  if (!self || !data) co_return;
  const bool named = data->StrokeNames.size() == data->Strokes.size();
  int index = 0;
  for (const auto& stroke : svgCharacter->WritingStrokeList()) {
    stroke->Setup(with.DecoEffect, index, named ? data->StrokeNames[index] : StrokeName::None, with.PlayStrokeVO,
                  kStandardSorting);
    ++index;
  }
}

void SVGCharacterWriting::DoStart(engine::Callback<int> strokeFinishing, engine::Callback<int> strokeFinished,
                                  engine::Callback<> characterFinished) {
  StopWriting();
  for (const auto& stroke : svgCharacter->WritingStrokeList()) stroke->Unwrite();
  strokeFinishingCallback = std::move(strokeFinishing);
  strokeFinishedCallback = std::move(strokeFinished);
  characterCallback = std::move(characterFinished);
  StartStroke(0);
}

void SVGCharacterWriting::StartStroke(std::size_t index) {
  currentStroke = svgCharacter->WritingStrokeList().at(index);
  currentStroke->DoStart(config.AutoPlay, config.NoticeDelay, config.PlaySpeed, config.EnableTouch,
                         strokeFinishingCallback, engine::Bind(this, &SVGCharacterWriting::OnStrokeFinished));
}

void SVGCharacterWriting::OnStrokeFinished(int index) {
  const int stopsBefore = stops;
  strokeFinishedCallback(index);
  if (stops != stopsBefore) return;  // the owner has stopped it, or begun anew
  if (index + 1 < std::ssize(svgCharacter->WritingStrokeList())) return StartStroke(index + 1);
  characterCallback();
}

/// Lets a child write on while the name of the previous stroke is still being said.
void SVGCharacterWriting::OnTouchDown(ZMCommon::ZMTouch& touch) {
  if (!IsRunning() || !config.EnableTouch || config.AutoPlay) return;
  if (!currentStroke || currentStroke == svgCharacter->WritingStrokeList().back()) return;
  if (currentStroke->StopWaitingForName() && currentStroke->IsWriting()) currentStroke->OnTouchDown(touch);
}

/// Children often stop just before the end of a stroke, and begin the next one. So the ink runs the last bit by itself.
void SVGCharacterWriting::OnTouchUp(ZMCommon::ZMTouch& touch) {
  if (currentStroke && currentStroke->LacksOnlyItsEnd(touch)) currentStroke->RunToEnd(kLastBit);
}

void SVGCharacterWriting::StopWriting() {
  ++stops;
  for (const auto& stroke : svgCharacter->WritingStrokeList()) {
    if (stroke) stroke->StopWriting();
  }
}

void SVGCharacterWriting::SetCurrentClip(float fraction) { currentStroke->SetClip(fraction, false, true); }
void SVGCharacterWriting::SetCurrentClipToPosition(glm::vec3 world) {
  currentStroke->SetClipToPosition(world, false, true);
}
void SVGCharacterWriting::StartCurrentNoticeAnimation() { currentStroke->StartNoticeAnimation(); }
void SVGCharacterWriting::StopCurrentNoticeAnimation() { currentStroke->StopNoticeAnimation(); }

}  // namespace ZM::LK::SVGCharacter
