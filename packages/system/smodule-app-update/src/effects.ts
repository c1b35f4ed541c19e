import {e} from '@lmco/core-runtime';

export const effects = e.effects({openStore: e.payload('void')}, 'smodule-app-update');
