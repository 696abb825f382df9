/*
 * Names three grades of level difficulty, numbered upwards from 0.
 */
namespace Module_3Match;

public partial class MaptoolManager
{
    public enum DifficultyType { Normal, Hard, SuperHard }
}
