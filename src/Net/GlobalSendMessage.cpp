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
