export type LocationSettings = {
  /** Browsers have no such page: hide what leads there. */
  readonly canOpenLocationSetting: boolean;
  readonly openLocationSetting: () => void;
};
