// Tells by the late type of a feature which result types it counts for. Each question, such as which elements
// of a combining shape are surfacic, has a table of its own:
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

  // Whether the feature behind the element is of a kind that counts for the result type; E_FAIL without a
  // feature.
  HRESULT Test(ZORBaseUnknown* element, ZORFmResultType asked, ZORBoolean& answer) const;

 private:
  struct Row {
    ZORMetaClass* lateType;
    unsigned int resultTypes;  // a bit for each result type
  };
  std::vector<Row> m_rows;
};
