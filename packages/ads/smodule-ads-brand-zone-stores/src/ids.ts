import {lateModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {PublicState, State} from './state';

/** Runs once somebody who reads it has started it: lists of stores alone ask the service nothing. */
export const brandZoneStores = lateModule<Msg, PublicState, undefined, State>(
  'ads-brand-zone-stores',
  'smodule',
);
export const instanceModuleId = brandZoneStores.id;
