import {lateModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

/** Asks the ads service for every place of the app that shows advertisements. */
export const adsRoot = lateModule<Msg, State>('smodule-ads-root', 'smodule');
export const instanceModuleId = adsRoot.id;
