import {defineModule} from '@lmco/core-runtime';
import {init, update} from './update';

/** The screen of a shared wishlist. The wishlist itself is stored in `smodule-favorites`. */
export const moduleDefinition = defineModule({id: 'fmodule-favorites-wishlist', init, update});
