#include "Tutorial.h"
#include "flood/Flood.h"

namespace RadazTrovapark::Zoda
{

REGISTER(ZodaTutorialChooseColorState)
REGISTER(ZodaTutorialFillBoardState)
REGISTER(ZodaTutorialContext)

using Radaz::UI::Components::Text::LocalizedTextUtility;

namespace
{

constexpr size_t LooksAhead = 12;

Flood PlainBoard(const NodeController& board) { return {board.States(), Level::Rows}; }

// The hand hides neither the text nor the pots there.
bool IsNearerToMiddle(const Node* a, const Node* b) { return glm::length(glm::vec2(a->Owner().Position())) < glm::length(glm::vec2(b->Owner().Position())); }

// A disc that brings the board nearer to its end when it gets this colour; none: another colour would be better.
const Node* NextDisc(NodeController& board, eNodeStates colour, size_t movesLeft)
{
	const Flood now = PlainBoard(board);
	std::set<const Node*> seen;
	for (size_t cell = 0; cell < board.Nodes().size(); ++cell)
	{
		Node& node = *board.Nodes()[cell];
		if (!Node::IsColour(node.CurrentState()) || node.CurrentState() == colour || seen.contains(&node)) continue;
		const auto& region = board.RegionOf(node);
		seen.insert(region.begin(), region.end());
		Flood next = now;
		next.Play({int(cell), int(colour)});
		if (next.Solve(LooksAhead).size() < movesLeft) return *std::min_element(region.begin(), region.end(), IsNearerToMiddle);
	}
	return nullptr;
}

}

void ZodaTutorialState::OnBegin()
{
	State::OnBegin();
	m_MessageText->DisplayPersistantText(LocalizedTextUtility::GetLocalizedText(TextLocalizedKey(), ""));
	m_HintTimer.OnDone.RemoveAllOf(this);
	m_HintTimer.OnDone.Add(this, [this] { OnTimerDone(); });
	m_HintTimer.Start(m_InactivityTime);
}

void ZodaTutorialState::PointAt(const Component& goal)
{
	const glm::vec3 place = goal.Owner().Position();
	m_Hand->SetPosition({place.x, place.y, m_Hand->Position().z});
	m_Hand->SetActive(true);
}

void ZodaTutorialState::OnEnd()
{
	State::OnEnd();
	HideHand();
	m_HintTimer.Stop();
}

void ZodaTutorialState::ResetState()
{
	m_MessageText->ClearPersistantText();
	HideHand();
	m_HintTimer.Stop();
}

void ZodaTutorialState::FinishAfterText() { m_MessageText->ClearPersistantText({this, [this] { IsDone = true; }}); }

void ZodaTutorialChooseColorState::OnBegin()
{
	ZodaTutorialState::OnBegin();
	StopListening();
	for (const auto& button : m_Buttons) button->ColorSelected.Add(this, &ZodaTutorialChooseColorState::OnButtonPressed);
	if (const auto way = PlainBoard(*m_Board).Solve(LooksAhead); !way.empty()) PointAt(*m_Buttons[size_t(way.front().colour)]);
}

void ZodaTutorialChooseColorState::OnEnd()
{
	ZodaTutorialState::OnEnd();
	StopListening();
}

void ZodaTutorialChooseColorState::ResetState()
{
	StopListening();
	ZodaTutorialState::ResetState();
}

void ZodaTutorialChooseColorState::StopListening()
{
	m_HintSequence.Kill();
	for (const auto& button : m_Buttons) button->ColorSelected.RemoveAllOf(this);
}

void ZodaTutorialChooseColorState::OnButtonPressed()
{
	StopListening();
	HideHand();
	FinishAfterText();
}

void ZodaTutorialChooseColorState::OnTimerDone()
{
	m_HintSequence = Sequence(this);
	for (const auto& button : m_Buttons)
		if (button->Owner().IsActive()) m_HintSequence.Call(this, [button] { button->Hop(); }).Interval(m_HintBounceDuration);
	ZodaTutorialState::OnTimerDone();
}

void ZodaTutorialFillBoardState::OnBegin()
{
	ZodaTutorialState::OnBegin();
	m_Board->m_OnMoveDone.RemoveAllOf(this);
	m_Board->m_OnMoveDone.Add(this, &ZodaTutorialFillBoardState::OnMoveComplete);
}

void ZodaTutorialFillBoardState::OnEnd()
{
	ZodaTutorialState::OnEnd();
	m_Board->m_OnMoveDone.RemoveAllOf(this);
}

void ZodaTutorialFillBoardState::ResetState()
{
	ZodaTutorialState::ResetState();
	m_Board->m_OnMoveDone.RemoveAllOf(this);
}

void ZodaTutorialFillBoardState::UpdateState()
{
	ZodaTutorialState::UpdateState();
	if (m_Board->IsFlooding()) HideHand();
	else if (!IsPointing() || m_PointsFor != m_Board->CurrentlySelectedState()) PointAtNextMove();
}

void ZodaTutorialFillBoardState::PointAtNextMove()
{
	m_PointsFor = m_Board->CurrentlySelectedState();
	const auto way = PlainBoard(*m_Board).Solve(LooksAhead);
	if (way.empty()) return HideHand();
	if (const Node* disc = NextDisc(*m_Board, m_PointsFor, way.size())) PointAt(*disc);
	else PointAt(*m_Board->ColorButtons()[size_t(way.front().colour)]);
}

void ZodaTutorialFillBoardState::OnTimerDone()
{
	m_Board->AskForPaint();
	ZodaTutorialState::OnTimerDone();
}

void ZodaTutorialContext::ResetContext()
{
	for (const auto& state : States) if (auto* lesson = dynamic_cast<ZodaTutorialState*>(state.Get())) lesson->ResetState();
	SetCurrentState("END_STATE");
}

}
