#include "ZORExternalLinkObject.h"

#include "ZORDocument.h"
#include "ZORFeatureLink.h"

HRESULT ZORExternalLinkObject::GetAssociatedMask(ZORUnicodeString& mask) {
  mask = "";
  if (!m_link) return E_FAIL;
  ZORBaseUnknown_var source;
  if (Succeeded(m_link->GetPointedElement(source.Receive(), FALSE)) && source) return S_OK;

  _SEQUENCE_octet link;
  const ZORFeatureLink::Handle kept = Succeeded(m_link->GetLink(link)) ? ZORFeatureLink::Read(link) : nullptr;
  const bool isClosed = kept && !kept->FindDocument(ZORSpecGetObjectDocument(m_link));
  mask = isClosed ? "I_PLMLinksMaskNotLoaded" : "I_PLMLinksMaskBroken";
  return S_OK;
}
