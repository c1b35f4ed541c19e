import {multiModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

export type Flags = {readonly shipmentNumber: string};

/** Repeats the SMS with the code that a company needs to receive its goods. */
export const certificateSms = multiModule<Msg, State, Flags>('smodule-certificate-sms');
export const {moduleId} = certificateSms;
