import type {FlagsByName} from '@lmco/smodule-feature-flags';

/** Tests can have stories of their own: their flags name the marks, "news,winter". */
export const composeInAppStoryTags = (flags: FlagsByName | null | undefined): readonly string[] => {
  const named = Object.values(flags ?? {}).flatMap(
    ({params}) => params.in_app_story_tags?.split(',').map(tag => tag.trim()) ?? [],
  );
  return [...new Set(named.filter(Boolean))];
};
