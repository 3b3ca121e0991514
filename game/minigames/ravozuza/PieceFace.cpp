/*
 * Keeps a wide or a narrow face floating before the piece it was last given. Sit picks the face,
 * its size and the gazes to steer, then each late frame places it anew, until Leave drops the
 * piece. Show and Rest need the mood that Sit finds.
 */
#include "PieceFace.h"
#include <engine/animation/Tween.h>

namespace RadazTrovapark::RavoZuza
{

REGISTER(PieceFace)

namespace
{

constexpr float Before = 3;                       // cells
constexpr float WideFrom = 7;                     // a piece of so many cells
constexpr float WideFace = 7, NarrowFace = 4.8f, FaceHeight = 4.6f;
constexpr float HelmetFall = 120;                 // units
constexpr float HelmetTime = 0.5f;

}

void PieceFace::Sit(RavoZuzaPuzzlePiece& piece)
{
	m_Piece = &piece;
	const bool isWide = piece.Size().x >= WideFrom;
	// A piece of 6 by 5 cells takes the narrow face: 6 / 4.8 is 1.25 and 5 / 4.6 about 1.09, so
	// the height decides.
	m_Size = std::clamp(std::min(piece.Size().x / (isWide ? WideFace : NarrowFace), piece.Size().y / FaceHeight), 0.6f, 1.2f);
	m_Wide->SetActive(isWide);
	m_Narrow->SetActive(!isWide);
	m_Face = isWide ? m_Wide : m_Narrow;
	m_Face->Find("plaster")->SetActive(false);
	m_Face->Find("helmet")->SetActive(false);
	m_Mood = &m_Face->Find("face")->Need<Mood>();
	m_Mood->Rest();
	m_Pupils.clear();
	for (Gaze* gaze : m_Face->GetAllBelow<Gaze>(true)) m_Pupils.emplace_back(gaze);
	OnLateFrame();
}

void PieceFace::Leave()
{
	m_Piece = nullptr;
	if (m_Face) m_Face->SetActive(false);
}

void PieceFace::OnLateFrame()
{
	if (!m_Piece) return;
	const glm::vec3 middle(m_Piece->Owner().DrawnMatrix() * glm::vec4(PlaceOf(m_Piece->Middle(), 1), 1));
	Owner().SetPosition(middle + glm::normalize(m_Camera->Position() - middle) * Before);
	Owner().SetLocalScale(m_Size * m_Piece->Owner().LocalScale().x);
}

void PieceFace::PutHelmetOn()
{
	m_Face->Find("plaster")->SetActive(true);
	SceneObject* helmet = m_Face->Find("helmet");
	// The resting height is read before the helmet is lifted, as the fall must end there.
	const float height = helmet->LocalPosition().y;
	helmet->SetLocalPosition(helmet->LocalPosition() + glm::vec3(0, HelmetFall, 0));
	helmet->SetActive(true);
	Tween::MoveLocal(helmet, Axis::Y, height, HelmetTime).Ease(Ease::OutBounce);
}

}
