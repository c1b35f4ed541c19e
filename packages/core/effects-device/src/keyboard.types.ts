export type KeyboardSource = {
  readonly getHeight: () => number;
  /** Tells every change of the height; gives what ends it. */
  readonly watch: (onChange: (height: number) => void) => () => void;
};
