import {StyleRuntime} from '@lmco/core-theme';
import type {PictureSource} from '@lmco/dsgn-sstm';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Typography} from '@lmco/dsgn-sstm/views';
import {ZivavoVavImage} from '@lmco/utils-images/views';
import {useWindowDimensions, View} from 'react-native';

const PICTURE_RATIO = 178 / 398;
const MARGIN = 16;

type Props = {
  readonly imageSource: PictureSource;
  readonly textTitle: string;
  readonly text1stPart: string;
  readonly textBoldPart: string;
  readonly text2ndPart: string;
  readonly marginTop?: number;
};

/** One step: a picture and a text with its most important words in bold. */
export const HowItWorkBlock = ({
  imageSource,
  textTitle,
  text1stPart,
  textBoldPart,
  text2ndPart,
  marginTop = 0,
}: Props) => {
  const {styles} = useStyles(stylesheet);
  const {width} = useWindowDimensions();
  const size = {width: width - 2 * MARGIN, height: StyleRuntime.screen.width * PICTURE_RATIO};
  return (
    <View style={[styles.card, {marginTop}]}>
      <ZivavoVavImage source={imageSource} resizeMode="contain" style={size} />
      <View style={styles.words}>
        <Typography.H4Bold accessibilityRole="header">{textTitle}</Typography.H4Bold>
        <Typography.BodyM>
          {text1stPart}
          <Typography.BodyMBold>{textBoldPart}</Typography.BodyMBold>
          {text2ndPart}
        </Typography.BodyM>
      </View>
    </View>
  );
};

const stylesheet = createStyleSheet(({colors, paddings, roundings}) => ({
  card: {
    marginHorizontal: MARGIN,
    borderRadius: roundings.x10,
    overflow: 'hidden',
    backgroundColor: colors.surface.onLightSurfacePrimary,
  },
  words: {gap: paddings.x2, padding: paddings.x8},
}));
