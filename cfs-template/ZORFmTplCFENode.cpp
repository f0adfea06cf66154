/*
 * Connects an element to the operation that lies in it, then finds the element's feature by name
 * or makes it. As the search comes first, several nodes of one definition can share a feature.
 */
#include "ZORFmTplCFENode.h"

#include "TrevalonAliasBasicServices.h"
#include "TrevalonCFEServices.h"
#include "ZORFmTplCFEDefinition.h"
#include "ZORFmTplFilling.h"

ZORFmTplCFENode::ZORFmTplCFENode(const ZORFmTplCFEDefinition& definition, const ZORUnicodeString& child,
                                 const ZORUnicodeString& place)
    : ZORFmTplNode(definition.BasicObjectName(), place), m_definition(definition), m_childName(child) {}

HRESULT ZORFmTplCFENode::Link(ZORFmTplCFSTreeManager& tree) {
  // Link can come twice: from the tree manager while the node has no father, and again from a
  // father found later.
  if (m_childName.IsEmpty() || m_child) return S_OK;
  const HRESULT linked = LinkChild(tree, m_childName, m_child);
  // LinkChild traces its own refusals and leaves m_child set then, so a missing node is the one
  // case to report here.
  return m_child ? linked : Refuse("there is no free node \"" + m_childName + "\"");
}

HRESULT ZORFmTplCFENode::Instanciate(ZORFmTplFilling& filling) {
  if (GetFeature()) return S_FALSE;
  ZORISpecObject_var cfe;
  if (Failed(TrevalonCFEServices::GetCFEByName(filling.GetCFS(), BasicObjectName(), &cfe.Receive()))) {
    return E_FAIL;
  }
  // A feature that was there before stays out of the filling, which would delete it if the load
  // failed.
  if (cfe) return Record(cfe);

  const HRESULT made = TrevalonCFEServices::InstanciateCFEAndHide(filling.GetCFS(), m_definition.GetType(),
                                                                  BasicObjectName(), &cfe.Receive());
  // Added before the checks below, so that an element that is refused is deleted with the filling.
  if (cfe) filling.Add(cfe, m_definition.GetColor());
  ZORUnicodeString alias;
  if (cfe) TrevalonAliasBasicServices::GetAlias(cfe, alias, FALSE);
  if (Failed(made) || alias.IsEmpty()) {
    return Refuse("the element \"" + BasicObjectName() + "\" can't be made");
  }
  return Record(cfe);
}
