export interface Insets {
  top: number;
  bottom: number;
  left: number;
  right: number;
}

/** Facts about the device that style sheets can use. */
export interface DeviceMetrics {
  /**
   * Size of the app's frame. The frame is narrower than the window if that is a wide browser window, or if the
   * camera of a phone is at the side.
   */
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
  /** Makes the app's frame narrower than the window, if the camera or a system bar is at the side. */
  leaveOutSides?: (insets: Insets) => void;
}
