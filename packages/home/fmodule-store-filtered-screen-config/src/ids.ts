/*
 * Holds the name of the screen and a typed handle for each of its section modules. The messages,
 * states and flags are imported as types only, so using a handle doesn't pull in the code of a
 * section; `register.ts` loads that with dynamic imports. Other code reaches a running section
 * through its handle and an instance ID, as in `retailerList.read(provider, listId)`.
 */
import {multiModule} from '@lmco/core-runtime';
import type {StoreListFlags} from '@lmco/fmodule-store-filtered-screen';
import type {Msg as JobsMsg} from './sections/job-carousel/messages';
import type {State as JobsState} from './sections/job-carousel/update';
import type {Msg as FiltersMsg} from './sections/quick-filters/messages';
import type {State as FiltersState} from './sections/quick-filters/update';
import type {Msg as ListMsg} from './sections/retailer-list/messages';
import type {State as ListState, RetailerListFlags} from './sections/retailer-list/update';
import type {SectionFlags} from './sections/section';
import type {Msg as SwitchMsg} from './sections/shipping-method-switch/messages';
import type {State as SwitchState} from './sections/shipping-method-switch/update';

export const STORE_FILTERED_SCREEN_CONFIG = 'STORE_FILTERED_SCREEN_CONFIG';

/**
 * Merges into the table of the navigation module, so that the screen's name and the flags it takes
 * are known to the type checker there.
 */
declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [STORE_FILTERED_SCREEN_CONFIG]: {readonly flags: StoreListFlags};
  }
}

// The sections of the screen. Each is its own module.
export const shippingMethodSwitch = multiModule<SwitchMsg, SwitchState, SectionFlags>(
  'sfs-shipping-method-switcher',
);
export const quickFilters = multiModule<FiltersMsg, FiltersState, SectionFlags>('sfs-quick-filters');
export const jobCarousel = multiModule<JobsMsg, JobsState, SectionFlags>('sfs-job-carousel');
export const retailerList = multiModule<ListMsg, ListState, RetailerListFlags>('sfs-retailer-list');

/**
 * Taken from the handles, so the loaders in `register.ts` are registered under the same IDs that
 * the handles use.
 */
export const sfsShippingMethodSwitcherModuleDefinitionId = shippingMethodSwitch.moduleId;
export const sfsQuickFiltersModuleDefinitionId = quickFilters.moduleId;
export const sfsJobCarouselModuleDefinitionId = jobCarousel.moduleId;
export const sfsRetailerListModuleDefinitionId = retailerList.moduleId;
