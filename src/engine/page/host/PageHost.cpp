/// The program that runs WebKit for one WebPage. It ends when that closes the connection.
///
///     page-host SERVER MESSAGE-SCHEME DATA-FOLDER LANGUAGE
#include "engine/page/PageWire.h"
#include "engine/page/host/WebKitVersions.h"

#include <glib-unix.h>
#include <poll.h>
#include <signal.h>
#include <sys/mman.h>
#include <unistd.h>
#include <wayland-server.h>
#include <wpe/fdo.h>
#include <wpe/unstable/fdo-shm.h>
#include <wpe/webkit.h>

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <map>
#include <memory>
#include <thread>
#include <utility>

namespace {

using engine::PageWire;
using Message = PageWire::Message;
using std::stoi;
using std::to_string;

constexpr int kPictureMilliseconds = 15;  // the shortest time between two pictures
constexpr double kTremble = 12;           // how far a tapping finger may slip, in units of the interface

PageWire wire(PageWire::kHostSocket);
std::string server, messageScheme;
std::uint32_t* pixels;
wpe_view_backend_exportable_fdo* exportable;
wpe_view_backend* backend;
WebKitWebView* view;
bool loadFailed = false, hasCaret = false;
bool isShown = false;     // the requested page has arrived, so its frames and scripts may run
bool wasTouched = false;  // since the last time that an external address was opened
int clearings = 0;        // the number of running clean-ups
std::string requested;    // the address of a page that waits for their end

struct Finger {
  wpe_input_touch_event_raw point;
  std::uint32_t rested = 0;  // milliseconds, until it began to move
  bool moves = false;
};
std::map<int, Finger> fingers;

std::uint32_t Milliseconds() { return static_cast<std::uint32_t>(g_get_monotonic_time() / 1000); }

/// Takes ownership of a text returned by GLib.
std::string Take(char* text) {
  const std::unique_ptr<char, decltype(&g_free)> owned(text, g_free);
  return text ? text : "";
}

std::string Address() {
  const char* address = webkit_web_view_get_uri(view);
  return address ? address : "";
}

void Tell(const Message& message) {
  wire.Send(message);
  if (!wire.HasUnsent()) return;
  const auto sendOn = [](int, GIOCondition, gpointer) -> gboolean {
    wire.Flush();
    return wire.HasUnsent() && !wire.IsClosed();
  };
  g_unix_fd_add(PageWire::kHostSocket, G_IO_OUT, sendOn, nullptr);
}

// What the page does

/// WebKit's pictures start with the top row and have blue first; textures start with the bottom row and have red first.
void OnPicture(void*, wpe_fdo_shm_exported_buffer* exported) {
  wl_shm_buffer* buffer = wpe_fdo_shm_exported_buffer_get_shm_buffer(exported);
  wl_shm_buffer_begin_access(buffer);
  const int width = std::min(wl_shm_buffer_get_width(buffer), PageWire::kLargestSide);
  const int height = std::min(wl_shm_buffer_get_height(buffer), PageWire::kLargestSide);
  const auto* from = static_cast<const std::uint32_t*>(wl_shm_buffer_get_data(buffer));
  for (int y = height - 1; y >= 0; --y, from += wl_shm_buffer_get_stride(buffer) / 4) {
    std::transform(from, from + width, pixels + y * width,
                   [](std::uint32_t p) { return (p & 0xFF00FF00) | (p & 0xFF) << 16 | (p >> 16 & 0xFF); });
  }
  wl_shm_buffer_end_access(buffer);
  wpe_view_backend_exportable_fdo_dispatch_release_shm_exported_buffer(exportable, exported);
  Tell({"picture", to_string(width), to_string(height)});
}

void TellHistory() {
  Tell({"history", to_string(webkit_web_view_can_go_back(view)), to_string(webkit_web_view_can_go_forward(view))});
}

void OnLoadChanged(WebKitWebView*, WebKitLoadEvent event) {
  TellHistory();
  if (event == WEBKIT_LOAD_COMMITTED) {
    isShown = true;
  } else if (event == WEBKIT_LOAD_STARTED) {
    loadFailed = isShown = false;
    Tell({"started", Address()});
  } else if (event == WEBKIT_LOAD_FINISHED && !loadFailed) {
    // WebKit ignores autofocus if the page's style sheet arrives late.
    webkit::Run(view,
                "if (document.activeElement == document.body)"
                "  document.querySelector('[autofocus]')?.focus({preventScroll: true})");
    WebKitWebResource* resource = webkit_web_view_get_main_resource(view);
    WebKitURIResponse* response = resource ? webkit_web_resource_get_response(resource) : nullptr;
    Tell({"finished", to_string(response ? webkit_uri_response_get_status_code(response) : 200), Address()});
  }
}

gboolean OnLoadFailed(WebKitWebView*, WebKitLoadEvent, char*, GError* error) {
  loadFailed = true;
  const bool givenUp = g_error_matches(error, WEBKIT_NETWORK_ERROR, WEBKIT_NETWORK_ERROR_CANCELLED) ||
                       error->domain == WEBKIT_POLICY_ERROR;
  Tell(givenUp ? Message{"stopped"} : Message{"failed", to_string(error->code), error->message});
  return TRUE;  // don't show WebKit's own error page
}

/// A page may open an external address once after each tap, or if our server redirects to it.
bool MayLeadOutside(WebKitNavigationAction* action) {
  if (!isShown && webkit_navigation_action_is_redirect(action)) return true;
  return webkit_navigation_action_is_user_gesture(action) && std::exchange(wasTouched, false);
}

/// Only our own server's pages are shown.
gboolean OnPolicy(WebKitWebView*, WebKitPolicyDecision* decision, WebKitPolicyDecisionType type) {
  if (type == WEBKIT_POLICY_DECISION_TYPE_RESPONSE) return FALSE;
  auto* action = webkit_navigation_policy_decision_get_navigation_action(WEBKIT_NAVIGATION_POLICY_DECISION(decision));
  const std::string address = webkit_uri_request_get_uri(webkit_navigation_action_get_request(action));
  const bool ours = engine::LiesOn(address, server) || address == "about:blank";
  if (ours && type == WEBKIT_POLICY_DECISION_TYPE_NAVIGATION_ACTION) return FALSE;
  webkit_policy_decision_ignore(decision);
  if (ours) {
    webkit_web_view_load_uri(view, address.c_str());  // opens in the same page, because there is no second window
  } else if (address.starts_with(messageScheme + ":")) {
    Tell({"message", address});
  } else if (MayLeadOutside(action)) {
    Tell({"foreign", address});
  }
  return TRUE;
}

// An input method that only reports whether a text field has the focus.
struct Typing {
  WebKitInputMethodContext parent;
};
struct TypingClass {
  WebKitInputMethodContextClass parent;
};
G_DEFINE_TYPE(Typing, typing, WEBKIT_TYPE_INPUT_METHOD_CONTEXT)
void typing_init(Typing*) {}
void typing_class_init(TypingClass* type) {
  type->parent.notify_focus_in = [](WebKitInputMethodContext*) { Tell({"typing", to_string(hasCaret = true)}); };
  type->parent.notify_focus_out = [](WebKitInputMethodContext*) { Tell({"typing", to_string(hasCaret = false)}); };
}

// What the application asks

void Run(const Message& m) {
  const auto done = [](GObject*, GAsyncResult* call, gpointer number) {
    const std::string id = to_string(GPOINTER_TO_INT(number));
    GError* error = nullptr;
    JSCValue* value = webkit::FinishRun(view, call, &error);
    if (!value) {
      Tell({"result", id, "1", error->message});
      return g_error_free(error);
    }
    Tell({"result", id, "0",
          Take(jsc_value_is_string(value) ? jsc_value_to_string(value) : jsc_value_to_json(value, 0))});
    g_object_unref(value);
  };
  webkit::Run(view, m.at(2).c_str(), done, GINT_TO_POINTER(stoi(m.at(1))));
}

/// WebKit treats a long press as a request for a context menu, and then neither taps nor scrolls. There are no menus
/// here and children press long, so a finger's time stamp stays the same until it moves.
void Touch(const Message& m, wpe_input_touch_event_type type) {
  const int id = stoi(m.at(1)), x = stoi(m.at(2)), y = stoi(m.at(3));
  const auto now = static_cast<std::uint32_t>(std::stoll(m.at(4)));
  if (type == wpe_input_touch_event_type_down) fingers[id] = {{type, now, id, x, y}};
  if (!fingers.contains(id)) return;  // it was pressed while an earlier host was running
  wasTouched = true;
  Finger& finger = fingers[id];
  if (!finger.moves) finger.rested = now - finger.point.time;
  finger.moves |= std::hypot(x - finger.point.x, y - finger.point.y) > kTremble * webkit_web_view_get_zoom_level(view);
  if (finger.moves) {
    finger.point = {type, now - finger.rested + 1, id, x, y};
  } else if (type == wpe_input_touch_event_type_motion) {
    return;
  }
  finger.point.type = type;
  std::vector<wpe_input_touch_event_raw> all;
  for (const auto& one : fingers) all.push_back(one.second.point);
  wpe_input_touch_event event{all.data(), all.size(), type, id, finger.point.time, 0};
  wpe_view_backend_dispatch_touch_event(backend, &event);
  finger.point.type = wpe_input_touch_event_type_motion;
  if (type == wpe_input_touch_event_type_up) fingers.erase(id);
}

void Wheel(const Message& m) {
  const auto type =
      wpe_input_axis_event_type(wpe_input_axis_event_type_mask_2d | wpe_input_axis_event_type_motion_smooth);
  wpe_input_axis_2d_event event{{type, Milliseconds(), stoi(m.at(1)), stoi(m.at(2))}, 0, 0};
  event.x_axis = stoi(m.at(3)), event.y_axis = stoi(m.at(4));
  wpe_view_backend_dispatch_axis_event(backend, &event.base);
}

void Key(const Message& m) {
  wasTouched = true;
  // This port of WebKit doesn't scroll by keys. The distances are relative to the view's height.
  static const std::map<std::string, std::string> kWays = {{"Up", "-.1"},      {"Down", ".1"},   {"PageUp", "-.9"},
                                                           {"PageDown", ".9"}, {"Home", "-999"}, {"End", "999"}};
  const bool isForField = hasCaret && (m.at(1) == "Home" || m.at(1) == "End");  // no field has several lines
  if (const auto way = kWays.find(m.at(1)); way != kWays.end() && !isForField) {
    const std::string script = "scrollBy(0, innerHeight * " + way->second + ")";
    return webkit::Run(view, script.c_str());
  }
  static const std::map<std::string, std::uint32_t> kKeys = {
      {"Backspace", WPE_KEY_BackSpace}, {"Delete", WPE_KEY_Delete}, {"Return", WPE_KEY_Return},
      {"Keypad Enter", WPE_KEY_Return}, {"Tab", WPE_KEY_Tab},       {"Left", WPE_KEY_Left},
      {"Right", WPE_KEY_Right},         {"Home", WPE_KEY_Home},     {"End", WPE_KEY_End},
      {"Space", WPE_KEY_space}};
  const auto key = kKeys.find(m.at(1));
  if (key == kKeys.end() || (hasCaret && key->second == WPE_KEY_space)) return;  // what a field gets comes as text
  const std::uint32_t shift = stoi(m.at(2)) ? wpe_input_keyboard_modifier_shift : 0;
  for (const bool down : {true, false}) {
    wpe_input_keyboard_event event{Milliseconds(), key->second, 0, down, shift};
    wpe_view_backend_dispatch_keyboard_event(backend, &event);
  }
}

void EndWhenDone() {
  if (wire.IsClosed() && clearings == 0) _exit(0);  // WebKit's own processes then end too
}

/// A page mustn't find what is being cleared before it.
void LoadWhenClear() {
  if (clearings == 0 && !requested.empty()) webkit_web_view_load_uri(view, std::exchange(requested, {}).c_str());
}

void Clear(int what) {
  ++clearings;
  const auto done = [](GObject*, GAsyncResult*, gpointer) {
    --clearings;
    LoadWhenClear();
    EndWhenDone();
  };
  webkit_website_data_manager_clear(webkit::DataOf(view), WebKitWebsiteDataTypes(what), 0, nullptr, done, nullptr);
}

/// WebKit only draws the next picture on request, so a page never draws more often than the application.
void AskForPicture(const Message&) {
  static std::uint32_t last = 0;
  const auto ask = [](gpointer) -> gboolean {
    last = Milliseconds();
    wpe_view_backend_exportable_fdo_dispatch_frame_complete(exportable);
    return G_SOURCE_REMOVE;
  };
  g_timeout_add(kPictureMilliseconds - std::min<std::uint32_t>(Milliseconds() - last, kPictureMilliseconds), ask,
                nullptr);
}

void Resize(const Message& m) {
  wpe_view_backend_dispatch_set_size(backend, stoi(m.at(1)), stoi(m.at(2)));
  webkit_web_view_set_zoom_level(view, stoi(m.at(3)) / 100.0);
}

const std::map<std::string, void (*)(const Message&)> kOrders = {
    {"load",
     [](const Message& m) {
       requested = m.at(1);
       LoadWhenClear();
     }},
    {"reload", [](const Message&) { webkit_web_view_reload(view); }},
    {"back", [](const Message&) { webkit_web_view_go_back(view); }},
    {"forward", [](const Message&) { webkit_web_view_go_forward(view); }},
    {"agent",
     [](const Message& m) { webkit_settings_set_user_agent(webkit_web_view_get_settings(view), m.at(1).c_str()); }},
    {"mute", [](const Message& m) { webkit_web_view_set_is_muted(view, stoi(m.at(1))); }},
    {"cookies", [](const Message&) { Clear(WEBKIT_WEBSITE_DATA_COOKIES); }},
    {"cache", [](const Message&) { Clear(WEBKIT_WEBSITE_DATA_DISK_CACHE | WEBKIT_WEBSITE_DATA_MEMORY_CACHE); }},
    {"crash", [](const Message&) { webkit_web_view_terminate_web_process(view); }},
    {"down", [](const Message& m) { Touch(m, wpe_input_touch_event_type_down); }},
    {"move", [](const Message& m) { Touch(m, wpe_input_touch_event_type_motion); }},
    {"up", [](const Message& m) { Touch(m, wpe_input_touch_event_type_up); }},
    {"text",
     [](const Message& m) {
       webkit_web_view_execute_editing_command_with_argument(view, "InsertText", m.at(1).c_str());
     }},
    {"wheel", Wheel},
    {"key", Key},
    {"run", Run},
    {"size", Resize},
    {"taken", AskForPicture}};

gboolean Listen(int, GIOCondition, gpointer) {
  while (const auto message = wire.Receive()) kOrders.at(message->at(0))(*message);
  EndWhenDone();
  return !wire.IsClosed();
}

/// Kills all WebKit processes if they don't end by themselves after the application has closed the connection or ended.
void WatchLine() {
  pollfd line{PageWire::kHostSocket, 0, 0};
  while (poll(&line, 1, -1) < 1) continue;
  std::this_thread::sleep_for(std::chrono::seconds(5));
  kill(0, SIGKILL);
}

/// Blocks all requests to other servers. `then` is called when the filter is active.
void KeepToOurServer(WebKitUserContentManager* content, const std::string& folder, void (*then)()) {
  const std::string escaped = Take(g_regex_escape_string(server.c_str(), -1));
  std::string pattern;  // inside a JSON text
  for (const char c : escaped) pattern += c == '\\' ? "\\\\" : std::string(1, c);
  const auto allow = [](const std::string& what) {
    return R"(,{"trigger":{"url-filter":"^)" + what + R"("},"action":{"type":"ignore-previous-rules"}})";
  };
  const std::string rules = R"([{"trigger":{"url-filter":".*"},"action":{"type":"block"}})" + allow(pattern + "/") +
                            allow("data:") + allow("blob:") + allow("about:") + allow(messageScheme + ":") + "]";
  WebKitUserContentFilterStore* store = webkit_user_content_filter_store_new((folder + "/filters").c_str());
  struct Saving {
    WebKitUserContentManager* content;
    void (*then)();
  };
  const auto saved = [](GObject* store, GAsyncResult* result, gpointer data) {
    const std::unique_ptr<Saving> saving(static_cast<Saving*>(data));
    GError* error = nullptr;
    WebKitUserContentFilter* filter =
        webkit_user_content_filter_store_save_finish(WEBKIT_USER_CONTENT_FILTER_STORE(store), result, &error);
    if (!filter) _exit(1);  // better no page than one that contacts other servers
    webkit_user_content_manager_add_filter(saving->content, filter);
    saving->then();
  };
  GBytes* bytes = g_bytes_new(rules.data(), rules.size());
  webkit_user_content_filter_store_save(store, "ours", bytes, nullptr, saved, new Saving{content, then});
  g_bytes_unref(bytes);
}

/// Whether this user may make a sandbox like WebKit's. Chroots and most containers refuse it, and no page would load.
bool MayHaveSandbox() {
  const int status = std::system(
      "/usr/bin/bwrap --unshare-pid --unshare-net --dev /dev --proc /proc --ro-bind /usr /usr --ro-bind /lib /lib "
      "--ro-bind-try /lib64 /lib64 /usr/bin/true");
  return status <= 0;  // -1 means that it couldn't be tried
}

webkit::Session* MakeSession(const std::string& folder) {
  if (geteuid() == 0 || !MayHaveSandbox()) webkit::TurnSandboxOff();
  webkit::Session* session = webkit::NewSession(folder.c_str(), (folder + "/cache").c_str());
  // A proxy can't reach this computer's own backend, and must not see its addresses.
  if (server.starts_with("http://127.")) webkit::UseNoProxy(session);
  g_mkdir_with_parents(folder.c_str(), 0700);
  webkit_cookie_manager_set_persistent_storage(webkit::CookiesOf(session), (folder + "/cookies").c_str(),
                                               WEBKIT_COOKIE_PERSISTENT_STORAGE_TEXT);
  return session;
}

WebKitWebContext* MakeContext(webkit::Session* session, const char* language) {
  WebKitWebContext* context = webkit::NewContext(session);
  const char* languages[] = {language, nullptr};
  webkit_web_context_set_preferred_languages(context, languages);
  return context;
}

void MakeView(const std::string& folder, const char* language) {
  static const wpe_view_backend_exportable_fdo_client client{.export_shm_buffer = OnPicture};
  exportable = wpe_view_backend_exportable_fdo_create(&client, nullptr, 64, 64);
  backend = wpe_view_backend_exportable_fdo_get_view_backend(exportable);
  // A fading scroll bar would cost 60 pictures a second for three seconds.
  WebKitUserContentManager* content = webkit_user_content_manager_new();
  webkit_user_content_manager_add_style_sheet(
      content, webkit_user_style_sheet_new("::-webkit-scrollbar{display:none}", WEBKIT_USER_CONTENT_INJECT_ALL_FRAMES,
                                           WEBKIT_USER_STYLE_LEVEL_USER, nullptr, nullptr));
  webkit::Session* session = MakeSession(folder);
  view = webkit::NewView(webkit_web_view_backend_new(backend, nullptr, nullptr), session,
                         MakeContext(session, language), content);
  WebKitColor clear{0, 0, 0, 0};
  webkit_web_view_set_background_color(view, &clear);
  webkit_settings_set_enable_developer_extras(webkit_web_view_get_settings(view),
                                              g_getenv("WEBKIT_INSPECTOR_HTTP_SERVER") != nullptr);
  webkit_web_view_set_input_method_context(view, WEBKIT_INPUT_METHOD_CONTEXT(g_object_new(typing_get_type(), nullptr)));
  wpe_view_backend_add_activity_state(
      backend, wpe_view_activity_state_visible | wpe_view_activity_state_in_window | wpe_view_activity_state_focused);

  g_signal_connect(view, "decide-policy", G_CALLBACK(OnPolicy), nullptr);
  g_signal_connect(view, "load-changed", G_CALLBACK(OnLoadChanged), nullptr);
  g_signal_connect(view, "load-failed", G_CALLBACK(OnLoadFailed), nullptr);
  g_signal_connect(view, "close", G_CALLBACK(+[] { Tell({"close"}); }), nullptr);
  g_signal_connect(view, "web-process-terminated", G_CALLBACK(+[] { Tell({"crashed"}); }), nullptr);
  g_signal_connect(webkit_web_view_get_back_forward_list(view), "changed", G_CALLBACK(TellHistory), nullptr);
}

}  // namespace

int main(int count, char** words) {
  if (count != 5) return 2;
  server = words[1], messageScheme = words[2];
  server.resize(
      std::min(server.size(), server.find('/', server.find("://") + 3)));  // its pages share what lies elsewhere
  void* shared = mmap(nullptr, PageWire::kPixelBytes, PROT_READ | PROT_WRITE, MAP_SHARED, PageWire::kHostPixels, 0);
  if (shared == MAP_FAILED) return 1;
  pixels = static_cast<std::uint32_t*>(shared);
  // WebKit's own processes must not inherit these files: the application must notice when this process has ended.
  close(PageWire::kHostPixels);
  fcntl(PageWire::kHostSocket, F_SETFD, FD_CLOEXEC);

  wpe_loader_init("libWPEBackend-fdo-1.0.so.1");  // Debian doesn't define a default
  if (!wpe_fdo_initialize_shm()) return 1;
  setpgid(0, 0);
  std::thread(WatchLine).detach();
  MakeView(words[3], words[4]);
  KeepToOurServer(webkit_web_view_get_user_content_manager(view), words[3], [] {
    Tell({"ready", webkit_settings_get_user_agent(webkit_web_view_get_settings(view))});
    g_unix_fd_add(PageWire::kHostSocket, GIOCondition(G_IO_IN | G_IO_HUP), Listen, nullptr);
  });
  g_main_loop_run(g_main_loop_new(nullptr, FALSE));
}
