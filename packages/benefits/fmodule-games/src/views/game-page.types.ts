import type {FunctionComponent} from 'react';

export type GamePageProps = {
  readonly url: string;
  readonly title: string;
  /** What the app tells the page, once the page has asked for it. Only the page's own server hears it. */
  readonly reply: string | undefined;
  readonly onLoad: () => void;
  readonly onFailure: () => void;
  readonly onMessage: (text: string) => void;
};
export type GamePageView = FunctionComponent<GamePageProps>;
