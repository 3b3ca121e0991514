#include <Radaz.UI/Layouts/VUIExpandableLayoutElement.h>
#include <engine/canvas/ScrollView.h>
#include <engine/core/Time.h>

namespace RadazTrovapark::SettingsScreen
{

// Lets the names of all who made the app go by, again and again while their row is open. A finger may turn it on and back.
class CreditsFilm : public Component
{
protected:
	void OnWake() override { m_Row->OpenStarted.Add(this, &CreditsFilm::Rewind); }

	void OnFrame() override
	{
		const float offset = m_Film->Offset();
		if (std::abs(offset - m_Shown) > 0.5f) m_Rest = RestAfterFinger; // the player holds it, or it still rolls on
		m_Shown = offset;
		if ((m_Rest -= Time::Frame()) > 0) return;
		if (offset >= m_Film->EndOffset()) return Rewind();
		m_Film->SetOffset(offset + Speed * Time::Frame());
		m_Shown = m_Film->Offset();
	}

private:
	static constexpr float Speed = 40;                              // units per second
	static constexpr float RestAtBegin = 1, RestAfterFinger = 0.3f; // seconds

	void Rewind()
	{
		m_Film->SetOffset(0);
		m_Shown = 0;
		m_Rest = RestAtBegin;
	}

	Ref<ScrollView> m_Film;
	Ref<Radaz::UI::VUIExpandableLayoutElement> m_Row;
	float m_Shown = 0, m_Rest = RestAtBegin;

	FIELDS(m_Film, m_Row)
};
REGISTER(CreditsFilm)

}
