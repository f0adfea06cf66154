/*
 * Keeps the root feature and its name as a pair, set and cleared together, and drops them with
 * both paths once the feature is destroyed.
 */
#include "ZOREMbiCCPDataAdpt.h"

HRESULT ZOREMbiCCPDataAdpt::GetRootFeature(ZORBaseUnknown*& root, ZORUnicodeString*& name) {
  name = m_root ? new ZORUnicodeString(m_rootName) : nullptr;
  ZORBaseUnknown_var told = m_root;
  return HandOut(told, root);
}

HRESULT ZOREMbiCCPDataAdpt::GetRootFeature(const ZORUnicodeString& name, ZORBaseUnknown*& root) {
  ZORBaseUnknown_var told = m_rootName == name ? m_root : nullptr;
  return HandOut(told, root);
}

HRESULT ZOREMbiCCPDataAdpt::SetRootFeature(ZORBaseUnknown* root, ZORUnicodeString* name) {
  // Refuses before either member is touched, so a failed call leaves the former root with its own
  // name.
  if (!root || !name) return E_INVALIDARG;
  m_root = root;
  m_rootName = *name;
  return S_OK;
}

HRESULT ZOREMbiCCPDataAdpt::RazRootFeature() {
  m_root = nullptr;
  m_rootName = "";
  return S_OK;
}

HRESULT ZOREMbiCCPDataAdpt::ChangeComponentState(ZORComponentState, ZORComponentState to, void*) {
  if (to != ZORComponentState::Destroyed) return S_OK;
  RazSourcePath();
  RazTargetPath();
  return RazRootFeature();
}
