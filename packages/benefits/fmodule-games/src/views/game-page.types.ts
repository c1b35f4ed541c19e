import type {FunctionComponent} from 'react';

export type GamePageProps = {
  readonly url: string;
  readonly title: string;
  /** The app's reply to the page, once the page has asked for it. Only the game's own origin receives it. */
  readonly reply: string | undefined;
  readonly onLoad: () => void;
  readonly onFailure: () => void;
  readonly onMessage: (text: string) => void;
};
export type GamePageView = FunctionComponent<GamePageProps>;
