import {lateModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

export const selectRestaurant = lateModule<Msg, State>('select-restaurant', 'smodule');
export const {moduleId: selectRestaurantModuleId, id: selectRestaurantInstanceModuleId} = selectRestaurant;
