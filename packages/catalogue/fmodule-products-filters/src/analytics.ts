import type {Effects} from '@lmco/core-runtime';
import {publicAnalyticsApi} from '@lmco/smodule-analytics';
import type {Facet} from '@lmco/smodule-product-facets';
import {DISCOUNTED} from '@lmco/smodule-product-facets';
import type {ProductFilter} from '@lmco/smodule-product-list-paginator';

export const DISCOUNTED_TRANSLATE = 'Товары со скидкой';
export const NO_DISCOUNTED_VALUE = '0';

type Pair = {readonly name: string; readonly value: string};

/**
 * Returns the selected options by their displayed names. Always contains whether only discounted products are
 * shown.
 */
export const mapFilterDataToAnalyticType = ({
  values,
  filters,
}: {
  readonly values: ProductFilter;
  readonly filters: readonly Facet[];
}): readonly Pair[] => [
  ...Object.entries(values).flatMap(([key, chosen]) => {
    const facet = key === DISCOUNTED ? undefined : filters.find(filter => filter.key === key);
    return chosen.flatMap(value => {
      const option = facet?.options.find(other => String(other.value) === String(value));
      return facet?.name && option?.name ? [{name: facet.name, value: option.name}] : [];
    });
  }),
  {name: DISCOUNTED_TRANSLATE, value: DISCOUNTED in values ? '1' : NO_DISCOUNTED_VALUE},
];

type Data = Readonly<Record<string, unknown>>;

const track =
  (eventName: string) =>
  (eventData: Data): Effects =>
    publicAnalyticsApi.trackEvent({eventName, eventData});

export const events = {
  filterInitiated: track('Product Filter Initiated'),
  filtered: track('Product Filtered'),
};
