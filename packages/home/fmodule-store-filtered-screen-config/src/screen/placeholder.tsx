/*
 * Draws empty sections in the order of the built-in configuration for the store type, so the
 * layout resembles the one that usually follows. They get no real data, and the switch gets a
 * handler that does nothing.
 */
import {noop} from '@lmco/core-utils';
import {CategoryCarousel, QuickFiltersCarousel} from '@lmco/dsgn-sstm/views';
import {getLabelCarouselItems, getQuickFilterItems} from '@lmco/fmodule-store-filtered-screen';
import {ListInset, ShippingMethodSwitcher, useListInset} from '@lmco/fmodule-store-filtered-screen/views';
import {getFallbackConfig} from '../config';

/**
 * 'courier' is also the method that the built-in configurations start with.
 */
const NO_METHODS = {data: [], selectedTab: 'courier'};

/** Skeletons of the usual sections until the configuration has loaded. */
export const SectionsPlaceholder = ({storeType}: {readonly storeType: string}) => {
  const inset = useListInset();
  // The type can serve as key because no built-in configuration contains a type twice.
  return getFallbackConfig(storeType).sections.map(({type}) => {
    switch (type) {
      case 'ShippingMethodSwitch':
        return (
          <ListInset key={type}>
            <ShippingMethodSwitcher shipmentsFilters={NO_METHODS} handleChangeShipmentMethod={noop} />
          </ListInset>
        );
      case 'JobCarousel':
        return (
          <CategoryCarousel
            key={type}
            data={getLabelCarouselItems({categories: [], isFiltersLoading: true})}
            contentContainerStyle={inset}
          />
        );
      case 'QuickFilters':
        return (
          <QuickFiltersCarousel
            key={type}
            data={getQuickFilterItems([], {}, true)}
            contentContainerStyle={inset}
          />
        );
      // The list of stores ends up here and adds nothing to the placeholder.
      default:
        return null;
    }
  });
};
