using ENGINE;
using ENGINE.CANVAS;
using ENGINE.CONTENT;

namespace GAME.PRESENTATION.UI;

/// <summary>A button for each page on which a part of the game is shown by itself: for each scene whose name ends so.</summary>
public sealed class PageList : SceneComponent
{
    string _ending = null!;
    Button _button = null!;

    protected override void OnStart()
    {
        foreach (var page in Content.All<Scene>().Where(page => page.Name.EndsWith(_ending, StringComparison.Ordinal)).OrderBy(page => page.Name))
        {
            var button = SceneObject.Create(_button, Object)!;
            button.Object.Name = page.Name;
            button.Object.GetBelow<Label>()!.Text = page.Name[..^_ending.Length].Replace('_', ' ');
            button.Interactable = page.Name != Scenes.CurrentName;
            button.OnClickEvent.Raised += () => Scenes.Load(page);
        }
    }
}
