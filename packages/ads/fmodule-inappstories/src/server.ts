import * as z from '@lmco/core-schema';
import {endpoint, withQuery} from '@lmco/smodule-http';

const SlideSchema = z.object({
  id: z.string(),
  image: z.string(),
  /** A video that starts with the same picture as the image. */
  video: z.nullish(z.string()),
  title: z.string(),
  text: z.string(),
  isDark: z.boolean(),
  button: z.nullish(z.object({title: z.string(), link: z.string()})),
});
export type StorySlide = z.infer<typeof SlideSchema>;

export const MarkSchema = z.nullable(z.enum(['like', 'dislike']));
/** The customer's like or dislike of a story, or `null`. */
export type Mark = z.infer<typeof MarkSchema>;

const StorySchema = z.object({
  id: z.string(),
  title: z.string(),
  /** A picture of an object, without a background. */
  cover: z.string(),
  /** The same object in motion, on the story's colour. */
  video: z.nullish(z.string()),
  color: z.string(),
  /** Whether the story has buttons to like and dislike it. */
  hasLike: z.optional(z.boolean()),
  mark: z.optional(MarkSchema),
  slides: z.validItems(SlideSchema),
});
export type StoryDTO = z.infer<typeof StorySchema>;

export const StoriesHttpSchema = {
  key: 'Stories',
  shape: z.object({stories: z.validItems(StorySchema)}),
};
export type StoriesAnswer = z.infer<typeof StoriesHttpSchema.shape>;

export const storiesPath = (tags: readonly string[]) => withQuery(endpoint`stories`, {tags: tags.join(',')});
export const storyPath = (id: string) => endpoint`stories/${{id}}`;
export const markPath = (id: string) => endpoint`stories/${{id}}/mark`;

/** Leaves out stories without slides. */
export const getStoriesWithSlides = ({stories}: StoriesAnswer): readonly StoryDTO[] =>
  stories.filter(({slides}) => slides.length > 0);
