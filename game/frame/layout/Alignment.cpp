/*
 * Places objects by the bounds of a renderer, or scales them after another object, with directions
 * read from the names of enum values.
 */
#include "Alignment.h"
#include <engine/core/EnumNames.h>

REGISTER(AlignToRenderer)
REGISTER(AlignToScale)
REGISTER(RepositionToRenderer)

namespace
{

// -1, 0 or 1 along x and y, by the words in a direction's name.
template <class Enum> glm::vec3 Direction(Enum direction, const char* left, const char* right, const char* lower, const char* upper)
{
	const std::string_view name = EnumName(direction);
	const auto has = [&](const char* word) { return float(name.find(word) != name.npos); };
	// Two words add up: UPPER_LEFT gives (-1, 1, 0), and a name with none of the words, such as
	// CENTRE, gives zero. Renaming a value can therefore change its direction.
	return {has(right) - has(left), has(upper) - has(lower), 0};
}

}

void AlignToRenderer::OnWake() { m_InitialScale = Owner().WorldScale(); }
void AlignToRenderer::OnStart() { if (m_AlignOnStart) Realign(); }

void AlignToRenderer::SetHardOffset(glm::vec3 newHardOffset)
{
	m_HardOffset = newHardOffset;
	Realign();
}

void AlignToRenderer::Realign()
{
	if (!m_Reference) return;
	const Bounds bounds = m_Reference->WorldBounds();
	// TOP and BOTTOM hold none of the four words searched for, so they are handled first.
	const glm::vec3 towards = m_Anchor == ePosition::TOP ? glm::vec3(0, 1, 0) : m_Anchor == ePosition::BOTTOM ? glm::vec3(0, -1, 0)
		: Direction(m_Anchor, "LEFT", "RIGHT", "LOWER", "UPPER");
	// Woken at scale 1 and now at 2, an offset of -50 becomes -100.
	Owner().SetPosition(bounds.Centre() + bounds.HalfSize() * towards + m_HardOffset * Owner().WorldScale() / m_InitialScale);
}

void AlignToScale::OnStart() { if (m_AlignOnStart) Realign(); }

void AlignToScale::Realign()
{
	if (!m_TargetTransform) return;
	const int axis = int(m_Dimention);
	m_NewScale[axis] = (m_UseLocalScale ? m_TargetTransform->LocalScale() : m_TargetTransform->WorldScale())[axis];
	Owner().SetLocalScale(m_NewScale);
}

void RepositionToRenderer::OnWake() { m_OriginalPosition = Owner().LocalPosition(); }

void RepositionToRenderer::Reposition(Renderer* newRenderer)
{
	if (newRenderer) m_Renderer = newRenderer;
	if (!m_Renderer) return;
	// Counted from the place at waking, so that repeated calls don't add up.
	const glm::vec3 shift = m_Renderer->WorldBounds().HalfSize() * Direction(m_OffsetDirection, "Left", "Right", "Bottom", "Top");
	Owner().SetLocalPosition(m_OriginalPosition + shift + m_Offset);
}
