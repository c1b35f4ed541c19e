import type {AnswerType, Effects, Env, SpawnAnswer} from '@lmco/core-runtime';
import {none} from '@lmco/core-runtime';

export type AdsPlacement = {
  readonly placement: string;
  readonly isOnScreen?: boolean;
  /** What the customer looks for. */
  readonly searchQuery?: string;
  /** Is told when the advertisements have come. */
  readonly invoker?: {readonly moduleId: string; readonly resultMsg: string};
};
type Terms = {readonly shippingMethodKind: 'pickup' | 'by_courier'};

// Awaits its feature: fmodule-ads itself. Until then no placement runs, and nobody is told of one.
export const publicAdsModuleApi = {
  spawnModule: <Extra>(
    _flags: AdsPlacement,
    _resultMsg: AnswerType<SpawnAnswer<Extra>>,
    _extra: Extra,
  ): Effects => none(),
  refresh: (_instanceId: string, _terms?: Terms): Effects => none(),
  setIsAdsComponentOnScreen: (_instanceId: string, _isOnScreen: boolean): Effects => none(),
};

type SheetFlags = {readonly placement: string; readonly initialRoute?: string};

// Awaits its feature: fmodule-ads, with the sheet of an advertiser. Until then no page has one.
export const publicAdsBottomSheetApi = {
  spawnModule: (_flags: SheetFlags, _resultMsg: AnswerType<SpawnAnswer>): Effects => none(),
  triggerViewed: (_instanceId: string): Effects => none(),
};

/** Tells the advertiser of a press. Awaits its feature: fmodule-ads itself, with which advertised stores come. */
export const makeVendoTrackEffect = (_urls: readonly string[], _env: Env): Effects => none();

// Awaits its feature: fmodule-ads itself, which knows the advertisement by its placement's instance. Until then none shows.
/** What the customer does with an advertisement that stands in a list. */
export const adsBannerActions = {
  onBannerPress: (_instanceId: string, _id: string): void => {},
  onBannerView: (_instanceId: string, _id: string): void => {},
  onMarkerPress: (_ordInfo: {readonly ordCreativeMarker?: string | undefined}): void => {},
};
