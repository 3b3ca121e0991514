#pragma once
#include "RavoZuzaPuzzlePiece.h"
#include <game/frame/faces/Gaze.h>
#include <game/frame/faces/Mood.h>

namespace RadazTrovapark::RavoZuza
{

// The face of the piece that is to be freed. It goes along with it, a little before it, as large as fits.
class PieceFace : public Component
{
public:
	void Sit(RavoZuzaPuzzlePiece& piece);
	void Leave();

	void Show(std::string_view mood, float seconds = 0) { m_Mood->Show(mood, seconds); }
	void Rest() { m_Mood->Rest(); }
	void LookAt(SceneObject& thing) { for (const auto& gaze : m_Pupils) gaze->LookAt(&thing); }
	void PutHelmetOn(); // it has been hurt, and won't be again

protected:
	void OnLateFrame() override;

private:
	Ref<SceneObject> m_Camera, m_Wide, m_Narrow;

	Ref<RavoZuzaPuzzlePiece> m_Piece;
	Ref<SceneObject> m_Face; // one of the two
	Ref<Mood> m_Mood;
	std::vector<Ref<Gaze>> m_Pupils;
	float m_Size = 1;

	FIELDS(m_Camera, m_Wide, m_Narrow)
};

}
