import {EStoryType} from '@lmco/smodule-analytics';
import type {FlagsByName} from '@lmco/smodule-feature-flags';
import type {StoriesFlags} from './ids';

/** Tests can have stories of their own: their flags name the marks, "news,winter". */
export const composeInAppStoryTags = (flags: FlagsByName | null | undefined): readonly string[] => {
  const named = Object.values(flags ?? {}).flatMap(
    ({params}) => params.inAppStoryTags?.split(',').map(tag => tag.trim()) ?? [],
  );
  return [...new Set(named.filter(Boolean))];
};

/** The main page has its own and those of the tests. Other places tell of one thing alone. */
export const chooseTags = (
  {tags = [], storyType}: StoriesFlags,
  flags: FlagsByName | null | undefined,
): readonly string[] =>
  storyType === EStoryType.Main || tags.length === 0 ? [...tags, ...composeInAppStoryTags(flags)] : tags;
