import type {SharedValue} from '@lmco/core-animation/views';
import {lateComponent} from '@lmco/core-runtime/views';
import type {PictureSource} from '@lmco/dsgn-sstm';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ImageWithFallback, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import type {OrdInfo} from '@lmco/fmodule-ads-banners';
import {AdsMarker} from '@lmco/fmodule-ads-banners/views';
import {useVisibilityChange} from '@lmco/utils-views/views';
import {useEffect, useState} from 'react';
import {type StyleProp, View, type ViewStyle} from 'react-native';
import {PERF_VIDEO_BOTTOM_BLOCK_HEIGHT} from '../sizes';
import {t} from '../texts';

export type VideoBannerProps = {
  /** The VAST document that describes the video. */
  readonly vastURL: string;
  /** Visible until the video plays, and if the video can't be shown. */
  readonly poster?: PictureSource | undefined;
  /** If false, the banner counts as hidden, even if it is visible. */
  readonly isOnScreen?: boolean | undefined;
  /** Passed by parents, but not used: the banner detects by itself whether it is visible. */
  readonly scrollY?: SharedValue<number> | undefined;
  /** Contains the text below the video. */
  readonly perfVideoData?: unknown;
  readonly ageRestriction?: string | undefined;
  readonly isMarkerVisible?: boolean;
  readonly markerVariant?: string | undefined;
  readonly style?: StyleProp<ViewStyle>;
  readonly videoControlsStyle?: StyleProp<ViewStyle>;
  readonly onBannerPress?: () => void;
  /** Called once, when the banner becomes visible. */
  readonly onBannerViewed?: () => void;
  readonly onMarkerPress?: () => void;
  readonly onVideoError?: () => void;
  readonly testID?: string;
};

// The VAST parser and the player are loaded only if there is something to play.
const LateFilm = lateComponent(async () => (await import('./film')).Film);

const useOnScreen = ({isOnScreen, onBannerViewed}: VideoBannerProps) => {
  const [isInView, setInView] = useState(false);
  const place = useVisibilityChange(setInView);
  const isSeen = isInView && isOnScreen !== false;
  const [wasSeen, setWasSeen] = useState(false);
  useEffect(() => {
    if (!isSeen || wasSeen) return;
    setWasSeen(true);
    onBannerViewed?.();
  }, [isSeen, wasSeen, onBannerViewed]);
  return {isSeen, wasSeen, place};
};

const PerfVideoBottomBlock = ({text}: {readonly text: string}) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.bottom}>
      <Typography.BodyMBold numberOfLines={1} maxFontSizeMultiplier={1.1}>
        {text}
      </Typography.BodyMBold>
    </View>
  );
};

/** An ad with a video. Its image is always below the video, so there is never an empty space. */
export const VideoBanner = (props: VideoBannerProps) => {
  const {vastURL, poster, perfVideoData, isMarkerVisible, markerVariant, ageRestriction, testID} = props;
  const {styles} = useStyles(stylesheet);
  const {isSeen, wasSeen, place} = useOnScreen(props);
  const {videoText}: {videoText?: string | null} = Object(perfVideoData);
  const film = (
    <LateFilm
      vastURL={vastURL}
      isOnScreen={isSeen}
      videoControlsStyle={props.videoControlsStyle}
      onVideoError={props.onVideoError}
      testID={testID}
    />
  );
  return (
    <View {...place} style={[styles.banner, props.style]} testID={testID}>
      <View style={styles.video}>
        {poster ? (
          <ImageWithFallback source={poster as never} resizeMode="cover" style={styles.poster} />
        ) : null}
        <PressArea onPress={props.onBannerPress} aria-label={t('open')} style={styles.poster} />
        {/* The video loads only once the banner was visible, to save the customer's traffic. */}
        {vastURL && wasSeen ? film : null}
        {isMarkerVisible ? (
          <AdsMarker
            variant={markerVariant as OrdInfo['markerVariant']}
            ageRestriction={ageRestriction}
            onPress={props.onMarkerPress}
            testID="Ads"
          />
        ) : null}
      </View>
      {videoText ? <PerfVideoBottomBlock text={videoText} /> : null}
    </View>
  );
};

const stylesheet = createStyleSheet(({colors, components, paddings, roundings}) => ({
  banner: {
    ...components.hidden,
    width: '100%',
    height: '100%',
    borderRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
  },
  video: {...components.hidden, flex: 1, backgroundColor: colors.surface.surfaceSolidSecondary},
  poster: {position: 'absolute', inset: 0},
  bottom: {
    justifyContent: 'center',
    height: PERF_VIDEO_BOTTOM_BLOCK_HEIGHT,
    paddingHorizontal: paddings.x8,
  },
}));
