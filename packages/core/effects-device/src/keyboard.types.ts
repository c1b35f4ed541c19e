export type KeyboardSource = {
  readonly getHeight: () => number;
  /** Calls `onChange` on every change of the height. Returns the function that unsubscribes. */
  readonly watch: (onChange: (height: number) => void) => () => void;
};
