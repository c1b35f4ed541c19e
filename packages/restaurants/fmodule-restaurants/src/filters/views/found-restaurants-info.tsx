import {pluralNoun} from '@lmco/core-utils';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ButtonText, Typography} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import {t} from '../texts';

type Props = {
  readonly foundAmount: number;
  /** Nothing while no filter is chosen. */
  readonly onClearFilters: (() => void) | undefined;
};

/** Says how many there are, or what the filters have left, and takes those away. */
export const FoundRestaurantsInfo = ({foundAmount: amount, onClearFilters}: Props) => {
  const {styles} = useStyles(stylesheet);
  const plural = pluralNoun({
    amount,
    one: t('plural.restaurant.one'),
    few: t('plural.restaurant.few'),
    many: t('plural.restaurant.many'),
  });
  return (
    <View style={styles.row}>
      <Typography.BodyM role="status" style={styles.found}>
        {t('foundRestaurantsAmount', {amount, plural})}
      </Typography.BodyM>
      {onClearFilters ? (
        <ButtonText
          size="m"
          title={t('clearFilters')}
          underline={false}
          enableRightPadding={false}
          disableAlignSelf
          onPress={onClearFilters}
          prefixTestID="FoundRestaurantsInfo"
        />
      ) : null}
    </View>
  );
};

const stylesheet = createStyleSheet(({colors, components}) => ({
  row: components.rowAISB,
  found: {color: colors.text.textTertiary},
}));
