type Paths = Readonly<Record<string, string>>;

export type Drawings = {readonly glyphs: Paths; readonly olderGlyphs: Paths};

export interface LateGlyphs {
  /** The drawings that the first screen doesn't need. Undefined until they have loaded. */
  readonly drawings?: Drawings;
  /** Loads the drawings. Resolves when they are available. */
  load(): Promise<void>;
}
