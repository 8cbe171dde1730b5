#include "app/testers/QALogListWindow.h"

#include "app/testers/QALessonTestReport.h"
#include "common/log/LKLogger.h"
#include "common/math/CommonColors.h"
#include "engine/assets/Template.h"
#include "engine/files/Files.h"

#include <algorithm>
#include <iomanip>
#include <sstream>

namespace Inkleaf {

namespace {

engine::Color ColorFor(const std::string& text) {
  const float part = static_cast<float>(std::hash<std::string>()(text) % 1000) / 1000;
  return CommonUtils::FloatToColor(part, 0.2f);
}

template <class T>
T& AddCopy(const T& original) {
  T& made = engine::Duplicate(original);
  made.Object().SetActive(true);
  return made;
}

}  // namespace

std::optional<QALogData> QALogData::TryCreate(const std::filesystem::path& file) {
  const std::string name = file.stem().string();
  const auto day = name.find('_'), time = name.find('_', day + 1);
  if (day != std::string::npos && time != std::string::npos && name.find('_', time + 1) == std::string::npos) {
    std::tm read{};
    std::istringstream when(name.substr(day + 1));
    when >> std::get_time(&read, "%Y-%m-%d_%H-%M-%S");
    if (!when.fail() && when.peek() == std::istringstream::traits_type::eof()) {
      return QALogData{file, name, name.substr(0, day), name.substr(day + 1, time - day - 1), name.substr(day + 1)};
    }
  }
  LKLogger::LogError("log file name format not correct! " + name);
  return std::nullopt;
}

std::string QALogData::GetText() const { return engine::Files::ReadText(filePath).value_or(""); }

void QALogItem::SetData(const QALogData& data, int index) {
  lessonBackground->color = ColorFor(data.lessonID);
  dateBackground->color = ColorFor(data.date);
  fileNameText->SetText(data.fileName);
  indexText->SetText(fmt::format("{}.", index));
  selectToggle->SetOnQuietly(data.isSelected);
}

void QALogListWindow::Show() {
  Object().SetActive(true);
  CloseInfo();
  itemTemplate->Object().SetActive(false);
  infoItemTemplate->Object().SetActive(false);

  dataList.clear();
  std::error_code none;
  for (const auto& entry : std::filesystem::directory_iterator(QALessonTestReport::LogFolderPath(), none)) {
    if (entry.path().extension() != ".txt") continue;
    LKLogger::Log("Find log file:" + entry.path().filename().string());
    if (auto data = QALogData::TryCreate(entry.path())) dataList.push_back(std::move(*data));
  }
  std::ranges::sort(dataList, std::ranges::greater(), &QALogData::dateTime);

  for (const auto& item : itemList) item->Object().Destroy();
  itemList.clear();
  for (int i = 0; i < std::ssize(dataList); ++i) {
    QALogItem& item = AddCopy(*itemTemplate);
    item.SetData(dataList[i], i);
    item.Object().Need<engine::Button>().onClick.Add(this, [this, i] { ShowInfo(i); });
    item.selectToggle->onChanged.Add(this, [this, i](bool on) { dataList.at(i).isSelected = on; });
    itemList.emplace_back(&item);
  }
}

void QALogListWindow::SelectAll() {
  for (const auto& item : itemList) item->selectToggle->SetOn(true);
}

void QALogListWindow::DeleteSelected() {
  for (const QALogData& data : dataList) {
    if (data.isSelected) engine::Files::Delete(data.filePath);
  }
  Show();
}

std::vector<std::string> QALogListWindow::Pages(const std::string& text) {
  constexpr int kLines = 10;
  std::vector<std::string> pages;
  std::size_t start = 0;
  for (int line = 0; start <= text.size(); ++line) {
    const std::size_t end = std::min(text.find('\n', start), text.size());
    if (line % kLines == 0) pages.emplace_back();
    pages.back() += text.substr(start, end - start) + "\r\n";
    start = end + 1;
  }
  return pages;
}

void QALogListWindow::ShowInfo(int index) {
  if (dataList.empty()) return CloseInfo();
  current = std::clamp(index, 0, static_cast<int>(dataList.size()) - 1);
  logInfoWindow->SetActive(true);
  infoIndexText->SetText(std::to_string(current + 1));
  for (const auto& page : infoItemList) page->Destroy();
  infoItemList.clear();
  for (const std::string& page : Pages(dataList[current].GetText())) {
    engine::Text& shown = AddCopy(*infoItemTemplate);
    shown.SetText(page);
    infoItemList.emplace_back(&shown.Object());
  }
}

}  // namespace Inkleaf
