/*
 * Turns a grey picture into signed distances from the edge of its shape. FieldOf starts two grids
 * of squared distances, one to the shape and one to its surroundings; SpreadAll runs Row over the
 * columns and then over the rows of each. The difference of their roots, averaged round the middle
 * of each coarse pixel, is the answer.
 */
#include "Field.h"
#include <algorithm>
#include <cmath>

namespace
{

// Must stay finite: Crossing subtracts such values from each other, and infinity minus infinity is
// no number.
constexpr float Far = 1e10f;

// Squared distances along one row or column, out of those of its pixels: the lowest of the parabolas that stand on them
// (Felzenszwalb and Huttenlocher, "Distance transforms of sampled functions").
class Row
{
public:
	explicit Row(int longest) : m_Values(longest), m_Feet(longest), m_Borders(longest + 1) {}

	void Spread(float* first, int step, int count)
	{
		// A copy, since the results overwrite the input while it is still needed.
		for (int i = 0; i < count; ++i) m_Values[i] = first[i * step];
		int last = 0;
		m_Feet[0] = 0;
		m_Borders[0] = -Far;
		m_Borders[1] = Far;
		for (int i = 1; i < count; ++i)
		{
			// A parabola whose crossing lies at or before the last border hides the last one,
			// which is dropped. The first border of -Far ends this at foot 0.
			float border = Crossing(i, m_Feet[last]);
			while (border <= m_Borders[last]) border = Crossing(i, m_Feet[--last]);
			m_Feet[++last] = i;
			m_Borders[last] = border;
			m_Borders[last + 1] = Far;
		}
		for (int i = 0, at = 0; i < count; ++i)
		{
			while (m_Borders[at + 1] < float(i)) ++at;
			const float away = float(i - m_Feet[at]);
			first[i * step] = away * away + m_Values[m_Feet[at]];
		}
	}

private:
	float Crossing(int a, int b) const
	{
		return (m_Values[a] - m_Values[b] + float(a * a - b * b)) / float(2 * (a - b));
	}

	std::vector<float> m_Values;
	std::vector<int> m_Feet;
	std::vector<float> m_Borders;
};

void SpreadAll(std::vector<float>& squares, int width, int height)
{
	Row row(std::max(width, height));
	for (int x = 0; x < width; ++x) row.Spread(&squares[x], width, height);
	for (int y = 0; y < height; ++y) row.Spread(&squares[y * width], 1, width);
}

}

Field FieldOf(const GreyPicture& picture, int finer)
{
	std::vector<float> outside(picture.pixels.size()), inside(picture.pixels.size());
	for (size_t i = 0; i < picture.pixels.size(); ++i)
	{
		const float covered = float(picture.pixels[i]) / 255, fromEdge = covered - 0.5f;
		outside[i] = covered == 0 ? Far : fromEdge < 0 ? fromEdge * fromEdge : 0;
		inside[i] = covered == 1 ? Far : fromEdge > 0 ? fromEdge * fromEdge : 0;
	}
	SpreadAll(outside, picture.width, picture.height);
	SpreadAll(inside, picture.width, picture.height);

	Field field{picture.width / finer, picture.height / finer, {}};
	for (int y = 0; y < field.height; ++y)
		for (int x = 0; x < field.width; ++x)
		{
			float sum = 0; // of the four pixels round the middle
			for (const int corner : {0, 1, 2, 3})
			{
				// For finer = 4 these are columns 1 and 2 of 0 to 3, and the same rows.
				const int at = (y * finer + finer / 2 - corner / 2) * picture.width + x * finer + finer / 2 - corner % 2;
				sum += std::sqrt(inside[at]) - std::sqrt(outside[at]);
			}
			field.distances.push_back(sum / float(4 * finer));
		}
	return field;
}
