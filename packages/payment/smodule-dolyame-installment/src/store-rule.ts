import type {Env} from '@lmco/core-runtime';
import type {RemoteConfig} from '@lmco/smodule-app-config';
import {instanceModuleId as appConfigId, getAppConfig} from '@lmco/smodule-app-config';
import {getSelectedCompanyIdFromEnv} from '@lmco/smodule-b2b-core';
import {getStoresState} from '@lmco/smodule-stores';

type Programmes = Pick<RemoteConfig, 'olvaBnpl' | 'tinkoffDolyame'>;

/** Until the configuration is loaded, nothing can be paid in instalments. */
export const getProgrammes = (env: Pick<Env, 'state'>): Programmes =>
  getAppConfig(env.state.get(appConfigId))?.config ?? {};

/** Whether the customer pays, not a company. Banks only lend to people. */
export const isForPerson = (env: Pick<Env, 'state'>): boolean => getSelectedCompanyIdFromEnv(env) === null;

export type Limits = {readonly minPrice: number; readonly maxPrice: number};

export const getLimits = ({olvaBnpl, tinkoffDolyame}: Programmes, isOlvaBNPL: boolean): Limits | undefined =>
  isOlvaBNPL ? olvaBnpl : tinkoffDolyame;

/** Returns who a programme is for, and its limits. */
export const describeProgramme = (env: Pick<Env, 'state'>, isOlvaBNPL: boolean) => ({
  isOlvaBNPL,
  isForPerson: isForPerson(env),
  ...(getLimits(getProgrammes(env), isOlvaBNPL) ?? {minPrice: 0, maxPrice: 0}),
});

/** A programme without limits isn't available. */
export const isWithin = (limits: Limits | undefined, amount: number): boolean =>
  limits !== undefined && limits.minPrice <= amount && amount <= limits.maxPrice;

/** Whether the amount (in roubles) can be paid in instalments, whatever the store is. */
export const isWithinLimits = (env: Pick<Env, 'state'>, isOlvaBNPL: boolean, amount: number): boolean =>
  isForPerson(env) && isWithin(getLimits(getProgrammes(env), isOlvaBNPL), amount);

type StoreCheck = {
  readonly env: Pick<Env<{readonly storeId: number}>, 'state' | 'flags'>;
  readonly isOlvaBNPL: boolean;
  /** Roubles. */
  readonly amountForCalculate: number;
  readonly appConfig: Programmes;
};

export const envPicker = {
  /** Whether the store in the flags offers instalments for this amount. */
  isEnabledForCurrentStore: ({env, isOlvaBNPL, amountForCalculate, appConfig}: StoreCheck): boolean => {
    const places = Object.values(getStoresState(env)?.data.storesMap ?? {});
    const store = places.flatMap(place => place?.storesDTO ?? []).find(({id}) => id === env.flags.storeId);
    const isOffered = isOlvaBNPL ? store?.hasOlvaBnplAvailable : store?.hasTinkoffDolyameAvailable;
    return isOffered === true && isWithin(getLimits(appConfig, isOlvaBNPL), amountForCalculate);
  },
};
