import type {PromoScreenInputs} from './promo-screen-module';
import type {FlatCategory} from './server';
import type {ReadyData} from './state';
import {t} from './texts';

/** A category that the product list can be filtered by. */
export type CategoryFilter = {
  /** In the format of the products request: several categories are joined by commas. */
  readonly id: string;
  readonly name: string;
};

/** The promotion's categories in one store, combined into one. */
export type PromoCategory = CategoryFilter & {readonly parts: readonly CategoryFilter[]};

const toFilter = ({id, name}: FlatCategory): CategoryFilter => ({id: String(id), name});

export const getCurrentCategory = (
  {id: storeId}: {readonly id: number},
  categories: readonly FlatCategory[],
): PromoCategory | undefined => {
  const own = categories.filter(category => category.storeId === storeId);
  const requestedCategories = own.filter(({parentId}) => !parentId);
  const [first] = requestedCategories;
  if (!first) return undefined;
  return {
    id: requestedCategories.map(({id}) => id).join(','),
    name: requestedCategories.map(({name}) => name).join(', '),
    parts: (requestedCategories.length > 1
      ? requestedCategories
      : own.filter(({parentId}) => parentId === first.id)
    ).map(toFilter),
  };
};

const NO_FILTERS: readonly CategoryFilter[] = [];

/** Returns the filter chips. The first one stands for all categories. Empty if there is nothing to choose. */
export const getCategoryFilters = (category: PromoCategory | undefined): readonly CategoryFilter[] =>
  category && category.parts.length > 1
    ? [{id: category.id, name: t('filters.rootFilterName')}, ...category.parts]
    : NO_FILTERS;

/** Returns the promotion's parameters for the analytics events of the product list. */
export const selectPromoCategoryAnalytics = (
  {currentQuery, activeCategory, activeCategoryFilter: filter, categoryFilters, promoSelection}: ReadyData,
  {vertical, sourceScreen}: Pick<PromoScreenInputs, 'vertical' | 'sourceScreen'>,
) => {
  const chosen = filter ?? activeCategory;
  return {
    query: currentQuery,
    categoryId: chosen?.id,
    categoryName: chosen?.name,
    filterPosition: filter ? categoryFilters.findIndex(({id}) => id === filter.id) + 1 : undefined,
    promoCode: promoSelection?.promoCode ?? undefined,
    isMultiretailPromoCategory: true,
    isSearchRte: vertical === 'restaurant',
    sourceScreen,
  };
};
export type PromoCategoryAnalytics = ReturnType<typeof selectPromoCategoryAnalytics>;
