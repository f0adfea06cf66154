/*
 * Holds a container's copy context and the notes that go with it, and ties their lifetime to
 * nested Scope objects. A Scope swaps its context in and puts the former one back at its end, so
 * scopes on one container must end in reverse order of their opening. AddThisForClean collects
 * copies while a context is set, and Clean works through them; it has to run before the outermost
 * Scope ends, since that discards the list. Places and made features are kept until then as well,
 * and are read through Tell and GetListOfFeatures.
 */
#include "ContainerCCPState.h"

#include "RemoveFromDocument.h"

ContainerCCPState* ContainerCCPState::Of(ZORFeatureContainer& container) {
  return dynamic_cast<ContainerCCPState*>(ZORIIdentifyContext_var(&container).Get());
}

// For a container without this extension, m_state is null and the Scope does nothing.
ContainerCCPState::Scope::Scope(ZORFeatureContainer& container, MMCCPContext context)
    : m_state(Of(container)) {
  if (m_state) m_before = std::exchange(State()->m_context, context);
}

ContainerCCPState* ContainerCCPState::Scope::State() const {
  // The cast is sound because m_state is only ever filled from Of, which has checked the type.
  return static_cast<ContainerCCPState*>(m_state.Get());
}

ContainerCCPState::Scope::~Scope() {
  if (!m_state) return;
  ContainerCCPState& state = *State();
  state.m_context = m_before;
  // If an outer scope set context A and an inner one B, the inner one restores A and stops here;
  // the outer one restores None and goes on to clear the notes.
  if (m_before != MMCCPContext_None) return;  // this scope lies inside another one
  state.m_tessaplex = {};
  state.m_insertion = {};
  state.m_made.clear();
  state.m_toClean.clear();
}

void ContainerCCPState::Scope::Clean() {
  if (!m_state) return;
  // The list is emptied before the loop, so a copy noted during a removal goes into a new list and
  // can't disturb the one being walked.
  for (const ZORISpecObject_var& copy : std::exchange(State()->m_toClean, {})) {
    const ZORIIdentifyContext_var copyContext(copy);
    MMCCPContext context = MMCCPContext_None;
    if (copy->IsNull() || !copyContext || Failed(copyContext->GetCCPContext(context))) continue;
    // The context is read first and reset before the removal, so RemoveFromDocument meets the copy
    // without its Suppress context.
    copyContext->SetCCPContext(MMCCPContext_None);
    if (context == MMCCPContext_Suppress) RemoveFromDocument(copy);
  }
}

HRESULT ContainerCCPState::GetCCPContext(MMCCPContext& context) {
  context = m_context;
  return S_OK;
}

HRESULT ContainerCCPState::SetCCPContext(MMCCPContext context) {
  m_context = context;
  return S_OK;
}

// A failed paste takes back all that it made: nothing is to be remembered.
HRESULT ContainerCCPState::AddThisInCaseOfAccident(ZORISpecObject* feature) {
  return feature && !feature->IsNull() ? S_OK : E_FAIL;
}

HRESULT ContainerCCPState::AddThisForClean(ZORISpecObject* feature) {
  if (!feature || feature->IsNull()) return E_FAIL;
  // While no features are being copied, nothing is noted: the next Clean is meant for other copies.
  if (m_context != MMCCPContext_None) m_toClean.emplace_back(feature);
  return S_OK;
}

HRESULT ContainerCCPState::Tell(const Place& place, ZORISpecObject*& feature, int& code) {
  // A feature deleted since it was stored is told as null, and its code as 0.
  ZORISpecObject_var told = place.feature && !place.feature->IsNull() ? place.feature : nullptr;
  code = told ? place.code : 0;
  return HandOut(told, feature);
}

HRESULT ContainerCCPState::GetTessaplexDestination(ZORISpecObject*& destination, int& code) {
  return Tell(m_tessaplex, destination, code);
}

HRESULT ContainerCCPState::SetPositionForInsertion(ZORISpecObject* feature, int code) {
  m_insertion = {feature, code};
  return S_OK;
}

HRESULT ContainerCCPState::GetPositionForInsertion(ZORISpecObject*& feature, int& code) {
  return Tell(m_insertion, feature, code);
}

HRESULT ContainerCCPState::RazPositionForInsertion() {
  m_insertion = {};
  return S_OK;
}

HRESULT ContainerCCPState::GetListOfFeatures(ZORListValZORBaseUnknown_var*& features) {
  features = nullptr;
  // Without made features the caller gets S_FALSE and null, not an empty list.
  if (m_made.empty()) return S_FALSE;
  features = new ZORListValZORBaseUnknown_var;
  for (const ZORISpecObject_var& feature : m_made) features->Append(feature);
  return S_OK;
}

ZOR_REGISTER_BOA(ZORIIdentifyContext, ContainerCCPState)
ZOR_REGISTER_BOA(ZORIPrtContCCPManagement, ContainerCCPState)
