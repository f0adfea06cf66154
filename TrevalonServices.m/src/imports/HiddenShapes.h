// Local work is how one designer works for the moment: what is hidden for it is there for everybody else. An
// element of a combining shape lacks it, so imports join it to what they have copied from there:
//
//   HiddenShapes hidden(element);
//   for (result : hidden.GetResults()) { Copy(result, frtc); hidden.TakeFrom(frtc); }  // as it is named
//   there Copy(hidden.AreAll() ? nullptr : ResultOf(element), frtc); hidden.JoinTo(frtc, configuration);
#pragma once

#include <vector>

#include "ZORBody.h"
#include "ZORLists.h"

class ZORSoftwareConfiguration;

class HiddenShapes {
 public:
  explicit HiddenShapes(ZORBaseUnknown* element);

  const ZORListValZORISpecObject_var& GetResults() const { return m_results; }
  // The element shows what a hidden modifier modifies: it is made anew of all that others see.
  bool AreAll() const { return m_areAll; }
  void TakeFrom(ZORBaseUnknown* frtc);
  // S_FALSE when there is nothing to join.
  HRESULT JoinTo(ZORBaseUnknown* frtc, ZORSoftwareConfiguration* configuration) const;

 private:
  ZORListValZORISpecObject_var m_results;
  bool m_areAll = false;
  std::vector<ZORBody_var> m_shapes;
};
