// A link to a source outside the part. Link inputs have this interface, and so have imports with such a link.
#pragma once

#include "ZORInterface.h"
#include "ZORUnicodeString.h"
#include "_SEQUENCE_octet.h"

class ZORIExternalLink : public ZORInterface<ZORIExternalLink> {
 public:
  // The feature under which a list of links shows this one.
  virtual HRESULT GetFather(ZORBaseUnknown*& father) = 0;
  virtual HRESULT GetLinkType(ZORUnicodeString& type) = 0;
  // The source; a failure when it can't be reached. With `load`, the document of the source is opened if
  // necessary.
  virtual HRESULT GetPointedElement(ZORBaseUnknown*& element, ZORBoolean load) = 0;
  // The feature that follows the source, such as an import.
  virtual HRESULT GetPointingElement(ZORBaseUnknown*& element) = 0;
  // Does nothing.
  virtual HRESULT Edit() = 0;
  // Tells the source as bytes for ZORGetInfoOnLink, also while its document isn't open.
  virtual HRESULT GetLink(_SEQUENCE_octet& link) = 0;
  // Not 0 when the tree may mark the link with an icon mask.
  virtual HRESULT GetProperty(int& value) = 0;
  // Gives the link input of an import. E_FAIL when there is none, and for a link input itself.
  virtual HRESULT GetSourceExternalLink(ZORIExternalLink*& link) = 0;
};
using ZORIExternalLink_var = ZORHandle<ZORIExternalLink>;
