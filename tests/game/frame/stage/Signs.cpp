/*
 * Tests three parts of the stage's look: the padded number, the panel that pops in and out, and
 * the tint drawn as a coloured mesh. Each is added to a bare object or loaded from a tiny scene.
 * Results are read from the text, the scale and the vertex colours, without drawing anything.
 */
#include "TestRun.h"
#include <game/frame/stage/ScoreText.h>
#include <game/frame/stage/PopIn.h>
#include <game/frame/stage/Tint.h>

using namespace RadazTrovapark;

TEST_CASE("A number has six digits, its leading zeros are faint")
{
	TestRun run;
	SceneObject* plate = SceneObject::New("plate");
	const auto* text = plate->Add<TextMesh>();
	auto* number = plate->Add<ScoreText>();
	number->SetNumber(815);
	// 815 needs three zeros to fill six digits, and only these are inside the faint colour tag. A
	// seventh digit is neither cut off nor padded.
	CHECK(text->text == "<color=#FFFFFF66>000</color>815");
	number->SetNumber(1234567);
	CHECK(text->text == "1234567");
}

TEST_CASE("A panel pops in whenever it is shown, to the size it was made with, and hides when it has left")
{
	TestRun run;
	SceneObject* panel = SceneObject::New("panel");
	panel->SetLocalScale({2, 3, 1});
	auto* pop = panel->Add<PopIn>();
	for (int i = 0; i < 2; ++i)
	{
		run.Frame();
		CHECK(panel->LocalScale().x < 1);
		run.Seconds(0.5);
		CHECK(panel->LocalScale() == glm::vec3(2, 3, 1));
		for (int frame = 0; frame < 30; ++frame) // told again and again
		{
			// Repeated calls must not start the leaving over again, or the panel would never be
			// gone.
			pop->Leave();
			run.Frame();
		}
		CHECK_FALSE(panel->IsActive());
		panel->SetActive(true);
	}
	pop->Leave();
	run.Frame();
	pop->Return(); // before it has gone
	run.Seconds(0.5);
	CHECK(panel->IsActive());
}

TEST_CASE("A tint keeps its colour in the middle and gives way to its veil outwards")
{
	TestRun run;
	run.AddFile("data/Materials/Plain.xml", "<Material/>");
	run.AddFile("scenes/tint.xml", "<scene><object><Tint m_Strength='0 1, 1 0' m_Veil='0 #00000000 1 #00000080' m_Size='200 200' m_Radius='100 100'/></object></scene>");
	Scenes::Load("tint");
	auto* tint = Scenes::FindOne<Tint>();
	tint->SetColor(Color::FromHex(0xFF0000));
	const auto& colors = tint->MeshToDraw()->Colors();
	CHECK(colors[colors.size() / 2] == Color::FromHex(0xFF0000));
	// At the rim the strength has fallen to 0, so nothing of the red is left and the veil shows
	// alone, black at 128 / 255.
	CHECK(colors.front() == Color::FromHex(0x000000, 0x80 / 255.f));
}
