import {pluralNoun} from '@lmco/core-utils';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ButtonText, Typography} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import {t} from '../texts';

type Props = {
  readonly foundAmount: number;
  /** `undefined` if no filter is selected. */
  readonly onClearFilters: (() => void) | undefined;
};

/** The number of restaurants that match the filters, with a button that clears the filters. */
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
      <Typography.BodyM aria-live="polite" style={styles.found}>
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
