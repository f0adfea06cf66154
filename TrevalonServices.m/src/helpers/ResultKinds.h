// Tells from a feature's type in the catalog which kinds of result it has. Each question, such as which
// elements of a combining shape are surfacic, has its own table:
//
//   static const ResultKinds kinds{{"FunctionalSet", {ZORFmResultType_Any, ZORFmResultType_WithoutResult}},
//                                  {"RootFunctionalSet", {ZORFmResultType_RootSet}}};
//   return kinds.Test(element, asked, answer);
#pragma once

#include <initializer_list>
#include <vector>

#include "ZORBaseUnknown.h"
#include "ZORFmResultType.h"

class ResultKinds {
 public:
  struct Kind {
    const char* lateType;
    std::initializer_list<ZORFmResultType> resultTypes;
  };

  ResultKinds(std::initializer_list<Kind> kinds);

  // Whether the table has this result type for the type of the element, or for a type that it derives from.
  // E_FAIL for null.
  HRESULT Test(ZORBaseUnknown* element, ZORFmResultType asked, ZORBoolean& answer) const;

 private:
  struct Row {
    ZORMetaClass* lateType;
    unsigned int resultTypes;  // a bit for each result type
  };
  std::vector<Row> m_rows;
};
