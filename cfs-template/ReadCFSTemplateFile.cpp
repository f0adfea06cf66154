/*
 * Turns an XML template into a tree of definitions and nodes. ReadCFSTemplateFile gets the root of
 * the document, and a TemplateReader made for that one file walks it: settings and duplicate names
 * are checked first, then definitions, named operations and nodes are gathered in members, and at
 * the end the tree is built from them. That order matters, as nodes look up the definitions and
 * operations read before them. Boolean nodes get their operands as mere names, so the caller has
 * to link the tree before using it.
 */
#include "ReadCFSTemplateFile.h"

#include <set>
#include <string_view>

#include "FindNamed.h"
#include "TrevalonXMLServices.h"
#include "ZOREnvironment.h"
#include "ZORFmTplBooleanNode.h"
#include "ZORFmTplCFENode.h"
#include "ZORIDOMNodeList.h"
#include "ZORTrace.h"

namespace {

constexpr const char* SchemaNamespace = "urn:trevalon:cfs-template";
constexpr const char* SchemaFile = "XMLData/TrevalonCFSTemplate.xsd";

// --- Values that attributes may have ---

template <class Value>
using Named = std::pair<std::string_view, Value>;

// Names are in capitals because Read puts the attribute in capitals before the lookup. The same
// holds for FuncBodyTypes and IconModes.
constexpr Named<ZORFmDesignMode> DesignModes[] = {{"HYBRIDBYSETTING", ZORFmDesignMode_HybridBySetting},
                                                  {"HYBRIDONLY", ZORFmDesignMode_HybridOnly},
                                                  {"NEVERHYBRID", ZORFmDesignMode_NeverHybrid}};

// The types of functional bodies, each with the startup that the library has for its main functional set.
constexpr Named<std::pair<ZORFmFuncBodyType, const char*>> FuncBodyTypes[] = {
    {"NONE", {ZORFmFuncBodyType_None, "MainFunctionalSet"}},
    {"SOLID", {ZORFmFuncBodyType_Solid, "MainFunctionalSetSolid"}},
    {"SURFACIC", {ZORFmFuncBodyType_Surfacic, "MainFunctionalSetQORGeom"}},
    {"OLD", {ZORFmFuncBodyType_Old, "MainFunctionalSetSolid"}}};

// In the order of ZORICFS::FuncBodyIconMode.
constexpr std::string_view IconModes[] = {
    "CFSVERSION_UPGRADED",           "IWO_CFSVERSION_UPGRADED",    "CFSVERSION_TOBEUPGRADE",
    "IWO_CFSVERSION_TOBEUPGRADE",    "PERFO_TOBEUPGRADE",          "IWO_PERFO_TOBEUPGRADE",
    "HD_CFSVERSION_UPGRADED",        "HD_IWO_CFSVERSION_UPGRADED", "HD_CFSVERSION_TOBEUPGRADE",
    "HD_IWO_CFSVERSION_TOBEUPGRADE", "HD_PERFO_TOBEUPGRADE",       "HD_IWO_PERFO_TOBEUPGRADE"};

// Looked up with the attribute as it is written, so here, and in BooleanTypes, capitals count:
// "prtcfe" is unknown.
constexpr Named<ZORFmCFEType> CFETypes[] = {{"PrtCFE", ZORFmCFEType_PrtCFE},
                                            {"DressupPrtCFE", ZORFmCFEType_DressupPrtCFE},
                                            {"LeafPrtCFE", ZORFmCFEType_LeafPrtCFE},
                                            {"QORToolCFE", ZORFmCFEType_QORToolCFE},
                                            {"QORGeomCFE", ZORFmCFEType_QORGeomCFE}};

constexpr Named<ZORMbiBooleanOperationType> BooleanTypes[] = {
    {"Add", ZORMbiBooleanOperationType_Add},
    {"Remove", ZORMbiBooleanOperationType_Remove},
    {"Intersection", ZORMbiBooleanOperationType_Intersection},
    {"Assemble", ZORMbiBooleanOperationType_Assemble},
    {"Surfacic_Positive_Positive_Side_Trim", ZORMbiBooleanOperationType_Surfacic_Positive_Positive_Side_Trim},
    {"Surfacic_Negative_Positive_Side_Trim", ZORMbiBooleanOperationType_Surfacic_Negative_Positive_Side_Trim},
    {"Surfacic_Positive_Negative_Side_Trim", ZORMbiBooleanOperationType_Surfacic_Positive_Negative_Side_Trim},
    {"Surfacic_Negative_Negative_Side_Trim", ZORMbiBooleanOperationType_Surfacic_Negative_Negative_Side_Trim},
    {"Surfacic_Positive_Positive_Side_Split",
     ZORMbiBooleanOperationType_Surfacic_Positive_Positive_Side_Split},
    {"Surfacic_Negative_Negative_Side_Split",
     ZORMbiBooleanOperationType_Surfacic_Negative_Negative_Side_Split}};

// Finds the value that has this name; an empty one when the name is unknown.
template <class Value, std::size_t Size>
Value ValueOf(const Named<Value> (&table)[Size], const ZORUnicodeString& name) {
  // The comparison is exact. An unknown name gives a value of zero, which Read, ReadFunctionalBody
  // and OperationOf test for with a plain "not".
  for (const auto& [valueName, value] : table) {
    if (valueName == name.GetText()) return value;
  }
  return Value{};
}

// Reads a colour, which is written as "red green blue alpha".
std::optional<ZORMbiColor> ColorOf(const ZORUnicodeString& text) {
  std::array<int, 4> parts{};
  std::string_view rest = text.GetText();
  // The first three parts end at a space and the last takes all that is left. "255 128 0 50" gives
  // 255, 128, 0 and 50, while "255 128 0" fails at the third part, as no space follows it.
  for (int& part : parts) {
    const bool isLast = &part == &parts.back();
    const std::size_t end = isLast ? rest.size() : rest.find(' ');
    if (end == std::string_view::npos) return std::nullopt;
    if (!ZORUnicodeString(rest.substr(0, end)).ConvertToNum(&part) || part < 0) return std::nullopt;
    rest.remove_prefix(isLast ? end : end + 1);
  }
  return ZORMbiColor(parts[0], parts[1], parts[2], parts[3]);
}

// --- The file ---

ZORUnicodeString AttributeOf(const ZORIDOMNode_var& element, const char* name) {
  ZORUnicodeString value;
  TrevalonXMLServices::GetNodeAttribute(element, name, value);
  return value;
}

ZORUnicodeString CapitalAttribute(const ZORIDOMNode_var& element, const char* name) {
  ZORUnicodeString value = AttributeOf(element, name);
  value.ToUpper();
  return value;
}

// Null when there is no such child; Read relies on this to notice that a required part is absent.
ZORIDOMNode_var ChildNamed(const ZORIDOMNode_var& element, const char* name) {
  ZORIDOMNode_var child;
  TrevalonXMLServices::GetFirstChildNode(element, name, child);
  return child;
}

template <class Handle>
void ForEachChild(const ZORIDOMNode_var& element, Handle&& handle) {
  ZORIDOMNodeList_var children;
  int count = 0;
  // A null element counts as one without children, so lists that may be absent, such as
  // BOOLEANDEFINITIONS and ICONS, need no test by the caller.
  if (!element || Failed(element->GetChildNodes(children))) return;
  children->GetLength(count);
  for (int index = 0; index < count; ++index) {
    ZORIDOMNode_var child;
    // Children are handled in the order of the document. The handler can't stop the loop, so one
    // that finds a fault has to keep it in a variable of its own, as CheckNames does.
    if (Succeeded(children->Item(index, child))) handle(child);
  }
}

template <class Handle>
void ForEachChild(const ZORIDOMNode_var& element, const char* name, Handle&& handle) {
  ForEachChild(element, [&](const ZORIDOMNode_var& child) {
    if (TrevalonXMLServices::IsAValidNode(child, name)) handle(child);
  });
}

class TemplateReader {
 public:
  TemplateReader(const ZORUnicodeString& path, const ZORIDOMNode_var& root) : m_path(path), m_root(root) {}

  // Call it once for each reader: at the end it moves the gathered definitions and nodes out of
  // the members. The tree is assigned only when everything has been accepted.
  HRESULT Read(ZORFmTplCFSTreeManager_var& tree) {
    const ZORIDOMNode_var parameters = ChildNamed(m_root, "CFSPARAMETERS");
    const ZORIDOMNode_var elements = ChildNamed(m_root, "CFES"), nodes = ChildNamed(m_root, "NODES");
    if (!parameters || !elements || !nodes) {
      return Refuse(m_root, "a template has CFSPARAMETERS, CFES and NODES");
    }
    ZORFmTplParameters settings{AttributeOf(parameters, "CLIENT_ID"),
                                ValueOf(DesignModes, CapitalAttribute(parameters, "DESIGN_MODE")),
                                ReadFunctionalBody(ChildNamed(m_root, "FUNCTIONALBODY"))};
    // A value of zero means that the table has no such name, so an empty DESIGN_MODE is refused
    // too.
    if (!settings.designMode) return Refuse(parameters, "the DESIGN_MODE is unknown");
    // Elements are compared as written and operations in capitals: "Rib" and "RIB" may both be
    // elements, but not both operations. Boolean nodes later search for their operation by an
    // alias in capitals, and would confuse the two.
    if (Failed(CheckNames(elements, "CFE", AttributeOf))) return E_FAIL;
    if (Failed(CheckNames(nodes, "BOOLEANNODE", CapitalAttribute))) return E_FAIL;

    // Definitions and named operations must be complete before the first node is read, because
    // AddCFENode and OperationOf search them.
    ForEachChild(elements, "CFE", [&](const ZORIDOMNode_var& element) { AddCFEDefinition(element); });
    ForEachChild(ChildNamed(m_root, "BOOLEANDEFINITIONS"), "BOOLEANDEFINITION",
                 [&](const ZORIDOMNode_var& element) {
                   m_operations.emplace_back(AttributeOf(element, "NAME"), ReadOperation(element));
                 });
    // One pass handles both kinds of node, so that m_nodes keeps them in the order of the file.
    ForEachChild(nodes, [&](const ZORIDOMNode_var& element) {
      if (TrevalonXMLServices::IsAValidNode(element, "BOOLEANNODE")) AddBooleanNode(element);
      if (TrevalonXMLServices::IsAValidNode(element, "CFENODE")) {
        AddCFENode(AttributeOf(element, "NAME"), AttributeOf(element, "CHILD"), PlaceOf(element));
      }
    });
    tree = ZORFmTplCFSTreeManager_var::Adopt(new ZORFmTplCFSTreeManager(
        m_path, std::move(settings), std::move(m_definitions), std::move(m_nodes)));
    return S_OK;
  }

 private:
  // Refuses two elements, or two operations, of the same name, as they are found again by their names. Names
  // of operations must differ in more than capitals.
  HRESULT CheckNames(const ZORIDOMNode_var& list, const char* kind, decltype(AttributeOf)& nameOf) const {
    HRESULT result = S_OK;
    std::set<std::string> names;
    ForEachChild(list, kind, [&](const ZORIDOMNode_var& element) {
      // The insertion tells whether the name is new. The walk goes on after a duplicate, so the
      // trace names each of them: three equal names give two messages. Two empty names are
      // duplicates as well.
      if (names.insert(nameOf(element, "NAME").GetText()).second) return;
      result = Refuse(element, "another " + ZORUnicodeString(kind) + " has the same NAME");
    });
    return result;
  }

  static std::optional<ZORFmTplFunctionalBody> ReadFunctionalBody(const ZORIDOMNode_var& element) {
    const auto [type, ownStartup] = ValueOf(FuncBodyTypes, CapitalAttribute(element, "TYPE"));
    // Without a known TYPE the template has no functional body; this doesn't refuse the file.
    if (!type) return std::nullopt;
    ZORFmTplFunctionalBody body{type, AttributeOf(element, "CATALOG"), AttributeOf(element, "STARTUP"), {}};
    // Unless the file tells catalog and startup, the catalog is that of the library.
    if (body.catalog.IsEmpty() || body.startup.IsEmpty()) body.catalog = "TrevalonFeatures.feat";
    // Must follow the test above, which would otherwise no longer see that the startup was empty.
    // A SOLID body with a CATALOG but no STARTUP ends up with the catalog of the library and
    // "MainFunctionalSetSolid"; one with only a STARTUP keeps that and gets the catalog of the
    // library.
    if (body.startup.IsEmpty()) body.startup = ownStartup;
    // Later icons replace earlier ones. So an icon for ALL has to come first, and those for single
    // modes after it, or it overwrites them.
    ForEachChild(ChildNamed(element, "ICONS"), "ICON", [&](const ZORIDOMNode_var& icon) {
      const ZORUnicodeString name = AttributeOf(icon, "NAME"), mode = CapitalAttribute(icon, "MODE");
      if (name.IsEmpty()) return;
      if (mode == "ALL") return body.icons.fill(name);
      // The position in IconModes is the index into the icons: HD_PERFO_TOBEUPGRADE is found at 10
      // and sets icon 10.
      const auto* const iconMode = std::find(std::begin(IconModes), std::end(IconModes), mode.GetText());
      // An icon with an unknown mode is taken for the first mode.
      body.icons[iconMode == std::end(IconModes) ? 0 : static_cast<std::size_t>(iconMode - IconModes)] = name;
    });
    return body;
  }

  void AddCFEDefinition(const ZORIDOMNode_var& element) {
    const ZORUnicodeString operand = AttributeOf(element, "NAME");
    std::optional<ZORFmBehaviorColor> behaviour;
    // The colour is optional. One that is absent or can't be read leaves the definition without a
    // behaviour colour, and the file is still accepted.
    if (const auto colour = ColorOf(AttributeOf(element, "COLOR")); colour)
      behaviour.emplace(operand, *colour);
    m_definitions.push_back(ZORFmTplCFEDefinition_var::Adopt(
        new ZORFmTplCFEDefinition(operand, ValueOf(CFETypes, AttributeOf(element, "TYPE")), behaviour)));
  }

  // Serves both BOOLEANDEFINITION and BOOLEANNODE, which use the same three attributes. A TYPE
  // that isn't in the table leaves the type at zero.
  static ZORFmTplBooleanNode::Operation ReadOperation(const ZORIDOMNode_var& element) {
    return {ValueOf(BooleanTypes, AttributeOf(element, "TYPE")), AttributeOf(element, "CATALOG"),
            AttributeOf(element, "STARTUP")};
  }

  // The TYPE of a node is a type of operation, or the name of a BOOLEANDEFINITION, which then tells the whole
  // operation.
  ZORFmTplBooleanNode::Operation OperationOf(const ZORIDOMNode_var& node) const {
    const ZORUnicodeString type = AttributeOf(node, "TYPE");
    const ZORFmTplBooleanNode::Operation own = ReadOperation(node);
    const auto defined = std::find_if(m_operations.begin(), m_operations.end(),
                                      [&](const auto& definition) { return definition.first == type; });
    // A known type wins over a definition of the same name. With TYPE "Add" the node's own
    // attributes count; with TYPE "MyTrim" and a definition of that name, the node's CATALOG and
    // STARTUP are ignored in favour of those defined. Of several definitions with one name, the
    // first is taken.
    return own.type || type.IsEmpty() || defined == m_operations.end() ? own : defined->second;
  }

  void AddBooleanNode(const ZORIDOMNode_var& element) {
    const ZORUnicodeString name = AttributeOf(element, "NAME"), place = PlaceOf(element);
    AddCFENode(AttributeOf(element, "PARENT"), name, place);  // the element that holds the operation, if any
    m_nodes.push_back(ZORFmTplNode_var::Adopt(
        new ZORFmTplBooleanNode(name, place, OperationOf(element), AttributeOf(element, "FIRST_OPERAND"),
                                AttributeOf(element, "SECOND_OPERAND"))));
  }

  void AddCFENode(const ZORUnicodeString& operand, const ZORUnicodeString& child,
                  const ZORUnicodeString& place) {
    // An empty operand finds nothing, so a BOOLEANNODE without PARENT adds no element node here.
    // An unknown operand is passed over in the same way.
    ZORFmTplCFEDefinition* const definition = FindNamed(m_definitions, operand);
    if (definition) m_nodes.emplace_back(&definition->MakeNode(child, place));
  }

  // Gives for example "path:12". Nodes keep this text too, so that faults found after reading can
  // still name the line.
  ZORUnicodeString PlaceOf(const ZORIDOMNode_var& element) const {
    int line = 0;
    element->GetLineNumber(line);
    return m_path + ":" + std::to_string(line);
  }

  // Returns the failure, so that a caller can trace and leave in one statement.
  HRESULT Refuse(const ZORIDOMNode_var& element, const ZORUnicodeString& fault) const {
    ZORTrace(ZORTraceKind::Error, PlaceOf(element) + ": " + fault);
    return E_FAIL;
  }

  ZORUnicodeString m_path;
  ZORIDOMNode_var m_root;
  ZORFmTplCFSTreeManager::CFEDefinitions m_definitions;
  // Needed only while nodes are read: OperationOf copies what it finds into the node, and the tree
  // never gets this list.
  std::vector<std::pair<ZORUnicodeString, ZORFmTplBooleanNode::Operation>> m_operations;
  ZORFmTplCFSTreeManager::Nodes m_nodes;
};

}  // namespace

HRESULT ReadCFSTemplateFile(const ZORUnicodeString& path, ZORFmTplCFSTreeManager_var& tree) {
  // Cleared first, so that after a failure the caller doesn't go on with an older tree.
  tree = nullptr;
  ZORUnicodeString schema;  // stays empty when there is none: then the file isn't validated
  ZORGetFilePathFromOfficialVariable("ZORInstallPath", SchemaFile, schema);
  ZORIDOMNode_var root;
  if (Failed(TrevalonXMLServices::GetRootNode(path, root, SchemaNamespace, schema))) return E_FAIL;
  return TemplateReader(path, root).Read(tree);
}
