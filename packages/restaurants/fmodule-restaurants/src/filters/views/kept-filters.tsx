import * as z from '@lmco/core-schema';
import {useKept} from '@lmco/utils-views/views';
import type {FilterMsg} from '../messages';
import {filterMsgs} from '../messages';
import type {ListFilters} from '../types';

const Chosen = z.object({categories: z.array(z.string()), chips: z.array(z.string())});

type Props = {readonly filters: ListFilters; readonly dispatch: (message: FilterMsg) => void};

/** Cuisines and chips, as soon as they are offered: before that none could be chosen again. */
export const KeptFilters = ({filters: {categories, fastFilters}, dispatch}: Props) => {
  useKept({
    key: 'restaurants/filters',
    shape: Chosen,
    value: {
      categories: categories.flatMap(({uuid, isSelected}) => (isSelected ? uuid : [])),
      chips: fastFilters.flatMap(({code, isSelected}) => (isSelected ? code : [])),
    },
    bring: kept => {
      const chosen = {isSelected: true, isMarkOnly: true};
      for (const uuid of kept.categories) dispatch(filterMsgs.CHANGE_CATEGORY_FILTER({uuid, ...chosen}));
      for (const code of kept.chips) dispatch(filterMsgs.CHANGE_FAST_FILTER({code, ...chosen}));
      dispatch(filterMsgs.APPLY_MARKED_FILTERS());
    },
  });
  return null;
};
