import type {StateProvider, StateSource} from '@lmco/core-runtime';
import {ELoyaltyIds} from '@lmco/core-utils';
import {
  readLoyalties,
  selectInformingByIdFromLoyaltyState,
  selectLoyaltyStateByIdFromEnv,
} from '@lmco/smodule-loyalties';
import {readOlvaPrimeInfo} from '@lmco/smodule-olva-prime-info';
import {isUserAuthorizedByOlvaIdFromStateProvider} from '@lmco/smodule-user-info';
import {selectIsWaitingOlvaPrimeFromEnv} from '@lmco/smodule-wait-for-olva-prime';
import {dateFormatter} from '@lmco/utils-formatters';
import type {State} from './state';

export type BonusesStatus = 'loading' | 'failed' | 'member' | 'stranger' | 'unavailable';

/** Returns the bonus status. During a refresh, the known status is kept. */
export const getBonusesStatus = (from: StateSource): BonusesStatus => {
  const loyalty = selectLoyaltyStateByIdFromEnv(ELoyaltyIds.olvaLoyalty, from);
  if (loyalty?.status === 'registered') return 'member';
  if (loyalty) return loyalty.status === 'unavailable' ? 'unavailable' : 'stranger';
  const type = readLoyalties(from)?.type;
  if (type === 'ERROR') return 'failed';
  return type === 'LOADED' ? 'stranger' : 'loading';
};

export type PrimeStatus = 'loading' | 'failed' | 'active' | 'waiting' | 'none';

export const getPrimeStatus = (from: StateSource): PrimeStatus => {
  const info = readOlvaPrimeInfo(from);
  if (info?.isOlvaPrimeSubscriptionActive) return 'active';
  if (selectIsWaitingOlvaPrimeFromEnv(from)) return 'waiting';
  if (info?.isError) return 'failed';
  return info?.isLoaded ? 'none' : 'loading';
};

export const lxOruSelector = (state: State, provider: StateProvider) => {
  const loyalty = selectLoyaltyStateByIdFromEnv(ELoyaltyIds.olvaLoyalty, provider);
  const info = readOlvaPrimeInfo(provider);
  const isActive = info?.isOlvaPrimeSubscriptionActive;
  return {
    isShown: state.type === 'READY',
    bonuses: getBonusesStatus(provider),
    balance: loyalty?.balance ?? null,
    isBalanceLoading: loyalty?.isFetchingBalance ?? false,
    incident: selectInformingByIdFromLoyaltyState(loyalty, 'balanceProfile')?.tooltip,
    prime: state.type === 'READY' && state.data.isOlvaPrimeEnabled ? getPrimeStatus(provider) : undefined,
    hasPrimePlus: isActive && info.packetName === 'prime_plus',
    primeEnd:
      isActive && info.expiredDate ? dateFormatter.getDayWithFullLocalizedMonth(info.expiredDate) : '',
  };
};
export type LxOruState = ReturnType<typeof lxOruSelector>;

export const lxOruEntryPointSelector = (state: State, provider: StateProvider) => ({
  isOruEntryPointEnabled:
    state.type === 'READY' && state.data.isOruEnabled && isUserAuthorizedByOlvaIdFromStateProvider(provider),
});
export type EntryPointState = ReturnType<typeof lxOruEntryPointSelector>;
