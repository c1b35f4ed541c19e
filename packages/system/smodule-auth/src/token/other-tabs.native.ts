import type {OtherTabs} from './other-tabs.types';

export const otherTabs: OtherTabs = {
  notifyTokenChanged: () => {},
  subscribe: () => () => {},
  runAlone: work => work(),
};
