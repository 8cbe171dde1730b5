#include "activities/games/colouring/PaintingDataInjecter.h"

#include "activities/games/colouring/IPaintingActivity.h"
#include "common/objects/CommonLayout.h"
#include "engine/stage/Picture.h"
#include "lesson/runner/practice/SpokenTask.h"

namespace ZM::LK::LessonModulize {
namespace {

using engine::Ref;
using engine::SceneObject;
using Inkleaf::PaintingLessonModule;
using namespace Inkleaf::Activity::PaintingActivity;

SceneObject& CopyBeside(SceneObject& pattern) {
  SceneObject& copy = engine::Duplicate(pattern, pattern.Parent());
  copy.SetActive(true);
  return copy;
}

/// The outline and the shadow come from the same drawing as the white shape, so they are scaled to cover the board.
void LayOver(SceneObject& area, const char* path, const Inkleaf::PictureAsset& picture,
             const PaintingLessonModule::Area& record) {
  if (!picture) return;
  SceneObject& layer = *Ref(area.Find(path));
  layer.Need<engine::Picture>().picture = picture;
  layer.transform.SetLocalPosition(record.whiteSvgPos);
  layer.transform.SetLocalScale({glm::vec2(record.whiteSvgBound) / picture->size, 1});
}

}  // namespace

void PaintingDataInjecter::Read(const PaintingLessonModule& module) {
  if (auto* task = Object().GetBelow<Inkleaf::SpokenTask>(engine::Include::Inactive))
    task->sound = module.questionSound;
  backGroundPic->SetActive(false);
  for (const auto& picture : module.backGroundPics)
    CopyBeside(*backGroundPic).Need<engine::Picture>().picture = picture;

  std::vector<Ref<LKPaintingArea>> areas;
  for (const PaintingLessonModule::Area& record : module.areaList) {
    if (!record.WhiteMaterial) throw std::runtime_error("there is no picture of what a child has to colour");
    SceneObject& area = CopyBeside(*paintingArea);
    area.SetName(fmt::format("Area{}", areas.size() + 1));
    SceneObject& board = *Ref(area.Find("DrawBoard"));
    board.Need<engine::Sprite>().texture = record.WhiteMaterial;
    board.transform.SetLocalScale({glm::vec2(record.whiteSvgBound), 1});
    board.transform.SetLocalPosition(record.whiteSvgPos);
    LayOver(area, "outline/outline", record.outlinePic, record);
    LayOver(area, "shadow/shadow", record.shadowPic, record);
    area.Need<LKPaintingDrawer>().totalPixel = record.pixel;
    areas.emplace_back(&area.Need<LKPaintingArea>());
  }
  // The original has nothing to paint on, so it must not take part in the game.
  paintingArea->Destroy();
  Object().Need<IPaintingActivity>().SetUp(module, areas);
}

void PaintingDataInjecter::LayOutItem(SceneObject& item, std::string_view childName) {
  Inkleaf::CommonUtils::LayoutByChildBounds(item, *Ref(item.Find(childName)));
}

void PaintingDataInjecter::OnStartPractice() {
  if (lessonModule) Core::ActivitySoundManager::Play(lessonModule->questionSound);
}

}  // namespace ZM::LK::LessonModulize
