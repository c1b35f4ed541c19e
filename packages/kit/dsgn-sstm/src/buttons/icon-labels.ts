import type {IconName} from '../icons/names';
import {t} from '../texts';

/** Returns the default screen reader label of a button that has only an icon. */
export const getIconLabel = (icon: IconName) => {
  if (/^(arrowsArrowLeft|chevronsChevronLeft)/.test(icon)) return t('accessibility.back');
  if (icon.startsWith('catalogSearch')) return t('accessibility.search');
  if (icon.startsWith('deliveryLocation')) return t('accessibility.location');
  return icon.startsWith('lineCross') ? t('accessibility.close') : undefined;
};
