import {lateModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

export const restaurantsByRetailer = lateModule<Msg, State>('restaurants-by-retailer', 'smodule');
export const {moduleId: restaurantsInstanceId, uniqId: restaurantsUniqId} = restaurantsByRetailer;
