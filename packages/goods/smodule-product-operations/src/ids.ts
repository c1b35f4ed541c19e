import {lateModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

export const productOperations = lateModule<Msg, State>('product-operations', 'smodule');
export const instanceModuleId = productOperations.id;
