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

/** An unknown total isn't shown. */
export const TotalAccruals = ({isLoading, accrualTotal, chargeTotal, testID}: Props) => {
  const {styles} = useStyles(stylesheet);
  const totals = {accrual: accrualTotal, charge: chargeTotal};
  return (
    <PageBlock testID={testID} style={styles.totalAccrualsBlock}>
      {COLUMNS.map(column => {
        const total = totals[column] ?? undefined;
        if (!isLoading && total === undefined) return null;
        return (
          <View key={column} style={styles.column}>
            {isLoading || total === undefined ? (
              <Skeleton padding={0}>
                <View style={styles.skeleton}>
                  <Rectangle width={100} height={18} radius={6} />
                  <Rectangle width={75} height={26} radius={6} />
                </View>
              </Skeleton>
            ) : (
              <>
                <Typography.BodyS style={styles.title}>{t(column)}</Typography.BodyS>
                <BonusSum value={total} size="l" />
              </>
            )}
          </View>
        );
      })}
    </PageBlock>
  );
};

const stylesheet = createStyleSheet(({colors, paddings}) => ({
  totalAccrualsBlock: {flexDirection: 'row', gap: paddings.x8},
  column: {flex: 1, gap: paddings.x2, minHeight: 48},
  skeleton: {gap: paddings.x2},
  title: {color: colors.text.textTertiary},
}));
