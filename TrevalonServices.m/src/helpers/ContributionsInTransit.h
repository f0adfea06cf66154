// What an element contributes, between the combining shape that it leaves and the next one.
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
  // The same from a shape that has refused the element: nothing stays there, even when TakeFrom fails.
  HRESULT TakeBackFrom(ZORICFS* cfs, ZORBaseUnknown* element) {
    const HRESULT taken = TakeFrom(cfs, element);
    if (Succeeded(taken)) return taken;
    const ZORListValZORUnicodeString none;
    return ForEach(m_elements, [&](ZORBaseUnknown& each) {
      return InHostFrame([&] { return TrevalonContributionServices::ManageContributions(cfs, &each, none); });
    });
  }
  // Appends the elementary specifications to `elementary`: their contributions are still to manage.
  HRESULT PutInto(ZORICFS* cfs, ZORListValZORBaseUnknown_var& elementary) const {
    return TrevalonContributionServices::MoveContributions(cfs, m_elements, m_operands, m_counts,
                                                           &elementary);
  }
  // After a failure, when the element lies in its old place.
  HRESULT PutBack(ZORICFS* cfs) const {
    return TrevalonContributionServices::MoveContributions(cfs, m_elements, m_operands, m_counts, nullptr);
  }

 private:
  ZORListValZORBaseUnknown_var m_elements;
  ZORListValZORUnicodeString m_operands;
  ZORRawCollint m_counts;
};
