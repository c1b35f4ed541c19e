import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {PageBlock, Typography} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import type {Statistics, StatisticsData} from '../server';
import {t} from '../texts';

const StatisticBlock = ({statistic}: {readonly statistic: StatisticsData}) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View accessible style={styles.block}>
      <Typography.BodyS style={styles.description}>{statistic.description}</Typography.BodyS>
      <Typography.BodyLBold numberOfLines={1}>{statistic.value}</Typography.BodyLBold>
    </View>
  );
};

type Props = {readonly statistics: Statistics; readonly testID?: string};

/** What the customer has bought from the brand so far. */
export const StatisticsComponent = ({statistics, testID}: Props) => {
  const {styles} = useStyles(stylesheet);
  const {quantitySum, discountSum, popularSku} = statistics;
  if (!quantitySum && !discountSum && !popularSku) return null;
  return (
    <PageBlock title={t('statisticsTitle')} testID={testID}>
      <View style={styles.rows}>
        <View style={styles.row}>
          {quantitySum ? <StatisticBlock statistic={quantitySum} /> : null}
          {discountSum ? <StatisticBlock statistic={discountSum} /> : null}
        </View>
        <View style={styles.row}>{popularSku ? <StatisticBlock statistic={popularSku} /> : null}</View>
      </View>
    </PageBlock>
  );
};

const stylesheet = createStyleSheet(({colors, components, paddings, roundings}) => ({
  rows: {gap: paddings.x4},
  row: {...components.row, gap: paddings.x4},
  block: {
    flex: 1,
    justifyContent: 'space-between',
    gap: paddings.x2,
    minHeight: 76,
    padding: paddings.x6,
    borderRadius: roundings.x8,
    backgroundColor: colors.surface.surfaceSolidSecondary,
  },
  description: {color: colors.text.textSecondary},
}));
