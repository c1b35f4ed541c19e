import {loadModule} from '@lmco/core-runtime';
import {MODULE_IDS} from './ids';

/** For the screens from which customers sign in: with the modules comes the bank's client, which says what it can do. */
export const loadLoginProviders = () => loadModule(MODULE_IDS.savingId);
