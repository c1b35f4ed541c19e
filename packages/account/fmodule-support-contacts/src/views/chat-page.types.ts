import type {FunctionComponent} from 'react';
import type {WebSource} from '../chat/state';

export type ChatPageProps = {
  readonly source: WebSource;
  readonly onLoad: () => void;
  readonly onFailure: () => void;
  /** Receives the messages that the page posts to the app. */
  readonly onEvent: (data: unknown) => void;
};
export type ChatPageView = FunctionComponent<ChatPageProps>;
