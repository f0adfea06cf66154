// Answered by a kept selection of the edges between two groups of features, its operands. The selection looks
// for edges between a face of the first group and a face of the second. When it was made from a picked edge,
// it looks only for edges between the same two faces, until a group is set that has neither face. It needs no
// support: its operands are enough to find the edges.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIMfIntersectionEdge : public ZORInterface<ZORIMfIntersectionEdge> {
 public:
  enum ZORMfResolutionMode { All = 0, Nearest = 1 };

  // The features of the two groups, which may be empty. Reading appends them to the list.
  virtual HRESULT GetFirstOperand(ZORListValZORISpecObject_var& features) = 0;
  virtual HRESULT GetSecondOperand(ZORListValZORISpecObject_var& features) = 0;
  virtual HRESULT SetFirstOperand(const ZORListValZORISpecObject_var& features) = 0;
  virtual HRESULT SetSecondOperand(const ZORListValZORISpecObject_var& features) = 0;
  // When several edges are found, the mode tells whether all of them are meant, or only the one nearest to
  // the result of `feature`. While there is no such result, Nearest means none of them.
  virtual HRESULT GetResolutionMode(ZORMfResolutionMode& mode, ZORISpecObject_var& feature) = 0;
  virtual HRESULT SetResolutionMode(ZORMfResolutionMode mode, const ZORISpecObject_var& feature) = 0;
  // A number that is kept for callers. The host doesn't use it.
  virtual int GetOrientation() const = 0;
  virtual void SetOrientation(int value) = 0;
  // Appends the features of the first group (`selector` 1), of the second one (2), or of both (any other).
  virtual HRESULT GetAllInit(int selector, ZORListValZORISpecObject_var& features) = 0;
};
using ZORIMfIntersectionEdge_var = ZORHandle<ZORIMfIntersectionEdge>;
