/** Ids by which advertisers know the device; each is empty where the phone has or gives none. */
export type DeviceIds = {
  readonly adid: string;
  readonly idfa: string;
  readonly gpsAdid: string;
  readonly oaid: string;
};

export type State = DeviceIds;

export const makeInitialState = (): State => ({adid: '', idfa: '', gpsAdid: '', oaid: ''});
