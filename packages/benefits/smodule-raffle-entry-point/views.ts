import type {ReactNode} from 'react';
import type {RaffleBanner} from './src/api';

export type RaffleEntryPointBannerProps = Omit<RaffleBanner, 'subTitle' | 'backgroundColors' | 'deeplink'> & {
  readonly subtitle?: string;
  readonly bgColors: readonly string[];
  readonly width: number;
  readonly height: number;
  readonly onViewed: () => void;
  readonly onPress: () => void;
};

// Awaits its feature: smodule-raffle-entry-point itself. Until then there is no raffle to draw.
export const RaffleEntryPointBanner = (_props: RaffleEntryPointBannerProps): ReactNode => null;

// Awaits its feature: smodule-raffle-entry-point itself. Until then there is no raffle to draw.
export const RaffleEntryPointBannerShelve = (_props: {readonly markAsVisible: () => void}): ReactNode => null;
