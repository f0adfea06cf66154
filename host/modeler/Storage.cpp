// Bodies as bytes.
//
// Points, loops, faces and origins stand in tables, each once, and are told by their numbers afterwards.
// Bodies that follow each other hardly differ, neither do the loops of a face that is cut again and again:
// their lists are told as what changed since the list before. A check sum at the end finds damage that still
// makes sense.
//
//   "modeler1"  points  origins  loops  faces  bodies  check sum
//
// Numbers are written seven bits a byte, the lowest first; doubles as their eight bytes, the lowest first.
#include <bit>
#include <unordered_map>

#include "Plane.h"
#include "Shells.h"

namespace modeler {

namespace {

constexpr std::string_view Mark = "modeler1";
using Numbers = std::vector<std::uint32_t>;

std::uint64_t CheckSum(std::string_view bytes) {
  std::uint64_t sum = 0xCBF29CE484222325u;
  for (const char byte : bytes) sum = (sum ^ static_cast<unsigned char>(byte)) * 0x100000001B3u;
  return sum;
}

// ---- Writing

class Bytes {
 public:
  void Number(std::uint64_t number) {
    for (; number >= 0x80; number >>= 7) m_text += static_cast<char>(number | 0x80);
    m_text += static_cast<char>(number);
  }
  void Fixed(std::uint64_t number) {
    for (int i = 0; i < 8; ++i) m_text += static_cast<char>(number >> 8 * i);
  }
  void Real(double number) { Fixed(std::bit_cast<std::uint64_t>(number)); }
  void Place(const Vector& v) {
    for (const double coordinate : {v.x, v.y, v.z}) Real(coordinate);
  }
  void Text(std::string_view text) {
    Number(text.size());
    m_text += text;
  }
  // Runs that are equal to the list before, and what stands between them.
  void List(const Numbers& list, const Numbers& before) {
    Number(list.size());
    const auto same = [&](std::size_t i) { return i < before.size() && list[i] == before[i]; };
    for (std::size_t i = 0; i < list.size();) {
      std::size_t changed = i, end;
      while (changed < list.size() && same(changed)) ++changed;
      for (end = changed; end < list.size() && !same(end);) ++end;
      Number(changed - i);
      Number(end - changed);
      for (i = changed; i < end; ++i) Number(list[i]);
    }
  }
  const std::string& Text() const { return m_text; }

 private:
  std::string m_text;
};

struct PointHash {  // of points that are equal to the last bit
  std::size_t operator()(const Vector& point) const {
    std::uint64_t hash = 0;
    for (const double coordinate : {point.x, point.y, point.z}) {
      hash = (hash ^ std::bit_cast<std::uint64_t>(coordinate)) * 0x9E3779B97F4A7C15u;
      hash ^= hash >> 32;
    }
    return hash;
  }
};

template <class Item, class Hash = std::hash<Item>>
class Table {
 public:
  template <class Append>
  std::uint32_t NumberOf(const Item& item, Append append) {
    const auto found = m_numbers.find(item);
    if (found != m_numbers.end()) return found->second;
    append();  // may number other items
    return m_numbers.emplace(item, static_cast<std::uint32_t>(m_numbers.size())).first->second;
  }
  std::size_t Size() const { return m_numbers.size(); }

 private:
  std::unordered_map<Item, std::uint32_t, Hash> m_numbers;
};

class Writer {
 public:
  std::string Write(const std::vector<BodyRef>& bodies) {
    Numbers before;
    for (const BodyRef& body : bodies) Append(*body, before);
    return Join(bodies.size());
  }

 private:
  std::string Join(std::size_t bodies) {
    std::string text(Mark);
    const std::pair<std::size_t, const Bytes*> tables[] = {{m_pointNumbers.Size(), &m_points},
                                                           {m_originNumbers.Size(), &m_origins},
                                                           {m_loopNumbers.Size(), &m_loops},
                                                           {m_faceNumbers.Size(), &m_faces},
                                                           {bodies, &m_bodies}};
    for (const auto& [count, table] : tables) {
      Bytes head;
      head.Number(count);
      text += head.Text() + table->Text();
    }
    Bytes sum;
    sum.Fixed(CheckSum(text));
    return text + sum.Text();
  }

  void Append(const Body& body, Numbers& before) {
    Numbers faces;
    for (const FaceRef& face : body.faces) faces.push_back(NumberOf(face));
    m_bodies.Number(body.solid | body.sound << 1);
    m_bodies.Number(body.counts.vertices);
    m_bodies.Number(body.counts.edges);
    m_bodies.Number(body.shells.size());
    for (const Shell& shell : body.shells) {
      m_bodies.Number(shell.end - shell.begin);
      m_bodies.Number(shell.domain);
    }
    m_bodies.List(faces, before);
    before = std::move(faces);
  }

  std::uint32_t NumberOf(const FaceRef& face) {
    return m_faceNumbers.NumberOf(face, [&] {
      const std::uint32_t origin = NumberOf(face->origin);
      Numbers loops;
      for (const LoopRef& loop : face->loops) loops.push_back(NumberOf(loop));
      m_faces.Place(face->normal);
      m_faces.Real(face->offset);
      m_faces.Number(origin);
      m_faces.List(loops, m_loopsBefore[origin]);
      m_loopsBefore[origin] = std::move(loops);
    });
  }

  std::uint32_t NumberOf(const OriginRef& origin) {
    return m_originNumbers.NumberOf(origin.get(), [&] {
      m_origins.Text(origin->key);
      m_origins.Number(origin->generator);
    });
  }

  std::uint32_t NumberOf(const LoopRef& loop) {
    return m_loopNumbers.NumberOf(loop, [&] {
      m_loops.Number(loop->points.size());
      for (const Vector& point : loop->points)
        m_loops.Number(m_pointNumbers.NumberOf(point, [&] { m_points.Place(point); }));
    });
  }

  Bytes m_points, m_origins, m_loops, m_faces, m_bodies;
  Table<Vector, PointHash> m_pointNumbers;
  Table<const Origin*> m_originNumbers;
  Table<LoopRef> m_loopNumbers;
  Table<FaceRef> m_faceNumbers;
  std::unordered_map<std::uint32_t, Numbers> m_loopsBefore;  // by origin
};

// ---- Reading

class Reader {
 public:
  explicit Reader(std::string_view bytes) : m_bytes(bytes) {}

  std::vector<BodyRef> Read() {
    if (m_bytes.substr(0, Mark.size()) != Mark) Fail("these are no bodies");
    m_at = Mark.size();
    Repeat(24, [&] { m_points.push_back(Place()); });
    Repeat(2, [&] { ReadOrigin(); });
    Repeat(1, [&] { m_loops.push_back(ReadLoop()); });
    Repeat(32, [&] { ReadFace(); });
    std::vector<BodyRef> bodies;
    Numbers before;
    Repeat(4, [&] { bodies.push_back(ReadBody(before)); });
    const std::string_view read = m_bytes.substr(0, m_at);
    if (Fixed() != CheckSum(read)) Fail("the check sum is wrong");
    if (m_at != m_bytes.size()) Fail("something follows the end");
    return bodies;
  }

 private:
  struct StoredLoop {
    std::vector<Vector> points;
    LoopRef made;  // by the first face that has it, since only a face knows the normal
  };

  [[noreturn]] void Fail(const std::string& reason) const {
    throw Fault("The stored bodies can't be read: at byte " + std::to_string(m_at) + ", " + reason + ".");
  }
  void Need(std::size_t count) const {
    if (count > m_bytes.size() - m_at) Fail("the data ends too early");
  }

  std::uint64_t Number() {
    std::uint64_t number = 0;
    for (int shift = 0; shift < 64; shift += 7) {
      Need(1);
      const auto byte = static_cast<unsigned char>(m_bytes[m_at++]);
      number |= std::uint64_t(byte & 0x7F) << shift;
      if (byte < 0x80) return number;
    }
    Fail("a number is too long");
  }
  std::uint64_t Fixed() {
    Need(8);
    std::uint64_t number = 0;
    for (int i = 0; i < 8; ++i) number |= std::uint64_t(static_cast<unsigned char>(m_bytes[m_at++])) << 8 * i;
    return number;
  }
  double Real() {
    const double number = std::bit_cast<double>(Fixed());
    if (!std::isfinite(number)) Fail("a number is not finite");
    return number;
  }
  Vector Place() {
    const double x = Real(), y = Real(), z = Real();
    return {x, y, z};
  }
  std::uint32_t Below(std::size_t limit, const char* reason) {
    const std::uint64_t number = Number();
    if (number >= limit) Fail(reason);
    return static_cast<std::uint32_t>(number);
  }

  // A count, and as many items of at least that many bytes.
  template <class Item>
  void Repeat(std::size_t leastBytes, Item item) {
    const std::uint64_t count = Number();
    if (count > (m_bytes.size() - m_at) / leastBytes) Fail("the data ends too early");
    for (std::uint64_t i = 0; i < count; ++i) item();
  }

  Numbers List(const Numbers& before, std::size_t limit) {
    const std::uint32_t size = Below(before.size() + m_bytes.size() - m_at + 1, "a list is too long");
    Numbers list;
    while (list.size() < size) {
      const std::uint32_t same = Below(size - list.size() + 1, "a list is too long");
      if (list.size() + same > before.size()) Fail("a list repeats what was not there");
      const auto begin = before.begin() + static_cast<std::ptrdiff_t>(list.size());
      list.insert(list.end(), begin, begin + same);
      const std::uint32_t changed = Below(size - list.size() + 1, "a list is too long");
      if (same + changed == 0) Fail("a list does not go on");
      for (std::uint32_t i = 0; i < changed; ++i)
        list.push_back(Below(limit, "a list names what is not there"));
    }
    return list;
  }

  void ReadOrigin() {
    const std::uint64_t length = Number();
    Need(length);
    auto origin = std::make_shared<Origin>();
    origin->key = m_bytes.substr(m_at, length);
    m_at += length;
    origin->generator = Number();
    m_origins.push_back(std::move(origin));
  }

  StoredLoop ReadLoop() {
    StoredLoop loop;
    Repeat(1, [&] {
      loop.points.push_back(m_points[Below(m_points.size(), "a loop names a point that is not there")]);
    });
    if (loop.points.size() < 3) Fail("a loop has less than three points");
    return loop;
  }

  void ReadFace() {
    const Vector normal = Place();
    if (std::abs(SquareLength(normal) - 1) > 1e-6) Fail("a normal has not the length 1");
    const double offset = Real();
    const std::uint32_t origin = Below(m_origins.size(), "a face names an origin that is not there");
    Numbers& numbers = m_loopsBefore[origin];
    numbers = List(numbers, m_loops.size());
    if (numbers.empty()) Fail("a face has no border");
    std::vector<LoopRef> loops;
    for (const std::uint32_t number : numbers) {
      StoredLoop& loop = m_loops[number];
      if (!loop.made) loop.made = MakeLoop(std::move(loop.points), normal);
      loops.push_back(loop.made);
    }
    m_faces.push_back(MakeFace(normal, offset, std::move(loops), m_origins[origin]));
  }

  BodyRef ReadBody(Numbers& before) {
    auto body = Make<Body>();
    const std::uint32_t kind = Below(4, "a body is of no known kind");
    body->solid = kind & 1;
    body->sound = kind & 2;
    constexpr std::size_t most = std::numeric_limits<int>::max();
    body->counts.vertices = static_cast<int>(Below(most, "a count is too large"));
    body->counts.edges = static_cast<int>(Below(most, "a count is too large"));
    Repeat(2, [&] {
      const std::uint32_t begin = body->shells.empty() ? 0 : body->shells.back().end;
      const std::uint32_t end = begin + Below(most - begin, "a shell is too large");
      const int domain = static_cast<int>(Below(most, "a count is too large"));
      if (domain != body->counts.domains && domain + 1 != body->counts.domains)
        Fail("a shell is out of order");
      body->counts.domains = domain + 1;
      body->shells.push_back({begin, end, static_cast<std::uint32_t>(domain), {}});
    });
    before = List(before, m_faces.size());
    if (before.size() != (body->shells.empty() ? 0 : body->shells.back().end))
      Fail("the shells miss some faces");
    for (const std::uint32_t face : before) body->faces.push_back(m_faces[face]);
    SumUpShells(*body);
    body->counts.faces = static_cast<int>(before.size());
    return body;
  }

  std::string_view m_bytes;
  std::size_t m_at = 0;
  std::vector<Vector> m_points;
  std::vector<OriginRef> m_origins;
  std::vector<StoredLoop> m_loops;
  std::vector<FaceRef> m_faces;
  std::unordered_map<std::uint32_t, Numbers> m_loopsBefore;  // by origin
};

}  // namespace

std::string Write(const std::vector<BodyRef>& bodies) { return Writer().Write(bodies); }

std::vector<BodyRef> Read(std::string_view bytes) { return Reader(bytes).Read(); }

}  // namespace modeler
