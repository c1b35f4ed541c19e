import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {BottomSheet, ButtonDefault, Typography} from '@lmco/dsgn-sstm/views';
import {AdsImageBanner, ItemMarker} from '@lmco/fmodule-ads-banners/views';
import {AdsInteractiveBanner} from '@lmco/fmodule-ads-interactive-banner/views';
import {VideoBanner} from '@lmco/fmodule-ads-video-banner/views';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute, useDisposeWithRoute} from '@lmco/smodule-navigation/views';
import {useEffect, useRef, useState} from 'react';
import {View} from 'react-native';
import {AdsShelf} from '../../shelf/views/ads-shelf';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import type {SheetContent, State} from '../state';

export {t} from '../texts';

type Props = BoundScreenProps<State, Msg>;
type BannerProps = Pick<Props, 'dispatch'> & {readonly content: SheetContent};

const Banner = ({content, dispatch}: BannerProps) => {
  const {styles} = useStyles(stylesheet);
  const [hasVideoFailed, setVideoFailed] = useState(false);
  const {image, vastURL, title, ordInfo} = content;
  const press = () => dispatch(msgs.shelfPressed());
  const pressMarker = () => dispatch(msgs.markerPressed());
  const marker = {
    isMarkerVisible: ordInfo.ordCreativeMarker !== '',
    markerVariant: ordInfo.markerVariant,
    ageRestriction: ordInfo.ageRestriction,
    onMarkerPress: pressMarker,
  };
  return (
    <View style={styles.banner}>
      {vastURL && !hasVideoFailed ? (
        <VideoBanner
          {...marker}
          vastURL={vastURL}
          poster={image}
          isOnScreen
          onBannerPress={press}
          onVideoError={() => setVideoFailed(true)}
        />
      ) : (
        <AdsImageBanner {...marker} image={image} accessibilityLabel={title} onPress={press} />
      )}
    </View>
  );
};

/** A bottom sheet with an ad: an image, texts, a button and products. */
const AdsSheet = ({state, dispatch}: Props) => {
  const {styles} = useStyles(stylesheet);
  // Keeps the last content while the bottom sheet slides away.
  const last = useRef<Extract<State, {readonly type: 'READY'}>['data']>(undefined);
  if (state?.type === 'READY') last.current = state.data;
  const endWithRoute = useDisposeWithRoute();
  useEffect(() => endWithRoute(() => dispatch(msgs.close())), [endWithRoute, dispatch]);
  useEffect(() => dispatch(msgs.bottomSheetViewed()), [dispatch]);
  const data = last.current;
  if (!data) return null;
  const {content, adsShelfInstanceID} = data;
  const {title, description, buttonText, gift, image} = content;
  return (
    <BottomSheet
      isVisible
      isOpenedAutomatically
      hasCloseButton
      title={title}
      onCloseCallback={() => dispatch(msgs.close())}
      testID="AdsSheet"
    >
      <View style={styles.body}>
        {gift ? (
          <View style={styles.gift}>
            <AdsInteractiveBanner flags={gift} onCopy={() => dispatch(msgs.promoCodePressed())} />
            <ItemMarker item={content} onPress={() => dispatch(msgs.markerPressed())} />
          </View>
        ) : image.uri ? (
          <Banner content={content} dispatch={dispatch} />
        ) : (
          <ItemMarker align="none" item={content} onPress={() => dispatch(msgs.markerPressed())} />
        )}
        {description ? <Typography.BodyM style={styles.text}>{description}</Typography.BodyM> : null}
        {adsShelfInstanceID ? (
          <AdsShelf
            instanceID={adsShelfInstanceID}
            hasReservedSpace
            hasHeader={false}
            style={styles.goods}
            testID="AdsSheet.Goods"
          />
        ) : null}
        {buttonText ? (
          <View style={styles.button}>
            <ButtonDefault
              size="xl"
              buttonStyle="secondary"
              title={buttonText}
              onPress={() => dispatch(msgs.actionButtonPressed())}
              prefixTestID="AdsSheet.Action"
            />
          </View>
        ) : null}
      </View>
    </BottomSheet>
  );
};

export const AdsBottomSheetScreen = connectToRoute(moduleDefinition, AdsSheet);

const BANNER_HEIGHT = 164;

const stylesheet = createStyleSheet(({colors, paddings}) => ({
  body: {paddingBottom: paddings.x8},
  banner: {height: BANNER_HEIGHT, marginHorizontal: paddings.x8},
  gift: {marginHorizontal: paddings.x8},
  text: {marginTop: paddings.x6, marginHorizontal: paddings.x8, color: colors.text.textSecondary},
  goods: {paddingVertical: 0, marginTop: paddings.x8, borderRadius: 0},
  button: {marginTop: paddings.x8, marginHorizontal: paddings.x8},
}));
