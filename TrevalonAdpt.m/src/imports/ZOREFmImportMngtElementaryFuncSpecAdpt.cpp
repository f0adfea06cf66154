#include "ZOREFmImportMngtElementaryFuncSpecAdpt.h"

#include "ArgumentError.h"
#include "Features.h"
#include "ForEach.h"
#include "OwnedList.h"
#include "ReturnNewError.h"
#include "Says.h"
#include "TopicTrace.h"
#include "TrevalonBRepServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonEFSInternalServices.h"
#include "TrevalonElementaryImportServices.h"
#include "TrevalonFRTCServices.h"
#include "TrevalonFunctionalSpecificationInternalServices.h"
#include "TrevalonFunctionalSpecificationServices.h"
#include "TrevalonGeometryServices.h"
#include "TrevalonImportAttributesServices.h"
#include "TrevalonImportEFSServices.h"
#include "TrevalonImportIHServices.h"
#include "TrevalonImportServices.h"
#include "TrevalonOmxAnyBasicServices.h"
#include "ZORFmManageContribution.h"
#include "ZORICFS.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORIFmInputHandle.h"
#include "ZORIFunctionalDressupSpecification.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIMfBRep.h"
#include "ZORISpecAttrAccess.h"
#include "ZORISpecAttrKey.h"
#include "ZOROmxAny.h"

namespace {

using Elementary = TrevalonEFSInternalServices;
using EFS = ZORIElementaryFunctionalSpecification_var;
using ImportEFS = TrevalonImportEFSServices;

// ---- Input BReps. The input handle of an imported elementary specification has the same lists as the input
// handle of its source. The copy of a BRep stands in the list of the same name.

struct ListPlace {
  ZORUnicodeString list;
  int position = 0;
};

// Changes `place` from the BRep's place in the source's list to the place of its copy, 0 when there is no
// copy. Older handles don't remember where their BReps came from: there both places are the same.
void SetPlaceOfCopy(ZORBaseUnknown* efs, const ZORBaseUnknown_var& brep, ListPlace& place) {
  ZORIFmInputHandle_var handle;
  ZOROmxAny remembered, identifiers;
  Elementary::GetEFSInputHandle(efs, &handle.Receive());
  if (!handle || TrevalonImportIHServices::GetIHListOfSourceBRepsIdentifier(handle, remembered) != S_OK)
    return;
  TrevalonOmxAnyBasicServices::GetIdentifiers(remembered, place.list, identifiers);
  TrevalonOmxAnyBasicServices::LocateSpecInListIdentifier(brep, identifiers, place.position);
}

// Calls `look` for each list of BReps that the input handle has, until one call answers true.
template <class Look>
bool SearchInputLists(ZORBaseUnknown* efs, const Look& look) {
  ZORIFmInputHandle_var handle;
  Features carriers;
  ZORListValZORISpecAttrKey_var keys;
  if (Failed(Elementary::GetEFSInputHandle(efs, &handle.Receive())) || !handle ||
      Failed(handle->GetBrepsAttrKeys(carriers, keys)) || carriers.Size() != keys.Size()) {
    return false;
  }
  for (int i = 1; i <= keys.Size(); ++i) {
    const ZORISpecAttrAccess_var access(carriers[i]);
    if (access && keys[i] && look(*access, keys[i])) return true;
  }
  return false;
}

// Finds the list of the input handle that has the BRep, and its place there. An attribute for one feature
// counts as a list with one place.
bool FindBRepPlace(ZORBaseUnknown* efs, const ZORBaseUnknown_var& brep, ListPlace& place) {
  const ZORISpecObject_var feature(brep);
  return feature && SearchInputLists(efs, [&](ZORISpecAttrAccess& access, const ZORISpecAttrKey_var& key) {
           ZORISpecObject_var first;
           access.GetSpecObject(key, 0, first.Receive());
           place = {key->GetName(), first == feature ? 1 : access.LocateSpecObject(key, feature)};
           return place.position > 0;
         });
}

ZORISpecObject_var BRepAt(ZORBaseUnknown* efs, const ListPlace& place) {
  ZORISpecObject_var brep;
  SearchInputLists(efs, [&](ZORISpecAttrAccess& access, const ZORISpecAttrKey_var& key) {
    if (!(key->GetName() == place.list)) return false;
    if (place.position) access.GetSpecObject(key, place.position, brep.Receive());
    return true;
  });
  return brep;
}

// ---- BReps to operate: the faces that an elementary specification changes

struct SourceResults {
  ZORListValZORISpecObject_var frtcs;
  ZORListValZORUnicodeString operands;

  HRESULT Read(ZORBaseUnknown* owner) {
    return TrevalonFRTCServices::GetAllFunctionalResultToConnects(owner, frtcs, &operands, nullptr, nullptr,
                                                                  ZORFmManageContribution_Basic);
  }
};

HRESULT FindPieceFor(ZORBaseUnknown* import, ZORBaseUnknown* father, ZORBaseUnknown_var& found) {
  EFS piece;
  TrevalonElementaryImportServices::GetElementaryImportFromSourceFuncSpec(import, father, &piece.Receive());
  found = piece;
  return found ? S_OK : S_FALSE;
}

// An elementary specification of the source changes the shape of `father`. Its copy in the import has to
// change the shape of another element, which this function finds. S_OK with null: there is no such element,
// and the copy changes single faces of the import instead. S_FALSE: the import has no copy of `father`.
HRESULT FindCounterpart(ZORBaseUnknown* import, ZORBaseUnknown* father, ZORBaseUnknown_var& found) {
  if (!ZORIFunctionalSpecification_var(father)) {
    const bool isPiece = Says(&TrevalonElementaryImportServices::IsAElementaryImport, father, nullptr);
    return isPiece ? FindPieceFor(import, father, found) : S_FALSE;
  }
  if (ZORIFunctionalDressupSpecification_var(father)) return S_OK;
  ZORFmImportType type = ZORFmImportType_Unknown;
  TrevalonImportServices::GetImportType(import, type);
  switch (type) {
    case ZORFmImportType_FunctionalBody:
      return TrevalonImportServices::WithElementaryImport(import) ? FindPieceFor(import, father, found)
                                                                  : S_OK;
    case ZORFmImportType_FunctionalSet:
      return FindPieceFor(import, father, found);
    case ZORFmImportType_FunctionalSpecification:
      found = import;
      return S_OK;
    default:
      return S_FALSE;
  }
}

HRESULT AppendIdentifier(ZORBaseUnknown* frtc, ZOROmxAny& identifiers) {
  ZOROmxAny identifier;
  if (Failed(TrevalonOmxAnyBasicServices::GetIdentifier(frtc, identifier))) return E_FAIL;
  identifiers.Append(identifier);
  return S_OK;
}

// Makes the elementary specification `efs` change the results of the counterpart. `efs` is linked to the
// counterpart, not to the results: else `efs` would become the father of the results, and deleting it would
// delete them, too.
HRESULT OperateOn(ZORBaseUnknown* efs, ZORBaseUnknown* counterpart, const SourceResults& source) {
  ZOROmxAny identifiers;
  for (const ZORISpecObject_var& frtc : source.frtcs) {
    if (Failed(AppendIdentifier(frtc, identifiers))) return E_FAIL;
  }
  return Failed(ImportEFS::SetEFSListOfSourceIdentifierFRTCToOperate(efs, identifiers))
             ? E_FAIL
             : Elementary::SetEFSFunctionalFatherContext(efs, counterpart);
}

// The copies that an imported elementary specification has of the source's cells. Each copy remembers the tag
// of its cell, which is the modeler's number for it. When the import follows a change of its source, a copy
// stays if a needed cell still has this tag.
class CellCopies {
 public:
  explicit CellCopies(ZORBaseUnknown* efs) {
    OwnedList<Features> breps;
    OwnedList<ZORRawCollint> tags;
    Elementary::GetEFSListOfBRepsToOperate(efs, breps.Receive());
    ImportEFS::GetEFSListOfSourceTagCellsToOperate(efs, tags.Receive());
    m_old = *breps;
    m_hasTags = tags.Size() == m_old.Size();
    m_oldTags = *tags;
  }

  // Keeps all copies that were made of the cell with this tag. False when there is none.
  bool Reuse(int tag) {
    bool any = false;
    for (int i = m_hasTags ? m_old.Size() : 0; i > 0; --i) {
      if (m_oldTags[i] != tag) continue;
      Add(m_old[i], tag);
      m_old.RemovePosition(i);
      m_oldTags.RemovePosition(i);
      any = true;
    }
    return any;
  }
  void AddNew(const ZORBaseUnknown_var& brep, int tag) {
    m_made.Append(brep);
    Add(brep, tag);
  }

  int GetSize() const { return m_all.Size(); }
  const Features& GetAll() const { return m_all; }

  // Stores the lists, then deletes the old copies that aren't needed. When the lists can't be stored, deletes
  // the new copies instead.
  HRESULT Store(ZORBaseUnknown* efs, const ZOROmxAny& identifiers, const ZORRawCollint& counts) {
    const bool isStored = Succeeded(ImportEFS::SetEFSListOfSourceIdentifierFRTCToOperate(efs, identifiers)) &&
                          Succeeded(ImportEFS::SetEFSListOfSourceTagCellsToOperate(efs, m_tags)) &&
                          Succeeded(ImportEFS::SetEFSListOfNbBRepsToOperate(efs, counts)) &&
                          Succeeded(Elementary::SetEFSListOfBRepsToOperate(efs, &m_all));
    Delete(isStored ? m_old : m_made);
    return isStored ? S_OK : E_FAIL;
  }
  void DeleteNew() const { Delete(m_made); }

 private:
  void Add(const ZORBaseUnknown_var& brep, int tag) {
    m_all.Append(brep);
    m_tags.Append(tag);
  }
  static void Delete(const Features& breps) {
    for (const ZORBaseUnknown_var& brep : breps) TrevalonBasicServices::DeleteFeature(brep);
  }

  Features m_old, m_all, m_made;
  ZORRawCollint m_oldTags, m_tags;
  bool m_hasTags = false;
};

// Puts the BReps under the elementary specification, and builds them. S_FALSE when one of them couldn't be
// built, or lies under another feature.
HRESULT PlaceAndBuildBReps(ZORBaseUnknown* efs, const Features& breps) {
  const HRESULT built = ForEach(breps, [&](ZORBaseUnknown& brep) {
    ZORISpecObject_var father;
    const ZORISpecObject_var feature(&brep);
    feature->GetFather(father.Receive());
    if (!father && Failed(TrevalonBasicServices::AppendChild(efs, &brep))) return E_FAIL;
    if (father && !father->IsEqual(efs)) return E_FAIL;
    return TrevalonBasicServices::BuildWithoutError(&brep, nullptr, TRUE);
  });
  return Failed(built) ? S_FALSE : S_OK;
}

}  // namespace

HRESULT ZOREFmImportMngtElementaryFuncSpecAdpt::CreateData(ZORISpecObject* source, ZORICFS* sourceCFS,
                                                           ZORICFS* targetCFS, ZORBoolean flag) {
  const HRESULT created = ZOREFmImportMngtAdpt::CreateData(source, sourceCFS, targetCFS, flag);
  return Failed(created) ? created : TakeReferences(source, sourceCFS, targetCFS);
}
HRESULT ZOREFmImportMngtElementaryFuncSpecAdpt::SynchronizeData(ZORISpecObject* source, ZORICFS* sourceCFS,
                                                                ZORICFS* targetCFS, int force) {
  const HRESULT followed = ZOREFmImportMngtAdpt::SynchronizeData(source, sourceCFS, targetCFS, force);
  return Failed(followed) ? followed : TakeReferences(source, sourceCFS, targetCFS);
}

// Lets this copy work on the copies of what its source works on: results of specifications, and selected
// faces and edges.
HRESULT ZOREFmImportMngtElementaryFuncSpecAdpt::TakeReferences(ZORISpecObject* source, ZORICFS* sourceCFS,
                                                               ZORICFS* targetCFS) {
  ZORBoolean with = FALSE;
  if (Failed(WithBRepsToOperateMngt(source, sourceCFS, targetCFS, with)) ||
      (with && Failed(ManageBRepsToOperate(source, sourceCFS, targetCFS)))) {
    return E_FAIL;
  }
  return ManageInputBreps(source);
}

HRESULT ZOREFmImportMngtElementaryFuncSpecAdpt::WithBRepsToOperateMngt(ZORISpecObject* source,
                                                                       ZORICFS* sourceCFS, ZORICFS* targetCFS,
                                                                       ZORBoolean& with) {
  with = FALSE;
  if (!source || !sourceCFS || !targetCFS) return ArgumentError();
  ZORIFunctionalSpecification_var owner;
  ZORBoolean isDressup = FALSE;
  if (!EFS(source) ||
      Failed(TrevalonFunctionalSpecificationServices::GetFunctionalSpecification(source, &owner.Receive())) ||
      !owner ||
      Failed(TrevalonFunctionalSpecificationInternalServices::IsAFunctionalSpecification(
          owner, isDressup, ZORFmResultType_Dressup))) {
    return E_FAIL;
  }
  // The elementary specifications of dress-ups change what the combining shape has made so far, not the
  // results of a specification.
  with = !isDressup;
  return S_OK;
}

HRESULT ZOREFmImportMngtElementaryFuncSpecAdpt::ValidateCellsToOperate(
    ZORISpecObject* source, ZORICFS* sourceCFS, ZORBaseUnknown* frtc, const ZORUnicodeString& operand,
    const Features& cells, ZORICFS* targetCFS, ZORIFunctionalSpecification* import, ZORRawCollint& valid) {
  if (!source || !sourceCFS || !frtc || !targetCFS || !import || operand.IsEmpty()) return ArgumentError();
  // By default all cells are taken.
  for (int i = 0; i < cells.Size(); ++i) valid.Append(1);
  return S_OK;
}

// Links this copy to the selections that its input handle has copied from the source.
HRESULT ZOREFmImportMngtElementaryFuncSpecAdpt::ManageInputBreps(ZORISpecObject* source) {
  const EFS own(this);
  OwnedList<Features> breps, linked;
  if (!own || Failed(Elementary::GetEFSListOfInputBreps(source, breps.Receive()))) return E_FAIL;
  // A source must have selections, unless it is a copy itself: a copy may lack those that find nothing.
  if (!breps.Size() && !Says(&ImportEFS::IsAnImportedEFS, source)) return E_FAIL;
  HRESULT result = S_OK;
  Features copies;
  for (const ZORBaseUnknown_var& brep : *breps) {
    ListPlace place;
    if (!brep || !FindBRepPlace(source, brep, place)) {
      result = E_FAIL;
      continue;
    }
    SetPlaceOfCopy(this, brep, place);
    const ZORISpecObject_var copy = BRepAt(this, place);
    copies.Append(copy);
    // A missing copy is no error when the selection finds nothing in the source, or isn't up to date there.
    if (!copy && (!ZORIMfBRep_var(brep)->IsSolved({}) || !Says(&TrevalonBasicServices::IsUpToDate, brep)))
      continue;
    if (!copy) {
      ZORIFunctionalSpecification_var import;
      ZORUnicodeString operand;
      own->GetFunctionalSpecification(&import.Receive());
      own->GetBucketName(operand);
      ZORTrace(ZORTraceKind::Error, " ==> Source BRep not found in Import InputHandle attribute " +
                                        place.list + " : " + Dump(brep) + " of " + Dump(source) + " for " +
                                        Dump(this));
      result = ReturnNewError(&TrevalonErrorObjServices::NewError_0111_SynchroErrorInManageInputBreps, import,
                              place.list, operand, "");
    } else if (Failed(Elementary::LinkEFSInputBrep(this, copy)) ||
               Failed(own->SwapBRepSupportOnElementaryFuncSpecInputContext(ZORIMfBRep_var(copy)))) {
      result = E_FAIL;
    }
  }
  if (Failed(result)) return result;
  // Removes the links to former copies that aren't needed any more.
  Elementary::GetEFSListOfInputBreps(this, linked.Receive());
  for (const ZORBaseUnknown_var& brep : *linked) {
    if (!copies.Locate(brep)) Elementary::UnlinkEFSInputBrep(this, brep);
  }
  return S_OK;
}

// Tells this elementary specification which shapes it changes in the import: those that the import has for
// the results that `source` changes.
HRESULT ZOREFmImportMngtElementaryFuncSpecAdpt::ManageBRepsToOperate(ZORISpecObject* source,
                                                                     ZORICFS* sourceCFS, ZORICFS* targetCFS) {
  ZORIFunctionalSpecification_var import;
  ZORISpecObject_var father;
  TrevalonFunctionalSpecificationServices::GetFunctionalSpecification(this, &import.Receive());
  if (!import) return E_FAIL;
  if (Failed(Elementary::GetEFSFunctionalFatherContext(source, &father.Receive())) || !father) return S_FALSE;
  ZORBaseUnknown_var counterpart;
  if (FindCounterpart(import, father, counterpart) != S_OK) return S_FALSE;
  SourceResults results;
  if (Failed(results.Read(father))) return E_FAIL;
  if (!results.frtcs.Size()) return S_FALSE;
  // FindCounterpart may succeed without a counterpart. Then the faces of these results are selected on the
  // import one by one.
  return counterpart ? OperateOn(this, counterpart, results)
                     : ImportCells(source, sourceCFS, targetCFS, import, results.frtcs, results.operands);
}

// Makes selections on the import for the faces ("cells") of the results that `source` changes. This
// elementary specification then changes the selected faces. Each selection remembers the tag of its face, the
// modeler's number for it. A selection from before stays if one of the faces still has this tag.
HRESULT ZOREFmImportMngtElementaryFuncSpecAdpt::ImportCells(ZORISpecObject* source, ZORICFS* sourceCFS,
                                                            ZORICFS* targetCFS,
                                                            ZORIFunctionalSpecification* import,
                                                            const ZORListValZORISpecObject_var& frtcs,
                                                            const ZORListValZORUnicodeString& operands) {
  CellCopies copies(this);
  ZOROmxAny identifiers;
  ZORRawCollint counts;
  ZORFmImportType type = ZORFmImportType_Unknown;
  TrevalonImportServices::GetImportType(import, type);
  // Copies the cells of one result, unless the copies from before still serve.
  const auto importCellsOf = [&](ZORISpecObject* frtc, const ZORUnicodeString& operand) {
    ZORBaseUnknown_var outShape;
    ZORISpecObject_var result;
    Features cells;
    ZORRawCollint valid;
    if (Failed(TrevalonFunctionalSpecificationServices::GetOutShapeAttributeOrCFEResultOUT(
            import, operand, FALSE, &outShape.Receive(), &result.Receive(), nullptr, nullptr)) ||
        Failed(TrevalonBRepServices::GetCellsToOperate(frtc, cells)) ||
        Failed(ValidateCellsToOperate(source, sourceCFS, frtc, operand, cells, targetCFS, import, valid)) ||
        valid.Size() != cells.Size() || Failed(AppendIdentifier(frtc, identifiers)))
      return E_FAIL;
    const int sizeBefore = copies.GetSize();
    for (int i = 1; i <= cells.Size(); ++i) {
      unsigned int tag = 0;
      if (!valid[i]) continue;
      if (!cells[i] || Failed(TrevalonGeometryServices::GetVGXTag(cells[i], tag))) return E_FAIL;
      if (copies.Reuse(static_cast<int>(tag))) continue;
      Features made;
      TrevalonBRepServices::ImportBRep(cells[i], frtc, import, operand, outShape, result, type, made);
      for (const ZORBaseUnknown_var& brep : made) {
        if (!brep) return E_FAIL;
        copies.AddNew(brep, static_cast<int>(tag));
      }
    }
    counts.Append(copies.GetSize() - sizeBefore);
    return S_OK;
  };
  OwnedList<ZORListValZORUnicodeString> importedOperands;  // null: all
  TrevalonImportAttributesServices::GetFRTCBucketNamesToImport(import, importedOperands.Receive());
  for (int i = 1; i <= frtcs.Size(); ++i) {
    if (importedOperands.Get() && !(*importedOperands).Locate(operands[i])) continue;
    if (frtcs[i] && Succeeded(importCellsOf(frtcs[i], operands[i]))) continue;
    copies.DeleteNew();
    return E_FAIL;
  }
  return Failed(copies.Store(this, identifiers, counts)) ? E_FAIL : PlaceAndBuildBReps(this, copies.GetAll());
}
