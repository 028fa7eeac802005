#pragma once

namespace game {

// What the server tells unasked and at a login, area by area. Each has a file of its own, which ends with the
// messages that it handles.
using Area = void();
Area ConnectionHandlers, BagHandlers, PlayerHandlers, BuildingHandlers, ArmyHandlers, HospitalHandlers,
    CampaignHandlers, ArenaHandlers, ModeHandlers, TaskHandlers, ShopHandlers, GuideHandlers, SignInHandlers,
    LetterHandlers, FriendHandlers;

}  // namespace game
