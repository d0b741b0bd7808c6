namespace GameFrame;

/// <summary>The volume setting that applies to a sound.</summary>
public enum VoiceType { Music = 1, Sound = 2 }

/// <summary>Whether a sound is heard from the centre, or from the position of its object.</summary>
public enum AudioMode { A2D = 1, A3D = 2 }

/// <summary>How a sound is played. Fading takes one second at each end.</summary>
public enum AudioActionType { Once = 1, Loop = 2, Fade = 3, LoopFade = 4 }

/// <summary>How a node plays several sounds: together, one after the other, or only the latest one.</summary>
public enum AudioCompositeType { Parallel = 1, Sequence = 2, Single = 3 }
