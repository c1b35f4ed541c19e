import {lateModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

/** Sends the requests for the ads of all placements. */
export const adsRoot = lateModule<Msg, State>('smodule-ads-root', 'smodule');
export const instanceModuleId = adsRoot.id;
