import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {PageBlock, Photo, PressArea, ShelfRow, Typography} from '@lmco/dsgn-sstm/views';
import {useCheckAdult} from '@lmco/smodule-adult/views';
import type {Product} from '@lmco/smodule-products';
import {convertDtoToProduct, getShownImages} from '@lmco/smodule-products';
import {getQuantityLabel} from '@lmco/utils-formatters';
import {memo, useCallback, useMemo} from 'react';
import type {ShipmentRecord} from '../server';
import {t} from '../texts';

type Line = ShipmentRecord['lineItems'][number];
type Press = (product: Product) => void;

const PHOTO = 48;

const Goods = memo(
  ({line: {product: dto, packs}, onPress}: {readonly line: Line; readonly onPress: Press}) => {
    const product = useMemo(() => convertDtoToProduct(dto), [dto]);
    const isMasked = useCheckAdult();
    const uri = getShownImages(product, !isMasked)[0]?.smallUrl;
    const source = useMemo(() => (uri ? {uri} : undefined), [uri]);
    return (
      <PressArea
        onPress={() => onPress(product)}
        drawnHeight={PHOTO}
        accessibilityLabel={`${product.name}, ${getQuantityLabel(product, packs)}`}
        testID="OrderGoods"
      >
        <Photo source={source} width={PHOTO} radius={8} />
      </PressArea>
    );
  },
);

const getKey = ({uuid}: Line) => uuid;

type Props = {readonly lines: readonly Line[]; readonly onPress: Press};

// Awaits its feature: OrderAssemblyScreen. The title then leads to the list of all that was collected.
/** What is in the order, at a glance. */
export const GoodsBlock = memo(({lines, onPress}: Props) => {
  const {styles} = useStyles(stylesheet);
  const renderItem = useCallback((line: Line) => <Goods line={line} onPress={onPress} />, [onPress]);
  return (
    <PageBlock
      title={t('goods.title')}
      side={
        <Typography.BodyM style={styles.quiet}>
          {t('goods.positions', {count: lines.length})}
        </Typography.BodyM>
      }
    >
      <ShelfRow data={lines} renderItem={renderItem} keyExtractor={getKey} />
    </PageBlock>
  );
});

const stylesheet = createStyleSheet(({colors}) => ({quiet: {color: colors.text.textTertiary}}));
