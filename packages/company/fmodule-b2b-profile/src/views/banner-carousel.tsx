import {CARD_GAP, CARD_OFFSET, constants, createStyleSheet, EIllustrations, useStyles} from '@lmco/dsgn-sstm';
import {Illustration, PressableScalingCard, Typography} from '@lmco/dsgn-sstm/views';
import type {HandledBanner} from '@lmco/smodule-app-config';
import {memo} from 'react';
import {ScrollView, View} from 'react-native';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {t} from '../texts';

const BANNER_HEIGHT = 82;
const BANNER_WIDTH = 303;
const PICTURE_SIZE = 64;

type BannerProps = {readonly width: number; readonly dispatch: (message: Msg) => void};

const ConnectEdmBanner = ({width, dispatch}: BannerProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <PressableScalingCard
      onPress={() => dispatch(msgs.tapConnectEdm(undefined))}
      style={[styles.banner, {width, minHeight: BANNER_HEIGHT}]}
    >
      <View style={styles.texts}>
        <Typography.H5Bold>{t('connectEdm.title')}</Typography.H5Bold>
        <Typography.BodyS style={styles.text}>{t('connectEdm.text')}</Typography.BodyS>
      </View>
      <Illustration
        source={EIllustrations.IllustrationMSuccess}
        width={PICTURE_SIZE}
        height={PICTURE_SIZE}
        preserveAspectRatio
      />
    </PressableScalingCard>
  );
};

const BANNERS: Readonly<Record<HandledBanner, typeof ConnectEdmBanner>> = {EDM_CONNECT: ConnectEdmBanner};

type Props = Pick<BannerProps, 'dispatch'> & {readonly banners: readonly HandledBanner[]};

/** A single banner has the full width. With several, the edge of the next one is visible. */
export const BannerCarousel = memo<Props>(({banners, dispatch}) => {
  const {styles} = useStyles(stylesheet);
  if (banners.length === 0) return null;
  const width = banners.length === 1 ? constants.windowWidth - 2 * CARD_OFFSET : BANNER_WIDTH;
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      decelerationRate="fast"
      snapToInterval={width + CARD_GAP}
      style={styles.list}
      contentContainerStyle={styles.content}
    >
      {banners.map((type, index) => {
        const Banner = BANNERS[type];
        return <Banner key={`${type}-${index}`} width={width} dispatch={dispatch} />;
      })}
    </ScrollView>
  );
});

const stylesheet = createStyleSheet(({components, colors, paddings, roundings}) => ({
  list: {flexGrow: 0, marginBottom: paddings.x4},
  content: {gap: CARD_GAP, paddingHorizontal: CARD_OFFSET},
  banner: {
    ...components.rowAI,
    gap: paddings.x4,
    paddingHorizontal: paddings.x8,
    paddingVertical: paddings.x4,
    borderRadius: roundings.x6,
    backgroundColor: colors.surface.surfacePrimary,
  },
  texts: {flex: 1, gap: paddings.x2},
  text: {color: colors.text.textSecondary},
}));
