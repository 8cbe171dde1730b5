#include "support/BackendProcess.h"

#include <fmt/format.h>
#include <gmock/gmock.h>
#include <httplib.h>

namespace {

using testing::HasSubstr;
using testing::Not;

int Send(const BackendProcess& backend, const std::string& id, const std::string& log) {
  const auto answer = httplib::Client(backend.Address())
                          .Post("/reports", {{"id", id, "", ""},
                                             {"summary", id + " Application: Inkleaf", "", ""},
                                             {"logs.txt", log, "logs.txt", "text/plain"}});
  return answer ? answer->status : 0;
}
std::string Read(const BackendProcess& backend) { return httplib::Client(backend.Address()).Get("/reports")->body; }

TEST(Reports, KeepTheLastTwentyAndShowThemAsText) {
  const BackendProcess backend;
  for (int i = 10; i < 32; ++i)
    EXPECT_EQ(Send(backend, fmt::format("2025050109301{}", i), fmt::format("log {}", i)), 200);
  EXPECT_EQ(Send(backend, "202505010930131", "log 31 <b>again</b>"), 200) << "the same one";
  const std::string page = Read(backend);
  EXPECT_THAT(page, Not(HasSubstr("log 11\n")));
  EXPECT_THAT(page, HasSubstr("log 12\n"));
  EXPECT_THAT(page, HasSubstr("log 31 <b>again</b>\n"));
  EXPECT_THAT(page, Not(HasSubstr("log 31\n")));
}

TEST(Reports, RefuseWhatIsNone) {
  const BackendProcess backend;
  EXPECT_EQ(Send(backend, "20250501093012", "a digit is missing"), 400);
  EXPECT_EQ(Send(backend, "2025050109301<b", "no number"), 400);
  EXPECT_EQ(Send(backend, "202505010930123", std::string(3 << 20, 'x')), 413);
  EXPECT_EQ(Send(backend, "202505010930123", "no text: \xff"), 400);
  EXPECT_EQ(Read(backend), "No report has come yet.\n");
}

}  // namespace
