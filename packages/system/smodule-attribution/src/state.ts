/**
 * Ids by which advertisers recognise the device. An id is empty if the phone has none or doesn't share it.
 */
export type DeviceIds = {
  readonly adid: string;
  readonly idfa: string;
  readonly gpsAdid: string;
  readonly oaid: string;
};

export type State = DeviceIds;

export const makeInitialState = (): State => ({adid: '', idfa: '', gpsAdid: '', oaid: ''});
