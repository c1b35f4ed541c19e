import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {
  Icon,
  LabeledValue,
  PageBlock,
  PressArea,
  ShelfRow,
  Typography,
  usePicture,
} from '@lmco/dsgn-sstm/views';
import {useNavigateToLotteryTicketsScreen} from '@lmco/fmodule-lottery-tickets/views';
import {useCheckAdult} from '@lmco/smodule-adult/views';
import {CountedPhoto} from '@lmco/smodule-prereplacements/views';
import type {Product} from '@lmco/smodule-products';
import {convertDtoToProduct, getShownImages, getSizedName} from '@lmco/smodule-products';
import {getQuantityLabel} from '@lmco/utils-formatters';
import {memo, useCallback, useMemo} from 'react';
import {View} from 'react-native';
import type {getTextContext} from '../data';
import type {OrderLine} from '../server';
import {LineStatus} from '../server';
import {t} from '../texts';

type Press = (product: Product) => void;
/** Whether the products come from a restaurant. */
type TextContext = {readonly context: ReturnType<typeof getTextContext>};

const PHOTO_SIZE = 48;

/** Returns the product that the customer gets: the replacement, if the store ran out of the ordered one. */
const getDeliveredProduct = ({product, packs, assemblyStatus, replacement}: OrderLine) =>
  assemblyStatus === LineStatus.REPLACED && replacement
    ? {dto: replacement.product, packs: replacement.packs}
    : {dto: product, packs};

type GoodsProps = TextContext & {readonly line: OrderLine; readonly onPress: Press};

const Goods = memo(({line, context, onPress}: GoodsProps) => {
  const {dto, packs} = getDeliveredProduct(line);
  const product = useMemo(() => convertDtoToProduct(dto), [dto]);
  const isMasked = useCheckAdult();
  const uri = getShownImages(product, !isMasked)[0]?.smallUrl;
  const source = usePicture(uri);
  const isMissing = line.assemblyStatus === LineStatus.MISSING;
  // As in the checkout: a single piece has no label, and products sold by weight always show their quantity.
  const isCounted = packs > 1 || product.priceType === 'per_kilo';
  const amount = isMissing ? t('goods.missing', {context}) : getQuantityLabel(product, packs);
  return (
    <PressArea
      onPress={() => onPress(product)}
      drawnHeight={PHOTO_SIZE}
      accessibilityLabel={`${getSizedName(product)}, ${amount}`}
      testID="OrderGoods"
    >
      <CountedPhoto
        source={source}
        isFaded={isMissing}
        isCounted={isCounted && !isMissing}
        count={packs}
        countText={amount}
      />
    </PressArea>
  );
});

/** Names the products that are missing or replaced, so that the customer doesn't have to look for them. */
const AssemblyChanges = ({lines, context}: TextContext & {readonly lines: readonly OrderLine[]}) => {
  const {styles, theme} = useStyles(stylesheet);
  const missing = lines.filter(({assemblyStatus}) => assemblyStatus === LineStatus.MISSING);
  const replaced = lines.flatMap(({uuid, product, assemblyStatus, replacement}) => {
    if (assemblyStatus !== LineStatus.REPLACED || !replacement) return [];
    const text = t('goods.replacement', {
      before: getSizedName(product),
      after: getSizedName(replacement.product),
    });
    return {uuid, label: t('goods.replaced'), text};
  });
  const names = missing.map(({product}) => getSizedName(product)).join(', ');
  const changed = names
    ? [...replaced, {uuid: 'missing', label: t('goods.missing', {context}), text: names}]
    : replaced;
  if (changed.length === 0) return null;
  return (
    <View style={styles.changes} testID="OrderChanges">
      {changed.map(({uuid, label, text}) => (
        <View key={uuid} style={styles.change} accessible>
          <Icon
            name={IconNames.notificationInfo16}
            size={16}
            color={theme.colors.text.textTertiary}
            style={styles.mark}
          />
          <View style={styles.texts}>
            <Typography.BodyS style={styles.quiet}>{label}</Typography.BodyS>
            <Typography.BodyM>{text}</Typography.BodyM>
          </View>
        </View>
      ))}
    </View>
  );
};

/** The lottery tickets that came with a product. */
const LotteryTickets = ({line}: {readonly line: OrderLine}) => {
  const open = useNavigateToLotteryTicketsScreen({lineItemUuid: line.uuid});
  return (
    <LabeledValue
      icon={IconNames.offerGift24}
      label={line.product.name}
      value={t('goods.tickets', {count: line.digitalCodesCount ?? 0})}
      onPress={open}
      testID="OrderTickets"
    />
  );
};

const getKey = ({uuid}: OrderLine) => uuid;

type Props = TextContext & {
  readonly lines: readonly OrderLine[];
  readonly onPress: Press;
  /** Opens the list of everything that was assembled. */
  readonly onCartInfoPress: () => void;
};

/** The products of the order at a glance. */
export const ProductListRedesign = memo(({lines, context, onPress, onCartInfoPress}: Props) => {
  const {styles} = useStyles(stylesheet);
  const renderItem = useCallback(
    (line: OrderLine) => <Goods line={line} context={context} onPress={onPress} />,
    [context, onPress],
  );
  const positions = t('goods.positions', {count: lines.length});
  const withTickets = lines.filter(({digitalCodesCount}) => digitalCodesCount);
  return (
    <PageBlock
      title={t('goods.title')}
      link={{
        title: positions,
        accessibilityLabel: `${t('goods.title')}, ${positions}`,
        onPress: onCartInfoPress,
        testID: 'OrderGoodsAll',
      }}
      testID="OrderComposition"
    >
      <ShelfRow data={lines} renderItem={renderItem} keyExtractor={getKey} />
      <AssemblyChanges lines={lines} context={context} />
      {withTickets.length > 0 ? (
        <View style={styles.tickets}>
          {withTickets.map(line => (
            <LotteryTickets key={line.uuid} line={line} />
          ))}
        </View>
      ) : null}
    </PageBlock>
  );
});

const stylesheet = createStyleSheet(({colors, components, paddings}) => ({
  quiet: {color: colors.text.textTertiary},
  changes: {marginTop: paddings.x8, gap: paddings.x6},
  tickets: {marginTop: paddings.x4},
  change: {...components.row, gap: paddings.x4},
  mark: {marginTop: 1},
  texts: {flex: 1},
}));
