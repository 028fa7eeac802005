/*
 * Checks the smaller config tables: what they return, what they fall back to and what they log.
 * Some tests ask the tables of the running game through The, others fill a table of their own.
 * Most texts for Init have a line of column names, a # line and then the rows; the squads have
 * another form. Language and device level lie outside the tables, yet decide which column is read.
 */
#include <set>

#include "Data/ConfigData/AIListInfo.h"
#include "Data/ConfigData/EffectConfigData.h"
#include "Data/ConfigData/LoadingTipsConfigData.h"
#include "Data/ConfigData/NotificationData.h"
#include "Data/ConfigData/PropertyConfigData.h"
#include "Data/ConfigData/PublicConstVariable.h"
#include "Data/ConfigData/ShadowConfigData.h"
#include "Data/ConfigData/TechCenterConfigData.h"
#include "Data/ConfigData/TextConfigData.h"
#include "Data/ConfigData/TipsMapConfig.h"
#include "Framework/The.h"
#include "Global/DeviceLevel.h"
#include "host/headless/Device.h"
#include "tests/Play.h"

namespace game {
namespace {

struct ConfigData : Play {
  // Needs a log with at least one line.
  const std::string& LastLogLine() { return host::headless::LogLines().back().text; }
};

TEST_F(ConfigData, TextsComeInTheChosenLanguage) {
  TextConfigData& texts = The<TextConfigData>();
  EXPECT_EQ(texts.GetText(5558802), "Not enough gold");
  EXPECT_EQ(texts.GetText("130053"), "The heavy tank is coming\nTake care");
  texts.SetLanguageType(TextConfigData::LanguageType::chn_simp);
  EXPECT_EQ(texts.GetText(5558802), "金币不足");
  EXPECT_EQ(host::GetPreference("CurrentLanguageType"), "chn_simp");
  EXPECT_EQ(texts.GetText("x"), "");
  EXPECT_EQ(WithoutRequests(Errors()), "id: x is not in Text.txt\n");
}

TEST_F(ConfigData, TheChosenLanguageOutlivesTheGame) {
  host::SetPreference("CurrentLanguageType", "chn_simp");
  // The preference is there before the game starts anew, so the texts must follow it without a
  // call of SetLanguageType.
  Restart();
  EXPECT_EQ(GetText(5558802), "金币不足");
}

TEST_F(ConfigData, ConstantsGoByName) {
  EXPECT_EQ(getPublicVariable("cri_damage_rate"), 150);
  EXPECT_EQ(getPublicVariable("none"), 0);
  EXPECT_EQ(LastLogLine(), "key:noneis not in Public.txt");
}

TEST_F(ConfigData, SquadsHaveAFormOfTheirOwn) {
  AIListInfo squads;
  // The sixth to eighth fields are numbers, the last of them callAidWaitTime with 10. Record 2
  // comes twice, and the second has no fifth field, so enableCallAid is false in spite of the
  // earlier true.
  squads.Init("1,0:-1@2.5:-1,,2,True,0.3,5,10|2,,,0,true|2,1:1||3,,,0");
  const AIInfo& first = *squads.Get("1");
  EXPECT_EQ(first.teamPos1, (std::vector<host::Vec2>{{0, -1}, {2.5, -1}}));
  EXPECT_TRUE(first.teamPos2.empty());
  EXPECT_EQ(first.AIType, AITYPE::TANK_ALL);
  EXPECT_TRUE(first.enableCallAid);
  EXPECT_EQ(first.callAidWaitTime, 10);
  EXPECT_FALSE(squads.Get("2")->enableCallAid);
  EXPECT_EQ(squads.Get("2")->teamPos1.size(), 1);  // the later record counts
  EXPECT_FALSE(squads.Get("3"));                   // an empty record ends the table
}

TEST_F(ConfigData, EffectsFitTheDevice) {
  EffectConfigData effects;
  effects.Init("id|high|normal|low\r\n#\r\n1|h|n|l\r\n");
  std::string names;
  // Level 2 reads the column high, 1 normal and 0 low, which makes hnl.
  for (int level : {2, 1, 0}) {
    LuaMainSetDeviceLevel(level);
    names += effects.GeteffectName(1);
  }
  // The level belongs to the device, not to this table. It is left at 2 and not at the 0 with
  // which the loop ended.
  LuaMainSetDeviceLevel(2);
  EXPECT_EQ(names, "hnl");
  EXPECT_EQ(effects.GeteffectName(2), "");
}

TEST_F(ConfigData, EverySecondHasALoadingTip) {
  LoadingTipsConfigData tips;
  tips.Init("id|type\r\n#\r\n1|1\r\n2|3\r\n3|1\r\n4|1\r\n");
  std::set<std::string> shown;
  // Within one second the choice stays the same, so two calls agree; Wait(1) allows a new one.
  // Forty seconds give each of the three tips of type 1 many chances to come up, while tip 2 of
  // type 3 must never appear.
  for (int second = 0; second < 40; ++second, Wait(1)) {
    const Row tip = tips.GetRandomByType(1);
    EXPECT_EQ(tip, tips.GetRandomByType(1));
    shown.insert(tip.Text("id"));
  }
  EXPECT_EQ(shown, (std::set<std::string>{"1", "3", "4"}));
  // No row has type 2, and the answer is an empty row.
  EXPECT_FALSE(tips.GetRandomByType(2));
}

TEST_F(ConfigData, LookUpsOfTheSmallTables) {
  EXPECT_EQ(The<PropertyConfigData>().GetDesc(1), GetText(30019001));
  EXPECT_EQ(The<PropertyConfigData>().GetIcon(1).sprite, "property_1");
  EXPECT_EQ(The<ShadowConfigData>().GetShadowUV(1)->to, host::Vec2(1, 1));
  TechCenterConfigData technologies;
  technologies.Init("id\r\n#\r\n10\r\n9\r\n100\r\n");
  // Ids are ordered as text, which puts 100 before 9.
  EXPECT_EQ(technologies.GetIds(), (std::vector<std::string>{"10", "100", "9"}));
}

TEST_F(ConfigData, MissingRowsAreLogged) {
  EXPECT_EQ(The<TipsMapConfig>().GetTipsTextID("CODE_X"), "");
  EXPECT_EQ(Errors(), "!!![tag]Tips TipsMapConfig:GetTipsID miss Error ID: CODE_X\n");
  EXPECT_FALSE(The<NotificationData>().Get(9));
  EXPECT_EQ(LastLogLine(), "id : 9is not in notification.txt");
  const std::size_t lines = host::headless::LogLines().size();
  // A table that was never filled gives the same empty answer but logs nothing, so the number of
  // lines stays as it was.
  EXPECT_FALSE(NotificationData().Get(9));
  EXPECT_EQ(host::headless::LogLines().size(), lines);
}

}  // namespace
}  // namespace game
