import {e} from '@lmco/core-runtime';

export const effects = e.effects({followCustomer: e.payload('void')}, '@smodule-unasked-windows');
