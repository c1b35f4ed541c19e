import type {Env} from '@lmco/core-runtime';
import {multiModule} from '@lmco/core-runtime';

export type SaleBannerState = {
  readonly type: 'INITIAL' | 'LOADING' | 'READY' | 'ERROR' | 'UNAVAILABLE' | 'FEATURE_DISABLED';
  readonly data: {
    /** As the service has made it for this cart. */
    readonly saleBanner?: Readonly<Record<string, unknown>> | undefined;
    /** A subscription is bought, but isn't there yet. */
    readonly isWaitingForOlvaPrime: boolean;
    readonly isPrimeNativeSaleRedesignEnabled: boolean;
  };
};

const saleBanners = multiModule<never, SaleBannerState>('fmodule-olva-prime-sale-banner');

const DISABLED: SaleBannerState = {
  type: 'FEATURE_DISABLED',
  data: {isWaitingForOlvaPrime: false, isPrimeNativeSaleRedesignEnabled: false},
};

// Awaits its feature: fmodule-olva-prime-sale-banner itself. Until then no cart has one, and the subscription isn't sold
// there.
export const getSaleBannerState = (
  env: Pick<Env, 'state'>,
  instanceId: string | undefined,
): SaleBannerState | undefined => (instanceId === undefined ? DISABLED : saleBanners.read(env, instanceId));

export const isSaleBannerDisabled = ({type}: SaleBannerState): boolean => type === 'FEATURE_DISABLED';
export const isSaleBannerUnavailable = ({type}: SaleBannerState): boolean => type === 'UNAVAILABLE';
export const isSaleBannerFailed = ({type}: SaleBannerState): boolean => type === 'ERROR';
export const isSaleBannerHasData = ({data}: SaleBannerState): boolean => Boolean(data.saleBanner);
