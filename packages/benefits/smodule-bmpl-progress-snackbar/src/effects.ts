import {e} from '@lmco/core-runtime';

export const EFFECTS = 'smodule-bmpl-progress-snackbar';

export const effects = e.effects({watchCart: e.payload<{readonly resultMsg: string}>()}, EFFECTS);
