// Functional results to connect, as the library itself asks for them.
#pragma once

#include "ZORFmResultType.h"
#include "ZORLists.h"

class TrevalonFRTCInternalServices {
 public:
  // E_FAIL when the test is not possible, as for a result type that says nothing about them.
  static HRESULT IsAFunctionalResultToConnect(ZORBaseUnknown* object, ZORBoolean& answer,
                                              const ZORFmResultType& type);
  // By its late type; E_FAIL and none when it is of no such type.
  static HRESULT GetFunctionalResultToConnectResultType(ZORBaseUnknown* object, ZORFmResultType& type);
  // What results of imports and of user-defined specifications are made from; E_FAIL for all other types.
  static HRESULT GetFRTCStartupInfosForImportOrUdf(const ZORFmResultType& type, ZORUnicodeString& catalog,
                                                   ZORUnicodeString& startup);

  // Both link the result to the specification, in the attribute for the operand; with an empty operand, in
  // none. `aggregate`: it becomes a child of the specification if the attribute doesn't hold it already.

  // A new one. Nothing stays in the document when it fails.
  static HRESULT CreateFunctionalResultToConnect(ZORBaseUnknown* specification,
                                                 const ZORUnicodeString& catalog,
                                                 const ZORUnicodeString& startup,
                                                 const ZORUnicodeString& clientId, ZORBoolean aggregate,
                                                 const ZORUnicodeString& operand, ZORBaseUnknown** frtc);
  // An existing feature that nothing else uses; error 0088 tells why it can't be one.
  static HRESULT AddFunctionalResultToConnect(ZORBaseUnknown* specification, ZORBaseUnknown* feature,
                                              ZORBoolean aggregate, const ZORUnicodeString& operand);
};
