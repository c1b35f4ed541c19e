import type {AnswerType, Effects, SpawnAnswer} from '@lmco/core-runtime';
import {none} from '@lmco/core-runtime';
import type {PresentedStore} from '@lmco/fmodule-store-filtered-screen';
import {jobCarousel, quickFilters, retailerList, shippingMethodSwitch} from '../ids';
import {msgs as jobsMsgs} from './job-carousel/messages';
import {msgs as filtersMsgs} from './quick-filters/messages';
import {msgs as listMsgs, type ReloadParams} from './retailer-list/messages';
import type {RetailerListFlags} from './retailer-list/update';
import type {SectionFlags, SectionParams} from './section';
import {msgs as switchMsgs} from './shipping-method-switch/messages';

// Messages from the screen to its sections. A section that hasn't started yet is skipped.

type Id = string | undefined;
type Answer<Extra> = AnswerType<SpawnAnswer<Extra>>;

const sendIfStarted = (instanceId: Id, makeEffects: (id: string) => Effects): Effects =>
  instanceId === undefined ? none() : makeEffects(instanceId);

export const publicSFSShippingMethodSwitchApi = {
  spawnModule: <Extra>(flags: SectionFlags, resultMsg: Answer<Extra>, extra: Extra) =>
    shippingMethodSwitch.start({flags, resultMsg, extra}),
  resetFilter: (instanceId: Id) =>
    sendIfStarted(instanceId, id => shippingMethodSwitch.send(switchMsgs.resetShippingMethod(), id)),
  reload: (instanceId: Id) =>
    sendIfStarted(instanceId, id => shippingMethodSwitch.send(switchMsgs.reloadShippingMethods(), id)),
};

export const publicSFSQuickFiltersSwitchApi = {
  spawnModule: <Extra>(flags: SectionFlags, resultMsg: Answer<Extra>, extra: Extra) =>
    quickFilters.start({flags, resultMsg, extra}),
  resetFilters: (instanceId: Id) =>
    sendIfStarted(instanceId, id => quickFilters.send(filtersMsgs.resetAllFilters(), id)),
  reloadParams: (params: SectionParams, instanceId: Id) =>
    sendIfStarted(instanceId, id => quickFilters.send(filtersMsgs.reloadQuickFilters(params), id)),
};

export const publicSFSSJobCarouselApi = {
  spawnModule: <Extra>(flags: SectionFlags, resultMsg: Answer<Extra>, extra: Extra) =>
    jobCarousel.start({flags, resultMsg, extra}),
  resetJobs: (instanceId: Id) => sendIfStarted(instanceId, id => jobCarousel.send(jobsMsgs.resetJobs(), id)),
  reloadParams: (params: SectionParams, instanceId: Id) =>
    sendIfStarted(instanceId, id => jobCarousel.send(jobsMsgs.reloadJobs(params), id)),
};

export const publicSFSRetailerListApi = {
  spawnModule: <Extra>(flags: RetailerListFlags, resultMsg: Answer<Extra>, extra: Extra) =>
    retailerList.start({flags, resultMsg, extra}),
  loadMore: (instanceId: Id) => sendIfStarted(instanceId, id => retailerList.send(listMsgs.loadMore(), id)),
  retryNextPage: (instanceId: Id) =>
    sendIfStarted(instanceId, id => retailerList.send(listMsgs.retryNextPage(), id)),
  refresh: (instanceId: Id) => sendIfStarted(instanceId, id => retailerList.send(listMsgs.refresh(), id)),
  renew: (instanceId: Id) => sendIfStarted(instanceId, id => retailerList.send(listMsgs.renew(), id)),
  restart: (instanceId: Id) => sendIfStarted(instanceId, id => retailerList.send(listMsgs.restart(), id)),
  trackShopRender: (store: PresentedStore, index: number, instanceId: Id) =>
    sendIfStarted(instanceId, id => retailerList.send(listMsgs.trackShopRender({store, index}), id)),
  selectStoreWithAdultCheck: (store: PresentedStore, instanceId: Id) =>
    sendIfStarted(instanceId, id => retailerList.send(listMsgs.selectStoreWithAdultCheck(store), id)),
  /** Part of the public API, so the misspelling stays. */
  relaodWithNewParams: (params: ReloadParams, instanceId: Id) =>
    sendIfStarted(instanceId, id => retailerList.send(listMsgs.reloadWithNewParams(params), id)),
};
