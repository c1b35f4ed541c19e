import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {GoodsPrice, Photo, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import {useCheckAdult} from '@lmco/smodule-adult/views';
import type {Product} from '@lmco/smodule-products';
import {convertDtoToProduct, getShownImages} from '@lmco/smodule-products';
import {getQuantityLabel} from '@lmco/utils-formatters';
import {memo, useMemo} from 'react';
import {View} from 'react-native';
import type {Row} from '../sections';
import {EAssemblyState} from '../server';
import {t} from '../texts';
import {AssemblyItemWrapper, NewAssemblyListSeparator, PHOTO} from './list-parts';

type Props = {
  readonly row: Row;
  readonly onPress: (product: Product, index: number) => void;
};

/** What lies in the bag; where that isn't what was ordered, it says so. */
export const AssemblyRow = memo(({row, onPress}: Props) => {
  const {item, index, title, isLast} = row;
  const {state, packs} = item;
  const isGone = state === EAssemblyState.CANCELED;
  const {styles} = useStyles(stylesheet, {isGone});
  const isMasked = useCheckAdult();
  const inBag = item.replacement ?? item;
  const product = useMemo(() => convertDtoToProduct(inBag.product), [inBag.product]);
  const uri = getShownImages(product, !isMasked)[0]?.smallUrl;
  const source = useMemo(() => (uri ? {uri} : undefined), [uri]);
  const amount = getQuantityLabel(product, item.replacement?.packs ?? packs);
  const ordered = item.replacement && t('insteadOf', {name: item.product.name});
  return (
    <AssemblyItemWrapper isFirst={title !== undefined || index === 0} isLast={isLast}>
      {title ? (
        <View style={styles.head}>
          <Typography.H4Bold role="heading">{t(`sections.${title}`)}</Typography.H4Bold>
          {isGone ? <Typography.BodyS style={styles.quiet}>{t('notCharged')}</Typography.BodyS> : null}
        </View>
      ) : null}
      <PressArea
        onPress={() => onPress(product, index)}
        style={styles.row}
        accessibilityLabel={[product.name, ordered, amount, isGone && t('accessibility.gone')]
          .filter(Boolean)
          .join(', ')}
        testID="AssemblyItem"
      >
        <Photo source={source} width={PHOTO} isFaded={isGone} />
        <View style={styles.texts}>
          <Typography.BodyM numberOfLines={4} style={styles.name}>
            {product.name}
          </Typography.BodyM>
          {ordered ? (
            <Typography.BodyS numberOfLines={2} style={styles.quiet}>
              {ordered}
            </Typography.BodyS>
          ) : null}
          <Typography.BodyS style={styles.quiet}>{amount}</Typography.BodyS>
        </View>
        {isGone ? null : <GoodsPrice value={inBag.total} size="m" />}
      </PressArea>
      {isLast ? null : <NewAssemblyListSeparator />}
    </AssemblyItemWrapper>
  );
});

const stylesheet = createStyleSheet(({components, colors, paddings}) => ({
  head: {
    gap: paddings.x1,
    paddingHorizontal: paddings.x8,
    paddingTop: paddings.x4,
    paddingBottom: paddings.x2,
  },
  row: {...components.rowAI, gap: paddings.x6, paddingHorizontal: paddings.x8, paddingVertical: paddings.x4},
  texts: {flex: 1, gap: paddings.x1},
  name: {variants: {isGone: {true: {color: colors.text.textTertiary}}}},
  quiet: {color: colors.text.textTertiary},
}));
