import {EStoryType} from '@lmco/smodule-analytics';
import type {FlagsByName} from '@lmco/smodule-feature-flags';
import type {StoriesFlags} from './ids';

/** A/B tests can have their own stories. Their flags contain the tags: "news,winter". */
export const composeInAppStoryTags = (flags: FlagsByName | null | undefined): readonly string[] => {
  const named = Object.values(flags ?? {}).flatMap(
    ({params}) => params.inAppStoryTags?.split(',').map(tag => tag.trim()) ?? [],
  );
  return [...new Set(named.filter(Boolean))];
};

/** The main page shows its own stories and those of A/B tests. Other places show only their own. */
export const chooseTags = (
  {tags = [], storyType}: StoriesFlags,
  flags: FlagsByName | null | undefined,
): readonly string[] =>
  storyType === EStoryType.Main || tags.length === 0 ? [...tags, ...composeInAppStoryTags(flags)] : tags;
