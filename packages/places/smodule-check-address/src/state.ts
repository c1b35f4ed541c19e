import type {ShipAddress} from '@lmco/core-utils';
import type {PositionCheckState} from '@lmco/smodule-geolocation';

export type Flags = Pick<PositionCheckState, 'address' | 'maxDistance' | 'isEnabled'> & {
  readonly lastCheckedAddress?: ShipAddress | null;
};

/** The customer is asked only once per session. */
export type State = PositionCheckState & {readonly hasAsked?: boolean};
