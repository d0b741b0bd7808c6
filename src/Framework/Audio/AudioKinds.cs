namespace GameFrame;

/// <summary>Which of the player's two volumes holds for a sound.</summary>
public enum VoiceType { Music = 1, Sound = 2 }

/// <summary>Whether a sound comes from the middle or from where its object stands.</summary>
public enum AudioMode { A2D = 1, A3D = 2 }

/// <summary>How a single sound goes; those that fade take a second for it at either end.</summary>
public enum AudioActionType { Once = 1, Loop = 2, Fade = 3, LoopFade = 4 }

/// <summary>How the sounds of a node share time: all at once, one after the other, or each in the place of the one before.</summary>
public enum AudioCompositeType { Parallel = 1, Sequence = 2, Single = 3 }
