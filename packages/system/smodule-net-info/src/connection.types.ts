/** What the device itself knows about its network. */
export type Connection = {
  /** `false` if there is no network at all. `true` doesn't mean that the internet can be reached. */
  readonly isConnected: () => boolean;
  /** Calls `onChange` when the device joins or leaves a network. Returns the function that stops this. */
  readonly watch: (onChange: () => void) => () => void;
};
