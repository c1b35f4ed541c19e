import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {RefreshShimmer, Typography} from '@lmco/dsgn-sstm/views';
import {formatRoublesWithKopecks} from '@lmco/utils-formatters';
import {memo} from 'react';
import {View} from 'react-native';
import {t} from '../texts';

type Props = {
  /** Roubles. */
  readonly value: number;
  /** The total is being recalculated. Until then, the previous one stays. */
  readonly isUpdating?: boolean;
  readonly testID?: string;
};

/** The sum of all costs above it. */
export const TotalRow = memo(({value, isUpdating = false, testID}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.row} accessible>
      <Typography.H5Bold>{t('cost.total')}</Typography.H5Bold>
      <View>
        <Typography.H5Bold testID={testID}>{formatRoublesWithKopecks(value)}</Typography.H5Bold>
        {isUpdating ? <RefreshShimmer /> : null}
      </View>
    </View>
  );
});

const stylesheet = createStyleSheet(({components}) => ({
  row: {...components.rowAI, justifyContent: 'space-between'},
}));
