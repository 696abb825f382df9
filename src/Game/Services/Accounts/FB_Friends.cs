/*
 * ReadAccount deserializes the reply about friends into these classes, so the field names have to
 * match the keys of its JSON.
 */
namespace Velmorra.Services;

public sealed class FB_Friends
{
    public List<FB_Friends_Data>? data;
}

public sealed class FB_Friends_Data
{
    public string? first_name;
    public string? id;
    public string? name;
    public FB_Friends_Picture? picture;
}

public sealed class FB_Friends_Picture
{
    public FB_Friends_Pictrue_Data? data;
}

public sealed class FB_Friends_Pictrue_Data
{
    public bool is_silhouette;
    public string? url;
}
