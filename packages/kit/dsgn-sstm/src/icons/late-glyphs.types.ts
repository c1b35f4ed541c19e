type Paths = Readonly<Record<string, string>>;

export type Drawings = {readonly glyphs: Paths; readonly olderGlyphs: Paths};

export interface LateGlyphs {
  /** The drawings that the first screen does without, as soon as they are here. */
  readonly drawings?: Drawings;
  /** Ends when they are. */
  bring(): Promise<void>;
}
