import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {BonusSum, PageBlock, Rectangle, Skeleton, Typography} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import {t} from '../texts';

type Total = number | null | undefined;

type Props = {
  readonly isLoading: boolean;
  readonly accrualTotal: Total;
  readonly chargeTotal: Total;
  readonly testID?: string | undefined;
};

const COLUMNS = ['accrual', 'charge'] as const;

export const TotalAccruals = ({isLoading, accrualTotal, chargeTotal, testID}: Props) => {
  const {styles} = useStyles(stylesheet);
  const totals = {accrual: accrualTotal ?? 0, charge: chargeTotal ?? 0};
  return (
    <PageBlock testID={testID} style={styles.totalAccrualsBlock}>
      {COLUMNS.map(column => (
        <View key={column} style={styles.column}>
          {isLoading ? (
            <Skeleton padding={0}>
              <View style={styles.skeleton}>
                <Rectangle width={100} height={18} radius={6} />
                <Rectangle width={75} height={26} radius={6} />
              </View>
            </Skeleton>
          ) : (
            <>
              <Typography.BodyS style={styles.title}>{t(column)}</Typography.BodyS>
              <BonusSum value={totals[column]} size="l" />
            </>
          )}
        </View>
      ))}
    </PageBlock>
  );
};

const stylesheet = createStyleSheet(({colors, paddings}) => ({
  totalAccrualsBlock: {flexDirection: 'row', gap: paddings.x8},
  column: {flex: 1, gap: paddings.x2, minHeight: 48},
  skeleton: {gap: paddings.x2},
  title: {color: colors.text.textTertiary},
}));
