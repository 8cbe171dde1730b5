#pragma once

#include "activities/general/attach/LessonAttachArea.h"
#include "activities/general/parts/PlayVoiceButton.h"
#include "common/effects/EffectPlayer.h"
#include "engine/drawing/PictureAsset.h"
#include "engine/scene/Looks.h"
#include "engine/ui/Text.h"
#include "lesson/runner/practice/DataInjecter.h"

#include <string>
#include <vector>

namespace ZM::LK::Lesson {
class GeneralAttachActivity;
}

// Data injecters for GeneralAttachActivity. A question without a text shows that of its spoken line.
namespace ZM::LK::Lesson::DataInjecterNS {

using Sound = engine::Asset<Inkleaf::SoundInfo>;

/// Pairs of pictures: an area and an item for each, in two rows.
class AttachDataInjecter : public Inkleaf::DataInjecter {
 public:
  struct MatchingVisual {
    engine::Asset<engine::VectorPicture> areaSvg;
    engine::Asset<engine::VectorPicture> itemSvg;  // default: the same picture
    std::string description;                       // below the area
    Sound itemSound;                               // when it is picked up
  };
  struct MatchingData {
    std::string questionText;
    Sound questionSound;
    std::vector<MatchingVisual> visuals;
  };
  struct MatchingUI {
    engine::Ref<Inkleaf::PlayVoiceButton> voiceButton;
    engine::Ref<engine::Text> text;
    engine::Ref<engine::SceneObject> areaParent, itemParent;
    engine::Ref<engine::SceneObject> matchingArea,
        matchingItem;  // copied for each pair; each has an "Icon", an area may have a "Text"
    float borderMinX = -4.5f, borderMaxX = 4.5f;

    void ShowQuestion(const std::string& words, const Sound& sound) const;
    /// Creates and arranges the pairs, with the items shuffled, and returns the areas.
    std::vector<engine::Ref<LessonAttachArea>> MakePairs(const std::vector<MatchingVisual>& visuals) const;
  };

  MatchingData matchingData;
  MatchingUI matchingUi;

  void Inject(Inkleaf::PracticeActivity& practiceActivity) override;
};
ENGINE_DESCRIBE(AttachDataInjecter::MatchingVisual, (), (areaSvg, itemSvg, description, itemSound))
ENGINE_DESCRIBE(AttachDataInjecter::MatchingData, (), (questionText, questionSound, visuals))
ENGINE_DESCRIBE(AttachDataInjecter::MatchingUI, (),
                (voiceButton, text, areaParent, itemParent, matchingArea, matchingItem, borderMinX, borderMaxX))
ENGINE_DESCRIBE(AttachDataInjecter, (Inkleaf::DataInjecter), (matchingData, matchingUi))

/// Assigns the things in a template to their areas.
class CustomAttachInjecter : public Inkleaf::DataInjecter {
 public:
  struct MatchingVisualCustom {
    engine::Ref<LessonAttachArea> dropArea;
    LessonDragItems dragItems;
    Sound matchSound;  // after each one, unless the area has its own sound

    /// The area accepts these items and no others.
    void Wire() const;
  };
  struct DragItemSoundData {
    engine::Ref<LessonDragItem> dragItem;
    Sound startDragSound;  // unless the item has its own sound
  };
  struct MatchingDataCustom {
    std::string questionText;
    Sound questionSound;
    Sound rewardSound;  // when everything is placed
    std::vector<MatchingVisualCustom> visualsCustom;
    LessonDragItems jamItems;
    std::vector<DragItemSoundData> itemSoundData;

    /// These become the activity's areas and jam items, with their sounds.
    void Wire(GeneralAttachActivity& activity) const;
  };

  MatchingDataCustom matchingDataCustom;
  AttachDataInjecter::MatchingUI matchingUi;  // only its voiceButton and text are used

  void Inject(Inkleaf::PracticeActivity& practiceActivity) override;
  void OnStartPractice() override;
  void OnFinishLogic(engine::Callback<> callback) override;
};
ENGINE_DESCRIBE(CustomAttachInjecter::MatchingVisualCustom, (), (dropArea, dragItems, matchSound))
ENGINE_DESCRIBE(CustomAttachInjecter::DragItemSoundData, (), (dragItem, startDragSound))
ENGINE_DESCRIBE(CustomAttachInjecter::MatchingDataCustom, (),
                (questionText, questionSound, rewardSound, visualsCustom, jamItems, itemSoundData))
ENGINE_DESCRIBE(CustomAttachInjecter, (Inkleaf::DataInjecter), (matchingDataCustom, matchingUi))

/// At the end all things move together and become one picture.
class CustomAttachPlayCombineInjecter : public CustomAttachInjecter {
 public:
  engine::Ref<engine::SceneObject> combinePoint;  // without it there is no final animation
  Sound appearSound;
  engine::Ref<Inkleaf::EffectPlayer> appearEffect;
  engine::Ref<engine::SceneObject> matchingBackGround;  // the picture, which grows to a scale of 1
  Sound endSound;

  void OnEndPractice(engine::Callback<> callback) override;

 private:
  engine::Routine Combine(engine::Callback<> callback);
};
ENGINE_DESCRIBE(CustomAttachPlayCombineInjecter, (CustomAttachInjecter),
                (combinePoint, appearSound, appearEffect, matchingBackGround, endSound))

/// The right ones of several pictures go into one hat.
class MagicHatInjecter : public Inkleaf::DataInjecter {
 public:
  struct ItemData {
    engine::Asset<engine::VectorPicture> iconAsset;
    Sound sound;  // when it is picked up
    bool isCorrect = false;
  };
  struct ItemView {
    engine::Ref<engine::ShowsPicture> icon;
    engine::Ref<LessonDragItem> dragItem;
  };

  std::string questionText;
  Sound questionSound, rewardSound;
  std::vector<ItemData> itemDataList;
  /// In a row, from left to right. Unused ones are hidden, and the others are spread out in random order.
  std::vector<ItemView> itemViewList;
  engine::Ref<Inkleaf::PlayVoiceButton> voiceButton;
  engine::Ref<engine::Text> text;
  engine::Ref<LessonAttachArea> magicHat;
  engine::Ref<Core::FinishListener> onFinish;  // when all are in the hat

  void Inject(Inkleaf::PracticeActivity& practiceActivity) override;
  void OnStartPractice() override;
  void OnFinishLogic(engine::Callback<> callback) override;

 private:
  engine::Routine Surprise(engine::Callback<> callback);
};
ENGINE_DESCRIBE(MagicHatInjecter::ItemData, (), (iconAsset, sound, isCorrect))
ENGINE_DESCRIBE(MagicHatInjecter::ItemView, (), (icon, dragItem))
ENGINE_DESCRIBE(MagicHatInjecter, (Inkleaf::DataInjecter),
                (questionText, questionSound, rewardSound, itemDataList, itemViewList, voiceButton, text, magicHat,
                 onFinish))

}  // namespace ZM::LK::Lesson::DataInjecterNS
