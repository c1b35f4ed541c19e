import {e} from '@lmco/core-runtime';

/** Shows the app's page in the store. */
export const effects = e.effects({openStore: e.payload('void')}, 'smodule-app-update');
