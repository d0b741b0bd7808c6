/*
 * Checks that widgets described in XML templates work once instantiated, with their references to
 * other elements given by name. The local Make reads a template and puts it on the canvas; the
 * tests then tap and drag at canvas coordinates, whose origin is the centre, and compare values
 * and sizes with the numbers in the template.
 */
using Zoqa.Engine.Templates;
using Zoqa.Engine.UI;

namespace Zoqa.Engine.Tests.UI;

public class WidgetTemplateTests : CanvasTest
{
    GameObject Make(string xml)
    {
        var reader = new TemplateReader("test", _ => null);
        var template = reader.Read(xml);
        // Checked before instantiating, so a template the reader complains about fails here and
        // not in some later layout assertion.
        Assert.Empty(reader.Problems);
        return template.Instantiate(Screen);
    }

    [Fact]
    public void Widgets_from_a_template_can_be_copied()
    {
        var page = Make("""
            <rect name="page" anchor="fill">
              <image name="volume" at="0 300" size="400 40">
                <Slider value="50" maxValue="100" handle="knob" fill="fill"/>
                <image name="fill" anchor="fill"/>
                <image name="knob" size="60 60"/>
              </image>
              <image name="list" size="400 400">
                <RectMask/>
                <ScrollRect horizontal="false" content="rows"/>
                <column name="rows" anchor="fill-top" pivot="0.5 1" size="0 0" padding="10" spacing="10">
                  <ContentSizeFitter fitHeight="true"/>
                  <image name="first" size="300 300"/>
                  <image name="second" size="300 300"/>
                </column>
              </image>
            </rect>
            """);
        // The clone's slider and list must point at the clone's own knob, fill and rows. Hiding
        // the source leaves only the copy to receive input, and the source's value of 50 shows
        // that nothing was passed on to it.
        var copy = page.Clone(Screen);
        page.SetActive(false);
        RunFrames(2);
        // The slider runs from x -200 to 200, so a tap at 100 is 300 / 400 of the way: 75 of 100,
        // with a fill 300 wide.
        Tap(100, 300);
        Assert.Equal(75, copy.FindChild("volume")!.GetComponent<Slider>()!.Value);
        Assert.Equal(50, page.FindChild("volume")!.GetComponent<Slider>()!.Value);
        Assert.Equal(300, copy.FindChild("volume/fill")!.RectTransform.Size.X, 0.01f);
        Drag(new(0, 0), new(0, 150));
        // Two images of 300, one spacing of 10 and padding of 10 at both ends make 630. In a view
        // of 400 that leaves 230 to scroll, more than the drag of 150 asks for.
        Assert.Equal(630, copy.FindChild("list/rows")!.RectTransform.Size.Y);
        Assert.InRange(copy.FindChild("list/rows")!.RectTransform.AnchoredPosition.Y, 100, 150);
    }

    [Fact]
    public void Dropdown_closes_after_a_choice_or_a_tap_elsewhere()
    {
        var page = Make("""
            <image name="choice" size="300 80">
              <Dropdown options="Classic|Jade|Berry" value="1" label="label" list="list" row="row"/>
              <text name="label" anchor="fill"/>
              <image name="list" at="0 -200" size="300 240">
                <VerticalLayoutGroup/>
                <image name="row" size="300 80"><Toggle/><text anchor="fill"/></image>
              </image>
            </image>
            """);
        // The cover spans y -350 to -50, behind the whole open list at -80 to -320, so a tap that
        // went through the list would land on it.
        Widget<Button>("cover", Screen, new(0, -200), 600, 300).Clicked += () => Assert.Fail("hit through the list");
        var (choice, label) = (page.GetComponent<Dropdown>()!, page.FindChild("label")!.GetComponent<Text>()!);
        var heard = new List<int>();
        choice.ValueChanged += heard.Add;
        RunFrames();
        Assert.Equal("Jade", label.Value);
        Tap(0, 0);
        // This point lies outside the dropdown, its list and the cover, so the tap closes the list
        // without choosing; heard must stay empty until the later choice.
        Tap(500, 800);
        Assert.False(choice.IsOpen);
        Tap(0, 0);
        // Rows are 80 high from y -80 down, so -280 is the middle of the third one, index 2.
        Tap(0, -280);
        Assert.Equal([2], heard);
        Assert.Equal("Berry", label.Value);
        Assert.False(choice.IsOpen);
    }
}
