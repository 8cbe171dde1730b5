#include "engine/native/Links.h"

#include "engine/files/Files.h"
#include "engine/scene/Time.h"
#include "engine/scene/World.h"

#include <fcntl.h>
#include <poll.h>
#include <sys/ioctl.h>
#include <sys/stat.h>
#include <unistd.h>

#include <climits>

namespace engine {
namespace {

/// A named pipe that only its owner can use. Each link is one line, short enough to be written atomically.
std::filesystem::path Mailbox() { return Files::DataFolder() / "links"; }

}  // namespace

Links& Links::Get() { return World::Get().Part<Links>(); }
Links::~Links() {
  if (mailbox >= 0) close(mailbox);
}

void Links::Listen(Callback<const std::string&> with) {
  listener = std::move(with);
  if (!waiting.empty()) listener(std::exchange(waiting, {}));
}

void Links::Arrive(std::string link) {
  if (listener) {
    listener(link);
  } else {
    waiting = std::move(link);
  }
}

void Links::OpenMailbox() {
  std::error_code ignored;
  std::filesystem::create_directories(Mailbox().parent_path(), ignored);
  mkfifo(Mailbox().c_str(), 0600);
  if (!std::filesystem::is_fifo(Mailbox(), ignored)) return;
  mailbox = open(Mailbox().c_str(), O_RDWR | O_NONBLOCK | O_CLOEXEC);
  if (mailbox >= 0) World::Get().AddToPhase(Phase::Answers, this, [this] { ReadMailbox(); });
}

void Links::ReadMailbox() {
  char buffer[PIPE_BUF];
  const ssize_t size = read(mailbox, buffer, sizeof buffer);
  if (size <= 0) return;
  onCalled();
  std::string_view lines(buffer, static_cast<std::size_t>(size));
  while (lines.ends_with('\n')) lines.remove_suffix(1);
  if (!lines.empty()) Arrive(std::string(lines.substr(lines.rfind('\n') + 1)));  // the last one counts
}

bool Links::HandOver(const std::string& link, double patience) {
  const std::string line = link + "\n";
  std::error_code ignored;
  if (line.size() > PIPE_BUF || !std::filesystem::is_fifo(Mailbox(), ignored)) return false;
  const int pipe = open(Mailbox().c_str(), O_WRONLY | O_NONBLOCK | O_CLOEXEC);  // fails if no other run reads it
  if (pipe < 0) return false;
  bool heard = write(pipe, line.data(), line.size()) > 0;
  const double end = Time::Steady() + patience;
  for (int unread = 0; heard && Time::Steady() < end && ioctl(pipe, FIONREAD, &unread) == 0 && unread > 0;) {
    pollfd reader{pipe, 0, 0};
    heard = poll(&reader, 1, 20) == 0;  // otherwise the other run has ended
  }
  close(pipe);
  return heard;
}

}  // namespace engine
