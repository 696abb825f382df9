namespace Velmorra.Data;

public enum DialogCharPos { Left, Right }

public enum SpeechType { Basic, Emphasis, Bubble }

public enum DialogType { Basic, Phone, Message, Narration }

/// <summary>The mood of a character in a scene of the story, shown by a gesture and a pose.</summary>
public enum AnimationType
{
    Basic, Surprised, Sad, Angry, Smile, Absurd, Consider, Worry, Wink, Blank, Facepalm, Embarassed,
    Shock, Content, Moved, Scared, Sus, Walk, Thinking, Annoyed, Confused, Flustered, Blushing, Panic,
}

/// <summary>Everybody who can talk in the story.</summary>
public enum CharacterType { Vexa, Pobble, Orvin, Caskel, Mom, Lireth, Quilla, Darvel, Tibra, Rosmeth, Vantor, Gummel, Bastrow, Yolwen }
