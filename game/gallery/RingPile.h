#pragma once
#include "MusicalRing.h"

namespace RadazTrovapark::Gallery
{

// The rings below its object, from the lowest note to the highest. It builds itself from the bottom up, each time into
// the next of its shapes, and in time with the tune, so that one hears a run up the scale.
class RingPile : public Component
{
public:
	MusicalRing* At(glm::vec2 place) const;        // the nearest one if none lies there
	MusicalRing* Highest() const;                  // of those on which one can stand
	MusicalRing* Last() const { return m_Rings.back(); } // the one that comes on top when it is built
	MusicalRing* NextUnlit();                      // goes through them; none if all are lit
	bool IsCovered(const MusicalRing& ring) const; // another one lies on it
	bool HasFallen() const;                        // less than half of its places are taken
	bool IsAllLit() const;
	void SetLit(bool isLit);                       // all of them
	void Wave(float secondsEach);                  // from the lowest note to the highest, seen and not heard
	void Press(MusicalRing& ring);                 // somebody lands on it; those below feel it too
	void KickOut(MusicalRing& ring, float way);    // -1 is left, 1 is right

	// Of many hits at once only the loudest are heard: false for one that is weaker than the echo of the last.
	bool HearHit(float strength);

	Routine Build();
	static constexpr float Step = 60 / 116.f / 4; // seconds; a sixteenth of the menu's tune

protected:
	void OnWake() override;

private:
	struct Shape
	{
		std::vector<glm::vec2> places; // from the bottom up; rows of one ring's height
		FIELDS(places)
	};

	glm::vec3 PlaceOf(size_t ring) const;
	float TimeToNextStep() const;

	std::vector<Shape> m_Shapes;
	Ref<AudioSource> m_Tune;

	std::vector<Ref<MusicalRing>> m_Rings;
	int m_Shape = 0;
	size_t m_Invited = 0;
	float m_LastStrength = 0;
	double m_LastHit = 0;

	FIELDS(m_Shapes, m_Tune)
};

}
