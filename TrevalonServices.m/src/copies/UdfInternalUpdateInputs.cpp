// Checks whether an element inside a user-defined feature can follow when an input of this feature is
// replaced. If it can't, the error names the other inputs that have to be replaced, too.
#include <algorithm>
#include <vector>

#include "Features.h"
#include "SupportOf.h"
#include "TopicTrace.h"
#include "TrevalonBRepServices.h"
#include "TrevalonErrorObjServices.h"
#include "TrevalonFunctionalBodyServices.h"
#include "TrevalonServices.h"
#include "UdfInternalUpdate.h"

namespace {

// An input that the examined element or generator selects, with the element that it stands on and
// the functional body around that. `position` starts at 1 and also leads to the role, as inputs
// and roles run parallel.
struct UsedInput {
  int position;  // among the inputs
  ZORBaseUnknown_var brep;
  ZORISpecObject_var support;
  ZORIFunctionalBody_var body;
};

// Lists the inputs that are among these selections and stand in a functional body.
std::vector<UsedInput> ListUsedInputs(const Features& breps, const Features& inputs) {
  std::vector<UsedInput> used;
  for (const ZORBaseUnknown_var& brep : breps) {
    // Position 0 stands for a selection that is empty or isn't an input. The next line drops it,
    // along with inputs that have no support.
    UsedInput input{brep ? inputs.Locate(brep) : 0, brep, SupportOf(ZORIMfBRep_var(brep)), {}};
    if (!input.position || !input.support) continue;
    TrevalonFunctionalBodyServices::GetFunctionalBody(input.support, &input.body.Receive());
    // Without a functional body there is nothing to compare with the body of the feature, so such
    // an input can't be a reason to refuse.
    if (input.body) used.push_back(input);
  }
  return used;
}

ZORUnicodeString DumpWithBody(const UsedInput& input) {
  return Dump(input.brep) + " With Support : " + Dump(input.support) +
         " of FuntionalBody : " + Dump(input.body);
}

// Collects why an input is refused: the text for the designer, and a trace that tells all elements that
// matter.
class Refusal {
 public:
  // Lines are only gathered here. They are written together, so the trace shows one framed block
  // for each refusal.
  void Trace(const ZORUnicodeString& line) { m_trace = m_trace + line + "\n"; }
  void Explain(const ZORUnicodeString& message) { m_details = m_details + message + "\n"; }
  const ZORUnicodeString& GetDetails() const { return m_details; }
  void WriteTrace() const {
    const ZORUnicodeString frame = " " + ZORUnicodeString(std::string(90, '=')) + " ";
    ZORTrace(ZORTraceKind::Error, frame + "\n" + m_trace + frame);
  }

 private:
  ZORUnicodeString m_trace, m_details;
};

}  // namespace

HRESULT UdfInternalUpdate::CheckInputs(ZORBaseUnknown* element, ZORBaseUnknown* generator,
                                       ZORBaseUnknown* frtc, ZORBaseUnknown* modified) {
  // A position found among the inputs is used as an index into the roles, so both lists must have
  // the same length.
  if (!m_body || m_inputs.Size() != m_roles.Size()) return E_FAIL;
  // S_FALSE is still a success: without inputs, nothing stands in the way.
  if (!m_inputs.Size()) return S_FALSE;
  ZORIFunctionalBody_var modifiedBody;
  if (modified &&
      Failed(TrevalonFunctionalBodyServices::GetFunctionalBody(modified, &modifiedBody.Receive())))
    return E_FAIL;
  Features breps;
  // A generator has its own selections, and these are the ones that must follow, so it takes the
  // place of the element when there is one.
  if (Failed(TrevalonBRepServices::GetAllAggregatedBReps(generator ? generator : element, breps, FALSE)))
    return E_FAIL;

  const std::vector<UsedInput> used = ListUsedInputs(breps, m_inputs);
  // When the modified feature lies in no body or in that of the user-defined feature, the move is
  // allowed wherever the selections stand.
  if (used.empty() || !modifiedBody || modifiedBody == m_body) return S_OK;
  // An unknown role gives 0. Positions in `used` start at 1, so the search below then finds
  // nothing.
  const int replacedPosition = m_role.IsEmpty() ? 0 : m_roles.Locate(m_role);
  const int modifiedPosition = m_inputs.Locate(modified);
  const auto replacedInput = std::find_if(
      used.begin(), used.end(), [&](const UsedInput& input) { return input.position == replacedPosition; });
  // The test for a position other than 0 is needed: if the role is unknown and `modified` is no
  // input, both positions are 0 and would otherwise look equal.
  const bool isModified = replacedPosition && replacedPosition == modifiedPosition;
  // The replaced input has nothing to do with this element, so it may follow.
  if (!isModified && replacedInput == used.end()) return S_OK;

  // The element can't follow: the designer is told which inputs to replace as well.
  Refusal refusal;
  refusal.Trace("  Impossible to Modify Input role " + m_role + " of Functional UDF " + Dump(m_udf));
  ZORUnicodeString component = "   - Internal Component : " + Dump(element);
  if (generator) component = component + "  (InternalGenerator : " + Dump(generator) + ") ";
  if (ZORUnicodeString operand; frtc && Succeeded(TrevalonServices::GetOperandName(frtc, operand)))
    component = component + " <" + operand + "> ";
  refusal.Trace(component);
  refusal.Trace("   - UDF FuntionalBody : " + Dump(m_body));
  if (isModified) {
    refusal.Trace("   - Modified Funtional Specification " + Dump(modified) +
                  " of FuntionalBody : " + Dump(modifiedBody));
    refusal.Trace(" ==>  You Must Select an Element in UDF FuntionalBody.");
  } else {
    // The modified feature may be no input; then the role stays empty, as position 0 can't be used
    // as an index.
    const ZORUnicodeString role = modifiedPosition ? m_roles[modifiedPosition] : ZORUnicodeString();
    refusal.Trace("   - Modified BRep " + DumpWithBody(*replacedInput));
    refusal.Trace(" ==>  You Must Change Input with Role " + role +
                  " in First (You Must Select an Element in UDF FuntionalBody).");
    refusal.Explain(TrevalonErrorObjServices::NewMsg_0123_ModifyInputModified(role));
  }
  bool hasOtherBadInputs = false;
  for (const UsedInput& input : used) {
    // Take roles A, B and C, with A modified, B replaced, and selections on B and C. B is skipped
    // as the replaced one. If C stands in another body, the designer reads that A has to change
    // first and C as well. If C stands in the feature's body, only A is named.
    if (input.position == replacedPosition || input.body == m_body) continue;
    hasOtherBadInputs = true;
    const ZORUnicodeString& role = m_roles[input.position];
    refusal.Trace("   - Bad Input BRep Role " + role + " : " + DumpWithBody(input));
    refusal.Explain(
        TrevalonErrorObjServices::NewMsg_0124_BadFuncBodyInput(role, input.brep, input.body, m_body));
  }
  if (hasOtherBadInputs)
    refusal.Trace(
        " ==>  You Must Change also these Bad BRep Input(s). (You Must Select an Element in UDF "
        "FuntionalBody).");
  refusal.WriteTrace();
  // The details may be empty: when the replaced input is the modified one and no other input is
  // bad, only the trace tells more. Refuse notes the message for the element and gives E_FAIL.
  return Refuse(element, TrevalonErrorObjServices::NewMsg_0125_ImpossibleToModifyInput(
                             __FILE__, __LINE__, m_udf, m_role, m_body, refusal.GetDetails(), ""));
}
