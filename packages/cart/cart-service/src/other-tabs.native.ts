import type {WatchOtherTabs} from './other-tabs.types';

export const watchOtherTabs: WatchOtherTabs = () => () => {};
