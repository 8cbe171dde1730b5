#pragma once

#include "engine/base/Color.h"
#include "lesson/props/frames/SVGFramesClip.h"
#include "lesson/runner/modules/LessonModule.h"
#include "lesson/runner/modules/SwipeMazeConfig.h"

#include <glm/vec3.hpp>

// Games, colouring and picture books.

namespace Inkleaf {

/// The child drags items into areas: sorts them ("抠图分类"), completes a sentence ("听句填句"), matches them one to
/// one ("一一匹配") or puts them in order ("排列顺序").
class AreaItemAttachLessonModule : public LessonModule {
 public:
  struct Area {
    std::string attachKey;  // one character
    bool isArea = false;    // otherwise a fixed part of the picture
    SoundAsset sound;
    SoundAsset feedbackSound;  // only for "一一匹配"
    PictureAsset icon;
    PictureAsset feedbackIcon;  // shown behind the item that fills the area; only for "一一匹配"
    int maxItemCount = 1;
  };
  struct Item {
    std::string attachKeys;  // the keys of all areas that accept it
    SoundAsset sound;
    PictureAsset icon;
    std::string text;        // not for "抠图分类"
    bool isJamItem = false;  // unused; without attachKeys an item fits no area
  };

  std::vector<Area> areaList;
  std::vector<Item> itemList;
  std::string questionText;
  SoundAsset questionSound;
  std::vector<PictureAsset> backgroundPicList;
  SoundAsset feedbackSound;
  std::string feedbackText;
  PictureAsset feedbackPic;
  std::vector<SoundAsset> areaFeedbackSound;  // unused

  Flags GetFlags() const override { return {.doReward = true, .uploadData = true, .airPlaneViewIndex = 1}; }
};
ENGINE_DESCRIBE(AreaItemAttachLessonModule::Area, (),
                (attachKey, isArea, sound, feedbackSound, icon, feedbackIcon, maxItemCount))
ENGINE_DESCRIBE(AreaItemAttachLessonModule::Item, (), (attachKeys, sound, icon, text, isJamItem))
ENGINE_DESCRIBE(AreaItemAttachLessonModule, (LessonModule),
                (areaList, itemList, questionText, questionSound, backgroundPicList, feedbackSound, feedbackText,
                 feedbackPic, areaFeedbackSound))

/// Not used by any activityType.
class SelectSortCombineLessonModule : public LessonModule {};
ENGINE_DESCRIBE(SelectSortCombineLessonModule, (LessonModule), ())

/// The child pops the balloons that show what it has heard.
class TapBalloonLessonModule : public LessonModule {
 public:
  struct GameOption {
    SoundAsset sound;
    std::string soundText;
    std::string showText;  // on the balloon
    bool isCorrect = false;
  };
  struct BalloonGame {
    SoundAsset totalSound;  // the whole syllable or word
    std::string soundText;
    std::string showText;
    std::vector<SoundAsset> pinyinSoundList;  // the parts of the syllable or word
    std::vector<GameOption> optionList;
  };

  std::vector<BalloonGame> balloonGameList;
  bool isCharacterGame = false;  // unused; the balloons show their texts

  TapBalloonLessonModule() { activityType = "气球游戏"; }
  Flags GetFlags() const override { return {.doReward = true, .uploadData = true, .airPlaneViewIndex = -1}; }
};
ENGINE_DESCRIBE(TapBalloonLessonModule::GameOption, (), (sound, soundText, showText, isCorrect))
ENGINE_DESCRIBE(TapBalloonLessonModule::BalloonGame, (), (totalSound, soundText, showText, pinyinSoundList, optionList))
ENGINE_DESCRIBE(TapBalloonLessonModule, (LessonModule), (balloonGameList, isCharacterGame))

/// The child puts the picture of a poem together ("诗词拼图", "诗歌拼图").
class JigsawGameModule : public LessonModule {
 public:
  std::string questionText;  // unused
  std::string poemText;
  SoundAsset questionSound;  // only in the template activities/PoemJigsaw
  SoundAsset poemSound;
  PictureAsset finalFeedbackSvg;
  std::vector<PictureAsset> itemSvgAssetList;  // the right pieces first, then those that don't belong to the picture
  int correctCount = 0;                        // 4 for a board of 2 by 2, 6 for 3 by 2

  Flags GetFlags() const override { return {.doReward = true, .uploadData = true, .airPlaneViewIndex = 3}; }
};
ENGINE_DESCRIBE(JigsawGameModule, (LessonModule),
                (questionText, poemText, questionSound, poemSound, finalFeedbackSvg, itemSvgAssetList, correctCount))

/// The child connects pairs in a grid.
class ConnectGameLessonModule : public LessonModule {
 public:
  struct SwipeMazeIcon {
    PictureAsset leftIcon;
    PictureAsset rightIcon;
  };
  struct SwipeMazeSound {
    SoundAsset leftSound;
    SoundAsset rightSound;
  };
  struct SwipeMazeItemData {
    int colorId = 0;
    SwipeMazeIcon icon;
    SwipeMazeSound sound;
  };

  std::vector<SwipeMazeItemData> SwipeMazeItemDataList;  // one for each pair, in the order of their numbers
  engine::Asset<SwipeMazeConfig> swipeMazeConfig;

  ConnectGameLessonModule() { activityType = "接二连三"; }
  Flags GetFlags() const override { return {.doReward = true, .uploadData = true}; }
};
ENGINE_DESCRIBE(ConnectGameLessonModule::SwipeMazeIcon, (), (leftIcon, rightIcon))
ENGINE_DESCRIBE(ConnectGameLessonModule::SwipeMazeSound, (), (leftSound, rightSound))
ENGINE_DESCRIBE(ConnectGameLessonModule::SwipeMazeItemData, (), (colorId, icon, sound))
ENGINE_DESCRIBE(ConnectGameLessonModule, (LessonModule), (SwipeMazeItemDataList, swipeMazeConfig))

/// The child colours a picture.
class PaintingLessonModule : public LessonModule {
 public:
  struct Area {
    engine::Asset<engine::Texture> WhiteMaterial;  // the shape that takes the paint
    glm::vec3 whiteSvgBound{0};
    glm::vec3 whiteSvgPos{0};
    PictureAsset shadowPic;
    PictureAsset outlinePic;
    int pixel = 0;  // number of pixels to colour; default: all of the shape
  };

  SoundAsset questionSound;
  int totalPixel = 0;  // of all areas; default: their sum
  std::vector<engine::Color> brushColors;
  std::vector<SoundAsset> brushSounds;  // played when a brush is taken; optional
  std::vector<PictureAsset> backGroundPics;
  std::vector<Area> areaList;
  SoundAsset feedbackSound;

  PaintingLessonModule() { activityType = "涂色游戏"; }
  Flags GetFlags() const override { return {.uploadData = true, .airPlaneViewIndex = 3}; }
};
ENGINE_DESCRIBE(PaintingLessonModule::Area, (),
                (WhiteMaterial, whiteSvgBound, whiteSvgPos, shadowPic, outlinePic, pixel))
ENGINE_DESCRIBE(PaintingLessonModule, (LessonModule),
                (questionSound, totalPixel, brushColors, brushSounds, backGroundPics, areaList, feedbackSound))

/// A picture book that reads itself aloud.
class PictureBookLessonModule : public LessonModule {
 public:
  /// An object on a page that reacts to taps.
  struct TapItemData {
    PictureAsset pic;  // unused
    SoundAsset sound;
  };
  struct PageContent {
    PictureAsset pagePic;  // unused; the book's template has the pictures
    std::vector<TapItemData> tapList;
    SoundAsset pageSound;
    std::string pageText;
    std::string pagePinyin;
    std::vector<PictureAsset> backgroundPicList;                            // unused
    std::vector<engine::Asset<ZM::LK::Core::SVGFramesClip>> frameClipList;  // unused
  };

  std::string bookID;  // the device remembers the pages that were read under this id
  std::vector<PageContent> pageContentList;
  SoundAsset titleSound;
  std::string titleText;
  PictureAsset bookCover;
  std::string pictureBookContentFolderPath;  // unused
  std::string contentLoadPath;               // the book's template
  std::string bookSvgAssetFolder;            // unused

  PictureBookLessonModule() { activityType = "绘本课程"; }
  Flags GetFlags() const override { return {.airPlaneViewIndex = -1}; }
  std::vector<std::string> GetPreloadPath() const override {
    std::vector<std::string> paths = LessonModule::GetPreloadPath();
    paths.push_back(contentLoadPath);
    return paths;
  }
};
ENGINE_DESCRIBE(PictureBookLessonModule::TapItemData, (), (pic, sound))
ENGINE_DESCRIBE(PictureBookLessonModule::PageContent, (),
                (pagePic, tapList, pageSound, pageText, pagePinyin, backgroundPicList, frameClipList))
ENGINE_DESCRIBE(PictureBookLessonModule, (LessonModule),
                (bookID, pageContentList, titleSound, titleText, bookCover, pictureBookContentFolderPath,
                 contentLoadPath, bookSvgAssetFolder))

}  // namespace Inkleaf
