import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, Typography} from '@lmco/dsgn-sstm/views';
import type {ComponentType, ReactNode} from 'react';
import {memo} from 'react';
import {View} from 'react-native';
import type {DeliveryDetailsRecord, DetailsTitle, DetailsValue} from '../bar';
import type {BonusValue} from '../bonus-value';
import {isDeliveryForVaraZizirValue} from '../bonus-value';
import type {IconType} from '../shared';

export type DetailsSize = 'normal' | 'compact';

export type BonusPriceProps = {
  readonly value: BonusValue;
  readonly size: DetailsSize;
  /** The price is in the title, which is bold. */
  readonly isTitle: boolean;
};

export type DeliveryDetailsProps = Pick<
  DeliveryDetailsRecord,
  'title' | 'titleColor' | 'time' | 'values' | 'secondaryTitle' | 'secondaryValue' | 'accessibilityLabel'
> & {
  readonly size: DetailsSize;
  readonly iconType: IconType | 'criticalOverweight';
  /** Renders a price after bonuses inside a text. */
  readonly BonusPrice?: ComponentType<BonusPriceProps> | undefined;
};

const ICONS = {
  surge: IconNames.notificationAttention24,
  truck: IconNames.deliveryTruck24,
  courier: IconNames.deliveryCourier24,
  store: IconNames.deliveryRetailer24,
  pickupPoint: IconNames.deliverySoftBag24,
  criticalOverweight: IconNames.productCardWeight24,
} as const satisfies Record<DeliveryDetailsProps['iconType'], string>;

const DOT = '•';
const LONG_SPACE = '\u2000';

const TEXTS = {
  normal: {Plain: Typography.BodyM, Bold: Typography.BodyMBold},
  compact: {Plain: Typography.BodyS, Bold: Typography.BodySBold},
} as const;
/** The delivery time is the most important information, so the text below it is smaller. */
const VALUES_SIZE = 'compact';

type PiecesProps<Piece> = {
  readonly size: DetailsSize;
  readonly pieces: readonly Piece[];
  readonly renderPiece: (piece: Piece) => ReactNode;
};

/**
 * A line of pieces, separated by dots. Pieces that don't fit wrap to the next line, where their dot is
 * hidden.
 */
const Pieces = <Piece,>({size, pieces, renderPiece}: PiecesProps<Piece>) => {
  const {styles} = useStyles(stylesheet, {size});
  return (
    <View style={styles.line}>
      <View style={styles.pieces}>
        {pieces.map((piece, index) => (
          // Identified by their position, because the text can change during a press, and a new view would
          // lose the press.
          <View key={index} style={styles.piece}>
            <Typography.BodyS style={styles.point} numberOfLines={1}>
              {DOT}
            </Typography.BodyS>
            {renderPiece(piece)}
          </View>
        ))}
      </View>
    </View>
  );
};

/** Delivery time, its price, and how to reduce the price. */
export const DeliveryDetails = memo((props: DeliveryDetailsProps) => {
  const {size, iconType, title, titleColor = 'textPrimary', time, values} = props;
  const {secondaryTitle, secondaryValue, accessibilityLabel, BonusPrice} = props;
  const {styles, theme} = useStyles(stylesheet, {size});
  const Title = TEXTS[size].Bold;
  const Value = TEXTS[VALUES_SIZE].Plain;

  const write = (value: DetailsTitle | DetailsValue, isTitle: boolean): ReactNode => {
    if (typeof value === 'string') return value;
    if (isDeliveryForVaraZizirValue(value))
      return BonusPrice ? (
        <BonusPrice value={value} size={isTitle ? size : VALUES_SIZE} isTitle={isTitle} />
      ) : null;
    const {Plain, Bold} = TEXTS[isTitle ? size : VALUES_SIZE];
    return (
      <>
        <Plain style={styles.priceOld}>{value.priceOld}</Plain>
        {LONG_SPACE}
        <Bold style={styles.price}>{value.price}</Bold>
      </>
    );
  };

  const color = theme.colors.text[titleColor];
  // Next to a second column, there is only room for the price.
  const hasSecondary = Boolean(secondaryTitle || secondaryValue);
  return (
    <View style={styles.row} role="img" accessible aria-label={accessibilityLabel} testID="DeliveryDetails">
      <Icon name={ICONS[iconType]} color={iconType === 'surge' ? theme.colors.text.textAccentSurge : color} />
      <View style={styles.primary}>
        <Pieces
          size={size}
          pieces={time === undefined || hasSecondary ? [title] : [time, title]}
          renderPiece={piece => <Title style={{color}}>{write(piece, true)}</Title>}
        />
        {values?.length ? (
          <Pieces
            size={VALUES_SIZE}
            pieces={values}
            renderPiece={piece => <Value style={styles.value}>{write(piece, false)}</Value>}
          />
        ) : null}
      </View>
      {hasSecondary ? (
        <>
          <View style={styles.divider} />
          <View style={styles.secondary}>
            {secondaryTitle ? <Title style={styles.secondaryTitle}>{secondaryTitle}</Title> : null}
            {secondaryValue ? <Value style={styles.value}>{secondaryValue}</Value> : null}
          </View>
        </>
      ) : null}
    </View>
  );
});

const DOT_WIDTH = {normal: 34, compact: 22} as const;

const stylesheet = createStyleSheet(({components, paddings, typography, colors: {text, surface}}) => ({
  row: {...components.rowAI, gap: paddings.x6},
  primary: {flex: 1},
  // The dot before the first piece of each line is outside of this view, so it is cut off.
  line: {overflow: 'hidden'},
  pieces: {
    ...components.row,
    flexWrap: 'wrap',
    variants: {size: {normal: {marginLeft: -DOT_WIDTH.normal}, compact: {marginLeft: -DOT_WIDTH.compact}}},
  },
  piece: {
    maxWidth: '100%',
    variants: {size: {normal: {paddingLeft: DOT_WIDTH.normal}, compact: {paddingLeft: DOT_WIDTH.compact}}},
  },
  point: {
    position: 'absolute',
    left: 0,
    textAlign: 'center',
    color: text.onLightTextTertiary,
    // As high as a line of text, so that the dot is in its middle.
    variants: {
      size: {
        normal: {width: DOT_WIDTH.normal, lineHeight: typography.BodyM.lineHeight},
        compact: {width: DOT_WIDTH.compact, lineHeight: typography.BodyS.lineHeight},
      },
    },
  },
  value: {color: text.textSecondary},
  secondaryTitle: {color: text.textPrimary},
  priceOld: {textDecorationLine: 'line-through', color: text.textSecondary},
  price: {textTransform: 'capitalize', color: text.textAccentVekto},
  divider: {width: 1, alignSelf: 'stretch', backgroundColor: surface.surfaceSolidTertiary},
  secondary: {justifyContent: 'center'},
}));
