// Lists the links to a feature, but not those to its single attributes. To list these, give TakeOver the
// records from TrevalonBasicServices::ListPointing; it frees them.
//
//   PointingLinks links;
//   if (Failed(links.Read(*feature))) return E_FAIL;
//   for (const PointingLink& link : links) ...
#pragma once

#include <memory>
#include <vector>

#include "ZORISpecObject.h"
#include "ZORSpecPointing.h"

struct PointingLink {
  ZORISpecAttrAccess_var access;  // of the feature that points
  ZORISpecAttrKey_var key;        // of its attribute that holds the link
};

class PointingLinks {
 public:
  // E_FAIL when the host can't tell some of the links; the others are listed all the same.
  HRESULT Read(ZORISpecObject& feature) {
    ZORListPtrZORSpecPointing records;
    const HRESULT listed = feature.ListPointing(records);
    const HRESULT taken = TakeOver(records);
    return Failed(listed) ? listed : taken;
  }
  HRESULT TakeOver(ZORListPtrZORSpecPointing& records) {
    HRESULT result = S_OK;
    for (ZORSpecPointing* record : records) {
      const std::unique_ptr<ZORSpecPointing> owned(record);
      PointingLink link;
      if (record) {
        record->GetAccess(link.access.Receive());
        record->GetKey(link.key.Receive());
      }
      if (link.access && link.key) {
        m_links.push_back(std::move(link));
      } else {
        result = E_FAIL;
      }
    }
    records.RemoveAll();
    return result;
  }

  bool IsEmpty() const { return m_links.empty(); }
  auto begin() const { return m_links.begin(); }
  auto end() const { return m_links.end(); }

 private:
  std::vector<PointingLink> m_links;
};
