/*
 * Picks the icon mask for a link by asking first whether its own document is open, and then
 * whether its source can be reached.
 */
#include "ZORExternalLinkObject.h"

#include "ZORDocument.h"
#include "ZORFeatureLink.h"

HRESULT ZORExternalLinkObject::GetAssociatedMask(ZORUnicodeString& mask) {
  mask = "";
  if (!m_link) return E_FAIL;
  // The link of an import is kept by its link input.
  ZORIExternalLink_var input;
  m_link->GetSourceExternalLink(input.Receive());
  _SEQUENCE_octet link;
  const bool isKept = Succeeded((input ? input : m_link)->GetLink(link));
  const ZORFeatureLink::Handle keptLink = isKept ? ZORFeatureLink::Read(link) : nullptr;
  ZORBaseUnknown_var source;
  if (keptLink && !keptLink->FindOwnDocument(ZORSpecGetObjectDocument(m_link))) {
    mask = "I_PLMLinksMaskNotLoaded";
  } else if (Failed(m_link->GetPointedElement(source.Receive(), FALSE)) || !source) {
    mask = "I_PLMLinksMaskBroken";
  }
  return S_OK;
}
