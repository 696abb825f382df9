using Velmorra.Engine;

namespace Module_3Match;

/// <summary>A template, and how many copies to make before a level starts; -1 leaves that to the board's size.</summary>
public sealed record ResourceInfo(Template objResource, int generateCount = -1);
