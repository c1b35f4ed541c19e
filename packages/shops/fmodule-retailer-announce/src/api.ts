import type {Effects} from '@lmco/core-runtime';
import type {Flags} from './ids';
import {retailerAnnounce} from './ids';

/** Tells once of a shop's own card, and invites to add it. */
export const spawnAnnounceModule = (flags: Flags) => retailerAnnounce.spawn(flags);
export const makeAnnounceEffect = (flags: Flags): Effects => retailerAnnounce.start({flags});
