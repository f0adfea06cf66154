#include "ZORECutAndPastableMainFuncSetAdpt.h"

#include "Ancestors.h"
#include "KeptCurrentFeature.h"
#include "ReturnNewError.h"
#include "SpecificationsIn.h"
#include "TrevalonAliasBasicServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonCCPServices.h"
#include "TrevalonCFSServices.h"
#include "TrevalonImportServices.h"
#include "TrevalonInternalServices.h"
#include "ZORBaseUnknown_Associations.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIUdfFeature.h"

int ZORECutAndPastableMainFuncSetAdpt::Create_AsSpec(ZORBaseUnknown_Associations& associations,
                                                     const ZORFormat* format) {
  const int created = ZORECutAndPastableFMAdpt::Create_AsSpec(associations, format);
  // For a copy in the clipboard, CreateAssociations_AsSpec was called when that copy was made.
  return IsClipboardSource() ? created : created + CreateAssociations_AsSpec(associations);
}

int ZORECutAndPastableMainFuncSetAdpt::CreateAssociations_AsSpec(ZORBaseUnknown_Associations&) { return 0; }

int ZORECutAndPastableMainFuncSetAdpt::Update_AsSpec(ZORBaseUnknown_Associations& associations,
                                                     const ZORFormat* format, Features* targets) {
  // Features that were copied beside the body may be pasted where the designer works. If there are any, the
  // paste of the body must keep the current feature.
  const KeptCurrentFeature current(this, TrevalonCCPServices::HasLooseCopies(associations) ? FALSE : TRUE);
  const ZORISpecObject_var source(associations.WasAssociatedTo(this));
  const auto outer = AncestorOf<ZORIUdfFeature>(this);
  // A user-defined feature only takes a functional body that was copied from inside a specification.
  if (!outer || AncestorOf<ZORIFunctionalSpecification>(source))
    return ZORECutAndPastableFMAdpt::Update_AsSpec(associations, format, targets);
  EndStep(ReturnNewError(&TrevalonErrorObjServices::NewError_0033_ImpossibleInsertion, outer, source, ""));
  return 0;
}

int ZORECutAndPastableMainFuncSetAdpt::BoundaryRemove_AsSpec(Features& boundary, const Features*,
                                                             const ZORFormat*) {
  int count = TrevalonCCPServices::AddThisInBoundary(this, boundary);
  count += TrevalonCCPServices::AppendFunctionalResults(this, boundary);
  return count + TrevalonCCPServices::AppendFunctionalSubResults(this, boundary);
}

HRESULT ZORECutAndPastableMainFuncSetAdpt::FinalTreatement_AsSpec(ZORBaseUnknown_Associations&,
                                                                  const ZORFormat*, Features*) {
  // ManageNewLinkAttribute lets the part update the root set, so that the main set needn't.
  return Succeeded(TrevalonCFSServices::HideCFSParameters(this)) &&
                 Succeeded(TrevalonAliasBasicServices::AutoNameFather(this)) &&
                 Succeeded(TrevalonInternalServices::ManageNewLinkAttribute(this, nullptr, nullptr))
             ? S_OK
             : E_FAIL;
}

bool ZORECutAndPastableMainFuncSetAdpt::AuthorizedPasteFormat(FMCCP_Format format) {
  ZORBoolean byApplications = FALSE, isSolid = FALSE;
  if (Failed(TrevalonImportServices::FunctionalImportAuthorizedByAppli(this, byApplications)) ||
      Failed(TrevalonBasicServices::IsASolid(this, isSolid)))
    return false;
  // A copy as result becomes an import, which the applications must allow. For a body that is no solid,
  // AuthorizedFormat asks them.
  const bool asResult = format == FMCCP_Format_AsResult || format == FMCCP_Format_AsResultWithLink;
  return format == FMCCP_Format_AsSpec || (asResult && (byApplications || !isSolid));
}

// Lets each specification add to the boundary what is copied with it, as if the designer had selected only
// this body.
void ZORECutAndPastableMainFuncSetAdpt::ExtractSpecifications(Features& boundary, const ZORFormat* format) {
  Features body;
  body.Append(this);
  OwnedList<Features> specifications;
  ListSpecificationsIn(this, specifications);
  for (const ZORBaseUnknown_var& specification : specifications) {
    if (const ZORICutAndPastable_var own(specification); own) own->BoundaryExtract(boundary, &body, format);
  }
}
