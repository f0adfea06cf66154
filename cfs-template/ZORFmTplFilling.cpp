#include "ZORFmTplFilling.h"

#include "TrevalonBasicServices.h"
#include "TrevalonCFSInternalServices.h"
#include "ZORFmBehaviorColor.h"

ZORFmTplFilling::~ZORFmTplFilling() {
  // The last one first, as a later feature may need an earlier one.
  for (; !m_made.empty(); m_made.pop_back()) TrevalonBasicServices::DeleteFeature(m_made.back());
}

void ZORFmTplFilling::Add(const ZORISpecObject_var& made, const ZORFmBehaviorColor* colour) {
  m_made.push_back(made);
  if (colour) m_colours.push_back(colour);
}

HRESULT ZORFmTplFilling::Keep() {
  const HRESULT stored = m_colours.empty() ? S_OK : StoreColours();
  if (Succeeded(stored)) m_made.clear();
  return stored;
}

HRESULT ZORFmTplFilling::StoreColours() const {
  ZORListPtrZORFmBehaviorColor colours;  // stays empty when the combining shape has none yet
  TrevalonCFSInternalServices::GetListOfColorsForOperands(m_cfs, colours);
  for (const ZORFmBehaviorColor* const colour : m_colours) colours.Append(new ZORFmBehaviorColor(*colour));
  const HRESULT stored = TrevalonCFSInternalServices::SetListOfColorsForOperands(m_cfs, colours);
  for (const ZORFmBehaviorColor* const colour : colours) delete colour;
  return stored;
}
