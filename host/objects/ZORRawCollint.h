// Lists of numbers, with the operations of ZORListVal; sorted without a comparator they ascend.
#pragma once

#include "ZORListVal.h"

template <class Number>
class ZORRawColl : public ZORListVal<Number> {
 public:
  using ZORListVal<Number>::ZORListVal;
  using ZORListVal<Number>::QuickSort;
  void QuickSort() { std::sort(this->begin(), this->end()); }
};

using ZORRawCollint = ZORRawColl<int>;
using ZORRawColldouble = ZORRawColl<double>;
using ZORListValdouble = ZORRawColldouble;
