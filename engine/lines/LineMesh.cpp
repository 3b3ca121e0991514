/*
 * Turns a row of points into a flat band of triangles with round corners and a soft edge.
 * Band::Write measures the points, then lays rows across the band from start to end, and at last
 * WriteRows turns these into points, colors, places and triangles. The steps hand their results on
 * through the members of one static Band, so they must keep this order and calls of WriteLine must
 * not overlap. With fewer than two distinct points the lists stay as they are.
 */
#include "LineMesh.h"
#include <engine/core/Numbers.h>
#include <glm/gtc/constants.hpp>

namespace Engine
{

namespace
{

constexpr float FineTurn = 0.25f;      // radians: up to here a corner needs no arc
constexpr float MostRepeats = 1000;    // of the picture
constexpr float LongestArcStep = 0.5f; // radians

glm::vec2 LeftOf(glm::vec2 way) { return {-way.y, way.x}; }
glm::vec2 Turned(glm::vec2 vector, float angle)
{
	return {vector.x * std::cos(angle) - vector.y * std::sin(angle), vector.x * std::sin(angle) + vector.y * std::cos(angle)};
}

struct Side
{
	glm::vec2 place;
	glm::vec2 outwards; // where the soft edge goes; zero inside the band
	float across;       // in the picture: 0 on the left, 1 on the right
};

// One step along the band.
struct Row
{
	Side left, right;
	float z;
	float at; // of its length
};

// Keeps its memory from line to line.
class Band
{
public:
	void Write(const std::vector<glm::vec3>& points, const LineLook& look, const Mesh::Lists& to)
	{
		if (!Measure(points)) return;
		m_Look = &look;
		m_Rows.clear();
		const size_t last = m_Points.size() - 1;
		AddEnd(0, -m_Ways.front(), 0);
		float at = 0;
		for (size_t i = 1; i < last; ++i)
		{
			at += m_Lengths[i - 1];
			AddCorner(i, at);
		}
		AddEnd(last, m_Ways.back(), m_Length);
		WriteRows(to);
	}

private:
	// False when there is no way to go.
	bool Measure(const std::vector<glm::vec3>& points)
	{
		m_Points.clear();
		m_Ways.clear();
		m_Lengths.clear();
		m_Length = 0;
		for (const glm::vec3& point : points)
		{
			if (m_Points.empty())
			{
				m_Points.push_back(point);
				continue;
			}
			const glm::vec2 way = glm::vec2(point) - glm::vec2(m_Points.back());
			const float length = glm::length(way);
			// Negated, so that a length that is not a number is skipped too. The distance counts
			// from the last point kept, so tiny steps add up until one is long enough; a point
			// that differs in z alone is dropped.
			if (!(length > 1e-5f) || !(length < 1e9f)) continue;
			m_Points.push_back(point);
			m_Ways.push_back(way / length);
			m_Lengths.push_back(length);
			m_Length += length;
		}
		return m_Points.size() > 1;
	}

	float RadiusAt(float at) const { return std::max(glm::mix(m_Look->startWidth, m_Look->endWidth, at / m_Length), 0.f) / 2; }

	// So many that the corners between them are a quarter of a pixel off the circle.
	int StepsOfArc(float angle, float radius) const
	{
		// A chord over an angle lies radius * (1 - cos(angle / 2)) inside the circle. With radius
		// 50 and pixel 1 the step is 2 * acos(0.995), about 0.2, so a quarter circle takes 8. A
		// pixel of 0 gives 0, which the lower limit keeps out of the division.
		const float step = 2 * std::acos(std::max(1 - 0.25f * m_Look->pixel / std::max(radius, 1e-6f), 0.f));
		return std::clamp(int(std::ceil(angle / std::clamp(step, 0.1f, LongestArcStep))), 1, 32);
	}

	void AddRow(Side left, Side right, float z, float at) { m_Rows.push_back({left, right, z, at}); }

	void AddEnd(size_t point, glm::vec2 outwards, float at)
	{
		const glm::vec2 middle(m_Points[point]);
		const float z = m_Points[point].z, radius = RadiusAt(at);
		const bool isStart = point == 0;
		const glm::vec2 left = LeftOf(isStart ? -outwards : outwards);
		const int steps = m_Look->hasRoundEnds ? StepsOfArc(glm::half_pi<float>(), radius) : 0;
		for (int i = 0; i <= steps; ++i)
		{
			// The start opens from its tip and the end closes again, so the rows keep running
			// along the line. Without round ends a single row of full width remains.
			const float open = steps ? float(isStart ? i : steps - i) / float(steps) : 1; // 0 at the very tip
			const float angle = open * glm::half_pi<float>();
			const glm::vec2 ahead = outwards * std::cos(angle), aside = left * std::sin(angle);
			const float half = std::sin(angle) / 2;
			AddRow({middle + (ahead + aside) * radius, ahead + aside, 0.5f - half}, {middle + (ahead - aside) * radius, ahead - aside, 0.5f + half}, z, at);
		}
	}

	void AddCorner(size_t point, float at)
	{
		const glm::vec2 middle(m_Points[point]), before = m_Ways[point - 1], after = m_Ways[point];
		const float z = m_Points[point].z, radius = RadiusAt(at);
		const float turn = std::atan2(before.x * after.y - before.y * after.x, glm::dot(before, after)), angle = std::abs(turn);
		const bool isLeft = turn > 0; // the inner side
		const float side = isLeft ? 1 : -1;
		const glm::vec2 inwards = LeftOf(before) * side, nextInwards = LeftOf(after) * side;
		// Stretched by 1 / cos(angle / 2), it ends where both edges meet: about 1.41 radii from
		// the middle at a right angle. The lower limit keeps a full reversal from dividing by 0.
		const glm::vec2 bisector = Turned(inwards, turn / 2) / std::max(std::cos(angle / 2), 1e-3f);

		// The two inner edges meet, if there is room for it. Corners share the pieces between them.
		const auto roomOf = [&](size_t piece) { return m_Lengths[piece] * (piece == 0 || piece + 1 == m_Lengths.size() ? 1.f : 0.5f); };
		// The inner edges meet radius * tan(angle / 2) back from the corner: 5 for radius 5 and a
		// right angle, so a piece between two corners must be 10 long. Near a half turn the
		// tangent explodes and rounding may flip its sign, hence the limit of 3.
		const bool hasRoom = radius * std::tan(angle / 2) <= std::min(roomOf(point - 1), roomOf(point)) && angle < 3;
		const auto add = [&](Side inner, Side outer) { isLeft ? AddRow(inner, outer, z, at) : AddRow(outer, inner, z, at); };
		const float acrossInner = isLeft ? 0 : 1, acrossOuter = 1 - acrossInner;
		const auto outerAt = [&](glm::vec2 outwards) { return Side{middle + outwards * radius, outwards, acrossOuter}; };

		const Side meeting{middle + bisector * radius, bisector, acrossInner};
		if (hasRoom && angle < FineTurn) return add(meeting, outerAt(-bisector));
		// Without room the arc fans out from the middle of the band, and full rows before and
		// after it close the two pieces, which then overlap.
		const Side inside = hasRoom ? meeting : Side{middle, glm::vec2(0), 0.5f};
		if (!hasRoom) add({middle + inwards * radius, inwards, acrossInner}, outerAt(-inwards));
		const int steps = StepsOfArc(angle, radius);
		for (int i = 0; i <= steps; ++i) add(inside, outerAt(Turned(-inwards, turn * float(i) / float(steps))));
		if (!hasRoom) add({middle + nextInwards * radius, nextInwards, acrossInner}, outerAt(-nextInwards));
	}

	// A picture that repeats is cut where it begins again.
	void WriteRows(const Mesh::Lists& to) const
	{
		const float widest = std::max(m_Look->startWidth, m_Look->endWidth);
		const bool isRepeated = m_Look->picture.length > 0;
		// Measured in the greater width, so a taper does not change it: length 2 at width 10
		// repeats after 20. The lower limit bounds the cuts and keeps the loop below moving when
		// the widths are 0.
		const float period = isRepeated ? std::max(m_Look->picture.length * widest, m_Length / MostRepeats) : m_Length;
		float begin = 0;
		uint32_t previous = WriteRow(m_Rows.front(), 0, to);
		for (size_t i = 1; i < m_Rows.size(); ++i)
		{
			const Row& from = m_Rows[i - 1];
			const Row& row = m_Rows[i];
			// The small surplus stops rounding from cutting a sliver off a row that ends with the
			// picture. The row before has passed this test already, so inside the loop row.at is
			// greater than from.at and the division holds.
			while (isRepeated && row.at > begin + period * 1.0001f)
			{
				begin += period;
				const Row cut = Between(from, row, (begin - from.at) / (row.at - from.at));
				// Written twice, since a point holds one place in the picture: as its end and as
				// its beginning. With a period of 20, rows at 0 and 50 are cut at 20 and 40, and
				// the last gets 0.5.
				Join(previous, WriteRow(cut, 1, to), to);
				previous = WriteRow(cut, 0, to);
			}
			const uint32_t next = WriteRow(row, (row.at - begin) / period, to);
			Join(previous, next, to);
			previous = next;
		}
	}

	static Row Between(const Row& a, const Row& b, float part)
	{
		const auto mix = [part](const Side& x, const Side& y)
		{
			return Side{glm::mix(x.place, y.place, part), glm::mix(x.outwards, y.outwards, part), glm::mix(x.across, y.across, part)};
		};
		return {mix(a.left, b.left), mix(a.right, b.right), glm::mix(a.z, b.z, part), glm::mix(a.at, b.at, part)};
	}

	// Four points: the soft edge, its inner side, and both again on the right.
	uint32_t WriteRow(const Row& row, float along, const Mesh::Lists& to) const
	{
		const auto first = uint32_t(to.points.size());
		// In a band thinner than a pixel the inner points stop at the middle instead of crossing
		// over.
		const float soft = m_Look->pixel / 2, hard = std::min(soft, RadiusAt(row.at));
		const Color color = Blend(m_Look->startColor, m_Look->endColor, row.at / m_Length);
		const LinePicture& picture = m_Look->picture;
		const glm::vec2 left = glm::mix(picture.startLeft, picture.endLeft, along), right = glm::mix(picture.startRight, picture.endRight, along);
		const auto write = [&](const Side& side, float by, const Color& shown)
		{
			to.points.emplace_back(side.place + side.outwards * by, row.z);
			to.colors.push_back(shown);
			to.places.emplace_back(glm::mix(left, right, side.across), 0, 0);
		};
		write(row.left, soft, Color::Clear);
		write(row.left, -hard, color);
		write(row.right, -hard, color);
		write(row.right, soft, Color::Clear);
		return first;
	}

	static void Join(uint32_t row, uint32_t next, const Mesh::Lists& to)
	{
		for (uint32_t i = 0; i < 3; ++i)
			for (const uint32_t corner : {row + i, next + i, next + i + 1, row + i, next + i + 1, row + i + 1}) to.triangles.push_back(corner);
	}

	const LineLook* m_Look = nullptr;
	std::vector<glm::vec3> m_Points; // without those that lie on one another
	std::vector<glm::vec2> m_Ways;   // from each to the next
	// Entry i, as in m_Ways, belongs to the piece from point i to point i + 1.
	std::vector<float> m_Lengths;
	std::vector<Row> m_Rows;
	float m_Length = 0;
};

}

void WriteLine(const std::vector<glm::vec3>& points, const LineLook& look, const Mesh::Lists& to)
{
	static Band s_Band;
	s_Band.Write(points, look, to);
}

}
