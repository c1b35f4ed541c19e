import type {FunctionComponent} from 'react';

export type LandingPageProps = {
  readonly link: string;
  /** Hears of links inside the page. */
  readonly onLinkPress: (url: string) => void;
  /** The page shows elsewhere, so the screen has nothing to show. */
  readonly onLeave: () => void;
};

export type LandingPageView = FunctionComponent<LandingPageProps>;
