#include "app/Classes.h"

#include "account/RegisterAccount.h"
#include "activities/characters/colouring/RegisterColouring.h"
#include "activities/characters/flows/RegisterCharacterFlows.h"
#include "activities/characters/steps/RegisterCharacterSteps.h"
#include "activities/characters/writing/RegisterWriting.h"
#include "activities/games/RegisterBoardGames.h"
#include "activities/games/scene/RegisterChoiceGames.h"
#include "activities/general/RegisterGeneralActivities.h"
#include "activities/speaking/RegisterSpeaking.h"
#include "activities/speech/RegisterSpeech.h"
#include "analytics/RegisterAnalytics.h"
#include "app/RegisterApp.h"
#include "common/RegisterCommon.h"
#include "content/RegisterContent.h"
#include "engine/animation/RegisterAnimation.h"
#include "engine/film/RegisterFilm.h"
#include "engine/native/RegisterNative.h"
#include "engine/page/RegisterPage.h"
#include "engine/physics/RegisterPhysics.h"
#include "engine/run/RegisterRun.h"
#include "engine/sound/RegisterSound.h"
#include "engine/stage/RegisterStage.h"
#include "engine/timeline/RegisterTimeline.h"
#include "engine/ui/RegisterUi.h"
#include "framework/RegisterFramework.h"
#include "input/RegisterInput.h"
#include "lesson/painting/RegisterPainting.h"
#include "lesson/runner/RegisterRunner.h"
#include "lesson/stage/RegisterLessonStage.h"
#include "lesson/strokes/RegisterStrokes.h"
#include "qa/RegisterQa.h"
#include "sound/RegisterSounds.h"
#include "tween/RegisterTweens.h"
#include "ui-services/RegisterUiServices.h"
#include "video/RegisterVideo.h"

void RegisterAllClasses() {
  engine::RegisterRun();
  engine::RegisterNative();
  engine::RegisterSound();
  engine::RegisterStage();
  engine::RegisterPhysics();
  engine::RegisterUi();
  engine::RegisterAnimation();
  engine::RegisterTimeline();
  engine::RegisterFilm();
  engine::RegisterPage();
  Inkleaf::RegisterCommon();
  ZM::Base::RegisterTweens();
  Inkleaf::RegisterInput();
  Inkleaf::RegisterSounds();
  ZM::Base::RegisterFramework();
  Inkleaf::RegisterModules();
  Inkleaf::RegisterAnalytics();
  Inkleaf::RegisterQa();
  RegisterUiServices();
  ZM::Account::RegisterAccount();
  Inkleaf::RegisterContent();
  RegisterLessonStage();
  ZM::LK::SVGCharacter::RegisterStrokes();
  Inkleaf::RegisterRunner();
  ZM::Painting::RegisterPainting();
  Inkleaf::RegisterGeneralActivities();
  Inkleaf::RegisterWriting();
  Inkleaf::RegisterColouring();
  Inkleaf::RegisterChoiceGames();
  Inkleaf::RegisterCharacterSteps();
  Inkleaf::RegisterCharacterFlows();
  Inkleaf::RegisterSpeech();
  Inkleaf::RegisterBoardGames();
  Inkleaf::RegisterSpeaking();
  Inkleaf::RegisterVideo();
  Inkleaf::RegisterApp();
}
