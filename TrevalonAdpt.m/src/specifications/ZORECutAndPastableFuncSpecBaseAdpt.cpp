// Copies, pastes and deletes functional specifications. Their favourites are the sketches and selections that
// they are built on.
#include "ZORECutAndPastableFuncSpecBaseAdpt.h"

#include <memory>

#include "Ancestors.h"
#include "ArgumentError.h"
#include "BodyOf.h"
#include "CombiningShapes.h"
#include "FM_CCP.h"
#include "Features.h"
#include "ForEach.h"
#include "HostFrame.h"
#include "LinkToOwnOperands.h"
#include "OptionalStep.h"
#include "ReturnNewError.h"
#include "Says.h"
#include "TrevalonBaseUIServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonCCPServices.h"
#include "TrevalonErrorObjServices.h"
#include "TrevalonFRTCServices.h"
#include "TrevalonFunctionalSpecificationInternalServices.h"
#include "TrevalonImportAttributesServices.h"
#include "TrevalonImportServices.h"
#include "TrevalonUDFServices.h"
#include "ZORBaseUnknown_Associations.h"
#include "ZORClipboard.h"
#include "ZORFmIsImportData.h"
#include "ZORFmIsSelectionImportContext.h"
#include "ZORFmIsTransformationsData.h"
#include "ZORFmIsUdfData.h"
#include "ZORFmManageContribution.h"
#include "ZORIBRepAccess.h"
#include "ZORIContainer.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIMfBRep.h"
#include "ZORISpecObject.h"
#include "ZORIUdfFeature.h"
#include "ZORMbiErrorServices.h"
#include "ZORMfAlgoConfigServices.h"
#include "ZORPathElement.h"
#include "ZORSoftwareConfiguration.h"

namespace {

using Copies = TrevalonCCPServices;

bool IsOfType(ZORBaseUnknown* specification, ZORFmResultType type) {
  return Says(&TrevalonFunctionalSpecificationInternalServices::IsAFunctionalSpecification, specification,
              type);
}

// Completes a pasted specification, with what lies inside it.
class InternalContent {
 public:
  InternalContent(ZORBaseUnknown* specification, ZORPathElement* source,
                  ZORBaseUnknown_Associations& associations, Features* targets)
      : m_specification(specification), m_source(source), m_associations(associations), m_targets(targets) {}
  InternalContent(const InternalContent&) = delete;
  InternalContent& operator=(const InternalContent&) = delete;
  ~InternalContent() {
    delete m_importData;
    delete m_udfData;
  }

  HRESULT Renew() {
    const bool isImport = IsOfType(m_specification, ZORFmResultType_Import);
    if (!isImport) {
      // What lies inside the specification contributes together with it, and needs its links for that.
      ObjectCCP_SPEC::LinkWithInside(m_specification, m_associations);
      if (!IsOfType(m_specification, ZORFmResultType_Udf)) return S_OK;
    }
    if (Failed(ForgetShapesInside())) return E_FAIL;
    const auto container = TrevalonBasicServices::GetSpecContainer(m_specification);
    m_target = ZORPathElement_var::Adopt(Copies::RetrieveTargetPath(m_specification));
    if (!m_target)
      m_target = ZORPathElement_var::Adopt(TrevalonBaseUIServices::GetTargetPath(container, m_targets));
    ZORMfAlgoConfigServices::GetConfiguration(m_specification, m_configuration.Receive(), m_toStore);
    if (!m_configuration) return S_OK;
    return isImport ? RenewImport() : RenewUdf();
  }

  // To be called once the specification has found its functional body.
  HRESULT Finish() {
    HRESULT result = S_OK;
    if (m_isImport) {
      result = TrevalonImportServices::FinalMngtImportForCCPAS(m_specification, m_configuration, m_selection,
                                                               m_importData, m_transformations);
    } else if (m_isUdf) {
      result =
          TrevalonUDFServices::FinalMngtUdfForCCPAS(m_specification, m_configuration, m_udfData, nullptr);
    }
    if (Failed(result) || !m_toStore || !m_configuration) return result;
    return ZORMfAlgoConfigServices::StoreConfiguration(m_specification, m_configuration);
  }

 private:
  // Makes the results forget which shapes they were copied from. They remember a shape by its number, which
  // means something else in another document.
  HRESULT ForgetShapesInside() {
    ZORListValZORISpecObject_var results;
    if (Failed(TrevalonFRTCServices::GetAllFunctionalResultToConnects(
            m_specification, results, nullptr, nullptr, nullptr, ZORFmManageContribution_Basic))) {
      return E_FAIL;
    }
    return ForEach(results, [](ZORISpecObject& result) {
      return TrevalonImportAttributesServices::RazFRTCResultInfos(&result);
    });
  }
  HRESULT RenewImport() {
    // An import can't be pasted into a template: it can only follow its source in a functional body.
    if (const auto outer = AncestorOf<ZORIUdfFeature>(m_specification)) {
      return ReturnNewError(&TrevalonErrorObjServices::NewError_0033_ImpossibleInsertion, outer,
                            m_associations.WasAssociatedTo(m_specification), "");
    }
    m_selection.source = m_source;
    m_selection.target = m_target;
    m_selection.importBehavior |= ZORFmImportBehavior_AuthorizeUnpublishedElementsBySetting;
    m_selection.importBehavior2 |= ZORFmImportBehavior2_AuthorizedImportColorsBySetting;
    m_importData = new ZORFmIsImportData;
    // The results of an import may be read through its pieces, and its contributions may have been copied
    // along with the body: both need their links at once.
    ObjectCCP_SPEC::LinkWithInside(m_specification, m_associations);
    ObjectCCP_SPEC::LinkWithInside(CombiningShapeOf(m_specification), m_associations);
    ZORRestoreResults(m_specification, m_associations);
    return Copies::ManageImportForCCPAS(m_specification, m_configuration, m_associations, m_targets,
                                        m_isImport, m_selection, m_importData, m_transformations);
  }
  HRESULT RenewUdf() {
    m_udfData = new ZORFmIsUdfData;
    return Copies::ManageUdfForCCPAS(m_specification, m_configuration, m_associations, m_targets, m_source,
                                     m_target, m_isUdf, m_udfData, nullptr);
  }

  ZORBaseUnknown* m_specification;
  ZORPathElement* m_source;
  ZORBaseUnknown_Associations& m_associations;
  Features* m_targets;
  ZORPathElement_var m_target;
  ZORHandle<ZORSoftwareConfiguration> m_configuration;
  int m_toStore = 0;
  ZORBoolean m_isImport = FALSE;
  ZORBoolean m_isUdf = FALSE;
  ZORFmIsSelectionImportContext m_selection;
  ZORFmIsTransformationsData m_transformations;
  ZORFmIsImportData* m_importData = nullptr;  // the services take this pointer and m_udfData by reference
  ZORFmIsUdfData* m_udfData = nullptr;
};

using NewWarning = ZORError* (*)(const char*, int, ZORBaseUnknown*, const ZORUnicodeString&);

template <class Ask>
HRESULT AskPermission(ZORBaseUnknown* specification, const Ask& ask, bool& can, ZORError** error,
                      NewWarning newWarning) {
  can = true;
  if (!error) return ArgumentError();
  *error = nullptr;
  ZORBoolean allowed = FALSE;
  if (Failed(ask(allowed))) return E_FAIL;
  can = allowed;
  if (can) return S_OK;
  // The warning tells the designer that the answer is no. The question itself hasn't failed.
  *error = newWarning(__FILE__, __LINE__, specification, "");
  return S_FALSE;
}

// Checks that the copy will be able to contribute. When the body around the source, or the instance of a
// template around it, is copied along, the copy makes no contributions itself, and nothing is to be checked.
HRESULT CheckContributesAgain(ZORBaseUnknown* source, const ZORBaseUnknown_Associations& associations) {
  const bool staysInside = associations.IsAssociatedTo(BodyOf(source)) ||
                           associations.IsAssociatedTo(AncestorOf<ZORIUdfFeature>(source));
  return staysInside ? S_OK : TrevalonFRTCServices::CheckTellsResults(source);
}

}  // namespace

int ZORECutAndPastableFuncSpecBaseAdpt::BoundaryExtract_AsSpec(Features& boundary, const Features* selection,
                                                               const ZORFormat* format) {
  if (!Copies::ValidSpecFormat(format)) return Copies::RemoveThisInBoundary(this, boundary);
  if (Failed(ManageFavoriteSpecificationsInBoundaryExtract(boundary, selection, format))) return 0;
  return ObjectCCP_SPEC::BoundaryExtract(boundary, selection, format);
}

// Lists the specification, and what is removed together with it.
int ZORECutAndPastableFuncSpecBaseAdpt::BoundaryRemove_AsSpec(Features& boundary, const Features*,
                                                              const ZORFormat*) {
  TrevalonBaseUIServices::RemoveExplicitConnectToIfNecessary(this);
  int count = Copies::AddThisInBoundary(this, boundary);
  count += Copies::AddContributionInBoundary(this, boundary);
  return count + Copies::AppendFunctionalSubResults(this, boundary);
}

bool ZORECutAndPastableFuncSpecBaseAdpt::AuthorizedPasteFormat(FMCCP_Format format) {
  // A copy as result becomes an import, which the applications must allow.
  if (format != FMCCP_Format_AsResult && format != FMCCP_Format_AsResultWithLink)
    return format == FMCCP_Format_AsSpec;
  ZORBoolean authorized = FALSE;
  return Succeeded(TrevalonImportServices::FunctionalImportAuthorizedByAppli(this, authorized)) && authorized;
}

HRESULT ZORECutAndPastableFuncSpecBaseAdpt::CanBeCopiedElement(const Features& going, FMCCP_Format format,
                                                               bool& can, ZORError** error) {
  const auto ask = [&](ZORBoolean& allowed) {
    return Copies::CanBeCopiedOrDeleted(this, going, format, allowed);
  };
  return AskPermission(this, ask, can, error, &TrevalonErrorObjServices::NewError_0046_CanBeCopied);
}

HRESULT ZORECutAndPastableFuncSpecBaseAdpt::CanBeDeletedElement(const Features& going, FMCCP_Format format,
                                                                bool& can, ZORError** error) {
  const auto ask = [&](ZORBoolean& allowed) { return Copies::CanBeDeleted(this, going, format, allowed); };
  return AskPermission(this, ask, can, error, &TrevalonErrorObjServices::NewError_0047_CanBeDeleted);
}

// --- The paste ---

int ZORECutAndPastableFuncSpecBaseAdpt::Update_AsSpec(ZORBaseUnknown_Associations& associations,
                                                      const ZORFormat* format, Features* targets) {
  if (IsClipboardSource()) return UpdateInClipboard(associations, format, targets);
  RegisterCopy();
  int updated = 0;
  const HRESULT pasted = PasteHere(associations, format, targets, updated);
  if (Succeeded(pasted)) {
    ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
    return updated;
  }
  EndStep(pasted);
  return 0;
}

// Completes the copy in the clipboard. Fails for a template, which can't be copied, and when the copy
// couldn't contribute. Colours that the source had only for the copy are on the copy by now, and are removed
// from the source.
int ZORECutAndPastableFuncSpecBaseAdpt::UpdateInClipboard(ZORBaseUnknown_Associations& associations,
                                                          const ZORFormat* format, Features* targets) {
  const ZORISpecObject_var source(associations.WasAssociatedTo(this));
  SetSourcePathWithPathSelection(associations);
  Copies::AddPropertyCFSType(this, associations);
  HRESULT linked = Says(&TrevalonUDFServices::IsAnUdfFuncSpec, source, ZORFmUdfFuncSpecType_InUdfFeatureSet)
                       ? ReturnNewError(&TrevalonErrorObjServices::NewError_0040_TakenTemplate, source, "")
                       : CheckContributesAgain(source, associations);
  if (Succeeded(linked) && IsOfType(source, ZORFmResultType_Import))
    linked = TrevalonImportServices::KeepForPaste(source, this);
  if (Failed(linked)) {
    // The whole copy ends here, also for the specifications that would come next. So the colours that the
    // sources got for the copy are removed from all of them.
    for (const int pair : associations.FindPairs(ZORIFunctionalSpecification::ClassId()))
      Copies::RazColorBRepFeaturesForCCP(associations.WasAssociatedTo(pair));
    EndStep(linked);
    return 0;
  }
  if (source) Copies::RazColorBRepFeaturesForCCP(source);
  Copies::KeepColorBRepFeaturesForCCP(this);
  LinkToOwnOperands(this);
  return ObjectCCP_SPEC::Update(associations, format, targets);
}

HRESULT ZORECutAndPastableFuncSpecBaseAdpt::PasteHere(ZORBaseUnknown_Associations& associations,
                                                      const ZORFormat* format, Features* targets,
                                                      int& updated) {
  ZORBoolean withFavorites = FALSE;
  if (Failed(Copies::WithFavoriteSpecificationsToManage(this, associations, withFavorites))) return E_FAIL;
  Favorites favorites;
  HRESULT step = Link(associations, format, targets, updated, withFavorites, favorites);
  if (Succeeded(step)) step = Copies::UpdateAlias(this, associations, format);
  if (Failed(step)) return step;

  ZORPathElement_var source;
  GetDataForPasteIfNecessary(&source.Receive(), nullptr);
  RazDataForPasteIfNecessary(false);
  InternalContent content(this, source, associations, targets);
  step = content.Renew();
  // In this step the copy finds its functional body, and contributes to it. So what lies inside the copy is
  // made anew before, and completed afterwards.
  if (Succeeded(step)) step = Copies::ManageFuncSpec(this, associations, targets, withFavorites);
  if (Succeeded(step)) step = content.Finish();
  if (Succeeded(step)) LinkToOwnOperands(this);
  if (Succeeded(step) && withFavorites) step = FinalCCPManagement(favorites);
  // Stores the auto-name father of a pasted specification: a feature after which it could be named.
  if (Succeeded(step)) step = Copies::ManageAggregatedElem(this, associations);
  if (Succeeded(step)) step = FinalTreatement_AsSpec(associations, format, targets);
  return step;
}

HRESULT ZORECutAndPastableFuncSpecBaseAdpt::Link(ZORBaseUnknown_Associations& associations,
                                                 const ZORFormat* format, Features* targets, int& updated,
                                                 bool withFavorites, Favorites& favorites) {
  if (!withFavorites) {
    updated = ObjectCCP_SPEC::Update(associations, format, targets);
    return S_OK;
  }
  const HRESULT prepared = ManageFavoriteSpecificationsBeforeUpdate(associations, format, targets, favorites);
  if (Failed(prepared)) return prepared;
  // As favourites are handled, too, 1 is added to the host's answer.
  updated = ObjectCCP_SPEC::Update(associations, format, targets) + 1;
  return ManageFavoriteSpecificationsAfterUpdate(favorites);
}

// --- Favourites: what a specification is built on ---

unsigned int ZORECutAndPastableFuncSpecBaseAdpt::GetDefaultCCPBehavior() { return FM_CCP_Default; }

HRESULT ZORECutAndPastableFuncSpecBaseAdpt::FeaturizeYourSelectedObject(ZORIBRepAccess* selected,
                                                                        ZORIMfBRep* favorite,
                                                                        ZORIMfBRep** made) {
  if (!selected || !favorite || !made) return ArgumentError();
  *made = nullptr;
  return E_NOTIMPL;
}

HRESULT ZORECutAndPastableFuncSpecBaseAdpt::ManageFavoriteSpecificationsInBoundaryExtract(
    Features& boundary, const Features* selection, const ZORFormat* format) {
  // The colours of faces stand on contributions, which don't lie in the specification. So its results to
  // connect carry the colours into the copy.
  const HRESULT coloured = Copies::SetColorBRepFeaturesForCCP(this);
  const HRESULT extracted = Copies::ManageFavoriteReferenced3DSketchedGeometriesInBoundaryExtract(
      this, boundary, selection, format, GetDefaultCCPBehavior());
  return Failed(coloured) ? E_FAIL : extracted;
}

HRESULT ZORECutAndPastableFuncSpecBaseAdpt::ManageLinkBeforeUpdate(const Features&) { return E_NOTIMPL; }
HRESULT ZORECutAndPastableFuncSpecBaseAdpt::ManageLinkOnError() { return E_NOTIMPL; }

HRESULT ZORECutAndPastableFuncSpecBaseAdpt::ManageFavoriteSpecificationsBeforeUpdate(
    ZORBaseUnknown_Associations& associations, const ZORFormat* format, Features* targets,
    Favorites& favorites) {
  HRESULT result = Copies::RetrieveFavoriteSpecificationBeforeUpdate(
      this, associations, format, targets, favorites.sources, favorites.selections, favorites.copies,
      favorites.selectedCell, GetDefaultCCPBehavior());
  // Runs a step of the application, and tells whether the paste goes on. Any failure but E_NOTIMPL ends the
  // paste. An error that the step raises doesn't: it is discarded.
  const auto mayGoOnAfter = [](const auto& step) {
    ZORError* raised = nullptr;
    const HRESULT code = InHostFrame(raised, step);
    if (raised) raised->Flush();
    return raised || IsDone(code);
  };
  if (Succeeded(result) && !mayGoOnAfter([&] { return ManageLinkBeforeUpdate(favorites.selectedCell); }))
    result = E_FAIL;
  if (Succeeded(result) && !mayGoOnAfter([&] { return KeepSelectedCell(favorites); })) result = E_FAIL;
  if (Succeeded(result)) {
    result = Copies::ManageFavoriteSpecificationBeforeUpdate(this, associations, favorites.sources,
                                                             favorites.selections, favorites.copies,
                                                             favorites.selectedCell, GetDefaultCCPBehavior());
  }
  if (Failed(result)) InHostFrame([&] { return ManageLinkOnError(); });
  return result;
}

HRESULT ZORECutAndPastableFuncSpecBaseAdpt::KeepSelectedCell(Favorites& favorites) {
  // A new selection is only made when `copies` has a single favourite. For this favourite, the designer must
  // have picked a cell, not a feature.
  const int selected = favorites.selectedCell.Size();  // the cell, and maybe the point on it
  if (selected < 1 || selected > 2 || favorites.copies.Size() != 1 || favorites.selections.Size())
    return S_FALSE;
  const ZORIBRepAccess_var cell(favorites.selectedCell[1]);
  const ZORIMfBRep_var favorite(favorites.copies[1]);
  if (!cell || !favorite) return S_FALSE;
  ZORIMfBRep_var made;
  const HRESULT result = FeaturizeYourSelectedObject(cell, favorite, &made.Receive());
  if (Succeeded(result) && made) favorites.selections.Append(made);
  return result;
}

HRESULT ZORECutAndPastableFuncSpecBaseAdpt::ManageFavoriteSpecificationsAfterUpdate(
    const Favorites& favorites) {
  return Copies::ManageFavoriteSpecificationAfterUpdate(this, favorites.sources, favorites.selections,
                                                        favorites.copies, favorites.selectedCell,
                                                        GetDefaultCCPBehavior());
}

HRESULT ZORECutAndPastableFuncSpecBaseAdpt::FinalCCPManagement(const Favorites& favorites) {
  return Copies::FinalCCPManagement(this, favorites.selections, favorites.copies, favorites.selectedCell,
                                    GetDefaultCCPBehavior());
}
