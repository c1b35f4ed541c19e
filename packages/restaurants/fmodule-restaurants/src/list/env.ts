import type {Env} from '@lmco/core-runtime';
import {envWith} from '@lmco/core-runtime';
import type {ShipAddress} from '@lmco/core-utils';
import {makeProvideEnv as provideConfiguredEnv} from '@lmco/smodule-app-config';
import {getCurrentOrderLastShipAddress} from '@lmco/smodule-current-order';
import type {RestaurantsListFlags} from '../ids';

type AddressField = {readonly address: ShipAddress | null};
type ConfigFields = Omit<ReturnType<typeof provideConfiguredEnv>, keyof Env>;

export type ListEnv = Env<RestaurantsListFlags | undefined> & ConfigFields & AddressField;

export const makeProvideEnv = envWith<AddressField, RestaurantsListFlags | undefined>(
  {
    get address() {
      return getCurrentOrderLastShipAddress(this);
    },
  },
  provideConfiguredEnv as (instanceId: string, flags: unknown) => ListEnv,
) as (instanceId: string, flags: unknown) => ListEnv;
