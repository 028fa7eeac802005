#pragma once

#include <vector>

namespace server {

class Player;
struct Handler;
using Handlers = std::vector<Handler>;

// The areas of the game. Each has a file of its own, which ends with the list of what it answers. Role is the
// player himself, from his login on; SignIn has the rewards for coming every day, OnHook the armies that
// farm.
using Area = Handlers();
Area Role, Guide, Armies, Hospital, Campaign, OnHook, Modes, Arena, Cards, Equipment, Generals, Shop,
    Buildings, Tasks, SignIn, Letters, Friends;

// What they tell a game that has just logged in and knows nothing.
using Story = void(Player&);
Story TellBag, TellArmies, TellCampaign, TellBuildings, TellTasks, TellLetters, TellFriends, TellModes,
    TellRole, TellArena, TellSignIn, TellGuide;

}  // namespace server
