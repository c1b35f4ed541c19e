import type {CategorySlug} from './categories';
import type {State} from './state';
import {isVisible} from './state';
import {t} from './texts';

export const getCategoryTitle = (slug: CategorySlug): string => t(`labels.categories.${slug}`);

export const getSelectedCategoriesTitles = (slugs: readonly CategorySlug[]): readonly string[] =>
  slugs.map(getCategoryTitle);

export const getSelectedCategoriesAndTitles = (state: State) =>
  isVisible(state)
    ? {
        selectedCategories: state.data.selectedCategories,
        titles: getSelectedCategoriesTitles(state.data.selectedCategories.get()),
      }
    : {selectedCategories: [], titles: []};
