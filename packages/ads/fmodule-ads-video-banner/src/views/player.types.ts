import type {FunctionComponent} from 'react';

export type PlayerProps = {
  readonly url: string;
  readonly isPlaying: boolean;
  readonly isMuted: boolean;
  /** Somebody has opened it, and their time runs. */
  readonly isAwaited?: boolean | undefined;
  /** There is something to see now, and for how long. */
  readonly onFirstFrame: (lengthMs: number) => void;
  /** How much of the film has been shown, from 0 to 1. */
  readonly onProgress: (part: number) => void;
  readonly onError: () => void;
};

/** Fills its parent, and begins anew when the film is over. */
export type PlayerView = FunctionComponent<PlayerProps>;
