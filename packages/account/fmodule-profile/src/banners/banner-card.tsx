import type {PictureSource} from '@lmco/dsgn-sstm';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ImageWithFallback, PressableScalingCard, Typography} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';

type Props = {
  readonly title: string;
  readonly description: string;
  readonly bgColors: readonly string[];
  readonly bgImageSource: PictureSource;
  readonly width: number;
  readonly height: number;
  readonly onPress: () => void;
};

/** Texts on the left, a picture that grows out of the right corner. */
export const BannerCard = ({title, description, bgColors, bgImageSource, width, height, onPress}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <PressableScalingCard
      onPress={onPress}
      style={[styles.card, {width, height, backgroundColor: bgColors[0]}]}
    >
      <View style={styles.texts}>
        <Typography.H5Bold numberOfLines={2}>{title}</Typography.H5Bold>
        <Typography.BodyS style={styles.description} numberOfLines={4}>
          {description}
        </Typography.BodyS>
      </View>
      <ImageWithFallback source={bgImageSource} resizeMode="contain" style={styles.picture} />
    </PressableScalingCard>
  );
};

const stylesheet = createStyleSheet(({components, colors, paddings, roundings}) => ({
  card: {
    ...components.row,
    overflow: 'hidden',
    borderRadius: roundings.x10,
    paddingLeft: paddings.x8,
  },
  texts: {flex: 1, gap: paddings.x2, paddingVertical: paddings.x8},
  description: {color: colors.text.textSecondary},
  picture: {alignSelf: 'flex-end', width: 112, height: 112},
}));
