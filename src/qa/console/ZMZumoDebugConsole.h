#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Text.h"
#include "qa/console/LogHistory.h"

namespace ZMCommon {

/// A window that lists the log. It counts, filters and collapses the lines, and opens by itself for the kinds in
/// autoShowOnLogMask. Only visible rows have objects.
class ZMZumoDebugConsole : public engine::Component {
 public:
  /// The position of the window.
  enum class Dock { Bottom, Top, Everywhere };

  LogMask captureLogMask, filterLogMask, autoShowOnLogMask{.message = false, .warning = false};
  bool collapse = false, autoScroll = true;
  engine::Ref<engine::Rectangle> window;
  engine::Ref<engine::Button> showButton;  // shown while the window is hidden
  engine::Ref<engine::ScrollView> list;
  engine::Ref<engine::SceneObject> bar;  // the buttons
  engine::Ref<engine::SceneObject> row;  // copied for each visible line
  engine::Ref<engine::SceneObject> commands;

  engine::Event<bool> OnVisibilityChanged;

  /// Null if there is no console.
  static engine::Ref<ZMZumoDebugConsole> Instance();
  LogHistory& History() { return history; }

  bool IsVisible() const { return window->Object().IsActive(); }
  void ShowDebug() { SetVisible(true); }
  void HideDebug() { SetVisible(false); }
  Dock Docked() const { return dock; }
  void SetDock(Dock value);
  void Clear();
  void ScrollToBottom() { list->SetPosition({0, 0}); }

  void OnCreated() override;
  void OnFrame() override;
  void OnLateFrame() override;
  void OnDestroyed() override;

 private:
  struct Row {
    engine::Ref<engine::SceneObject> object;
    engine::Ref<engine::Text> line, details;
    std::uint64_t shows = 0;  // the number of the shown entry
  };

  void SetVisible(bool on);
  void WireButtons();
  void Take(const engine::LogEntry& line);
  void Refresh();
  void ShowButtonStates(const LogHistory::Counts& counts);
  void PlaceRows();
  Row& AddRow();
  void Fill(Row& in, const LogHistory::Entry& entry);
  void ToggleDetails(std::uint64_t ofEntry);
  void Scroll(float units);

  LogHistory history;
  int listener = 0;
  Dock dock = Dock::Bottom;
  bool changed = true;
  std::vector<LogHistory::Entry*> shown;  // the entries that pass the filters
  std::vector<float> tops;                // the upper edge of each entry's row, and the lower edge of the last one
  std::uint64_t newest = 0;               // the number of the last shown entry
  std::vector<Row> rows;
};
ENGINE_DESCRIBE(ZMZumoDebugConsole, (engine::Component),
                (captureLogMask, filterLogMask, autoShowOnLogMask, collapse, autoScroll, window, showButton, list, bar,
                 row, commands, ShowDebug, HideDebug, Clear, ScrollToBottom))

/// Switches the console on and off without test mode, for debugging.
struct ZMZumoDebug {
  static bool IsDebugEnabled() { return static_cast<bool>(ZMZumoDebugConsole::Instance()); }
  static void EnableDebugging();
  static void DisableDebugging();
};

}  // namespace ZMCommon
