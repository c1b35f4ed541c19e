import {lateModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

export const customerSegmentation = lateModule<Msg, State>('smodule-customer-segmentation', 'smodule');
export const instanceModuleId = customerSegmentation.id;
export const moduleId = customerSegmentation.moduleId;
