import {t} from '../texts';

/** For loaders without a percentage. Safari and Firefox announce them as "50%" if their value isn't a text. */
export const getLoaderProps = () =>
  ({role: 'progressbar', 'aria-label': t('loading'), 'aria-valuetext': t('inProgress')}) as const;
