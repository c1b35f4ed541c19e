import {lateModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

export const orderWidgets = lateModule<Msg, State>('order-widgets', 'smodule');
export const {moduleId: orderWidgetsModuleId, id: orderWidgetsInstanceModuleId} = orderWidgets;
