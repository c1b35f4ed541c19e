import {retailerReviews} from './ids';
import {init, onDispose, update} from './update';

export const moduleDefinition = retailerReviews.define({init, update, onDispose});
