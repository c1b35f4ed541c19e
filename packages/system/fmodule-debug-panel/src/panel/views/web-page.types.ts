import type {ComponentType} from 'react';

export type WebPageProps = {
  readonly url: string;
  readonly height: number;
  /** Receives what the page sends to the app. */
  readonly onData: (data: string) => void;
};

export type WebPageView = ComponentType<WebPageProps>;
