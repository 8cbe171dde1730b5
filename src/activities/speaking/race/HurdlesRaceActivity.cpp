#include "activities/speaking/race/HurdlesRaceActivity.h"

#include "activities/general/parts/QuestionCard.h"
#include "activities/speaking/base/StopSound.h"
#include "common/math/MathTools.h"
#include "common/objects/TransformExtensions.h"
#include "common/tasks/WaitForCallback.h"
#include "common/text/TextTools.h"
#include "engine/base/Log.h"
#include "engine/base/Utf8.h"
#include "engine/run/Screen.h"
#include "lesson/language/RegularExpressionHelper.h"
#include "lesson/language/VowelToneEncodeTable.h"
#include "lesson/props/tweens/TransformInfo.h"
#include "lesson/stage/covers/FinishViewTransition.h"
#include "speech/service/RuvoVoiceManager.h"
#include "speech/service/RuvoVoiceSDK.h"

namespace Inkleaf {

using namespace engine;
using namespace ZM::LK::Core;
using Sounds = ActivitySoundManager;

namespace {

std::vector<std::string> WordsOf(const HurdlesRaceLessonMoudle::JumpQuestion& question) {
  return Split(question.keyword, {"|", "/", ","});
}

}  // namespace

void SelectRole::SetIsSelect(bool selected) {
  outline->SetTint(*Color::Parse(selected ? "#F4E080" : "#FFFFFF"));
  textOutline->SetActive(selected);
  text->SetTint(*Color::Parse(selected ? "#ED7470" : "#848484"));
  if (selected) Sounds::Play(getSelectedSound);
}

void SelectRole::ToggleShow(bool show) {
  Tween::Scale(Object(), show ? 1.f : 0.f, 0.6).Ease(show ? Ease::OutBack : Ease::InBack);
}

void HurdlesRaceActivity::Read(const HurdlesRaceLessonMoudle& module) {
  const auto crawls = [](const auto& runner) { return runner.minSpeed <= 0 || runner.maxSpeed < runner.minSpeed; };
  if (module.runnerList.empty() || module.runnerList.size() > trackList.size() ||
      std::ranges::any_of(module.runnerList, crawls) || module.raceTrack.blockNum < 0) {
    throw std::runtime_error(fmt::format("expected a track and 1 to {} runners who get ahead", trackList.size()));
  }
  auto& track = hurdlesRaceGame->raceTrack = module.raceTrack;
  // A child can only clear a hurdle that has a card.
  track.blockNum = std::min<int>(track.blockNum, std::ssize(module.jumpQuestionList));
  nineGrid->width = track.JumpPosX - track.JumpPosY;
  nineGrid->RefreshView();
  TransformExtensions::ChangeLocalX(nineGrid->Object().transform, -(track.JumpPosX + track.JumpPosY) / 2);
}

void HurdlesRaceActivity::Initialize() {
  GeneralRecordKeyWordsActivity::Initialize();
  cardViewHidePos = cardView->transform.LocalPosition();
  for (const auto& role : selectRoleList) role->Object().transform.SetLocalScale(glm::vec3(0));
  hurdlesRaceGame->onPlayerMove = Bind(this, &HurdlesRaceActivity::OnPlayerMove);
  hurdlesRaceGame->onRoleFinish = Bind(this, [this](int runner) { Sounds::Play(runner ? npcFinish : playerFinish); });
}

void HurdlesRaceActivity::StartPractice() {
  BaseStartPractice();
  playing = Start(CorStartPractice());
}

Routine HurdlesRaceActivity::CorStartPractice() {
  co_await ChooseRole();
  co_await FinishViewTransition::Around([this] { LineUp(); });
  co_await WarmUp();
  co_await Race();
  co_await FinishViewTransition::Around([this] { ShowPodium(); });
  Sounds::Play(endViewBgmList.at(Place()));
  co_await Seconds(Sounds::Play(endViewSoundList.at(Place())) + 1);
  StopSound(endViewBgmList.at(Place()));
  CheckRewardAndFinish();
}

// The choice of a runner.

Routine HurdlesRaceActivity::ChooseRole() {
  Sounds::Play(bgm_select);
  Sounds::Play(selectViewSound);
  for (const auto& role : selectRoleList) {
    role->ToggleShow(true);
    co_await Seconds(0.2);
  }
  co_await Seconds(0.4);

  std::vector<Thing> cards;
  for (int i = 0; i < std::ssize(selectRoleList); ++i) {
    cards.emplace_back(&selectRoleList[i]->Object());
    auto& card = selectRoleList[i]->Object().Need<TapChecker>();
    card.Setup();
    card.OnTap.Add(this, [this, i](const TapInfo&) { OnTapSelectRole(i); });
  }
  if (roleHint) roleHint->StartHint(cards);
  co_await Until([this] { return selectedRole >= 0; });
  if (roleHint) {
    roleHint->CloseHint();
    roleHint->ResetToInitialPos(nullptr);
  }
  Tween::MoveLocal(selectRoleConfirmBtn->Object(), glm::vec3(0), 0.5);
  selectRoleConfirmBtn->Setup();
  co_await WaitForCallback([this](Callback<> confirmed) {
    selectRoleConfirmBtn->OnTap.Add(this, [confirmed](const TapInfo&) { confirmed(); });
  });

  selectRoleConfirmBtn->OnTap.RemoveAllOf(this);
  Tween::Scale(selectRoleConfirmBtn->Object(), 0.f, 0.3);
  for (const auto& role : selectRoleList) {
    role->Object().Need<TapChecker>().OnTap.RemoveAllOf(this);
    if (role != selectRoleList[selectedRole]) role->ToggleShow(false);
  }
  co_await Seconds(0.5);
  CommonUtils::DOTransformInfo(*selectRoleList[selectedRole], TransformInfo(*centerShowPos), {}, 1, Ease::InOutQuad);
  co_await Seconds(1.5);
  StopSound(bgm_select);
}

void HurdlesRaceActivity::OnTapSelectRole(int role) {
  selectedRole = role;
  Sounds::Play(selectRoleSound);
  for (const auto& card : selectRoleList) card->SetIsSelect(card == selectRoleList[role]);
}

void HurdlesRaceActivity::LineUp() {
  selectView->SetActive(false);
  gameView->SetActive(true);

  std::vector<int> roles = MathTools::Shuffle(static_cast<int>(selectRoleList.size()));
  std::iter_swap(roles.begin(), std::ranges::find(roles, selectedRole));
  std::vector<HurdlesRaceGame::Runner> runners;
  for (const auto& pace : lessonModule->runnerList) {
    const auto& model = hurdlesRunnerList.at(roles.at(runners.size()));
    model->Object().SetParent(trackList[runners.size()].Get(), false);
    runners.push_back({pace, model});
  }
  hurdlesRaceGame->Init(std::move(runners));
  hurdlesRaceGame->Player().runnerModel->SetTailEffectSimulationSpace(*hurdlesRaceGame->trackGroup);

  const float end = hurdlesRaceGame->EndPos();
  const float gap = end / std::max(static_cast<float>(spectators->Children().size()) - 1, 1.f);
  for (float x = 0; SceneObject * spectator : spectators->Children()) {
    TransformExtensions::ChangeLocalX(spectator->transform, std::exchange(x, x + gap));
  }
  TransformExtensions::ChangeLocalX(endPoint->transform, end);
  TileBackgrounds();
  Screen::OnChanged().Add(this, &HurdlesRaceActivity::TileBackgrounds);
}

void HurdlesRaceActivity::TileBackgrounds() {
  for (const auto& background : scrollBackgroundList) background->CreateTemplate();
}

// The race.

/// Says all words before the race. During the race the microphone would take a voice for the child's.
Routine HurdlesRaceActivity::WarmUp() {
  for (int index = 0; index < std::ssize(lessonModule->jumpQuestionList); ++index) {
    const SoundAsset sound = lessonModule->jumpQuestionList[index].sound;
    if (!sound) continue;
    co_await ShowCard(index);
    co_await Seconds(cardMoveTime / 2);
    co_await Seconds(Sounds::Play(sound) + 0.5);
  }
}

Routine HurdlesRaceActivity::Race() {
  Sounds::Play(readyGo);
  changingCard = Start(ShowCard(0));
  co_await Seconds(Sounds::Play(beforeStart) + 1);
  StartRecord();
  co_await Until([this] { return recordManager->IsRecording(); });  // a parent may be asked for the microphone
  const auto& service = ZM::RuvoVoice::RuvoVoiceManager::Instance();
  if (jumpKey && !(service.HasPermissions() && service.HasMicrophone())) co_await OfferJumpKey();
  Sounds::Play(gameViewSound);
  co_await Seconds(1.634);
  zumo->Play("YYKL_Zumo_Start_Clip");
  co_await Seconds(0.666);
  Sounds::Play(startGunSound);
  hurdlesRaceGame->StartGame();
  co_await Seconds(0.628);
  zumo->Play("YYKL_Zumo_Idle_Clip");
  StopSound(gameViewSound);
  Sounds::Play(bgm_normal);
  co_await Until([this] { return hurdlesRaceGame->IsAllFinished(); });
}

Routine HurdlesRaceActivity::OfferJumpKey() {
  recordManager->RecordEnd();
  jumpKey->Object().SetActive(true);
  jumpKey->Setup();
  jumpKey->OnTap.Add(this, [this](const TapInfo&) {
    if (const auto* question = QuestionAhead(); question && Jump()) Sounds::Play(question->sound);
  });
  co_await Seconds(Sounds::Play(jumpKeySound));
}

void HurdlesRaceActivity::StartRecord() {
  RecordManagerConfig config = RecordConfig(RecordType::KeyWords);
  config.timeOut = 300;
  config.stopWhenSlient = false;
  recordManager->StartRead(GetAllKeywordArr(), {}, std::move(config));
}

std::vector<std::string> HurdlesRaceActivity::GetAllKeywordArr() const {
  std::vector<std::string> all;
  for (const auto& question : lessonModule->jumpQuestionList) {
    for (const std::string& word : WordsOf(question)) {
      if (std::ranges::count(all, word) == 0) all.push_back(word);
    }
  }
  all.emplace_back(VoiceRecorder::placeholderKeyword);
  return all;
}

const HurdlesRaceLessonMoudle::JumpQuestion* HurdlesRaceActivity::QuestionAhead() const {
  const auto& questions = lessonModule->jumpQuestionList;
  return curBlockIndex >= 0 && curBlockIndex < std::ssize(questions) ? &questions[curBlockIndex] : nullptr;
}

void HurdlesRaceActivity::OnKeyWordHit(const std::string& hitWord) {
  const auto* question = QuestionAhead();
  if (question && std::ranges::count(WordsOf(*question), hitWord) > 0) Jump();
}

bool HurdlesRaceActivity::Jump() {
  if (!hurdlesRaceGame->InputPlayerJump()) return false;
  correctMark->SetActive(true);
  correctEffect->Play(0);
  return true;
}

void HurdlesRaceActivity::OnPlayerMove(float playerPos, int blockIndex, float nextBlockDistance) {
  HurdlesRaceGame& race = *hurdlesRaceGame;
  const float window = race.raceTrack.JumpPosX;
  if (nextBlockDistance > 0) {
    race.SetCameraPos(playerPos + std::min(nextBlockDistance - window / 2, 0.f));  // the camera stops for the jump
  } else if (playerPos < race.EndPos()) {
    race.SetCameraPos(playerPos);
  }
  for (const auto& background : scrollBackgroundList) background->SetPosition(race.CameraPos());

  const auto between = [&](float from, float to) { return from < nextBlockDistance && nextBlockDistance < to; };
  race.Player().runnerModel->ToggleTailEffect(between(0, window));
  race.Player().runnerModel->ToggleJumpArrow(between(window - 0.6f * race.Player().minSpeed, window + 3));

  if (std::exchange(curBlockIndex, blockIndex) == blockIndex || blockIndex == 0) return;
  changingCard.Stop();
  changingCard = Start(ShowCard(blockIndex));
}

Routine HurdlesRaceActivity::ShowCard(int index) {
  std::string text;
  if (const auto& questions = lessonModule->jumpQuestionList; index < std::ssize(questions)) {
    const auto& question = questions[index];
    text = question.showCharacter.empty() ? TextOrWords(question.soundText, question.sound) : question.showCharacter;
  }
  if (!text.empty()) Sounds::Play(switchCard);
  Tween::KillAll(*cardView);
  if (cardView->transform.LocalPosition() != cardViewHidePos) {
    co_await Tween::MoveLocal(*cardView, cardViewHidePos, cardMoveTime).Ease(Ease::InBack);
  }
  correctMark->SetActive(false);
  if (text.empty()) co_return;

  const bool isChinese = RegularExpressionHelper::IsChineseCharacter(*utf8::Characters(text).begin());
  bool isDrawn = false;  // from its strokes, if it is a single character that has them
  if (isChinese && utf8::Count(text) == 1) {
    try {
      isDrawn = !!co_await characterSvg->Setup(text, "", false);
    } catch (const std::exception& error) {
      log::Warning("The race shows plain text: {}", error.what());
    }
  }
  characterCard->SetActive(isDrawn);
  pinyinCard->SetActive(!isDrawn);
  if (!isDrawn) pinyinText->SetText(isChinese ? text : VowelToneEncodeTable::DecodeVowel(text));
  Tween::MoveLocal(*cardView, glm::vec3(0), cardMoveTime).Ease(Ease::OutBack);
}

// The podium.

void HurdlesRaceActivity::EndRace() {
  StopSound(bgm_normal);
  hurdlesRaceGame->StopGame();
  recordManager->RecordEnd();
}

void HurdlesRaceActivity::ShowPodium() {
  EndRace();
  ZM::RuvoVoice::RuvoVoiceSDK::FakeUnload();
  gameView->SetActive(false);
  endView->SetActive(true);
  for (int place = 0; const int runner : hurdlesRaceGame->RankList()) {
    HurdlesRunner& model = *hurdlesRaceGame->RunnerList()[runner].runnerModel;
    model.Object().SetParent(stageList.at(place).Get(), false);
    TransformExtensions::ResetLocalTransformation(model.Object().transform);
    model.PlayRank(place++);
  }
}

int HurdlesRaceActivity::Place() const {
  const auto& ranks = hurdlesRaceGame->RankList();
  const auto own = std::ranges::find(ranks, 0);
  return own == ranks.end() ? 2 : static_cast<int>(own - ranks.begin());
}

void HurdlesRaceActivity::Skip(SkippableType type) {
  if (FinishViewTransition* clouds = FinishViewTransition::Instance(); clouds && clouds->IsTransitionIn()) return;
  playing.Stop();
  StopSound(bgm_select);
  EndRace();
  PracticeActivity::Skip(type);
}

}  // namespace Inkleaf
