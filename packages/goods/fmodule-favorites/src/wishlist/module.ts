import {wishlistPage} from './ids';
import {init, update} from './update';

export const moduleDefinition = wishlistPage.define({init, update});
