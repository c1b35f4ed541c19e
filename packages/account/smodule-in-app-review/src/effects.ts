import {e} from '@lmco/core-runtime';

export const EFFECTS_PREFIX = 'smodule-in-app-review';

export const effects = e.effects({openStore: e.payload('void')}, EFFECTS_PREFIX);
