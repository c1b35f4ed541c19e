import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Typography} from '@lmco/dsgn-sstm/views';
import {Ground} from './ground';

type TitleProps = {
  readonly colors: readonly string[];
  readonly title: string;
  readonly textColor?: string | null | undefined;
};

type PlateProps = TitleProps & {readonly badgesSize: string};

const SMALL_BADGE_WIDTH = 75;
const SMALL_BADGE_HEIGHT = 36;
const SMALL_BADGE_LEFT_OFFSET = 8;
const LARGE_BADGE_WIDTH = 101;
const LARGE_BADGE_HEIGHT = 49;
const LARGE_BADGE_LEFT_OFFSET = 16;
const TOP_OFFSET = 56;

/** A plate over the picture of a banner. */
export const StyledTextTitle = ({badgesSize, colors, title, textColor}: PlateProps) => {
  const {styles} = useStyles(stylesheet, {isLarge: badgesSize === 'lg'});
  return (
    <Ground colors={colors} style={styles.plate}>
      <Typography.H4Bold
        numberOfLines={1}
        adjustsFontSizeToFit
        style={[styles.text, textColor ? {color: textColor} : undefined]}
      >
        {title}
      </Typography.H4Bold>
    </Ground>
  );
};

export const Title = ({colors, title, textColor}: TitleProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <Ground colors={colors} style={styles.title}>
      <Typography.BodySBold
        numberOfLines={1}
        style={[styles.text, textColor ? {color: textColor} : undefined]}
      >
        {title}
      </Typography.BodySBold>
    </Ground>
  );
};

const stylesheet = createStyleSheet(({paddings, roundings}) => ({
  plate: {
    alignItems: 'center',
    justifyContent: 'center',
    top: TOP_OFFSET,
    padding: paddings.x1,
    borderRadius: roundings.x4,
    variants: {
      isLarge: {
        true: {width: LARGE_BADGE_WIDTH, height: LARGE_BADGE_HEIGHT, left: LARGE_BADGE_LEFT_OFFSET},
        false: {width: SMALL_BADGE_WIDTH, height: SMALL_BADGE_HEIGHT, left: SMALL_BADGE_LEFT_OFFSET},
      },
    },
  },
  title: {justifyContent: 'center', paddingHorizontal: paddings.x2},
  text: {textAlign: 'center'},
}));
