#include "engine/page/WebPage.h"

#include "engine/base/Log.h"
#include "engine/drawing/Texture.h"
#include "engine/files/Files.h"
#include "engine/input/TextInput.h"
#include "engine/native/Desktop.h"
#include "engine/run/Application.h"
#include "engine/scene/Time.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Pointers.h"
#include "engine/window/Clipboard.h"
#include "engine/window/WindowEvents.h"

#include <fcntl.h>
#include <signal.h>
#include <spawn.h>
#include <sys/mman.h>
#include <sys/socket.h>
#include <sys/wait.h>
#include <unistd.h>

#include <thread>

namespace engine {

using std::to_string;

namespace {

constexpr float kWheelLine = 60;  // in units of the interface
constexpr int kHostFailed = -1;
// How many seconds WebKit has to start loading a page, which needs no network. Tests get more, because many of them run
// at the same time.
double Patience() { return Desktop::IsReachable() ? 10 : 60; }

std::filesystem::path HostProgram() {
  std::error_code ignored;
  return std::filesystem::read_symlink("/proc/self/exe", ignored).replace_filename("page-host");
}

/// Starts the host program. Returns 0 if that fails. Its output is discarded, because addresses may contain tokens.
pid_t Spawn(std::vector<std::string> words, std::string variable, int socket, int pixels) {
  std::vector<char*> arguments, variables;
  for (std::string& word : words) arguments.push_back(word.data());
  arguments.push_back(nullptr);
  for (char** one = environ; *one; ++one) variables.push_back(*one);
  if (!variable.empty()) variables.push_back(variable.data());
  variables.push_back(nullptr);

  posix_spawn_file_actions_t files;
  posix_spawn_file_actions_init(&files);
  const int aside = std::max({socket, pixels, PageWire::kHostPixels}) + 1;  // a number that neither file needs
  posix_spawn_file_actions_adddup2(&files, pixels, aside);
  posix_spawn_file_actions_adddup2(&files, socket, PageWire::kHostSocket);
  posix_spawn_file_actions_adddup2(&files, aside, PageWire::kHostPixels);
  posix_spawn_file_actions_addclosefrom_np(&files, PageWire::kHostPixels + 1);
  for (const int file : {STDIN_FILENO, STDOUT_FILENO, STDERR_FILENO}) {
    posix_spawn_file_actions_addopen(&files, file, "/dev/null", O_RDWR, 0);
  }
  pid_t process = 0;
  const int error = posix_spawn(&process, arguments[0], &files, nullptr, arguments.data(), variables.data());
  posix_spawn_file_actions_destroy(&files);
  return error ? 0 : process;
}

}  // namespace

bool WebPage::IsAvailable() {
  return World::Get().Part<Settings>().available && std::filesystem::exists(HostProgram());
}
bool WebPage::IsOurs(std::string_view address) { return LiesOn(address, Application::Backend()); }

WebPage::~WebPage() = default;

void WebPage::OnCreated() {
  World::Get().AddToPhase(Phase::Answers, this, [this] { Listen(); });
  WindowEvents::Instance().onEvent.Add(this, &WebPage::HearKeys);
  StartHost();
}

void WebPage::StartHost() {
  int ends[2] = {-1, -1};
  socketpair(AF_UNIX, SOCK_STREAM | SOCK_CLOEXEC, 0, ends);
  const int memory = memfd_create("page", MFD_CLOEXEC);
  void* shared = ftruncate(memory, PageWire::kPixelBytes) == 0
                     ? mmap(nullptr, PageWire::kPixelBytes, PROT_READ, MAP_SHARED, memory, 0)
                     : MAP_FAILED;
  if (shared != MAP_FAILED) {
    pixels = {static_cast<std::uint8_t*>(shared), [](std::uint8_t* all) { munmap(all, PageWire::kPixelBytes); }};
    const std::string& inspector = World::Get().Part<Settings>().inspector;
    host = Spawn(
        {HostProgram(), Application::Backend(), messageScheme, Files::DataFolder() / "pages", Application::Locale()},
        inspector.empty() ? "" : "WEBKIT_INSPECTOR_HTTP_SERVER=" + inspector, ends[1], memory);
  }
  close(memory);
  close(ends[1]);
  // If anything has failed so far, the connection is reported as closed.
  wire = std::make_unique<PageWire>(ends[0]);
  starting.emplace("the start of WebKit");
  fitted = glm::ivec3(0);
  OnPause(World::Get().IsPaused());
  if (!userAgent.empty()) Send({"agent", userAgent});
}

void WebPage::Close() {
  SetTyping(false);
  wire.reset();
  starting.reset();
  unheard.reset();
  loaded = canGoBack = canGoForward = false;
  if (host) std::thread([process = std::exchange(host, 0)] { waitpid(process, nullptr, 0); }).detach();
}

void WebPage::KillHost() const {
  if (host) kill(host, SIGKILL);
}

void WebPage::Send(const PageWire::Message& message) {
  if (wire) wire->Send(message);
}

void WebPage::Load(const std::string& url) {
  if (!IsOurs(url)) return onForeign(url);
  if (!wire) StartHost();
  Fit();
  Send({"load", url});
  unheard = Time::Steady();
  address = url;
  loading = true;
  loaded = false;
}

void WebPage::Reload() {
  if (!loaded) return address.empty() ? void() : Load(std::string(address));
  loading = true;
  Send({"reload"});
}

void WebPage::Evaluate(const std::string& script, Callback<const ScriptResult&> answer) {
  calls[++lastCall].answer = std::move(answer);
  Send({"run", to_string(lastCall), script});
}

void WebPage::SetUserAgent(std::string value) {
  userAgent = std::move(value);
  Send({"agent", userAgent});
}

void WebPage::OnPause(bool paused) { Send({"mute", to_string(paused || !Desktop::IsReachable())}); }

void WebPage::Listen() {
  while (wire) {
    const auto message = wire->Receive();
    if (!message) break;
    Hear(*message);
  }
  if (unheard && Time::Steady() > *unheard + Patience()) {  // as when its sandbox fails
    log::Message("WebKit doesn't answer");
    KillHost();
    unheard.reset();
    starting.emplace("the end of WebKit");
  }
  if (wire && wire->IsClosed()) {
    const bool neverRan = starting.has_value();
    Close();
    LosePage();
    if (neverRan) {
      onFailed(kHostFailed, "WebKit can't be started");
    } else {
      onCrashed();
    }
  }
  if (!wire) LosePage();  // fails the scripts that were requested since then
}

void WebPage::Hear(const PageWire::Message& message) {
  const std::string& what = message.at(0);
  if (what == "started" || what == "failed") unheard.reset();
  const auto number = [&](std::size_t index) { return std::stoi(message.at(index)); };
  if (what == "ready") {
    ownUserAgent = message.at(1);
    starting.reset();
  } else if (what == "picture") {
    ShowPicture({number(1), number(2)});
  } else if (what == "history") {
    canGoBack = number(1), canGoForward = number(2);
  } else if (what == "started") {
    loading = true, loaded = false;
    address = message.at(1);
    onStarted(message.at(1));
  } else if (what == "finished") {
    loading = false, loaded = true;
    address = message.at(2);
    onFinished(number(1), message.at(2));
  } else if (what == "stopped") {
    loading = false;
  } else if (what == "failed") {
    loading = false;
    onFailed(number(1), message.at(2));
  } else if (what == "result") {
    Answer({number(1), number(2) == 0, message.at(3)});
  } else if (what == "message") {
    onMessage(message.at(1));
  } else if (what == "foreign") {
    onForeign(message.at(1));
  } else if (what == "typing") {
    SetTyping(number(1));
  } else if (what == "close") {
    onCloseAsked();
  } else if (what == "crashed") {
    LosePage();
    onCrashed();
  }
}

void WebPage::ShowPicture(glm::ivec2 size) {
  size = glm::clamp(size, 1, PageWire::kLargestSide);
  if (!texture || texture->Size() != size) {
    texture = std::make_shared<Texture>(size, Texture::Format::Rgba, Texture::Alpha::Premultiplied);
    Object().Need<Image>().SetTexture(texture);
  }
  texture->Write({0, 0}, size, pixels.get());
  Send({"taken"});
}

void WebPage::Answer(const ScriptResult& result) {
  if (const auto call = calls.extract(result.number)) call.mapped().answer(result);
}

void WebPage::LosePage() {
  loading = false;
  for (const auto& [number, call] : std::exchange(calls, {})) call.answer({number, false, "the page is gone"});
}

/// One pixel of the page is one pixel of the screen, and a CSS pixel is one unit of the interface.
void WebPage::Fit() {
  const Canvas* canvas = Canvas::Of(Object());
  const float scale = canvas ? canvas->Scale() : 1;
  const glm::ivec2 size = glm::round(Rectangle::Of(*this).Size() * scale);
  const glm::ivec3 wanted(glm::clamp(size, 1, PageWire::kLargestSide), std::lround(scale * 100));
  if (std::exchange(fitted, wanted) != wanted)
    Send({"size", to_string(wanted.x), to_string(wanted.y), to_string(wanted.z)});
}

glm::ivec2 WebPage::PixelOf(const Pointer& pointer) const {
  const Rectangle& place = Rectangle::Of(*this);
  const Box box = place.LocalBox();
  const glm::vec2 part = (pointer.In(place) - box.min) / (box.max - box.min);
  return glm::vec2(part.x, 1 - part.y) * glm::vec2(fitted);
}

void WebPage::OnPressed(const Pointer& pointer) { SendTouch("down", pointer); }

void WebPage::SendTouch(const char* what, const Pointer& pointer) {
  const glm::ivec2 at = PixelOf(pointer);
  const int finger = pointer.id + 2;  // WebKit takes no number below 1
  Send({what, to_string(finger), to_string(at.x), to_string(at.y), to_string(std::llround(Time::Real() * 1000))});
}

void WebPage::OnWheel(const Pointer& pointer, glm::vec2 lines) {
  const glm::ivec2 at = PixelOf(pointer), way = lines * kWheelLine * (static_cast<float>(fitted.z) / 100);
  Send({"wheel", to_string(at.x), to_string(at.y), to_string(-way.x), to_string(way.y)});
}

void WebPage::HearKeys(const WindowEvent& event) {
  if (event.kind != WindowEvent::Kind::TextTyped && event.kind != WindowEvent::Kind::KeyDown) return;
  // The page only gets keys while nothing is in front of it.
  if (InputField::Focused() || Pointers::At(Rectangle::Of(*this).WorldBox().Center()) != &Object()) return;
  if (event.kind == WindowEvent::Kind::TextTyped) return Send({"text", event.text});
  if (event.control && event.key == "V") return Send({"text", Clipboard::Text()});
  Send({"key", event.key, to_string(event.shift)});
}

void WebPage::SetTyping(bool on) {
  if (std::exchange(typing, on) == on || !World::IsRunning()) return;
  if (on) {
    TextInput::Begin(Rectangle::Of(*this).WorldBox());
  } else {
    TextInput::End();
  }
}

}  // namespace engine
