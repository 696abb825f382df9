namespace Velmorra.Data;

public enum DialogCharPos { Left, Right }

public enum SpeechType { Basic, Emphasis, Bubble }

public enum DialogType { Basic, Phone, Message, Narration }

/// <summary>How a talking character moves.</summary>
public enum AnimationType
{
    Basic, Surprised, Sad, Angry, Smile, Absurd, Consider, Worry, Wink, Blank, Facepalm, Embarassed,
    Shock, Content, Moved, Scared, Sus, Walk, Thinking, Annoyed, Confused, Flustered, Blushing, Panic,
}
