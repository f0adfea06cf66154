// Multi-model links: from an import to its source in this part, another part or a product.
#pragma once

#include "ZORBaseUnknown.h"
#include "ZORFmInputLinkMode.h"

class ZORISpecAttrAccess;
class ZORISpecAttrKey;
class ZORISpecObject;

class TrevalonMMLServices {
 public:
  // The attribute that holds the link to the source, in this document or, with `external`, outside.
  static HRESULT GetAttrKeyForInput(ZORBaseUnknown* import, ZORBoolean external, ZORISpecAttrAccess** access,
                                    ZORISpecAttrKey** key);
  // Whether the named attribute holds the link to the source; mode 0: wherever that lies.
  static HRESULT IsMMLInputLinkAttribute(ZORBaseUnknown* feature, const ZORUnicodeString& name,
                                         ZORBoolean& answer, const ZORFmInputLinkMode& mode);
  // The feature that the import is made from; with `load`, its document is opened when it has to be.
  static HRESULT GetSourceMML(ZORBaseUnknown* import, ZORISpecObject** source, ZORBoolean load);
  static ZORBoolean HasMML(ZORBaseUnknown* feature);
  static ZORBoolean HasInput(ZORBaseUnknown* feature);
  // Whether the import's record of its source's last change is still right; S_FALSE without record.
  static HRESULT IsSynchronizedImportUpdateStamp(ZORBaseUnknown* import, ZORBaseUnknown* source,
                                                 ZORBoolean& synchronized);
  // Whether no chain of links leads from the candidate back to the target.
  static HRESULT HasNoMMLCycle(ZORBaseUnknown* target, ZORBaseUnknown* candidate, unsigned int mode,
                               ZORBoolean& noCycle);
  // Whether the link is switched with the activity of its import: always.
  static ZORBoolean ActivityMMLManagementAuthorized(ZORBaseUnknown*) { return TRUE; }
  // Lets the link find out whether its source changed.
  static HRESULT ManageLinkMML(ZORBaseUnknown* import);
};
