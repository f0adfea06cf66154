/*
 * Checks how a combining shape is filled from its template: which elements and operations are
 * made, how they are nested, and what the template tells about the functional body, the design
 * mode and colours. Most tests write a template file first, then add a combining shape of the test
 * type and load it. The file is shared between them, so each test writes its own content before it
 * reads. Tests of refused templates compare the number of features before and after, to show that
 * nothing half made remains.
 */
#include <fstream>

#include "Elements.h"
#include "ScratchFolder.h"
#include "TrevalonBooleanOperationCFSInternalServices.h"
#include "TrevalonCFSInternalServices.h"
#include "TrevalonContributionServices.h"
#include "TrevalonFunctionalToolInternalServices.h"
#include "ZORError.h"
#include "ZORFmBehaviorColor.h"
#include "ZORGetUniqueIdentifier.h"
#include "ZORICFS.h"
#include "ZORLastError.h"
#include "ZORMbiErrorServices.h"

namespace {

using Operations = TrevalonBooleanOperationCFSInternalServices;

class Template : public Elements {
 protected:
  // Puts an operation into one line, such as "Whole: 1 A": its alias, the number of its type (1
  // adds, 2 removes) and the name of its second operand. The codes of the services aren't looked
  // at, as a failure shows up in the text.
  static std::string Describe(const ZORISpecObject_var& operation) {
    ZORMbiBooleanOperationType type = ZORMbiBooleanOperationType_None;
    Operations::GetBooleanOperationType(operation, type);
    ZORISpecObject_var second;
    Operations::GetSecondOperandBO(operation, &second.Receive());
    return AliasOf(operation) + ": " + std::to_string(type) + " " +
           TrevalonCFEServices::GetCFEOperandName(second).GetText();
  }
};

// This and TwoElements are plain pointers, which can't be added to each other, so one side of each
// concatenation is turned into a std::string.
constexpr const char* Parameters = "<CFSPARAMETERS DESIGN_MODE='NeverHybrid'/>";
// A has no colour and B has one; the test on colours relies on this difference.
constexpr const char* TwoElements =
    "<CFES><CFE NAME='A' TYPE='PrtCFE'/><CFE NAME='B' TYPE='LeafPrtCFE' COLOR='1 2 3 4'/></CFES>";

TEST_F(Template, FillsACombiningShapeOnce) {
  const ZORISpecObject_var cfs = AddThinCFS();
  ASSERT_EQ(Load(cfs), S_OK);
  EXPECT_TRUE(GetCFE(cfs, "Added"));
  EXPECT_TRUE(GetCFE(cfs, "Removed"));
  const auto operations = GetOperations(cfs);
  // ASSERT, because the lines below read both entries.
  ASSERT_EQ(operations.Size(), 2);
  EXPECT_EQ(Describe(operations[1]), "All that is added: 1 Added");
  EXPECT_EQ(Describe(operations[2]), "Less what is removed: 2 Removed");
  ZORBaseUnknown_var next;
  // The operations form a chain in which the first leads to the second, so the last one holds the
  // whole result.
  TrevalonBasicServices::GetNextShape(operations[1], &next.Receive());
  EXPECT_EQ(next, operations[2]);

  const int features = CountFeatures();
  // Loading a filled combining shape succeeds and does nothing: the equal count shows that neither
  // elements nor operations are made twice.
  EXPECT_EQ(Load(cfs), S_OK);
  EXPECT_EQ(CountFeatures(), features);
}

TEST_F(Template, OfAPlanCombinesNothing) {
  const ZORISpecObject_var cfs = AddCFS("PlanPrtCFS", "Plans.feat");
  // Goes through Init(), not Load(): a plan gets both of its elements there, but no operation and
  // no type of body.
  ASSERT_EQ(ZORICFS_var(cfs)->Init(nullptr), S_OK);
  EXPECT_TRUE(GetCFE(cfs, "Added") && GetCFE(cfs, "Removed"));
  EXPECT_EQ(GetOperations(cfs).Size(), 0);
  ZORFmFuncBodyType type{};
  EXPECT_EQ(ZORICFS_var(cfs)->GetFuncBodyType(type), S_OK);
  EXPECT_EQ(type, ZORFmFuncBodyType_None);
}

// There are twelve modes for icons, from 0 on. An icon with an unknown mode is taken for mode 0.
TEST_F(Template, TellsAboutTheFunctionalBody) {
  // Values are written here in lower case or in unusual order on purpose: 'hybridonly' and 'old'
  // have to be recognised whatever their case.
  testtemplate::WriteContent(
      std::string("<CFSPARAMETERS DESIGN_MODE='hybridonly'/>"
                  "<FUNCTIONALBODY TYPE='old' CATALOG='C.feat' STARTUP='S'><ICONS>"
                  "<ICON MODE='all' NAME='I_Any'/><ICON MODE='PERFO_TOBEUPGRADE' NAME='I_Four'/>"
                  "<ICON MODE='unheard of' NAME='I_Zero'/></ICONS></FUNCTIONALBODY>") +
      TwoElements + "<NODES/>");
  const ZORICFSTemplate_var described(AddTemplateCFS());
  ZORFmDesignMode mode{};
  ZORFmFuncBodyType type{};
  ZORUnicodeString catalog, startup;
  EXPECT_EQ(described->GetDesignMode(mode), S_OK);
  EXPECT_EQ(mode, ZORFmDesignMode_HybridOnly);
  EXPECT_EQ(described->GetFunctionalBodyType(type), S_OK);
  EXPECT_EQ(type, ZORFmFuncBodyType_Old);
  EXPECT_EQ(described->GetFunctionalBodyStartupData(catalog, startup), S_OK);
  EXPECT_EQ((catalog + "/" + startup).GetText(), "C.feat/S");
  // The first pair is spelled out to give the list its element type; the rest are converted to it.
  // 'all' is mode 1 and PERFO_TOBEUPGRADE is mode 4, while 12 is one past the last mode and has no
  // icon.
  for (const auto& [icon, expected] : {std::pair(0, "I_Zero"), {1, "I_Any"}, {4, "I_Four"}, {12, ""}}) {
    // Starts with a text, so that the case of mode 12 shows that the name is really emptied and
    // not just left alone.
    ZORUnicodeString name = "before";
    EXPECT_EQ(described->GetFunctionalBodyIconName(static_cast<ZORICFS::FuncBodyIconMode>(icon), name), S_OK);
    EXPECT_EQ(name.GetText(), expected) << icon;
  }
}

// A catalog counts only together with a startup.
TEST_F(Template, NeedsOnlyToTellTheKindOfTheFunctionalBody) {
  // Without a startup the type chooses one, and OLD gets the same as SOLID. In the second case
  // 'C.feat' is ignored for lack of a startup; in the last, the given startup goes with the
  // default catalog.
  for (const auto& [told, expected] :
       {std::pair("TYPE='SOLID'", "TrevalonFeatures.feat/MainFunctionalSetSolid"),
        {"TYPE='surfacic' CATALOG='C.feat'", "TrevalonFeatures.feat/MainFunctionalSetQORGeom"},
        {"TYPE='NONE'", "TrevalonFeatures.feat/MainFunctionalSet"},
        {"TYPE='OLD'", "TrevalonFeatures.feat/MainFunctionalSetSolid"},
        {"TYPE='SOLID' STARTUP='S'", "TrevalonFeatures.feat/S"}}) {
    SCOPED_TRACE(told);
    testtemplate::WriteContent(Parameters + ("<FUNCTIONALBODY " + std::string(told)) + "/>" + TwoElements +
                               "<NODES/>");
    ZORUnicodeString catalog, startup;
    EXPECT_EQ(ZORICFSTemplate_var(AddTemplateCFS())->GetFunctionalBodyStartupData(catalog, startup), S_OK);
    EXPECT_EQ((catalog + "/" + startup).GetText(), expected);
  }
}

TEST_F(Template, ForHybridDesignNamesItsSwitch) {
  testtemplate::WriteContent(std::string("<CFSPARAMETERS DESIGN_MODE='hybridonly'/>") + TwoElements +
                             "<NODES/>");
  ZORMbiToolType tool{};
  EXPECT_EQ(TrevalonFunctionalToolInternalServices::GetToolTypeFatherAuthorizedByCFS(
                AddTemplateCFS(), "", ZORFmResultType_Solid, tool),
            E_FAIL);
  // Read right after the refusal, before another call can put a later error in its place.
  const std::string told = ZORLastError::Latest()->GetNLSMessage().GetText();
  EXPECT_NE(told.find("\"TestTemplateCFS\" are made for hybrid design"), std::string::npos) << told;
}

TEST_F(Template, StoresTheColoursOfNewElements) {
  testtemplate::WriteContent(Parameters + std::string(TwoElements) +
                             "<NODES><CFENODE NAME='A'/><CFENODE NAME='B'/></NODES>");
  const ZORISpecObject_var cfs = AddTemplateCFS();
  ASSERT_EQ(Load(cfs), S_OK);
  ZORListPtrZORFmBehaviorColor colours;
  TrevalonCFSInternalServices::GetListOfColorsForOperands(cfs, colours);
  // A has no colour to store, so one entry is expected for two elements. ASSERT also keeps the
  // lines below from reading an entry that isn't there.
  ASSERT_EQ(colours.Size(), 1);
  EXPECT_EQ(colours[1]->ToString().GetText(), "1;1 2 3 4;B");
  // The list holds bare pointers and doesn't free them, so the test deletes the entry itself.
  delete colours[1];
}

// An operation may lie in an element, and combine elements that have no node of their own.
TEST_F(Template, NestsOperations) {
  // 'Without' is a defined name for 'Remove', so Inner is expected to have type 2. A is named as
  // an operand by Whole and as the parent by Inner, yet neither element has a CFENODE.
  testtemplate::WriteContent(
      Parameters + std::string(TwoElements) +
      "<BOOLEANDEFINITIONS><BOOLEANDEFINITION NAME='Without' TYPE='Remove'/></BOOLEANDEFINITIONS>"
      "<NODES>"
      "<BOOLEANNODE NAME='Whole' TYPE='Add' SECOND_OPERAND='A'/>"
      "<BOOLEANNODE NAME='Inner' TYPE='Without' SECOND_OPERAND='B' PARENT='A'/>"
      "</NODES>");
  const ZORISpecObject_var cfs = AddTemplateCFS();
  ASSERT_EQ(Load(cfs), S_OK);
  const auto operations = GetOperations(cfs);
  ASSERT_EQ(operations.Size(), 2);
  EXPECT_EQ(Describe(operations[1]), "Whole: 1 A");
  EXPECT_EQ(Describe(operations[2]), "Inner: 2 B");
  // PARENT puts the operation into the element A itself, not next to it.
  EXPECT_EQ(FatherOf(operations[2]), GetCFE(cfs, "A"));
}

// Operations on surfaces form no chain of shapes, so an update of the combining shape has to build them
// itself.
TEST_F(Template, OfSurfacesHasItsOperationsBuilt) {
  testtemplate::WriteContent(
      std::string(Parameters) +
      "<CFES><CFE NAME='A' TYPE='QORGeomCFE'/><CFE NAME='B' TYPE='QORGeomCFE'/></CFES><NODES>"
      "<BOOLEANNODE NAME='Joined' TYPE='Add' FIRST_OPERAND='A' SECOND_OPERAND='B'"
      " CATALOG='TrevalonFeatures.feat' STARTUP='BooleanOperationQORGeomCFS'/></NODES>");
  const ZORISpecObject_var cfs = AddTemplateCFS();
  ASSERT_EQ(Load(cfs), S_OK);
  const auto operations = GetOperations(cfs);
  ASSERT_EQ(operations.Size(), 1);
  // Loading makes the operation without building it. Were it up to date already, the check after
  // the update would prove nothing.
  EXPECT_FALSE(operations[1]->IsUpToDate(nullptr));
  cfs->Update(nullptr);
  EXPECT_TRUE(operations[1]->IsUpToDate(nullptr));
}

// An operation that lies in an element is found again, even when no other operation combines this element.
TEST_F(Template, FindsItsOperationsInAReopenedPart) {
  testtemplate::WriteContent(Parameters + std::string(TwoElements) +
                             "<NODES><BOOLEANNODE NAME='Inner' TYPE='Remove' SECOND_OPERAND='B' PARENT='A'/>"
                             "</NODES>");
  const ZORISpecObject_var cfs = AddTemplateCFS();
  ASSERT_EQ(Load(cfs), S_OK);
  // The handle `cfs` belongs to the document that is closed below; the identifier is what finds
  // the same feature in the reopened one.
  const unsigned int identifier = ZORGetUniqueIdentifier(cfs);
  const int features = CountFeatures();

  const ScratchFolder folder;
  const std::string path = folder / "operations.part";
  ZORUnicodeString reason;
  ASSERT_EQ(m_document->SaveAs(path, reason), S_OK) << reason.GetText();
  // Closed before it is opened again, so that the operations have to come from the file.
  m_document->Close();
  ASSERT_EQ(ZORDocument::Open(path, m_document, reason), S_OK) << reason.GetText();
  // A search that missed the operation inside A would make a second one here, and the count would
  // rise.
  EXPECT_EQ(Load(m_document->FindFeature(identifier)), S_OK);
  EXPECT_EQ(CountFeatures(), features);
}

TEST_F(Template, RefusesWhatItCantUseAndLeavesNothingBehind) {
  struct Case {
    const char* nodes;
    const char* told;  // what the trace tells after the path
    const char* elements = TwoElements;
  };
  const Case cases[] = {
      {"<BOOLEANNODE NAME='X' TYPE='Add' SECOND_OPERAND='X'/>", ":3: \"X\" would contain itself"},
      {"<BOOLEANNODE NAME='X' TYPE='Add' FIRST_OPERAND='Y'/>\n"
       "<BOOLEANNODE NAME='Y' TYPE='Add' FIRST_OPERAND='X'/>",
       ":4: \"X\" would contain itself"},
      {"<BOOLEANNODE NAME='X' TYPE='Add' SECOND_OPERAND='A' PARENT='A'/>", ":3: \"A\" would contain itself"},
      {"<BOOLEANNODE NAME='X' TYPE='Add' SECOND_OPERAND='Nobody'/>",
       ":3: the operand \"Nobody\" is neither a free node nor an element"},
      {"<CFENODE NAME='A' CHILD='Nobody'/>", ":3: there is no free node \"Nobody\""},
      {"<CFENODE NAME='B'/><BOOLEANNODE NAME='X' TYPE='Mix' SECOND_OPERAND='A'/>",
       ":3: the operation \"X\" can't be made"},
      {"<BOOLEANNODE NAME='X' TYPE='Add' SECOND_OPERAND='A'/>\n"
       "<BOOLEANNODE NAME='x' TYPE='Remove' SECOND_OPERAND='B'/>",
       ":4: another BOOLEANNODE has the same NAME"},
      {"<CFENODE NAME='A'/>", ":3: another CFE has the same NAME",
       "\n<CFES><CFE NAME='A' TYPE='PrtCFE'/><CFE NAME='A' TYPE='LeafPrtCFE'/></CFES>"},
      {"<UNHEARDOF/>", "Line 3"},
      {"<CFENODE", "Line 3"},
  };
  // Lives outside the loop, as the last refused combining shape is loaded once more at the end.
  ZORISpecObject_var cfs;
  for (const Case& refused : cases) {
    cfs = AddTemplateCFS();
    // Counted after the combining shape is added, so that only what Load() makes can change the
    // number.
    const int features = CountFeatures();
    const std::string path = testtemplate::WriteContent(Parameters + std::string(refused.elements) +
                                                        "<NODES>\n" + refused.nodes + "</NODES>");
    // Starts before Load() and ends with the round, so the text searched below belongs to this
    // case.
    const Traces traces;
    EXPECT_EQ(Load(cfs), E_FAIL) << refused.nodes;
    EXPECT_NE(traces.GetText().find(path), std::string::npos) << traces.GetText();
    EXPECT_NE(traces.GetText().find(refused.told), std::string::npos) << traces.GetText();
    EXPECT_EQ(CountFeatures(), features) << refused.nodes;
  }
  // A repaired file is read by the next call.
  testtemplate::WriteContent(Parameters + std::string(TwoElements) + "<NODES><CFENODE NAME='A'/></NODES>");
  // This is the same combining shape that was just refused: a refusal must not be remembered.
  EXPECT_EQ(Load(cfs), S_OK);
  EXPECT_TRUE(GetCFE(cfs, "A"));
}

TEST_F(Template, RefusedLeavesTheDesignerAMessage) {
  // The end tag of NODES isn't closed, so the template can't be read at all.
  testtemplate::WriteContent(Parameters + std::string(TwoElements) + "<NODES><CFENODE/></NODES");
  const ZORISpecObject_var cfs = AddTemplateCFS(), prism = Make("PrismSpecification", "Prisms.feat");
  // Nothing loads the template beforehand; contributing needs its elements, and so meets the
  // broken file.
  EXPECT_TRUE(
      Failed(TrevalonContributionServices::ManageContributions(ZORICFS_var(cfs), prism, Names({"A", "B"}))));
  const auto error = ZORLastError::Of(E_FAIL);
  // ASSERT, because the next line reads from the error.
  ASSERT_TRUE(error);
  EXPECT_STREQ(error->GetMsgId(), "ZORFmERR_0102");
  // The error was expected, so it is cleared and can't be taken for one of a later call.
  ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
}

TEST_F(Template, ReadsNoOtherFile) {
  const ScratchFolder folder;
  const std::string other = folder / "nodes.xml";
  // The stream is a temporary that closes at the end of this statement, so the file is complete
  // before anything could read it. Its one node would be valid in the template and would make the
  // element A.
  std::ofstream(other) << "<CFENODE xmlns='urn:trevalon:cfs-template' NAME='A'/>";
  // Writes the whole document rather than just its content, since a DOCTYPE has to stand before
  // the root element.
  testtemplate::Write("<!DOCTYPE CFSTEMPLATE [<!ENTITY other SYSTEM '" + other + "'>]>\n" +
                      "<CFSTEMPLATE xmlns='urn:trevalon:cfs-template'>" + Parameters + TwoElements +
                      "<NODES>&other;</NODES></CFSTEMPLATE>");
  const Traces traces;
  const ZORISpecObject_var cfs = AddTemplateCFS();
  // The code isn't checked: the template may be refused or read without the entity, as long as A
  // isn't made from the other file.
  Load(cfs);
  EXPECT_FALSE(GetCFE(cfs, "A"));
}

}  // namespace
