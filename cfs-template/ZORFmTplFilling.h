// Holds the features that one load of a template has made in a combining shape. Unless Keep succeeds, they
// are deleted with this object.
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
  // Adds a new feature. An element may have a colour, which must live until Keep is called; null means none.
  void Add(const ZORISpecObject_var& made, const ZORFmBehaviorColor* colour = nullptr);
  HRESULT Keep();

 private:
  HRESULT StoreColours() const;

  ZORISpecObject_var m_cfs;
  std::vector<ZORISpecObject_var> m_made;
  std::vector<const ZORFmBehaviorColor*> m_colours;
};
