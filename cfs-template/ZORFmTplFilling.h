// What one load of a template makes in a combining shape. Unless it is kept, all of it leaves the document
// again.
#pragma once

#include <vector>

#include "ZORISpecObject.h"

class ZORFmBehaviorColor;

class ZORFmTplFilling {
 public:
  explicit ZORFmTplFilling(ZORBaseUnknown* cfs) : m_cfs(cfs) {}
  ~ZORFmTplFilling();
  ZORFmTplFilling(const ZORFmTplFilling&) = delete;
  ZORFmTplFilling& operator=(const ZORFmTplFilling&) = delete;

  const ZORISpecObject_var& GetCFS() const { return m_cfs; }
  // The colour of a new element; null: none. It must live until the filling is kept.
  void Add(const ZORISpecObject_var& made, const ZORFmBehaviorColor* colour = nullptr);
  HRESULT Keep();

 private:
  HRESULT StoreColours() const;

  ZORISpecObject_var m_cfs;
  std::vector<ZORISpecObject_var> m_made;
  std::vector<const ZORFmBehaviorColor*> m_colours;
};
