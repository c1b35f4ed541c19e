/*
 * Decides which sections must load again after one of them has changed, and builds the effects
 * that make them do so. `refreshDependedSubModule` picks the sections by their controls, and
 * `refreshSection` turns each into calls to the API of its module. All parameters are read from
 * the given state, so it must already contain the change. Nothing runs here: the caller gets the
 * effects and has to return or run them.
 */
import type {Effects, ModuleId} from '@lmco/core-runtime';
import {makeDispatchEffect, none} from '@lmco/core-runtime';
import {publicAdsModuleApi} from '@lmco/fmodule-ads';
import type {SectionType} from '../config';
import {
  publicSFSQuickFiltersSwitchApi,
  publicSFSRetailerListApi,
  publicSFSSJobCarouselApi,
} from '../sections/api';
import {msgs} from './messages';
import {findInstance, getShippingMethod, type ScreenSection, type State} from './state';

/**
 * Controls that a section of each type changes. The list of stores changes none, whatever its configuration
 * says: it reports after every load, and would reload itself forever.
 */
const CONTROLS_BY_SECTION: Readonly<Record<SectionType, readonly string[]>> = {
  ShippingMethodSwitch: ['shipping_method'],
  QuickFilters: ['quick_filter'],
  JobCarousel: ['label_uuids'],
  RetailerListV2: [],
  AdsBannerCarousel: [],
};

/**
 * `target` is the instance of the first section of this type, so a configuration is expected to
 * contain a type just once.
 */
const refreshSection = (section: ScreenSection, state: State, ownId: ModuleId<unknown>): Effects => {
  const {address, storeType: labelCode, choosenParametrs} = state.data;
  const target = findInstance(state, section.type);
  const shippingMethod = getShippingMethod(state);
  const commonParams = {labelCode, point: {lat: address.lat, lon: address.lon}, shippingMethod};
  switch (section.type) {
    // The switch is a source of changes and has nothing to reload.
    case 'ShippingMethodSwitch':
      return none();
    case 'JobCarousel':
      return publicSFSSJobCarouselApi.reloadParams({...commonParams, baseUrl: section.url}, target);
    case 'QuickFilters':
      return publicSFSQuickFiltersSwitchApi.reloadParams({...commonParams, baseUrl: section.url}, target);
    // A list that hasn't started is skipped. Otherwise the reload comes with a message to the
    // screen itself, `ownId`, that clears the added items.
    case 'RetailerListV2':
      return target === undefined
        ? none()
        : [
            publicSFSRetailerListApi.relaodWithNewParams(
              {
                ...commonParams,
                quickFilters: choosenParametrs.QuickFilters ?? {},
                selectedJobs: choosenParametrs.JobCarousel ?? [],
                instIdJobsCarousel: findInstance(state, 'JobCarousel'),
              },
              target,
            ),
            makeDispatchEffect(msgs.clearRetailerListAddedItems(), ownId),
          ];
    // Ads know two kinds of delivery, so every method except 'pickup' becomes 'by_courier'.
    case 'AdsBannerCarousel':
      return section.instId === undefined
        ? none()
        : publicAdsModuleApi.refresh(section.instId, {
            shippingMethodKind: shippingMethod === 'pickup' ? 'pickup' : 'by_courier',
          });
  }
};

/** Reloads the sections that depend on the changed one, or all of `targetType`. */
export const refreshDependedSubModule = (
  state: State,
  changed: {readonly type: SectionType},
  ownId: ModuleId<unknown>,
  targetType?: SectionType,
): readonly Effects[] => {
  // For example, a change in 'QuickFilters' gives ['quick_filter'], and in the built-in
  // configurations only the list depends on that. A change in 'ShippingMethodSwitch' reloads the
  // quick filters, the list and, if there is one, the carousel.
  const controls = CONTROLS_BY_SECTION[changed.type];
  // With `targetType`, the changed section and `depends` are ignored. Without it, a section that
  // has no `depends` is never reloaded.
  return state.data.sections
    .filter(({type, depends = []}) =>
      targetType ? type === targetType : depends.some(control => controls.includes(control)),
    )
    .map(section => refreshSection(section, state, ownId));
};
