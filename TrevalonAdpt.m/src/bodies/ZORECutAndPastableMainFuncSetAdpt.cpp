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
  // What comes along without being copied itself, such as a tool for the result, is made when the body is
  // copied to the clipboard. It isn't made again when the copy there is pasted.
  return IsClipboardSource() ? created : created + CreateAssociations_AsSpec(associations);
}

int ZORECutAndPastableMainFuncSetAdpt::CreateAssociations_AsSpec(ZORBaseUnknown_Associations&) { return 0; }

int ZORECutAndPastableMainFuncSetAdpt::Update_AsSpec(ZORBaseUnknown_Associations& associations,
                                                     const ZORFormat* format, Features* targets) {
  // Features that were copied beside the body are pasted where the designer works, so no copy may become the
  // current feature meanwhile.
  const KeptCurrentFeature current(this, TrevalonCCPServices::HasLooseCopies(associations) ? FALSE : TRUE);
  const ZORISpecObject_var source(associations.WasAssociatedTo(this));
  const auto outer = AncestorOf<ZORIUdfFeature>(this);
  // A template can't hold a functional body, unless that was copied from inside a specification.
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
  // A copy as result becomes an import. For solids, the applications must allow that.
  const bool asResult = format == FMCCP_Format_AsResult || format == FMCCP_Format_AsResultWithLink;
  return format == FMCCP_Format_AsSpec || (asResult && (byApplications || !isSolid));
}

// Adds all specifications of the body to what is copied, whatever else was selected.
void ZORECutAndPastableMainFuncSetAdpt::ExtractSpecifications(Features& boundary, const ZORFormat* format) {
  Features body;
  body.Append(this);
  OwnedList<Features> specifications;
  ListSpecificationsIn(this, specifications);
  for (const ZORBaseUnknown_var& specification : specifications) {
    if (const ZORICutAndPastable_var own(specification); own) own->BoundaryExtract(boundary, &body, format);
  }
}
