import type {Env} from '@lmco/core-runtime';
import {envWith} from '@lmco/core-runtime';
import type {ShipAddress} from '@lmco/core-utils';
import {makeProvideEnv as provideConfiguredEnv} from '@lmco/smodule-app-config';
import {getCurrentOrderLastShipAddress} from '@lmco/smodule-current-order';
import type {RestaurantsListFlags} from '../ids';

type OwnFields = {readonly address: ShipAddress | null};
type Configured = Omit<ReturnType<typeof provideConfiguredEnv>, keyof Env>;

export type ListEnv = Env<RestaurantsListFlags | undefined> & Configured & OwnFields;

export const makeProvideEnv = envWith<OwnFields, RestaurantsListFlags | undefined>(
  {
    get address() {
      return getCurrentOrderLastShipAddress(this);
    },
  },
  provideConfiguredEnv as (instanceId: string, flags: unknown) => ListEnv,
) as (instanceId: string, flags: unknown) => ListEnv;
