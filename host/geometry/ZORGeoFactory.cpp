#include "ZORGeoFactory.h"

#include <ranges>

#include "ModelerCall.h"
#include "ZORBody.h"
#include "ZORByteStream.h"
#include "ZORFace.h"
#include "ZORTolerance.h"
#include "ZORTopData.h"
#include "ZORVGXJournalList.h"

namespace {

std::vector<modeler::Vector> VectorsOf(const ZORListValZORMathPoint& points) {
  std::vector<modeler::Vector> vectors;
  for (const ZORMathPoint& point : points) vectors.push_back({point.x, point.y, point.z});
  return vectors;
}

// Takes apart the flat list that CreatePolyhedron gets. The modeler checks the numbers of the points.
std::vector<modeler::FaceLoops> FaceLoopsOf(const ZORRawCollint& loops) {
  std::vector<modeler::FaceLoops> faces;
  int position = 0;
  const auto nextNumber = [&] {
    if (position == loops.Size()) throw modeler::Fault("The list of loops ends within a face.");
    return loops[++position];
  };
  const auto nextCount = [&] {
    const int count = nextNumber();
    if (count < 1 || count > loops.Size() - position)
      throw modeler::Fault("A loop or face has a wrong length.");
    return count;
  };
  while (position < loops.Size()) {
    modeler::FaceLoops& face = faces.emplace_back(nextCount());
    for (std::vector<int>& loop : face) {
      loop.resize(static_cast<std::size_t>(nextCount()));
      for (int& point : loop) point = nextNumber();
    }
  }
  return faces;
}

std::vector<std::string> TextsOf(const ZORListValZORUnicodeString& keys) {
  std::vector<std::string> texts;
  for (const ZORUnicodeString& key : keys) texts.push_back(key.GetText());
  return texts;
}

}  // namespace

ZORBody_var ZORGeoFactory::CreateBody(int, const char*, int, int) {
  return ZORBody_var::Adopt(new ZORBody(this));
}

ZORBody_var ZORGeoFactory::CreatePolyhedron(ZORTopData* data, const ZORListValZORMathPoint& points,
                                            const ZORRawCollint& loops,
                                            const ZORListValZORUnicodeString& keys) {
  const modeler::BodyRef shape = CallModeler(
      this, [&] { return modeler::MakePolyhedron(VectorsOf(points), FaceLoopsOf(loops), TextsOf(keys)); });
  if (data && data->GetJournal()) data->GetJournal()->MarkEmptyResult(false);
  auto body = ZORBody_var::Adopt(new ZORBody(this, shape));
  body->SetHasNewFaces(true);
  return body;
}

ZORBaseUnknown* ZORGeoFactory::FindObject(unsigned int tag, unsigned int) {
  // Nothing has this tag yet. Without this check, the search below could give it to a cell, since a cell gets
  // its tag only when it is asked for it.
  if (tag > m_lastTag) return nullptr;
  const auto handOut = [](ZORGeometry* object) {
    object->AddRef();
    return object;
  };
  if (const auto body = m_bodies.find(tag); body != m_bodies.end()) return handOut(body->second);
  for (const auto& [identity, cell] : m_cells) {
    if (cell->GetTag() == tag) return handOut(cell);
  }
  // Nobody holds the face: the newest body that has it makes it anew.
  const auto tagEntry =
      std::ranges::find(m_faceTags, tag, &std::pair<const std::string, unsigned int>::second);
  if (tagEntry == m_faceTags.end()) return nullptr;
  for (ZORBody* body : std::views::reverse(m_bodies | std::views::values)) {
    const std::vector<ZORFaceName>& names = body->GetFaceNames();
    const auto found = std::ranges::find(names, tagEntry->first, &ZORFaceName::ToText);
    if (found != names.end())
      return handOut(body->GetFaces()[static_cast<std::size_t>(found - names.begin())]);
  }
  return nullptr;
}

const ZORTolerance& ZORGeoFactory::GetToleranceObject() const { return ZORGetDefaultTolerance(); }

void ZORGeoFactory::Remove(ZORBody* body, int) {
  if (body) body->Empty();
}

unsigned int ZORGeoFactory::TagOf(const ZORFaceName& name) {
  unsigned int& tag = m_faceTags[name.ToText()];
  if (!tag) tag = NewTag();
  return tag;
}

unsigned int ZORGeoFactory::Enter(ZORBody* body) {
  m_bodies.emplace_hint(m_bodies.end(), NewTag(), body);
  return m_lastTag;
}

void ZORGeoFactory::Leave(ZORBody* body) { m_bodies.erase(body->GetTag()); }

void ZORGeoFactory::Write(ZORByteWriter& stream) const {
  stream.WriteNumber(m_lastTag);
  stream.WriteNumber(m_faceTags.size());
  for (const auto& [name, tag] : std::map(m_faceTags.begin(), m_faceTags.end())) {
    stream.WriteText(name);
    stream.WriteNumber(tag);
  }
}

void ZORGeoFactory::Read(ZORByteReader& stream) {
  m_lastTag = stream.ReadNumberUpTo(LastOpened);
  for (std::size_t count = stream.ReadCount(2); count > 0; --count) {
    const std::string name = stream.ReadText();
    m_faceTags[name] = stream.ReadNumberUpTo(m_lastTag);
  }
}
