// Options of a functional import, beyond its source and target. The caller fills them in and keeps the
// objects that they point to; null means that an option isn't used.
#pragma once

#include "ZORLists.h"

class ZORMathTransformation;

class ZORFmFunctionalImportContext {
 public:
  ZORMathTransformation* userTransfo = nullptr;  // the place of the import in its target
  ZORUnicodeString* catalog = nullptr;  // with `type`: the startup of an application's own type of import
  ZORUnicodeString* type = nullptr;
  ZORUnicodeString* clientId = nullptr;
  unsigned int behavior = 0;                           // bits of ZORFmImportBehavior
  unsigned int behavior2 = 0;                          // bits of ZORFmImportBehavior2
  ZORListValZORUnicodeString* operandNames = nullptr;  // the operands to import; null for all
  ZORBaseUnknown* sourceOccurrence = nullptr;  // the products in which source and target were selected
  ZORBaseUnknown* targetOccurrence = nullptr;

  HRESULT GetUserTransfo(ZORMathTransformation*& transformation) const;
  HRESULT GetStartupInfoW(ZORUnicodeString*& catalogName, ZORUnicodeString*& typeName,
                          ZORUnicodeString*& client) const;
  HRESULT GetBehavior(unsigned int& first, unsigned int& second) const;
  HRESULT GetListOfOperandNameForPartialImport(ZORListValZORUnicodeString*& names) const;
  // Gives both without a reference for the caller.
  HRESULT GetProductsOccurrences(ZORBaseUnknown*& source, ZORBaseUnknown*& target) const;
};
