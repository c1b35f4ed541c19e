import * as z from '@lmco/core-schema';
import {endpoint, withQuery} from '@lmco/smodule-http';

const SlideSchema = z.object({
  id: z.string(),
  image: z.string(),
  title: z.string(),
  text: z.string(),
  isDark: z.boolean(),
  button: z.nullish(z.object({title: z.string(), link: z.string()})),
});
export type StorySlide = z.infer<typeof SlideSchema>;

const StorySchema = z.object({
  id: z.string(),
  title: z.string(),
  /** A thing without a ground of its own. */
  cover: z.string(),
  color: z.string(),
  slides: z.whatFits(SlideSchema),
});
export type StoryDTO = z.infer<typeof StorySchema>;

export const StoriesHttpSchema = {
  key: 'Stories',
  shape: z.object({stories: z.whatFits(StorySchema)}),
};
export type StoriesAnswer = z.infer<typeof StoriesHttpSchema.shape>;

export const storiesPath = (tags: readonly string[]) => withQuery(endpoint`stories`, {tags: tags.join(',')});
export const storyPath = (id: string) => endpoint`stories/${{id}}`;

/** One without slides has nothing to tell. */
export const readStories = ({stories}: StoriesAnswer): readonly StoryDTO[] =>
  stories.filter(({slides}) => slides.length > 0);
