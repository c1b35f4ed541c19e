export {ImageCode, useBackgroundCardImage} from './src/views/background-card-image';
export {BannersBlock} from './src/views/banners-block';
export {FULLY_VISIBLE, useDebounced, useSeenChips} from './src/views/chips';
export {ChipsTabViewDeliveryType, ChipsTabViewPressableWithGradient} from './src/views/delivery-type-chips';
export {ListHeader} from './src/views/list-header';
export {ListInset, useListInset} from './src/views/list-inset';
export {ListSheet} from './src/views/list-sheet';
export {NothingFoundComponent} from './src/views/nothing-found';
export {FilteredPlatesSkeleton, LoadMoreSkeleton, Plate} from './src/views/plates';
export {RedesignHeader} from './src/views/redesign-header';
export {
  FakeSearch,
  FilteredStoresFakeSearchInput,
  Search,
} from './src/views/search-fields';
export {ShippingMethodSwitcher} from './src/views/shipping-method-switcher';
export type {StoreListPhase} from './src/views/store-list';
export {StoreList} from './src/views/store-list';
