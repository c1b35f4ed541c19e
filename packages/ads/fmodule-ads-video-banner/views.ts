import type {SharedValue} from '@lmco/core-animation/views';
import type {PictureSource} from '@lmco/dsgn-sstm';
import type {StyleProp, ViewStyle} from 'react-native';

export type VideoBannerProps = {
  /** The document that describes the video. */
  readonly vastURL: string;
  /** Shows until the video plays. */
  readonly poster?: PictureSource | undefined;
  readonly isOnScreen?: boolean | undefined;
  /** Where the list stands that shows it. */
  readonly scrollY?: SharedValue<number> | undefined;
  readonly perfVideoData?: unknown;
  readonly ageRestriction?: string | undefined;
  readonly isMarkerVisible?: boolean;
  readonly markerVariant?: string | undefined;
  readonly style?: StyleProp<ViewStyle>;
  readonly onBannerPress?: () => void;
  readonly onBannerViewed?: () => void;
  readonly onMarkerPress?: () => void;
};

// Awaits its feature: fmodule-ads-video-banner itself. Until then no advertisement has a video.
export const VideoBanner = (_props: VideoBannerProps): null => null;
