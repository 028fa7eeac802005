/*
 * Checks that faulty settings are reported by place or kind, without their content, and that a
 * server without a name is left out.
 */
#include <gtest/gtest.h>

#include "Framework/Fault.h"
#include "Global/Settings.h"

namespace game {

TEST(Settings, AFaultyFileIsNeverQuoted) {
  // The comma after "secret" is missing; byte 40 is the end of the next key, where reading stops.
  const std::pair<const char*, const char*> cases[] = {
      {R"({"loginPassword": "secret" "newsAddress": "x"})", "settings.json can't be read from byte 40 on"},
      {R"(["secret"])", "settings.json is no object"},
  };
  for (const auto& [text, why] : cases) {
    try {
      Settings().Init(text);
      ADD_FAILURE() << text;
    } catch (const Fault& fault) {
      EXPECT_STREQ(fault.what(), why);
    }
  }
}

TEST(Settings, AServerNeedsAName) {
  Settings settings;
  settings.Init(R"({"testServers": "main.example"})");
  EXPECT_TRUE(settings.TestServers().empty());
}

}  // namespace game
