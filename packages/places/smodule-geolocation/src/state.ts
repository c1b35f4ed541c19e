import type {ShipAddress} from '@lmco/core-utils';

/** A comparison of the device's position with an address. */
export type PositionCheckState = {
  readonly address: ShipAddress;
  /** In metres: up to here the device counts as at the address. */
  readonly maxDistance: number;
  readonly isEnabled: boolean;
  readonly lastCheckedAddress: ShipAddress | null;
  readonly ignoreCheckPositionResult: boolean;
  readonly distance: number | null;
};

type Start = Pick<PositionCheckState, 'address' | 'maxDistance' | 'isEnabled'> & {
  readonly lastCheckedAddress?: ShipAddress | null;
};

export const makeState = ({
  address,
  maxDistance,
  isEnabled,
  lastCheckedAddress = null,
}: Start): PositionCheckState => ({
  address,
  maxDistance,
  isEnabled,
  lastCheckedAddress,
  ignoreCheckPositionResult: false,
  distance: null,
});
