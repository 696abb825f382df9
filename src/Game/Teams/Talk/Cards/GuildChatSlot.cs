using Community.Guild.Data;
using Velmorra.Engine;
using Velmorra.Engine.UI;

namespace Velmorra.Teams;

/// <summary>Shows a card of the chat.</summary>
public abstract class GuildChatSlot : Component
{
    public enum MessageGetType { Basic, Noti, Heart, Vip, Join }

    const float NotPlaced = float.MinValue;

    public abstract MessageGetType messageType { get; }

    /// <summary>The key of the card that is shown.</summary>
    public long key { get; private set; }

    /// <summary>The place on the screen where the card's coins begin to fly.</summary>
    public virtual Rect Source => RT;

    public Rect RT => (Rect)Object;

    /// <summary>The distance from the top of the list to the card.</summary>
    internal float Top { get; set; }

    public static Template TemplateOf(IDataGuildChat card) => card switch
    {
        DataGuildChat => TextSlot.Template,
        DataGuildChatEnergy => HeartSlot.Template,
        DataGuildChatJoinRequest => JoinSlot.Template,
        DataGuildVipPass => GiftSlot.Template,
        _ => NoticeSlot.Template,
    };

    public void Init(IDataGuildChat card)
    {
        (key, Top) = (card.Key, NotPlaced);
        Show(card);
    }

    /// <summary>Shows how old the message is. Called while the card is visible.</summary>
    /// <param name="minute">A number that changes once a minute.</param>
    internal virtual void ShowAge(int minute) { }

    protected abstract void Show(IDataGuildChat card);
}

public abstract class GuildChatSlot<T> : GuildChatSlot where T : class, IDataGuildChat
{
    protected T data { get; private set; } = null!;

    protected sealed override void Show(IDataGuildChat card)
    {
        data = (T)card;
        Refresh();
    }

    protected abstract void Refresh();
}
