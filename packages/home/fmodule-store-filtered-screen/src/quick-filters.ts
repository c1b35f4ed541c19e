import type {QuickFiltersCarouselItem} from '@lmco/dsgn-sstm/views';
import type {QuickFilter} from './server';
import {t} from './texts';

const SKELETONS_COUNT = 4;

/**
 * `selectedValues` contains the selected value of each filter code. Filters with the same code exclude each
 * other.
 */
export const getQuickFilterItems = (
  quickFilters: readonly QuickFilter[],
  selectedValues: Readonly<Record<string, string>>,
  isLoading: boolean,
): readonly QuickFiltersCarouselItem[] =>
  isLoading
    ? Array.from({length: SKELETONS_COUNT}, (_, i) => ({type: 'skeleton', props: {code: `skeleton${i}`}}))
    : quickFilters.map(({contentId, value, title, icon}) => ({
        type: 'filter',
        props: {
          code: contentId,
          value,
          text: title,
          isActive: selectedValues[contentId] === value,
          accessibilityText: t('accessibility.categoryItemLabel', {name: title}),
          leftIcon: icon,
        },
      }));
