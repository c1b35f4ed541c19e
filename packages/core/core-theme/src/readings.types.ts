export interface Insets {
  top: number;
  bottom: number;
  left: number;
  right: number;
}

/** Facts about the device that style sheets can use. */
export interface DeviceMetrics {
  /** Size of the app's frame. In a wide browser window, the frame is narrower than the window. */
  readonly screen: {readonly width: number; readonly height: number};
  readonly insets: Readonly<Insets>;
  readonly statusBar: {readonly height: number};
  readonly pixelRatio: number;
  /** How much larger than the default text size the customer's setting is. */
  readonly fontScale: number;
}

export interface Device {
  read: () => DeviceMetrics;
  /** Calls `onChange` when the size of the window or of the text may have changed. */
  watch: (onChange: () => void) => void;
}
