export interface Insets {
  top: number;
  bottom: number;
  left: number;
  right: number;
}

/** What a style sheet may know of the device. */
export interface DeviceReadings {
  /** The size of the app's frame: in a wide browser window it is narrower than the window. */
  readonly screen: {readonly width: number; readonly height: number};
  readonly insets: Readonly<Insets>;
  readonly statusBar: {readonly height: number};
  readonly pixelRatio: number;
  /** How many times larger than drawn the customer reads. */
  readonly fontScale: number;
}

export interface Device {
  read: () => DeviceReadings;
  /** Calls back when the window or the size of letters may have changed. */
  watch: (onChange: () => void) => void;
}
