import {differenceInCalendarDays} from '@lmco/core-utils';
import type {PromotionDTO} from '@lmco/smodule-promo-code';
import {dateFormatter} from '@lmco/utils-formatters';
import {t} from './texts';

export type PromotionLogo = {
  readonly url: string;
  /** Whether the logo is a retailer's, and not the icon of a product category. */
  readonly isRetailer: boolean;
  readonly backgroundColor?: string;
};

export const selectPromotionLogo = ({
  logo,
  category,
}: Pick<PromotionDTO, 'logo' | 'category'>): PromotionLogo =>
  logo?.url ? {...logo, isRetailer: true} : {url: category.iconUrl, isRetailer: false};

/** From this number of days on, the date is shown instead of the remaining days. */
export const MAX_CALCULATED_DAYS = 6;

export type PromotionEnd = {
  readonly title: string;
  readonly isLastDay: boolean;
  readonly expireDate: string;
};

export const selectPromotionEndsAt = (endsAt: string, now = Date.now()): PromotionEnd => {
  const count = differenceInCalendarDays(endsAt, now);
  const isLastDay = count < 1;
  const title = isLastDay
    ? t('endsAt.lastDay')
    : count < MAX_CALCULATED_DAYS
      ? t('endsAt.moreDays', {count})
      : t('endsAt.until', {date: dateFormatter.getDayWithFullLocalizedMonth(endsAt)});
  return {title, isLastDay, expireDate: endsAt};
};
