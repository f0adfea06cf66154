// Reads the names of cells (ZORNamingReference): which features made a cell, and where the same cell lies on
// a result to connect. A name is a tree of labels; below a face it has a node, whose leaf names the maker.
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

  // Reads the name of an access or BRep feature. `supports` gets the features that it depends on, each once:
  // all (-1), or those whose result has that dimension.
  static HRESULT GetBRepNamingReference(ZORBaseUnknown* brep, ZORNamingReference** reference,
                                        ZORListValZORBaseUnknown_var* supports = nullptr,
                                        short dimension = -1);
  static HRESULT GetBRepNamingReference(const ZORListValZORBaseUnknown_var& breps,
                                        ZORListPtrZORNamingReference& references,
                                        ZORListValZORBaseUnknown_var* supports = nullptr,
                                        short dimension = -1);

  // The first node below the name of an access on a face.
  static HRESULT GetNodeNamingReference(ZORBaseUnknown* access, ZORNamingReference** node);
  // Appends the first node of each access.
  static HRESULT GetListOfNodeNamingReference(const ZORListValZORBaseUnknown_var& accesses,
                                              ZORListPtrZORNamingReference& nodes);
  // Appends all nodes of a BRep feature; S_FALSE for one that is neither face nor edge.
  static HRESULT GetListOfNodeNamingReference(ZORIMfBRep* brep, ZORListPtrZORNamingReference& nodes);

  // Appends, for each name and each support that made a face in it, the positions of both.
  static HRESULT RetrieveListOfGeneratorSupportInNamingReference(
      const ZORListPtrZORNamingReference& references, const ZORListValZORBaseUnknown_var& supports,
      ZORRawCollint& referencePositions, ZORRawCollint& supportPositions);

  // Makes the access of the face on the result that the node names; S_FALSE when there is none.
  static HRESULT CreateBRepAccessOnFRTCIfExist(ZORNamingReference* node, ZORBaseUnknown* frtc,
                                               ZORIBRepAccess** access);
  // The same, but it looks first among known accesses (each with its node and result), then on the
  // candidates. E_FAIL when it finds nothing, or when no access is known.
  static HRESULT CreateOrRetrieveBRepAccessOnFRTC(ZORNamingReference* node,
                                                  const ZORListValZORBaseUnknown_var& accesses,
                                                  const ZORListPtrZORNamingReference& nodes,
                                                  const ZORListValZORBaseUnknown_var& frtcs,
                                                  const ZORListValZORBaseUnknown_var& candidates,
                                                  ZORBaseUnknown** frtc, ZORIBRepAccess** access);

 private:
  static HRESULT GetListOfNodeNamingReference(ZORNamingReference* reference,
                                              ZORListPtrZORNamingReference& nodes);
  // Finds the features that the reference names as makers of faces, and appends their positions in `names`.
  // `kind`: the kind of the label above the reference; empty for a whole name.
  static HRESULT RetrieveAllInitialFeatureSupportInNamingReference(ZORNamingReference* reference,
                                                                   const ZORListValZORUnicodeString& names,
                                                                   ZORUnicodeString& kind,
                                                                   ZORRawCollint& positions);
};
