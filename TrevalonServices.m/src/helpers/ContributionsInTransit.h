// Holds what an element contributes while it goes from one combining shape to another.
#pragma once

#include "ForEach.h"
#include "HostFrame.h"
#include "TrevalonContributionServices.h"

class ContributionsInTransit {
 public:
  HRESULT TakeFrom(ZORICFS* cfs, ZORBaseUnknown* element) {
    return TrevalonContributionServices::RetrieveAndCleanContributions(element, cfs, m_elements, m_operands,
                                                                       m_counts, nullptr, FALSE);
  }
  // Takes the contributions from a combining shape that the element must leave again after a failure. When
  // TakeFrom fails, tries another way to remove them.
  HRESULT TakeBackFrom(ZORICFS* cfs, ZORBaseUnknown* element) {
    const HRESULT taken = TakeFrom(cfs, element);
    if (Succeeded(taken)) return taken;
    const ZORListValZORUnicodeString none;  // without operands, nothing is contributed
    return ForEach(m_elements, [&](ZORBaseUnknown& each) {
      return InHostFrame([&] { return TrevalonContributionServices::ManageContributions(cfs, &each, none); });
    });
  }
  // Lets the element contribute to its new combining shape. `elementary` gets the elementary specifications
  // that don't contribute yet: the caller must still make their contributions.
  HRESULT PutInto(ZORICFS* cfs, ZORListValZORBaseUnknown_var& elementary) const {
    return TrevalonContributionServices::MoveContributions(cfs, m_elements, m_operands, m_counts,
                                                           &elementary);
  }
  // Lets the element contribute to its old combining shape again. To be called after a failure, once the
  // element is back in its old place.
  HRESULT PutBack(ZORICFS* cfs) const {
    return TrevalonContributionServices::MoveContributions(cfs, m_elements, m_operands, m_counts, nullptr);
  }

 private:
  ZORListValZORBaseUnknown_var m_elements;
  ZORListValZORUnicodeString m_operands;
  ZORRawCollint m_counts;
};
