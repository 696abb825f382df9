using Community.Guild.Data;
using Velmorra.Engine;
using Velmorra.Engine.Animation;
using Velmorra.Engine.UI;
using Velmorra.UI;
using ObjectGenerator = Velmorra.Framework.ObjectGenerator;

namespace Velmorra.Teams;

/// <summary>The cards of the chat, the newest at the bottom. Only those in view are drawn.</summary>
sealed class ChatList : Component, ILateUpdate
{
    const float Gap = 10, End = 12;
    const int FewNotices = 3;
    const float ScrollSeconds = 0.35f;

    readonly ScrollView chatScroll;
    readonly List<GuildChatSlot> chatSlotList = [];
    bool isStale, isToNewest;
    float shownAt = float.NaN;
    int minute;

    /// <summary>The range of cards near the visible part: the index of the first card, and the index after the last card.</summary>
    int first, last;

    public ChatList(ScrollView chatScroll)
    {
        this.chatScroll = chatScroll;
        chatScroll.Viewport.Components.Add(this);
    }

    /// <summary>Whether the chat contains nothing but a few notices about who has joined or left.</summary>
    public bool IsQuiet => chatSlotList.Count(IsShown) <= FewNotices
        && !chatSlotList.Exists(static slot => IsShown(slot) && slot.messageType != GuildChatSlot.MessageGetType.Noti);

    /// <summary>How much of the content lies above the view.</summary>
    float Above => chatScroll.Content.Y - chatScroll.Viewport.Height / 2;

    static bool IsShown(GuildChatSlot slot) =>
        OptionValueToggle_TeamChat.isChatOn || slot.messageType is not (GuildChatSlot.MessageGetType.Basic or GuildChatSlot.MessageGetType.Noti);

    /// <param name="card">The card to show.</param>
    /// <param name="insert">Whether the card is an older one, which goes to the top. The visible cards then stay where they are.</param>
    public void CreateChat(IDataGuildChat card, bool insert)
    {
        if (card is DataGuildChatNotice notice && NoticeSlot.TermOf(notice.NoticeType) == null) return;
        var slot = ObjectGenerator.Instance.GenerateObject<GuildChatSlot>(GuildChatSlot.TemplateOf(card), chatScroll.Content)!;
        (slot.RT.Anchors, slot.RT.Pivot) = (Anchors.Top, new(0.5f, 1));
        slot.Init(card);
        // Hidden until it has its place, which may take as long as a finger presses another card.
        slot.Object.Active = false;
        chatSlotList.Insert(insert ? 0 : chatSlotList.Count, slot);
        isStale = true;
        if (!insert) SetScrollVertical();
    }

    public GuildChatSlot? Find(long key) => chatSlotList.Find(slot => slot.key == key);

    /// <summary>Scrolls up to the next of these cards. After the topmost card, starts again with the lowest.</summary>
    public void ScrollTo(HashSet<long> keys)
    {
        float above = Above;
        if ((chatSlotList.FindLast(slot => keys.Contains(slot.key) && slot.Top < above)
            ?? chatSlotList.FindLast(slot => keys.Contains(slot.key))) is not { } next)
            return;
        chatScroll.StopMotion();
        Tweens.KillAll(chatScroll);
        Tweens.Value(above, next.Top - End, ScrollSeconds, place => chatScroll.Shift(new(0, place - Above))).With(Ease.InOutSine).On(chatScroll);
    }

    public void Remove(long key)
    {
        if (Find(key) is not { } slot) return;
        chatSlotList.Remove(slot);
        ObjectGenerator.Instance.UnActiveObject(slot.Object);
        isStale = true;
    }

    public void Clear()
    {
        foreach (var slot in chatSlotList) ObjectGenerator.Instance.UnActiveObject(slot.Object);
        chatSlotList.Clear();
        isStale = true;
    }

    /// <summary>Scrolls to the newest card, unless a finger drags the list.</summary>
    public void SetScrollVertical() => isToNewest = isStale = true;

    public void LateUpdate()
    {
        // Otherwise the button would slip away from under the finger, and the click would be lost.
        if (isStale && chatScroll.Content.GetAll<Button>().Exists(static button => button.IsPressed)) return;
        if (isStale) Arrange();
        if (Above != shownAt || minute != MNTimer.Minute) ShowCards();
        if (chatScroll.VerticalPosition >= 1) ChatManager.Instance.RequestHistory();
    }

    void Arrange()
    {
        float above = Above, top = End;
        var kept = chatSlotList.Find(slot => IsShown(slot) && slot.Top + slot.RT.Height > above);
        float before = kept?.Top ?? 0;
        foreach (var slot in chatSlotList)
        {
            slot.Top = top;
            if (!IsShown(slot)) continue;
            slot.RT.AnchoredPosition = new(0, -top);
            top += slot.RT.Height + Gap;
        }
        chatScroll.Content.Height = top - Gap + End;
        if (isToNewest && !chatScroll.IsHeld)
        {
            chatScroll.StopMotion();
            chatScroll.VerticalPosition = 0;
        }
        else if (kept != null) chatScroll.Shift(new(0, kept.Top - before));
        isStale = isToNewest = false;
        shownAt = float.NaN;
    }

    /// <summary>
    /// Shows the visible cards and hides the others. While the list only scrolls, cards far from the visible part are skipped.
    /// </summary>
    void ShowCards()
    {
        if (float.IsNaN(shownAt)) (first, last) = (0, chatSlotList.Count);
        (shownAt, minute) = (Above, MNTimer.Minute);
        float end = shownAt + chatScroll.Viewport.Height;
        var (before, after) = (first, last);
        (first, last) = (Math.Max(0, CardAt(shownAt) - 1), CardAt(end));
        for (int i = Math.Min(first, before); i < Math.Max(last, after); i++)
        {
            var slot = chatSlotList[i];
            slot.Object.Active = IsShown(slot) && slot.Top < end && slot.Top + slot.RT.Height > shownAt;
            if (slot.Object.Active) slot.ShowAge(minute);
        }
    }

    /// <summary>The index of the first card that begins at or below this distance from the top of the list.</summary>
    int CardAt(float place)
    {
        int low = 0, high = chatSlotList.Count;
        while (low < high)
        {
            int middle = (low + high) / 2;
            if (chatSlotList[middle].Top < place) low = middle + 1;
            else high = middle;
        }
        return low;
    }
}
