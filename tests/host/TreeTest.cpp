/*
 * Checks the text format for layouts: what is refused, and which objects, components and values a
 * line turns into. Two blanks of indentation make a child, the words after a name add components
 * or set values, and the section's name is what LoadResource asks for. A faulty text raises
 * std::runtime_error with the text's name, the line and the reason.
 */
#include "host/Widgets.h"
#include "host/headless/Assets.h"
#include "tests/host/HostGame.h"

namespace host {

namespace {

using namespace headless;

class HostTree : public HostTest {};

TEST_F(HostTree, RefusesWithFileAndLine) {
  struct Case {
    std::string line, why;
  };
  for (const Case& bad : std::vector<Case>{
           {"a labell", "unknown word \"labell\""},
           {"a at", "at takes a value"},
           {"a off=1", "off takes no value"},
           {"a at=1,x", "\"x\" is no number"},
           {"a at=inf", "\"inf\" is no number"},
           {"a at=1,2,3,4", "\"1,2,3,4\" has more than three numbers"},
           {"a layer=1.5", "\"1.5\" is no whole number"},
           {"a size=3", "\"3\" is not two numbers"},
           {"a clips=Run", "\"Run\" is no NAME:SECONDS"},
           {"a capsule=1", "\"1\" is not two numbers"},
           {"a body=soft", "\"soft\" is neither fixed nor free"},
           {"a particles=twice", "\"twice\" is no loop"},
           {"a tween=turn:1", "\"turn:1\" is no tween"},
           {"a tween=scale:1 tween=scale:2", "two tweens of one kind"},
           {"a value=1", "nothing here has a value"},
           {"a label label", "label stands twice"},
           {"a \"b", "a double quote is missing"},
           {"\ta", "a tab"},
           {"    a", "the indentation fits nowhere"},
           {" a", "the indentation fits nowhere"},
           {"[first]", "first stands here and in layouts of a test:2"},
           {"[open", "a section is written [NAME]"},
           {"a{3-1}", "\"a{3-1}\" is no NAME{1-5}"},
           {"a{3}", "\"a{3}\" is no NAME{1-5}"},
       }) {
    try {
      AddLayouts("# a comment\n[first]\n\n" + bad.line + "\n");
      // Reached when nothing was thrown; without it a text that is wrongly accepted would pass
      // unnoticed.
      ADD_FAILURE() << bad.line;
    } catch (const std::runtime_error& refusal) {
      EXPECT_EQ(refusal.what(), "layouts of a test:4: " + bad.why);
    }
    // The next text brings its own [first]. If this one were still known, that could be refused
    // for standing twice, with another message than the one expected.
    EndGame();
    StartGame();
  }
  // An object needs a section above it. The section line of a scene takes no words, while that of
  // a layout describes the root.
  EXPECT_THROW(AddLayouts("a label\n"), std::runtime_error);
  EXPECT_THROW(AddScenes("[base] label\n"), std::runtime_error);
}

TEST_F(HostTree, BuildsWhatItSays) {
  AddLayouts(R"([UI/Row] size=30,20 scale=2  # the root's own words
"left part"  label value="two words # and more" at=1,2 layer=9
  "deep"     box=2 turn=0,90
m_button     press=P event=E sound=5 button size=40,10
)");
  const Object row = LoadResource("UI/Row").Clone();
  EXPECT_EQ(row.Name(), "Row(Clone)");
  EXPECT_EQ(row.GetComponent<Widget>().Width(), 30);
  const auto left = row.FindChild("left part").GetComponent<Label>();
  EXPECT_EQ(left.Text(), "two words # and more");
  // The root's scale of 2 applies to the child's place: (1, 2) becomes (2, 4). Layer 9 passes on
  // to the object below, while the root has 5 without asking for it.
  EXPECT_EQ(left.Position(), Vec3(2, 4, 0));
  EXPECT_EQ(std::pair(row.GetLayer(), left.GetChild(0).GetLayer()), std::pair(5, 9));
  EXPECT_EQ(left.GetChild(0).GetComponent<BoxCollider>().Size(), Vec3(2));
  EXPECT_NEAR(left.GetChild(0).Forward().x, 1, 1e-9);
  // The line names no box, yet has one of the widget's size, 40 by 10, with a depth of 1. It gets
  // this size although size stands after button.
  EXPECT_EQ(row.ChildAt("m_button").GetComponent<BoxCollider>().Size(), Vec3(40, 10, 1));
  EXPECT_TRUE(row.ChildAt("m_button").GetComponent<Sprite>());
  EXPECT_FALSE(LoadResource("Row"));
}

TEST_F(HostTree, NumbersWhatIsEqual) {
  AddLayouts(R"([Teams]
m_Team{1-2}       button sound=team_#
  m_name          label value="Team #"
  m_star{0-1}_lbl label value=#
)");
  // The range makes m_Team1 and m_Team2, and # in the lines below becomes the team's number.
  // Inside m_star{0-1} the nearer range counts, so the label of m_star1 in team 2 says 1.
  const Object teams = LoadResource("Teams"), second = teams.GetChild(1);
  EXPECT_EQ(teams.GetChildList().size(), 2);
  EXPECT_EQ(second.Name(), "m_Team2");
  EXPECT_EQ(second.GetComponent<UIEventSender>().GetSoundID(), "team_2");
  EXPECT_EQ(second.ChildAt("m_name").GetComponent<Label>().Text(), "Team 2");
  EXPECT_EQ(second.ChildAt("m_star1_lbl").GetComponent<Label>().Text(), "1");
}

TEST_F(HostTree, KnowsTheKindsOfPools) {
  AddLayouts("[shell] trail particles body=free\n[smoke] particles=loop body=fixed capsule=1,3\n");
  const Object shell = LoadResource("shell"), smoke = LoadResource("smoke").Clone();
  EXPECT_TRUE(shell.GetComponent<TrailRenderer>());
  EXPECT_FALSE(smoke.GetComponent<TrailRenderer>());
  EXPECT_FALSE(shell.GetComponent<ParticleSystem>().Loop() || shell.GetComponent<RigidBody>().Kinematic());
  EXPECT_TRUE(smoke.GetComponent<ParticleSystem>().Loop() && smoke.GetComponent<RigidBody>().Kinematic());
  // The capsule stands on the object's origin: a height of 3 puts its centre at 1.5.
  EXPECT_EQ(smoke.GetComponent<CapsuleCollider>().Center(), Vec3(0, 1.5, 0));
}

}  // namespace

}  // namespace host
