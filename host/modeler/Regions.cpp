// Lists the sides of all pieces, links them into loops, and makes a region of each loop. Then each edge where
// both bodies meet tells where the regions beside it seem to lie: in the other body, outside it, or on its
// skin. The surest answers decide.
#include "Regions.h"

#include <algorithm>
#include <array>
#include <optional>

#include "BoxIndex.h"
#include "Faces.h"

namespace modeler {

SideLinker::SideLinker(std::vector<Side>& sides, const std::vector<Vector>& points)
    : m_sides(sides), m_points(points), m_lastLeaving(points.size(), -1), m_earlier(sides.size(), -1) {}

void SideLinker::Link(std::span<const int> numbers, const View& view) {
  for (const int side : numbers) m_earlier[side] = std::exchange(m_lastLeaving[m_sides[side].from], side);
  for (const int side : numbers) {
    const int nextSide = FindNext(side, view);
    if (nextSide < 0 || m_sides[nextSide].previous >= 0) throw Unclear();  // the sides make no loops
    m_sides[side].next = nextSide;
    m_sides[nextSide].previous = side;
  }
  for (const int side : numbers) m_lastLeaving[m_sides[side].from] = -1;  // for the next call
}

// Returns the next side along the region on the left: the first one clockwise from the way back.
int SideLinker::FindNext(int side, const View& view) const {
  const int lastSide = m_lastLeaving[m_sides[side].to];
  if (lastSide < 0 || m_earlier[lastSide] < 0) return lastSide;
  const Vector& corner = m_points[m_sides[side].to];
  const double backAngle = Angle(view, m_points[m_sides[side].from] - corner);
  int nextSide = -1;
  double leastTurn = 5;  // more than a full turn, which is 4 (see Angle)
  for (int other = lastSide; other >= 0; other = m_earlier[other]) {
    double turn = backAngle - Angle(view, m_points[m_sides[other].to] - corner);
    if (turn <= 0) turn += 4;
    if (turn >= leastTurn) continue;
    leastTurn = turn;
    nextSide = other;
  }
  return nextSide;
}

namespace {

class RegionFinder {
 public:
  RegionFinder(const Contact& contact, const Body& first, const Body& second, double tolerance)
      : m_contact(contact), m_bodies{&first, &second}, m_tolerance(tolerance) {}

  Regions Run() {
    FindSides();
    LinkSides();
    NumberRegions();
    m_answers.resize(m_regionCount);
    Sets groups(m_regionCount);
    const Lists<int> byEdge = SidesByEdge(m_regions.sides, m_contact.edges);
    for (int edge = 0; edge < m_contact.edges; ++edge)
      if (!byEdge[edge].empty()) CompareSidesAtEdge(byEdge[edge], groups);
    DecidePlaces(groups);
    return std::move(m_regions);
  }

 private:
  // For each Place, how sure it is that a region lies there. If edges show it, this is the length of the
  // longest one, but at most the estimated width of the region.
  using Answers = std::array<float, 4>;
  // A side along the edge that is looked at. The faces stand around this edge like the pages of a book.
  struct Page {
    int side;
    const NearFace& face;
    bool forward;  // it runs from the point with the lower number to the other one
    AroundEdge::Direction direction;
  };
  // The longest side of a region or group. No side counts as longer than the estimated width of its region.
  struct LongestSide {
    int side = 0;
    float length = 0;  // of this side, but at most the width of its region
  };
  static float& AnswerFor(Answers& answers, Place place) { return answers[static_cast<int>(place)]; }

  // Above this length, an answer is taken as sure. Small or thin regions may be misjudged.
  static constexpr float SureLength = 1000 * Tolerance;
  // Returns the place with the surest answer. Throws when there are sure answers for several places.
  static Place SurestPlace(const Answers& answers) {
    if (std::count_if(answers.begin(), answers.end(), [](float answer) { return answer > SureLength; }) > 1)
      throw Unclear();
    return static_cast<Place>(std::max_element(answers.begin(), answers.end()) - answers.begin());
  }
  static bool IsSure(const Answers& answers) {
    return *std::max_element(answers.begin(), answers.end()) > SureLength;
  }

  const NearFace& FaceOf(int side) const { return m_contact.faces[m_regions.sides[side].face]; }
  const Vector& At(int point) const { return m_contact.points[point]; }

  // Lists the sides along all borders and cuts. LinkSides joins them.
  void FindSides() {
    const std::size_t sides = m_contact.border.ItemCount() + 2 * m_contact.cuts.ItemCount();
    m_regions.sides.reserve(sides);
    m_regions.loop.reserve(sides);
    for (int face = 0; face < static_cast<int>(m_contact.faces.size()); ++face) {
      for (const Segment& segment : m_contact.border[face])
        AppendSide(segment, segment.from, segment.to, face);
      // A cut has a region on either side, so the face runs along it both ways.
      for (const Segment& segment : m_contact.cuts[face]) {
        AppendSide(segment, segment.from, segment.to, face);
        AppendSide(segment, segment.to, segment.from, face);
      }
    }
  }

  void AppendSide(const Segment& segment, int from, int to, int face) {
    m_regions.sides.push_back({from, to, face, segment.edge});
    m_regions.loop.push_back(segment.loop);
  }

  // Joins the sides of each face into loops.
  void LinkSides() {
    const Lists<int> sidesOf = SortIntoLists(m_contact.faces.size(), m_regions.sides.size(),
                                             [this](int side) { return m_regions.sides[side].face; });
    SideLinker linker(m_regions.sides, m_contact.points);
    for (std::size_t face = 0; face < m_contact.faces.size(); ++face)
      linker.Link(sidesOf[face], m_contact.faces[face].view);
  }

  // Makes a region of each loop of sides. So a piece of a face with holes may count as several regions.
  void NumberRegions() {
    m_regions.region.assign(m_regions.sides.size(), -1);
    for (std::size_t first = 0; first < m_regions.sides.size(); ++first) {
      if (m_regions.region[first] >= 0) continue;
      for (int i = static_cast<int>(first); m_regions.region[i] < 0; i = m_regions.sides[i].next)
        m_regions.region[i] = m_regionCount;
      ++m_regionCount;
      m_regions.faces.push_back(m_regions.sides[first].face);
      m_widths.push_back(WidthOf(static_cast<int>(first)));
    }
  }

  // Estimates the width of the region that a loop encloses. What lies around a hole counts as endlessly wide.
  float WidthOf(int first) const {
    const Vector& start = At(m_regions.sides[first].from);
    Vector area;
    double longestSquare = 0;  // of the longest side
    int side = first;
    do {
      const Vector &from = At(m_regions.sides[side].from), &to = At(m_regions.sides[side].to);
      area += Cross(from - start, to - start);
      longestSquare = std::max(longestSquare, SquareLength(to - from));
      side = m_regions.sides[side].next;
    } while (side != first);
    const double width = Dot(area, FaceOf(first).face->normal) / std::sqrt(longestSquare);
    return width > 0 ? static_cast<float>(width) : std::numeric_limits<float>::infinity();
  }

  // Finds what one edge tells about the regions beside it. If all are of one body, they lie on the same side
  // of the other body's skin. If both bodies meet there, the edge tells for each region whether it lies in
  // the other body, outside it, or on its skin.
  void CompareSidesAtEdge(std::span<const int> sides, Sets& groups) {
    // Away from the other body, regions that meet lie on the same side of its skin.
    const bool isOneBody = std::all_of(sides.begin(), sides.end(),
                                       [&](int i) { return FaceOf(i).body == FaceOf(sides[0]).body; });
    if (isOneBody) {
      for (const int i : sides) groups.Join(m_regions.region[i], m_regions.region[sides[0]]);
      return;
    }
    const Side& oneSide = m_regions.sides[sides[0]];
    const Vector &low = At(std::min(oneSide.from, oneSide.to)),
                 &high = At(std::max(oneSide.from, oneSide.to));
    const AroundEdge directionOf(low, high);
    m_pages.clear();
    for (const int i : sides)
      m_pages.push_back({i, FaceOf(i), IsForward(i), directionOf(FaceOf(i).face->normal, IsForward(i))});
    const auto length = static_cast<float>(Distance(low, high));
    for (const Page& page : m_pages) {
      const int region = m_regions.region[page.side];
      float& sureness = AnswerFor(m_answers[region], PlaceOf(page));
      sureness = std::max(sureness, std::min(length, m_widths[region]));
    }
  }

  bool IsForward(int side) const { return m_regions.sides[side].from < m_regions.sides[side].to; }

  // Tells where the region of this page lies. The next face of the other body around the edge shows it.
  Place PlaceOf(const Page& page) const {
    double leastTurn = std::numeric_limits<double>::infinity();
    Place place = Place::Outside;
    for (const Page& other : m_pages) {
      if (other.face.body == page.face.body) continue;
      const bool isAligned = other.direction.x * page.direction.x + other.direction.y * page.direction.y > 0;
      if (isAligned && Coplanar(*other.face.face, *page.face.face, m_tolerance))
        return other.forward == page.forward ? Place::OnSame : Place::OnOpposite;
      double turn = other.direction.angle - page.direction.angle;
      if (turn < 0) turn += 4;
      if (turn >= leastTurn) continue;
      leastTurn = turn;
      // Around the edge, a face that runs forward comes after its material, any other one before it.
      place = other.forward ? Place::Inside : Place::Outside;
    }
    return place;
  }

  // Decides where each region lies. A region on the other body's skin is decided by itself, any other region
  // together with its group.
  void DecidePlaces(Sets& groups) {
    std::vector<Answers> groupAnswers(m_regionCount);
    m_regions.places.resize(m_regionCount);
    m_isOnSkin.resize(m_regionCount);
    for (int region = 0; region < m_regionCount; ++region) {
      const Place ownPlace = m_regions.places[region] = SurestPlace(m_answers[region]);
      m_isOnSkin[region] = ownPlace == Place::OnSame || ownPlace == Place::OnOpposite;
      if (m_isOnSkin[region]) continue;
      for (const Place place : {Place::Inside, Place::Outside}) {
        float& sureness = AnswerFor(groupAnswers[groups.Of(region)], place);
        sureness = std::max(sureness, AnswerFor(m_answers[region], place));
      }
    }
    // What reaches beyond the contact box lies outside the other body, with its whole group.
    for (std::size_t i = 0; i < m_regions.sides.size(); ++i)
      if (!m_contact.isInContactBox[m_regions.sides[i].from])
        AnswerFor(groupAnswers[groups.Of(m_regions.region[i])], Place::Outside) =
            std::numeric_limits<float>::infinity();
    for (int region = 0; region < m_regionCount; ++region) {
      if (m_isOnSkin[region]) continue;
      Answers& answers = groupAnswers[groups.Of(region)];
      if (!IsSure(answers)) ProbeGroup(groups.Of(region), groups, answers);
      m_regions.places[region] = SurestPlace(answers);
    }
    if (m_contact.isRough) VerifyPlaces();
  }

  // Finds by a ray where a group lies. This is needed when there is no sure answer yet.
  void ProbeGroup(int group, Sets& groups, Answers& answers) {
    if (m_longestSides.empty())
      m_longestSides = FindLongestSides([&](int side) {
        const int region = m_regions.region[side];
        return m_isOnSkin[region] ? -1 : groups.Of(region);
      });
    // A tiny group keeps the answer that it has: a ray would be no surer.
    if (m_longestSides[group].length <= SureLength && answers != Answers{}) return;
    std::optional<Place> place = Probe(m_longestSides[group]);
    if (!place) place = Probe(m_longestSides[group], 1e-4);  // nearer to the side
    if (!place && answers == Answers{}) throw Unclear();
    if (!place) return;
    answers = {};
    AnswerFor(answers, *place) = 1;  // a sure answer, as it's more than SureLength
  }

  // Checks the place of each region again by a ray, except for tiny regions, and where a ray can't tell. This
  // is only needed where shapes almost touch: then even a large region may have been compared with the wrong
  // neighbour.
  void VerifyPlaces() const {
    const std::vector<LongestSide> longestSides =
        FindLongestSides([this](int side) { return m_regions.region[side]; });
    for (int region = 0; region < m_regionCount; ++region) {
      if (longestSides[region].length <= SureLength) continue;
      const std::optional<Place> place = Probe(longestSides[region]);
      if (place && *place != m_regions.places[region]) throw Unclear();
    }
  }

  // Tells by a ray where the region beside this side lies. The ray starts in the region, near the middle of
  // the side: `part` times LongestSide::length away from it. Nothing when another side of the face, or the
  // other body's skin, is too near.
  std::optional<Place> Probe(const LongestSide& longestSide, double part = 1e-2) const {
    const Vector &from = At(m_regions.sides[longestSide.side].from),
                 &to = At(m_regions.sides[longestSide.side].to);
    const NearFace& nearFace = FaceOf(longestSide.side);
    const Vector inward = Unit(Cross(nearFace.face->normal, to - from));
    const Vector middle = (from + to) / 2;
    const double depth = longestSide.length * part;
    const auto isOtherSideNear = [&](int number) {
      const Side &side = m_regions.sides[number], &ownSide = m_regions.sides[longestSide.side];
      return side.face == ownSide.face && side.edge != ownSide.edge &&
             DistanceToSegment(middle, At(side.from), At(side.to)) <= depth;
    };
    // Another loop may bound the region, too, so all sides of the face count.
    if (SidesByBox().Any(Grown({middle, middle}, depth), isOtherSideNear))
      return {};  // the region is thin there
    const Vector point = middle + inward * depth;
    const Tree& loops = m_bodies[1 - nearFace.body]->loops;
    if (IsSkinNear(loops, point, std::max(depth / 10, 3 * Almost))) return {};
    return InMaterial(loops, point) ? Place::Inside : Place::Outside;
  }

  const BoxIndex& SidesByBox() const {
    if (!m_sidesByBox)
      m_sidesByBox.emplace(m_contact.contactBox, static_cast<int>(m_regions.sides.size()), [this](int side) {
        return BoxOf(At(m_regions.sides[side].from), At(m_regions.sides[side].to));
      });
    return *m_sidesByBox;
  }

  static bool IsSkinNear(const Tree& loops, const Vector& point, double distance) {
    return std::ranges::any_of(FacesIn(loops, Grown({point, point}, distance)), [&](const FaceRef& face) {
      return std::abs(Height(*face, point)) <= distance &&
             (Inside(*face, point) || DistanceToBorder(*face, point) < distance);
    });
  }

  // Returns the longest side of each set of sides. `setOf` tells the set of a side, or -1 when it is in none.
  template <class SetOf>
  std::vector<LongestSide> FindLongestSides(SetOf setOf) const {
    std::vector<LongestSide> longestSides(m_regionCount);
    for (int i = 0; i < static_cast<int>(m_regions.sides.size()); ++i) {
      const int set = setOf(i);
      if (set < 0) continue;
      const auto sideLength =
          static_cast<float>(Distance(At(m_regions.sides[i].from), At(m_regions.sides[i].to)));
      const float length = std::min(sideLength, m_widths[m_regions.region[i]]);
      if (length > longestSides[set].length) longestSides[set] = {i, length};
    }
    return longestSides;
  }

  const Contact& m_contact;
  const Body* m_bodies[2];
  double m_tolerance;
  Regions m_regions;
  int m_regionCount = 0;
  std::vector<float> m_widths;                   // of each region
  std::vector<Answers> m_answers;                // for each region
  std::vector<char> m_isOnSkin;                  // for each region
  std::vector<LongestSide> m_longestSides;       // of each group, found when first needed
  mutable std::optional<BoxIndex> m_sidesByBox;  // made when first needed
  std::vector<Page> m_pages;                     // the sides along the edge that is looked at
};

}  // namespace

Regions FindRegions(const Contact& contact, const Body& first, const Body& second, double tolerance) {
  return RegionFinder(contact, first, second, tolerance).Run();
}

}  // namespace modeler
