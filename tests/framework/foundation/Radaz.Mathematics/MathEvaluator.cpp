/*
 * Evaluates equations given as text and compares the results.
 */
#include "TestRun.h"
#include <Radaz.Mathematics/MathEvaluator.h>

using Radaz::Mathematics::MathEvaluator;

TEST_CASE("Equations are worked out by precedence")
{
	TestRun run;
	struct Case { const char* text; float result; };
	// Powers group from the left, so 2^3^2 is 8^2 = 64. A comma is a decimal point, spaces are
	// skipped, and an open bracket ends with the text. 4/0 counts as -1, hence 1.
	for (const Case& each : {Case{"2+3*4", 14}, {"(2+3)*4", 20}, {"10-4-3", 3}, {"2^3^2", 64}, {"2*-3", -6}, {"-3+5", 2}, {"1,5*2", 3},
		{"(1+2)-3", 0}, {"1 000+1", 1001}, {"2*(3", 6}, {"4/0+2", 1}})
		CHECK(MathEvaluator::EvaluateEquation(each.text) == each.result);
	CHECK(run.Logged("Divide by Zero"));
	CHECK_THROWS(MathEvaluator::EvaluateEquation("1+"));
	CHECK_THROWS(MathEvaluator::EvaluateEquation(""));
}
