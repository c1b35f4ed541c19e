import {multiModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

export type Flags = {readonly shipmentNumber: string};

/** The code by which a company's goods are handed over comes once more. */
export const certificateSms = multiModule<Msg, State, Flags>('smodule-certificate-sms');
export const {moduleId} = certificateSms;
