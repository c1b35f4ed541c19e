import type {OtherTabs} from './other-tabs.types';

export const otherTabs: OtherTabs = {tell: () => {}, listen: () => () => {}, alone: work => work()};
