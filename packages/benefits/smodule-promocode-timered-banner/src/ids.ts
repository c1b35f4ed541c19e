import {lateModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

/** A promo code for a limited time, which starts when the customer first sees it. */
export const timeredBanner = lateModule<Msg, State>('promocode-timered-banner', 'smodule');
export const {moduleId, id: instanceModuleId} = timeredBanner;

export const FIRST_BANNER_VIEW_TIMESTAMP_KEY = 'smodule-promocode-timered-banner/FIRST_BANNER_VIEW_TIMESTAMP';
