#include "lesson/runner/modules/LessonModule.h"

#include "content/lessons/RemoteContentLoader.h"
#include "engine/assets/Prefetch.h"
#include "engine/assets/Template.h"
#include "engine/base/Log.h"
#include "lesson/runner/activity/ActivityLoader.h"
#include "lesson/runner/modules/ModuleKind.h"
#include "lesson/runner/practice/PracticeActivity.h"

#include <map>

namespace Inkleaf {

using engine::Asset;
using engine::Callback;
using engine::Include;
using engine::Ref;
using engine::SceneObject;

namespace {

const std::map<std::string_view, std::string_view> activityTemplateNameDic = {
    {"拖图单选", "DragChoiceActivity"},
    {"拖图复选", "DragChoiceActivity"},
    {"剧情单选", "VideoAttachGameActivity"},
    {"抠图分类", "KTFLActivity"},
    {"听句填句", "TJTJActivity"},
    {"一一匹配", "YYPPActivity"},
    {"排列顺序", "PLSXActivity"},
    {"贴图表达", "StickGameActivity"},
    {"提示表达", "TSBDActivity"},
    {"直接表达", "ZJBDActivity"},
    {"动画跟读", ""},  // each such module has its own template
    {"语音跟读", "FollowReadActivity"},
    {"句型跟读", "FollowReadActivity"},
    {"卡拉OK", "KaraokeActivity"},
    {"剧情表达", "VideoRecordActivity"},
    {"找图表达", "SeekAndTalkActivity"},
    {"场景表达", "SceneRecordActivity"},
    {"场景跟读", "SceneFollowReadActivity"},
    {"场景说说", "SceneZJBDActivity"},
    {"找一找单", "FindThemOutActivity"},
    {"找一找复", "FindThemOutActivity"},
    {"剧情找找", "VideoSeekActivity"},
    {"场景找找", "SceneSeekActivity"},
    {"气球游戏", "TapBalloonActivity"},
    {"转盘游戏", "TurnTableActivity"},
    {"涂色游戏", "DragPaintingActivity"},
    {"接二连三", "ConnectGameActivity"},
    {"诗词拼图", "LKJigsawActivity"},
    {"诗歌拼图", "LKJigsawActivity"},
    {"妙语如珠", "PoemBubbleActivity"},
    {"简单表达", "JDBDActivity"},
    {"认识汉字", "CharacterPractice"},
    {"汉字练习", "CharacterReview"},
    {"L3识字", "CharacterPractice_L3"},
    {"L4识字", "CharacterPractice_L4"},
    {"L7识字", "CharacterPractice_L7"},
    {"播放视频", "VideoActivity"},
    {"视频表达", "VideoExpressionActivity"},
    {"视频单选", "VideoChoiceActivity"},
    {"听音选字", "SelectCharacterActivity"},
    {"绘本课程", "PictureBookLoaderActivity"},
    {"拼拼汉字", "CombineCharacterActivity"},
    {"场景单选", "SceneSelectActivity"},
    {"场景匹配", "SceneMatchActivity"},
    {"场景抠图", "ScenePickActivity"},
    {"写写拼音", "WritePinyinActivity"},
    {"L3练字", "CharacterReview_L3"},
    {"L4练字", "CharacterReview_L4"},
    {"L7练字", "CharacterReview_L7"},
    {"场景复选", "SceneMultiSelectActivity"},
    {"跨栏游戏", "HurdlesRaceActivity"},
};

/// Calls back before it returns if the template is already loaded.
void MakeBuiltIn(const Asset<LessonModule>& module, const Callback<SceneObject*>& made) {
  if (!activityTemplateNameDic.contains(module->activityType)) {
    engine::log::Error(
        "未找到-{}-{}-的Template: it needs an overrideTemplatePath, or an activityType that LessonModule.cpp lists",
        module->activityType, module->name);
  }
  const std::string path = module->LabelsTemplate();
  if (path.empty()) return made(nullptr);
  const auto loading = engine::Prefetch::Load<engine::Template>(path);
  const auto make = [loading, made] { made(loading.Result() ? &loading.Result()->Make() : nullptr); };
  if (loading.IsDone()) {
    make();
  } else {
    loading.Then(engine::Bind(module.Get(), make));
  }
}

/// Throws, with a message for the author, if the object can't play this module.
void Fill(SceneObject& activity, const Asset<LessonModule>& module) {
  using ZM::LK::Core::ActivityLoader, ZM::LK::Core::Activity;
  const ModuleKind& kind = ModuleKind::Of(*module);
  if (!activity.GetBelow<Activity>(Include::Inactive) && !activity.GetBelow<ActivityLoader>(Include::Inactive)) {
    throw std::runtime_error("its activity is not built yet");
  }
  if (auto* reader = activity.Get<ILessonModuleReader>()) {
    reader->ReadLessonModule(module);
    // A template of the course may have its own content, and use the module only for its flags.
    if (!reader->GetLessonModule() && module->overrideTemplatePath.empty()) {
      throw std::runtime_error(fmt::format("its activity reads no {}", kind.name));
    }
  }
  if (auto* practice = activity.Get<PracticeActivity>()) {
    practice->doReward = module->GetFlags().doReward;
    practice->uploadData = module->GetFlags().uploadData;
  }
}

SceneObject* PlaceAndFill(SceneObject* activity, SceneObject& parent, const Asset<LessonModule>& module) {
  if (!activity) {
    engine::log::Error("未找到-{}-的Template", module->activityType);
    return nullptr;
  }
  activity->transform.SetLocalPosition({});
  activity->transform.SetLocalAngles({});
  activity->SetParent(&parent);
  try {
    Fill(*activity, module);
    return activity;
  } catch (const std::exception& error) {
    engine::log::Error("{} ({}) can't be played: {}", module->name, module->activityType, error.what());
    activity->Destroy();
    return nullptr;
  }
}

}  // namespace

std::vector<std::string> LessonModule::GetPreloadPath() const {
  if (overrideTemplatePath.empty()) return {};
  return {overrideTemplatePath};
}

std::string LessonModule::LabelsTemplate() const {
  const auto row = activityTemplateNameDic.find(activityType);
  if (row == activityTemplateNameDic.end() || row->second.empty()) return {};
  return fmt::format("{}{}", activityTemplateFolderPath, row->second);
}

std::vector<SoundAsset> LessonModule::Sounds() const { return ModuleKind::Of(*this).sounds(*this); }
std::string LessonModule::Write() const { return ModuleKind::Of(*this).write(*this); }

void LessonModule::CreateActivity(Asset<LessonModule> module, SceneObject& parent, Callback<SceneObject*> callback) {
  // Bound to the module, not to the parent: if the parent is gone by then, the new object must still be destroyed.
  auto onLoaded = [module, parent = Ref(&parent), callback](SceneObject* activity) {
    if (parent && !parent->IsDestroyed()) return callback(PlaceAndFill(activity, *parent, module));
    if (activity) activity->Destroy();
  };
  if (module->overrideTemplatePath.empty()) return MakeBuiltIn(module, engine::Bind(module.Get(), onLoaded));
  RemoteContentLoader::GetTemplate(module->overrideTemplatePath, engine::Bind(module.Get(), onLoaded));
}

std::string LessonModule::ActivityNameToType(std::string_view activityName) {
  for (const std::string_view label : {"卡拉OK", "播放视频"}) {
    if (activityName.starts_with(label)) return std::string(label);
  }
  return std::string(activityName.substr(0, activityName.find_last_not_of("0123456789") + 1));
}

}  // namespace Inkleaf
