import {createStyleSheet, getFontScale, useStyles} from '@lmco/dsgn-sstm';
import {ImageWithFallback, ScalingArea, ShelfRow, Typography, usePicture} from '@lmco/dsgn-sstm/views';
import type {ShelfBanner} from '@lmco/smodule-shelves';
import {memo, useEffect} from 'react';
import {useWindowDimensions, View} from 'react-native';
import type {ShelfOf, ShelfProps} from './shelf-props';
import {useOpenBanner} from './use-open-banner';

const SIDE_MARGIN = 16;
const GAP = 8;
/** Height divided by width. */
const HEIGHT_RATIO = 114 / 358;
const PICTURE_RATIO = 3 / 2;
/** Room for two lines of title and two lines of subtitle. */
const MIN_HEIGHT = 96;
/** Largest scale of the system font at which the texts aren't cut off. */
const MAX_FONT_SCALE = 1.15;

/** As wide as the screen without its margins, so that the edge of the next banner is visible. */
export const useBannerSize = () => {
  const width = useWindowDimensions().width - 2 * SIDE_MARGIN;
  const textHeight = Math.round(MIN_HEIGHT * Math.min(getFontScale(), MAX_FONT_SCALE));
  return {width, height: Math.max(textHeight, Math.round(width * HEIGHT_RATIO))};
};

type BannerProps = {
  readonly banner: ShelfBanner;
  readonly width: number;
  readonly height: number;
  readonly onPress: (banner: ShelfBanner) => void;
};

/** A title and a subtitle beside a picture. */
const Banner = memo(({banner, width, height, onPress}: BannerProps) => {
  const {styles} = useStyles(stylesheet);
  const {title, subtitle, image, backgroundColor, link} = banner;
  const pictureHeight = Math.min(height, width * HEIGHT_RATIO);
  const pictureWidth = pictureHeight * PICTURE_RATIO;
  const source = usePicture(image, pictureWidth);
  return (
    <ScalingArea
      onPress={link ? () => onPress(banner) : undefined}
      accessibilityLabel={[title, subtitle].filter(Boolean).join('. ')}
      style={[styles.banner, {width, height, backgroundColor}]}
    >
      <ImageWithFallback
        source={source}
        style={[styles.picture, {width: pictureWidth, height: pictureHeight}]}
      />
      <View style={styles.texts}>
        <Typography.H4Bold numberOfLines={2} maxFontSizeMultiplier={MAX_FONT_SCALE}>
          {title}
        </Typography.H4Bold>
        {subtitle ? (
          <Typography.BodyS numberOfLines={2} maxFontSizeMultiplier={MAX_FONT_SCALE} style={styles.subtitle}>
            {subtitle}
          </Typography.BodyS>
        ) : null}
      </View>
    </ScalingArea>
  );
});

const getKey = ({id}: ShelfBanner) => id;

/** Carousel of current offers, one banner at a time. */
export const BannersShelf = memo(
  ({shelf, markAsVisible, testID}: ShelfProps<ShelfOf<'banner_carousel' | 'announce_banner'>>) => {
    const {styles} = useStyles(stylesheet);
    const size = useBannerSize();
    const open = useOpenBanner();
    useEffect(markAsVisible, [markAsVisible]);
    return (
      <View style={styles.row} testID={testID}>
        <ShelfRow
          data={shelf.data}
          inset={0}
          initialCount={2}
          snapToInterval={size.width + GAP}
          keyExtractor={getKey}
          renderItem={banner => <Banner banner={banner} {...size} onPress={open} />}
        />
      </View>
    );
  },
);

const stylesheet = createStyleSheet(({colors, components, paddings, roundings}) => ({
  row: {marginBottom: paddings.x4},
  banner: {
    ...components.hidden,
    justifyContent: 'center',
    paddingHorizontal: paddings.x8,
    borderRadius: roundings.x10,
  },
  picture: {position: 'absolute', right: 0, bottom: 0},
  texts: {width: '54%', gap: paddings.x2},
  subtitle: {color: colors.text.textSecondary},
}));
