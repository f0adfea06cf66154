// Operations that others already call, but that are built right now.
#include "TrevalonCCPServices.h"

HRESULT TrevalonCCPServices::MarkForSuppressChilds(ZORBaseUnknown*) { return E_NOTIMPL; }
HRESULT TrevalonCCPServices::SuppressChilds(ZORBaseUnknown*) { return E_NOTIMPL; }
int TrevalonCCPServices::AddThisInBoundary(ZORBaseUnknown*, ZORListValZORBaseUnknown_var&) { return 0; }
int TrevalonCCPServices::RemoveThisInBoundary(ZORBaseUnknown*, ZORListValZORBaseUnknown_var&) { return 0; }
void TrevalonCCPServices::RemoveDuplicateInBoundary(ZORListValZORBaseUnknown_var&, int&) {}
int TrevalonCCPServices::AddContributionInBoundary(ZORBaseUnknown*, ZORListValZORBaseUnknown_var&) {
  return 0;
}
int TrevalonCCPServices::AppendFunctionalResults(ZORBaseUnknown*, ZORListValZORBaseUnknown_var&) { return 0; }
int TrevalonCCPServices::AppendFunctionalSubResults(ZORBaseUnknown*, ZORListValZORBaseUnknown_var&) {
  return 0;
}
int TrevalonCCPServices::AppendFunctionalSubResultToolAggregatorIfNecessary(ZORBaseUnknown*,
                                                                            ZORListValZORBaseUnknown_var&) {
  return 0;
}
HRESULT TrevalonCCPServices::ManageGlobalFuncSpecsBeforeBoundaryRemove(ZORListValZORBaseUnknown_var&) {
  return E_NOTIMPL;
}
HRESULT TrevalonCCPServices::CanBeCopiedOrDeleted(ZORBaseUnknown*, const ZORListValZORBaseUnknown_var&,
                                                  FMCCP_Format, ZORBoolean&, ZORListValZORBaseUnknown_var*) {
  return E_NOTIMPL;
}
HRESULT TrevalonCCPServices::IsVisibleOrAuthorizedHiddenElement(ZORBaseUnknown*, ZORBoolean&,
                                                                const ZORListValZORBaseUnknown_var*) {
  return E_NOTIMPL;
}
HRESULT TrevalonCCPServices::ValidSelectionForFuncSubResultCCP(ZORBaseUnknown*,
                                                               const ZORListValZORBaseUnknown_var&,
                                                               ZORBoolean&) {
  return E_NOTIMPL;
}
