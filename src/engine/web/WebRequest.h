#pragma once

#include <cstdint>
#include <filesystem>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace engine {

/// Names with their values, in order. A name may occur more than once.
using WebFields = std::vector<std::pair<std::string, std::string>>;

/// One section of a multipart form: a field, or a file when it has a file name.
struct WebSection {
  std::string name;
  std::string body;
  std::string fileName;
  std::string contentType;
};

/// A request to send. Create it with one of these functions; headers may be added.
struct WebRequest {
  static WebRequest Get(std::string address);
  static WebRequest Post(std::string address, std::string body, std::string contentType);
  /// Sends the fields like an HTML form.
  static WebRequest PostForm(std::string address, const WebFields& fields = {});
  static WebRequest PostSections(std::string address, std::vector<WebSection> sections);

  std::string address;
  bool post = false;
  WebFields headers;  // a header replaces an earlier one of the same name
  std::string body;
  std::vector<WebSection> sections;

  /// The request fails after this many real seconds without any progress; 0: never.
  int patience = 0;

  /// A file that receives the answer instead of memory. Bytes that it already has aren't requested again.
  std::filesystem::path file;
  std::uint64_t largestFile = 1 << 30;  // in bytes; the transfer of a larger answer is aborted
};

/// An address as the log may show it: without its query, fragment and password.
std::string AddressForLog(std::string_view address);

}  // namespace engine
