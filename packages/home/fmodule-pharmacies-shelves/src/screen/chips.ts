import type {QuickFiltersCarouselItem} from '@lmco/dsgn-sstm/views';
import {getQuickFilterItems} from '@lmco/fmodule-store-filtered-screen';
import {SHIPPING_METHOD_CODE} from '@lmco/smodule-stores';
import {ALL, type Data, type DeliveryType} from './state';
import {t} from './texts';

/** Filters by delivery method, used when the server has no filters for pharmacies. */
export const makeFallbackQuickFilters = (selected: DeliveryType): readonly QuickFiltersCarouselItem[] =>
  (
    [
      [ALL, t('filterByDeliveryType.all')],
      ['byCourier', t('filterByDeliveryType.byCourier')],
      ['pickup', t('filterByDeliveryType.pickup.text'), t('filterByDeliveryType.pickup.label')],
    ] as const
  ).map(([value, title, badge]) => ({
    type: 'filter',
    props: {
      code: SHIPPING_METHOD_CODE,
      value,
      text: title,
      badge,
      isActive: value === selected,
      accessibilityText: `${t('accessibilityLabels.filter')} ${title}`,
    },
  }));

export const getChips = (data: Data): readonly QuickFiltersCarouselItem[] => {
  const {
    areQuickFiltersLoading,
    quickFilters,
    filterState,
    selectedFilterByDeliveryType: deliveryType,
  } = data;
  const deliveryFilters = makeFallbackQuickFilters(deliveryType);
  if (!areQuickFiltersLoading && quickFilters.length === 0) return deliveryFilters;
  // A link can preselect a delivery method. The customer has to see it to be able to remove it.
  const selectedDeliveryFilters =
    deliveryType === ALL
      ? []
      : deliveryFilters.filter(({type, props}) => type === 'filter' && props.isActive);
  return [
    ...selectedDeliveryFilters,
    ...getQuickFilterItems(quickFilters, filterState, areQuickFiltersLoading),
  ];
};
