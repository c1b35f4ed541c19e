/*
 * Places a video ad into the product list and connects it with the list's callbacks. The content
 * supplies the video, the poster and the legal marker, while the parent supplies the height and
 * the scroll position. Events go back to the parent with both the instance id and the banner's own
 * id.
 */
import type {SharedValue} from '@lmco/core-animation/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {usePicture} from '@lmco/dsgn-sstm/views';
import {VideoBanner} from '@lmco/fmodule-ads-video-banner/views';
import type {AdsBannerContent, AdsOrdInfo} from '@lmco/smodule-product-list-paginator';
import {memo} from 'react';
import {useWindowDimensions, View} from 'react-native';
import {BANNER_MARGINS} from '../constants';

type Props = {
  readonly content: AdsBannerContent;
  readonly height: number;
  /** `undefined` until the ad's instance has started. Until then, presses aren't reported. */
  readonly instanceId?: string | undefined;
  readonly scrollY?: SharedValue<number> | undefined;
  readonly onBannerPress: (instanceId: string, id: string) => void;
  readonly onBannerView: (instanceId: string, id: string) => void;
  readonly onMarkerPress: (instanceId: string, id: string) => void;
};

/** A video ad between the rows of products. Renders nothing without a video. */
export const ProductsListVideoBanner = memo((props: Props) => {
  const {content, height, instanceId, scrollY, onBannerPress, onBannerView, onMarkerPress} = props;
  // Content without an id still reports its events, with an empty string as the id. Without
  // `ordInfo`, the marker stays hidden and no age restriction is passed.
  const {id = '', vastURL, image, isOnScreen, perfVideoData, ordInfo = NO_ORD_INFO} = content;
  const {styles} = useStyles(stylesheet);
  const {width} = useWindowDimensions();
  const poster = usePicture(image);
  // This check has to stay below the hooks, because React needs the same hooks in the same order
  // on every render, also when the video is missing.
  if (!vastURL) return null;
  return (
    <View style={[styles.banner, {width: width - BANNER_MARGINS, height}]}>
      <VideoBanner
        // The list reuses the row for other content further down.
        key={instanceId}
        vastURL={vastURL}
        poster={poster}
        isOnScreen={isOnScreen}
        scrollY={scrollY}
        perfVideoData={perfVideoData}
        ageRestriction={ordInfo.ageRestriction}
        isMarkerVisible={Boolean(ordInfo.ordCreativeMarker)}
        markerVariant={ordInfo.markerVariant}
        onBannerPress={() => instanceId && onBannerPress(instanceId, id)}
        onBannerViewed={() => instanceId && onBannerView(instanceId, id)}
        onMarkerPress={() => instanceId && onMarkerPress(instanceId, id)}
      />
    </View>
  );
});

/**
 * One shared object instead of a new one per render. It can stand below the component because it
 * is read when rendering, after the module has been evaluated.
 */
const NO_ORD_INFO: AdsOrdInfo = {};

const stylesheet = createStyleSheet(({paddings}) => ({
  banner: {marginLeft: paddings.x2, marginRight: -paddings.x4},
}));
