// Promotes faces: finds where the faces of one result went in another one.
//
// Each face has a node in the naming. Its parents are the nodes that it came from, and these may
// have parents, too. A face of the target is found when it has the name of a searched node of the
// source. It may also be found when its parents lead back to such nodes: the mode tells when.
#include <algorithm>
#include <vector>

#include "ArgumentError.h"
#include "CallersList.h"
#include "TrevalonGNServices.h"
#include "ZORBrpHashTable.h"
#include "ZORBrpObject.h"
#include "ZORBrpScope.h"
#include "ZORCellHashTable.h"
#include "ZORFace.h"
#include "ZORISpecObject.h"
#include "ZORMfGNServices.h"

namespace {

using Mode = ZORIFunctionalServices::PromoteFacesMode;

template <class Take>
void ForEachFaceOf(ZORBrpObject& node, const Take& take) {
  for (int i = 1; i <= node.GetNbAssociatedObjects(); ++i) {
    if (auto* face = dynamic_cast<ZORFace*>(node.GetAssociatedObject(i))) take(face);
  }
}

// The nodes of the source from which faces are promoted. They are found by their names.
class SearchedNodes {
 public:
  // Takes the nodes of the given faces, or all nodes when no faces are given. Faces that are still as another
  // feature made them are left out unless `keptToo` is set.
  SearchedNodes(ZORBrpScope& source, const ZORListPtrZORFace* faces, bool keptToo)
      : m_source(source), m_names(2 * source.GetNbNodes(0)) {
    ZORCellHashTable givenFaces(faces ? faces->Size() : 0);
    const bool takesAll = !faces || !faces->Size();
    if (!takesAll) {
      for (ZORFace* face : *faces) givenFaces.Insert(face);
    }
    for (int i = 1; i <= source.GetNbNodes(0); ++i) {
      ZORBrpObject* const node = source.GetNode(i);
      bool isGiven = takesAll;
      if (!takesAll) ForEachFaceOf(*node, [&](ZORFace* face) { isGiven |= givenFaces.Locate(face) != 0; });
      if (!isGiven || !Qualifies(*node, keptToo)) continue;
      // Of several nodes with one name, the first one is taken.
      if (m_names.Insert(node) > static_cast<int>(m_nodes.size())) m_nodes.push_back(node);
    }
  }

  // Whether the node comes from searched nodes, as the mode demands. Then `origins` has the
  // positions of those that were met. After a no it may have positions, too, which mean nothing.
  bool LeadTo(ZORBrpObject& node, Mode mode, std::vector<int>& origins) const {
    if (const int position = node.GetGraph() == m_source.GetGraph() ? m_names.Locate(&node) : 0) {
      origins.push_back(position);
      return true;
    }
    const bool followsParents = mode == ZORIFunctionalServices::PromoteFaces_SomeParent ||
                                mode == ZORIFunctionalServices::PromoteFaces_SingleParent || NeedsAll(mode);
    // A node of type 0 comes from no other one: the feature has made the face itself.
    if (!followsParents || node.GetScope() == &m_source || node.GetNodeType() == 0) return false;
    const ZORListPtrZORBrpObject* const parents = node.GetParents();
    if (!parents || !parents->Size()) return false;
    const auto leads = [&](ZORBrpObject* parent) { return parent && LeadTo(*parent, mode, origins); };
    if (parents->Size() == 1) return leads((*parents)[1]);
    if (NeedsAll(mode)) return std::all_of(parents->begin(), parents->end(), leads);
    return mode == ZORIFunctionalServices::PromoteFaces_SomeParent &&
           std::any_of(parents->begin(), parents->end(), leads);
  }

  ZORBrpObject& At(int position) const { return *m_nodes[static_cast<std::size_t>(position - 1)]; }

 private:
  static bool NeedsAll(Mode mode) {
    return mode == ZORIFunctionalServices::PromoteFaces_AllParents ||
           mode == ZORIFunctionalServices::PromoteFaces_AllParents2;
  }
  static bool Qualifies(ZORBrpObject& node, bool keptToo) {
    const ZORMfNodeReportType type = ZORMfGNServices::GetReportType(&node);
    return type != ZORMfNodeReportType_Deleted && (keptToo || type != ZORMfNodeReportType_Kept);
  }

  ZORBrpScope& m_source;
  ZORBrpHashTable m_names;
  std::vector<ZORBrpObject*> m_nodes;  // in the same order as in m_names
};

// A searched node, and the position of a face that it was promoted to; 0 when there is none.
struct Origin {
  int node;
  int promoted;
};

// Appends source faces that were promoted, in the order of the source, and the position of what
// each of them was promoted to. A face that was promoted to several comes several times.
void AppendOriginFaces(const SearchedNodes& searched, std::vector<Origin>& origins, ZORListPtrZORFace& faces,
                       ZORRawCollint& positions) {
  std::ranges::stable_sort(origins, {}, &Origin::node);
  for (const Origin& origin : origins) {
    ForEachFaceOf(searched.At(origin.node), [&](ZORFace* face) {
      faces.Append(face);
      positions.Append(origin.promoted);
    });
  }
}

}  // namespace

HRESULT TrevalonGNServices::PromoteFaces(ZORISpecObject* source, ZORListPtrZORFace* faces,
                                         ZORISpecObject* target, ZORListPtrZORFace** promoted, Mode mode,
                                         ZORBoolean allNodes, ZORListPtrZORFace** sourceFaces,
                                         ZORRawCollint** indexes) {
  if (!source || !target || !promoted) return ArgumentError();
  ZORBrpScope *from = nullptr, *to = nullptr;
  GetScope(source, &from);
  GetScope(target, &to);
  if (!from || !to || !from->GetNbNodes(0) || !to->GetNbNodes(0)) return E_FAIL;

  const SearchedNodes searched(*from, faces, allNodes);
  ZORListPtrZORFace& promotedFaces = CallersList(*promoted);
  std::vector<Origin> origins;
  for (int i = 1; i <= to->GetNbNodes(0); ++i) {
    ZORBrpObject& node = *to->GetNode(i);
    std::vector<int> nodeOrigins;
    if (!searched.LeadTo(node, mode, nodeOrigins)) continue;
    const int sizeBefore = promotedFaces.Size();
    ForEachFaceOf(node, [&](ZORFace* face) { promotedFaces.Append(face); });
    for (const int origin : nodeOrigins)
      origins.push_back({origin, promotedFaces.Size() > sizeBefore ? sizeBefore + 1 : 0});
  }
  // The two lists run parallel, so they are only filled when both exist already, or both are made here.
  if (sourceFaces && indexes && !*sourceFaces == !*indexes) {
    AppendOriginFaces(searched, origins, CallersList(*sourceFaces), CallersList(*indexes));
  }
  return S_OK;
}
