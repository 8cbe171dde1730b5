#pragma once

#include "activities/speaking/follow/MicrophoneReadActivity.h"
#include "activities/speaking/follow/NewFollowReadString.h"
#include "activities/speaking/poems/PoemBubbles.h"
#include "activities/speaking/poems/PoemPanel.h"
#include "activities/speaking/poems/PoemScroll.h"

// Each class combines a class that listens with one that shows a poem. All other differences are in the tables of
// PoemActivities.cpp.

namespace Inkleaf {

struct NewPoemReadActivity : NewFollowReadString, PoemScroll {
  NewPoemReadActivity();
};
ENGINE_DESCRIBE(NewPoemReadActivity, (NewFollowReadString, PoemScroll), ())

struct PoemReadActivity : MicrophoneReadActivity, PoemScroll {
  PoemReadActivity();
};
ENGINE_DESCRIBE(PoemReadActivity, (MicrophoneReadActivity, PoemScroll), ())

struct NewFollowReadActivity : NewFollowReadString, LineOnScroll {
  NewFollowReadActivity();
};
ENGINE_DESCRIBE(NewFollowReadActivity, (NewFollowReadString, LineOnScroll), ())

struct FollowReadActivity : MicrophoneReadActivity, LineOnScroll {
  FollowReadActivity();
  bool CheckCanPass() { return GetStarNum() > 1; }
};
ENGINE_DESCRIBE(FollowReadActivity, (MicrophoneReadActivity, LineOnScroll), ())

struct NewPoemBubbleActivity : NewFollowReadString, PoemBubbles {
  NewPoemBubbleActivity();
  void ShowRetryUI() override { PracticeActivity::ShowRetryUI(); }
  void CreateExtraSceneObject() override { MakeCards(); }
};
ENGINE_DESCRIBE(NewPoemBubbleActivity, (NewFollowReadString, PoemBubbles), ())

/// "妙语如珠"
struct PoemBubbleActivity : MicrophoneReadActivity, PoemBubbles {
  PoemBubbleActivity();
  void CreateExtraSceneObject() override { MakeCards(); }
};
ENGINE_DESCRIBE(PoemBubbleActivity, (MicrophoneReadActivity, PoemBubbles), ())

/// "动画跟读"
struct PoemAnimationFollowRead : NewFollowReadString, PoemPanel {
  PoemAnimationFollowRead();
  void ShowRetryUI() override { PracticeActivity::ShowRetryUI(); }
};
ENGINE_DESCRIBE(PoemAnimationFollowRead, (NewFollowReadString, PoemPanel), ())

struct PoemFollowReadActivity : MicrophoneReadActivity, PoemPanel {
  PoemFollowReadActivity();
};
ENGINE_DESCRIBE(PoemFollowReadActivity, (MicrophoneReadActivity, PoemPanel), ())

/// The child recites by heart: no voice reads the lines first.
struct PoemReciteActivity2 : MicrophoneReadActivity, PoemPanel {
  PoemReciteActivity2();
};
ENGINE_DESCRIBE(PoemReciteActivity2, (MicrophoneReadActivity, PoemPanel), ())

}  // namespace Inkleaf
