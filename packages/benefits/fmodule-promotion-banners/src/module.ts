import {promotionBanners} from './ids';
import {init, update} from './update';

export const moduleDefinition = promotionBanners.define({init, update});
