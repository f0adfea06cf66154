// Functional results to connect: services that only the library itself uses.
#pragma once

#include "ZORFmResultType.h"
#include "ZORLists.h"

class TrevalonFRTCInternalServices {
 public:
  // Whether the object is a result to connect of this type. For types other than ZORFmResultType_Any, the
  // function may fail instead of answering no.
  static HRESULT IsAFunctionalResultToConnect(ZORBaseUnknown* object, ZORBoolean& answer,
                                              const ZORFmResultType& type);
  // The result type that follows from the object's late type. E_FAIL and None when the object is no result to
  // connect, and for the plain solid that an import of the old kind holds.
  static HRESULT GetFunctionalResultToConnectResultType(ZORBaseUnknown* object, ZORFmResultType& type);
  // The catalog and startup for results of the types ImportSolid, ImportSurfacic, UdfSolid and UdfSurfacic.
  // E_FAIL for all other types.
  static HRESULT GetFRTCStartupInfosForImportOrUdf(const ZORFmResultType& type, ZORUnicodeString& catalog,
                                                   ZORUnicodeString& startup);

  // The two functions below put a result into the specification's attribute for the operand. With an empty
  // operand, they leave this step out. With `aggregate`, the result also becomes a child of the
  // specification. Without `aggregate`, it still does when the attribute holds components, or when the result
  // lay under another feature before.

  // Makes a new result. A failure leaves nothing in the document.
  static HRESULT CreateFunctionalResultToConnect(ZORBaseUnknown* specification,
                                                 const ZORUnicodeString& catalog,
                                                 const ZORUnicodeString& startup,
                                                 const ZORUnicodeString& clientId, ZORBoolean aggregate,
                                                 const ZORUnicodeString& operand, ZORBaseUnknown** frtc);
  // Gives the specification an existing result, which nothing else may use. If the feature isn't fit for
  // that, the last error is 0088.
  static HRESULT AddFunctionalResultToConnect(ZORBaseUnknown* specification, ZORBaseUnknown* feature,
                                              ZORBoolean aggregate, const ZORUnicodeString& operand);
};
