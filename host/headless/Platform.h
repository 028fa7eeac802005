#pragma once

#include <map>
#include <string>

// The phone around the game: what it answers, and what the player does there. It outlives the game.
namespace host::headless {

struct Platform {
  bool signsIn = true;
  std::string userInfo = R"({"uid":"1","playid":"1","gameToken":"1","email":"player@example.com"})";
  enum class Payment { Succeeds, Fails, IsCancelled } payment = Payment::IsCancelled;

  struct Notification {
    double delay;  // seconds from when it was sent
    std::string title, text;
  };
  std::map<int, Notification> notifications;
  bool notificationsMuted = false;
};
Platform& platform();

void LogOutOfPlatform();

}  // namespace host::headless
