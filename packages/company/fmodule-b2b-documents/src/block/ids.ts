import {multiModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

export type Flags = {readonly orderNumber: string};

/** The documents of one order that was placed for a company. */
export const orderDocuments = multiModule<Msg, State, Flags>('b2b-post-order-documents');
