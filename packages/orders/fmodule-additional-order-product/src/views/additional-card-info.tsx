import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {GoodsPrice, Typography} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import {t} from '../texts';

type Props = {
  /** Price of one item in roubles. */
  readonly price?: number | undefined;
  readonly countTwoOrMore: boolean;
  readonly humanVolume: string;
};

/** The price of a single item if there are several, and the size of an item. */
export const AdditionalCardInfo = ({price, countTwoOrMore, humanVolume}: Props) => {
  const {styles} = useStyles(stylesheet);
  const per = ` ${t('labels.per')} `;
  return (
    <View style={styles.row}>
      {countTwoOrMore && price ? (
        <>
          <GoodsPrice value={price} size="s" />
          <Typography.BodyM allowFontScaling={false} style={styles.quiet}>
            {per}
          </Typography.BodyM>
        </>
      ) : null}
      <Typography.BodyM allowFontScaling={false} style={styles.quiet}>
        {humanVolume}
      </Typography.BodyM>
    </View>
  );
};

const stylesheet = createStyleSheet(({components, colors}) => ({
  row: components.rowAI,
  quiet: {color: colors.text.textSecondary},
}));
