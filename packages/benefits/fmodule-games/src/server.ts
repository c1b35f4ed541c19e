import * as z from '@lmco/core-schema';

export const GameHttpSchema = {
  key: 'Games',
  shape: z.object({
    data: z.object({
      iframeUrl: z.string(),
      /** Stands on the screen until the page does. */
      splashUrl: z.string(),
      /** By it the page's own server knows who plays. */
      token: z.string(),
    }),
  }),
};
export type GameAnswer = z.infer<typeof GameHttpSchema.shape>;
export type Game = GameAnswer['data'];
