// Handles edges between two groups of features. In a template, an edge keeps names of operands in place of
// its links to elements of a combining shape. The property "FM_LinkToCFE" holds them as
// <FirstOperand[Added,Removed]><SecondOperand[Added]>.
#include <algorithm>

#include "ArgumentError.h"
#include "ForEach.h"
#include "HostFrame.h"
#include "KeepWhere.h"
#include "OwnedList.h"
#include "Says.h"
#include "TrevalonAttributesServices.h"
#include "TrevalonBRepServices.h"
#include "TrevalonCFEServices.h"
#include "ZORIMfQXIntersectionEdge.h"
#include "ZORIProperty.h"
#include "ZORISpecAttrKey.h"
#include "ZORMbiAttributeStatus.h"
#include "ZORMbiPointedSpecType.h"

namespace {

constexpr const char* LinkToCFE = "FM_LinkToCFE";
constexpr const char* FirstOperandKey = "FirstOperand";
constexpr const char* SecondOperandKey = "SecondOperand";

using CFEs = ZORListValZORBaseUnknown_var;
using SpecObjects = ZORListValZORISpecObject_var;

// Calls `ask` with the edge. Errors of the host are discarded.
template <class Ask>
HRESULT AskEdge(ZORBaseUnknown* object, const Ask& ask) {
  const ZORIMfIntersectionEdge_var edge(object);
  return edge ? InHostFrame([&] { return ask(*edge); }) : E_FAIL;
}

// The name of an attribute of the edge, and the operands of the elements that the attribute points at.
struct OperandLink {
  std::string key;
  std::vector<std::string> operands;
};

class OperandLinks {
 public:
  // Reads the stored text. False when it has no entry, or a damaged one; the others are read all the same.
  bool Read(std::string text) {
    bool all = !text.empty();
    while (!text.empty()) {
      const std::size_t end = std::min(text.find('>'), text.size());
      // The entry without its angle brackets, if it has them.
      const std::string entry = end ? text.substr(text[0] == '<', end - (text[0] == '<')) : "";
      text.erase(0, end + 1);
      if (!entry.empty()) all &= ReadEntry(entry);
    }
    return all && !m_links.empty();
  }
  ZORUnicodeString Write() const {
    std::string text;
    for (const OperandLink& link : m_links) {
      text += '<' + link.key + '[';
      for (const std::string& operand : link.operands) {
        text += (&operand == &link.operands.front() ? "" : ",") + operand;
      }
      text += "]>";
    }
    return text;
  }

  void Add(const std::string& key, const std::string& operand) {
    auto link = std::ranges::find(m_links, key, &OperandLink::key);
    if (link == m_links.end()) link = m_links.insert(link, OperandLink{key, {}});
    if (std::ranges::find(link->operands, operand) == link->operands.end()) link->operands.push_back(operand);
  }

  bool IsEmpty() const { return m_links.empty(); }
  auto begin() const { return m_links.begin(); }
  auto end() const { return m_links.end(); }

 private:
  // Reads an entry such as FirstOperand[Added,Removed]. False when it is damaged.
  bool ReadEntry(const std::string& entry) {
    const std::size_t open = entry.find('['), close = entry.find(']');
    if (open == std::string::npos || close == std::string::npos || open == 0 || close <= open + 1)
      return false;
    OperandLink link{entry.substr(0, open), {}};
    for (std::size_t begin = open + 1; begin <= close;) {
      const std::size_t end = std::min(entry.find(',', begin), close);
      if (end > begin || end == close) link.operands.push_back(entry.substr(begin, end - begin));
      begin = end + 1;
    }
    m_links.push_back(std::move(link));
    return true;
  }

  std::vector<OperandLink> m_links;
};

// Reads the names of operands that the edge keeps. S_FALSE when it keeps none.
HRESULT ReadLinkText(ZORBaseUnknown* edge, ZORUnicodeString& text) {
  const ZORIProperty_var properties(edge);
  if (!properties) return E_FAIL;
  if (!properties->HasProperty(LinkToCFE)) return S_FALSE;
  CORBAAny value;
  if (Failed(properties->GetProperty(LinkToCFE, value))) return E_FAIL;
  text = value.GetString();
  return text.IsEmpty() ? E_FAIL : S_OK;
}

HRESULT WriteLinkText(ZORBaseUnknown* edge, const ZORUnicodeString& text) {
  const ZORIProperty_var properties(edge);
  if (!properties || text.IsEmpty()) return E_FAIL;
  CORBAAny value;
  value.SetString(text);
  return properties->SetProperty(LinkToCFE, value);
}

// Sets the first or second group of the edge, whichever the attribute `key` holds. Does nothing when the
// attribute holds neither.
HRESULT SetOperands(ZORBaseUnknown* edge, const std::string& key, const SpecObjects& features) {
  if (key == FirstOperandKey) return TrevalonBRepServices::SetIntersectionEdgeFirstOperand(edge, features);
  return key == SecondOperandKey ? TrevalonBRepServices::SetIntersectionEdgeSecondOperand(edge, features)
                                 : S_OK;
}

// Lists the blocks in a group of the edge: features that are no elements of a combining shape, and so have no
// operand by which they could be found again.
SpecObjects BlocksIn(ZORBaseUnknown* edge, const std::string& key, const SpecObjects& replacedElements) {
  SpecObjects group;
  if (key == FirstOperandKey) TrevalonBRepServices::GetIntersectionEdgeFirstOperand(edge, group);
  if (key == SecondOperandKey) TrevalonBRepServices::GetIntersectionEdgeSecondOperand(edge, group);
  KeepWhere(group, [&](const ZORISpecObject_var& feature) {
    return !replacedElements.Locate(feature) && !Says(&TrevalonCFEServices::IsACFE, feature, nullptr, FALSE);
  });
  return group;
}

// Links groups of the edge to elements in `cfes`: those with the operands that `links` tells for the group.
// They take the place of the elements that the group had, and of `replacedElements`. Other features stay in
// the group.
HRESULT LinkEdgeToElements(ZORBaseUnknown* edge, const OperandLinks& links, const CFEs& cfes,
                           const SpecObjects& replacedElements = SpecObjects()) {
  bool all = true;
  for (const OperandLink& link : links) {
    ZORListValZORUnicodeString operands;
    for (const std::string& operand : link.operands) operands.Append(operand);
    SpecObjects foundElements;
    if (Failed(TrevalonCFEServices::GetListOfCFEFromOperandName(operands, foundElements, &cfes)) ||
        foundElements.Size() != operands.Size()) {
      all = false;
      continue;
    }
    foundElements.Append(BlocksIn(edge, link.key, replacedElements));
    all &= Succeeded(SetOperands(edge, link.key, foundElements));
  }
  return all ? S_OK : E_FAIL;
}

// An edge, and the features that it points at, each with its operand.
struct PointingEdge {
  ZORISpecObject_var edge;
  std::vector<std::pair<ZORISpecObject_var, ZORUnicodeString>> pointed;
};

// Groups the entries of the parallel lists by edge, in their order. False when an entry is incomplete.
bool GroupByEdge(const SpecObjects& edges, const SpecObjects& pointed,
                 const ZORListValZORUnicodeString& operands, std::vector<PointingEdge>& groups) {
  bool all = true;
  for (int i = 1; i <= edges.Size(); ++i) {
    if (!edges[i] || !pointed[i] || operands[i].IsEmpty()) {
      all = false;
      continue;
    }
    auto group = std::ranges::find(groups, edges[i], &PointingEdge::edge);
    if (group == groups.end()) group = groups.insert(group, {edges[i], {}});
    group->pointed.emplace_back(pointed[i], operands[i]);
  }
  return all;
}

HRESULT ListKeysTo(const ZORISpecObject_var& edge, const ZORISpecObject_var& pointed,
                   ZORListValZORISpecAttrKey_var& keys) {
  return TrevalonAttributesServices::RetrievePointingAttrKeys(edge, pointed, ZORMbiPointedSpecType_In,
                                                              ZORMbiAttributeStatus_Default, keys);
}

// Stores names of operands in place of the edge's links to elements. The links are removed once all names are
// written.
HRESULT StoreOperandNames(const PointingEdge& group) {
  OperandLinks links;
  std::vector<std::pair<ZORISpecAttrKey_var, ZORISpecObject_var>> linksToRemove;
  for (const auto& [feature, operand] : group.pointed) {
    ZORListValZORISpecAttrKey_var keys;
    if (Failed(ListKeysTo(group.edge, feature, keys))) return E_FAIL;
    for (const ZORISpecAttrKey_var& key : keys) {
      links.Add(key->GetName().GetText(), operand.GetText());
      linksToRemove.emplace_back(key, feature);
    }
  }
  if (links.IsEmpty()) return S_FALSE;
  const ZORISpecAttrAccess_var access(group.edge);
  if (!access || Failed(WriteLinkText(group.edge, links.Write()))) return E_FAIL;
  bool all = true;
  for (const auto& [key, feature] : linksToRemove) all &= Succeeded(access->RemoveSpecObject(key, feature));
  return all ? S_OK : E_FAIL;
}

// Replaces the elements that the edge points at by those in `cfes` with the same operands.
HRESULT RelinkEdge(const PointingEdge& group, const CFEs& cfes,
                   const ZORListValZORUnicodeString& cfeOperands) {
  OperandLinks links;
  SpecObjects replacedElements;
  for (const auto& [feature, operand] : group.pointed) {
    replacedElements.Append(feature);
    ZORListValZORISpecAttrKey_var keys;
    if (Failed(ListKeysTo(group.edge, feature, keys))) return E_FAIL;
    if (keys.Size() == 0) continue;
    const int position = cfeOperands.Locate(operand);
    if (!position || !cfes[position]) return E_FAIL;
    for (const ZORISpecAttrKey_var& key : keys) links.Add(key->GetName().GetText(), operand.GetText());
  }
  return LinkEdgeToElements(group.edge, links, cfes, replacedElements);
}

// Links the edge to the elements whose operands it has kept as names, and removes the names.
HRESULT RestoreEdgeLinks(ZORBaseUnknown* edge, const CFEs& cfes) {
  ZORUnicodeString text;
  OperandLinks links;
  if (ReadLinkText(edge, text) != S_OK || !links.Read(text.GetText()) ||
      Failed(LinkEdgeToElements(edge, links, cfes))) {
    return E_FAIL;
  }
  return ZORIProperty_var(edge)->RemoveProperty(LinkToCFE);
}

}  // namespace

// ---- Operands

HRESULT TrevalonBRepServices::GetIntersectionEdgeFirstOperand(ZORBaseUnknown* edge, SpecObjects& features) {
  if (!edge) return ArgumentError();
  features.RemoveAll();
  return AskEdge(edge, [&](ZORIMfIntersectionEdge& asked) { return asked.GetFirstOperand(features); });
}

HRESULT TrevalonBRepServices::GetIntersectionEdgeSecondOperand(ZORBaseUnknown* edge, SpecObjects& features) {
  if (!edge) return ArgumentError();
  features.RemoveAll();
  return AskEdge(edge, [&](ZORIMfIntersectionEdge& asked) { return asked.GetSecondOperand(features); });
}

HRESULT TrevalonBRepServices::SetIntersectionEdgeFirstOperand(ZORBaseUnknown* edge,
                                                              const SpecObjects& features) {
  if (!edge) return ArgumentError();
  return AskEdge(edge, [&](ZORIMfIntersectionEdge& asked) { return asked.SetFirstOperand(features); });
}

HRESULT TrevalonBRepServices::SetIntersectionEdgeSecondOperand(ZORBaseUnknown* edge,
                                                               const SpecObjects& features) {
  if (!edge) return ArgumentError();
  return AskEdge(edge, [&](ZORIMfIntersectionEdge& asked) { return asked.SetSecondOperand(features); });
}

HRESULT TrevalonBRepServices::GetIntersectionResolveMode(ZORBaseUnknown* edge,
                                                         ZORIMfIntersectionEdge::ZORMfResolutionMode& mode,
                                                         ZORBaseUnknown_var& feature) {
  if (!edge) return ArgumentError();
  ZORISpecObject_var nearest;
  const HRESULT code =
      AskEdge(edge, [&](ZORIMfIntersectionEdge& asked) { return asked.GetResolutionMode(mode, nearest); });
  feature = nearest;
  return code;
}

HRESULT TrevalonBRepServices::SetIntersectionResolveMode(ZORBaseUnknown* edge,
                                                         ZORIMfIntersectionEdge::ZORMfResolutionMode mode,
                                                         const ZORBaseUnknown_var& feature) {
  if (!edge) return ArgumentError();
  return AskEdge(edge, [&](ZORIMfIntersectionEdge& asked) {
    return asked.SetResolutionMode(mode, ZORISpecObject_var(feature));
  });
}

HRESULT TrevalonBRepServices::GetEdgesAllInit(ZORBaseUnknown* edge, int selector, SpecObjects& features) {
  if (!edge) return ArgumentError();
  return AskEdge(edge, [&](ZORIMfIntersectionEdge& asked) { return asked.GetAllInit(selector, features); });
}

HRESULT TrevalonBRepServices::SetEdgesAllInit(ZORBaseUnknown* edge, int, const SpecObjects&) {
  if (!edge) return ArgumentError();
  return ZORIMfQXIntersectionEdge_var(edge) ? E_NOTIMPL : E_FAIL;
}

// ---- Names of operands in place of links

HRESULT TrevalonBRepServices::HasFMIntersectionBRepInfo(ZORBaseUnknown* edge, ZORBoolean& has) {
  has = FALSE;
  if (!edge) return ArgumentError();
  const ZORIProperty_var properties(edge);
  if (!properties) return E_FAIL;
  has = properties->HasProperty(LinkToCFE);
  return S_OK;
}

HRESULT TrevalonBRepServices::ReadFMIntersectionBRepInfo(ZORBaseUnknown* edge,
                                                         ZORListValZORUnicodeString& info) {
  info.RemoveAll();
  if (!edge) return ArgumentError();
  ZORUnicodeString text;
  const HRESULT code = ReadLinkText(edge, text);
  if (code == S_OK) info.Append(text);
  return code;
}

HRESULT TrevalonBRepServices::ManageIntersectionBRepWithCFEOperands(
    ZORBaseUnknown* owner, ZORBaseUnknown* target, ZORFmUdfFuncSpecType type, const SpecObjects& edges,
    const SpecObjects& pointed, const ZORListValZORUnicodeString& operands, const SpecObjects& toRestore,
    ZORBaseUnknown* holder) {
  if (!owner || !target) return ArgumentError();
  OwnedList<CFEs> cfes;
  ZORListValZORUnicodeString cfeOperands;
  TrevalonCFEServices::GetListOfCFE(holder ? holder : target, cfes.Receive(), &cfeOperands);

  std::vector<PointingEdge> groups;
  bool all = pointed.Size() == 0 || GroupByEdge(edges, pointed, operands, groups);
  for (const PointingEdge& group : groups) {
    HRESULT code = E_FAIL;
    // In a template, the edges get names in place of their links. In a functional body, they are linked to
    // other elements.
    if (type == ZORFmUdfFuncSpecType_InUdfFeatureSet) code = StoreOperandNames(group);
    if (type == ZORFmUdfFuncSpecType_InFunctionalBody) code = RelinkEdge(group, *cfes, cfeOperands);
    all &= Succeeded(code);
  }
  all &= Succeeded(ForEach(toRestore, [&](ZORISpecObject& edge) { return RestoreEdgeLinks(&edge, *cfes); }));
  return all ? S_OK : E_FAIL;
}
