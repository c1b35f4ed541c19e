import type {StateProvider} from '@lmco/core-runtime';
import {ELoyaltyIds} from '@lmco/core-utils';
import {ENABLE_PRIME, FeatureFlagServiceInstance} from '@lmco/smodule-feature-flags';
import {readLoyalties, selectLoyaltyStateByIdFromEnv} from '@lmco/smodule-loyalties';
import type {OlvaLoyaltyStatusInfo} from '@lmco/smodule-olva-loyalty-info';
import {
  isOlvaLoyaltyInfoLoading,
  readOlvaLoyaltyInfo,
  selectStateData,
} from '@lmco/smodule-olva-loyalty-info';
import {isUserProfitStateHasData, readUserProfit} from '@lmco/smodule-user-profit';
import {selectIsWaitingOlvaPrimeFromEnv} from '@lmco/smodule-wait-for-olva-prime';
import {dateFormatter} from '@lmco/utils-formatters';
import type {State} from './state';
import {t} from './texts';

export type BannerSubscription = NonNullable<OlvaLoyaltyStatusInfo['subscription']>;

export const getPrimeBannerSubtitle = (subscription: BannerSubscription | undefined): string => {
  if (!subscription) return '';
  const {active, expiredAt, expirationSubtitle} = subscription;
  if (expirationSubtitle) return expirationSubtitle;
  return active && expiredAt
    ? t('loyaltyAccrualsPrimeBanner.subscriptionIsActiveUntil', {
        date: dateFormatter.getDayWithFullLocalizedMonth(expiredAt),
      })
    : '';
};

/** The balance is shown without waiting for the texts around it. */
export const selectBalanceModalState = ({isBalanceRequested}: State, provider: StateProvider) => {
  const loyalty = selectLoyaltyStateByIdFromEnv(ELoyaltyIds.olvaLoyalty, provider);
  const type = readLoyalties(provider)?.type;
  const profit = readUserProfit(provider);
  const info = readOlvaLoyaltyInfo(provider);
  const bannersInfo = selectStateData(info)?.registered;
  return {
    loyalty,
    /** The balance is missing and isn't being requested. */
    isBalanceFailed:
      (loyalty?.balance ?? null) === null &&
      !loyalty?.isFetchingBalance &&
      !isBalanceRequested &&
      (type === 'LOADED' || type === 'ERROR'),
    bannersInfo,
    isInfoLoading: !bannersInfo && (info === undefined || isOlvaLoyaltyInfoLoading(info)),
    isOlvaPrimeEnabled: FeatureFlagServiceInstance.getIsFeatureFlagEnabled(ENABLE_PRIME),
    userProfit: isUserProfitStateHasData(profit) ? profit.data : undefined,
    isOlvaPrimeWaiting: selectIsWaitingOlvaPrimeFromEnv(provider),
  };
};
export type BalanceModalState = ReturnType<typeof selectBalanceModalState>;
