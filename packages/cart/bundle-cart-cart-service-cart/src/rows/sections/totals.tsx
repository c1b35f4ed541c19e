import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {RedesignCostRow} from '@lmco/dsgn-sstm/views';
import {formatRoublesWithKopecks} from '@lmco/utils-formatters';
import {memo} from 'react';
import {View} from 'react-native';
import type {ENodeTypes} from '../../nodes/node';
import type {RowProps} from '../row';

const formatSum = (roubles: number) => formatRoublesWithKopecks(Math.abs(roubles));

/** The price of the store's products, and the discount. */
export const Totals = memo(({node}: RowProps<ENodeTypes.TOTALS>) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.block}>
      {node.data.rows.map(({title, value, isDiscount = false}) => (
        <RedesignCostRow
          key={title}
          title={title}
          value={isDiscount ? `−${formatSum(value)}` : formatSum(value)}
          isDiscount={isDiscount}
        />
      ))}
    </View>
  );
});

const stylesheet = createStyleSheet(({paddings, colors}) => ({
  block: {flex: 1, gap: paddings.x6, padding: paddings.x8, backgroundColor: colors.surface.surfacePrimary},
}));
