#include "app/testers/QACourseRunner.h"
#include "app/testers/RemoteAssetDownload.h"
#include "engine/fields/RegisterClass.h"

void RegisterTesters() {
  using namespace Inkleaf;
  engine::RegisterClasses<QALogItem, QALogListWindow, QACourseRunner, RemoteWindows, DownloadSizeTest>();
}
