#include "engine/web/WebTransfer.h"

#include "engine/files/Files.h"
#include "engine/web/WebWire.h"

#include <fcntl.h>
#include <fmt/format.h>
#include <strings.h>
#include <unistd.h>

#include <algorithm>
#include <cerrno>
#include <cmath>
#include <cstdlib>
#include <cstring>
#include <system_error>

namespace engine {
namespace {

// Larger than any normal answer.
constexpr std::size_t kLargestHead = 256 << 10, kLargestInMemory = 64 << 20;

bool SameName(std::string_view a, std::string_view b) {
  return a.size() == b.size() && strncasecmp(a.data(), b.data(), a.size()) == 0;
}

/// A line break could inject another header, or a whole request.
bool IsHeaderName(std::string_view name) {
  return !name.empty() && std::ranges::all_of(name, [](unsigned char c) {
    return c > ' ' && c < 127 && !std::strchr("()<>@,;:\\\"/[]?={}", c);
  });
}
bool IsHeaderValue(std::string_view value) {
  return value.find_first_of(std::string_view("\r\n\0", 3)) == std::string_view::npos;
}

/// Increases with every byte but never reaches 1: for answers of unknown length.
float ProgressWithoutEnd(std::uint64_t bytes) { return static_cast<float>(std::log2(1 + bytes / 1024.0) / 64); }

}  // namespace

WebTransfer::Wire::~Wire() {
  if (multi) curl_multi_remove_handle(multi, easy.get());
  if (file >= 0) close(file);
}

bool WebTransfer::Wire::WriteFile(const char* bytes, std::size_t size, bool append) {
  if (file < 0) {
    file = open(request.file.c_str(), O_WRONLY | O_CREAT | O_CLOEXEC | (append ? O_APPEND : O_TRUNC), 0644);
  }
  while (file >= 0 && size > 0) {
    const ssize_t written = write(file, bytes, size);
    if (written < 0 && errno == EINTR) continue;
    if (written <= 0) break;
    bytes += written;
    size -= written;
  }
  if (file >= 0 && size == 0) return true;
  Files::NoteWriteError(errno);
  brokenOff = fmt::format("Can't write {}: {}", request.file.filename().string(), std::strerror(errno));
  return false;
}

std::size_t WebTransfer::Wire::BreakOff(std::string why) {
  brokenOff = std::move(why);
  return 0;
}

WebTransfer::WebTransfer(WebRequest request, Callback<WebTransfer&> done)
    : wire(std::make_unique<Wire>(std::move(request))), onDone(std::move(done)), address(wire->request.address) {}

WebTransfer::~WebTransfer() = default;

void WebTransfer::Abort() {
  if (done) return;
  done = true;
  wire.reset();
  onDone = nullptr;
  Fail("Aborted");
  ended.GetTask().Cancel();
}

std::shared_ptr<WebTransfer> WebTransfer::Lease(std::shared_ptr<WebTransfer> transfer) {
  WebTransfer* leased = transfer.get();
  return {leased, [transfer = std::move(transfer)](WebTransfer*) { transfer->Abort(); }};
}

void WebTransfer::Fail(std::string why) {
  networkError = true;
  error = std::move(why);
}

std::string_view WebTransfer::ResponseHeader(std::string_view name) const {
  const auto found = std::ranges::find_if(headers, [&](const auto& header) { return SameName(header.first, name); });
  return found == headers.end() ? std::string_view() : found->second;
}

bool WebTransfer::Open(const std::string& trustedCertificates) {
  const WebRequest& request = wire->request;
  const std::unique_ptr<CURLU, Wire::Free<curl_url_cleanup>> parsed(curl_url());
  const CURLUcode state = curl_url_set(parsed.get(), CURLUPART_URL, request.address.c_str(), CURLU_URLENCODE);
  const auto part = [&](CURLUPart which) {
    char* text = nullptr;
    curl_url_get(parsed.get(), which, &text, 0);
    const std::string copy = text ? text : "";
    curl_free(text);
    return copy;
  };
  const std::string host = part(CURLUPART_HOST);
  if (state != CURLUE_OK || host.empty()) {
    Fail("Not a web address");
    return false;
  }
  if (!wire->AddHeaders()) {
    Fail("A header's name or value holds what it must not");
    return false;
  }

  wire->easy.reset(curl_easy_init());
  const auto set = [easy = wire->easy.get()](CURLoption option, auto value) { curl_easy_setopt(easy, option, value); };
  set(CURLOPT_URL, part(CURLUPART_URL).c_str());
  set(CURLOPT_PROTOCOLS_STR, "http,https");
  set(CURLOPT_REDIR_PROTOCOLS_STR, "http,https");
  set(CURLOPT_FOLLOWLOCATION, 1L);
  set(CURLOPT_MAXREDIRS, 10L);
  set(CURLOPT_NOSIGNAL, 1L);
  if (host == "localhost" || host == "[::1]" || host.starts_with("127.")) set(CURLOPT_PROXY, "");
  if (!trustedCertificates.empty()) set(CURLOPT_CAINFO, trustedCertificates.c_str());
  if (request.patience > 0) {
    set(CURLOPT_CONNECTTIMEOUT, long{request.patience});
    set(CURLOPT_LOW_SPEED_TIME, long{request.patience});
    set(CURLOPT_LOW_SPEED_LIMIT, 1L);
  }
  wire->AddBody();
  std::error_code none;
  const auto held = request.file.empty() ? 0 : std::filesystem::file_size(request.file, none);
  if (!none && held > 0) {
    wire->held = held;
    set(CURLOPT_RANGE, fmt::format("{}-", held).c_str());
  }

  set(CURLOPT_PRIVATE, this);
  set(CURLOPT_ERRORBUFFER, wire->message);
  set(CURLOPT_HEADERDATA, this);
  set(CURLOPT_HEADERFUNCTION, Wire::OnHeader);
  set(CURLOPT_WRITEDATA, this);
  set(CURLOPT_WRITEFUNCTION, Wire::OnBody);
  set(CURLOPT_NOPROGRESS, 0L);
  set(CURLOPT_XFERINFODATA, this);
  set(CURLOPT_XFERINFOFUNCTION, Wire::OnProgress);
  return true;
}

bool WebTransfer::Wire::AddHeaders() {
  WebFields fields;
  for (const auto& [name, value] : request.headers) {
    if (!IsHeaderName(name) || !IsHeaderValue(value)) return false;
    const auto earlier = std::ranges::find_if(fields, [&](const auto& field) { return SameName(field.first, name); });
    if (earlier == fields.end()) {
      fields.emplace_back(name, value);
    } else {
      earlier->second = value;
    }
  }
  const auto add = [this](const std::string& line) {
    headers.reset(curl_slist_append(headers.release(), line.c_str()));
  };
  for (const auto& [name, value] : fields) add(value.empty() ? name + ";" : name + ": " + value);
  add("Expect:");  // sends large bodies at once, without waiting for the server's permission
  return true;
}

void WebTransfer::Wire::AddBody() {
  curl_easy_setopt(easy.get(), CURLOPT_HTTPHEADER, headers.get());
  if (!request.post) return;
  if (request.sections.empty()) {
    curl_easy_setopt(easy.get(), CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(request.body.size()));
    curl_easy_setopt(easy.get(), CURLOPT_POSTFIELDS, request.body.c_str());
    return;
  }
  form.reset(curl_mime_init(easy.get()));
  for (const WebSection& section : request.sections) {
    curl_mimepart* part = curl_mime_addpart(form.get());
    curl_mime_name(part, section.name.c_str());
    curl_mime_data(part, section.body.data(), section.body.size());
    if (!section.fileName.empty()) curl_mime_filename(part, section.fileName.c_str());
    if (!section.contentType.empty()) curl_mime_type(part, section.contentType.c_str());
  }
  curl_easy_setopt(easy.get(), CURLOPT_MIMEPOST, form.get());
}

std::size_t WebTransfer::Wire::OnHeader(char* bytes, std::size_t, std::size_t size, void* self) {
  auto& transfer = *static_cast<WebTransfer*>(self);
  Wire& wire = *transfer.wire;
  if ((wire.headBytes += size) > kLargestHead) return wire.BreakOff("The answer's head is too large");
  std::string_view line(bytes, size);
  while (line.ends_with('\n') || line.ends_with('\r')) line.remove_suffix(1);
  if (line.starts_with("HTTP/")) {  // each redirect begins a new answer
    transfer.headers.clear();
    wire.headersEnded = false;
    wire.statusLine = line;
    transfer.code = std::atoi(wire.statusLine.c_str() + std::min(line.find(' '), line.size()));
  } else if (line.empty()) {
    wire.headersEnded = true;
  } else if (const auto colon = line.find(':'); colon != std::string_view::npos) {
    const auto value = std::min(line.find_first_not_of(" \t", colon + 1), line.size());
    transfer.headers.emplace_back(line.substr(0, colon), line.substr(value));
  }
  return size;
}

std::size_t WebTransfer::Wire::OnBody(char* bytes, std::size_t, std::size_t size, void* self) {
  auto& transfer = *static_cast<WebTransfer*>(self);
  Wire& wire = *transfer.wire;
  const auto holdUp = [&wire](double seconds) {
    wire.stalled = true;
    wire.stalledUntil = Time::Now() + seconds;
    wire.pending.reset();
    return CURL_WRITEFUNC_PAUSE;  // libcurl passes the same bytes again later
  };
  if (wire.stall > 0 && transfer.bytesReceived + size > wire.stallAt) return holdUp(wire.stall);
  if (wire.drip > 0 && wire.dripped < size) {
    ++wire.dripped;
    ++transfer.bytesReceived;
    return holdUp(wire.drip);
  }
  transfer.bytesReceived -= std::exchange(wire.dripped, 0);
  const bool isContent = transfer.code == 200 || transfer.code == 206;
  const bool toMemory = wire.request.file.empty() || !isContent;
  curl_off_t told = 0;
  curl_easy_getinfo(wire.easy.get(), CURLINFO_CONTENT_LENGTH_DOWNLOAD_T, &told);
  const std::uint64_t length = std::max<std::uint64_t>(transfer.bytesReceived + size, std::max<curl_off_t>(told, 0));
  const std::uint64_t before = toMemory || transfer.code == 200 ? 0 : wire.held;
  if (before + length > (toMemory ? kLargestInMemory : wire.request.largestFile)) {
    if (!toMemory) Files::Delete(wire.request.file);  // the file contains the start of another content
    return wire.BreakOff("The answer is too large");
  }
  if (toMemory) {
    // Reserved at once, because repeated growing could delay a frame for large answers.
    if (transfer.body.empty()) transfer.body.reserve(length);
    transfer.body.append(bytes, size);
  } else if (!wire.WriteFile(bytes, size, transfer.code == 206)) {
    return 0;
  }
  transfer.bytesReceived += size;
  return size;
}

int WebTransfer::Wire::OnProgress(void* self, curl_off_t toCome, curl_off_t, curl_off_t toSend, curl_off_t sent) {
  auto& transfer = *static_cast<WebTransfer*>(self);
  const auto fraction = [](double done, double all) { return static_cast<float>(std::min(1.0, done / all)); };
  const std::uint64_t received = transfer.bytesReceived;
  if (toSend > 0) transfer.uploadProgress = fraction(sent, toSend);
  transfer.downloadProgress = toCome > 0 ? fraction(received, toCome) : ProgressWithoutEnd(received);
  return 0;
}

void WebTransfer::Close(int result) {
  Wire& w = *wire;
  char* last = nullptr;
  curl_easy_getinfo(w.easy.get(), CURLINFO_EFFECTIVE_URL, &last);
  if (last) address = last;

  const bool whole = result == CURLE_OK && w.headersEnded;
  if (whole && code < 300 && !w.request.file.empty() && w.file < 0) w.WriteFile("", 0, code == 206);
  if (!w.brokenOff.empty()) {
    Fail(w.brokenOff);
  } else if (result != CURLE_OK) {
    Fail(w.message[0] ? w.message : curl_easy_strerror(static_cast<CURLcode>(result)));
  } else if (!w.headersEnded) {
    Fail("The answer broke off in its head");  // libcurl takes this for an empty answer
  } else if (code >= 400) {
    httpError = true;
    error = w.statusLine;
    // The server has no bytes after those in the file, so the file isn't the start of this answer. It is deleted, and
    // the next attempt loads everything.
    if (code == 416 && w.held > 0) Files::Delete(w.request.file);
  }
  if (whole) uploadProgress = downloadProgress = 1;
  wire.reset();
}

}  // namespace engine
