import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, Typography} from '@lmco/dsgn-sstm/views';
import {type StyleProp, View, type ViewStyle} from 'react-native';

export type RatingLineProps = {
  /** For example "4,8". */
  readonly score: string;
  readonly commentCount?: string | undefined;
  readonly style?: StyleProp<ViewStyle>;
};

/** The average rating of a product, and the number of its reviews. */
export const RatingLine = ({score, commentCount, style}: RatingLineProps) => {
  const {styles, theme} = useStyles(stylesheet);
  return (
    <View style={[styles.line, style]}>
      <Icon name={IconNames.productCardRating12} size={12} color={theme.colors.text.textAccentRating} />
      <Typography.BodyXsBold>{score}</Typography.BodyXsBold>
      {commentCount ? (
        <Typography.BodyXs numberOfLines={1} style={styles.count}>
          {commentCount}
        </Typography.BodyXs>
      ) : null}
    </View>
  );
};

const stylesheet = createStyleSheet(({components, paddings, colors}) => ({
  line: {...components.rowAI, gap: paddings.x1},
  count: {color: colors.text.textTertiary, marginLeft: 2},
}));
