/*
 * Opens the chat with an item as its argument and follows the item from its name in the input to
 * the link that all can press. The same window then shows that an input is emptied once its line
 * has gone out, and keeps its text when it is sent during a reconnect.
 */
using Engine;
using Xunit;

namespace Client.Tests;

public class ShowingTests(BuiltContent content) : EnteringTest(content)
{
    [Fact]
    public void Who_shows_an_item_around_reads_its_name_and_others_can_press_it()
    {
        const string chat = "chat/chatMainUI";
        Launch();
        Enter("go");
        UntilThere();
        UIManager.getInstance().Show(chat, Bread(2));
        Steps(3);
        var input = Window(chat).Find("write/input")!.GetComponent<InputField>()!;
        Assert.Equal("【Bread】", input.Value);
        input.Value = "";
        // Three loaves this time, so the link found below, with 1001 and 3, can only stem from
        // this second call.
        UIManager.getInstance().Show(chat, Bread(3));
        input.Value = "Look: " + input.Value;
        Click(Window(chat), "write/send");
        Until(() => Window(chat).Owner.FindAllBelow<InlineText>().Any(line => line.Value.Contains("Look: ") && line.Value.Contains("hyperlk_1$1001$3")), "everybody hears of it");
        Assert.Equal("", input.Value);
        CutAndReturn(() =>
        {
            Until(() => MessageEventsMgr.getInstance().isReConnecting());
            input.Value = "Still there?";
            Click(Window(chat), "write/send");
        });
        Assert.Equal("Still there?", input.Value);

        static PropVo Bread(uint count)
        {
            var bread = new PropVo { propId = 1001 };
            bread.setNum(count);
            return bread;
        }
    }
}
