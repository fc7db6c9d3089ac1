#include "standin/Answers.h"

#include <cstring>

#include "GameProto/codec/Catalog.h"
#include "GameProto/codec/FieldValues.h"
#include "GameProto/net/CSBroadcastNotifyRes.h"

namespace StandIn {
namespace {

bool IsPlainNumber(const RecordField& field) {
  return field.form == FieldForm::Single && field.kind != ValueKind::Text && field.kind != ValueKind::Record;
}

net::ProtoResult* ResultIn(AnyRecord& answer) {
  for (const RecordField& field : answer.Type()->fields) {
    if (field.record != &net::ProtoResult::kType || field.form != FieldForm::Single) continue;
    return static_cast<net::ProtoResult*>(Advance(answer.Data(), field.offset));
  }
  return nullptr;
}

}  // namespace

std::optional<net::CSPkg> PlainAnswer(const net::CSPkg& request) {
  const AnyRecord& asked = request.Body.Content();
  if (asked.Type() == nullptr || asked.Type()->answerCmd == 0) return std::nullopt;
  net::CSPkg answer;
  answer.Head.Cmd = asked.Type()->answerCmd;
  answer.create();

  AnyRecord& content = answer.Body.Content();
  for (const RecordField& field : content.Type()->fields) {
    const RecordField* twin = asked.Type()->FindField(field.name);
    if (twin == nullptr || !IsPlainNumber(field) || !IsPlainNumber(*twin)) continue;
    if (ElementSize(field) != ElementSize(*twin)) continue;
    std::memcpy(Advance(content.Data(), field.offset), Advance(asked.Data(), twin->offset), ElementSize(field));
  }
  return answer;
}

void SendRefusal(GameSession& session, const net::CSPkg& request, const Reason& reason) {
  std::optional<net::CSPkg> answer = PlainAnswer(request);
  if (net::ProtoResult* result = answer ? ResultIn(answer->Body.Content()) : nullptr) {
    *result = reason.AsResult();
  } else {
    session.Push(net::CSBroadcastNotifyRes{.Msg = reason.AsText()});
  }
  if (answer) session.Send(std::move(*answer), request.Head.Echo);
}

}  // namespace StandIn
