#include "Net/GlobalSendMessage.h"

#include "Framework/LuaLogUtil.h"
#include "Net/NetManagerBridge.h"
#include "message.pb.h"

namespace game::GlobalSendMessage {

namespace {

void Send(const google::protobuf::Message& request) { The<NetManagerBridge>().Send(request); }

}  // namespace

void SendTcpBagEquipListSend() {
  protomessage::CSBagEquipList request;
  request.set_pageindex(1);
  Send(request);
}

void CSOpenOnHookView() { Send(protomessage::CSOpenOnHookView()); }

void CSOpenHospital(bool quickAdd) {
  protomessage::CsOpenHospital request;
  request.set_isquickadd(quickAdd);
  Send(request);
}

void CSTreatComplet(const std::string& card, bool paid) {
  protomessage::CsTreatComplet request;
  request.set_carduid(card);
  request.set_isspeedtreat(paid);
  Send(request);
}

void CSHospitalTreat(const std::string& card) {
  protomessage::CsHospitalTreat request;
  request.set_carduid(card);
  Send(request);
}

void CSSetUILanguage(int language) {
  protomessage::CSSetUILanguage request;
  request.set_language(language);
  Send(request);
}

void SendGMMessage(const std::string& command) {
  Log(command);
  protomessage::CSDebugCommand request;
  request.set_content(command);
  Send(request);
}

}  // namespace game::GlobalSendMessage
