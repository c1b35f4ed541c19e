import type {OnboardingItem} from '@lmco/fmodule-ads';
import {convertOnboardingItem} from '@lmco/fmodule-ads';
import type {Shown} from '../shown';
import type {Story} from './server';

type Common = {
  readonly shown: Shown;
  readonly openedAt: number;
};
type Slides = Common & {
  readonly stories: readonly Story[];
  readonly viewedStoriesMap: Readonly<Record<string, true>>;
  readonly activeIndex: number;
};

export type VisibleState = {readonly type: 'VISIBLE'; readonly data: Slides};
export type State = {readonly type: 'LOADING' | 'HIDDEN' | 'ERROR'; readonly data: Common} | VisibleState;

export const isVisible = (state: State): state is VisibleState => state.type === 'VISIBLE';

export const selectSlides = (state: State): readonly OnboardingItem[] =>
  isVisible(state) ? state.data.stories.map(convertOnboardingItem) : [];
