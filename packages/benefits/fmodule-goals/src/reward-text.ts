import {isPromoReward} from './goals';
import type {GoalReward} from './server';
import {t} from './texts';

/** Marks the place of the bonus programme's icon in texts of the server. */
export const VEKTO_MARKER = '<olva_vekto>';

/** The value of a promo code reward until the code is issued. */
const NOT_ISSUED_CODE = 'Промо';
export const getPromoCode = ({value, params}: Pick<GoalReward, 'value' | 'params'>): string | undefined =>
  isPromoReward({params}) && value !== NOT_ISSUED_CODE ? value : undefined;

/** Returns the reward as text, for screen readers and places without an icon. */
export const getRewardText = (reward: GoalReward): string =>
  isPromoReward(reward)
    ? t('rewards.promo', {value: getPromoCode(reward) ?? ''}).trim()
    : t('rewards.vektoBonuses', {value: reward.value.replace(VEKTO_MARKER, '').trim()});
