// Tells the host between which specifications an edge of a functional result lies.
#include "ArgumentError.h"
#include "TrevalonBRepServices.h"
#include "ZOREMmrApplicativeOperandsFMAdpt.h"
#include "ZORIREdge.h"
#include "ZORISpecObject.h"

class ZOREMmrApplicativeOperandsFuncResult
    : public ZORExtension<ZOREMmrApplicativeOperandsFuncResult, ZOREMmrApplicativeOperandsFMAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      4,
      ZORIMmrApplicativeOperands::MetaObject,
      {"FunctionalSolid", "MainFunctionalSetSolid", "MainFunctionalSetQORGeom"}};

  HRESULT GetIntersectedOperands_New(ZORListValZORISpecObject_var& first,
                                     ZORListValZORISpecObject_var& second, ZORIBRepAccess_var edge) override {
    if (!edge) return ArgumentError();
    if (!ZORIREdge_var(edge)) return E_FAIL;
    ZORISpecObject_var specification;
    ZORListValZORISpecObject_var makers;
    ZORRawCollint sides;
    TrevalonBRepServices::SearchFirstFuncSpec(GetImpl(), edge, &specification.Receive(), &makers, &sides);
    if (!specification) return E_FAIL;

    first.RemoveAll();
    second.RemoveAll();
    if (makers.Size() != sides.Size() || makers.Size() < 2) return E_FAIL;
    for (int i = 1; i <= makers.Size(); ++i) {
      if (!makers[i]) continue;
      // Each maker stands on one side of the edge: 1 or 2.
      if (sides[i] != 1 && sides[i] != 2) {
        first.RemoveAll();
        second.RemoveAll();
        return E_FAIL;
      }
      (sides[i] == 1 ? first : second).Append(makers[i]);
    }
    return S_OK;
  }
};
ZOR_REGISTER_BOA(ZORIMmrApplicativeOperands, ZOREMmrApplicativeOperandsFuncResult)
