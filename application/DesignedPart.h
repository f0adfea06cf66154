// A part with a functional body, as a designer's program makes it through the library's interfaces:
//
//   DesignedPart part;
//   ZORISpecObject_var plate = part.AddBlock("Plate", {100, 60, 10}, {0, 0, 0});
//   part.AddBlock("Slot", {40, 10, 40}, {50, 10, -10}, operand::Removed);
//   std::string trouble = part.Update();
//
// Where a body can be left out, the first one is taken, except when something is copied or pasted. More
// bodies are made and filled like this:
//
//   ZORISpecObject_var lid = part.AddBody();
//   part.AddBlock("Cover", {100, 60, 2}, {0, 0, 10}, operand::Added, lid);
#pragma once

#include <string>
#include <utility>
#include <vector>

#include "Operands.h"
#include "OwnedDocument.h"
#include "ZORFmFunctionalImportContext.h"
#include "ZORIFunctionalBody.h"

class ZORBody;
class ZORIBRepAccess;
class ZORPathElement;

// The type of a body's combining shape, which decides what specifications can do there, and its catalog.
struct BodyType {
  const char* shape = "ThinPrtCFS";
  const char* catalog = "ZORWNTCFS.feat";
};
inline constexpr BodyType DressedBody{"DressedPrtCFS", "Chamfers.feat"};  // its solid can have chamfers

// The types that make up a dress-up, all from one catalog: the specification, the input that its designer
// gives, and the element that cuts the solid.
struct DressupType {
  const char* catalog = "Chamfers.feat";
  const char* specification = "ChamferSpecification";
  const char* input = "ChamferInput";
  const char* element = "ChamferElement";
};

struct Triple {
  double x, y, z;
};

// An operation that is refused leaves the part as it was, and raises an error that tells why: a
// std::runtime_error, or the ZORError that a class of an application has raised.
class DesignedPart {
 public:
  // Makes a part with a functional body. Refused when the host can't make it.
  explicit DesignedPart(const BodyType& type = {});
  // Opens a saved part. Refused when it can't be opened, or has no functional body.
  explicit DesignedPart(const std::string& path);
  DesignedPart(const DesignedPart&) = delete;
  DesignedPart& operator=(const DesignedPart&) = delete;

  ZORISpecObject_var AddBody(const BodyType& type = {});
  // The functional bodies, in the order in which they were made.
  std::vector<ZORISpecObject_var> ListBodies() const;

  // Adds a specification to a body or set, with a solid result for each of its operands. `operand` is what
  // the designer chooses in the attribute "Operand"; null for types that have no such choice.
  ZORISpecObject_var AddSpecification(const char* type, const char* catalog, const char* name,
                                      const char* operand, const ZORISpecObject_var& father = {});
  ZORISpecObject_var AddBlock(const char* name, const Triple& size, const Triple& corner,
                              const char* operand = operand::Added, const ZORISpecObject_var& father = {});
  // Adds a chamfer to the first body. The edge must have been picked on the solid of that body.
  ZORISpecObject_var AddChamfer(const char* name, const ZORHandle<ZORIBRepAccess>& edge, double width,
                                const DressupType& type = {});
  // Lets the chamfer cut this edge in place of its old one.
  static void SetEdge(const ZORISpecObject_var& chamfer, const ZORHandle<ZORIBRepAccess>& edge);
  // Adds a prism that takes the place of other blocks, once Modify has told it which.
  ZORISpecObject_var AddModifier(const char* name, const Triple& size, const Triple& corner,
                                 const ZORISpecObject_var& father = {});
  // Lets the modifier take the place of the block. Either of them may refuse. When the block is modified
  // already, the new modifier usually modifies the last of its modifiers.
  static void Modify(const ZORISpecObject_var& block, const ZORISpecObject_var& modifier);
  static void SetSize(const ZORISpecObject_var& block, const Triple& size);
  static void SetHeight(const ZORISpecObject_var& block, double height);
  static void SetCorner(const ZORISpecObject_var& block, const Triple& corner);
  static void SetOperand(const ZORISpecObject_var& block, const char* operand);
  static void SetActive(const ZORISpecObject_var& block, bool active);
  // Makes updates build the block after the other one; null ends that.
  static void SetNeeded(const ZORISpecObject_var& block, const ZORISpecObject_var& other);
  static void Remove(const ZORISpecObject_var& feature);

  // Picks the face (2), edge (1) or corner (0) of the first body's solid whose middle is nearest to the
  // point. Null while the body has no solid, or is switched off.
  ZORHandle<ZORIBRepAccess> Pick(int dimension, const Triple& middle) const;
  // Keeps a selection in the block, and makes updates build the block after what was selected. The block then
  // no longer waits for what an earlier Keep or SetNeeded has named. `how` has bits of ZORMfFeaturization.
  static ZORISpecObject_var Keep(const ZORHandle<ZORIBRepAccess>& picked, unsigned long how,
                                 const ZORISpecObject_var& block);
  // Finds the edges that a kept selection stands for at the moment. Answers both ends of each.
  static std::vector<std::pair<Triple, Triple>> FindEdges(const ZORISpecObject_var& selection);

  // Adds a partial result: a feature that shows what all blocks of one operand make together in a body, or
  // what a single block makes.
  ZORISpecObject_var AddSubResult(const char* operand, const ZORISpecObject_var& bodyOrBlock = {});

  // Starts local work on these blocks, which lie in one body: the other blocks of this body become ghosts.
  // With a body in place of blocks, nothing in that body is a ghost afterwards; with an empty list, nothing
  // in the first body.
  void WorkOn(const std::vector<ZORISpecObject_var>& blocks);

  // Adds a set to a body, or to another set.
  ZORISpecObject_var AddSet(const ZORISpecObject_var& father = {});
  // Moves the block into a set or body, also from another functional body.
  static void MoveInto(const ZORISpecObject_var& set, const ZORISpecObject_var& block);
  // Moves the block before the reference. Both must have the same father.
  static void MoveBefore(const ZORISpecObject_var& reference, const ZORISpecObject_var& block);
  // Removes the set; its content takes its place.
  static void Dissolve(const ZORISpecObject_var& set);

  // Copies features of this or another part into a body or set of this part, and answers the copies. Without
  // destination they go into the current body, which is mostly the last one that was added. If there is none,
  // they go into a new body. The copy of a whole body is a new body.
  std::vector<ZORISpecObject_var> Copy(const std::vector<ZORISpecObject_var>& features,
                                       const ZORISpecObject_var& destination = {});
  // Copies features as results: they become imports in the body of the destination or, without one, in the
  // current body (see Copy). When a body is pasted into itself, the import goes into a new one. The imports
  // follow their sources, unless `linked` is false.
  std::vector<ZORISpecObject_var> CopyAsResult(const std::vector<ZORISpecObject_var>& features,
                                               const ZORISpecObject_var& destination = {},
                                               bool linked = true);
  // FillClipboard and Paste copy in two steps; the clipboard keeps its content when the part is closed. Cut
  // fills the clipboard, too, and removes the features with their partial results. Paste brings both back.
  static void FillClipboard(const std::vector<ZORISpecObject_var>& features);
  static void Cut(const std::vector<ZORISpecObject_var>& features);
  std::vector<ZORISpecObject_var> Paste(const ZORISpecObject_var& destination = {});

  // Imports a body, set or block, also of another part, into a body of this part, or into the first one when
  // the destination is null. When a body is imported into itself, the import goes into a new one. Answers the
  // import. When linked, it follows its source with each update, as long as the source is open and up to
  // date.
  ZORISpecObject_var Import(const ZORISpecObject_var& source, const ZORISpecObject_var& destination = {},
                            bool linked = true, ZORFmFunctionalImportContext options = {});
  // Imports what was selected through an assembly: the paths lead from the assembly to source and
  // destination.
  static ZORISpecObject_var ImportAlong(ZORPathElement& source, ZORPathElement& destination,
                                        bool linked = true, ZORFmFunctionalImportContext options = {});
  // Publishes the feature under this name, with a number if another publication has the name. Others may then
  // import it even if they take only published features.
  static void Publish(const ZORISpecObject_var& feature, const char* name);

  // Makes a template from copies of the blocks. The template itself does nothing to the solid. Instantiate
  // makes specifications from it, in any part, with new copies of the blocks inside.
  static ZORISpecObject_var MakeTemplate(const char* name, const std::vector<ZORISpecObject_var>& blocks);
  // Makes a specification from a template, in a body or set. `inputs` are features of this part. They take
  // the places of the features that the blocks of the template need, in the same order.
  ZORISpecObject_var Instantiate(const ZORISpecObject_var& madeTemplate,
                                 const ZORISpecObject_var& father = {},
                                 const std::vector<ZORISpecObject_var>& inputs = {}) const;

  bool IsUpToDate() const;
  // Empty when the part is up to date, else the message that the designer reads.
  std::string Update();
  // Lists the trouble that imports had with their sources since the last call. The part may be up to date
  // nevertheless.
  std::vector<std::string> TakeFailures();
  // Null while the body has no solid, or is switched off.
  ZORHandle<ZORBody> GetSolid(const ZORISpecObject_var& body = {}) const;
  // 0 without solid.
  double GetVolume(const ZORISpecObject_var& body = {}) const;
  // The volume of the solid that the feature shows.
  static double GetVolumeOf(ZORBaseUnknown* feature);

  void Save(const std::string& path) const;
  // The specifications of all bodies.
  ZORListValZORISpecObject_var ListSpecifications() const;
  // A specification, by the name that designers see, else by the one that it was made with. Null when there
  // is none.
  ZORISpecObject_var Find(const char* name) const;
  ZORISpecObject_var GetPart() const { return m_document->GetPart(); }
  // The first functional body that is left. When all were deleted, returns a deleted one, to which nothing
  // can be added.
  ZORISpecObject_var GetBody() const;

 private:
  ZORISpecObject_var Make(const char* type, const char* catalog, const char* name);
  std::vector<ZORISpecObject_var> CopyAs(const char* format, const std::vector<ZORISpecObject_var>& features,
                                         const ZORISpecObject_var& destination);
  ZORISpecObject_var AddPrism(const char* type, const char* name, const Triple& size, const Triple& corner,
                              const char* operand, const ZORISpecObject_var& father);

  OwnedDocument m_document;
  mutable ZORISpecObject_var m_body;  // the first body; GetBody replaces it when it was deleted
};
