#pragma once

#include "engine/fields/Describe.h"

#include <map>
#include <string>

namespace ZM::Base {

/// The servers that the application talks to, as assets/servers.json names them.
struct ZMBaseServers {
  static const ZMBaseServers& Get();

  struct TestMode {
    std::string server;
    std::string phrase;
  };

  std::string backend;
  std::map<std::string, std::map<std::string, std::string>> configuration;  // by region and tier
  std::string store;                           // the application's page, if the backend has named none
  std::string content;                         // "{tier}" is replaced with the tier
  std::map<std::string, std::string> privacy;  // the addresses that return the valid policy, by tier
  std::string privacyPage, termsPage, helpPage, aboutPage, newsletterPage, deleteAccountPage;
  std::string reports;             // of the diagnostics mode
  std::string stagingEnvironment;  // of the remote settings
  TestMode testMode;

  /// An address with the backend in place of "{backend}".
  std::string Address(std::string address) const;
};
ENGINE_DESCRIBE(ZMBaseServers::TestMode, (), (server, phrase))
ENGINE_DESCRIBE(ZMBaseServers, (),
                (backend, configuration, store, content, privacy, privacyPage, termsPage, helpPage, aboutPage,
                 newsletterPage, deleteAccountPage, reports, stagingEnvironment, testMode))

}  // namespace ZM::Base
