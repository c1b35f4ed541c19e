import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {
  CheckboxMark,
  ChoiceTile,
  Icon,
  ImageWithFallback,
  PageBlock,
  PressArea,
  RadioMark,
  Typography,
  usePicture,
} from '@lmco/dsgn-sstm/views';
import type {ProductOption} from '@lmco/smodule-products';
import {memo} from 'react';
import {type LayoutChangeEvent, View} from 'react-native';
import {t} from './texts';

type Item = ProductOption['items'][number];

type ItemProps = {
  readonly item: Item;
  readonly isSingle: boolean;
  readonly areZeroSurchargesShown: boolean;
  readonly onPress: (sku: string) => void;
};

const getSurcharge = ({item: {price}, areZeroSurchargesShown}: ItemProps): string =>
  price || areZeroSurchargesShown ? t('options.surcharge', {price: price || 0}) : '';

const Row = memo((props: ItemProps) => {
  const {styles} = useStyles(stylesheet);
  const {item, isSingle, onPress} = props;
  const {name, sku, selected = false} = item;
  const surcharge = getSurcharge(props);
  return (
    <PressArea
      role={isSingle ? 'radio' : 'checkbox'}
      aria-checked={selected}
      onPress={() => onPress(sku)}
      style={({pressed}) => [styles.row, pressed && styles.pressed]}
    >
      <Typography.BodyM style={styles.name}>{name}</Typography.BodyM>
      {surcharge ? <Typography.BodyM style={styles.quiet}>{surcharge}</Typography.BodyM> : null}
      {isSingle ? <RadioMark isChecked={selected} /> : <CheckboxMark isChecked={selected} />}
    </PressArea>
  );
});

const OptionTile = memo((props: ItemProps) => {
  const {styles, theme} = useStyles(stylesheet);
  const {item, isSingle, onPress} = props;
  const {name, sku, image, selected = false} = item;
  const source = usePicture(image?.smallUrl);
  return (
    <ChoiceTile
      role={isSingle ? 'radio' : 'checkbox'}
      isChosen={selected}
      onPress={() => onPress(sku)}
      style={[styles.tile, selected && styles.chosen]}
    >
      <ImageWithFallback source={source} resizeMode="cover" style={styles.picture} />
      <View style={styles.tileName}>
        <Typography.BodyXs numberOfLines={2}>{name}</Typography.BodyXs>
      </View>
      <Typography.BodySBold numberOfLines={1}>{getSurcharge(props)}</Typography.BodySBold>
      {selected ? (
        <View style={styles.check}>
          <Icon name={IconNames.lineCheck16} size={12} color={theme.colors.text.inverseTextPrimary} />
        </View>
      ) : null}
    </ChoiceTile>
  );
});

/** Says how many options of the group can be selected. */
export const describeLimits = ({
  minItems,
  maxItems,
  items,
}: Pick<ProductOption, 'minItems' | 'maxItems'> & {readonly items: readonly unknown[]}): string => {
  if (maxItems === 1) return minItems ? t('options.one') : t('options.optional');
  if (minItems) return t('options.least', {count: minItems});
  // A limit that can't be exceeded isn't mentioned.
  return maxItems && maxItems < items.length ? t('options.most', {count: maxItems}) : t('options.any');
};

export type RTEProductGroupProps = {
  readonly group: ProductOption;
  /** The customer has tried to continue without this required choice. */
  readonly isChoiceMissing?: boolean;
  /** Shows the surcharge of every option, even if it is 0. */
  readonly areZeroSurchargesShown?: boolean;
  readonly onChange: (choice: {readonly optionGroupId: string; readonly productSku: string}) => void;
  readonly onLayout?: (event: LayoutChangeEvent) => void;
};

/** Options for a dish: as rows, or as tiles if they have pictures. */
export const RTEProductGroup = memo(
  ({
    group,
    isChoiceMissing = false,
    areZeroSurchargesShown = false,
    onChange,
    onLayout,
  }: RTEProductGroupProps) => {
    const {styles} = useStyles(stylesheet, {isChoiceMissing});
    const {id, title, items, maxItems} = group;
    const isSingle = maxItems === 1;
    const isPictured = items.some(({image}) => image);
    const choose = (productSku: string) => onChange({optionGroupId: id, productSku});
    const Choice = isPictured ? OptionTile : Row;
    return (
      <View onLayout={onLayout}>
        <PageBlock>
          <Typography.H4Bold accessibilityRole="header">{title}</Typography.H4Bold>
          <Typography.BodyS style={styles.limits} aria-live="polite">
            {describeLimits(group)}
          </Typography.BodyS>
          <View
            role={isSingle ? 'radiogroup' : 'group'}
            aria-label={title}
            style={isPictured ? styles.tiles : undefined}
          >
            {items.map(item => (
              <Choice
                key={item.sku}
                item={item}
                isSingle={isSingle}
                areZeroSurchargesShown={areZeroSurchargesShown}
                onPress={choose}
              />
            ))}
          </View>
        </PageBlock>
      </View>
    );
  },
);

const TILE_PADDING = 4;

const stylesheet = createStyleSheet(
  ({components, paddings, roundings, colors: {surface, text}}, {screen}) => ({
    limits: {
      marginTop: paddings.x1,
      marginBottom: paddings.x4,
      color: text.textTertiary,
      variants: {isChoiceMissing: {true: {color: text.textNegative}}},
    },
    row: {...components.rowAI, gap: paddings.x6, minHeight: 48, paddingVertical: paddings.x4},
    pressed: {opacity: 0.6},
    name: {flex: 1},
    quiet: {color: text.textTertiary},
    tiles: {...components.row, flexWrap: 'wrap', gap: paddings.x4, marginTop: paddings.x2},
    tile: {
      width: Math.floor((screen.width - 48) / 3),
      minHeight: 148,
      padding: TILE_PADDING,
    },
    // The border of a selected tile is thicker by 1.
    chosen: {padding: TILE_PADDING - 1},
    picture: {
      width: '100%',
      height: 76,
      borderRadius: roundings.x6,
      backgroundColor: surface.surfaceSolidSecondary,
    },
    tileName: {flexGrow: 1, marginTop: paddings.x3, marginBottom: paddings.x2},
    check: {
      position: 'absolute',
      top: paddings.x3,
      right: paddings.x3,
      ...components.aic,
      justifyContent: 'center',
      width: 20,
      height: 20,
      borderRadius: 10,
      backgroundColor: text.textPrimary,
    },
  }),
);
