import {multiModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

export const EInteractionType = {SCRATCH: 'scratch', TEAR_LINE: 'tear-line'} as const;

export type InteractiveFlags = {
  readonly promocode: string;
  readonly bannerDescription: string;
  /** The gesture that opens the banner. A banner with an unknown one isn't shown. */
  readonly interactionType: string;
  readonly analyticsParams: {
    readonly assetId: string;
    readonly impressionId: string;
    /** Name of the place in analytics. */
    readonly source: string;
    readonly rewardType?: string | undefined;
  };
};

export const interactiveBanner = multiModule<Msg, State, InteractiveFlags>('interactive-banner');
export const {moduleId} = interactiveBanner;
