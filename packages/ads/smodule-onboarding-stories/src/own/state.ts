import type {OnboardingItem} from '@lmco/fmodule-ads';
import {convertOnboardingItem} from '@lmco/fmodule-ads';
import type {ShownSlides} from '../shown';
import type {Story} from './server';

type CommonData = {
  readonly shown: ShownSlides;
  readonly appOpenedAt: number;
};
type SlidesData = CommonData & {
  readonly stories: readonly Story[];
  readonly viewedStoriesMap: Readonly<Record<string, true>>;
  readonly activeIndex: number;
};

export type VisibleState = {readonly type: 'VISIBLE'; readonly data: SlidesData};
export type State = {readonly type: 'LOADING' | 'HIDDEN' | 'ERROR'; readonly data: CommonData} | VisibleState;

export const isVisible = (state: State): state is VisibleState => state.type === 'VISIBLE';

export const selectSlides = (state: State): readonly OnboardingItem[] =>
  isVisible(state) ? state.data.stories.map(convertOnboardingItem) : [];
