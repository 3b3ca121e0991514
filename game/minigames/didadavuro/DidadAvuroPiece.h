#pragma once
#include "DidadAvuroGate.h"
#include <Radaz.Curves/BezierPath.h>

namespace RadazTrovapark::DidadAvuro
{

enum class eDidadAvuroLevelPiece { STARTING = 0, STRAIGHT_10 = 1, BRIDGE = 2, DESIGNED = 3, LEVEL_END = 4, JUMP = 6 };

// A part of the track, and what is to be met on it.
class DidadAvuroPiece : public Component
{
public:
	struct PreAssignedGate
	{
		eGateType Type{};
		float At = 0; // units from its beginning

		FIELDS(Type, At)
	};

	eDidadAvuroLevelPiece PieceType() const { return m_PieceType; }
	const std::vector<PreAssignedGate>& PreAssignedGates() const { return m_PreAssignedGates; }
	float Length() const { return m_Path->Length(); }
	glm::vec3 GetPosition(float ratio) const { return m_Path->GetPointOnPath(ratio, Radaz::Curves::Space::World); }

	void Place(glm::vec3 position);         // nobody sees it yet
	void SetShown(bool isShown);            // with its gates
	void AddGate(DidadAvuroGate& gate, float at);
	std::vector<Ref<DidadAvuroGate>> TakeGates() { return std::exchange(m_GeneratedGates, {}); }

	bool HasAhead(eLandmark kind) const;
	DidadAvuroLandmark* NextReached(float z); // the next one that lies before that depth of the world; each is told once

protected:
	void OnWake() override;

private:
	eDidadAvuroLevelPiece m_PieceType = eDidadAvuroLevelPiece::STRAIGHT_10;
	std::vector<PreAssignedGate> m_PreAssignedGates;

	Ref<Radaz::Curves::BezierPath> m_Path;
	std::vector<Ref<DidadAvuroLandmark>> m_Own;       // that belong to it for good
	std::vector<Ref<DidadAvuroGate>> m_GeneratedGates;
	std::vector<Ref<DidadAvuroLandmark>> m_Landmarks; // all of them, in the order in which he gets there
	size_t m_ReachedCount = 0;

	FIELDS(m_PieceType, m_PreAssignedGates)
};

}
