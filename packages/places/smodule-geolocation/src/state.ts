import type {ShipAddress} from '@lmco/core-utils';

/** Compares the position of the device with an address. */
export type PositionCheckState = {
  readonly address: ShipAddress;
  /** Up to this distance, the device counts as being at the address. In metres. */
  readonly maxDistance: number;
  readonly isEnabled: boolean;
  readonly lastCheckedAddress: ShipAddress | null;
  readonly ignoreCheckPositionResult: boolean;
  readonly distance: number | null;
};

type InitialParams = Pick<PositionCheckState, 'address' | 'maxDistance' | 'isEnabled'> & {
  readonly lastCheckedAddress?: ShipAddress | null;
};

export const makeState = ({
  address,
  maxDistance,
  isEnabled,
  lastCheckedAddress = null,
}: InitialParams): PositionCheckState => ({
  address,
  maxDistance,
  isEnabled,
  lastCheckedAddress,
  ignoreCheckPositionResult: false,
  distance: null,
});
