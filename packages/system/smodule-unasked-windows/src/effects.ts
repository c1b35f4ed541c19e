import {e} from '@lmco/core-runtime';

export const effects = e.effects({followScreens: e.payload('void')}, '@smodule-unasked-windows');
