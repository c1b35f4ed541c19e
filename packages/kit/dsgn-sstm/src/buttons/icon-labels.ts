import type {IconName} from '../icons/names';
import {t} from '../texts';

/** What a screen reader says of a button that has only an icon, when its screen gives it no name. */
export const getIconLabel = (icon: IconName) => {
  if (/^(arrowsArrowLeft|chevronsChevronLeft)/.test(icon)) return t('accessibility.back');
  if (icon.startsWith('catalogSearch')) return t('accessibility.search');
  if (icon.startsWith('deliveryLocation')) return t('accessibility.location');
  return icon.startsWith('lineCross') ? t('accessibility.close') : undefined;
};
