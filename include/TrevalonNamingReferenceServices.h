// Reads the names of cells (ZORNamingReference): which features made a cell, and where the same cell lies on
// a result to connect. A name is a tree of labels (see ZORNamingEtiquette.h). Below the label of each face
// lies a node, and the leaf below the node names the feature that made the face.
//
// Each reference that is handed out, also in a list, is the caller's to release. Host errors are discarded:
// a name or feature that can't be read because of one is left out.
#pragma once

#include "ZORGeometryLists.h"
#include "ZORNamingReference.h"

class ZORIMfBRep;

class TrevalonNamingReferenceServices {
 public:
  static HRESULT CompareNamingReference(ZORNamingReference* first, ZORNamingReference* second,
                                        ZORBoolean& equal);
  // `position` counts from 1; 0 when the reference isn't in the list. E_FAIL for an empty list.
  static HRESULT LocateNamingReferenceInList(ZORNamingReference* reference,
                                             const ZORListPtrZORNamingReference& references, int& position);

  // Reads the name of an access or BRep feature. `supports` gets the features that it depends on,
  // each once: those whose result has the given dimension, or all when `dimension` is -1.
  static HRESULT GetBRepNamingReference(ZORBaseUnknown* brep, ZORNamingReference** reference,
                                        ZORListValZORBaseUnknown_var* supports = nullptr,
                                        short dimension = -1);
  static HRESULT GetBRepNamingReference(const ZORListValZORBaseUnknown_var& breps,
                                        ZORListPtrZORNamingReference& references,
                                        ZORListValZORBaseUnknown_var* supports = nullptr,
                                        short dimension = -1);

  // Hands out the first node in the name of a selected face. A node is the part of a name below which the
  // maker of the face is named.
  static HRESULT GetNodeNamingReference(ZORBaseUnknown* access, ZORNamingReference** node);
  // Appends the first node in the name of each selected face.
  static HRESULT GetListOfNodeNamingReference(const ZORListValZORBaseUnknown_var& accesses,
                                              ZORListPtrZORNamingReference& nodes);
  // Appends all nodes in the name of a BRep feature; S_FALSE for one that is neither face nor edge.
  static HRESULT GetListOfNodeNamingReference(ZORIMfBRep* brep, ZORListPtrZORNamingReference& nodes);

  // Appends, for each face in each name, the position of the name and that of the support that made
  // the face. A name with a face that none of the supports made is left out; then the answer is
  // E_FAIL.
  static HRESULT RetrieveListOfGeneratorSupportInNamingReference(
      const ZORListPtrZORNamingReference& references, const ZORListValZORBaseUnknown_var& supports,
      ZORRawCollint& referencePositions, ZORRawCollint& supportPositions);

  // Makes the access of the face that the node names, if the result `frtc` has this face; else S_FALSE.
  static HRESULT CreateBRepAccessOnFRTCIfExist(ZORNamingReference* node, ZORBaseUnknown* frtc,
                                               ZORIBRepAccess** access);
  // Finds an access of the face that the node names: first among known accesses (each with its node and
  // result), then on the candidates. E_FAIL when it finds nothing, or when no access is known.
  static HRESULT CreateOrRetrieveBRepAccessOnFRTC(ZORNamingReference* node,
                                                  const ZORListValZORBaseUnknown_var& accesses,
                                                  const ZORListPtrZORNamingReference& nodes,
                                                  const ZORListValZORBaseUnknown_var& frtcs,
                                                  const ZORListValZORBaseUnknown_var& candidates,
                                                  ZORBaseUnknown** frtc, ZORIBRepAccess** access);

 private:
  static HRESULT GetListOfNodeNamingReference(ZORNamingReference* reference,
                                              ZORListPtrZORNamingReference& nodes);
  // Finds the features that the reference names as makers of faces, and appends their positions in
  // `names`. `kind` is "Face" below the label of a face, where the leaves name makers, and "Root"
  // for a whole name.
  static HRESULT RetrieveAllInitialFeatureSupportInNamingReference(ZORNamingReference* reference,
                                                                   const ZORListValZORUnicodeString& names,
                                                                   ZORUnicodeString& kind,
                                                                   ZORRawCollint& positions);
};
