import {iconNames, olderIconNames} from './names.generated';

export type IconName = (typeof iconNames)[number];
export type OlderIconName = (typeof olderIconNames)[number];

const tableOf = <Name extends string>(names: readonly Name[]) =>
  Object.fromEntries(names.map(name => [name, name])) as {readonly [Key in Name]: Key};

export const IconNames = tableOf(iconNames);
export const OlderIconNames = tableOf(olderIconNames);
