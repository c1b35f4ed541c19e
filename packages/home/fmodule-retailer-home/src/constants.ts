import {IconNames} from '@lmco/dsgn-sstm';
import {t} from './texts';

/** In milliseconds. Customers who leave earlier weren't here long enough to give feedback. */
export const FEEDBACK_DELAY = 15_000;
export const FEEDBACK_DELAY_ID = 'feedbackDelay';

export const PREVIOUS_RECS_BLOCK_ID = 101;
export const NEW_RECS_BLOCK_ID = 102;
export const HIGH_DEMAND_RECS_BLOCK_ID = 108;

/** The blocks of recommendations that have a tile among the categories. */
export const recBlocksConfig = {
  [PREVIOUS_RECS_BLOCK_ID]: {name: t('recommendations.previousRecs'), icon: IconNames.generalTime32},
  [NEW_RECS_BLOCK_ID]: {name: t('recommendations.newRecs'), icon: IconNames.restaurantsFlame32},
  [HIGH_DEMAND_RECS_BLOCK_ID]: {
    name: t('recommendations.highDemandRecs'),
    icon: IconNames.restaurantsFlame32,
  },
} as const;
export type RecsBlockId = keyof typeof recBlocksConfig;

export const isRecsBlockId = (id: number): id is RecsBlockId => id in recBlocksConfig;
