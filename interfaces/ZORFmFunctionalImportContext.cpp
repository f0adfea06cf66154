/*
 * Hands out the import options just as the caller stored them. The getters copy pointers and bit
 * values, not the objects behind them, and return S_OK even when an option is null, so test the
 * pointer and not the result.
 */
#include "ZORFmFunctionalImportContext.h"

HRESULT ZORFmFunctionalImportContext::GetUserTransfo(ZORMathTransformation*& transformation) const {
  transformation = userTransfo;
  return S_OK;
}

HRESULT ZORFmFunctionalImportContext::GetStartupInfoW(ZORUnicodeString*& catalogName,
                                                      ZORUnicodeString*& typeName,
                                                      ZORUnicodeString*& client) const {
  catalogName = catalog;
  typeName = type;
  client = clientId;
  return S_OK;
}

HRESULT ZORFmFunctionalImportContext::GetBehavior(unsigned int& first, unsigned int& second) const {
  first = behavior;
  second = behavior2;
  return S_OK;
}

// Null in `names` stands for all operands, so don't treat it as an empty list.
HRESULT ZORFmFunctionalImportContext::GetListOfOperandNameForPartialImport(
    ZORListValZORUnicodeString*& names) const {
  names = operandNames;
  return S_OK;
}

HRESULT ZORFmFunctionalImportContext::GetProductsOccurrences(ZORBaseUnknown*& source,
                                                             ZORBaseUnknown*& target) const {
  source = sourceOccurrence;
  target = targetOccurrence;
  return S_OK;
}
