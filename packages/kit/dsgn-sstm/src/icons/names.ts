import type {iconNames, olderIconNames} from './names.generated';

export type IconName = (typeof iconNames)[number];
export type OlderIconName = (typeof olderIconNames)[number];

/** Each name stands for itself: the list of all is there for the types alone. */
const names: object = new Proxy({}, {get: (_, name) => name});

export const IconNames = names as {readonly [Name in IconName]: Name};
export const OlderIconNames = names as {readonly [Name in OlderIconName]: Name};
