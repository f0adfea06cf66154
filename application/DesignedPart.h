// A part with a functional body, as a designer's program makes it through the library's interfaces:
//
//   DesignedPart part;
//   ZORISpecObject_var plate = part.AddBlock("Plate", {100, 60, 10}, {0, 0, 0});
//   part.AddBlock("Slot", {40, 10, 40}, {50, 10, -10}, operand::Removed);
//   std::string trouble = part.Update();
//
// Where an operation takes a body, null means the first one. More bodies are made and filled like this:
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
inline constexpr BodyType DressedBody{"DressedPrtCFS", "Chamfers.feat"};  // chamfers as well

// A dress-up, the input that its designer gives, and the element that cuts the solid: types of one catalog.
struct DressupType {
  const char* catalog = "Chamfers.feat";
  const char* specification = "ChamferSpecification";
  const char* input = "ChamferInput";
  const char* element = "ChamferElement";
};

struct Triple {
  double x, y, z;
};

// What is refused raises std::runtime_error, which tells why, and changes nothing.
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

  // A new specification of any type, with a solid result for each of its operands, at the end of a body or
  // set. The operand, which designers choose, goes to "Operand"; null for types without a choice.
  ZORISpecObject_var AddSpecification(const char* type, const char* catalog, const char* name,
                                      const char* operand, const ZORISpecObject_var& father = {});
  ZORISpecObject_var AddBlock(const char* name, const Triple& size, const Triple& corner,
                              const char* operand = operand::Added, const ZORISpecObject_var& father = {});
  // Cuts an edge of the first body's solid, which was picked on it.
  ZORISpecObject_var AddChamfer(const char* name, const ZORHandle<ZORIBRepAccess>& edge, double width,
                                const DressupType& type = {});
  // Lets the chamfer cut this edge in place of its old one.
  static void SetEdge(const ZORISpecObject_var& chamfer, const ZORHandle<ZORIBRepAccess>& edge);
  // A prism that takes the place of the blocks that it modifies.
  ZORISpecObject_var AddModifier(const char* name, const Triple& size, const Triple& corner,
                                 const ZORISpecObject_var& father = {});
  // Either may refuse. When the block is modified already, the new modifier stands on its last one.
  static void Modify(const ZORISpecObject_var& block, const ZORISpecObject_var& modifier);
  static void SetSize(const ZORISpecObject_var& block, const Triple& size);
  static void SetHeight(const ZORISpecObject_var& block, double height);
  static void SetCorner(const ZORISpecObject_var& block, const Triple& corner);
  static void SetOperand(const ZORISpecObject_var& block, const char* operand);
  static void SetActive(const ZORISpecObject_var& block, bool active);
  // The block is updated after the other one; null: after none.
  static void SetNeeded(const ZORISpecObject_var& block, const ZORISpecObject_var& other);
  static void Remove(const ZORISpecObject_var& feature);

  // Picks the face (2), edge (1) or corner (0) of the first body's solid whose middle is nearest to the
  // point.
  ZORHandle<ZORIBRepAccess> Pick(int dimension, const Triple& middle) const;
  // Keeps the selection as an input of the block, which is updated after it. `how`: ZORMfFeaturization.
  static ZORISpecObject_var Keep(const ZORHandle<ZORIBRepAccess>& picked, unsigned long how,
                                 const ZORISpecObject_var& block);
  // Both ends of each edge that a kept selection means today.
  static std::vector<std::pair<Triple, Triple>> FindEdges(const ZORISpecObject_var& selection);

  // A feature of its own that shows what all blocks of one operand make together in a body, or a block alone.
  ZORISpecObject_var AddSubResult(const char* operand, const ZORISpecObject_var& bodyOrBlock = {});

  // Only these blocks, all of one body, are worked on: its others become ghosts. Given a body, all of it is
  // worked on again; given nothing, all of the first one.
  void WorkOn(const std::vector<ZORISpecObject_var>& blocks);

  // Adds a set to a body, or to another set.
  ZORISpecObject_var AddSet(const ZORISpecObject_var& father = {});
  // The block may come from another functional body.
  static void MoveInto(const ZORISpecObject_var& set, const ZORISpecObject_var& block);
  // Both must have the same father.
  static void MoveBefore(const ZORISpecObject_var& reference, const ZORISpecObject_var& block);
  // Removes the set; its content takes its place.
  static void Dissolve(const ZORISpecObject_var& set);

  // Copies features of this or another part into a body or set of this one; null: into the solid body that
  // was added last, or a new one once that is gone. Answers the copies.
  std::vector<ZORISpecObject_var> Copy(const std::vector<ZORISpecObject_var>& features,
                                       const ZORISpecObject_var& destination = {});
  // Copies features as results: into a new functional body, or as an import in the body of the destination,
  // which follows what was copied unless it isn't linked.
  std::vector<ZORISpecObject_var> CopyAsResult(const std::vector<ZORISpecObject_var>& features,
                                               const ZORISpecObject_var& destination = {},
                                               bool linked = true);
  // Copies in two steps; the clipboard outlives the part that it was filled from. What is cut is gone, too,
  // with its partial results, which come back with it.
  static void FillClipboard(const std::vector<ZORISpecObject_var>& features);
  static void Cut(const std::vector<ZORISpecObject_var>& features);
  std::vector<ZORISpecObject_var> Paste(const ZORISpecObject_var& destination = {});

  // Takes a body, set or block, also of another part, into a body of this one, null: into the first one.
  // Unless it isn't linked, it follows its source with each update while that is open and up to date. Answers
  // the import.
  ZORISpecObject_var Import(const ZORISpecObject_var& source, const ZORISpecObject_var& destination = {},
                            bool linked = true, ZORFmFunctionalImportContext options = {});
  // The same for selections, which lead through an assembly.
  static ZORISpecObject_var ImportAlong(ZORPathElement& source, ZORPathElement& destination,
                                        bool linked = true, ZORFmFunctionalImportContext options = {});
  // Others may import it, by that name, even if they take only what is published.
  static void Publish(const ZORISpecObject_var& feature, const char* name);

  // A user-defined specification that does nothing itself: others are made from it, in any part, and hold
  // copies of the blocks.
  static ZORISpecObject_var MakeTemplate(const char* name, const std::vector<ZORISpecObject_var>& blocks);
  // Makes a specification from a template, at the end of a body or set. Inputs from the same part take the
  // places of those that the blocks need.
  ZORISpecObject_var Instantiate(const ZORISpecObject_var& madeTemplate,
                                 const ZORISpecObject_var& father = {},
                                 const std::vector<ZORISpecObject_var>& inputs = {}) const;

  bool IsUpToDate() const;
  // Empty when the part is up to date, else the message that the designer reads.
  std::string Update();
  // What imports couldn't take over from their sources since the last call, though the part may be up to
  // date.
  std::vector<std::string> TakeFailures();
  // Null as long as the body has no solid.
  ZORHandle<ZORBody> GetSolid(const ZORISpecObject_var& body = {}) const;
  // 0 without solid.
  double GetVolume(const ZORISpecObject_var& body = {}) const;
  // The volume of what any feature shows.
  static double GetVolumeOf(ZORBaseUnknown* feature);

  void Save(const std::string& path) const;
  // The specifications of all bodies.
  ZORListValZORISpecObject_var ListSpecifications() const;
  // A specification, by the name that designers see, else by the one that it was made with. Null when there
  // is none.
  ZORISpecObject_var Find(const char* name) const;
  ZORISpecObject_var GetPart() const { return m_document->GetPart(); }
  // The first functional body that is left.
  ZORISpecObject_var GetBody() const;

 private:
  ZORISpecObject_var Make(const char* type, const char* catalog, const char* name);
  std::vector<ZORISpecObject_var> CopyAs(const char* format, const std::vector<ZORISpecObject_var>& features,
                                         const ZORISpecObject_var& destination);
  ZORISpecObject_var AddPrism(const char* type, const char* name, const Triple& size, const Triple& corner,
                              const char* operand, const ZORISpecObject_var& father);

  OwnedDocument m_document;
  mutable ZORISpecObject_var m_body;  // the first one, until GetBody finds that it was deleted
};
