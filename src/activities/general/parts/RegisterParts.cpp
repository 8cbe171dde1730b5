#include "activities/general/parts/AutoResizeChoiceItem.h"
#include "activities/general/parts/CharacterCardView.h"
#include "activities/general/parts/CharacterSpacing.h"
#include "activities/general/parts/CheckPoint.h"
#include "activities/general/parts/DragItemViewHelper.h"
#include "activities/general/parts/QuestionCard.h"
#include "activities/general/parts/QuestionTargetView.h"
#include "activities/general/parts/ReadAlong.h"
#include "activities/general/parts/TapEffects.h"
#include "engine/fields/RegisterClass.h"
#include "engine/ui/Text.h"
#include "lesson/props/frames/SVGAnimatorBase.h"

void RegisterParts() {
  using namespace Inkleaf;
  using namespace ZM::LK::Lesson::DataInjecterNS;
  engine::RegisterClasses<PlayVoiceButton, SoundPlayButton, QuestionCard, LayoutManager, CheckPoint, DragItemViewHelper,
                          QuestionTargetView, CharacterSpacing, LyricsDisplayer, PinyinDisplayer, ClickEffectButtonView,
                          PlaySound, AutoResizeChoiceItem, CharacterCardView>();
}
