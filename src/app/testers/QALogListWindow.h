#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Panel.h"
#include "engine/ui/Text.h"
#include "engine/ui/Toggle.h"

#include <ctime>
#include <filesystem>
#include <optional>

namespace Inkleaf {

/// A saved report: "L03W00C1_2025-05-01_09-30-00.txt".
struct QALogData {
  std::filesystem::path filePath;
  std::string fileName, lessonID, date;
  std::string dateTime;  // as in the file name, which sorts by time
  bool isSelected = false;

  /// Returns null and logs an error if the file name isn't that of a report.
  static std::optional<QALogData> TryCreate(const std::filesystem::path& file);
  std::string GetText() const;
};

/// A row of the list.
class QALogItem : public engine::Component {
 public:
  engine::Ref<engine::Panel> lessonBackground, dateBackground;  // their colour depends on the lesson and on the date
  engine::Ref<engine::Text> fileNameText, indexText;
  engine::Ref<engine::Toggle> selectToggle;

  void SetData(const QALogData& data, int index);
};
ENGINE_DESCRIBE(QALogItem, (engine::Component),
                (lessonBackground, dateBackground, fileNameText, indexText, selectToggle))

/// Lists the reports of the testers' runs, the newest first, and shows one page by page.
class QALogListWindow : public engine::Component {
 public:
  engine::Ref<QALogItem> itemTemplate;
  engine::Ref<engine::SceneObject> logInfoWindow;
  engine::Ref<engine::Text> infoIndexText, infoItemTemplate;

  void Show();
  void Close() { Object().SetActive(false); }
  void SelectAll();
  void DeleteSelected();
  void CloseInfo() { logInfoWindow->SetActive(false); }
  void ShowNext() { ShowInfo(current + 1); }
  void ShowPrevious() { ShowInfo(current - 1); }

  /// Splits a report into pages of ten lines.
  static std::vector<std::string> Pages(const std::string& text);

 private:
  void ShowInfo(int index);

  std::vector<QALogData> dataList;
  std::vector<engine::Ref<QALogItem>> itemList;
  std::vector<engine::Ref<engine::SceneObject>> infoItemList;
  int current = 0;
};
ENGINE_DESCRIBE(QALogListWindow, (engine::Component),
                (itemTemplate, logInfoWindow, infoIndexText, infoItemTemplate, Close, SelectAll, DeleteSelected,
                 CloseInfo, ShowNext, ShowPrevious))

}  // namespace Inkleaf
