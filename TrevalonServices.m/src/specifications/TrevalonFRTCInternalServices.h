// Functional results to connect: services that only the library itself uses.
#pragma once

#include "ZORFmResultType.h"
#include "ZORLists.h"

class TrevalonFRTCInternalServices {
 public:
  // Whether the object is a result to connect of this type. E_FAIL when that can't be tested, as for a type
  // that says nothing about results to connect. With ZORFmResultType_Import, E_FAIL can also mean no.
  static HRESULT IsAFunctionalResultToConnect(ZORBaseUnknown* object, ZORBoolean& answer,
                                              const ZORFmResultType& type);
  // The result type that follows from the object's late type. E_FAIL and None when the object is no result to
  // connect, and for the plain solid that an import of the old kind holds.
  static HRESULT GetFunctionalResultToConnectResultType(ZORBaseUnknown* object, ZORFmResultType& type);
  // The catalog and startup for results of imports and of user-defined specifications. E_FAIL for all other
  // types.
  static HRESULT GetFRTCStartupInfosForImportOrUdf(const ZORFmResultType& type, ZORUnicodeString& catalog,
                                                   ZORUnicodeString& startup);

  // The two functions below link a result to the specification, in the attribute for the operand. With an
  // empty operand, the result goes into no attribute. With `aggregate`, the result becomes a child of the
  // specification, unless the attribute holds it already. A result that lies under another feature becomes a
  // child in any case.

  // Makes a new result. A failure leaves nothing in the document.
  static HRESULT CreateFunctionalResultToConnect(ZORBaseUnknown* specification,
                                                 const ZORUnicodeString& catalog,
                                                 const ZORUnicodeString& startup,
                                                 const ZORUnicodeString& clientId, ZORBoolean aggregate,
                                                 const ZORUnicodeString& operand, ZORBaseUnknown** frtc);
  // Gives the specification an existing result, which nothing else may use. Error 0088 tells why a feature
  // was refused.
  static HRESULT AddFunctionalResultToConnect(ZORBaseUnknown* specification, ZORBaseUnknown* feature,
                                              ZORBoolean aggregate, const ZORUnicodeString& operand);
};
