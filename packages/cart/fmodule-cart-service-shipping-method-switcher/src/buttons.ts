import type {IconName} from '@lmco/dsgn-sstm';
import {IconNames, lightColors} from '@lmco/dsgn-sstm';
import {t} from './texts';

export type ShippingMethodButton = {
  readonly text: string;
  readonly icon?: {readonly name: IconName; readonly color: string};
};

export const SHIPPING_METHOD_BUTTONS_DEFAULT: readonly ShippingMethodButton[] = [
  {text: t('title.delivery')},
  {text: t('title.pickupDefault')},
];

/** For retailers whose orders can also be collected at the town's pickup points. */
export const SHIPPING_METHOD_BUTTONS_PICKUP_POINT: readonly ShippingMethodButton[] = [
  {text: t('title.delivery')},
  {
    text: t('title.pickupPoint'),
    icon: {name: IconNames.restaurantsFlame16, color: lightColors.text.textAccentRating},
  },
];
