import * as z from '@lmco/core-schema';

export const GameHttpSchema = {
  key: 'Games',
  shape: z.object({
    data: z.object({
      iframeUrl: z.string(),
      /** The picture that is shown until the game's page has loaded. */
      splashUrl: z.string(),
      /** Identifies the customer to the game's own server. */
      token: z.string(),
    }),
  }),
};
export type GameAnswer = z.infer<typeof GameHttpSchema.shape>;
export type Game = GameAnswer['data'];
