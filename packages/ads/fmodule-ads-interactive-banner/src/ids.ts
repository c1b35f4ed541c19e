import {multiModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

export const EInteractionType = {SCRATCH: 'scratch', TEAR_LINE: 'tear-line'} as const;

export type InteractiveFlags = {
  readonly promocode: string;
  readonly bannerDescription: string;
  /** How it is opened; a banner of another kind shows nothing. */
  readonly interactionType: string;
  readonly analyticsParams: {
    readonly assetId: string;
    readonly impressionId: string;
    /** What analytics calls the place. */
    readonly source: string;
    readonly rewardType?: string | undefined;
  };
};

export const interactiveBanner = multiModule<Msg, State, InteractiveFlags>('interactive-banner');
export const {moduleId} = interactiveBanner;
