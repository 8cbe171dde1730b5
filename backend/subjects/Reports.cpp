#include "Backend.h"
#include "Route.h"

#include <fmt/format.h>

#include <algorithm>

/// The reports that parents send from the diagnostics mode, and a page with the latest ones for customer service.
namespace backend {
namespace {

namespace json = boost::json;

constexpr auto kKind = "reports";
constexpr std::size_t kIdLength = 15, kMostBytes = 2 << 20, kKept = 20;

const Route receive("POST", "/reports", [](Call& call) {
  std::size_t size = 0;
  json::object files;
  for (const FormPart& part : PartsOf(call.request)) {
    size += part.content.size();
    if (!part.fileName.empty()) files[part.fileName] = part.content;
  }
  const std::string id = ContentOf(call.request, "id");
  const bool isId = id.size() == kIdLength && std::ranges::all_of(id, [](char c) { return c >= '0' && c <= '9'; });
  if (!isId) return call.Answer({{"error", "the id has 15 digits"}}, 400);
  if (size > kMostBytes) return call.Answer({{"error", "a report has at most 2 MB"}}, 413);

  const json::value report{{"summary", ContentOf(call.request, "summary")},
                           {"dimensions", ContentOf(call.request, "dimensions")},
                           {"fields", ContentOf(call.request, "fields")},
                           {"files", std::move(files)}};
  call.backend.store.Remove(kKind, id);  // so that a repeated report becomes the newest
  call.backend.store.Put(kKind, id, report);
  const auto all = call.backend.store.All(kKind);
  for (std::size_t i = 0; i + kKept < all.size(); ++i) call.backend.store.Remove(kKind, all[i].first);
  call.Answer({{"code", kDone}, {"id", id}});
});

/// Shows the reports as plain text, so that no script in them can run. The newest comes first.
const Route read("GET", "/reports", [](Call& call) {
  call.CheckKey();
  std::string text;
  auto all = call.backend.store.All(kKind);
  std::ranges::reverse(all);
  for (const auto& [id, report] : all) {
    text += fmt::format("==== {}\n{}\n{}\n", id, report.at("summary").get_string().c_str(),
                        report.at("dimensions").get_string().c_str());
    for (const auto& [name, content] : report.at("files").get_object()) {
      text += fmt::format("---- {}\n{}\n", std::string_view(name), std::string_view(content.get_string()));
    }
  }
  call.response.set_header("X-Content-Type-Options", "nosniff");
  call.response.set_header("Cache-Control", "no-store");
  call.response.set_content(text.empty() ? "No report has come yet.\n" : text, "text/plain; charset=utf-8");
});

}  // namespace
}  // namespace backend
