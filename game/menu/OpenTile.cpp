/*
 * Opens a large tile for one game and fits its drawings, status and score to it. Stand puts the
 * tile into its finished state; Open calls it first and then animates from the closed size to that
 * state, so both end alike. While m_IsOpen is false, texts, hints and bounces are skipped.
 * ShowGame and PlaceTitle work out the sizes from which Parts builds its list.
 */
#include "OpenTile.h"
#include "WheelShape.h"
#include <Radaz.Audio/AudioManager.h>
#include <Radaz.Colors/Palette.h>
#include <Radaz.Localization/Services/ILocalizationService.h>
#include <Radaz.Networking/RadazInternetReachability.h>
#include <Radaz.UI.Components.Text/LocalizedText.h>
#include <engine/animation/Tween.h>
#include <engine/files/NumberText.h>
#include <game/frame/scores/HighScoreManager.h>
#include <game/meta/schedule/QZKSession.h>

namespace RadazTrovapark::MainMenu
{

REGISTER(OpenTile)

using Radaz::Audio::AudioManager;
using Radaz::Localization::Services::ILocalizationService;
const auto GetLocalizedText = &Radaz::UI::Components::Text::LocalizedTextUtility::GetLocalizedText;

namespace
{

constexpr float ClosedSize = 0.593f;               // that of the tile on the wheel
constexpr float OpenTime = 0.35f, CloseTime = 0.15f;
constexpr float Rise = 18;                         // units that it lies higher than the wheel's middle
constexpr float HalfFrameWidth = 280, HalfFrameHeight = 168; // of what lies inside the frame
constexpr float TileHeroMostSize = 1.28f, HeroBreaksOut = 24; // units above the frame
constexpr float FlyTowards = -315, FlySize = 2;
constexpr float MostTitleWidth = 350, MostTitleHeight = 112, TitleFoot = -150; // above the score, and below the hero's mouth
constexpr int ScoreDigits = 6;
constexpr int AudibleHints = 2; // then it hops silently: who looks at the menu for long would hear it all the time
const Color UsualBulb = Color::FromHex(0xFFE08A), SoonBulb = Radaz::Colors::Palette::Cyan, SoonPlace = Color::White.WithAlpha(0.25f), SoonHero = Color::FromHex(0x1D1A78);
const Color LeavingRed = Color::FromHex(0xFF2828);
constexpr float PulseTime = 0.5f;

// The games are compared by address, so game must be the very object that the schedule lists.
bool IsUpForVote(const eGames& game)
{
	using GameSchedule::GameScheduleService;
	const bool isOpen = !GameScheduleService::IsShowingAllGames() && Sessions::QZKSession::HasGoneLive() && !GameScheduleService::IsLastVotingDay() && Radaz::Networking::RadazInternetReachability::Instance().IsInternetReachable();
	return isOpen && std::ranges::count(GameScheduleService::GetCurrentVoteGames(), &game) > 0;
}

constexpr const char* SCORE_FORMAT = "<color=#B7A6F5>{0}</color> <color=#7C69C8>{1}</color>{2}";

}

void OpenTile::OnWake()
{
	m_Middle = Owner().LocalPosition();
	m_Place->MeshRenderer()->OwnMaterial(); // another tile may show another game's at the same time
	ILocalizationService::LocaleUpdated().Add(this, &OpenTile::OnLocaleUpdated);
	m_Button->ButtonDownSFX = Resources::Load<AudioClip>("Audio/SFX/show/tile_tap");
}

void OpenTile::Prepare(const eGames& game) { GameScrollItem::LoadDrawings(game, {"GamePlace_{0}", "GameHero_{0}", GameScrollItem::TITLE_FORMAT}); }

void OpenTile::Open(const eGames& game, TileTag::eGameStatus status, bool isAlone)
{
	if (m_IsOpen) return;
	// Stand comes first: it ends older tweens and works out the sizes that Parts returns. What it
	// has set is then put back to the start and animated.
	Stand(game, status, isAlone);
	Owner().SetLocalPosition(m_Middle - glm::vec3(0, Rise, 0));
	Owner().SetLocalScale(ClosedSize);
	Tween::MoveLocal(&Owner(), m_Middle, OpenTime).Ease(Ease::OutBack);
	Tween::Scale(&Owner(), 1, OpenTime).Ease(Ease::OutBack);
	for (const Part& part : Parts())
	{
		part.object->SetLocalScale(part.from);
		Tween::Scale(part.object, part.to, OpenTime).Ease(Ease::OutBack, 2.2f).After(part.after);
	}
	AudioManager::Instance().PlaySFX("show/tile_open");
}

void OpenTile::Stand(const eGames& game, TileTag::eGameStatus status, bool isAlone)
{
	// ShowTexts returns early on a closed tile, so this has to be set before it is called.
	m_IsOpen = true;
	m_IsAlone = isAlone;
	// A closing may still run, and its end would switch the tile off again.
	Tweens::Kill(&Owner());
	Owner().SetActive(true);
	m_Game = &game;
	m_Status = status;
	ShowGame(game);
	ShowStatus();
	ShowTexts();
	Owner().SetLocalPosition(m_Middle);
	Owner().SetLocalScale(1);
	for (const Part& part : Parts())
	{
		Tweens::Kill(part.object);
		part.object->SetLocalScale(part.to);
	}
}

std::array<OpenTile::Part, 6> OpenTile::Parts() const
{
	return {{{m_HeroPlace, 1, m_HeroSize, 0.08f}, // first as on the closed tile
		{&m_Title->Owner(), 0.01f, m_TitleSize, 0.13f}, {&m_Tag->Owner(), 0.01f, 1, 0.18f}, {m_ComingSoon, 0.01f, 1, 0.18f},
		{m_Score, 0.01f, 1, 0.23f}, {m_VoteIcon, 0.01f, 1, 0.23f}}};
}

void OpenTile::ShowGame(const eGames& game)
{
	GameScrollItem::ShowDrawing(*m_Place, game, "GamePlace_{0}");
	GameScrollItem::ShowDrawing(*m_Hero, game, "GameHero_{0}", m_HeroMaterial);

	// As large as its width allows, and so high that the head stands out above the frame.
	const Bounds hero = m_Hero->SpriteMesh()->GetBounds();
	// The farther side counts, as the drawing needn't be centred, and the 1 prevents a division by
	// zero. A hero from -200 to 250 gets the size 280 / 250 = 1.12; with its top at 170 it is
	// placed at 168 + 24 - 190.4 = 1.6. One that reaches beyond 280 stays at size 1.
	const float reach = std::max({-hero.min.x, hero.max.x, 1.f});
	m_HeroSize = std::clamp(HalfFrameWidth / reach, 1.f, TileHeroMostSize);
	m_HeroPlace->SetLocalPosition({0, HalfFrameHeight + HeroBreaksOut - hero.max.y * m_HeroSize, 0});
}

// A game that isn't there yet is only a shape in the night.
void OpenTile::ShowStatus()
{
	const bool isSoon = IsComingSoon();
	m_Tag->Owner().SetActive(m_Tag->Initialize(m_Status));
	m_VoteIcon->SetActive(!m_IsAlone && IsUpForVote(*m_Game));
	m_ComingSoon->SetActive(isSoon);
	m_Countdown->Owner().SetActive(!m_IsAlone); // one that is about to come needs none,
	m_Question->SetActive(m_IsAlone); // but everybody wonders who it is
	m_Title->Owner().SetActive(!isSoon);
	m_Frame->SetCurrentSprite(isSoon ? "frame-soon" : "frame");
	m_Bulbs->SetColors(isSoon ? SoonBulb : UsualBulb, Color::White);
	m_Place->SetColor(isSoon ? SoonPlace : Color::White);
	m_Hero->SetColor(isSoon ? SoonHero : Color::White);
	// A pulse from an earlier status would go on changing the colour.
	Tweens::Kill(m_Place.Get());
	m_Flicker->SetEnabled(isSoon || m_Status == TileTag::eGameStatus::LEAVING_SOON);
	if (m_Status != TileTag::eGameStatus::LEAVING_SOON) return;
	// The pulse starts from the colour set here, so the place swings between 10 and 35 percent of
	// red, half a second each way.
	m_Place->SetColor(Blend(Color::White, LeavingRed, 0.1f));
	Tween::To(m_Place.Get(), [this] { return m_Place->Color(); }, [this](const Color& color) { m_Place->SetColor(color); }, Blend(Color::White, LeavingRed, 0.35f), PulseTime)
		.Ease(Ease::InOutSine).Loops(-1, LoopMode::YoYo);
}

// Needs a game from an earlier Stand or Open, as ShowStatus reads m_Game. Only the tag is
// animated; the rest changes at once.
void OpenTile::SetStatus(TileTag::eGameStatus status)
{
	m_Status = status;
	ShowStatus();
	ShowTexts();
	Tweens::Kill(&m_Tag->Owner());
	m_Tag->Owner().SetLocalScale(0.01f);
	Tween::Scale(&m_Tag->Owner(), 1, OpenTime).Ease(Ease::OutBack, 2.2f);
}

void OpenTile::ShowTexts()
{
	// The locale may change while the tile is closed or before it has had a game; Stand calls this
	// again on opening.
	if (!m_IsOpen) return;
	PlaceTitle();
	ShowScore(*m_Game);
}

void OpenTile::PlaceTitle()
{
	GameScrollItem::ShowDrawing(*m_Title, *m_Game, m_IsAlone ? "Title_{0}_" + ToLower(ILocalizationService::CurrentLocaleID()) : GameScrollItem::TITLE_FORMAT);
	const Bounds title = m_Title->SpriteMesh()->GetBounds();
	// The tighter limit wins: a title of 500 by 200 gets min(0.7, 0.56) = 0.56. With its lowest
	// point at -100 it is moved to -150 + 56 = -94, so that its foot lies at -150 wherever the
	// drawing has its origin.
	m_TitleSize = std::min(MostTitleWidth / std::max(title.Size().x, 1.f), MostTitleHeight / std::max(title.Size().y, 1.f));
	m_Title->Owner().SetLocalScale(m_TitleSize);
	m_Title->Owner().SetLocalPosition({-title.Centre().x * m_TitleSize, TitleFoot - title.min.y * m_TitleSize, 0});
}

// A game counts either by high score, when LoadAllTimeHighScore returns true, or by level, counted
// from 0 and negative if never played. An unplayed score game says PLAY, though not while the tile
// is alone; an unplayed level game shows no score at all.
void OpenTile::ShowScore(const eGames& game)
{
	const auto& scores = HighScoreManager::Instance();
	float best = 0;
	const int level = scores.LoadCurrentLevelID(game);
	const bool hasScore = scores.LoadAllTimeHighScore(game, best);
	const bool hasPlayed = hasScore ? best > 0 : level >= 0;
	m_Score->SetActive(!IsComingSoon() && (hasPlayed || (hasScore && !m_IsAlone)));
	if (hasScore && !hasPlayed) m_ScoreText->UpdateText(GetLocalizedText("MM_TILE_PLAY_BTN", "PLAY"));
	else if (hasScore)
	{
		// 1234 gets two zeros; a number of seven digits gets none, as the count is kept from going
		// below 0.
		const std::string number = NumberText(best, "0"), zeros(size_t(std::max(ScoreDigits - int(number.size()), 0)), '0');
		m_ScoreText->UpdateText(FormatText(SCORE_FORMAT, GetLocalizedText("MM_TILE_BEST_SCORE_BTN", "BEST") + ":", zeros, number));
	}
	else m_ScoreText->UpdateText(FormatText(SCORE_FORMAT, GetLocalizedText("MM_TILE_LEVEL_BTN", "LEVEL"), "", level + 1));
}

void OpenTile::Close()
{
	// The tile counts as closed at once, though it stays visible until the shrinking ends, so Open
	// may take it over in between.
	if (!std::exchange(m_IsOpen, false)) return;
	m_Button->CancelButton();
	Tweens::Kill(&Owner());
	Tween::MoveLocal(&Owner(), m_Middle - glm::vec3(0, Rise, 0), CloseTime);
	Tween::Scale(&Owner(), ClosedSize, CloseTime).OnComplete(this, [this] { Owner().SetActive(false); });
}

void OpenTile::CloseImmediate()
{
	m_IsOpen = false;
	Tweens::Kill(&Owner());
	Owner().SetActive(false);
}

void OpenTile::PlayHint()
{
	if (!m_IsOpen) return;
	Tween::PunchMove(m_HeroPlace, {0, 40, 0}, 0.5f, 2, 0);
	// The count isn't reset on opening, so it covers all games shown on this tile.
	if (++m_HintsHeard <= AudibleHints) AudioManager::Instance().PlaySFX("show/tile_hint");
}

void OpenTile::Bounce()
{
	if (m_IsOpen) Tween::PunchScale(&Owner(), glm::vec3(0.1f), 0.5f, 7, 1);
}

void OpenTile::Launch(float seconds)
{
	Tweens::Kill(&Owner());
	m_Hero->MeshRenderer()->SharedMaterial()->SetShader(Shader::Sprite()); // nothing holds it back any more
	Tween::MoveLocal(&Owner(), Axis::Z, m_Middle.z + FlyTowards, seconds);
	Tween::Scale(&Owner(), FlySize, seconds);
	Tween::Scale(m_HeroPlace, glm::vec3(0.9f, 1.15f, 1) * m_HeroSize * 1.2f, seconds);
}

}
