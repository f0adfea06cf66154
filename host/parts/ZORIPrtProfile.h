// A profile: its elements in order, from 1.
#pragma once

#include "ZORInterface.h"

// Positions include the count itself: with 3 elements, GetElement takes 1, 2 and 3, so a loop from
// 0 would start outside the profile.
class ZORIPrtProfile : public ZORInterface<ZORIPrtProfile> {
 public:
  virtual int GetElementCount() = 0;
  virtual HRESULT GetElement(int position, ZORBaseUnknown*& element) = 0;
  virtual HRESULT AppendElement(ZORBaseUnknown* element) = 0;
  virtual HRESULT RemoveElement(int position) = 0;
};

using ZORIPrtProfile_var = ZORHandle<ZORIPrtProfile>;
