import {isPromoReward} from './goals';
import type {GoalReward} from './server';
import {t} from './texts';

/** The service marks in its texts where the bonus programme's icon stands. */
export const VEKTO_MARKER = '<olva_vekto>';

/** A promo code is known by its code; until it is there, the value only says that it will be one. */
const NOT_ISSUED = 'Промо';
export const getPromoCode = ({value, params}: Pick<GoalReward, 'value' | 'params'>): string | undefined =>
  isPromoReward({params}) && value !== NOT_ISSUED ? value : undefined;

/** In words, for readers and where no icon stands. */
export const nameReward = (reward: GoalReward): string =>
  isPromoReward(reward)
    ? t('rewards.promo', {value: getPromoCode(reward) ?? ''}).trim()
    : t('rewards.vektoBonuses', {value: reward.value.replace(VEKTO_MARKER, '').trim()});
