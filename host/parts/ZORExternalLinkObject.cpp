/*
 * Chooses the mask that shows the state of a link: empty when its element is reached, otherwise
 * "not loaded" or "broken".
 */
#include "ZORExternalLinkObject.h"

#include "ZORGetInfoOnLink.h"

HRESULT ZORExternalLinkObject::GetAssociatedMask(ZORUnicodeString& mask) {
  mask = "";
  if (!m_link) return E_FAIL;
  ZORBaseUnknown_var source;
  if (Succeeded(m_link->GetPointedElement(source.Receive(), FALSE)) && source) return S_OK;

  _SEQUENCE_octet link;
  ZORUnicodeString name;
  ZORIDocument* document = nullptr;
  int element = 0;
  // Closed means that the link can be read, but no document came with it.
  const bool isClosed = Succeeded(m_link->GetLink(link)) &&
                        Succeeded(ZORGetInfoOnLink(link, name, document, element)) && !document;
  mask = isClosed ? "I_PLMLinksMaskNotLoaded" : "I_PLMLinksMaskBroken";
  return S_OK;
}
