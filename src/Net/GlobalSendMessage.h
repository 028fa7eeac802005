#pragma once

#include <string>

// Requests of a line: each builds one message and sends it.
namespace game::GlobalSendMessage {

void SendTcpBagEquipListSend();
void CSOpenOnHookView();
void CSOpenHospital(bool quickAdd = false);
void CSTreatComplet(const std::string& card, bool paid);  // its time is over, or shall be for diamonds
void CSHospitalTreat(const std::string& card);
void CSSetUILanguage(int language);              // 0 Chinese, 1 English
void SendGMMessage(const std::string& command);  // for testing on a server that allows it

}  // namespace game::GlobalSendMessage
