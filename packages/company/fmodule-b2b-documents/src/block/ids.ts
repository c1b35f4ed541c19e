import {multiModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

export type Flags = {readonly orderNumber: string};

/** The papers of one order that a company has placed. */
export const orderDocuments = multiModule<Msg, State, Flags>('b2b-post-order-documents');
