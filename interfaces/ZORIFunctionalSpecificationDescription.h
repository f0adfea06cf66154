// What a functional or elementary specification says of itself: its operands, the results that it hands
// to the combining shape, its exposed keys and its locks. Applications register classes for their
// specification types.
#pragma once

#include "ZORAttrInOut.h"
#include "ZORInterface.h"
#include "ZORLists.h"

class ZORICFS;
class ZORIFunctionalSubResult;
class ZORISpecAttrAccess;

class ZORIFunctionalSpecificationDescription : public ZORInterface<ZORIFunctionalSpecificationDescription> {
 public:
  // Works out which operands the specification has. An import, for example, fails when it doesn't fit the
  // version of the combining shape. Callers turn a failure into error 0073.
  virtual HRESULT ComputeOperandsToConnect() = 0;
  // Appends the operands that get a result from the specification itself. E_NOTIMPL means that there are
  // none. But an element inside a specification must succeed even when it has none. Any other failure means
  // that the specification can't tell for now.
  [[nodiscard]] virtual HRESULT GetOperandsToConnect(ZORListValZORUnicodeString& operands) = 0;
  // Gives the result to connect (FRTC) of an operand. For an unknown operand, some types fail, while others
  // succeed with null.
  virtual HRESULT GetFunctionalResultToConnect(const ZORUnicodeString& operand, ZORBaseUnknown** frtc) = 0;
  // Appends the keys of the attributes for FRTCs. Some of these attributes may be empty.
  virtual HRESULT GetOutShapeAttrKeys(ZORListValZORISpecAttrKey_var& keys) = 0;
  // Gives the key of the attribute that holds the operand's FRTC. Without a key, the FRTC can't be
  // contributed. When the specification has no such attribute, the answer may be null with success.
  virtual HRESULT GetOutShapeAttrKey(const ZORUnicodeString& operand, ZORISpecAttrKey** key) = 0;
  // Tells whether an attribute is meant for an FRTC, even while it is empty. Applications override this; the
  // default is FALSE with E_NOTIMPL.
  virtual HRESULT IsOutShapeAttrKey(ZORISpecAttrAccess* access, ZORISpecAttrKey* key, ZORBoolean& answer) = 0;
  // Creates and removes elementary specifications, as the type needs them. The library calls this before it
  // brings the contributions in line with the operands. S_FALSE then tells it to leave the specification's
  // own contributions as they are, and a failure becomes error 0072. Nobody reads `answer`.
  virtual HRESULT ManageElementaryFunctionalSpecifications(ZORBoolean& answer, unsigned int mode) = 0;
  // Calls ComputeOperandsToConnect for the specification, its internal elements (those that
  // GetListOfInternalFunctionalElements lists) and its elementary specifications. `mode`, with bits of
  // ZORFmManageContribution, tells for which of them.
  virtual HRESULT ComputeAllOperandsToConnect(unsigned int mode) = 0;
  // Appends the operands of the specification, its internal elements and its elementary specifications, each
  // operand once. `mode` tells which of them are asked.
  [[nodiscard]] virtual HRESULT GetAllOperandsToConnect(ZORListValZORUnicodeString& operands,
                                                        unsigned int mode) = 0;
  // Appends what GetOutShapeAttrKeys tells for the elements that `mode` selects. In parallel, `owners` gets
  // the features that have these attributes.
  virtual HRESULT GetAllOutShapeAttrKeys(ZORListValZORISpecAttrKey_var& keys,
                                         ZORListValZORBaseUnknown_var& owners, unsigned int mode) = 0;
  // Appends the FRTCs of one operand. In parallel, `keys` gets the attributes that hold the FRTCs, and
  // `owners` the features that have these attributes.
  [[nodiscard]] virtual HRESULT GetAllFunctionalResultToConnects(const ZORUnicodeString& operand,
                                                                 ZORListValZORISpecObject_var& frtcs,
                                                                 ZORListValZORISpecAttrKey_var& keys,
                                                                 ZORListValZORBaseUnknown_var& owners,
                                                                 unsigned int mode) = 0;
  // Appends the FRTCs of all operands, and in parallel the names of the operands.
  [[nodiscard]] virtual HRESULT GetAllFunctionalResultToConnects(ZORListValZORISpecObject_var& frtcs,
                                                                 ZORListValZORUnicodeString& operands,
                                                                 ZORListValZORISpecAttrKey_var& keys,
                                                                 ZORListValZORBaseUnknown_var& owners,
                                                                 unsigned int mode) = 0;
  // Appends only the FRTCs that imports can take over from this combining shape. Operands without FRTC may be
  // listed, too, with null. A null owner means that the specification can't tell the FRTC for now.
  virtual HRESULT GetAllFunctionalResultToConnectsToImport(ZORICFS* cfs, ZORListValZORISpecObject_var& frtcs,
                                                           ZORListValZORUnicodeString& operands,
                                                           ZORListValZORISpecAttrKey_var& keys,
                                                           ZORListValZORBaseUnknown_var& owners) = 0;
  // Tells the type of combining shape that the specification needs.
  virtual HRESULT GetDefaultCFS(ZORUnicodeString& catalog, ZORUnicodeString& type) = 0;
  // Tells the type of combining shape that the specification needs, and the first and the last version of it
  // that are accepted. An import that can't tell them gives -1 for both versions, with S_OK. After E_NOTIMPL,
  // callers take the default type from its newest version on.
  virtual HRESULT GetDefaultCFSInfos(ZORUnicodeString& catalog, ZORUnicodeString& type, int& minVersion,
                                     int& maxVersion) = 0;
  // Appends the elements of the combining shape that the specification is connected to. They help to find the
  // source of an error. By default there are none, with S_OK.
  virtual HRESULT GetCFSConnections(ZORListValZORBaseUnknown_var& features) = 0;
  // Appends those attributes of the specification that designers see as parameters.
  virtual HRESULT GetExposedAttrKeys(ZORListValZORISpecAttrKey_var& keys) = 0;
  // Appends the exposed attributes of the specification, its internal elements and its input handles.
  // `owners` gets the feature of each attribute.
  virtual HRESULT GetAllExposedAttrKeys(ZORListValZORISpecAttrKey_var& keys,
                                        ZORListValZORBaseUnknown_var& owners) = 0;
  // Tells whether designers may edit a parameter. E_NOTIMPL means no.
  virtual HRESULT IsValidOrviParameterForEdition(ZORBaseUnknown* object, ZORISpecAttrKey* key,
                                                 ZORBoolean& valid) const = 0;
  // Appends the attributes that may point into another functional body. By default there are none, with S_OK.
  virtual HRESULT GetExternalFuncBodyAttrKeys(ZORListValZORISpecAttrKey_var& keys) = 0;
  // Appends what GetExternalFuncBodyAttrKeys tells for the specification, its internal elements and the input
  // handles of its elementary specifications. `owners` gets the feature of each attribute.
  virtual HRESULT GetAllExternalFuncBodyAttrKeys(ZORListValZORISpecAttrKey_var& keys,
                                                 ZORListValZORBaseUnknown_var& owners) = 0;
  // Appends further children, which TrevalonServices::ListAllFunctionalChildren treats like real ones when it
  // looks for certain kinds of elements. By default there are none, with S_OK.
  virtual HRESULT GetContextualChildren(ZORListValZORBaseUnknown_var& children) = 0;
  // Lists the features that carry the specification's dimensions in a view. The caller deletes the list. By
  // default there are none, with S_FALSE.
  virtual HRESULT GetListOfDimensioningFeatures(ZORListValZORBaseUnknown_var** features,
                                                const ZORUnicodeString& view) = 0;
  // Adds a new sub result to the specification's list, and writes its operand and its link.
  virtual HRESULT ManageFunctionalSubResult(const ZORUnicodeString& operand,
                                            ZORIFunctionalSubResult* result) = 0;
  // Names the startup for a sub result, by default "FunctionalSubResultSolid" of "TrevalonFeatures.feat".
  virtual HRESULT GetInfoForFunctionalSubResult(const ZORUnicodeString& operand, ZORUnicodeString& catalog,
                                                ZORUnicodeString& startup) const = 0;
  // Links a sub result to its source.
  virtual HRESULT ManageSubResultLink(const ZORUnicodeString& operand, ZORIFunctionalSubResult* result,
                                      ZORISpecAttrKey* key) = 0;
  // Gives the attribute that holds the source of a sub result, when that is no FRTC. The default is
  // E_NOTIMPL.
  virtual HRESULT GetInternalOutShapeAttrKeyForFuncSubResultLink(const ZORUnicodeString& operand,
                                                                 ZORISpecAttrKey** key) = 0;
  // Empties the list, then lists the operands whose sub results have a source that is no FRTC. The default is
  // E_NOTIMPL.
  virtual HRESULT GetInternalOperandsForFuncSubResult(ZORListValZORUnicodeString& operands) = 0;
  // Tells what the specification wants for its sub results, in bits of ZORFmFuncSubResultBehavior; by default
  // 0.
  virtual unsigned int GetFuncSubResultBehavior() const = 0;
  // Tells whether the specification leaves an empty combining shape empty. By default, its status bit
  // Appli_07 decides.
  virtual HRESULT InitEmptyCFSLocked(ZORBoolean& locked) const = 0;
  // Tells whether the specification may not contribute to an empty combining shape. By default, its status
  // bit Appli_09 decides.
  virtual HRESULT ManageContributionsLocked(ZORBoolean& locked) const = 0;
  // Tells whether the FRTCs must keep their operands. By default, the specification's status bit Appli_08
  // decides.
  virtual HRESULT ChangeBehaviorLocked(ZORBoolean& locked) const = 0;
  // Tells whether the specification has combining-shape elements of its own (internal CFEs). E_NOTIMPL means
  // no.
  virtual HRESULT WithInternalCFE(ZORBoolean& with) const = 0;
  // Whether a contribution may point to its FRTC by a neutral link. Over such a link, a change of the FRTC
  // alone doesn't build the contribution again.
  virtual HRESULT AuthorizeOptimLinkContributionToFRTC(unsigned int frtcStatus, ZORAttrInOut quality,
                                                       unsigned int computedMode, unsigned int requestedMode,
                                                       ZORBoolean& authorized) const = 0;
};
using ZORIFunctionalSpecificationDescription_var = ZORHandle<ZORIFunctionalSpecificationDescription>;
