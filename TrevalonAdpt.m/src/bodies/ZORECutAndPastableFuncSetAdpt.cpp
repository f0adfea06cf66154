#include "ZORECutAndPastableFuncSetAdpt.h"

#include "Ancestors.h"
#include "ArgumentError.h"
#include "BodyOf.h"
#include "GoingAlong.h"
#include "ReturnLastError.h"
#include "ReturnNewError.h"
#include "SpecificationsIn.h"
#include "TrevalonBaseUIServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonCCPServices.h"
#include "TrevalonContributionServices.h"
#include "TrevalonDynamicFlagsServices.h"
#include "TrevalonImportServices.h"
#include "TrevalonServices.h"
#include "ZORBaseUnknown_Associations.h"
#include "ZORFmFuncBodyStatus.h"
#include "ZORFmManageContribution.h"
#include "ZORICCPable.h"
#include "ZORIDescendants.h"
#include "ZORIFunctionalBody.h"
#include "ZORISpecObject.h"
#include "ZORMbiErrorServices.h"
#include "ZORPathElement.h"

namespace {

using Copies = TrevalonCCPServices;
using Errors = TrevalonErrorObjServices;

}  // namespace

int ZORECutAndPastableFuncSetAdpt::BoundaryExtract_AsSpec(Features& boundary, const Features* selection,
                                                          const ZORFormat* format) {
  if (!Copies::ValidSpecFormat(format)) return Copies::RemoveThisInBoundary(this, boundary);
  OwnedList<Features> specifications;
  ListSpecificationsIn(this, specifications);
  // The colours of faces stand on contributions, which mostly aren't copied with the set. So the results to
  // connect get the colours, too.
  for (const ZORBaseUnknown_var& specification : specifications)
    Copies::SetColorBRepFeaturesForCCP(specification);
  return ZORMfBodyCCP::BoundaryExtract(boundary, selection, format);
}

// Adds the set to what is deleted. Global specifications in it that are still needed move out first; when
// they can't, the set stays.
int ZORECutAndPastableFuncSetAdpt::BoundaryRemove_AsSpec(Features& boundary, const Features* selection,
                                                         const ZORFormat* format) {
  Features leaving = GoingAlong(boundary, selection);
  Copies::AddThisInBoundary(this, leaving);
  const HRESULT moved = Copies::ManageGlobalFuncSpecsBeforeBoundaryRemove(leaving);
  if (Failed(moved)) {
    EndStep(moved);
    return 0;
  }
  const int count = ZORMfBodyCCP::BoundaryRemove(boundary, selection, format);
  return count + Copies::AppendFunctionalSubResults(this, boundary);
}

int ZORECutAndPastableFuncSetAdpt::Update_AsSpec(ZORBaseUnknown_Associations& associations,
                                                 const ZORFormat* format, Features* targets) {
  ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
  int updated = 0;
  HRESULT code = S_OK;
  if (IsClipboardSource()) {
    // This copy lies in the clipboard, and only remembers where it comes from. A paste will copy it again,
    // and find the place of the new copy.
    SetDataForPasteIfNecessary(associations);
    code = AddPropertyCFSType(associations);
    updated = ZORMfBodyCCP::Update(associations, format, targets);
  } else {
    RegisterCopy();
    // A set from a template already has a father, but this may lie outside of all functional bodies. Then the
    // set still needs a place, like a set without father.
    const bool isTemplate = IsTessaplex();
    if (isTemplate ? bool(BodyOf(this)) : bool(FatherOf(this))) {
      updated = ZORMfBodyCCP::Update(associations, format, targets);
    } else {
      code = isTemplate ? UpdateTessaplex(associations, format, targets, updated)
                        : Place(associations, format, targets, updated);
    }
    if (Succeeded(code)) code = Copies::UpdateAlias(this, associations, format);
    RazDataForPasteIfNecessary(false);
  }
  if (Succeeded(code)) return updated;
  EndStep(code);
  return 0;
}

// Puts a pasted set to its place in the functional body that receives it.
HRESULT ZORECutAndPastableFuncSetAdpt::Place(ZORBaseUnknown_Associations& associations,
                                             const ZORFormat* format, Features* targets, int& updated) {
  ZORPathElement_var source;
  GetDataForPasteIfNecessary(&source.Receive(), nullptr);
  RazDataForPasteIfNecessary(false);
  ZORBaseUnknown_var destination;
  ZORBoolean setFromPath = FALSE, rootSet = FALSE;
  int position = -1;
  const HRESULT found = GetValidTargetDestination(associations, targets, source, &destination.Receive(),
                                                  setFromPath, rootSet, position);
  const auto refuse = [&] {
    return ReturnNewError(&Errors::NewError_0019_PasteFuncSetKO, static_cast<ZORBaseUnknown*>(this),
                          " invalid Destination Path");
  };
  if (Failed(found) || !destination) return ReturnLastErrorOr(refuse);
  updated = ObjectCCP_SPEC::Update(associations, format, targets);
  // Makes the links of all that lies in the set. The destination needs them to count the hidden
  // specifications in the set when it gets the set.
  ObjectCCP_SPEC::LinkWithInside(this, associations);
  const ZORIDescendants_var children(destination);
  if (!children) return E_FAIL;
  if (Failed(TrevalonBasicServices::AppendChild(destination, this))) return ReturnLastErrorOr(refuse);
  // With -1 the set stays behind all others.
  if (position != -1) children->ChangePosition(this, position);
  return S_OK;
}

// Finds the functional body for the pasted set, or makes one, and then the place in it.
HRESULT ZORECutAndPastableFuncSetAdpt::GetValidTargetDestination(ZORBaseUnknown_Associations& associations,
                                                                 Features* targets, ZORPathElement*,
                                                                 ZORBaseUnknown** destination,
                                                                 ZORBoolean& setFromPath, ZORBoolean& rootSet,
                                                                 int& position) {
  setFromPath = rootSet = FALSE;
  position = -1;
  if (!targets || !destination) return E_FAIL;
  ZORIFunctionalBody_var body;
  ZORPathElement_var path;
  ZORBoolean created = FALSE;
  const HRESULT found = Copies::CreateOrRetrieveFunctionalBody(this, associations, targets, nullptr,
                                                               ZORFmCreationMode_RetrieveOrCreate,
                                                               &body.Receive(), &path.Receive(), created);
  if (Failed(found) || Failed(TrevalonServices::GetValidTargetDestination(body, this, path, TRUE, destination,
                                                                          setFromPath, rootSet, position)))
    return E_FAIL;
  return found;
}

// Finds a functional body or set for a set that comes from a template, or makes a body, and puts the set
// there.
HRESULT ZORECutAndPastableFuncSetAdpt::UpdateTessaplex(ZORBaseUnknown_Associations& associations,
                                                       const ZORFormat* format, Features* targets,
                                                       int& updated) {
  if (Succeeded(PlaceInTessaplex(associations, format, targets, updated))) return S_OK;
  return ReturnNewError(&Errors::NewError_0083_TessaplexInstanciationImpossible,
                        static_cast<ZORBaseUnknown*>(this), "");
}

HRESULT ZORECutAndPastableFuncSetAdpt::PlaceInTessaplex(ZORBaseUnknown_Associations& associations,
                                                        const ZORFormat* format, Features* targets,
                                                        int& updated) {
  if (!targets || !ZORPathElement_var::Adopt(TrevalonBaseUIServices::GetTargetPath(this, targets)))
    return E_FAIL;
  ZORISpecObject_var destination, chosen, root;
  ZORMbiPositionForInsertion position = ZORMbiPositionForInsertion_Default, chosenPosition = position;
  if (Failed(Copies::GetDestinationForTessaplex(this, &destination.Receive(), position, &chosen.Receive(),
                                                chosenPosition)) ||
      !destination)
    return E_FAIL;
  ZORBoolean created = FALSE;
  if (Failed(Copies::CreateOrRetrieveValidRootFuncElem(
          this, associations, destination, position, ZORFmFuncBodyStatus_DetectMMLCycle,
          ZORFmCreationMode_RetrieveOrCreate, &root.Receive(), created)))
    return E_FAIL;
  updated = ObjectCCP_SPEC::Update(associations, format, targets);
  // Makes the links of all that lies in the set, as its specifications contribute right after this.
  ObjectCCP_SPEC::LinkWithInside(this, associations);
  if (Failed(TrevalonBasicServices::AppendChild(root, this)) ||
      Failed(TrevalonContributionServices::ManageAllContributions(this, nullptr, nullptr,
                                                                  ZORFmManageContribution_All)))
    return E_FAIL;
  // Without destination, the template's next feature goes to the place that the designer chose.
  return Copies::SetDestinationForTessaplex(this, nullptr, ZORMbiPositionForInsertion_After);
}

HRESULT ZORECutAndPastableFuncSetAdpt::CanBeDeletedElement(const Features& going, FMCCP_Format, bool& can,
                                                           ZORError** error) {
  can = true;
  if (!error) return ArgumentError();
  *error = nullptr;
  int deletable = 1;
  ZORUnicodeString message;
  if (const ZORICCPable_var ability(this); ability) ability->CanBeDeleted(going, deletable, message);
  can = deletable;
  if (can) return S_OK;
  // The designer is told that the set can't be deleted. That is an answer, and no failure.
  *error = Errors::NewError_0047_CanBeDeleted(__FILE__, __LINE__, this, "");
  return S_FALSE;
}

bool ZORECutAndPastableFuncSetAdpt::AuthorizedPasteFormat(FMCCP_Format format) {
  // A copy as result becomes an import, which the applications must allow.
  if (format != FMCCP_Format_AsResult && format != FMCCP_Format_AsResultWithLink)
    return format == FMCCP_Format_AsSpec;
  ZORBoolean authorized = FALSE;
  return TrevalonDynamicFlagsServices::ImportFuncSetForDebug() &&
         Succeeded(TrevalonImportServices::FunctionalImportAuthorizedByAppli(this, authorized)) && authorized;
}

HRESULT ZORECutAndPastableFuncSetAdpt::AuthorizedFormat(FMCCP_Format format, bool& authorized) {
  authorized = format == FMCCP_Format_Other || AuthorizedPasteFormat(format);
  return S_OK;
}

HRESULT ZORECutAndPastableFuncSetAdpt::AddPropertyCFSType(ZORBaseUnknown_Associations& associations) {
  return Copies::AddPropertyCFSType(this, associations);
}
