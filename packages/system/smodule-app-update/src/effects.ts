import {e} from '@lmco/core-runtime';

export const effects = e.effects({openStore: e.payload('void')}, 'smodule-app-update');

/** Shows the app's page in the store that it came from. */
export const makeOpenStoreEffect = effects.openStore;
