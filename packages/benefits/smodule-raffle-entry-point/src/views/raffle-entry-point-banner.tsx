import {createStyleSheet, getSizedImageUrl, useStyles} from '@lmco/dsgn-sstm';
import {ImageWithFallback, ProgressBar, ScalingArea, Typography} from '@lmco/dsgn-sstm/views';
import {memo, useEffect, useMemo, useRef} from 'react';
import {StyleSheet, View} from 'react-native';
import type {RaffleBanner} from '../server';
import {Ground} from './ground';

export type RaffleEntryPointBannerProps = Omit<RaffleBanner, 'subTitle' | 'backgroundColors' | 'deeplink'> & {
  readonly subtitle?: string | undefined;
  readonly bgColors: readonly string[];
  readonly width: number;
  readonly height: number;
  readonly onViewed: () => void;
  readonly onPress: () => void;
};

const PICTURE = 88;
const UNIT = 16;

/** The raffle and how many chances the customer has in it. */
export const RaffleEntryPointBanner = memo<RaffleEntryPointBannerProps>(props => {
  const {title, subtitle, bgColors, progress, imageLink, backgroundImage, baseTextColor, label} = props;
  const {width, height, onViewed, onPress} = props;
  const {styles} = useStyles(stylesheet);
  const tell = useRef(onViewed);
  useEffect(() => tell.current(), []);
  const picture = useMemo(() => ({uri: getSizedImageUrl(imageLink, PICTURE)}), [imageLink]);
  const color = {color: baseTextColor};
  return (
    <ScalingArea
      onPress={onPress}
      aria-label={[title, subtitle, progress.description, label.text].filter(Boolean).join('. ')}
      style={[styles.card, {width, height}]}
      testID="RaffleBanner"
    >
      <Ground colors={bgColors} style={styles.ground}>
        {backgroundImage ? (
          <ImageWithFallback source={{uri: backgroundImage}} style={StyleSheet.absoluteFill} />
        ) : null}
        <ImageWithFallback source={picture} style={styles.picture} />
        <View style={styles.texts}>
          <View style={[styles.label, {backgroundColor: label.backgroundColor}]}>
            <Typography.BodyXs style={{color: label.textColor}} numberOfLines={1}>
              {label.text}
            </Typography.BodyXs>
          </View>
          <View>
            <Typography.H5Bold style={color} numberOfLines={1}>
              {title}
            </Typography.H5Bold>
            {subtitle ? (
              <Typography.BodyS style={color} numberOfLines={1}>
                {subtitle}
              </Typography.BodyS>
            ) : null}
          </View>
          <View style={styles.progress}>
            <View style={styles.bar}>
              <ProgressBar value={Math.min(Math.max(progress.value, 0), 100)} barColor={progress.barColor} />
            </View>
            {progress.description ? (
              <Typography.BodyXs style={color} numberOfLines={1}>
                {progress.description}
              </Typography.BodyXs>
            ) : null}
            <ImageWithFallback source={{uri: progress.currencyIcon}} style={styles.unit} />
          </View>
        </View>
      </Ground>
    </ScalingArea>
  );
});

const stylesheet = createStyleSheet(({components, paddings, roundings}) => ({
  card: {overflow: 'hidden', borderRadius: roundings.x10},
  ground: {flex: 1},
  picture: {position: 'absolute', right: paddings.x4, top: paddings.x4, width: PICTURE, height: PICTURE},
  texts: {
    flex: 1,
    justifyContent: 'space-between',
    padding: paddings.x6,
    paddingRight: PICTURE + paddings.x4,
  },
  label: {
    alignSelf: 'flex-start',
    paddingHorizontal: paddings.x4,
    paddingVertical: 1,
    borderRadius: roundings.Rounded,
  },
  progress: {...components.rowAI, gap: paddings.x3},
  bar: {flex: 1},
  unit: {width: UNIT, height: UNIT},
}));
