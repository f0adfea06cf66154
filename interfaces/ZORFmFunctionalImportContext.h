// What the caller of a functional import may tell beyond source and target. The caller fills it, and keeps
// what it hands out; whatever is left out is null.
#pragma once

#include "ZORLists.h"

class ZORMathTransformation;

class ZORFmFunctionalImportContext {
 public:
  ZORMathTransformation* userTransfo = nullptr;  // positions the import in its target
  ZORUnicodeString* catalog = nullptr;           // startup of the application's own type of import
  ZORUnicodeString* type = nullptr;
  ZORUnicodeString* clientId = nullptr;
  unsigned int behavior = 0;                           // ZORFmImportBehavior
  unsigned int behavior2 = 0;                          // ZORFmImportBehavior2
  ZORListValZORUnicodeString* operandNames = nullptr;  // null: the whole element
  ZORBaseUnknown* sourceOccurrence = nullptr;          // products in which source and target were selected
  ZORBaseUnknown* targetOccurrence = nullptr;

  HRESULT GetUserTransfo(ZORMathTransformation*& transformation) const;
  HRESULT GetStartupInfoW(ZORUnicodeString*& catalogName, ZORUnicodeString*& typeName,
                          ZORUnicodeString*& client) const;
  HRESULT GetBehavior(unsigned int& first, unsigned int& second) const;
  HRESULT GetListOfOperandNameForPartialImport(ZORListValZORUnicodeString*& names) const;
  // Borrowed.
  HRESULT GetProductsOccurrences(ZORBaseUnknown*& source, ZORBaseUnknown*& target) const;
};
