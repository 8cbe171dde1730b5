/*
 * Takes lines from the log, stores them in history, and draws those in view with a small pool of
 * reused rows. Changes to the list set changed; OnLateFrame then has Refresh rebuild shown and
 * tops once, however many lines came in, and PlaceRows puts rows on the entries in view. shown
 * points into history, so once history has changed, Refresh must run before shown is used again.
 */
#include "qa/console/ZMZumoDebugConsole.h"

#include "engine/assets/Template.h"
#include "engine/scene/World.h"
#include "framework/testmode/ZMBaseTestModeControls.h"

#include <algorithm>

namespace ZMCommon {

using engine::Button;
using engine::Rectangle;
using engine::Severity;

namespace {

constexpr float kLine = 24;    // the height of a row without its details
constexpr float kIndent = 20;  // by which the details are indented

struct Current {
  engine::Ref<ZMZumoDebugConsole> console;
};

engine::Color ColorOf(Severity type) {
  switch (type) {
    case Severity::Warning: return {1, 0.92f, 0.016f};
    case Severity::Assert: return {1, 0, 1};
    case Severity::Message: return {1, 1, 1};
    default: return {1, 0.35f, 0.35f};
  }
}

/// Returns the complete text of an entry, of which the row only shows the first line, and its stack trace.
std::string Details(const LogHistory::Entry& entry) {
  return entry.stacktrace.empty() ? entry.log : entry.log + "\n\t" + entry.stacktrace;
}

constexpr engine::Color kOn{0.45f, 1, 0.5f}, kOff{1, 0.45f, 0.45f}, kGrey{0.6f, 0.6f, 0.6f};

}  // namespace

engine::Ref<ZMZumoDebugConsole> ZMZumoDebugConsole::Instance() { return engine::World::Get().Part<Current>().console; }

void ZMZumoDebugConsole::OnCreated() {
  // A second console gives way before it registers a listener or takes the place of the first.
  if (Instance()) return Object().Destroy();
  engine::World::Get().Part<Current>().console = this;
  engine::World::Get().scenes.Keep(Object());
  listener = engine::log::AddListener([this](const engine::LogEntry& line) { Take(line); });
  row->SetActive(false);
  commands->SetActive(false);
  WireButtons();
  SetDock(dock);
}

void ZMZumoDebugConsole::OnDestroyed() {
  // A console that gave way in OnCreated has no listener, and its number is still 0.
  if (listener != 0) engine::log::RemoveListener(listener);
}

void ZMZumoDebugConsole::Take(const engine::LogEntry& line) {
  if (!captureLogMask.Includes(line.severity)) return;
  history.Add(line);
  changed = true;
  // History is updated first, so the window opens with the line that caused it.
  if (autoShowOnLogMask.Includes(line.severity)) ShowDebug();
}

void ZMZumoDebugConsole::Clear() {
  history.Clear();
  changed = true;
}

// The window.

void ZMZumoDebugConsole::SetVisible(bool on) {
  // Listeners hear of real changes only, although Take asks for the window again with each
  // matching line.
  if (on == IsVisible()) return;
  window->Object().SetActive(on);
  showButton->Object().SetActive(!on);
  OnVisibilityChanged(on);
}

void ZMZumoDebugConsole::SetDock(Dock value) {
  dock = value;
  constexpr float kMargin = 10, kLow = 150;
  const float height = Rectangle::Of(window->Object()).Outer()->Size().y;
  // The bottom dock is a strip of kLow units: with an outer height of 1000 the top margin is 840
  // and the bottom margin 10, which leaves 150.
  const float top = dock == Dock::Bottom ? height - kLow - kMargin : 0;
  const float bottom =
      dock == Dock::Top ? height * (1 - 1 / ZM::Base::ZMBaseTestModeControls::ConsoleHeightFactor) : kMargin;
  window->SetMargin({kMargin, bottom, kMargin, top});
}

void ZMZumoDebugConsole::WireButtons() {
  const auto wire = [this](const char* name, auto action) {
    // Every button of the bar marks the list as changed after its action, so that the next
    // OnLateFrame updates rows, counts and label colours. The actions need not do so themselves.
    bar->NeedChild(name).Need<Button>().onClick.Add(this, [this, action] {
      action();
      changed = true;
    });
  };
  wire("Hide", [this] { HideDebug(); });
  wire("Clear", [this] { Clear(); });
  wire("Collapse", [this] { collapse = !collapse; });
  wire("AutoScroll", [this] { autoScroll = !autoScroll; });
  wire("ToBottom", [this] { ScrollToBottom(); });
  wire("Messages", [this] { filterLogMask.message = !filterLogMask.message; });
  wire("Warnings", [this] { filterLogMask.warning = !filterLogMask.warning; });
  wire("Errors", [this] { filterLogMask.error = !filterLogMask.error; });
  wire("Commands", [this] { commands->SetActive(!commands->IsActive()); });
  wire("Maximize", [this] { SetDock(dock == Dock::Everywhere ? Dock::Top : Dock::Everywhere); });
  showButton->onClick.Add(this, &ZMZumoDebugConsole::ShowDebug);
}

void ZMZumoDebugConsole::OnFrame() {
  if (!IsVisible()) return;
  for (const auto& [name, way] : {std::pair{"Up", -1.f}, {"Down", 1.f}}) {
    const auto& button = bar->NeedChild(name).Need<Button>();
    // A button that is held down scrolls by one row in each frame.
    if (button.CurrentState() == Button::State::Pressed) Scroll(way * kLine);
  }
}

void ZMZumoDebugConsole::Scroll(float units) {
  // The position runs from 1 at the top to 0 at the bottom, so units are divided by the height
  // that doesn't fit the view. With 240 hidden, one row of 24 moves it by 0.1. If everything fits,
  // there is nothing to scroll and nothing to divide by.
  const float hidden = tops.back() - Rectangle::Of(*list).Size().y;
  if (hidden <= 0) return;
  list->SetPosition({0, std::clamp(list->Position().y - units / hidden, 0.f, 1.f)});
}

void ZMZumoDebugConsole::ShowButtonStates(const LogHistory::Counts& counts) {
  const auto label = [this](const char* name, engine::Color color, const std::string& text = {}) {
    auto& shown = bar->Find(fmt::format("{}/Label", name))->Need<engine::Text>();
    shown.color = color;
    // Without a text only the colour changes, as for Collapse and AutoScroll.
    if (!text.empty()) shown.SetText(text);
  };
  label("Collapse", collapse ? kOn : kOff);
  label("AutoScroll", autoScroll ? kOn : kOff);
  label("Messages", filterLogMask.message ? ColorOf(Severity::Message) : kGrey,
        fmt::format(" {} Message(s)", counts.messages));
  label("Warnings", filterLogMask.warning ? ColorOf(Severity::Warning) : kGrey,
        fmt::format(" {} Warning(s)", counts.warnings));
  label("Errors", filterLogMask.error ? ColorOf(Severity::Error) : kGrey, fmt::format(" {} Error(s)", counts.errors));
  bar->NeedChild("Clear").Need<Button>().SetInteractable(!history.Entries().empty());
}

// The rows.

void ZMZumoDebugConsole::OnLateFrame() {
  // Returning before the exchange keeps changed set while the window is hidden, so the list is
  // rebuilt when it opens.
  if (!IsVisible()) return;
  if (std::exchange(changed, false)) Refresh();
  PlaceRows();
}

void ZMZumoDebugConsole::Refresh() {
  shown = collapse ? history.Collapsed() : history.All();
  LogHistory::Counts counts = history.Totals();
  if (collapse) {
    counts = {};
    // Counted before the filter is applied, so a button still shows how many lines of its kind are
    // switched off. When collapsed, repeated lines count once.
    for (const LogHistory::Entry* entry : shown) counts.Add(entry->type, 1);
  }
  std::erase_if(shown, [this](const auto* entry) { return !filterLogMask.Includes(entry->type); });

  // tops has one element more than shown. Two entries, the second with details of 40, give 0, 24
  // and 88, and the last value is the height of the content.
  tops.assign(1, 0);
  for (const LogHistory::Entry* entry : shown) tops.push_back(tops.back() + kLine + entry->details);
  list->content->SetHeight(tops.back());
  ShowButtonStates(counts);
  const std::uint64_t last = shown.empty() ? 0 : shown.back()->number;
  // Scrolls only if the last shown entry is a different one, so opening details leaves the
  // position alone. newest is updated even without autoScroll, because the exchange comes first.
  if (std::exchange(newest, last) != last && autoScroll) ScrollToBottom();
}

void ZMZumoDebugConsole::PlaceRows() {
  const float top = list->content->Offset().y, bottom = top + Rectangle::Of(*list).Size().y;
  // Finds the last row that starts at or above the top of the view, and the first that starts at
  // or below its bottom. With tops 0, 24, 48, 72 and a view from 30 to 60, first is 1 and end is
  // 3, so rows 1 and 2 are seen. The limits keep the range inside shown.
  const auto first = std::max<std::ptrdiff_t>(std::ranges::upper_bound(tops, top) - tops.begin() - 1, 0);
  const auto end = std::min<std::ptrdiff_t>(std::ranges::lower_bound(tops, bottom) - tops.begin(), std::ssize(shown));
  const std::span seen(shown.begin() + std::min(first, end), shown.begin() + end);

  // Rows whose entry is still visible are only moved, because changing a text is much slower.
  rows.reserve(rows.size() + seen.size());
  // Holds pointers into rows. They survive AddRow because the reserve above leaves room for a new
  // row for each seen entry.
  std::vector<Row*> spare;
  for (Row& one : rows) {
    if (std::ranges::find(seen, one.shows, &LogHistory::Entry::number) == seen.end()) spare.push_back(&one);
  }
  for (std::size_t i = 0; i < seen.size(); ++i) {
    const LogHistory::Entry& entry = *seen[i];
    auto of = std::ranges::find(rows, entry.number, &Row::shows);
    if (of == rows.end()) {
      if (spare.empty()) spare.push_back(&AddRow());
      // Turns the pointer back into an iterator, so that found and reused rows go on the same way.
      of = rows.begin() + (spare.back() - rows.data());
      spare.pop_back();
      Fill(*of, entry);
    }
    // Set for kept rows too, since ToggleDetails changes an entry without a call to Fill.
    of->details->Object().SetActive(entry.details > 0);
    Rectangle::Of(*of->object).SetOffset({0, -tops[static_cast<std::size_t>(first) + i]});
  }
  for (Row* one : spare) {
    // No entry has the number 0, so a hidden row matches nothing and is spare again in the next
    // frame.
    one->shows = 0;
    one->object->SetActive(false);
  }
}

ZMZumoDebugConsole::Row& ZMZumoDebugConsole::AddRow() {
  engine::SceneObject& made = engine::Duplicate(*row);
  Row& added = rows.emplace_back(&made, &made.NeedChild("Line").Need<engine::Text>(),
                                 &made.NeedChild("Details").Need<engine::Text>());
  // Captures the index, because rows may move when the vector grows, and reads shows at the click,
  // because the row may show another entry by then.
  made.Need<Button>().onClick.Add(this, [this, which = rows.size() - 1] { ToggleDetails(rows[which].shows); });
  return added;
}

void ZMZumoDebugConsole::Fill(Row& in, const LogHistory::Entry& entry) {
  in.shows = entry.number;
  in.object->SetActive(true);
  in.line->color = ColorOf(entry.type);
  // Without a line break find returns npos, and substr takes the whole text.
  in.line->SetText(entry.log.substr(0, entry.log.find('\n')));
  in.details->SetText(Details(entry));
}

void ZMZumoDebugConsole::ToggleDetails(std::uint64_t ofEntry) {
  if (std::exchange(changed, false)) Refresh();  // new lines may have removed old entries since the last frame
  // Searched by number, as a pointer could belong to an entry that is gone.
  const auto entry = std::ranges::find(shown, ofEntry, &LogHistory::Entry::number);
  if (entry == shown.end()) return;
  // The template row serves as a ruler: it is inactive, so its text is not seen. The height is
  // kept in the entry, not in the row, and so outlasts scrolling and Refresh.
  auto& measure = row->NeedChild("Details").Need<engine::Text>();
  measure.SetText(Details(**entry));
  (*entry)->details = (*entry)->details > 0 ? 0 : measure.WantedHeight(Rectangle::Of(*list).Size().x - kIndent);
  changed = true;
}

// ZMZumoDebug.

void ZMZumoDebug::EnableDebugging() {
  // DeveloperConsole::Load asks for Instance() right after this, so OnCreated must have run by the
  // time Make returns.
  if (!IsDebugEnabled()) engine::Make("ZMZumoDebugConsole").SetName("PellowickDebugConsole");
}

void ZMZumoDebug::DisableDebugging() {
  if (IsDebugEnabled()) ZMZumoDebugConsole::Instance()->Object().Destroy();
}

}  // namespace ZMCommon
