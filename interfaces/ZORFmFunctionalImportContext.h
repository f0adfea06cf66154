// Options of a functional import, beyond its source and target. The caller fills them in and keeps the
// objects that they point to; null means that an option isn't used.
#pragma once

#include "ZORLists.h"

class ZORMathTransformation;

class ZORFmFunctionalImportContext {
 public:
  ZORMathTransformation* userTransfo = nullptr;  // moves the import away from where its link puts it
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
  // Gives the two products. The caller mustn't release them.
  HRESULT GetProductsOccurrences(ZORBaseUnknown*& source, ZORBaseUnknown*& target) const;
};
