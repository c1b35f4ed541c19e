/** What the device itself knows of its network. */
export type Connection = {
  /** False when there is none at all, whatever may lie behind one. */
  readonly isConnected: () => boolean;
  /** Calls back when the device joins or leaves a network; the result ends that. */
  readonly watch: (onChange: () => void) => () => void;
};
