import type {FunctionComponent} from 'react';

export type LandingPageProps = {
  readonly link: string;
  /** Receives the links that are pressed on the page. */
  readonly onLinkPress: (url: string) => void;
  /** The page was opened elsewhere, so the screen has nothing to show. */
  readonly onOpenedElsewhere: () => void;
};

export type LandingPageView = FunctionComponent<LandingPageProps>;
