/*
 * Reads settings with a missing comma and checks that the error gives a position and no text.
 */
#include <gtest/gtest.h>

#include "Framework/Fault.h"
#include "Global/Settings.h"

namespace game {

TEST(Settings, AFaultyFileIsNeverQuoted) {
  try {
    Settings().Init(R"({"loginPassword": "secret" "newsAddress": "x"})");
    FAIL();
  } catch (const Fault& fault) {
    // Byte 40 comes right after "newsAddress", the first text that can't stand there without a
    // comma.
    EXPECT_STREQ(fault.what(), "settings.json can't be read from byte 40 on");
  }
}

}  // namespace game
