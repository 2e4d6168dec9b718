/*
 * Checks the problems that are reported for dialogues when content is read, without playing them.
 * Each case is a tree of steps in short form with a part of the expected message, or an empty text
 * if nothing may be reported. The cases cover talks that never end, questions without a way out,
 * answers without a branch and branches without an answer.
 */
using TESTS.CONTENT;

namespace TESTS.GAME;

public class DialogueCheckTests
{
    /// <summary>
    /// An option's index names the branch it leads to, so A belongs to "a" and B to "b". Being
    /// constants, these can be put into the attributes below, where a doubled brace stands for a
    /// single one.
    /// </summary>
    const string End = "LOGIC_Dispose: ", A = "{index: a, text: A}", B = "{index: b, text: B}";

    /// <summary>Nobody is to be caught in a talk, or to miss a part of it.</summary>
    [Theory]
    [InlineData($"[{{LOGIC_DialogueOptions: {{options: {{character: {{unitSO: U}}, options: [{A}, {B}]}}}}, a: [], b: []}}, {End}]", "")]
    [InlineData($"[{{LOGIC_DialogueOptions: {{options: {{character: {{unitSO: U}}, options: [{A}, {B}]}}}}, a: [{End}], b: []}}]", "after the answer \"B\" the talk never ends")]
    [InlineData($"[{{LOGIC_DialogueOptions: {{options: {{character: {{unitSO: U}}, options: [{A}, {{text: B}}]}}}}, a: [], b: []}}, {End}]", "no answer leads to its branch 2")]
    [InlineData($"[{{LOGIC_DialogueOptions: {{options: {{character: {{unitSO: U}}, options: []}}}}, a: []}}, {End}]", "nobody can answer")]
    [InlineData($"[{{LOGIC_DialogueOptions: {{options: {{options: {A}}}}}, a: []}}, {End}]", "nobody knows who asks")]
    [InlineData($"[{{LOGIC_DialogueOptions: {{options: {{character: {{unitSO: U}}, options: {{index: a, text: A, keyPointSO: K}}}}}}, a: []}}, {End}]", "nothing to answer")]
    [InlineData($"[{{LOGIC_DialogueOptions: {{options: {{character: {{unitSO: U}}, options: [{{index: a, text: A, keyPointSO: K}}, {{index: b, text: B, keyPointSO: K, keyPointExist: true}}]}}}}, a: [], b: []}}, {End}]", "")]
    [InlineData($"[{{LOGIC_DialogueOptions: {{options: {{character: {{unitSO: U}}, options: {{index: a, text: A, checkQuestComplete: true, questID: Q}}}}}}, a: []}}, {End}]", "there is no QuestSO Q")]
    [InlineData($"[{{LOGIC_DialogueOptions ask: {{options: {{character: {{unitSO: U}}, question: Well, options: {A}}}}}, a: [LOGIC_GoTo: {{nodeID: ask}}]}}]", "nobody gets away from the question \"Well\"")]
    [InlineData($"[{{LOGIC_DialogueOptions ask: {{options: {{character: {{unitSO: U}}, options: [{A}, {B}]}}}}, a: [LOGIC_GoTo: {{nodeID: ask}}], b: [{End}]}}]", "")]
    [InlineData($"[{{LOGIC_DialogueOptions: {{options: {{character: {{unitSO: U}}, options: {A}}}}}, a: []}}, KEYPOINTS_HasKeyPoint: {{keyPointSO: K}}, {End}]", "after the answer \"A\" the talk never ends")]
    [InlineData($"{{known: [KEYPOINTS_HasKeyPoint: {{keyPointSO: K}}, {End}], new: [KEYPOINTS_HasKeyPoint: {{keyPointSO: K, reverse: true}}, {{LOGIC_DialogueOptions: {{options: {{character: {{unitSO: U}}, options: {A}}}}}, a: [{End}]}}]}}", "")]
    public void Says_where_a_player_would_be_caught(string steps, string expected)
    {
        // U and K exist so that only the steps can cause a problem; the quest Q is left out
        // because one case asks for its absence. An answer that needs K may be missing for a
        // player, so it counts only beside another that is offered in the opposite case.
        var problems = Written.Problems($$"""
            DialogueSO T: {rootNode: {{steps}} }
            UnitSO U: {title: Uma}
            KeyPointSO K: {index: 5}
            """);
        // A good talk must bring no problem at all, while a bad one may bring others besides the
        // expected one.
        if (expected == "")
            Assert.Empty(problems);
        else
            Assert.Contains(problems, problem => problem.Contains(expected));
    }
}
