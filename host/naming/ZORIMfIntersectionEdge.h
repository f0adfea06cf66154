// Answered by a kept selection that is the edge between two groups of features: each edge between a face made
// by the first group and one made by the second. Made from a picked edge, it is that one only. It depends on
// its operands, never on the body that they are combined in.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIMfIntersectionEdge : public ZORInterface<ZORIMfIntersectionEdge> {
 public:
  enum ZORMfResolutionMode { All = 0, Nearest = 1 };

  // Each appends; the groups may be empty.
  virtual HRESULT GetFirstOperand(ZORListValZORISpecObject_var& features) = 0;
  virtual HRESULT GetSecondOperand(ZORListValZORISpecObject_var& features) = 0;
  virtual HRESULT SetFirstOperand(const ZORListValZORISpecObject_var& features) = 0;
  virtual HRESULT SetSecondOperand(const ZORListValZORISpecObject_var& features) = 0;
  // All edges found, or the one nearest to the result of the feature. Without feature, none of several is
  // found.
  virtual HRESULT GetResolutionMode(ZORMfResolutionMode& mode, ZORISpecObject_var& feature) = 0;
  virtual HRESULT SetResolutionMode(ZORMfResolutionMode mode, const ZORISpecObject_var& feature) = 0;
  virtual int GetOrientation() const = 0;
  virtual void SetOrientation(int value) = 0;
  // 1: the first group, 2: the second, else both.
  virtual HRESULT GetAllInit(int selector, ZORListValZORISpecObject_var& features) = 0;
};
using ZORIMfIntersectionEdge_var = ZORHandle<ZORIMfIntersectionEdge>;
