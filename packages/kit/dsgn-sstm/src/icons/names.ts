import type {iconNames, olderIconNames} from './names.generated';

export type IconName = (typeof iconNames)[number];
export type OlderIconName = (typeof olderIconNames)[number];

/** Returns each name unchanged, so that the list of names isn't needed at runtime. */
const names: object = new Proxy({}, {get: (_, name) => name});

export const IconNames = names as {readonly [Name in IconName]: Name};
export const OlderIconNames = names as {readonly [Name in OlderIconName]: Name};
