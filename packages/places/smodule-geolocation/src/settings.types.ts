export type LocationSettings = {
  /** Browsers have no such page, so hide the button that opens it. */
  readonly canOpenLocationSetting: boolean;
  readonly openLocationSetting: () => void;
};
