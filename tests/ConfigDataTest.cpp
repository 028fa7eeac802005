/*
 * Checks texts, constants and squads, either in a started game or in a table filled by hand. The
 * preferences outlast a single test, so the fixture clears them before and after each one;
 * otherwise a language chosen in one test would decide the texts of the next.
 */
#include <gtest/gtest.h>

#include "Data/ConfigData/AIListInfo.h"
#include "Data/ConfigData/PublicConstVariable.h"
#include "Data/ConfigData/TextConfigData.h"
#include "Framework/The.h"
#include "host/headless/Settings.h"
#include "play/Driver.h"

namespace game {
namespace {

struct ConfigData : testing::Test {
  ConfigData() { host::headless::settings().preferences.clear(); }
  ~ConfigData() { host::headless::settings().preferences.clear(); }

  // Needs at least one line in the log.
  const std::string& LastLogLine() { return host::headless::LogLines().back().text; }

  Driver play;
};

TEST_F(ConfigData, TextsComeInTheChosenLanguage) {
  play.Start();
  TextConfigData& texts = The<TextConfigData>();
  EXPECT_EQ(texts.GetText(5558802), "Not enough gold");
  EXPECT_EQ(texts.GetText("130053"), "The heavy tank is coming\nTake care");
  texts.SetLanguageType(TextConfigData::LanguageType::chn_simp);
  EXPECT_EQ(texts.GetText(5558802), "金币不足");
  EXPECT_EQ(host::GetPreference("CurrentLanguageType"), "chn_simp");
  EXPECT_EQ(texts.GetText("x"), "");
  EXPECT_EQ(LastLogLine(), "id: x is not in Text.txt");
}

TEST_F(ConfigData, TheChosenLanguageOutlivesTheGame) {
  // Has to come before Start, as if an earlier game had left the choice behind.
  host::SetPreference("CurrentLanguageType", "chn_simp");
  play.Start();
  EXPECT_EQ(The<TextConfigData>().GetText(5558802), "金币不足");
}

TEST_F(ConfigData, ConstantsGoByName) {
  play.Start();
  EXPECT_EQ(getPublicVariable("cri_damage_rate"), 150);
  EXPECT_EQ(getPublicVariable("none"), 0);
  EXPECT_EQ(LastLogLine(), "key:noneis not in Public.txt");
}

TEST_F(ConfigData, SquadsHaveAFormOfTheirOwn) {
  AIListInfo squads;
  squads.Init("1,0:-1@2.5:-1,,2,True,0.3,5,10|2,,,0,true|2,1:1||3,,,0");
  const AIInfo& first = *squads.Get("1");
  EXPECT_EQ(first.teamPos1, (std::vector<host::Vec2>{{0, -1}, {2.5, -1}}));
  EXPECT_TRUE(first.teamPos2.empty());
  EXPECT_EQ(first.AIType, 2);
  EXPECT_TRUE(first.enableCallAid);
  EXPECT_EQ(first.callAidWaitTime, 10);
  // The first record 2 has true in its fifth field, the second has no such field. False shows that
  // nothing of the first one is left.
  EXPECT_FALSE(squads.Get("2")->enableCallAid);
  EXPECT_EQ(squads.Get("2")->teamPos1.size(), 1);  // the later record counts
  EXPECT_EQ(squads.Get("3"), nullptr);             // an empty record ends the table
}

}  // namespace
}  // namespace game
