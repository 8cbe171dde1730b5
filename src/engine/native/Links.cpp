#include "engine/native/Links.h"

#include "engine/files/Files.h"
#include "engine/scene/World.h"

#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

#include <climits>

namespace engine {
namespace {

/// A named pipe that only its owner can use. A link is a line, short enough to be written in one piece.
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
  if (size <= 1) return;
  const std::string_view lines(buffer, static_cast<std::size_t>(size - 1));
  Arrive(std::string(lines.substr(lines.rfind('\n') + 1)));  // the last one counts
}

bool Links::HandOver(const std::string& link) {
  const std::string line = link + "\n";
  std::error_code ignored;
  if (line.size() > PIPE_BUF || !std::filesystem::is_fifo(Mailbox(), ignored)) return false;
  const int pipe = open(Mailbox().c_str(), O_WRONLY | O_NONBLOCK | O_CLOEXEC);  // fails while nobody reads
  if (pipe < 0) return false;
  const bool written = write(pipe, line.data(), line.size()) > 0;
  close(pipe);
  return written;
}

}  // namespace engine
