using System.Globalization;
using Velmorra.Engine.Regional;

namespace Velmorra.Data;

/// <summary>Options and texts. Korean, Japanese and German players read their own language, all others English.</summary>
public partial class SpecDataManager
{
    public string? GetOptionData(string optionID) => dictOption.GetValueOrDefault(optionID)?.option_value;

    public string GetLocalizeString(string key) => TextOf(specData.localization?.Find(row => row.key == key));

    /// <summary>A dialog text by the id of its row.</summary>
    public string GetLangValue(int key) => !dicDialogLocalization.TryGetValue(key, out var row)
        ? ""
        : TextOf(ReadsSecondTable ? dicDialogLocalization_ja_de.GetValueOrDefault(key) : row);

    /// <summary>A dialog text by its key.</summary>
    public string GetLangInterValue(int key)
    {
        string text = key.ToString(CultureInfo.InvariantCulture);
        var table = ReadsSecondTable ? specData.dialog_localization_ja_de : specData.dialog_localization;
        return TextOf(table?.Find(row => row.key == text));
    }

    static bool ReadsSecondTable => SystemLanguage.Code is "ja" or "de";

    static string TextOf(SpecLocalizingData? row) => SystemLanguage.Code switch
    {
        "ko" => row?.kr,
        "ja" => row?.ja,
        "de" => row?.de,
        _ => row?.en,
    } ?? "";

    // Nothing in the game calls this yet.
    public List<SpecLocalizingData> GetLocalizeDataList() => specData.localization ?? [];
}
