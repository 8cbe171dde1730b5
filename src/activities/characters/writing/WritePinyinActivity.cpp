#include "activities/characters/writing/WritePinyinActivity.h"

#include "common/tasks/WaitForCallback.h"
#include "engine/stage/Groups.h"
#include "input/drag/ZMPlane.h"
#include "lesson/language/VowelToneEncodeTable.h"
#include "lesson/sound/ActivitySoundManager.h"
#include "lesson/stage/covers/Transition.h"
#include "lesson/strokes/WriteCharacterUtility.h"

namespace Inkleaf {
namespace {

using engine::Callback;
using engine::Ref;
using engine::Routine;
using engine::Seconds;
using namespace ZM::LK::Core;
namespace WritingConst = ZM::LK::SVGCharacter::WritingConst;

constexpr float kGap = 0.3f;
constexpr float kWidest = 10;                 // a longer row is scaled down
constexpr float kToneLift = 0.45789f + kGap;  // from the top of its letter

auto Say(const SoundAsset& sound) { return Seconds(ActivitySoundManager::Play(sound)); }

/// Splits a syllable into letters without the tone: "lǜ" becomes "l" and "ü".
std::vector<std::string> PlainLetters(const std::string& pinyin) {
  std::vector<std::string> letters;
  for (const char byte : PinyinUtils::PinyinRemoveTone(pinyin)) {
    if ((byte & 0xC0) != 0x80) letters.emplace_back();
    letters.back() += byte == 'v' ? "ü" : std::string(1, byte);
  }
  return letters;
}

void HostsPlay(const std::string& animation) {
  const Ref<LessonUtils> stage = LessonUtils::Instance();
  stage->zumoHolder->PlayAnimalAnimation(animation, 0.1f, HolderState::Right);
  stage->fennoHolder->PlayAnimalAnimation(animation, 0.1f, HolderState::Left);
}

}  // namespace

WritePinyinActivity::Letters WritePinyinActivity::CreatePinyinTemplate(const std::string& pinyin,
                                                                       engine::SceneObject& parent) {
  Letters row;
  const auto add = [&](const std::string& name) -> engine::SceneObject& {
    return row.emplace_back(&engine::Make<CharacterWriting>("PinyinWritings/Pinyin_" + name, &parent))->Object();
  };
  int toned = -1;
  const int tone = VowelToneEncodeTable::GetTone(pinyin, toned);
  glm::vec3 tonePlace{0};
  float x = 0;
  for (const std::string& name : PlainLetters(pinyin)) {
    if (!row.empty()) x += kGap;
    const bool bearsTone = tone > 0 && std::ssize(row) == toned;
    engine::SceneObject& letter = add(bearsTone && name == "i" ? "i1" : name);
    const ZMPlane& size = letter.Need<ZMPlane>();
    const float middle = x + size.width / 2;
    letter.transform.SetLocalPosition(letter.transform.LocalPosition() + glm::vec3(middle, 0, 0));
    if (bearsTone) tonePlace = {middle, size.height + kToneLift, 0};
    x += size.width;
  }
  if (tone > 0) add("tone_" + std::to_string(tone)).transform.SetLocalPosition(tonePlace);

  if (x > kWidest) parent.transform.SetLocalScale(parent.transform.LocalScale() * (kWidest / x));
  const glm::vec3 place = parent.transform.LocalPosition();
  parent.transform.SetLocalPosition({-x / 2 * parent.transform.LocalScale().x, place.y, place.z});
  return row;
}

void WritePinyinActivity::Read(const WritePinyinLessonModule& module) {
  if (module.pinyinCode.empty()) throw std::runtime_error("it has no pinyinCode");
  const std::string pinyin = VowelToneEncodeTable::DecodeVowel(module.pinyinCode);
  teachPinyinText->SetText(pinyin);
  teachPinyinPic->picture = module.teachSvg;
  writingList = CreatePinyinTemplate(pinyin, *writingTemplateParent);
  for (const auto& letter : CreatePinyinTemplate(pinyin, *showPinyinTemplateParent)) {
    if (engine::SceneObject* eye = letter->Object().Find("Eye")) eye->SetActive(true);
    letter->ChangeShapeColor(writeRedColor);
  }
}

void WritePinyinActivity::Initialize() {
  PracticeActivity::Initialize();
  pinyinShowPart->ShowInCenter();
  writePart->SetActive(false);
}

void WritePinyinActivity::StartPractice() {
  PracticeActivity::StartPractice();
  const Ref<LessonUtils> stage = LessonUtils::Instance();
  stage->zumoHolder->ChangeAnimalPosition(ZumoHolder::AnimalPosition::Hide, false);
  stage->fennoHolder->ChangeAnimalPosition(ZumoHolder::AnimalPosition::LeftHide, false);
  writingBG->Need<engine::SortingGroup>().order = WritingConst::WRITING_MASK_SORTING_ORDER;
  practising = Start(PracticeFlow());
}

Routine WritePinyinActivity::PracticeFlow() {
  for (int i = 0; i < 3; ++i) {
    engine::Tween::PunchPosition(*showPinyinTemplateParent, {0, 0.4f, 0}, 0.5, 2, 0);
    co_await Say(lessonModule->pinyinSound);
    if (i < 2 && pauseToRepeat > 0) co_await Seconds(pauseToRepeat);
  }
  co_await Seconds(0.5);
  Start(pinyinShowPart->PlayMoveOut());
  co_await Seconds(1);
  co_await Teach();

  const Ref<Transition> cover = Transition::GetCurrentInstance();
  if (cover) co_await WaitForCallback([&](Callback<> done) { cover->PlayTransitionIn(done); });
  teachPart->Object().SetActive(false);
  writePart->SetActive(true);
  if (cover) co_await WaitForCallback([&](Callback<> done) { cover->PlayTransitionOut(done); });
  co_await Say(startWritingSound);

  int strokes = 0;
  for (const auto& letter : writingList) {
    co_await Write(letter, strokes);
    strokes += letter->StrockCount();
  }
  if (saysItOnceWritten) co_await Say(lessonModule->pinyinSound);
  CheckRewardAndFinish();
}

Routine WritePinyinActivity::Teach() {
  co_await teachPart->PlayMoveIn();
  HostsPlay("JumpIn");
  co_await Seconds(1);
  co_await CommonUtils::corPlayZumoTeach(lessonModule->teachSoundList, utilsHolder.Get());
  co_await Seconds(1);
  HostsPlay("JumpOut");
  co_await Seconds(1);
}

Routine WritePinyinActivity::Write(Ref<CharacterWriting> letter, int firstStroke) {
  letter->InitRebuildSetup();
  co_await Say(watchWritingSound);
  for (int i = 0; i < letter->StrockCount(); ++i) {
    const float spoken = ActivitySoundManager::Play(GetSound(firstStroke + i, true));
    co_await letter->PlayOneStrokeAutoWrite(i, spoken > 0 ? spoken : 1);
    co_await Seconds(0.2);
  }
  letter->InitRebuildSetup();
  co_await Say(youTurnWritingSound);
  for (int i = 0; i < letter->StrockCount(); ++i) {
    ActivitySoundManager::Play(GetSound(firstStroke + i, false));
    co_await letter->StartWritingStrock(i);
    co_await Seconds(0.2);
  }
}

SoundAsset WritePinyinActivity::GetSound(int strockIndex, bool isPreWriting) const {
  const std::vector<SoundAsset>& sounds = isPreWriting ? lessonModule->preWriteSoundList : lessonModule->writeSoundList;
  return strockIndex < std::ssize(sounds) ? sounds[strockIndex] : SoundAsset();
}

void WritePinyinActivity::CheckRewardAndFinish() {
  practising.Stop();
  for (const auto& letter : writingList) {
    letter->InitRebuildSetup();
    letter->ChangeShapeColor(writeRedColor);
  }
  PracticeActivity::CheckRewardAndFinish();
}

}  // namespace Inkleaf
