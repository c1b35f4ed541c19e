import type {Effects} from '@lmco/core-runtime';
import type {Flags} from './ids';
import {retailerAnnounce} from './ids';

/** Starts the announcement of a retailer's loyalty card. It is shown once, and offers to add the card. */
export const spawnAnnounceModule = (flags: Flags) => retailerAnnounce.spawn(flags);
export const makeAnnounceEffect = (flags: Flags): Effects => retailerAnnounce.start({flags});
