import type {ShipAddress} from '@lmco/core-utils';
import type {PositionCheckState} from '@lmco/smodule-geolocation';

export type Flags = Pick<PositionCheckState, 'address' | 'maxDistance' | 'isEnabled'> & {
  readonly lastCheckedAddress?: ShipAddress | null;
};

/** One question a visit is enough. */
export type State = PositionCheckState & {readonly hasAsked?: boolean};
