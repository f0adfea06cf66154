/*
 * Holds what the kinds of node share: linking a child by name, remembering the feature, and
 * reporting faults.
 */
#include "ZORFmTplNode.h"

#include "ZORFmTplCFSTreeManager.h"
#include "ZORTrace.h"

HRESULT ZORFmTplNode::Link(ZORFmTplCFSTreeManager&) { return E_NOTIMPL; }
HRESULT ZORFmTplNode::Instanciate(ZORFmTplFilling&) { return E_NOTIMPL; }

HRESULT ZORFmTplNode::LinkChild(ZORFmTplCFSTreeManager& tree, const ZORUnicodeString& name,
                                ZORFmTplNode*& child) {
  child = tree.FindFreeNode(name);
  if (!child) return S_FALSE;
  // Suppose A names B and B names A. B becomes the child of A, then its own Link finds A still
  // free; the walk from B up to A meets it and refuses.
  for (const ZORFmTplNode* above = this; above; above = above->GetFather()) {
    if (above == child) return Refuse("\"" + name + "\" would contain itself");
  }
  // The father must be set before the child links its own children, or the walk above would miss
  // the upper nodes.
  Put(*child, *this);
  return child->Link(tree);
}

HRESULT ZORFmTplNode::Record(ZORBaseUnknown* feature) {
  m_feature = feature;
  return GetFeature() ? S_OK : E_FAIL;
}

HRESULT ZORFmTplNode::Refuse(const ZORUnicodeString& fault) const {
  ZORTrace(ZORTraceKind::Error, m_place + ": " + fault);
  return E_FAIL;
}
