// Random lives of documents whose bodies import from each other. Designers change them, save them, also under
// new names, close them with or without saving, and open them again in any order. Whenever a document is up
// to date, each active import in it has the shape that its source had when the import could last see it.
//
// To widen the walks, enter in `Steps` what else a designer can do.
#include <gtest/gtest.h>
#include <algorithm>
#include <array>
#include <cmath>
#include <filesystem>
#include <map>
#include <memory>
#include <set>
#include <stdexcept>

#include "DesignedAssembly.h"
#include "DesignedPart.h"
#include "OwnedList.h"
#include "PlainDocuments.h"
#include "RandomWalks.h"
#include "ScratchFolder.h"
#include "TrevalonBasicServices.h"
#include "TrevalonMMLServices.h"
#include "ZORGetUniqueIdentifier.h"
#include "ZORIActivateInternal.h"
#include "ZORIFunctionalSet.h"
#include "ZORIMmiResultFreeze.h"

namespace {

using namespace plain;

class DocumentWalk {
 public:
  explicit DocumentWalk(unsigned seed) {
    for (int design = 0; design < 3; ++design) {
      Document& made = *m_documents.emplace_back(std::make_unique<Document>());
      made.design = design;
      made.part = std::make_unique<DesignedPart>();
      for (const ZORISpecObject_var& body : {made.part->GetBody(), made.part->AddBody()})
        Enter(made, {.kind = Item::Body}, body);
      SaveAs(made);
    }
    if (seed % 2) return;
    m_assembly = std::make_unique<DesignedAssembly>();
    for (const auto& document : m_documents) m_assembly->Add(*document->part, {0, 0, 0});
    m_assembly->Save(m_folder / "Assembly");
  }
  DocumentWalk(const DocumentWalk&) = delete;
  DocumentWalk& operator=(const DocumentWalk&) = delete;

  std::string Step(Dice& dice);
  void Check();

 private:
  struct Action {
    int weight;  // how often it is chosen, compared with the others
    std::string (DocumentWalk::*take)(Dice& dice);
  };
  static const Action Steps[];

  std::string AddBlock(Dice& dice);
  std::string ChangeBlock(Dice& dice);
  std::string Switch(Dice& dice);
  std::string Remove(Dice& dice);
  std::string AddSet(Dice& dice);
  std::string Move(Dice& dice);
  std::string Modify(Dice& dice);
  std::string Import(Dice& dice);
  std::string Copy(Dice& dice);
  std::string Cut(Dice& dice);
  std::string Paste(Dice& dice);
  std::string Freeze(Dice& dice);
  std::string UpdateOne(Dice& dice);
  std::string Save(Dice& dice);
  std::string Close(Dice& dice);
  std::string Open(Dice& dice);
  std::string Lose(Dice& dice);
  std::string FindAgain(Dice& dice);
  std::string MoveInstance(Dice& dice);
  std::string ImportThroughAssembly(Dice& dice);
  std::string SaveAssembly(Dice& dice);
  std::string SwitchAssembly(Dice& dice);

  // Notes a new feature in what the walk knows of the document, and answers the key of this entry.
  int Enter(Document& document, Item item, const ZORISpecObject_var& feature) {
    item.feature = ZORGetUniqueIdentifier(feature);
    document.content.emplace(++m_lastKey, std::move(item));
    return m_lastKey;
  }
  // Any item that is accepted; none when there is no such item.
  template <class Accept>
  Choice Any(Dice& dice, const Accept& accept) const {
    std::vector<Choice> fitting;
    for (const auto& document : m_documents) {
      for (const auto& each : document->content) {
        if (const Choice choice{document.get(), each.first}; accept(choice)) fitting.push_back(choice);
      }
    }
    return fitting.empty() ? Choice{} : fitting[static_cast<std::size_t>(dice(fitting.size()))];
  }
  Choice AnyPlace(Dice& dice) const {
    return Any(dice, [](const Choice& choice) { return choice->IsPlace(); });
  }
  bool HasAssembly() const { return std::filesystem::exists(m_folder / "Assembly"); }
  Document* FindOpen(const std::string& file) const {
    const auto found = std::ranges::find(m_documents, file, [](const auto& each) { return each->file; });
    return found == m_documents.end() ? nullptr : found->get();
  }
  // The open document with the very file that the import is linked to.
  Document* FindOwnDocument(const Choice& import) const {
    return import->file.empty() ? import.document : FindOpen(import->file);
  }
  // Answers the open document of the import's source; null when it isn't open. While its file is lost,
  // another version of the document stands in. When the file of this version is lost, too, a further version
  // is chosen. It is neither the document that holds the import, nor one to which other imports in that
  // document are linked.
  Document* FindDocument(const Choice& import) const {
    if (Document* const own = FindOwnDocument(import); own || m_files.contains(import->file)) return own;
    if (m_files.contains(import->standIn)) return FindOpen(import->standIn);
    const auto version = std::ranges::find_if(m_documents, [&](const auto& each) {
      return each.get() != import.document && each->names.contains(import->file) &&
             std::ranges::none_of(import.document->content,
                                  [&](const auto& other) { return other.second.file == each->file; });
    });
    return version == m_documents.end() ? nullptr : version->get();
  }
  void AskForSources() const;
  // Answers nothing when the import has no link, when its source was deleted, and while the source's document
  // isn't open.
  Choice SourceOf(const Choice& import) const {
    Document* const document = FindDocument(import);
    return document && document->content.contains(import->source) ? Choice{document, import->source}
                                                                  : Choice{};
  }
  void Link(const Choice& import, const Choice& source) const {
    import->source = source.key;
    import->file = source.document == import.document ? "" : source.document->file;
  }
  // Answers null when the step is refused because a part isn't open: nobody can tell then whether the new
  // link closes a circle.
  template <class Make>
  ZORISpecObject_var UnlessASourceIsMissing(const Make& make) const {
    try {
      return make();
    } catch (const std::runtime_error& refused) {
      const bool isMissing = std::ranges::any_of(m_documents, [&](const auto& document) {
        return std::ranges::any_of(document->content, [&](const auto& each) {
          return !each.second.file.empty() && !FindOpen(each.second.file);
        });
      });
      if (!isMissing || std::string(refused.what()).find("Load the part") == std::string::npos) throw;
      return nullptr;
    }
  }
  // How far the source stands above the target in the assembly.
  int HeightAbove(const Document& source, const Document& target) const {
    return m_heights[static_cast<std::size_t>(source.design)] -
           m_heights[static_cast<std::size_t>(target.design)];
  }
  // Notes what the document's imports take from their sources. Answers false when a source isn't up to date:
  // its import may keep what it had, or take what is built already.
  bool TakeOver(Document& document);
  Choice FillClipboard(Dice& dice);
  Choice AnyPlaceToPaste(Dice& dice);
  void EnterPasted(const Choice& place, const ZORISpecObject_var& pasted);
  std::string AnyClosed(Dice& dice) const;
  void Open(const std::string& file);
  void OpenSource(const Item& import);
  void OpenAssembly();
  void SaveAs(Document& document);
  static void Erase(const Choice& removed);

  const ScratchFolder m_folder;
  std::map<std::string, File> m_files, m_lost;
  int m_savings = 0;                             // how often a document got a new name
  std::unique_ptr<DesignedAssembly> m_assembly;  // null while it is closed, and in walks without one
  // How high the instances of the three documents stand in the assembly, in steps of 10: now, and in the file
  // of the assembly.
  std::array<int, 3> m_heights = {}, m_savedHeights = {};
  std::vector<std::unique_ptr<Document>> m_documents;  // the open ones
  std::vector<std::pair<int, Item>> m_clipboard;       // the copied items, with their old keys
  std::string m_copiedFrom;                            // the file of the copied items
  int m_lastKey = 0;
};

const DocumentWalk::Action DocumentWalk::Steps[] = {
    {8, &DocumentWalk::AddBlock},     {8, &DocumentWalk::ChangeBlock},
    {4, &DocumentWalk::Switch},       {3, &DocumentWalk::Remove},
    {3, &DocumentWalk::AddSet},       {5, &DocumentWalk::Move},
    {3, &DocumentWalk::Modify},       {12, &DocumentWalk::Import},
    {5, &DocumentWalk::Copy},         {3, &DocumentWalk::Cut},
    {4, &DocumentWalk::Paste},        {4, &DocumentWalk::Freeze},
    {6, &DocumentWalk::UpdateOne},    {5, &DocumentWalk::Save},
    {6, &DocumentWalk::Close},        {6, &DocumentWalk::Open},
    {1, &DocumentWalk::Lose},         {2, &DocumentWalk::FindAgain},
    {5, &DocumentWalk::MoveInstance}, {8, &DocumentWalk::ImportThroughAssembly},
    {3, &DocumentWalk::SaveAssembly}, {5, &DocumentWalk::SwitchAssembly},
};

std::string DocumentWalk::Step(Dice& dice) {
  int left = 0;
  for (const Action& action : Steps) left += action.weight;
  left = dice(static_cast<std::size_t>(left));
  const Action* action = Steps;
  while (left >= action->weight) left -= (action++)->weight;
  const std::string text = (this->*action->take)(dice);
  AskForSources();
  return text;
}

// An import remembers which file stands in for a lost one as soon as anybody asks for its source.
void DocumentWalk::AskForSources() const {
  for (const auto& document : m_documents) {
    for (auto& [key, item] : document->content) {
      if (!item.source || item.file.empty()) continue;
      const Choice import{document.get(), key};
      ZORISpecObject_var source;
      TrevalonMMLServices::GetSourceMML(import.Feature(), &source.Receive(), FALSE);
      const Document* const sourceDocument = FindDocument(import);
      if (sourceDocument && sourceDocument->file != item.file) item.standIn = sourceDocument->file;
    }
  }
}

// The imports in the first body come first, as those in the second body may follow them.
bool DocumentWalk::TakeOver(Document& document) {
  bool areSourcesUpToDate = true;
  for (const bool isFirst : {true, false}) {
    for (const auto& each : document.content) {
      const Choice import{&document, each.first};
      if (import->kind != Item::Import || document.content.IsInFirstBody(import.key) != isFirst) continue;
      if (!import->isActive || import->isFrozen) continue;
      const Choice source = SourceOf(import);
      if (!source) continue;
      if (!source.Feature()->IsUpToDate(nullptr)) {
        areSourcesUpToDate = false;
        continue;
      }
      if (import->isPlaced && m_assembly) import->height = HeightAbove(*source.document, document);
      import->share = source.document->content.ShareOf(source.key).Lifted(import->height);
    }
  }
  return areSourcesUpToDate;
}

// Updates and checks all open documents, sources first.
void DocumentWalk::Check() {
  std::ranges::stable_sort(m_documents, {}, [](const auto& each) { return each->design; });
  for (const auto& document : m_documents) {
    DesignedPart& part = *document->part;
    if (!part.IsUpToDate()) {
      if (const std::string message = part.Update(); !message.empty())
        throw std::runtime_error("The update of " + document->file + " reports: " + message);
    }
    if (!part.IsUpToDate()) throw std::runtime_error(document->file + " isn't up to date.");
    TakeOver(*document);
    for (const auto& [key, item] : document->content) {
      if (item.kind != Item::Body) continue;
      const Share share = document->content.ShareOf(key);
      const double volume = part.GetVolume(document->Feature(key)),
                   expected = 1000.0 * static_cast<double>((share.added & ~share.removed).count());
      if (std::abs(volume - expected) > 1e-3) {
        throw std::runtime_error(Choice{document.get(), key}.Text() + " has " + std::to_string(volume) +
                                 ", not " + std::to_string(expected));
      }
    }
  }
}

// A block that consists of cubes above each other: `start` is the place of the lowest one, counted from 0,
// and `length` the number of cubes.
struct Rod {
  int start, length;

  explicit Rod(Dice& dice) : start(20 + dice(16)), length(1 + dice(8)) {}
  Cells Fill() const {
    return (Cells().set() >> (Cells().size() - static_cast<std::size_t>(length)))
           << static_cast<std::size_t>(start);
  }
  Triple Size() const { return {10, 10, 10.0 * length}; }
  Triple Corner() const { return {0, 0, 10.0 * start}; }
  std::string Text() const { return std::to_string(start) + " to " + std::to_string(start + length); }
};

std::string DocumentWalk::AddBlock(Dice& dice) {
  const Choice place = AnyPlace(dice);
  if (!place) return "";
  const Rod rod(dice);
  const bool removes = dice(3) == 0;
  Item block{.kind = Item::Block, .father = place.key};
  (removes ? block.share.removed : block.share.added) = rod.Fill();
  const int key =
      Enter(*place.document, block,
            place.document->part->AddBlock("", rod.Size(), rod.Corner(),
                                           removes ? operand::Removed : operand::Added, place.Feature()));
  return "New block " + std::to_string(key) + (removes ? " removes " : " adds ") + rod.Text() + " in " +
         place.Text();
}

std::string DocumentWalk::ChangeBlock(Dice& dice) {
  const Choice block =
      Any(dice, [](const Choice& each) { return each->kind == Item::Block || each->kind == Item::Modifier; });
  if (!block) return "";
  const Rod rod(dice);
  const bool removes = block->kind == Item::Block && dice(3) == 0;
  DesignedPart::SetHeight(block.Feature(), rod.Size().z);
  DesignedPart::SetCorner(block.Feature(), rod.Corner());
  if (removes != block->share.removed.any())
    DesignedPart::SetOperand(block.Feature(), removes ? operand::Removed : operand::Added);
  block->share = {};
  (removes ? block->share.removed : block->share.added) = rod.Fill();
  return block.Text() + (removes ? " removes " : " adds ") + rod.Text();
}

std::string DocumentWalk::Switch(Dice& dice) {
  const Choice element =
      Any(dice, [](const Choice& each) { return each->kind == Item::Block || each->kind == Item::Import; });
  if (!element) return "";
  element->isActive = !element->isActive;
  element->isFrozen = false;  // switching an import switches its link, too
  DesignedPart::SetActive(element.Feature(), element->isActive);
  return element.Text() + (element->isActive ? ": on" : ": off");
}

void DocumentWalk::Erase(const Choice& removed) {
  Content& content = removed.document->content;
  const Content before = content;
  std::erase_if(content, [&](const auto& each) { return before.IsIn(each.first, removed.key); });
  for (auto& each : content) {
    if (each.second.modified && !content.contains(each.second.modified)) each.second.modified = 0;
  }
}

std::string DocumentWalk::Remove(Dice& dice) {
  const Choice removed = Any(dice, [](const Choice& each) { return each->kind != Item::Body; });
  if (!removed) return "";
  const std::string text = "Remove " + removed.Text();
  TrevalonBasicServices::RemoveFeature(removed.Feature());
  Erase(removed);
  return text;
}

std::string DocumentWalk::AddSet(Dice& dice) {
  const Choice place = AnyPlace(dice);
  if (!place) return "";
  const int key = Enter(*place.document, {.kind = Item::Set, .father = place.key},
                        place.document->part->AddSet(place.Feature()));
  return "New set " + std::to_string(key) + " in " + place.Text();
}

// Moves an element or set within its body.
std::string DocumentWalk::Move(Dice& dice) {
  const Choice moved = Any(dice, [](const Choice& each) { return each->kind != Item::Body; });
  if (!moved) return "";
  const Content& content = moved.document->content;
  const Choice place = Any(dice, [&](const Choice& each) {
    return each->IsPlace() && each.IsInBodyOf(moved) && each.key != moved->father &&
           !content.IsIn(each.key, moved.key);
  });
  if (!place) return "";
  DesignedPart::MoveInto(place.Feature(), moved.Feature());
  moved->father = place.key;
  return moved.Text() + ": into " + place.Text();
}

std::string DocumentWalk::Modify(Dice& dice) {
  const Choice block = Any(dice, [](const Choice& each) {
    return each->kind == Item::Block && !each.document->content.IsModifiedIn(0, each.key);
  });
  if (!block) return "";
  const Choice place =
      Any(dice, [&](const Choice& each) { return each->IsPlace() && each.IsInBodyOf(block); });
  const Rod rod(dice);
  const ZORISpecObject_var modifier =
      place.document->part->AddModifier("", rod.Size(), rod.Corner(), place.Feature());
  DesignedPart::Modify(block.Feature(), modifier);
  const int key =
      Enter(*place.document,
            {.kind = Item::Modifier, .father = place.key, .share = {rod.Fill(), {}}, .modified = block.key},
            modifier);
  return "New modifier " + std::to_string(key) + " of " + block.Text() + ", " + rod.Text() + ", in " +
         place.Text();
}

std::string DocumentWalk::Import(Dice& dice) {
  const Choice place = AnyPlace(dice);
  if (!place) return "";
  const Choice source = Any(dice, [&](const Choice& each) {
    return each->kind != Item::Modifier && each->isActive && each.ComesBefore(place);
  });
  if (!source) return "";
  Check();
  const bool isLinked = dice(4) != 0;
  const ZORISpecObject_var made = UnlessASourceIsMissing(
      [&] { return place.document->part->Import(source.Feature(), place.Feature(), isLinked); });
  if (!made) return "Check, no import of " + source.Text() + " into " + place.Text();
  const Choice import{place.document, Enter(*place.document,
                                            {.kind = Item::Import,
                                             .father = place.key,
                                             .share = source.document->content.ShareOf(source.key)},
                                            made)};
  if (isLinked) Link(import, source);
  return "Check, " + std::string(isLinked ? "" : "without link ") + import.Text() + " takes " +
         source.Text() + " into " + place.Text();
}

// Lists an element, or a set with all that it holds: first its elements, then the sets in it.
std::vector<ZORISpecObject_var> ListWithin(const ZORISpecObject_var& feature) {
  std::vector<ZORISpecObject_var> found = {feature};
  const ZORIFunctionalSet_var set(feature);
  if (!set) return found;
  OwnedList<ZORListValZORBaseUnknown_var> elements, sets;
  set->ListDirectFunctionalSpecifications(elements.Receive());
  set->ListDirectFunctionalSets(sets.Receive());
  found.insert(found.end(), elements.begin(), elements.end());
  for (const ZORBaseUnknown_var& inner : sets)
    std::ranges::copy(ListWithin(inner), std::back_inserter(found));
  return found;
}

// Chooses an element or set to copy, and notes what the clipboard will hold then. A modifier is chosen only
// together with what it modifies. Opens the sources of the copied imports; when one can't be opened, nothing
// is chosen.
Choice DocumentWalk::FillClipboard(Dice& dice) {
  const Choice copied = Any(dice, [](const Choice& each) {
    const Content& content = each.document->content;
    return each->kind != Item::Body && std::ranges::none_of(content, [&](const auto& inner) {
             return inner.second.modified && content.IsIn(inner.first, each.key) &&
                    !content.IsIn(inner.second.modified, each.key);
           });
  });
  if (!copied) return copied;
  Document& document = *copied.document;
  const Content before = document.content;
  for (const auto& [key, item] : before) {
    if (before.IsIn(key, copied.key)) OpenSource(item);
  }
  Check();
  for (const auto& [key, item] : before) {
    if (item.source && before.IsIn(key, copied.key) && !FindOwnDocument({&document, key})) return {};
  }
  m_clipboard = {};
  m_copiedFrom = document.file;
  for (const ZORISpecObject_var& feature : ListWithin(copied.Feature())) {
    const auto found = std::ranges::find(document.content, ZORGetUniqueIdentifier(feature),
                                         [](const auto& each) { return each.second.feature; });
    auto& [key, item] = m_clipboard.emplace_back(*found);
    const Choice source = SourceOf({&document, key});
    item.source = source.key;  // 0 when the source was deleted
    if (source) item.file = source.document->file;
    item.standIn = "";
    item.isFrozen = false;
  }
  return copied;
}

// Any place where the content of the clipboard closes no circle.
Choice DocumentWalk::AnyPlaceToPaste(Dice& dice) {
  return Any(dice, [&](const Choice& place) {
    return place->IsPlace() && std::ranges::all_of(m_clipboard, [&](const auto& copied) {
             const Item& item = copied.second;
             if (!item.source) return true;
             if (item.file != place.document->file) return item.file[0] - 'A' < place.document->design;
             const Choice source{place.document, item.source};
             return place.document->content.contains(source.key) && source.ComesBefore(place);
           });
  });
}

void DocumentWalk::EnterPasted(const Choice& place, const ZORISpecObject_var& pasted) {
  const std::vector<ZORISpecObject_var> features = ListWithin(pasted);
  if (features.size() != m_clipboard.size()) throw std::runtime_error("Not all is pasted.");
  std::map<int, int> keys = {{m_clipboard[0].second.father, place.key}, {0, 0}};
  for (std::size_t i = 0; i < features.size(); ++i) {
    auto [key, item] = m_clipboard[i];
    keys[key] = Enter(*place.document, item, features[i]);
  }
  for (const auto& copied : m_clipboard) {
    Item& item = place.document->content.at(keys[copied.first]);
    item.father = keys[item.father];
    item.modified = keys[item.modified];
    if (item.file == place.document->file) item.file = "";
    item.isPlaced = item.isPlaced && m_copiedFrom == place.document->file;
    if (!SourceOf({place.document, keys[copied.first]})) item.source = 0;  // the source is lost by now
  }
}

std::string DocumentWalk::Copy(Dice& dice) {
  const Choice copied = FillClipboard(dice);
  if (!copied) return "";
  const Choice place = AnyPlaceToPaste(dice);
  if (!place) return "";
  const ZORISpecObject_var made = UnlessASourceIsMissing(
      [&] { return place.document->part->Copy({copied.Feature()}, place.Feature()).at(0); });
  if (!made) return "Check, no copy of " + copied.Text() + " into " + place.Text();
  EnterPasted(place, made);
  return "Check, copy " + copied.Text() + " into " + place.Text() + " as " + std::to_string(m_lastKey);
}

std::string DocumentWalk::Cut(Dice& dice) {
  const Choice cut = FillClipboard(dice);
  if (!cut) return "";
  const std::string text = "Check, cut " + cut.Text();
  DesignedPart::Cut({cut.Feature()});
  Erase(cut);
  return text;
}

std::string DocumentWalk::Paste(Dice& dice) {
  for (const auto& copied : m_clipboard) OpenSource(copied.second);
  const Choice place = m_clipboard.empty() ? Choice{} : AnyPlaceToPaste(dice);
  if (!place) return "";
  Check();
  const ZORISpecObject_var made =
      UnlessASourceIsMissing([&] { return place.document->part->Paste(place.Feature()).at(0); });
  if (!made) return "Check, don't paste into " + place.Text();
  EnterPasted(place, made);
  // Until its first update, a pasted import that the assembly places stands where its original stood. The
  // next paste beside it might update it. So the walk updates it here already.
  if (m_assembly) Check();
  return "Check, paste into " + place.Text() + " as " + std::to_string(m_lastKey) +
         (m_assembly ? ", check" : "");
}

std::string DocumentWalk::Freeze(Dice& dice) {
  const Choice import = Any(dice, [](const Choice& each) {
    const bool isDeleted = each->file.empty() && !each.document->content.contains(each->source);
    return each->kind == Item::Import && each->source && each->isActive && !isDeleted;
  });
  if (!import) return "";
  Check();
  import->isFrozen = !import->isFrozen;
  // An import from its own part is frozen. Of an import from another document, the link is switched off.
  if (const ZORIMmiResultFreeze_var freezable(import.Feature()); freezable) {
    import->isFrozen ? freezable->Freeze() : freezable->Unfreeze();
  } else {
    const ZORIActivateInternal_var link(import.Feature());
    import->isFrozen ? link->Deactivate() : link->Activate();
  }
  return "Check, " + import.Text() + (import->isFrozen ? ": frozen" : ": released");
}

// Updates a document before or after its sources.
std::string DocumentWalk::UpdateOne(Dice& dice) {
  if (m_documents.empty()) return "";
  Document& document = *m_documents[static_cast<std::size_t>(dice(m_documents.size()))];
  const std::string message = document.part->Update();
  if (!message.empty()) throw std::runtime_error("The update of " + document.file + " reports: " + message);
  const std::string text = "Update " + document.file;
  if (TakeOver(document)) return text;
  Check();
  return text + " before its sources, check";
}

// Saves a document under a new name.
void DocumentWalk::SaveAs(Document& document) {
  const std::string old = document.file;
  std::vector<Choice> own, replaced;  // imports from this document, and from lost ones that it stands in for
  for (const auto& holder : m_documents) {
    for (const auto& each : holder->content) {
      const Choice import{holder.get(), each.first};
      if (import->file.empty() || FindDocument(import) != &document) continue;
      (import->file == old ? own : replaced).push_back(import);
    }
  }
  document.file = static_cast<char>('A' + document.design) + std::to_string(m_savings++);
  document.names.insert(document.file);
  document.part->Save(m_folder / document.file);
  for (const Choice& import : own) import->file = document.file, import->standIn = "";
  for (const Choice& import : replaced) import->standIn = document.file;
  m_clipboard.clear();  // its items may hold the old name
  m_files[document.file] = document;
}

std::string DocumentWalk::Save(Dice& dice) {
  if (m_documents.empty()) return "";
  Document& document = *m_documents[static_cast<std::size_t>(dice(m_documents.size()))];
  const std::string old = document.file;
  if (!HasAssembly() && dice(4) == 0) {
    SaveAs(document);
    return "Save " + old + " as " + document.file;
  }
  document.part->Save(m_folder / document.file);
  m_files[document.file] = document;
  return "Save " + old;
}

std::string DocumentWalk::Close(Dice& dice) {
  if (m_documents.empty() || m_assembly) return "";  // the assembly holds them open
  const auto closed = m_documents.begin() + dice(m_documents.size());
  const std::string text = "Close " + (*closed)->file;
  m_documents.erase(closed);
  return text;
}

void DocumentWalk::Open(const std::string& file) {
  Document& opened = *m_documents.emplace_back(std::make_unique<Document>());
  static_cast<File&>(opened) = m_files[file];
  opened.file = file;
  opened.part = std::make_unique<DesignedPart>(m_folder / file);
  // While the file of a source was lost, another version of its document stood in. Once the file is back, the
  // next update opens it by itself. The walk opens it here already, to have it among its open documents.
  for (const auto& each : Content(opened.content)) {
    if (!each.second.standIn.empty()) OpenSource(each.second);
  }
}

void DocumentWalk::OpenSource(const Item& import) {
  if (m_files.contains(import.file) && !FindOpen(import.file)) Open(import.file);
  if (import.isPlaced && !m_assembly) OpenAssembly();
}

// The name of a file that is closed; empty when all are open.
std::string DocumentWalk::AnyClosed(Dice& dice) const {
  std::vector<std::string> closed;
  for (const auto& each : m_files) {
    if (!FindOpen(each.first)) closed.push_back(each.first);
  }
  return closed.empty() ? "" : closed[static_cast<std::size_t>(dice(closed.size()))];
}

std::string DocumentWalk::Lose(Dice& dice) {
  const std::string file = AnyClosed(dice);
  if (file.empty() || HasAssembly()) return "";
  std::filesystem::rename(m_folder / file, m_folder / ("Lost" + file));
  m_lost.insert(m_files.extract(file));
  return "Lose " + file;
}

std::string DocumentWalk::FindAgain(Dice& dice) {
  if (m_lost.empty()) return "";
  const std::string file = std::next(m_lost.begin(), dice(m_lost.size()))->first;
  std::filesystem::rename(m_folder / ("Lost" + file), m_folder / file);
  m_files.insert(m_lost.extract(file));
  Open(file);
  Check();
  return "Find and open " + file + ", check";
}

// Opens a closed file. If lost sources of its imports are back, they are opened along with it, and all parts
// are updated and checked at once.
std::string DocumentWalk::Open(Dice& dice) {
  const std::string file = AnyClosed(dice);
  if (file.empty()) return "";
  const std::size_t before = m_documents.size();
  Open(file);
  if (m_documents.size() == before + 1) return "Open " + file;
  Check();
  return "Open " + file + " and what is back, check";
}

std::string DocumentWalk::MoveInstance(Dice& dice) {
  if (!m_assembly) return "";
  const auto design = static_cast<std::size_t>(dice(m_heights.size()));
  const int height = dice(4);
  DesignedAssembly::Move(m_assembly->ListInstances()[design], {0, 0, 10.0 * (height - m_heights[design])});
  m_heights[design] = height;
  return "Instance " + std::to_string(design) + " at " + std::to_string(height);
}

std::string DocumentWalk::ImportThroughAssembly(Dice& dice) {
  const Choice place = AnyPlace(dice);
  if (!place || !m_assembly) return "";
  const Choice source = Any(dice, [&](const Choice& each) {
    return each->kind != Item::Modifier && each->isActive && each.document != place.document &&
           each.ComesBefore(place);
  });
  if (!source) return "";
  Check();
  const auto instances = m_assembly->ListInstances();
  const auto instanceOf = [&](const Choice& each) {
    return instances[static_cast<std::size_t>(each.document->design)];
  };
  const ZORISpecObject_var made = UnlessASourceIsMissing([&] {
    return DesignedAssembly::Import(instanceOf(source), source.Feature(), instanceOf(place), place.Feature());
  });
  if (!made) return "Check, no import of " + source.Text() + " into " + place.Text();
  const int height = HeightAbove(*source.document, *place.document);
  const Choice import{place.document,
                      Enter(*place.document,
                            {.kind = Item::Import,
                             .father = place.key,
                             .share = source.document->content.ShareOf(source.key).Lifted(height),
                             .isPlaced = true,
                             .height = height},
                            made)};
  Link(import, source);
  return "Check, through the assembly " + import.Text() + " takes " + source.Text() + " into " + place.Text();
}

std::string DocumentWalk::SaveAssembly(Dice&) {
  if (!m_assembly) return "";
  m_assembly->Save(m_folder / "Assembly");
  m_savedHeights = m_heights;
  return "Save the assembly";
}

// Opens the assembly together with its parts.
void DocumentWalk::OpenAssembly() {
  for (const auto& each : m_files) {
    if (!FindOpen(each.first)) Open(each.first);
  }
  m_assembly = std::make_unique<DesignedAssembly>(m_folder / "Assembly");
  m_heights = m_savedHeights;
}

std::string DocumentWalk::SwitchAssembly(Dice&) {
  if (!HasAssembly()) return "";
  if (m_assembly) {
    m_assembly = nullptr;
    return "Close the assembly";
  }
  OpenAssembly();
  return "Open the assembly";
}

}  // namespace

TEST(Documents, ShowWhatTheirSourcesMeantWhenTheyCouldLastBeSeen) { TakeWalks<DocumentWalk>(10, 60); }
