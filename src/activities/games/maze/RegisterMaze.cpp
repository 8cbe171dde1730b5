#include "activities/games/maze/ConnectGameActivity.h"
#include "engine/fields/RegisterClass.h"

void RegisterMaze() {
  using namespace Inkleaf;
  using namespace ZumokoWorld::Playables::CategoryGames::SwipeMaze;
  engine::RegisterClasses<SwipeMazeBorder, SwipeMazeBorderController, Cell, NeonLine, Insect, LKInsect, InsectsLibrary,
                          SwipeMazeController, ZM::LK::LessonModulize::ConnectGameActivity>();
}
