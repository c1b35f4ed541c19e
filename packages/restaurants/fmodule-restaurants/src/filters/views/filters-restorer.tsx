import * as z from '@lmco/core-schema';
import {useStoredDraft} from '@lmco/utils-views/views';
import type {FilterMsg} from '../messages';
import {filterMsgs} from '../messages';
import {getFullFilterItems} from '../operations';
import type {ListFilters} from '../types';

const StoredFiltersSchema = z.object({
  categories: z.array(z.string()),
  filters: z.array(
    z.object({
      code: z.string(),
      value: z.union([z.string(), z.number(), z.boolean()]),
      isSelected: z.boolean(),
    }),
  ),
});

type Props = {readonly filters: ListFilters; readonly dispatch: (message: FilterMsg) => void};

/**
 * Restores cuisines, chips and all other filters after a reload. Render it when the filters are available,
 * because they can't be selected before.
 */
export const FiltersRestorer = ({filters: {categories, fastFilters, fullFilters}, dispatch}: Props) => {
  useStoredDraft({
    key: 'restaurants/filters',
    shape: StoredFiltersSchema,
    value: {
      categories: categories.flatMap(({uuid, isSelected}) => (isSelected ? uuid : [])),
      filters: [...fastFilters, ...getFullFilterItems(fullFilters)].flatMap(({code, value, isSelected}) =>
        isSelected ? {code, value, isSelected} : [],
      ),
    },
    restore: storedFilters => {
      // A customer who has followed a link to a cuisine wants only that one.
      if (categories.some(({isSelected}) => isSelected)) return;
      dispatch(filterMsgs.markKept(storedFilters));
      dispatch(filterMsgs.APPLY_MARKED_FILTERS());
    },
  });
  return null;
};
