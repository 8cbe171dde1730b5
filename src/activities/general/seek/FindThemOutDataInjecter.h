#pragma once

#include "activities/general/seek/Finding.h"
#include "activities/general/seek/NameTag.h"
#include "activities/general/tap/MCQInjecter.h"

namespace engine {
class Picture;
}
namespace Inkleaf {
class FirstTimeFlag;
}  // namespace Inkleaf

namespace Inkleaf::LessonModulize {

/// Turns a tap activity into a search for things in a scene. A thing plays its word at each tap, but only the first tap
/// counts.
class FindThemOutDataInjecter : public ZM::LK::Lesson::DataInjecterNS::MCQInjecter,
                                public Reads<FindThemOutLessonModule> {
 public:
  using GeneralTapObject = ZM::LK::Lesson::GeneralTapObject;

  engine::Ref<engine::Picture> backgroundPic;
  engine::Ref<engine::SceneObject> markTemplate;
  engine::Ref<CheckPoint> checkPoint;
  engine::Ref<ZM::LK::Lesson::NameTag> nameTag;
  engine::Ref<EffectPlayer> finishEffect;
  float firstHintWait = 25;  // seconds until the hint finger appears for a child who has never played this

  void OnStartPractice() override;
  float OnWrongObjectTapped(GeneralTapObject& tapObject) override;
  void OnFinishLogic(engine::Callback<> callback) override { Start(CorFinishLogic(std::move(callback))); }
  std::optional<int> GetStarNum(const ZM::LK::Lesson::TapMarks& correctMarkDic) override;
  void SetAlreadyDoActivity() override;

 protected:
  void Read(const FindThemOutLessonModule& module) override;
  void LayoutItems() override;
  engine::Routine CorOnCorrectTap(engine::Ref<GeneralTapObject> tapObject, bool isFinish) override;

 private:
  const SeekOption& OptionOf(const GeneralTapObject& thing) const;
  /// Plays the thing's word, and returns the length in seconds.
  float SayName(GeneralTapObject& thing);
  void KeepAnswering(GeneralTapObject& thing);
  engine::Routine CorFinishLogic(engine::Callback<> callback);
  FirstTimeFlag FirstTime() const;

  engine::Ref<GeneralTapObject> speaker;  // the thing whose word is playing
  engine::DelayedCall wordEnd;
};
ENGINE_DESCRIBE(FindThemOutDataInjecter, (ZM::LK::Lesson::DataInjecterNS::MCQInjecter),
                (backgroundPic, markTemplate, checkPoint, nameTag, finishEffect, firstHintWait))

}  // namespace Inkleaf::LessonModulize
